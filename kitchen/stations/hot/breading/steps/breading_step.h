#pragma once

#include "kitchen/stations/hot/breading/i_breading.h"
#include "kitchen/stations/hot/breading/i_breading_hub.h"
#include "kitchen/stations/hot/breading/set/breading_set.h"
#include "kitchen/stations/hot/grill/steps/grill_step.h"
#include "kitchen/stations/phases/hot_processing_holder.h"

namespace Sound {
class UniversalSFXHandler;
}

/// A storyboard of any kind that works at the breading station. Its class lists `_hotProcessingHolder` in REFLECT.
template <class Base>
class BreadingStep : public Base {
 protected:
  IBreadingHub& Hub() const { return *_hotProcessingHolder->Breading()->BreadingHub(); }
  BreadingParts::Set::BreadingSet& Set() const { return *Hub().BreadingSet(); }
  /// The one that the child chose last.
  BreadingParts::Set::BreadingSetPlate& Plate() const { return *Set().GetPlate(Hub().PickedPlate()); }
  const BreadingParts::DragProducts::BreadingProducts& Products() const {
    return Set().BreadingProductContainer()->DragObjects();
  }

  engine::Injected<Kitchen::IHotProcessingHolder> _hotProcessingHolder;
};

/// Stands beside a step in which the child stirs a plate: a sound while the finger is down, and while it is up a hint
/// that runs round the plate.
class StirringCues : public engine::Component {
  REFLECTED(StirringCues)
 public:
  /// Until the mini-game's step calls End.
  void Begin(const engine::SceneObject& plateBottom);
  void End();
  void FingerDown();
  void FingerUp();

 private:
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  std::string _sound;
  engine::Ref<engine::SceneObject> _hint;

  bool _begun = false;
};
