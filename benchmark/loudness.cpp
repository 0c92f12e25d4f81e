/*
 * Measures the loudness and the peak of interleaved stereo samples as they arrive. Add sends each
 * sample to the peak meter and, separately, through the two filters, and collects the squares into
 * quarters of 0.1 s. Integrated joins finished quarters into overlapping blocks and averages those
 * that are loud enough; it changes no state, so more samples may follow.
 */
#include "benchmark/loudness.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr double kSecondsOfQuarter = 0.1;
constexpr double kSilence = -70, kFarBelow = -10;  // LUFS; LU

double ToLufs(double meanSquare) {
  // The floor keeps the logarithm finite: a mean square of 0 gives -0.691 - 200 = -200.691, which
  // is also the result for a sound too short for one block.
  return -0.691 + 10 * std::log10(std::max(meanSquare, 1e-20));
}

double Mean(const std::vector<double>& values) {
  double sum = 0;
  for (const double value : values) sum += value;
  return values.empty() ? 0 : sum / double(values.size());
}

}  // namespace

// The two stages of the K weighting for any sampling rate: a shelf for the head, then a high-pass.
Loudness::Loudness(double rate) : _quarterLength(static_cast<std::size_t>(rate * kSecondsOfQuarter)) {
  {
    const double k = std::tan(std::numbers::pi * 1681.974450955533 / rate), q = 0.7071752369554196;
    const double high = std::pow(10, 3.999843853973347 / 20), band = std::pow(high, 0.4996667741545416);
    const double a0 = 1 + k / q + k * k;
    _shelf = {(high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0,
              2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
  }
  {
    const double k = std::tan(std::numbers::pi * 38.13547087602444 / rate), q = 0.5003270373238773;
    const double a0 = 1 + k / q + k * k;
    // 1 - 2 + 1 = 0, so a constant offset in the sound is filtered out.
    _highPass = {1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
  }
}

double Loudness::Biquad::Run(double x, int side) {
  const double y = b0 * x + z1[side];
  // Needs z2 as the previous sample left it, so it must come before the next line.
  z1[side] = b1 * x - a1 * y + z2[side];
  z2[side] = b2 * x - a2 * y;
  return y;
}

void Loudness::Add(std::span<const float> samples) {
  for (std::size_t i = 0; i < samples.size(); ++i) {
    // Starts from the left in each call, so the samples have to come in whole pairs.
    const int side = i % 2;
    FollowPeak(samples[i], side);
    const double weighted = _highPass.Run(_shelf.Run(samples[i], side), side);
    _sum += weighted * weighted;
    if (side == 1 && ++_count == _quarterLength) EndQuarter();
  }
}

void Loudness::EndQuarter() {
  // The sum holds both sides but the count is of pairs, so this is the left mean square plus the
  // right one.
  _quarters.push_back(_sum / double(_count));
  _sum = 0, _count = 0;
}

double Loudness::Integrated() const {
  std::vector<double> blocks;
  for (std::size_t i = 3; i < _quarters.size(); ++i) {
    const double block = (_quarters[i - 3] + _quarters[i - 2] + _quarters[i - 1] + _quarters[i]) / 4;
    if (ToLufs(block) > kSilence) blocks.push_back(block);
  }
  // Averages powers, not decibels. With blocks at -20 and -40 the mean is about -23 and the
  // threshold -33, so the softer block goes and the result is -20.
  const double threshold = ToLufs(Mean(blocks)) + kFarBelow;
  std::erase_if(blocks, [&](double block) { return ToLufs(block) <= threshold; });
  return ToLufs(Mean(blocks));
}

// Four times oversampled with a windowed sinc.
void Loudness::FollowPeak(float sample, int side) {
  constexpr int kTaps = 12, kPhases = 4;
  static const auto filters = [] {
    std::array<std::array<float, kTaps>, kPhases> all{};
    for (int phase = 0; phase < kPhases; ++phase) {
      for (int tap = 0; tap < kTaps; ++tap) {
        const double x = tap - kTaps / 2 + double(phase) / kPhases, angle = std::numbers::pi * x;
        // Phase 0 is 1 at tap 6 and practically 0 elsewhere, which passes a sample through; the
        // other phases estimate three evenly spaced points between two samples.
        const double window = 0.5 + 0.5 * std::cos(angle / (kTaps / 2));
        all[phase][tap] = float((x == 0 ? 1 : std::sin(angle) / angle) * window);
      }
    }
    return all;
  }();
  auto& latest = _latest[side];
  std::shift_left(latest.begin(), latest.end(), 1);
  latest.back() = sample;
  for (const auto& filter : filters) {
    float value = 0;
    for (int tap = 0; tap < kTaps; ++tap) value += filter[tap] * latest[tap];
    _peak = std::max(_peak, std::abs(value));
  }
}

double Loudness::TruePeak() const {
  return 20 * std::log10(std::max(_peak, 1e-10f));
}
