/*
 * Holds back scene changes until the camera blends. A switcher moves from the pending list to the
 * activated one when its step is entered, or through SwitchAll when a closing step exits. The next
 * blend update runs the activated ones and drops them.
 */
#include "kitchen/core/switchers.h"

#include "gameplays/camera/main_camera_controller.h"
#include "kitchen/core/kitchen_state_machine.h"

namespace Kitchen::Storyboards {

BaseSwitcher::Checker BaseSwitcher::At(std::string stepId) {
  return [wanted = std::move(stepId)](const std::string& entered) { return entered == wanted; };
}

BaseSwitcher::Checker BaseSwitcher::AtNextStep() {
  return [](const std::string&) { return true; };
}

BaseSwitcher::Checker BaseSwitcher::Never() {
  return [](const std::string&) { return false; };
}

BaseSwitchersHolder::BaseSwitchersHolder(KitchenStateMachine& stateMachine,
                                         MainCameraController& mainCameraController) {
  stateMachine.OnEnterStoryBoard += {this, &BaseSwitchersHolder::OnEnterStory};
  stateMachine.OnExitStoryBoard += {this, &BaseSwitchersHolder::ExitStoryInner};
  mainCameraController.OnBrainBlendDefinitionUpdated += {this, [this](auto) { RunActivated(); }};
}

void BaseSwitchersHolder::SwitchAll() {
  std::ranges::move(_switchers, std::back_inserter(_activatedSwitchers));
  _switchers.clear();
}

void BaseSwitchersHolder::OnEnterStory(const std::string& stepId) {
  // The list is emptied first, so switchers that are not accepted can go back into it during the
  // loop.
  for (BaseSwitcher& switcher : std::exchange(_switchers, {})) {
    (switcher.Check(stepId) ? _activatedSwitchers : _switchers).push_back(std::move(switcher));
  }
  // Comes after the sorting: an AtNextStep switcher added here on entering step A waits for step
  // B.
  EnterStoryInner(stepId);
}

void BaseSwitchersHolder::RunActivated() {
  // The loop owns the old list, so an action may activate more switchers without disturbing it;
  // those run at the next blend update.
  for (const BaseSwitcher& switcher : std::exchange(_activatedSwitchers, {})) {
    engine::Guarded([&] { switcher.Action(); }, [] { return "a switcher of the kitchen"; });
  }
}

}  // namespace Kitchen::Storyboards

void BuildingBurgerSwitcher::ExitStoryInner(const std::string& stepId) {
  if (stepId == "C_Building_End") SwitchAll();
}

void ColdProcessingSwitcher::ExitStoryInner(const std::string& stepId) {
  // Whichever step exits first activates what is pending; the other then finds only what was added
  // since.
  if (stepId == "C_ColdProcessing_End_Zoom" || stepId == "C_ColdProcessing_End_Character") SwitchAll();
}

void GrillSwitcher::ExitStoryInner(const std::string& stepId) {
  if (stepId == "C_HotProcessing_Grill_End") SwitchAll();
}

void SauceSwitcher::ExitStoryInner(const std::string& stepId) {
  if (stepId == "C_HotProcessing_Sauces_Universal_End") SwitchAll();
}
