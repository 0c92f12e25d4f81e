// A free-flying camera for looking round a test scene.

#include "app/scenes/scene_cameras.h"
#include "engine/container/container.h"
#include "engine/data/codecs.h"
#include "engine/platform/input.h"

namespace TobrelDemo {

class Installer : public engine::Installer {
  REFLECTED(Installer)
 public:
  void InstallBindings(engine::Container& container) override {
    container.Bind<App::SceneCameras>().From(_sceneCameras.Get());
  }

 private:
  engine::Ref<App::SceneCameras> _sceneCameras;
};
REFLECT(Installer, engine::Installer, _sceneCameras)

/// W, A, S and D fly the main camera, Q and E lower and lift it, left Shift hurries; the right mouse button turns it.
class MoveCamera : public engine::Component {
  REFLECTED(MoveCamera)
 public:
  float TurnSpeed = 4;  // degrees for each unit of a mouse axis
  float MoveSpeed = 4;  // centimetres a frame

 protected:
  void OnCreate() override { _camera = _sceneCameras->MainCamera().Transform(); }
  void OnUpdate() override {
    Fly();
    if (engine::Input::MouseHeld(engine::MouseButton::Right)) Turn();
  }

 private:
  void Fly() {
    using engine::Input;
    using engine::Key;
    const auto axis = [](Key more, Key less) { return float(Input::KeyHeld(more)) - float(Input::KeyHeld(less)); };
    engine::vec3 step = engine::vec3(axis(Key::D, Key::A), axis(Key::E, Key::Q), axis(Key::W, Key::S));
    step *= MoveSpeed / 100 * (Input::KeyHeld(Key::LeftShift) ? 5.0f : 1.0f);
    if (step != engine::vec3(0)) _camera->SetPosition(_camera->Position() + _camera->Rotation() * step);
  }
  void Turn() {
    constexpr float kAxisPerPixel = 0.1f;
    const engine::vec2 mouse = engine::Input::MouseDelta() * kAxisPerPixel;
    yaw += mouse.x;
    pitch -= mouse.y;
    _camera->SetEulerAngles({pitch * TurnSpeed, yaw * TurnSpeed, 0});
  }

  engine::Injected<App::SceneCameras> _sceneCameras;

  engine::Ref<engine::SceneObject> _camera;
  float yaw = 0, pitch = 0;
};
REFLECT(MoveCamera, Component, _sceneCameras, TurnSpeed, MoveSpeed)

}  // namespace TobrelDemo
