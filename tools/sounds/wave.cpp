/*
 * Works on whole waves in memory, then packs them into an Ogg Vorbis file. Levels and echoes are
 * changed in place, sample by sample. A round wave is treated as a ring, so its echoes run on over
 * the seam and its start may be moved. Writing comes last and leaves the waves as they are.
 */
#include "tools/sounds/wave.h"

#include <sndfile.h>

#include <algorithm>
#include <iostream>
#include <stdexcept>

float Peak(const Wave& wave) {
  float peak = 0;
  for (const float sample : wave) peak = std::max(peak, std::abs(sample));
  return peak;
}

void Amplify(Wave& wave, float factor) {
  for (float& sample : wave) sample *= factor;
}

void AddRoom(Wave& wave, float strength, bool round, float shift) {
  if (strength == 0) return;
  // Each of the four delays is fed from this copy, so none echoes what another has already added.
  const Wave dry = wave;
  for (const float seconds : {0.0297f, 0.0371f, 0.0411f, 0.0437f}) {
    // The length of the ring is the delay: 0.0297 s is 1310 samples, or 1428 with a shift of 1.09.
    Wave echo(Samples(seconds * shift), 0.f);
    float soft = 0;
    size_t place = 0;
    for (int run = round ? 0 : 1; run < 2; ++run) {  // the first time round is only there to fill the room
      for (size_t i = 0; i < wave.size(); ++i) {
        float& back = echo[place];
        soft += (back - soft) * 0.35f;
        if (run == 1) wave[i] += strength * soft;
        // Less than 1 is fed back, so the echoes die away.
        back = dry[i] + soft * 0.55f;
        place = (place + 1) % echo.size();
      }
    }
  }
}

void BeginQuietly(std::vector<Wave*> channels, float seconds) {
  const size_t count = channels[0]->size();
  const auto loudness = [&](size_t at) {
    float loudest = 0;
    for (const Wave* wave : channels) {
      // The seam lies between a sample and the one before it, so both must be quiet, in every
      // channel.
      loudest = std::max({loudest, std::abs((*wave)[at % count]), std::abs((*wave)[(at + count - 1) % count])});
    }
    return loudest;
  };
  size_t quietest = 0;
  for (size_t back = 0; back < std::min(count, Samples(seconds)); ++back) {
    if (loudness(count - back) < loudness(quietest)) quietest = count - back;
  }
  // All channels turn by the same amount and so stay in step.
  for (Wave* wave : channels) std::rotate(wave->begin(), wave->begin() + (quietest % count), wave->end());
}

void Write(const std::filesystem::path& file, const std::vector<const Wave*>& channels, double quality) {
  std::filesystem::create_directories(file.parent_path());
  SF_INFO info{};
  info.samplerate = kRate;
  info.channels = static_cast<int>(channels.size());
  info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
  SNDFILE* const out = sf_open(file.c_str(), SFM_WRITE, &info);
  if (!out) throw std::runtime_error(file.string() + ": " + sf_strerror(nullptr));
  sf_command(out, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
  Wave frames;
  for (size_t i = 0; i < channels[0]->size(); ++i) {
    for (const Wave* wave : channels) frames.push_back((*wave)[i]);
  }
  constexpr size_t kAtOnce = 4096;  // the packer has little room of its own
  for (size_t at = 0; at < frames.size(); at += kAtOnce) {
    // An even count never splits a stereo pair between two calls.
    sf_write_float(out, &frames[at], static_cast<sf_count_t>(std::min(kAtOnce, frames.size() - at)));
  }
  sf_close(out);
  std::cout << file.filename().string() << ": " << static_cast<float>(channels[0]->size()) / kRate << " s\n";
}
