#include <gtest/gtest.h>

#include "app/loading/level_changer.h"
#include "app/saves/saves_service.h"
#include "engine/drawing/camera.h"
#include "engine/platform/input.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_item.h"
#include "sound/sound_manager.h"
#include "tests/kit/test_game.h"
#include "ui/popups/popup_manager.h"

namespace {

using App::LevelId;
using engine::vec2;

/// Plays the real game as a child would: it waits until something can be seen, and taps on it.
class FirstVisit : public testing::Test {
 protected:
  FirstVisit() : game(TestGame::With::GameResources) {}

  template <class T>
  T* Service() {
    return engine::Engine::Current().Services().Resolve<T>();
  }
  bool Arrives(LevelId level) {
    return game.RunUntil(
        [&] {
          const auto* changer = Service<App::LevelChanger>();
          return changer->CurrentLevel() == level && !changer->IsLoadScreenShowed();
        },
        20);
  }
  void Tap(const char* path) {
    engine::SceneObject* object = game.Find(path);
    ASSERT_TRUE(object) << path;
    const auto* button = object->GetInChildren<engine::UiItem>();
    ASSERT_TRUE(button) << path;
    const vec2 point(game.Get<engine::Camera>("UiCamera")->WorldToScreen(button->Owner()->Position()));
    engine::Input::PutFinger(0, point);
    game.Run(0.1f);
    engine::Input::LiftFinger(0, point);
    game.Run(0.1f);
  }

  TestGame game;
};

TEST_F(FirstVisit, FromTheLogoThroughTheKitchenBackToTheVillage) {
  game.OpenScene("Logo");
  ASSERT_TRUE(Arrives(LevelId::Village));
  EXPECT_TRUE(game.RunUntil([&] { return Service<Sound::SoundManager>()->IsPlayed("m_location_music"); }, 1));
  const int cycles = Service<App::SavesService>()->CompletedCycles();
  Tap("Order");
  ASSERT_TRUE(Arrives(LevelId::KitchenBurger));
  EXPECT_TRUE(Service<Sound::SoundManager>()->IsPlayedGroup(Sound::SoundGroup::Music));
  Tap("Serve");
  ASSERT_TRUE(Arrives(LevelId::Village));
  EXPECT_EQ(Service<App::SavesService>()->CompletedCycles(), cycles + 1);
}

TEST_F(FirstVisit, TheWayOutOfTheKitchenAsksFirst) {
  game.OpenScene("KitchenBurger");
  game.Run(0.5f);
  Tap("BackButton");
  game.Run(0.5f);
  EXPECT_EQ(Service<UI::PopupManager>()->LastPopupId(), UI::PopupId::ConfirmExit);
  EXPECT_EQ(Service<App::LevelChanger>()->CurrentLevel(), LevelId::KitchenBurger);
}

}  // namespace
