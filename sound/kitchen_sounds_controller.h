#pragma once

#include "engine/container/container.h"

namespace Sound {

class SoundManager;

/// Keeps the kitchen's music in the background while the child cooks, and lets it out in the great moments.
class KitchenSoundsController : public engine::Service, public engine::IInitializable {
  REFLECTED(KitchenSoundsController)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;
  enum class SoundVolume { Default = 0, Loud = 1 };

  void Initialize() override { ChangeMusicVolume(SoundVolume::Default); }

  /// For the melody that plays now; the next one begins at full volume.
  void ChangeMusicVolume(SoundVolume volume);

 private:
  engine::Injected<SoundManager> _soundManager;
};

}  // namespace Sound
