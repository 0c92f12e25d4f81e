#pragma once

#include "engine/cameras/camera_blend.h"
#include "engine/tween/sequence.h"
#include "gameplays/camera/camera_behaviors.h"
#include "gameplays/overlay/camera_effects.h"

namespace engine {
class CameraDolly;
class VirtualCamera;
}  // namespace engine

namespace Kitchen {

class MainCameraController;

ENUM(MovementCameraMode, Cut = 0, Move = 1)
ENUM(BlendStyleProxy, EaseInOut = 0, EaseIn = 1, EaseOut = 2, HardIn = 3, HardOut = 4, Linear = 5)

/// Makes one virtual camera the live one, and exits when the blend to it is over.
class AbstractVirtualCameraBehavior : public AbstractCameraBehavior {
  REFLECTED(AbstractVirtualCameraBehavior)
 public:
  engine::Ref<engine::VirtualCamera> VirtualCamera() const { return _virtualCamera; }
  virtual MovementCameraMode CameraMode() const = 0;
  virtual engine::BlendStyle BlendStyle() const = 0;
  virtual float BlendTime() const = 0;

 protected:
  void EnterInner(engine::Action<> enterInner) override;
  virtual engine::CameraBlend CreateBlendDefinition() const;
  /// Sets the blend, switches its camera on, lets the step set its scene up, and switches the old camera off.
  virtual void PrepareCamera();
  void CompleteEnter() { ExitAfter(BlendTime()); }

  engine::Action<> EnterInnerCallback;

 private:
  engine::Injected<MainCameraController> _mainCameraController;
  engine::Ref<engine::VirtualCamera> _virtualCamera;
};

class CutVirtualCameraBehavior : public AbstractVirtualCameraBehavior {
  REFLECTED(CutVirtualCameraBehavior)
 public:
  MovementCameraMode CameraMode() const override { return MovementCameraMode::Cut; }
  engine::BlendStyle BlendStyle() const override { return engine::BlendStyle::Cut; }
  float BlendTime() const override { return 0; }

 protected:
  void EnterInner(engine::Action<> enterInner) override;
  bool HasEffect() const { return _cameraEffectType != CameraEffectType::None; }
  /// Covers the picture, cuts under the cover, and starts to lift it.
  engine::Sequence CutUnderEffect();

 private:
  CameraEffectType _cameraEffectType = CameraEffectType::None;
  engine::Ref<CameraEffectsController> _cameraEffectsController;  // none: the scene's first
};

/// A cut, then a ride along the camera's dolly track.
class PathMoveVirtualCameraBehavior : public CutVirtualCameraBehavior {
  REFLECTED(PathMoveVirtualCameraBehavior)
 protected:
  void EnterInner(engine::Action<> enterInner) override;

 private:
  engine::Tween Ride();

  engine::Curve _animationCurve{{{0, 0, 0, 0}, {1, 1, 0, 0}}};  // it starts and stops softly
  float _duration = 0;                                          // seconds

  engine::Ref<engine::CameraDolly> _trackedDolly;
};

class AbstractMoveVirtualCameraBehavior : public AbstractVirtualCameraBehavior {
  REFLECTED(AbstractMoveVirtualCameraBehavior)
 public:
  MovementCameraMode CameraMode() const override { return MovementCameraMode::Move; }
  float BlendTime() const override { return _blendTime; }

 protected:
  void EnterInner(engine::Action<> enterInner) override;

 private:
  float _blendTime = 2;  // seconds
};

class MoveVirtualCameraBehavior : public AbstractMoveVirtualCameraBehavior {
  REFLECTED(MoveVirtualCameraBehavior)
 public:
  engine::BlendStyle BlendStyle() const override;

 private:
  BlendStyleProxy _blendStyle = BlendStyleProxy::EaseInOut;
};

class CustomMoveVirtualCameraBehavior : public AbstractMoveVirtualCameraBehavior {
  REFLECTED(CustomMoveVirtualCameraBehavior)
 public:
  engine::BlendStyle BlendStyle() const override { return engine::BlendStyle::Custom; }

 protected:
  engine::CameraBlend CreateBlendDefinition() const override;

 private:
  engine::Curve _animationCurve;
};

}  // namespace Kitchen
