/*
 * Checks which sounds play, how loud, and whose callbacks run, by playing half-second clips in a
 * real game that is advanced by hand with game.Run. The Sounds fixture writes silent clips to a
 * temporary folder, gives the game a small sound table that points at them, and counts callbacks
 * in ends. Voices builds on it to log in told the order in which the callbacks of spoken lines
 * run. Times in the tests are chosen around the clip's length: 0.45 seconds is just before its
 * end, 0.6 just after.
 */
#include "sound/sound_manager.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "app/storage/serialized_prefs.h"
#include "engine/platform/files.h"
#include "engine/sound/audio_clip.h"
#include "engine/sound/audio_mixer.h"
#include "engine/sound/audio_source.h"
#include "sound/sound_item_pool_object.h"
#include "sound/voice_manager.h"
#include "tests/kit/sound_game.h"

namespace Sound {
namespace {

namespace fs = std::filesystem;

/// A silent clip of half a second.
std::string Silence() {
  // The explicit length of 44 keeps the zero bytes inside the header, which would otherwise end
  // the string early.
  std::string sound("RIFF\x64\x1F\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1F\0\0\x80\x3E\0\0\2\0\x10\0data\x40\x1F\0\0", 44);
  return sound.append(8000, '\0');
}

// The members are built in the order folder, game, sounds, and each needs the one before it: the
// game takes the folder's path, and sounds refers to an object that the game owns. Reordering them
// breaks the fixture.
class Sounds : public testing::Test {
 protected:
  // Both scenes need data before they are opened: the Village here, the KitchenBurger when a test
  // changes the level.
  Sounds() {
    engine::Resources::AddData("scenes/Village", R"({"objects": []})");
    engine::Resources::AddData("scenes/KitchenBurger", R"({"objects": []})");
    game.OpenScene("Village");
  }
  ~Sounds() override { fs::remove_all(folder); }

  /// The volume at the source that plays the key; -1 when none does.
  float Loudness(const std::string& key) {
    // Reads the volume of the first source found with this key, so tests that measure loudness
    // play a key only once at a time.
    for (const auto* source : game.World().FindAll<SoundItemPoolObject>()) {
      if (source->SoundKey() == key) return source->Get<engine::AudioSource>()->Volume();
    }
    return -1;
  }
  // The callback belongs to the sound manager and adds one to ends, whichever sound it is given
  // to.
  engine::Action<> Count() {
    return {game.sounds, [this] { ++ends; }};
  }

  // The rows cover the special cases. The second "ding" names a clip that doesn't exist, so the
  // first row has to win; "dong" has no volume and plays at 1; "lost" has a path without a file,
  // and "far" has only a bundle path.
  static constexpr const char* kTable = R"([
      {"SoundId": "ding", "Volume": 0.5, "ClipResourcesPath": "clips/one"},
      {"SoundId": "dong", "ClipResourcesPath": "clips/one", "_scenes": ["KitchenBurger"]},
      {"SoundId": "ding", "ClipResourcesPath": "clips/never"},
      {"SoundId": "mute", "Volume": 0, "ClipResourcesPath": "clips/one"},
      {"SoundId": "hello", "ClipResourcesPath": "clips/ru/hello"},
      {"SoundId": "lost", "ClipResourcesPath": "clips/lost"},
      {"SoundId": "far", "ClipAssetBundlePath": "clips/one"}])";

  static fs::path MakeClips() {
    // The process id keeps test processes that run at the same time from deleting each other's
    // clips.
    const fs::path folder = fs::temp_directory_path() / ("sound table " + std::to_string(getpid()));
    engine::WriteFile(folder / "clips/one.wav", Silence());
    engine::WriteFile(folder / "clips/ru/hello.wav", Silence());
    engine::WriteFile(folder / "clips/es/hello.wav", Silence());
    return folder;
  }
  const fs::path folder = MakeClips();
  SoundGame game{kTable, {folder}};
  SoundManager& sounds = *game.sounds;
  int ends = 0;
};

