#pragma once

#include <string>
#include <vector>

#include "engine/container/container.h"

namespace Sound {

class SoundManager;

/// The kitchen's melodies, one after another by chance, for as long as the kitchen is open.
class KitchenMusic : public engine::Service, public engine::IInitializable {
  REFLECTED(KitchenMusic)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override { StartNewMelody(); }

 private:
  void StartNewMelody();

  const std::vector<std::string> _musicList{"m_kitchen_music_1", "m_kitchen_music_2"};
  engine::Injected<SoundManager> _soundManager;
};

}  // namespace Sound
