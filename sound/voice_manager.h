#pragma once

#include <deque>
#include <optional>
#include <string>

#include "app/ids.h"
#include "engine/container/container.h"

namespace App {
class LevelChanger;
}

namespace Sound {

class SoundManager;

/// A spoken line that somebody asked for.
struct Voice {
  std::string Key;
  std::string Tag;
  engine::Action<> Callback;
  int Priority = 0;
};

/// Lets one spoken line be heard at a time. Asked for while another one plays, a line of the same priority waits for
/// its turn, a more important one cuts in, a less important one is skipped.
///
/// The callback comes when the line has ended, was stopped, was skipped or can't be played. It doesn't come for a line
/// that plays already, nor where the queue is cleared without callbacks.
class VoiceManager : public engine::Service, public engine::IInitializable, public engine::IDisposable {
  REFLECTED(VoiceManager)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable, engine::IDisposable>;

  void Initialize() override;
  void Dispose() override;

  virtual void PlayPopupVoice(const std::string& key, const std::string& tag, engine::Action<> callback = {});
  virtual void PlayTutorialVoice(const std::string& key, const std::string& tag, engine::Action<> callback = {});
  virtual void PlayRightWrongVoice(const std::string& key, const std::string& tag, engine::Action<> callback = {});
  void PlayVoice(const std::string& key, const std::string& tag, engine::Action<> callback, int priority);

  /// The next one in the queue starts.
  void StopCurrentVoice();
  void StopCurrentVoiceAndQueue(bool withCallbacks);
  void ClearQueue(bool withCallbacks);

 private:
  void PlayNext();
  void OnStartLoad(App::LevelId level);

  engine::Injected<App::LevelChanger> _levelChanger;
  engine::Injected<SoundManager> _soundManager;
  std::optional<Voice> _currentVoice;
  std::deque<Voice> _voicesQueue;
};

}  // namespace Sound
