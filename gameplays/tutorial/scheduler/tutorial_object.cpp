/*
 * Measures how long a thing has waited for the child, and speaks for as long as its hint shows.
 * While enabled it is registered with the controller, which reads GetIsAvailable, calls
 * ShowTutorial and HideTutorial, and sets the timer back through OnRightAction. The thing's own
 * OnTutorAction goes the other way and reports success to the controller.
 */
#include "gameplays/tutorial/scheduler/tutorial_object.h"

#include "app/helpers/list_extensions.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/routine/repeating_calls.h"
#include "gameplays/tutorial/scheduler/tutorial_controller.h"
#include "sound/voice_manager.h"

namespace Gameplays::Tutorial {

using engine::RepeatingCalls;

REFLECT(TutorialVoiceSettings, void, _voices, _voiceRepeatRate)
REFLECT(AbstractTutorialObject, Component, _tutorialController, _voiceManager, _showDelayTime, _voiceSettings)
REFLECT(VoiceTutorialObject, AbstractTutorialObject)

namespace {
constexpr const char* kVoiceCall = "PlayTutorialVoice";
}

void AbstractTutorialObject::OnEnable() {
  _tutorialController->RegisterForTutorial(this);
  _tutorialController->OnRightAction += {this, &AbstractTutorialObject::ResetTimer};
  _tutorialController->OnWrongAction += {this, &AbstractTutorialObject::ResetTimer};
  if (_tutorialObject) _tutorialObject->OnTutorAction += {_tutorialController.Get(), &TutorialController::RightAction};
}

void AbstractTutorialObject::OnDisable() {
  if (!_tutorialController) return;  // it went first at the end of the scene
  _tutorialController->UnregisterFromTutorial(this);
  _tutorialController->OnRightAction -= {this, &AbstractTutorialObject::ResetTimer};
  _tutorialController->OnWrongAction -= {this, &AbstractTutorialObject::ResetTimer};
  if (_tutorialObject) _tutorialObject->OnTutorAction -= {_tutorialController.Get(), &TutorialController::RightAction};
}

void AbstractTutorialObject::OnUpdate() {
  const bool waits = _tutorialController->IsTimerActive() && _tutorialObject && _tutorialObject->IsAvailable();
  // Counting stops just past the delay. The <= matches the strict > in GetIsAvailable: a timer
  // that stopped at exactly 7 of 7 seconds would never be long enough. Time in which the thing is
  // unavailable is not added, but what was counted before stays.
  if (waits && _timer <= _showDelayTime) _timer += engine::Time::Delta();
}

bool AbstractTutorialObject::GetIsAvailable(bool withTimer) const {
  return _tutorialObject && _tutorialObject->IsAvailable() && (!withTimer || _timer > _showDelayTime);
}

void AbstractTutorialObject::ShowTutorial() {
  // Lines up the controller's camera before listeners of the event show their hint.
  ShowCallback();
  _isShowed = true;
  OnShowTutorial();
  if (RepeatingCalls::IsScheduled(this, kVoiceCall)) return;
  RepeatingCalls::Start(this, kVoiceCall, 0.1f, _voiceSettings.VoiceRepeatRate(),
                        {this, &AbstractTutorialObject::PlayTutorialVoice});
}

void AbstractTutorialObject::HideTutorial() {
  HideCallback();
  _isShowed = false;
  OnHideTutorial();
  RepeatingCalls::Cancel(this, kVoiceCall);
}

void AbstractTutorialObject::PlayTutorialVoice() {
  std::vector<std::string> keys = _voiceSettings.Voices();
  if (keys.empty()) return;
  // Works on a copy, so the settings keep all keys. With a, b and c, and b spoken last, the choice
  // is between a and c; a single key stays in and is repeated.
  if (keys.size() > 1) std::erase(keys, _previousTutorialVoice);
  _previousTutorialVoice = App::ListExtensions::GetRandomItem(keys);
  _voiceManager->PlayTutorialVoice(_previousTutorialVoice, "voice");
}

}  // namespace Gameplays::Tutorial
