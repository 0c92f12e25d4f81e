#pragma once

#include <memory>
#include <string>
#include <vector>

#include "gameplays/camera/virtual_camera_behaviors.h"

namespace Kitchen {

class KitchenCameraTransition;

/// The size of a shot, from the whole room to a close-up.
ENUM(CameraZoomFactor, X0_ = 0, X1_ = 1, X2_ = 2, X3_ = 3, X4_ = 4, X5_ = 5)

}  // namespace Kitchen

namespace Kitchen::FilmEditing {

ENUM(CompareMode, Equals = 0, NotEquals = 1, MoreThen = 2, LessThen = 3)

/// Something that may be true of the change from the live shot to a next one.
class AbstractCompareRule : public engine::DataObject {
  REFLECTED(AbstractCompareRule)
 public:
  static constexpr bool kIsCondition = true;
  using Camera = const AbstractVirtualCameraBehavior&;
  virtual bool Compare(Camera exitCamera, CameraZoomFactor exitZoom, Camera enterCamera,
                       CameraZoomFactor enterZoom) const = 0;
};

/// Whether the next shot is cut or moved to.
class CameraModCompareRule : public AbstractCompareRule {
  REFLECTED(CameraModCompareRule)
 public:
  bool Compare(Camera, CameraZoomFactor, Camera enterCamera, CameraZoomFactor) const override;

 private:
  CompareMode _compareMode = CompareMode::Equals;
  MovementCameraMode _cameraMode = MovementCameraMode::Cut;
};

class AbstractMathCompareRule : public AbstractCompareRule {
  REFLECTED(AbstractMathCompareRule)
 public:
  bool Compare(Camera exitCamera, CameraZoomFactor, Camera enterCamera, CameraZoomFactor) const override;
  /// "More" and "less" include the target.
  bool MathCompare(float value, float target) const;

 protected:
  virtual float TargetValue() const = 0;
  virtual float GetMathValue(const engine::SceneObject& exitCamera, const engine::SceneObject& enterCamera) const = 0;

 private:
  CompareMode _compareMode = CompareMode::Equals;
};

/// A rule about the angle between the yaws of the two cameras.
class AngleCompareRule : public AbstractMathCompareRule {
  REFLECTED(AngleCompareRule)
 protected:
  float TargetValue() const override { return _angle; }
  float GetMathValue(const engine::SceneObject& exitCamera, const engine::SceneObject& enterCamera) const override;

 private:
  float _angle = 0;  // degrees, 0 to 180
};

class DistanceCompareRule : public AbstractMathCompareRule {
  REFLECTED(DistanceCompareRule)
 protected:
  float TargetValue() const override { return _distance; }
  float GetMathValue(const engine::SceneObject& exitCamera, const engine::SceneObject& enterCamera) const override;

 private:
  float _distance = 0;  // metres
};

class IdenticalZoomFactorCompareRule : public AbstractCompareRule {
  REFLECTED(IdenticalZoomFactorCompareRule)
 public:
  bool Compare(Camera, CameraZoomFactor exitZoom, Camera, CameraZoomFactor enterZoom) const override;
};

/// Holds when the two shots are at most one size apart. The two widest sizes look different enough, and so do the two
/// closest.
class NearbyZoomFactorCompareRule : public AbstractCompareRule {
  REFLECTED(NearbyZoomFactorCompareRule)
 public:
  bool Compare(Camera, CameraZoomFactor exitZoom, Camera, CameraZoomFactor enterZoom) const override;
};

/// Holds when the camera goes from a wide shot to a close-up, or back.
class ExtremeZoomFactorCompareRule : public AbstractCompareRule {
  REFLECTED(ExtremeZoomFactorCompareRule)
 public:
  bool Compare(Camera, CameraZoomFactor exitZoom, Camera, CameraZoomFactor enterZoom) const override;
};

/// One kind of change between shots that looks bad: that for which all its rules hold.
class GroupFilter : public engine::DataObject {
  REFLECTED(GroupFilter)
 public:
  /// Smaller ones are applied first.
  float Priority() const { return _priority; }
  /// Whether it rejects the candidate. One without a camera always passes.
  bool Filtered(const KitchenCameraTransition& candidate, const AbstractVirtualCameraBehavior& exitCamera,
                CameraZoomFactor exitZoom) const;

 private:
  std::string _comment;
  float _priority = 0;
  std::vector<std::unique_ptr<AbstractCompareRule>> _rules;
};

using GroupFilters = std::vector<std::unique_ptr<GroupFilter>>;

}  // namespace Kitchen::FilmEditing
