#pragma once

#include <string>

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace App {
class SceneCameras;
}
namespace Sound {
class SoundManager;
}

namespace Village {

/// Stands beside a villager's animator and makes the sounds that its clips ask for, unless the villager is out of
/// the picture or somebody makes the very same sound already.
///
///     "events": [[0.15, "Say", "Hello"], [1.2, "PlaySound", "s_Villager.Plop"]]
class CharacterVoice : public engine::Component {
  REFLECTED(CharacterVoice)
 public:
  /// "Hello" in the second voice is the sound "s_Villager.Hello_2". Villagers may talk all at once, so it doesn't
  /// queue up with the spoken hints, but the same switch silences both.
  void Say(const std::string& call);
  /// The same for a villager who only passes the time. Nobody does so soon after another: a line of them would sigh and
  /// sneeze without end.
  void Mutter(const std::string& call);
  void PlaySound(const std::string& key);

 private:
  bool IsHeard(const std::string& key) const;

  int _voice = 2;  // 1 high, 2 middle, 3 deep
  engine::Optional<Sound::SoundManager> _soundManager;
  engine::Optional<App::SceneCameras> _sceneCameras;
};

}  // namespace Village
