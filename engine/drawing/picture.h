#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <vector>

#include "engine/core/math.h"

namespace engine {

/// A picture in memory: red, green, blue and alpha from 0 to 255, rows from the top down.
struct Picture {
  int width = 0;
  int height = 0;
  std::vector<std::uint8_t> pixels;

  Picture() = default;
  Picture(int width, int height, const Color& fill = {0, 0, 0, 0});

  bool Empty() const { return pixels.empty(); }
  std::uint8_t* At(int x, int y) { return &pixels[(std::size_t(y) * width + x) * 4]; }
  const std::uint8_t* At(int x, int y) const { return &pixels[(std::size_t(y) * width + x) * 4]; }

  std::vector<std::uint8_t> ToPng() const;
  /// Throws when the bytes are no PNG.
  static Picture FromPng(std::span<const std::uint8_t> bytes);
  void Save(const std::filesystem::path& file) const;
  static Picture Load(const std::filesystem::path& file);
};

}  // namespace engine
