/*
 * Draws the picture of each running camera once a frame. DrawAll orders the enabled cameras,
 * leaves out those whose screen picture a later one covers, renders the others and closes the
 * frame. Render first sets the light and blur that Drawing shares between views, because painting
 * reads them from there, and then hands over a View, a snapshot of the settings.
 */
#include "engine/drawing/camera.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "engine/drawing/blur_volume.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/occluder.h"
#include "engine/drawing/sun.h"

namespace engine {

REFLECT(Camera, Component, _order, _layers, _clear, _background, _orthographic, _fieldOfView, _halfHeight, _nearPlane,
        _farPlane, _area, _target, _shadows, _blurred)

namespace {

std::vector<Ref<Camera>> cameras;

}  // namespace

void Camera::OnEnable() {
  cameras.push_back(this);
}
void Camera::OnDisable() {
  std::erase(cameras, this);
}

View Camera::GetView() const {
  View view;
  view.position = Owner()->Position();
  view.rotation = Owner()->Rotation();
  view.orthographic = _orthographic;
  view.fieldOfView = _fieldOfView;
  view.halfHeight = _halfHeight;
  view.nearPlane = _nearPlane;
  view.farPlane = _farPlane;
  view.projection = _projection;
  view.area = _area;
  view.layers = _layers.bits;
  view.clear = _clear;
  view.background = _background;
  view.target = _target;
  view.shadows = _shadows;
  view.blurred = _blurred;
  return view;
}

ivec2 Camera::PixelSize() const {
  const Rect area = GetView().PixelArea();
  return {int(area.width), int(area.height)};
}

void Camera::Render() {
  Drawing::light = Sun::LightOf(*this);
  Drawing::blur = BlurVolume::CurrentBlur();
  Drawing::Draw(GetView());
  const Ref<SceneObject> owner(Owner());
  const std::vector<Component*> components(Owner()->Components().begin(), Owner()->Components().end());
  // A hook may change the owner's list, so the loop walks a copy of it.
  for (Component* component : components) {
    if (!owner) return;
    if (component->GetType().Hooks() & 1u << int(Hook::Rendered)) component->NotifyRendered(this);
  }
}

void Camera::DrawAll() {
  std::vector<Ref<Camera>> order = cameras;
  std::stable_sort(order.begin(), order.end(), [](const Ref<Camera>& a, const Ref<Camera>& b) {
    // False sorts before true, so a texture camera of order 5 still draws before a screen camera
    // of order 0. Equal ones keep the order in which they were enabled.
    return std::pair(!a->_target, a->_order) < std::pair(!b->_target, b->_order);
  });
  // The screen's cameras below the last one that fills it would draw for nobody.
  std::size_t firstSeen = 0;
  for (std::size_t i = 0; i < order.size(); ++i) {
    const Camera& camera = *order[i];
    if (camera._target || camera._area != Rect{0, 0, 1, 1}) continue;
    if (camera._clear == View::Clear::All || Occluder::Filling(camera.GetView())) firstSeen = i;
  }
  for (std::size_t i = 0; i < order.size(); ++i) {
    const Ref<Camera>& camera = order[i];
    // Hooks of a camera rendered earlier in this loop may have switched this one off or destroyed
    // it.
    if (camera && camera->IsRunning() && (camera->_target || i >= firstSeen)) camera->Render();
  }
  Drawing::FinishFrame();
}

}  // namespace engine
