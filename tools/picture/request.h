#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/core/math.h"

namespace PictureTool {

/// Something that is done to the scene at a moment.
struct Cue {
  enum class Kind { Set, Do, Show, Hide };
  Kind kind;
  std::string text;
  float time = 0;
};

/// What the command line asks for.
struct Request {
  static const char* const kUsage;
  /// Throws at what it doesn't understand.
  static Request Parse(std::span<char*> arguments);

  std::string name, file;
  std::vector<float> times{0};
  std::vector<float> yaws, pitches;
  std::vector<std::string> shots;
  std::vector<engine::ivec2> sizes;
  std::vector<Cue> cues;  // in order of time
  std::string on;
  float share = 0.85f;
  int columns = 0;
  bool follow = false, floor = false, icon = false;
};

}  // namespace PictureTool
