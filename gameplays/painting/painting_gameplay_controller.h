#pragma once

#include "gameplays/common/abstract_gameplay_controller.h"

namespace engine {
class AudioSource;
}
namespace Gameplays::Coloring {
class PaintingCameraController;
}

namespace Gameplays::Painting {

class PaintingObject;

/// The mini-game in which the child spreads sauce or butter, by dragging or by tapping.
class PaintingGameplayController : public AbstractGameplayController {
  REFLECTED(PaintingGameplayController)
 public:
  /// Before each run. The action comes when the painting is done, before its closing fade.
  void Init(PaintingObject* paintingObject, engine::Action<> preCompleteAction);
  void Skip() override;

  /// What a spoon or a fork follows; it is itself seen by the painting camera alone.
  engine::Ref<engine::SceneObject> Brush() const { return _brush; }
  /// What is being painted.
  PaintingObject* Target() const;

 protected:
  void StartGameplayInner() override;
  void OnUpdate() override;

 private:
  engine::Ref<Coloring::PaintingCameraController> _paintingCameraController;
  engine::Ref<engine::SceneObject> _brush;           // a child of the painting camera
  float _progressForClick = 0.2f;                    // the share of the grid that a tap paints
  engine::Ref<engine::AudioSource> _spreadingSound;  // a loop that is heard while the brush moves; may be none

  engine::Ref<PaintingObject> _paintingObject;
  engine::Action<> _preCompleteAction;
  engine::vec3 _brushWasAt{0};
};

}  // namespace Gameplays::Painting
