/*
 * Runs the game from its first start as a player meets it. The fixture builds the game and forgets
 * earlier starts before a test opens a scene, and Service looks things up in the running engine.
 * One test goes from the logo through the village into the kitchen and stops where a scene isn't
 * reached, as the later steps need it; the other tries to leave the kitchen.
 */
#include <gtest/gtest.h>

#include "app/loading/level_changer.h"
#include "app/orders/order.h"
#include "sound/sound_manager.h"
#include "tests/kit/test_game.h"
#include "tests/rehearsal/child/child.h"
#include "tests/rehearsal/first_start.h"
#include "tests/rehearsal/run/menus.h"
#include "ui/popups/popup_manager.h"

namespace {

using App::LevelId;

/// Plays the real game as a child would: it waits until something can be seen, and taps on it.
class FirstVisit : public testing::Test {
 protected:
  FirstVisit() : game(TestGame::With::GameResources) { ForgetEarlierStarts(); }

  template <class T>
  T* Service() {
    return engine::Engine::Current().Services().Resolve<T>();
  }
  bool Arrives(LevelId level) {
    return game.RunUntil(
        [&] {
          const auto* changer = Service<App::LevelChanger>();
          // The level alone is not enough: its load screen may still be covering it.
          return changer->CurrentLevel() == level && !changer->IsLoadScreenShowed();
        },
        20);
  }
  TestGame game;
};

TEST_F(FirstVisit, FromTheLogoThroughTheVillageIntoTheKitchen) {
  game.OpenScene("Logo");
  ASSERT_TRUE(PlayFirstStart(game));
  ASSERT_TRUE(Arrives(LevelId::Village));
  EXPECT_TRUE(game.RunUntil([&] { return Service<Sound::SoundManager>()->IsPlayed("m_location_music"); }, 1));
  Rehearsal::Child child(30);
  Rehearsal::TakeTheWish(child);
  ASSERT_TRUE(Arrives(LevelId::KitchenBurger));
  EXPECT_EQ(Service<App::OrderHolder>()->CurrentOrder->OrderIndex, static_cast<int>(App::BurgerId::Hamburger));
  EXPECT_TRUE(Service<Sound::SoundManager>()->IsPlayedGroup(Sound::SoundGroup::Music));
}

TEST_F(FirstVisit, TheWayOutOfTheKitchenAsksFirst) {
  game.OpenScene("KitchenBurger");
  game.Run(30);  // the button comes with the first step that waits for the child
  game.Tap("BackButton/Button");
  game.Run(0.5f);
  EXPECT_EQ(Service<UI::PopupManager>()->LastPopupId(), UI::PopupId::ConfirmExit);
  // While the question stands, the level must not have changed yet.
  EXPECT_EQ(Service<App::LevelChanger>()->CurrentLevel(), LevelId::KitchenBurger);
}

}  // namespace
