#pragma once

#include "engine/routine/routine.h"
#include "engine/text/text.h"
#include "ui/popups/abstract_popup_screen.h"
#include "ui/sprites/universal_sprite.h"

namespace UI {

/// A popup that covers the whole screen: its background fades in first, then its elements grow.
class PopupScreenFullscreen : public AbstractPopupScreen {
  REFLECTED(PopupScreenFullscreen)
 protected:
  void OnCreate() override;
  void OnShow(engine::Action<> callback) override;
  void OnHide(engine::Action<> callback) override;
  virtual engine::Routine OnShowSteps(engine::Action<> callback);
  virtual engine::Routine OnHideSteps(engine::Action<> callback);

  void CloseButtonPrepair() override;
  void CloseButtonInitStartState() override;
  void CloseButtonShow() override;

  float showTime = 0.4f;

 private:
  void FadeBackground(bool shown, float time);
  void FadeElements(bool shown, float time);

  float hideTime = 0.2f;
  std::vector<engine::Ref<UniversalSprite>> _mainBG;
  std::vector<engine::Ref<engine::SceneObject>> _elems;
  std::vector<engine::Ref<engine::SpriteRenderer>> _sprites;
  std::vector<engine::Ref<engine::Text>> _labels;
  std::map<const engine::Tracked*, float> _alphaValues;  // as authored, by what is faded
};

}  // namespace UI
