#pragma once

#include <string>
#include <vector>

#include "engine/objects/scene_object.h"
#include "engine/tween/ease.h"

namespace engine {
class ImpulseSource;
}

namespace Kitchen {

/// Hears the name of a sound to play.
using PlaySfxCallback = engine::Action<std::string>;

/// Props that glide to their places one shortly after another.
class MoveGroup : public engine::Tracked {
  REFLECTED_RECORD(MoveGroup)
  struct MoveObject {
    REFLECTED_RECORD(MoveObject)
    engine::Ref<engine::SceneObject> Transform;
    engine::Ref<engine::SceneObject> HideWp;  // where it waits, out of the picture
    std::string StartSfx;
    float StartSfxOffset = 0;  // seconds after it sets off
    std::string FinishSfx;

    engine::vec3 ShowPosition{0};  // where Prepare found it
  };

  /// Notes where each prop stands and puts it out of sight.
  void Prepare(engine::Action<> cameraShakeCallback);
  void StartMove(engine::Action<> endCallback, PlaySfxCallback playSFXCallback);

 private:
  void MoveOne(const MoveObject& object, const PlaySfxCallback& playSfx);

  bool _cameraShake = false;  // as each prop arrives
  float _startOffset = 0.2f;  // seconds before the first one sets off
  std::vector<MoveObject> _objects;
  engine::Ease _ease = engine::Ease::OutQuad;
  float _duration = 0.6f;     // of one prop's way
  float _innerOffset = 0.2f;  // from one prop's start to the next one's

  engine::Action<> _cameraShakeCallback;
};

/// The entrance of a station's props, group after group. They stand at their places when it is started.
class MoveSet : public engine::Tracked {
  REFLECTED_RECORD(MoveSet)
  void Move(engine::Action<> endCallback, PlaySfxCallback playSFXCallback = {});

 private:
  void MoveNextGroup(const PlaySfxCallback& playSfx);
  void ShakeCamera();

  std::vector<MoveGroup> _groups;
  engine::Ref<engine::ImpulseSource> _shakeImpulse;  // none: no shake
  float _shakeForce = 0.15f;

  std::size_t _nextGroup = 0;
  engine::Action<> _endCallback;
};

}  // namespace Kitchen
