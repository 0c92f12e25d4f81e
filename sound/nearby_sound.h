#pragma once

#include "engine/container/services.h"
#include "engine/core/math.h"
#include "engine/objects/component.h"

namespace App {
class SceneCameras;
}
namespace engine {
class AudioSource;
}

namespace Sound {

/// How well a place is heard: 1 within the picture's width, fading to 0 a little beside it, and 0 behind the camera.
float Audibility(const App::SceneCameras& cameras, const engine::vec3& place);

/// Fades the audio source on its object by the picture: a child shouldn't hear what it can't find there.
class NearbySound : public engine::Component {
  REFLECTED(NearbySound)
 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  engine::Optional<App::SceneCameras> _sceneCameras;
  engine::vec2 _pause{0};  // it plays by itself, with from so many to so many seconds between; 0: only when told

  engine::Ref<engine::AudioSource> _source;
  float _fullVolume = 1;
  float _untilNext = 0;  // seconds
};

}  // namespace Sound
