/*
 * Holds the start-up at the age question until a button sends a group, then stores it in the
 * profile and ends the window.
 */
#include "services/startup/project_window_verify_age.h"

#include <algorithm>

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "engine/toolkit2d/ui_touches.h"

REFLECT(ProjectAgeGroupButton, UI::AbstractButton, _ageGroupType)
REFLECT(ProjectWindowVerifyAge, Logo::DefaultScreens::AbstractLogoWindow, _savesService, _buttons)

bool ProjectWindowVerifyAge::NeedToShow() const {
  return _savesService->ProjectUserInfo().IsAgeGroupNeedToBeSet();
}

bool ProjectWindowVerifyAge::CanBeAnswered() const {
  // One button that can be tapped is enough. Empty references are checked here too, since only
  // OnStart removes them.
  return std::ranges::any_of(_buttons, [](const auto& button) {
    return button && button->Collider() && engine::UiTouches::Current().CameraOf(*button->Owner());
  });
}

void ProjectWindowVerifyAge::OnStart() {
  // The loops here and in Complete use each reference unchecked, so empty ones go first.
  std::erase(_buttons, nullptr);
  for (const auto& button : _buttons) button->OnClick += engine::Action{this, &ProjectWindowVerifyAge::OnButtonClicked};
}

void ProjectWindowVerifyAge::OnButtonClicked(App::UserAgeGroupType group) {
  // Stored before the window ends, because that end makes the controller ask at once which windows
  // are still needed.
  _savesService->ProjectUserInfo().SetAge(group);
  Complete();
}

void ProjectWindowVerifyAge::Complete() {
  for (const auto& button : _buttons) button->OnClick -= engine::Action{this, &ProjectWindowVerifyAge::OnButtonClicked};
  End();
}