// Three sounds share one counter, yet only one may count: the first "ding" runs out, "dong" is
// stopped by hand, and the looped "ding" has no end.
TEST_F(Sounds, ASoundCallsBackOnceWhenItHasEndedByItself) {
  sounds.PlaySfx("ding", "bell", Count());
  sounds.PlaySfx("dong", "bell", Count());
  sounds.PlaySfx("ding", "round", Count(), true);
  EXPECT_TRUE(sounds.IsPlayed("ding"));
  EXPECT_TRUE(sounds.IsPlayedTag("bell"));
  EXPECT_TRUE(sounds.IsPlayedGroup(SoundGroup::Sfx));
  EXPECT_FALSE(sounds.IsPlayedGroup(SoundGroup::Music));
  EXPECT_NEAR(sounds.GetClipLength("ding"), 0.5f, 0.001f);
  game.Run(0.45f);
  sounds.StopSound(SoundKeyType::key, "dong", 0);
  // At 0.45 seconds the first "ding" is still playing, so a count here could only come from the
  // stopped "dong".
  EXPECT_EQ(ends, 0);
  game.Run(1);
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(sounds.IsPlayedTag("bell"));
  EXPECT_TRUE(sounds.IsPlayedTag("round"));
  sounds.StopAll();
  EXPECT_FALSE(sounds.IsPlayedTag("round"));
}

// The new sound starts inside the callback of the ending one, with the same key. It must survive
// the clean-up of its predecessor, so it is looked at again 0.4 seconds later, before its own half
// second is over.
TEST_F(Sounds, ACallbackMayPlayTheNextSound) {
  sounds.PlaySfx("ding", "", {&sounds, [this] { sounds.PlaySfx("ding", "second"); }});
  EXPECT_TRUE(game.RunUntil([this] { return sounds.IsPlayedTag("second"); }, 1));
  game.Run(0.4f);
  EXPECT_TRUE(sounds.IsPlayedTag("second"));
}

// A requested volume is multiplied by the one in the table: 0.6 * 0.5 gives 0.3, and 1 * 0.5 gives
// 0.5.
TEST_F(Sounds, VolumesAreRelativeToTheTable) {
  sounds.PlaySfx("ding", "bell", {}, true);
  EXPECT_FLOAT_EQ(Loudness("ding"), 0.5f);
  sounds.ChangeSoundVolume(SoundKeyType::key, "ding", 0.6f, 0);
  EXPECT_FLOAT_EQ(Loudness("ding"), 0.3f);
  sounds.ChangeSoundVolume(SoundKeyType::tag, "bell", 1, 0.5f);
  game.Run(0.1f);
  // A fade of 0.5 seconds is under way after 0.1, and has landed exactly on its target after 0.6.
  EXPECT_GT(Loudness("ding"), 0.3f);
  game.Run(0.5f);
  EXPECT_FLOAT_EQ(Loudness("ding"), 0.5f);
  sounds.PlaySfx("mute", "", {}, true);
  // With 0 in the table, a request for 0.5 still gives 0, during a fade as well.
  sounds.ChangeSoundVolume(SoundKeyType::key, "mute", 0.5f, 0.1f);
  game.Run(0.2f);
  EXPECT_EQ(Loudness("mute"), 0);
}

// The first stop would finish at 0.3 seconds, but a stop without a fade ends the sound at 0.15. If
// the old fade went on, it would lower or stop "dong", which starts right then.
TEST_F(Sounds, AFadeNeverTouchesTheNextSoundOfItsSource) {
  sounds.PlaySfx("ding", "grill", {}, true);
  sounds.StopSound(SoundKeyType::tag, "grill", 0.3f);
  sounds.ChangeSoundVolume(SoundKeyType::tag, "grill", 1, 0);  // it is on its way out
  game.Run(0.1f);
  EXPECT_LT(Loudness("ding"), 0.5f);
  sounds.StopSound(SoundKeyType::tag, "grill", 0.2f);  // no later than the first one said
  game.Run(0.05f);
  sounds.StopSound(SoundKeyType::tag, "grill", 0);
  sounds.PlaySfx("dong", "", Count());
  game.Run(0.3f);
  // By now the time of the dropped fade has passed, while "dong" has 0.2 seconds left to play at
  // its full volume.
  EXPECT_FLOAT_EQ(Loudness("dong"), 1);
  game.Run(0.3f);
  EXPECT_EQ(ends, 1);
}

