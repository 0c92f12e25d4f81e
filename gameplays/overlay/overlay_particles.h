#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace engine {
class CameraAnchor;
class Particles;
}  // namespace engine
namespace App {
class SceneCameras;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::Overlay {

/// What flies over the whole picture: stars for a step well done, confetti for the burger, smoke from the grill.
class OverlayParticles : public engine::Component {
  REFLECTED(OverlayParticles)
 public:
  void PlayGratsParticles();
  void PlayConfettiFx();
  void PlayGrillSmokeParticles();
  /// What is in the air goes too.
  void StopGrillSmokeParticles();

 protected:
  void OnCreate() override;

 private:
  engine::Injected<App::SceneCameras> _sceneCameras;
  std::vector<engine::Ref<engine::Particles>> _gratsStarsFx;
  engine::Ref<engine::Particles> _grillSmokeFx;
  std::vector<engine::Ref<engine::Particles>> _confettiFx;
  std::vector<engine::Ref<engine::CameraAnchor>> _anchors;  // keep the emitters at the screen's edges
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
};

}  // namespace Kitchen::Overlay
