/*
 * Checks that the kitchen's music starts by itself, follows the volume setting, plays without a
 * gap and stops when the kitchen is left. A small installer binds the two sound services into the
 * scene, so they live as long as it does. A second test covers the button that switches groups of
 * sounds.
 */
#include "sound/kitchen_music.h"

#include <gtest/gtest.h>

#include "engine/sound/audio_source.h"
#include "sound/kitchen_sounds_controller.h"
#include "sound/sound_item_pool_object.h"
#include "sound/switch_sound_group_button.h"
#include "tests/kit/sound_game.h"

namespace Sound {

class KitchenOfMusic : public engine::Installer {
  REFLECTED(KitchenOfMusic)
 public:
  void InstallBindings(engine::Container& container) override {
    // Nothing in the test resolves KitchenMusic, so it has to be built eagerly for the music to
    // start.
    container.BindInterfacesAndSelf<KitchenMusic>().Eager();
    container.BindInterfacesAndSelf<KitchenSoundsController>();
  }
};
REFLECT(KitchenOfMusic, Installer)

namespace {

TEST(KitchenMusic, PlaysOnUntilTheKitchenIsLeft) {
  SoundGame game;
  engine::Resources::AddData("scenes/Village", R"({"objects": []})");
  engine::Resources::AddData("scenes/KitchenBurger",
                             R"({"objects": [{"name": "Kitchen", "components": [{"type": "Sound.KitchenOfMusic"}]}]})");
  game.OpenScene("KitchenBurger");
  // Looks the pool object up at each call instead of holding on to one.
  const auto volume = [&] { return game.World().Find<SoundItemPoolObject>()->Volume(); };
  game.Run(0.6f);
  EXPECT_FLOAT_EQ(volume(), 0.6f);
  engine::Scenes::Current().Services().Resolve<KitchenSoundsController>()->ChangeMusicVolume(
      KitchenSoundsController::SoundVolume::Loud);
  game.Run(0.6f);
  EXPECT_FLOAT_EQ(volume(), 1);

  // At pitch 1 the clip takes its own length to play, so the loop below surely runs past its end.
  game.World().Find<engine::AudioSource>()->SetPitch(1);
  const float length = game.World().Find<SoundItemPoolObject>()->ClipLength();
  for (float passed = 0; passed < length + 5; passed += 0.1f) {
    // Asked before each step of 0.1 seconds, so a pause between two rounds of the music would be
    // noticed.
    ASSERT_TRUE(game.sounds->IsPlayedTag(SoundManager::MusicTag));
    game.Frame(0.1f);
  }
  game.levels->LoadLevel(App::LevelId::Village);
  game.Run(0.1f);
  EXPECT_FALSE(game.sounds->IsPlayedGroup(SoundGroup::Music));
}

TEST(SwitchSoundGroupButton, FlipsEachGroupAndShowsTheFirst) {
  SoundGame game;
  // Music begins switched on and voice switched off. One click must turn each of them over, not
  // set both alike; the sprites follow Music, the first of the list.
  game.sounds->SetVoiceEnabled(false);
  game.Open(R"({"objects": [{"name": "Switch", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
      {"type": "Sound.SwitchSoundGroupButton", "_groups": ["Music", "Voice"], "_activatedSprite": ["On"],
       "_deactivatedSprite": ["Off"]}], "children": [{"name": "On"}, {"name": "Off"}]}]})");
  EXPECT_TRUE(game.Find("On")->ActiveSelf());
  EXPECT_FALSE(game.Find("Off")->ActiveSelf());
  game.Get<SwitchSoundGroupButton>("Switch")->SimulateClick();
  EXPECT_FALSE(game.sounds->MusicEnabled());
  EXPECT_TRUE(game.sounds->VoiceEnabled());
  EXPECT_FALSE(game.Find("On")->ActiveSelf());
  EXPECT_TRUE(game.Find("Off")->ActiveSelf());
}

}  // namespace
}  // namespace Sound
