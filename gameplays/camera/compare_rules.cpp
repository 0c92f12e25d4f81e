/*
 * Judges the change from the live shot to the first shot of a candidate transition. A rule answers
 * one yes-or-no question about the two cameras or their shot sizes, and GroupFilter rejects the
 * candidate when all its rules say yes. The rules that measure share one Compare, which gets the
 * number from GetMathValue of the subclass and checks it against TargetValue in MathCompare. A
 * true answer thus counts against the candidate, while a missing camera or rule gives false and
 * lets it through.
 */
#include "gameplays/camera/compare_rules.h"

#include <cmath>

#include "engine/cameras/virtual_camera.h"
#include "engine/core/approximately.h"
#include "gameplays/camera/camera_transition.h"

namespace Kitchen::FilmEditing {

REFLECT(AbstractCompareRule, DataObject)
REFLECT(CameraModCompareRule, AbstractCompareRule, _compareMode, _cameraMode)
REFLECT(AbstractMathCompareRule, AbstractCompareRule, _compareMode)
REFLECT(AngleCompareRule, AbstractMathCompareRule, _angle)
REFLECT(DistanceCompareRule, AbstractMathCompareRule, _distance)
REFLECT(IdenticalZoomFactorCompareRule, AbstractCompareRule)
REFLECT(NearbyZoomFactorCompareRule, AbstractCompareRule)
REFLECT(ExtremeZoomFactorCompareRule, AbstractCompareRule)
REFLECT(GroupFilter, DataObject, _comment, _priority, _rules)

bool CameraModCompareRule::Compare(Camera, CameraZoomFactor, Camera enterCamera, CameraZoomFactor) const {
  const bool same = enterCamera.CameraMode() == _cameraMode;
  // Only Equals and NotEquals have a meaning here; with MoreThen or LessThen the rule never holds.
  return _compareMode == (same ? CompareMode::Equals : CompareMode::NotEquals);
}

bool AbstractMathCompareRule::Compare(Camera exitCamera, CameraZoomFactor, Camera enterCamera, CameraZoomFactor) const {
  const engine::Ref<engine::VirtualCamera> from = exitCamera.VirtualCamera();
  const engine::Ref<engine::VirtualCamera> to = enterCamera.VirtualCamera();
  // Without both cameras nothing can be measured. False keeps the group from holding, so the
  // candidate isn't rejected for it, even under NotEquals.
  if (!from || !to) return false;
  from->Preview();  // it may have been cut to in this very frame
  to->Preview();
  return MathCompare(GetMathValue(*from->Owner(), *to->Owner()), TargetValue());
}

bool AbstractMathCompareRule::MathCompare(float value, float target) const {
  switch (_compareMode) {
    case CompareMode::Equals:
      return engine::Approximately(value, target);
    case CompareMode::NotEquals:
      return !engine::Approximately(value, target);
    case CompareMode::MoreThen:
      return value >= target;
    case CompareMode::LessThen:
      return value <= target;
  }
  return false;
}

float AngleCompareRule::GetMathValue(const engine::SceneObject& exitCamera,
                                     const engine::SceneObject& enterCamera) const {
  // The remainder takes the short way round and gives 0 to 180. From yaw 350 to yaw 10 the
  // difference is -340, which becomes 20; the plain difference would report 340 for two cameras
  // that look almost the same way.
  return std::abs(std::remainder(enterCamera.EulerAngles().y - exitCamera.EulerAngles().y, 360.0f));
}

float DistanceCompareRule::GetMathValue(const engine::SceneObject& exitCamera,
                                        const engine::SceneObject& enterCamera) const {
  return glm::distance(exitCamera.Position(), enterCamera.Position());
}

bool IdenticalZoomFactorCompareRule::Compare(Camera, CameraZoomFactor exitZoom, Camera,
                                             CameraZoomFactor enterZoom) const {
  return exitZoom == enterZoom;
}

bool NearbyZoomFactorCompareRule::Compare(Camera, CameraZoomFactor exitZoom, Camera, CameraZoomFactor enterZoom) const {
  const auto [wider, closer] = std::minmax(exitZoom, enterZoom);
  const int apart = static_cast<int>(closer) - static_cast<int>(wider);
  // X2 and X3 are 1 apart, so the rule holds. X0 and X1 are too, but the wider is X0, so it
  // doesn't; X4 and X5 fail at the other end. Equal sizes hold everywhere, X0 and X5 included.
  return apart == 0 || (apart == 1 && wider != CameraZoomFactor::X0_ && closer != CameraZoomFactor::X5_);
}

bool ExtremeZoomFactorCompareRule::Compare(Camera, CameraZoomFactor exitZoom, Camera,
                                           CameraZoomFactor enterZoom) const {
  const auto [wider, closer] = std::minmax(exitZoom, enterZoom);
  // The order of the shots doesn't matter: X1 to X4 and X5 to X0 both hold, X1 to X3 doesn't.
  return wider <= CameraZoomFactor::X1_ && closer >= CameraZoomFactor::X4_;
}

bool GroupFilter::Filtered(const KitchenCameraTransition& candidate, const AbstractVirtualCameraBehavior& exitCamera,
                           CameraZoomFactor exitZoom) const {
  const AbstractVirtualCameraBehavior* enterCamera = candidate.GetFirstCamera();
  // The rules see the candidate's first camera and first size, whatever it shows later. A group
  // with an empty rule entry rejects nothing; a group with no entries at all holds for each
  // candidate that has a camera.
  return enterCamera && std::ranges::all_of(_rules, [&](const auto& rule) {
           return rule && rule->Compare(exitCamera, exitZoom, *enterCamera, candidate.FirstCameraZoomFactor());
         });
}

}  // namespace Kitchen::FilmEditing
