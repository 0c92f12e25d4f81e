#pragma once

#include <filesystem>
#include <vector>

#include "engine/data/reflect.h"
#include "engine/objects/object.h"

namespace engine {

/// A recorded sound. It is decoded once, at its first play or by Load, and shared by all sources that play it.
class AudioClip : public Asset {
  REFLECTED(AudioClip)
 public:
  static constexpr bool kKept = true;
  static constexpr const char* kEndings[] = {".ogg", ".wav"};

  struct Samples {
    int rate = 44100;           // a second
    std::vector<short> values;  // left and right in turns
  };

  ~AudioClip() override;

  float Length() const { return _length; }  // seconds

  /// Makes it ready, so that its first play costs no time.
  void Load();
  /// Frees its memory; it can still be played, after another decoding.
  void Unload();

  Samples Decode() const;

  void ReadFile(const std::filesystem::path& file) override;

 private:
  std::filesystem::path _file;
  float _length = 0;
};

}  // namespace engine
