#pragma once

#include <functional>
#include <vector>

#include "engine/drawing/renderer.h"
#include "engine/tween/tween.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// The surface of a liquid in a bowl or a pan. It spreads once, and then rises and sinks with its level.
class SauceLayer : public engine::Component {
  REFLECTED(SauceLayer)
 public:
  using Level = std::function<float()>;

  Level GetLerpFactor;  // from 0 at the low marker to 1 at the high one

  void Init(Level lerpFactorFunc) { GetLerpFactor = std::move(lerpFactorFunc); }
  /// When it is shown already it only calls back.
  void Show(engine::Action<> onComplete, bool isInstant = false);
  /// Sets out for the height of its present level.
  void Refresh();
  /// Hidden at the low marker, as before its first Show.
  void Clear();

  void SetMaterial(engine::Ref<engine::Material> material) { _meshRenderer->SetMaterial(material); }
  engine::Ref<engine::MeshRenderer> Mesh() const { return _meshRenderer; }
  engine::Ref<engine::SceneObject> VisualParent() const { return _visual; }

 private:
  engine::Ref<engine::SceneObject> _visual;  // switched off until it is shown
  engine::Ref<engine::SceneObject> _minPosition, _maxPosition;
  engine::Ref<engine::MeshRenderer> _meshRenderer;

  bool _isShowed = false;
  engine::Tween _move;
};

/// What one squeeze of a tube leaves in the bowl.
class SaucePuddle : public engine::Component {
  REFLECTED(SaucePuddle)
 public:
  /// It grows from nothing.
  void Show();
  void SetMaterial(engine::Ref<engine::Material> material) { _mesh->SetMaterial(material); }
  engine::Ref<engine::MeshRenderer> Mesh() const { return _mesh; }
  /// The way of the stream: through the first, to the second.
  const std::vector<engine::Ref<engine::SceneObject>>& SplineNodes() const { return _splineNodes; }

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::MeshRenderer> _mesh;
  engine::Ref<engine::SceneObject> _root;  // what grows; the nodes lie outside it
  std::vector<engine::Ref<engine::SceneObject>> _splineNodes;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
