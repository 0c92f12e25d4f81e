/*
 * Declares the hand that feeds the mincer, built from a hand view, the element it grips and the
 * point where it lets go.
 */
#pragma once

#include "engine/objects/component.h"
#include "kitchen/stations/cold/mincer/i_mincer.h"

// Declared outside Kitchen on purpose: inside, it would name a different type.
class IGrabbableElement;

namespace Kitchen {
class HandView;
}

namespace Kitchen::SceneParts::ColdProcessing {

class CinemaMincer : public engine::Component, public ICinemaMincer {
  REFLECTED(CinemaMincer)
 public:
  // The same object as the meat, so the focus travels with it.
  engine::Ref<engine::SceneObject> FocusPoint() const override { return Meat(); }
  engine::Ref<engine::SceneObject> Meat() const override;
  engine::Ref<engine::SceneObject> MeatRoot() const override { return _mincerMuzzleWp; }

  void Grab(engine::Action<> onComplete) override;
  void MoveToMincer(engine::Action<> onComplete) override;
  void HideHand() override;
  void Dispose() override { Owner()->SetActive(false); }

 private:
  engine::Ref<IGrabbableElement> _grabbableElement;  // the meat
  engine::Ref<HandView> _handView;
  engine::Ref<engine::SceneObject> _mincerMuzzleWp;  // where the hand opens, over the mouth
};

}  // namespace Kitchen::SceneParts::ColdProcessing
