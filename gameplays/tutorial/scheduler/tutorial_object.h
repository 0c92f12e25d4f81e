#pragma once

#include <string>
#include <vector>

#include "engine/container/services.h"
#include "engine/core/event.h"
#include "engine/objects/component.h"

namespace Sound {
class VoiceManager;
}

namespace Gameplays::Tutorial {

class TutorialController;

/// A component that waits for the child, and that a tutorial object beside it gives hints for.
class ITutorialObject {
 public:
  virtual ~ITutorialObject() = default;

  engine::Event<> OnTutorAction;  // the child did the right thing on it
  /// Whether a hint for it would make sense now.
  virtual bool IsAvailable() const = 0;
  /// Where the hint points.
  virtual engine::SceneObject* TutorialTarget() const = 0;
};

struct TutorialVoiceSettings {
  REFLECTED_RECORD(TutorialVoiceSettings)
  const std::vector<std::string>& Voices() const { return _voices; }
  float VoiceRepeatRate() const { return _voiceRepeatRate; }

 private:
  std::vector<std::string> _voices;  // sound keys
  float _voiceRepeatRate = 10;       // seconds
};

/// Counts how long the ITutorialObject on the same object has waited, and speaks while its hint is shown.
class AbstractTutorialObject : public engine::Component {
  REFLECTED(AbstractTutorialObject)
 public:
  engine::Event<> OnShowTutorial;
  engine::Event<> OnHideTutorial;
  // The controller's: they come before the events.
  engine::Action<> ShowCallback;
  engine::Action<> HideCallback;

  /// `withTimer`: only once it has waited longer than its delay.
  virtual bool GetIsAvailable(bool withTimer) const;
  virtual void ShowTutorial();
  virtual void HideTutorial();
  bool IsShowed() const { return _isShowed; }
  engine::SceneObject* TutorialTarget() const { return Owner(); }

 protected:
  AbstractTutorialObject() = default;

  void OnCreate() override { _tutorialObject = Get<ITutorialObject>(); }
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;
  /// Never the same line twice in a row, if it has several.
  virtual void PlayTutorialVoice();

  engine::Injected<TutorialController> _tutorialController;
  engine::Ref<ITutorialObject> _tutorialObject;

 private:
  void ResetTimer() { _timer = 0; }

  engine::Injected<Sound::VoiceManager> _voiceManager;
  float _showDelayTime = 7;  // seconds
  TutorialVoiceSettings _voiceSettings;

  float _timer = 0;
  std::string _previousTutorialVoice;
  bool _isShowed = false;
};

/// A hint that only speaks.
class VoiceTutorialObject : public AbstractTutorialObject {
  REFLECTED(VoiceTutorialObject)
};

}  // namespace Gameplays::Tutorial
