#include "ui/widgets/wide_screen_dummy.h"

#include "app/device/device_info.h"
#include "engine/data/codecs.h"

namespace Common::WideScreenDummy {

using engine::Action;
using engine::ScreenOrientation;

REFLECT(WideScreenDummy, engine::Component, _deviceInfo, _canvasScaler, _dummyParent, _dummySprites)

void WideScreenDummy::Initialize() {
  _deviceInfo->OnScreenOrientationChange += Action{this, &WideScreenDummy::OrientationHandler};
  OrientationHandler(App::DeviceInfo::ScreenOrientation());
}

void WideScreenDummy::Dispose() {
  _deviceInfo->OnScreenOrientationChange -= Action{this, &WideScreenDummy::OrientationHandler};
}

void WideScreenDummy::OrientationHandler(ScreenOrientation orientation) {
  const bool upright =
      orientation == ScreenOrientation::Portrait || orientation == ScreenOrientation::PortraitUpsideDown;
  _canvasScaler->SetNativeResolution(upright ? engine::ivec2(1152, 2048) : engine::ivec2(2048, 1152));
  _canvasScaler->SetCurrentAutoScale(upright ? engine::AutoScale::FitWidth : engine::AutoScale::FitHeight);
  _dummyParent->SetEulerAngles({0, 0, upright ? 90.0f : 0.0f});
}

void WideScreenDummy::SetColor(const engine::Color& color) {
  for (const auto& sprite : _dummySprites) sprite->SetColor(color);
}

}  // namespace Common::WideScreenDummy