// A sound that can't start never calls back, so a caller must not wait for it. Voices differ:
// there a line without a clip does call back.
TEST_F(Sounds, WhatCantBePlayedIsLeftOut) {
  for (const char* key : {"", "unknown"}) sounds.PlaySfx(key, "", Count());
  for (const char* key : {"lost", "far"}) {
    sounds.PlaySfx(key, "", Count());
    // A row without a loadable clip is logged with its key, and its length reads as 0.
    EXPECT_TRUE(game.log.Saw("Start sound with null clip: " + std::string(key)));
    EXPECT_FALSE(sounds.IsClipExists(key));
    EXPECT_EQ(sounds.GetClipLength(key), 0);
  }
  game.Run(1);
  EXPECT_EQ(ends, 0);
  EXPECT_FALSE(sounds.IsPlayedGroup(SoundGroup::Sfx));
}

// The two groups are told apart by how a sound was started, PlayMusic or PlaySfx, as the table
// rows name no group.
TEST_F(Sounds, StoppingAGroupSparesTheOthers) {
  sounds.PlayMusic("ding");
  sounds.PlaySfx("dong", "", Count());
  sounds.StopSoundGroup(SoundGroup::Music);
  EXPECT_FALSE(sounds.IsPlayed("ding"));
  EXPECT_TRUE(sounds.IsPlayed("dong"));
}

// The message is compared literally, so the Russian text has to stay as it is in the manager.
TEST_F(Sounds, StoppingAllVoicesPointsToTheirOwnManager) {
  game.sounds->StopSoundGroup(SoundGroup::Voice);
  EXPECT_TRUE(game.log.Saw("Для остановки группы звуков Voice используейте функционал VoiceManager"));
}

// Switching returns the new state. It works on the mixer, on the sources that are playing and on
// the stored setting together.
TEST_F(Sounds, TheSwitchesAreRememberedAndHoldForWhatPlays) {
  for (const SoundGroup group : engine::EnumValues<SoundGroup>()) EXPECT_TRUE(sounds.GetSoundGroupState(group));
  sounds.PlayMusic("ding");
  sounds.ChangeSoundVolume(SoundKeyType::tag, SoundManager::MusicTag, 0.6f, 0);
  EXPECT_FALSE(sounds.SwitchSoundGroupState(SoundGroup::Music));
  EXPECT_EQ(sounds.MasterMixer()->GetFloat("MusicVolume"), -80);
  EXPECT_EQ(sounds.MasterMixer()->GetFloat("SfxVolume"), 0);
  EXPECT_EQ(Loudness("ding"), 0);
  // The default given here is true, so false can only come from a stored value.
  EXPECT_FALSE(App::SerializedPrefsBool("IS_MUSIC_ENABLED", true).Value());
  EXPECT_TRUE(sounds.SwitchSoundGroupState(SoundGroup::Music));
  EXPECT_EQ(sounds.MasterMixer()->GetFloat("MusicVolume"), 0);
  // Switching back on restores the volume from the table, 0.5, and not the 0.3 that the change to
  // 0.6 had made of it.
  EXPECT_EQ(Loudness("ding"), 0.5f);
  EXPECT_TRUE(sounds.SwitchSoundGroupState(static_cast<SoundGroup>(7)));
}

// The last argument of PlaySfx marks the sound to be kept. Only that one calls back, as the others
// are cut off by the change of level.
TEST_F(Sounds, AnotherLevelEndsAllSoundsButThoseToBeKept) {
  sounds.PlaySfx("ding", "", Count());
  sounds.PlayMusic("ding");
  sounds.PlaySfx("dong", "kept", Count(), false, true);
  game.levels->LoadLevel(App::LevelId::KitchenBurger);
  EXPECT_FALSE(sounds.IsPlayed("ding"));
  game.Run(1);
  EXPECT_EQ(ends, 1);
}

// The table names the Russian path, and the language part of it is exchanged at each lookup. The
// clip is therefore a different one after a change of language, without a new table.
TEST_F(Sounds, VoicesSpeakTheCurrentLanguage) {
  EXPECT_FALSE(sounds.IsClipExists("hello"));  // there is no English one
  game.language->LocalizationChange("es", true);
  const engine::AudioClip* spanish = sounds.GetClip("hello");
  ASSERT_TRUE(spanish);
  EXPECT_EQ(spanish->AssetName(), "clips/es/hello");
  game.language->LocalizationChange("ru", true);
  EXPECT_EQ(sounds.GetClip("hello")->AssetName(), "clips/ru/hello");
}

