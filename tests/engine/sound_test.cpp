/*
 * Drives an AudioSource by short frames of fixed length and checks both the state it reports and
 * the samples that come out. A source keeps its time without speakers; a test that wants to listen
 * first creates speakers that write to memory, and Hear then runs frames and renders the matching
 * stretches of sound in turn. The sounds are computed by ToneFile and written to a temporary
 * folder, so their loudness and steepness are known. A click shows as a step between neighbouring
 * samples far beyond that steepness.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include <cmath>
#include <filesystem>
#include <numbers>
#include <thread>

#include "engine/core/time.h"
#include "engine/engine.h"
#include "engine/platform/application.h"
#include "engine/platform/files.h"
#include "engine/sound/audio_source.h"
#include "tests/kit/test_game.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

/// An even tone that begins and ends at the top of a wave, where a careless player clicks.
std::string ToneFile(int seconds) {
  constexpr int kRate = 44100;
  // Takes the four bytes as they lie in memory, which is the order a WAV file needs on a
  // little-endian machine.
  const auto number = [](unsigned value) { return std::string(reinterpret_cast<const char*>(&value), 4); };
  const unsigned size = seconds * kRate * 2;
  // The texts with zero bytes need their length given, or they would end at the first zero. The 36
  // are the bytes of the header that follow the first size.
  std::string sound = "RIFF" + number(size + 36) + "WAVEfmt " + number(16) + std::string("\1\0\1\0", 4) +
                      number(kRate) + number(kRate * 2) + std::string("\2\0\x10\0", 4) + "data" + number(size);
  for (int i = 0; i < seconds * kRate; ++i) {
    // 300 whole waves fit into a second, so the end of the tone joins its beginning without a step
    // when it loops.
    const short value = static_cast<short>(16000 * std::cos(i * 2 * std::numbers::pi * 300 / kRate));
    sound.append(reinterpret_cast<const char*>(&value), 2);
  }
  return sound;
}

struct SoundTest : testing::Test {
  SoundTest() {
    WriteFile(folder / "tone.wav", ToneFile(1));
    WriteFile(folder / "song.wav", ToneFile(6));
    WriteFile(folder / "broken.ogg", "no sound");
    WriteFile(folder / "mixer.json", R"({"_groups": [{"name": "Sfx", "volumeName": "SfxVolume"}, {"name": "Music"}]})");
    engine.emplace(Engine::Options{.resources = {folder}, .window = false});
    Time::DriveWallByFrames(true);
    source = SceneObject::Create("Bell")->Add<AudioSource>();
    source->SetClip(Clip("tone"));
  }
  ~SoundTest() override {
    // The engine must let go of the folder before it is removed. Speakers, if there are any, are
    // destroyed only after this body has run.
    engine.reset();
    fs::remove_all(folder);
  }

  AudioClip* Clip(const char* name) { return engine->Services().GetAssets().Load<AudioClip>(name); }

  /// Plays on, and gives the loudest moment and the hardest step between two samples.
  std::pair<float, float> Hear(float seconds) {
    float loudest = 0, hardest = 0;
    // The small allowance keeps rounding errors from adding a round: 0.1 seconds are five rounds
    // of 0.02.
    for (float heard = 0; heard < seconds - 0.001f; heard += 0.02f) {
      engine->RunFrame(0.02f);
      speakers->Update();
      // 44100 * 0.02 = 882, so the sound advances by as much as the game.
      const std::vector<float> samples = speakers->Render(882);
      for (size_t i = 0; i < samples.size(); i += 2) {
        loudest = std::max(loudest, std::abs(samples[i]));
        hardest = std::max(hardest, std::abs(samples[i] - last));
        // Kept in the fixture and not in this call, so a step between the end of one call and the
        // start of the next is counted too.
        last = samples[i];
      }
    }
    return {loudest, hardest};
  }

  // The process id keeps tests that run at the same time out of each other's folders.
  const fs::path folder = fs::temp_directory_path() / ("sounds " + std::to_string(getpid()));
  std::optional<Engine> engine;
  std::optional<Speakers> speakers;
  AudioSource* source;
  float last = 0;
};

TEST_F(SoundTest, WithoutLoudspeakersASoundLastsAsLong) {
  EXPECT_NEAR(source->Clip()->Length(), 1, 0.001f);
  source->Play();
  for (int i = 0; i < 9; ++i) engine->RunFrame(0.1f);
  EXPECT_TRUE(source->IsPlaying());
  EXPECT_NEAR(source->ClipTime(), 0.9f, 0.001f);
  source->Pause();
  // The 0.9 seconds that pass during the pause don't count. The two frames after Resume bring the
  // sound from 0.9 to 1.1, past its end at 1.
  for (int i = 0; i < 9; ++i) engine->RunFrame(0.1f);
  source->Resume();
  EXPECT_TRUE(source->IsPlaying());
  for (int i = 0; i < 2; ++i) engine->RunFrame(0.1f);
  EXPECT_FALSE(source->IsPlaying());

  source->SetLoop(true);
  source->SetPitch(2);
  source->Play();
  // 1.2 seconds at double pitch are 2.4 seconds of the clip: two whole rounds and 0.4 of the
  // third.
  for (int i = 0; i < 12; ++i) engine->RunFrame(0.1f);
  EXPECT_TRUE(source->IsPlaying());
  EXPECT_NEAR(source->ClipTime(), 0.4f, 0.001f);
  source->Owner()->SetActive(false);
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(SoundTest, NothingClicks) {
  speakers.emplace(Speakers::Output::Memory);
  source->SetLoop(true);
  source->Play();
  const auto [loudness, step] = Hear(0.5f);
  // The tone's height of 16000 out of 32768 is about 0.49.
  EXPECT_NEAR(loudness, 0.49f, 0.01f);
  // The tone itself moves by about 0.021 at most from one sample to the next, 0.49 * 2 * pi * 300
  // / 44100, while breaking off at the top of a wave would be a step of 0.49.
  const float smooth = step * 2.1f;  // a sound that begins anew is heard twice for a moment
  // The order matters, as each change starts from the state the one before it left: "resume" needs
  // the pause, and "everything on" gives back the volume shared by all sounds.
  struct {
    const char* what;
    std::function<void()> change;
    bool heard;
  } changes[] = {
      {"pause", [&] { source->Pause(); }, false},
      {"resume", [&] { source->Resume(); }, true},
      {"jump", [&] { source->SetClipTime(0.3f); }, true},
      {"again", [&] { source->Play(); }, true},
      {"softer", [&] { source->SetVolume(0.3f); }, true},
      {"everything off", [&] { Speakers::SetVolume(0); }, false},
      {"everything on", [&] { Speakers::SetVolume(1); }, true},
      {"stop", [&] { source->Stop(); }, false},
  };
  for (const auto& [what, change, heard] : changes) {
    change();
    // The first stretch covers the change itself and is searched for clicks; the second, once
    // things have settled, tells whether anything is heard.
    EXPECT_LT(Hear(0.2f).second, smooth) << what;
    EXPECT_EQ(Hear(0.1f).first > 0, heard) << what;
  }
}

TEST_F(SoundTest, InTheBackgroundNothingIsHeardAndAfterwardsItIsAsLoudAsBefore) {
  speakers.emplace(Speakers::Output::Memory);
  source->SetLoop(true);
  source->Play();
  const float loudness = Hear(0.2f).first;
  Application::SetPaused(true);
  // Gives the sound time to fade, after which the silence must be complete.
  Hear(0.1f);
  EXPECT_EQ(Hear(0.1f).first, 0);
  Application::SetPaused(false);
  EXPECT_NEAR(Hear(0.2f).first, loudness, 0.01f);
}

TEST_F(SoundTest, AMixerGroupIsTurnedByItsName) {
  speakers.emplace(Speakers::Output::Memory);
  AudioMixer* const mixer = engine->Services().GetAssets().Load<AudioMixer>("mixer");
  ASSERT_TRUE(mixer);
  source->SetLoop(true);
  source->SetOutput(mixer, "Sfx");
  source->Play();
  const float full = Hear(0.2f).first;
  // -6 decibels are a factor of 10^(-6/20), about 0.501.
  EXPECT_TRUE(mixer->SetFloat("SfxVolume", -6));
  Hear(0.1f);
  EXPECT_NEAR(Hear(0.2f).first, full / 2, 0.01f);
  // As a mere factor, -80 decibels would leave a ten-thousandth of the sound. The exact 0 expected
  // below means that this value counts as silence.
  mixer->SetFloat("SfxVolume", -80);
  Hear(0.1f);
  EXPECT_EQ(Hear(0.2f).first, 0);
  EXPECT_EQ(mixer->GetFloat("SfxVolume"), -80);
  // The mixer knows the volume by its volumeName, not by the name of the group.
  EXPECT_FALSE(mixer->SetFloat("Sfx", 0));
}

TEST_F(SoundTest, ALongSoundBeginsWhenItIsDecoded) {
  speakers.emplace(Speakers::Output::Memory);
  source->SetClip(Clip("song"));
  source->SetLoop(true);
  // Decoding takes a while and the source is silent until then, so the loop below runs frames
  // until the first sound. It has no limit of its own.
  source->Play();
  while (Hear(0.02f).first == 0) std::this_thread::yield();
  source->Clip()->Unload();
  EXPECT_GT(Hear(0.1f).first, 0);  // goes on all the same
  source->Play();
  source->Clip()->Unload();  // before it could begin
  // Lets what was playing before the second Play die away, so that the silence checked next is
  // that of the unloaded clip.
  Hear(0.2f);
  EXPECT_EQ(Hear(0.1f).first, 0);
}

TEST(Sound, DataRingsABell) {
  TestGame game(TestGame::With::GameResources);
  game.Open(R"({"objects": [{"name": "Bell", "components": [
      {"type": "engine.AudioSource", "_clip": "Sounds/Effects/chime", "_mixer": "MasterMixer", "_group": "Sfx"}]}]})");
  AudioSource* const bell = game.Get<AudioSource>("Bell");
  // Calls Play by its name, through reflection.
  EXPECT_TRUE(CallMethod(*bell, "Play"));
  EXPECT_TRUE(bell->IsPlaying());
  // No speakers exist here, so the end of the sound comes from game time alone, within 0.1 seconds
  // of the clip's length.
  EXPECT_TRUE(game.RunUntil([&] { return !bell->IsPlaying(); }, bell->Clip()->Length() + 0.1f));
}

TEST_F(SoundTest, ABrokenSoundIsSilent) {
  speakers.emplace(Speakers::Output::Memory);
  EXPECT_EQ(Clip("missing"), nullptr);
  EXPECT_EQ(Clip("broken"), nullptr);
  source->SetClip(nullptr);
  source->Play();
  EXPECT_FALSE(source->IsPlaying());
  fs::remove(folder / "tone.wav");  // gone after it was found
  source->SetClip(Clip("tone"));
  source->Play();
  EXPECT_EQ(Hear(0.1f).first, 0);
  // A clip whose samples can't be had is silent but still takes its time: 0.1 of its 1 second has
  // passed.
  EXPECT_TRUE(source->IsPlaying());
}

}  // namespace
}  // namespace engine
