#pragma once

#include <vector>

#include "engine/objects/component.h"

namespace Gameplays::CuttingCubes {

/// The cubes that one stroke of the knife sets free: its children, which slicing makes ever more of.
class PartGroup : public engine::Component {
  REFLECTED(PartGroup)
 public:
  engine::SceneObject* GroupTransform() const { return Owner(); }
  /// After its delay.
  void HideCutlines();
  void RefreshChildren();
  /// Takes away the halves that a slice left on the negative side of its plane.
  void DestroyNegParts();
  /// False lets the cubes fall apart.
  void SetKinematicState(bool isKinematic);
  std::vector<engine::Ref<engine::SceneObject>> GetChildParts() const { return _childParts; }

 protected:
  void OnCreate() override { RefreshChildren(); }

 private:
  std::vector<engine::Ref<engine::SceneObject>> _childParts;
  engine::Ref<engine::SceneObject> _cuttingLines;  // the marks of the cuts that run through it
  float _cutlinesHideDelay = 0;                    // seconds
};

}  // namespace Gameplays::CuttingCubes