/// Writes down how the spoken lines follow each other.
class Voices : public Sounds {
 protected:
  // Plays a line through the given method with its name as the tag, so that IsPlayedTag can find
  // it, and adds the name to told when its callback runs.
  void Ask(void (VoiceManager::*play)(const std::string&, const std::string&, engine::Action<>), const char* key,
           const std::string& name) {
    (voices.*play)(key, name, {&sounds, [this, name] { told += name + " "; }});
  }
  // The base class has already opened the game when this is resolved.
  VoiceManager& voices = *game.Engine().Services().Resolve<VoiceManager>();
  std::string told;
};

// "again" has the key of the line being said, so it is dropped without a callback. "lost" has no
// clip and calls back at once, ahead of the line that is still playing, which is why it comes
// first in told.
TEST_F(Voices, LinesOfOneKindWaitForEachOther) {
  Ask(&VoiceManager::PlayTutorialVoice, "ding", "first");
  Ask(&VoiceManager::PlayTutorialVoice, "ding", "again");  // it is being said
  Ask(&VoiceManager::PlayTutorialVoice, "dong", "second");
  Ask(&VoiceManager::PlayTutorialVoice, "lost", "lost");
  EXPECT_FALSE(sounds.IsPlayedTag("second"));
  game.Run(0.6f);
  EXPECT_TRUE(sounds.IsPlayedTag("second"));
  game.Run(0.6f);
  EXPECT_EQ(told, "lost first second ");
}

// A popup outranks the tutorial. The waiting lines are called back first, in their order, and the
// interrupted one last.
TEST_F(Voices, AnImportantLineCutsInAndALesserOneIsSkipped) {
  Ask(&VoiceManager::PlayTutorialVoice, "ding", "playing");
  Ask(&VoiceManager::PlayTutorialVoice, "dong", "waiting");
  Ask(&VoiceManager::PlayTutorialVoice, "mute", "last");
  Ask(&VoiceManager::PlayPopupVoice, "dong", "popup");
  EXPECT_EQ(told, "waiting last playing ");
  // While the popup speaks, a lesser line isn't queued. It calls back immediately, so whoever
  // waits for it can go on.
  Ask(&VoiceManager::PlayTutorialVoice, "ding", "skipped");
  EXPECT_EQ(told, "waiting last playing skipped ");
  EXPECT_TRUE(sounds.IsPlayedTag("popup"));
  EXPECT_FALSE(sounds.IsPlayedTag("playing"));
  Ask(&VoiceManager::PlayRightWrongVoice, "ding", "praise");
  EXPECT_TRUE(told.ends_with("praise ")) << "it is skipped too";
}

// With false only the waiting lines lose their callbacks; the one being spoken still gets its own.
TEST_F(Voices, TheQueueCanBeDroppedSilently) {
  Ask(&VoiceManager::PlayTutorialVoice, "ding", "playing");
  Ask(&VoiceManager::PlayTutorialVoice, "dong", "waiting");
  voices.StopCurrentVoiceAndQueue(false);
  EXPECT_EQ(told, "playing ");
  EXPECT_FALSE(sounds.IsPlayedGroup(SoundGroup::Voice));
}

TEST_F(Voices, TwoLinesNeverTalkOverEachOther) {
  // What is said next when a line is cut off, although others wait already.
  voices.PlayTutorialVoice("ding", "cut", {&sounds, [this] { voices.PlayTutorialVoice("mute", "asked"); }});
  Ask(&VoiceManager::PlayTutorialVoice, "dong", "waiting");
  // The callback of the cut line asks for a new one while the queue isn't empty. The new line goes
  // first, and "waiting" follows when it is over: "mute" has no volume but still lasts half a
  // second.
  voices.StopCurrentVoice();
  EXPECT_TRUE(sounds.IsPlayedTag("asked"));
  EXPECT_FALSE(sounds.IsPlayedTag("waiting"));
  game.Run(0.6f);
  EXPECT_TRUE(sounds.IsPlayedTag("waiting"));
}

}  // namespace
}  // namespace Sound
