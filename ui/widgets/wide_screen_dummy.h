#pragma once

#include <vector>

#include "engine/container/container.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/ui_camera.h"

namespace App {
class DeviceInfo;
}

namespace Common::WideScreenDummy {

/// Pictures that fill the screen beside a scene drawn for another shape. They turn with the device.
class WideScreenDummy : public engine::Component, public engine::IInitializable, public engine::IDisposable {
  REFLECTED(WideScreenDummy)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable, engine::IDisposable>;

  /// How the pictures are laid out for one way of holding the device.
  struct Params {
    engine::ivec2 ReferenceResolution;
    float MatchWidthOrHeight;  // 0: the screen shows their whole width; 1: their whole height
    engine::vec3 Rotation;
  };

  void Initialize() override;
  void Dispose() override;
  void SetColor(const engine::Color& color);

 private:
  inline static const Params _horizontalParams{{2048, 1152}, 1, {0, 0, 0}};
  inline static const Params _verticalParams{{1152, 2048}, 0, {0, 0, 90}};

  void OrientationHandler(engine::ScreenOrientation orientation);

  engine::Injected<App::DeviceInfo> _deviceInfo;
  engine::Ref<engine::UiCamera> _canvasScaler;
  engine::Ref<engine::SceneObject> _dummyParent;
  std::vector<engine::Ref<engine::SpriteRenderer>> _dummySprites;
};

struct WideScreenDummyInstaller {
  static void Install(engine::Container& container) {
    container.BindInterfacesAndSelf<WideScreenDummy>().FromTemplate("WideScreenDummy/WideScreenDummy").Eager();
  }
};

}  // namespace Common::WideScreenDummy
