/*
 * Turns the start of a touch into a flat cut through the scene. The plane holds the touch ray and
 * the camera's up or right axis, and a sliceable is cut when the bounds of its first running
 * collider have corners on both sides. All cuts of one touch share one id, by which a sliceable
 * can refuse a second cut from the same gesture.
 */
#include "gameplays/mesh_slicer/sample_mouse_slicer.h"

#include <algorithm>

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/world.h"
#include "engine/physics/collider.h"
#include "engine/platform/input.h"
#include "gameplays/mesh_slicer/sliceable_no_repeat.h"

namespace Gameplays::MeshSlicer {

using engine::Collider;
using engine::Plane;
using engine::SceneObject;
using engine::vec3;

REFLECT(SampleMouseSlicer, Component, _sceneCameras, _sliceType, _isPlaneVisualizationNeeded, _visualizationDuration)

void SampleMouseSlicer::OnStart() {
  _currentCamera = _sceneCameras->MainCamera().Camera();
}

void SampleMouseSlicer::OnUpdate() {
  const std::vector<engine::Touch>& touches = engine::Input::Touches();
  // Only the first touch in the list counts, and only in its opening phase, so a finger that is
  // held or dragged does not cut again.
  if (touches.empty() || touches.front().phase != engine::TouchPhase::Began) return;
  const engine::Ray ray = _currentCamera->ScreenRay(touches.front().position);
  const int sliceId = SliceIdProvider::GetNewSliceId();
  const SceneObject& eye = *_currentCamera->Owner();
  const vec3 along = _sliceType == SliceType::Vertical ? eye.Up() : eye.Right();
  // The normal is square to both the ray and `along`, so the plane contains both. A ray of (0, 0,
  // 1) with up at (0, 1, 0) gives (-1, 0, 0), which is an upright cut.
  const Plane plane = Plane::Through(ray.origin, glm::cross(ray.direction, along));
  if (_isPlaneVisualizationNeeded) VisualizePlane(plane, 0.3f);

  for (ISliceableNoRepeat* sliceable : engine::World::Current().FindAll<ISliceableNoRepeat>(true)) {
    // The interface does not derive from Component, hence the cast across. It throws std::bad_cast
    // for an implementer that is no component.
    const auto colliders = dynamic_cast<Component&>(*sliceable).Owner()->GetAllInChildren<Collider>();
    const auto active = std::ranges::find_if(colliders, &Collider::IsRunning);
    if (active != colliders.end() && IsPlaneCrossing(*active, plane)) sliceable->Slice(plane, sliceId, {});
  }
}

bool SampleMouseSlicer::IsPlaneCrossing(const Collider* collider, const Plane& plane) {
  if (!collider) return false;
  const engine::Bounds bounds = collider->GetBounds();
  int positive = 0;
  for (int corner = 0; corner < 8; ++corner) {
    // The bits of `corner` choose max or min for x, y and z: 5 is binary 101, so it takes max x,
    // min y and max z.
    positive +=
        plane.SignedDistance(glm::mix(bounds.min, bounds.max, glm::bvec3(corner & 4, corner & 2, corner & 1))) > 0;
  }
  // Touching is not symmetric. With the plane x = 0 facing +x, a box from 0 to 1 has four positive
  // corners and is crossed, while one from -1 to 0 has none and is not.
  return positive > 0 && positive < 8;
}

void SampleMouseSlicer::VisualizePlane(const Plane& plane, float size) const {
  constexpr float kSide = 10;  // metres, at a size of 1
  // Static because the renderers get its address and outlive this call; it is built once, on first
  // use.
  static engine::Mesh sheet = [] {
    engine::MeshData data;
    data.Add(engine::Mesh::Quad().Data(), engine::Compose(vec3(0), engine::FromEuler({90, 0, 0}), vec3(kSide)));
    return engine::Mesh(std::move(data));
  }();
  SceneObject* shown = SceneObject::Create("VisualizedPlane");
  const vec3 forward = glm::cross(plane.normal, engine::kRight);
  shown->SetPosition(-plane.normal * plane.distance);
  // The cross product vanishes when the normal runs along kRight, and then kForward serves as a
  // direction within the plane.
  shown->SetRotation(engine::LookAlong(glm::length(forward) > 1e-5f ? forward : engine::kForward, plane.normal));
  shown->SetLocalScale(vec3(size));
  shown->Add<engine::MeshRenderer>()->SetMesh(&sheet);
  engine::Tween::Call(_visualizationDuration, {shown, [shown] { engine::World::Destroy(shown); }});
}

}  // namespace Gameplays::MeshSlicer
