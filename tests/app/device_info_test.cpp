/*
 * Tests what DeviceInfo makes of the screen: kind of device, aspect ratio, resolution and safe
 * area. The values of Screen are static, so the fixture resets them after each test.
 */
#include "app/device/device_info.h"

#include <gtest/gtest.h>

namespace App {
namespace {

using engine::Rect;
using engine::Screen;

class DeviceInfoTest : public testing::Test {
 protected:
  ~DeviceInfoTest() override { Screen::Reset(); }
};

TEST_F(DeviceInfoTest, IsKnownByItsScreen) {
  // The first two diagonals are about 5.5 and 9.7 inches. With 0 dpi no length in inches can be
  // had, and the device counts as a tablet. 2400 / 1080 is about 2.22, so the ratio is matched to
  // a near one, not an exact one.
  const struct {
    engine::ivec2 size;
    float dpi;
    DeviceType type;
    DeviceAspectRatio ratio;
  } devices[] = {{{1920, 1080}, 400, DeviceType::phone, DeviceAspectRatio::ratio_16x9},
                 {{1536, 2048}, 264, DeviceType::tablet, DeviceAspectRatio::ratio_4x3},
                 {{2400, 1080}, 0, DeviceType::tablet, DeviceAspectRatio::ratio_217x100}};
  for (const auto& device : devices) {
    Screen::SetSize(device.size);
    Screen::SetDpi(device.dpi);
    const DeviceInfo info;
    EXPECT_EQ(info.DeviceType(), device.type) << device.size.x;
    EXPECT_EQ(info.DeviceAspectRatio(), device.ratio) << device.size.x;
  }
}

TEST_F(DeviceInfoTest, HasTheSizeOfTheDisplayAndTheShapeOfTheWindow) {
  Screen::SetDisplaySize({2560, 1440});
  Screen::SetSize({1280, 720});
  const DeviceInfo info;
  EXPECT_EQ(info.RealResolution(), engine::vec2(2560, 1440));
  // The same object follows the window, while the resolution came from the display.
  Screen::SetSize({800, 600});
  EXPECT_EQ(info.DeviceAspectRatio(), DeviceAspectRatio::ratio_4x3);
  EXPECT_FLOAT_EQ(info.DeviceAspectRatioRaw(), 4.0f / 3);
}

TEST_F(DeviceInfoTest, ANotchTakesLessRoomOnItsOtherSide) {
  Screen::SetSize({2400, 1000});
  Screen::SetSafeArea({100, 0, 2200, 1000});
  DeviceInfo info;
  int changes = 0;
  info.OnSafeAreaChange += {&info, [&] { ++changes; }};
  Screen::SetOrientation(engine::ScreenOrientation::LandscapeLeft);
  info.Tick();
  info.Tick();
  EXPECT_EQ(changes, 2);
  // Both raw margins are 100. The left one becomes 90 and the right one 2400 - 90 - 2280 = 30.
  EXPECT_EQ(info.SafeArea(), (Rect{90, 0, 2280, 1000}));
  Screen::SetOrientation(engine::ScreenOrientation::Portrait);
  info.Tick();
  EXPECT_EQ(info.SafeArea(), info.SafeAreaRaw());
}

}  // namespace
}  // namespace App
