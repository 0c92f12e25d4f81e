/*
 * Each button carries one age group and sends it along with its click; the window listens to its
 * buttons, puts the group into the profile and ends.
 */
#pragma once

#include <vector>

#include "app/profile/project_user_info.h"
#include "services/startup/abstract_logo_window.h"
#include "ui/touch/abstract_button.h"

namespace App {
class SavesService;
}

class ProjectAgeGroupButton : public UI::AbstractButton {
  REFLECTED(ProjectAgeGroupButton)
 public:
  engine::Event<App::UserAgeGroupType> OnClick;

 protected:
  void ButtonAction() override { OnClick(_ageGroupType); }

 private:
  // Filled from the reflected data; a button without a value there sends Unset.
  App::UserAgeGroupType _ageGroupType = App::UserAgeGroupType::Unset;
};

/// Asks for the child's age group, with a picture for each, until one is in the profile.
class ProjectWindowVerifyAge : public Logo::DefaultScreens::AbstractLogoWindow {
  REFLECTED(ProjectWindowVerifyAge)
 public:
  bool NeedToShow() const override;
  bool CanBeAnswered() const override;

 protected:
  void OnStart() override;

 private:
  void OnButtonClicked(App::UserAgeGroupType group);
  // Stops listening to the buttons before ending, so a further tap can't change the stored group.
  void Complete();

  engine::Injected<App::SavesService> _savesService;
  // May hold empty references until OnStart.
  std::vector<engine::Ref<ProjectAgeGroupButton>> _buttons;
};
