#pragma once

#include <vector>

#include "app/scenes/scene_buttons.h"

namespace Services {
class ICommonAnalyticsService;
}
namespace UI {
class AnimationElement;
}

namespace Village {

/// The buttons over the village, hidden at first, and the black cover from which the very first welcome fades in.
class VillageUI : public engine::Component {
  REFLECTED(VillageUI)
 public:
  void ForceShowBlackScreen();
  void HideBlackScreen();
  /// The buttons pop up, all together.
  void ShowMain();

 protected:
  void OnStart() override;

 private:
  engine::Ref<UI::AnimationElement> _fakeBlackScreen;
  std::vector<engine::Ref<UI::AnimationElement>> _animationElements;
};

/// Tells the analytics before it closes the game.
class VillageCloseAppButton : public App::CloseAppButton {
  REFLECTED(VillageCloseAppButton)
 protected:
  void CloseApp() override;

 private:
  engine::Injected<Services::ICommonAnalyticsService> _commonAnalyticsService;
};

}  // namespace Village
