// The game's own clips, and the game as it comes out of the loudspeakers.

#include <gtest/gtest.h>

#include <cmath>

#include "app/folders.h"
#include "engine/sound/audio_clip.h"
#include "engine/sound/audio_source.h"
#include "gameplays/characters/character_voice.h"
#include "gameplays/mascot/mascot.h"
#include "tests/kit/kitchen_game.h"
#include "tests/kit/sound_game.h"
#include "tests/village/village_game.h"

namespace Sound {
namespace {

// The first limit, -60 dB, tells something from nothing; the second, about -26 dB, asks for a
// sound that is clearly there.
constexpr float kSilent = 0.001f, kPlain = 0.05f;  // of the full level

/// Listens to a game through loudspeakers in memory.
class Ear {
 public:
  // Only a reference is kept, so the game has to outlive its ear.
  explicit Ear(TestGame& game) : _game(game) {}

  /// The loudest moment while the game plays on.
  float Listen(float seconds) {
    constexpr float kStep = 0.02f;
    // 882 samples in 0.02 seconds are 44100 a second, which keeps the rendered sound in step with
    // the game's time.
    constexpr int kSamplesOfStep = 882;
    float loudest = 0;
    for (float heard = 0; heard < seconds; heard += kStep) {
      // The game moves first, then the speakers take over its state, then they render. Listening
      // therefore also advances the game, and the tests use it as their clock.
      _game.Frame(kStep);
      _speakers.Update();
      for (const float sample : _speakers.Render(kSamplesOfStep)) loudest = std::max(loudest, std::abs(sample));
    }
    return loudest;
  }

 private:
  TestGame& _game;
  engine::Speakers _speakers{engine::Speakers::Output::Memory};
};

// With music and effects off, whatever the ear still hears must be a voice.
void LeaveOnlyVoices(SoundManager& sounds, bool voices) {
  sounds.SetMusicEnabled(false);
  sounds.SetSoundsEnabled(false);
  sounds.SetVoiceEnabled(voices);
}

/// In decibels below the full level.
double LoudestFifthOfASecond(const engine::AudioClip::Samples& samples) {
  // At a rate of 44100 this is 8820 * 2 = 17640 values, a fifth of a second when every moment has
  // two values.
  const std::size_t window = static_cast<std::size_t>(samples.rate) / 5 * 2;
  double energy = 0, most = 0;
  for (std::size_t i = 0; i < samples.values.size(); ++i) {
    // A running sum: the newest value enters and the one that has left the window is taken out, so
    // the clip is read just once.
    energy += std::pow(samples.values[i], 2) - (i < window ? 0 : std::pow(samples.values[i - window], 2));
    most = std::max(most, energy);
  }
  // A constant value of 3276.8, a tenth of the full level, gives -20. A clip shorter than the
  // window is still divided by the whole window and reads as quieter, and pure silence gives minus
  // infinity.
  return 10 * std::log10(most / static_cast<double>(window)) - 20 * std::log10(32768);
}

TEST(WhatIsHeard, NoEffectStartlesOrGetsLost) {
  SoundGame game;
  int clips = 0;
  for (const auto& file : std::filesystem::directory_iterator(ResourceFolders().front() / "Sounds/Effects")) {
    // Assets are loaded by name without the extension, hence the stem.
    const std::string name = "Sounds/Effects/" + file.path().stem().string();
    const auto samples = game.Engine().Services().GetAssets().Load<engine::AudioClip>(name)->Decode();
    const auto [lowest, highest] = std::ranges::minmax(samples.values);
    // The lowest value is negated so that the swing to either side counts; the limit is about
    // 22938.
    EXPECT_LT(std::max<int>(-lowest, highest), 0.7 * 32768) << name << " leaves no room for other sounds";
    EXPECT_LT(LoudestFifthOfASecond(samples), -16) << name;
    EXPECT_GT(LoudestFifthOfASecond(samples), -33) << name;
    ++clips;
  }
  // An empty folder would otherwise pass without checking anything.
  EXPECT_GT(clips, 0);
}

TEST(WhatIsHeard, TheMascotCallsOutWhileItWaitsUnlessVoicesAreOff) {
  for (const bool voices : {true, false}) {
    SCOPED_TRACE(voices);
    KitchenGame game;
    Ear ear(game);
    game.Cook(R"(["G_HotProcessing_Sauces_Hot_HobOn"])");
    LeaveOnlyVoices(*game.Service<SoundManager>(), voices);
    auto* mascot = game.Service<Kitchen::Mascot::Mascot>();
    ASSERT_TRUE(game.RunUntil([&] { return mascot->IsShowed(); }, 20));
    // The result is dropped on purpose, so that what was sounding around the switch doesn't count.
    ear.Listen(0.1f);
    // Comparing with voices makes one line serve both rounds: a sound is demanded when they are on
    // and forbidden when they are off.
    EXPECT_EQ(ear.Listen(2) > kSilent, voices);
    EXPECT_LT(ear.Listen(8), kSilent) << "it nags";
    EXPECT_EQ(ear.Listen(4) > kPlain, voices) << "its second call";
    mascot->Hide();
    // These 14 seconds are as long as the first call, the pause and the second call together, so a
    // call that went on repeating would be caught.
    EXPECT_LT(ear.Listen(14), kSilent) << "after it has gone";
  }
}

// Eight seconds give the villagers time to speak of their own accord, as nothing in the test
// prompts them.
TEST(WhatIsHeard, VillagersAreSilencedWithTheVoices) {
  for (const bool voices : {true, false}) {
    VillageGame game;
    Ear ear(game);
    game.Enter();
    LeaveOnlyVoices(game.Service<SoundManager>(), voices);
    ear.Listen(0.1f);
    EXPECT_EQ(ear.Listen(8) > kSilent, voices);
  }
}

TEST(WhatIsHeard, TheVillageIsHeardOnlyWhereItIsSeen) {
  VillageGame game;
  game.Enter();
  // Animals sound only now and then, so this waits up to 15 seconds for a moment when the source
  // is both playing and not at zero volume.
  const auto isHeard = [&](const char* name) {
    const auto* source = game.Get<engine::AudioSource>(name);
    return game.RunUntil([&] { return source->IsPlaying() && source->Volume() > 0; }, 15);
  };
  for (int stroke = 0; stroke < 6; ++stroke) game.Drag({0.7f, 0.95f}, {0.4f, 0.95f});
  EXPECT_FALSE(isHeard("Hen"));
  // Twice as many strokes as before lead back past the starting view to the other side.
  for (int stroke = 0; stroke < 12; ++stroke) game.Drag({0.4f, 0.95f}, {0.7f, 0.95f});
  EXPECT_TRUE(isHeard("Hen"));
  EXPECT_TRUE(isHeard("Chick"));
  EXPECT_EQ(game.Get<engine::AudioSource>("GardenCan")->Volume(), 0);

  auto* gardener = game.Get<Village::CharacterVoice>("Gardener");
  // Everything is stopped first, so a voice that plays afterwards could only come from Say.
  game.Service<SoundManager>().StopAll();
  gardener->Say("Hello");
  EXPECT_FALSE(game.Service<SoundManager>().IsPlayedGroup(SoundGroup::Voice));
}

}  // namespace
}  // namespace Sound
