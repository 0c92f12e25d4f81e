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

  void Initialize() override;
  void Dispose() override;
  void SetColor(const engine::Color& color);

 private:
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
