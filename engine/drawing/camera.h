#pragma once

#include "engine/drawing/view.h"
#include "engine/objects/component.h"

namespace engine {

/// Looks at the scene from its object's place, along its forward direction. Running cameras draw once a frame: those
/// that draw into textures first, then by order, later ones over earlier ones. Components on its object get their
/// OnRendered hook after each picture.
class Camera final : public Component {
  REFLECTED(Camera)
 public:
  /// Draws its picture now, even while it is switched off.
  void Render();

  // Points on the screen are pixels from its lower left corner.
  Ray ScreenRay(const vec2& point) const { return GetView().ScreenRay(point); }
  /// z is the distance in front of the camera.
  vec3 WorldToScreen(const vec3& point) const { return GetView().WorldToScreen(point); }
  vec3 ScreenToWorld(const vec3& pointAndDistance) const { return GetView().ScreenToWorld(pointAndDistance); }

  View GetView() const;
  mat4 Projection() const { return GetView().Projection(); }
  /// A projection matrix of its own; nothing goes back to the usual one.
  void SetProjection(const std::optional<mat4>& projection) { _projection = projection; }

  float FieldOfView() const { return _fieldOfView; }  // degrees, from the lower edge to the upper one
  void SetFieldOfView(float degrees) { _fieldOfView = degrees; }
  bool Orthographic() const { return _orthographic; }
  void SetOrthographic(bool orthographic) { _orthographic = orthographic; }
  float HalfHeight() const { return _halfHeight; }
  void SetHalfHeight(float metres) { _halfHeight = metres; }
  float NearPlane() const { return _nearPlane; }
  float FarPlane() const { return _farPlane; }
  void SetPlanes(float near, float far) { _nearPlane = near, _farPlane = far; }
  float Aspect() const { return GetView().Aspect(); }
  ivec2 PixelSize() const;
  /// Metres to what the picture is about: the nearer, the finer the shadows and the shorter their reach.
  std::optional<float> SubjectDistance() const { return _subjectDistance; }
  void SetSubjectDistance(float metres) { _subjectDistance = metres; }

  /// Cameras of a higher order draw over the others.
  int Order() const { return _order; }
  const LayerMask& SeenLayers() const { return _layers; }
  void SetSeenLayers(const LayerMask& layers) { _layers = layers; }
  View::Clear GetClear() const { return _clear; }
  void SetClear(View::Clear clear) { _clear = clear; }
  const Color& Background() const { return _background; }
  void SetBackground(const Color& color) { _background = color; }
  Ref<RenderTexture> Target() const { return _target; }
  /// None: the screen.
  void SetTarget(Ref<RenderTexture> target) { _target = target; }

  /// Called by the frame.
  static void DrawAll();

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  int _order = 0;
  LayerMask _layers;
  View::Clear _clear = View::Clear::All;
  Color _background{0.62f, 0.82f, 0.78f, 1};
  bool _orthographic = false;
  float _fieldOfView = 60;
  float _halfHeight = 5;  // metres, for an orthographic one
  float _nearPlane = 0.1f;
  float _farPlane = 100;
  Rect _area{0, 0, 1, 1};  // its viewport, in fractions of the screen
  Ref<RenderTexture> _target;
  bool _shadows = true;
  bool _blurred = true;  // whether the scene's blur reaches it

  std::optional<mat4> _projection;
  std::optional<float> _subjectDistance;
};

}  // namespace engine
