#pragma once

#include <array>
#include <span>
#include <vector>

/// Programme loudness and true peak of a stereo sound, after ITU-R BS.1770-4.
class Loudness {
 public:
  explicit Loudness(double rate);

  /// Left and right in turns.
  void Add(std::span<const float> samples);

  /// In LUFS, without the silence and what is much softer than the rest.
  double Integrated() const;
  /// In dB below full scale, between the samples too.
  double TruePeak() const;

 private:
  struct Biquad {
    double b0, b1, b2, a1, a2;
    std::array<double, 2> z1{}, z2{};  // for each side
    double Run(double x, int side);
  };

  /// A finished quarter of a block: the mean square of both sides together.
  void EndQuarter();
  void FollowPeak(float sample, int side);

  std::size_t _quarterLength;  // samples of a side; a block lasts 0.4 s and overlaps the next by three quarters
  Biquad _shelf, _highPass;
  double _sum = 0;
  std::size_t _count = 0;
  std::vector<double> _quarters;
  std::array<std::array<float, 12>, 2> _latest{};
  float _peak = 0;
};
