/*
 * Scales an audio source's volume in each update by how far its object lies beside the picture,
 * and replays the source after random pauses where a pause range is set. The volume found at
 * creation is kept as the full one, so the scaling never builds on its own result.
 */
#include "sound/nearby_sound.h"

#include <algorithm>

#include "app/scenes/scene_cameras.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/sound/audio_source.h"

namespace Sound {

REFLECT(NearbySound, Component, _sceneCameras, _pause)

float Audibility(const App::SceneCameras& cameras, const engine::vec3& place) {
  constexpr float kFadeWidth = 0.1f;  // of the picture's
  const engine::Ref<engine::Camera> camera = cameras.MainCamera().Camera();
  if (!camera) return 1;
  const engine::View view = camera->GetView();
  const engine::vec3 point = view.WorldToScreen(place);
  // In picture widths from the nearer side edge, negative inside: a point at 1.05 widths is 0.05
  // beside, which gives a volume of 0.5.
  const float beside = std::abs(point.x / static_cast<float>(view.TargetSize().x) - 0.5f) - 0.5f;
  return point.z > 0 ? std::clamp(1 - beside / kFadeWidth, 0.f, 1.f) : 0;
}

void NearbySound::OnCreate() {
  _source = Get<engine::AudioSource>();
  _fullVolume = _source->Volume();
  _untilNext = _pause.x;
}

void NearbySound::OnUpdate() {
  // Comes before the timer, because the check below reads the volume set here.
  if (_sceneCameras) _source->SetVolume(_fullVolume * Audibility(*_sceneCameras, Owner()->Position()));
  if (_pause.y <= 0) return;
  _untilNext -= engine::Time::Delta();
  if (_untilNext > 0 || _source->Volume() == 0) return;  // so it greets the child who pans over to it
  _untilNext = engine::RandomFloat(_pause.x, _pause.y);
  _source->Play();
}

}  // namespace Sound
