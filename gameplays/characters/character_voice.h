#pragma once

#include <string>

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace Sound {
class SoundManager;
}

namespace Village {

/// Stands beside a villager's animator and makes the sounds that its clips ask for.
///
///     "events": [[0.15, "Say", "Hello"], [1.2, "PlaySound", "s_Villager.Plop"]]
class CharacterVoice : public engine::Component {
  REFLECTED(CharacterVoice)
 public:
  /// "Hello" in the second voice is the sound "s_Villager.Hello_2".
  void Say(const std::string& call);
  void PlaySound(const std::string& key);

 private:
  int _voice = 2;  // 1 high, 2 middle, 3 deep
  engine::Optional<Sound::SoundManager> _soundManager;
};

}  // namespace Village
