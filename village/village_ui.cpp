/*
 * Shows and hides the village's buttons and its black cover, and reports the exit before the game
 * closes.
 */
#include "village/village_ui.h"

#include "engine/data/codecs.h"
#include "services/analytics/common_analytics_service.h"
#include "ui/animations/animation_element.h"

namespace Village {

REFLECT(VillageUI, Component, _fakeBlackScreen, _animationElements)
REFLECT(VillageCloseAppButton, App::CloseAppButton, _commonAnalyticsService)

void VillageUI::OnStart() {
  // Without an animation, so that the buttons aren't seen leaving; they stay away until ShowMain.
  for (const auto& element : _animationElements) element->HideImmediate();
}

void VillageUI::ForceShowBlackScreen() {
  _fakeBlackScreen->ShowImmediate();
}

void VillageUI::HideBlackScreen() {
  _fakeBlackScreen->Hide();
}

void VillageUI::ShowMain() {
  for (const auto& element : _animationElements) element->Show();
}

void VillageCloseAppButton::CloseApp() {
  // Reported first, as nothing after the closing can be relied on to run.
  _commonAnalyticsService->ExitApplication();
  CloseAppButton::CloseApp();
}

}  // namespace Village
