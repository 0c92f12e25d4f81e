/*
 * Lays out the filling pictures for the way the device is held, by giving their camera a
 * resolution and a side to fit and turning their common parent.
 */
#include "ui/widgets/wide_screen_dummy.h"

#include "app/device/device_info.h"
#include "engine/data/codecs.h"

namespace Common::WideScreenDummy {

using engine::Action;
using engine::ScreenOrientation;

REFLECT(WideScreenDummy, engine::Component, _deviceInfo, _canvasScaler, _dummyParent, _dummySprites)

void WideScreenDummy::Initialize() {
  _deviceInfo->OnScreenOrientationChange += Action{this, &WideScreenDummy::OrientationHandler};
  // The event only tells of changes, so the present orientation is applied by hand.
  OrientationHandler(App::DeviceInfo::ScreenOrientation());
}

void WideScreenDummy::Dispose() {
  _deviceInfo->OnScreenOrientationChange -= Action{this, &WideScreenDummy::OrientationHandler};
}

void WideScreenDummy::OrientationHandler(ScreenOrientation orientation) {
  // Whatever isn't one of the two portrait values counts as horizontal.
  const bool upright =
      orientation == ScreenOrientation::Portrait || orientation == ScreenOrientation::PortraitUpsideDown;
  const Params& params = upright ? _verticalParams : _horizontalParams;
  _canvasScaler->SetNativeResolution(params.ReferenceResolution);
  // Upright has 0 and fits the width of 1152; horizontal has 1 and fits the height of 1152.
  _canvasScaler->SetCurrentAutoScale(params.MatchWidthOrHeight < 0.5f ? engine::AutoScale::FitWidth
                                                                      : engine::AutoScale::FitHeight);
  _dummyParent->SetEulerAngles(params.Rotation);
}

void WideScreenDummy::SetColor(const engine::Color& color) {
  for (const auto& sprite : _dummySprites) sprite->SetColor(color);
}

}  // namespace Common::WideScreenDummy
