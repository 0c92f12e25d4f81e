#pragma once

#include <vector>

#include "engine/core/lifetime.h"

namespace engine {
class SceneObject;
class SpriteRenderer;
}  // namespace engine
namespace App {
class VectorSpriteRendererColor;
}

namespace Gameplays::Tutorial {

/// The ghost of a thing, which the hand carries to where the thing belongs. It starts unseen.
class DragAndDropPhantom : public engine::Tracked {
 public:
  explicit DragAndDropPhantom(engine::SceneObject& instance);

  engine::Ref<engine::SceneObject> Instance() const { return _instance; }
  /// At once when `time` is 0.
  void SetAlpha(float alpha, float time);

 private:
  engine::Ref<engine::SceneObject> _instance;
  std::vector<engine::Ref<engine::SpriteRenderer>> _spriteRenderers;
  std::vector<engine::Ref<App::VectorSpriteRendererColor>> _vectorSpriteRenderers;
};

}  // namespace Gameplays::Tutorial
