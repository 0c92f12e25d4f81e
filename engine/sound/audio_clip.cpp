/*
 * Reads recorded sounds through libsndfile. ReadFile only opens the file to check it and learn its
 * length; Decode opens it again and returns stereo samples with softened ends. Load and Unload
 * pass the clip to the current Speakers, which keep the decoded sound, and do nothing when there
 * are none.
 */
#include "engine/sound/audio_clip.h"

#include <sndfile.h>

#include <algorithm>
#include <cstdlib>
#include <memory>
#include <stdexcept>

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/sound/speakers.h"

namespace engine {

REFLECT(AudioClip, Asset)

namespace {

using SoundFile = std::unique_ptr<SNDFILE, int (*)(SNDFILE*)>;

// libsndfile wants the info cleared before it opens a file for reading. The pointer closes the
// file when a check below throws.
SoundFile Open(const std::filesystem::path& file, SF_INFO& info) {
  info = {};
  SoundFile sound(sf_open(file.c_str(), SFM_READ, &info), sf_close);
  if (!sound) throw std::runtime_error(std::string("is no sound: ") + sf_strerror(nullptr));
  if (info.channels > 2) throw std::runtime_error("has more than two channels; save it as mono or stereo");
  return sound;
}

/// A clip that begins or ends in the middle of a wave would click there.
void SoftenEnds(AudioClip::Samples& samples) {
  constexpr int kHeard = 300;  // of 32767
  // Two milliseconds, counted in values: at 44100 a second that is 88 frames or 176 values, and
  // never more than the clip has.
  const size_t count = samples.values.size(), ramp = std::min<size_t>(count / 2, samples.rate / 500) * 2;
  const auto soften = [&](auto at) {
    if (std::abs(at(0)) <= kHeard && std::abs(at(1)) <= kHeard) return;
    for (size_t i = 0; i < ramp; ++i)
      at(i) = static_cast<short>(at(i) * static_cast<float>(i) / static_cast<float>(ramp));
  };
  // An empty clip has no first value to look at.
  if (ramp == 0) return;
  soften([&](size_t i) -> short& { return samples.values[i]; });
  soften([&](size_t i) -> short& { return samples.values[count - 1 - i]; });
}

}  // namespace

AudioClip::~AudioClip() {
  // Speakers know a clip by its address and may still be decoding it, so they must let go while
  // its members exist.
  Unload();
}

void AudioClip::ReadFile(const std::filesystem::path& file) {
  SF_INFO info;
  Open(file, info);
  _file = file;
  _length = static_cast<float>(info.frames) / static_cast<float>(info.samplerate);
}

void AudioClip::Load() {
  if (Speakers* speakers = Speakers::Current()) speakers->Prepare(*this);
}

void AudioClip::Unload() {
  if (Speakers* speakers = Speakers::Current()) speakers->Forget(*this);
}

AudioClip::Samples AudioClip::Decode() const {
  SF_INFO info;
  const SoundFile sound = Open(_file, info);
  sf_command(sound.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);  // loud spots of a packed sound may pass the limit
  Samples samples{info.samplerate, std::vector<short>(info.frames * 2)};
  const sf_count_t frames = sf_readf_short(sound.get(), samples.values.data(), info.frames);
  samples.values.resize(frames * 2);
  // Mono fills the first half of the array and is spread from the back, so nothing is overwritten
  // before it is read: frame 2 goes to values 4 and 5 before frame 1 goes to 2 and 3.
  for (sf_count_t i = info.channels == 1 ? frames : 0; i-- > 0;) {  // the same on both sides
    samples.values[i * 2] = samples.values[i * 2 + 1] = samples.values[i];
  }
  SoftenEnds(samples);
  return samples;
}

}  // namespace engine
