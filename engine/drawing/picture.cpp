/*
 * Keeps pictures as tightly packed RGBA bytes and moves them to and from PNG with libpng's
 * simplified interface. Save and Load only add the file around ToPng and FromPng, and failures
 * come out as std::runtime_error.
 */
#include "engine/drawing/picture.h"

#include <png.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <iterator>
#include <stdexcept>

namespace engine {
namespace {

constexpr int kLargest = 16384;  // pixels along a side; more is a damaged file

}  // namespace

Picture::Picture(int width, int height, const Color& fill)
    : width(width), height(height), pixels(std::size_t(width) * std::size_t(height) * 4) {
  const std::uint8_t color[4] = {ToByte(fill.r), ToByte(fill.g), ToByte(fill.b), ToByte(fill.a)};
  for (std::size_t i = 0; i < pixels.size(); ++i) pixels[i] = color[i % 4];
}

std::vector<std::uint8_t> Picture::ToPng() const {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = png_uint_32(width);
  image.height = png_uint_32(height);
  image.format = PNG_FORMAT_RGBA;
  image.flags = PNG_IMAGE_FLAG_FAST;
  // An upper bound for the encoded size. The write call replaces it with the real length, to which
  // the buffer is then cut.
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::vector<std::uint8_t> bytes(size);
  if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels.data(), 0, nullptr)) {
    throw std::runtime_error(std::string("the picture can't be stored as PNG: ") + image.message);
  }
  bytes.resize(size);
  return bytes;
}

Picture Picture::FromPng(std::span<const std::uint8_t> bytes) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) {
    throw std::runtime_error(std::string("is no readable PNG picture: ") + image.message);
  }
  // Checked before any pixels are allocated, since the header alone decides how much that is: the
  // largest allowed picture already takes 16384 * 16384 * 4 bytes, 1 GiB. A read that was begun
  // but won't be finished has to be freed by hand.
  if (image.width > kLargest || image.height > kLargest) {
    png_image_free(&image);
    throw std::runtime_error("is a PNG picture of an impossible size");
  }
  // Makes libpng convert whatever the file holds, grey or palette too, to the four bytes per pixel
  // that Picture allocates.
  image.format = PNG_FORMAT_RGBA;
  Picture picture(int(image.width), int(image.height));
  if (!png_image_finish_read(&image, nullptr, picture.pixels.data(), 0, nullptr)) {
    throw std::runtime_error(std::string("is a damaged PNG picture: ") + image.message);
  }
  return picture;
}

void Picture::Save(const std::filesystem::path& file) const {
  // Encoding comes before opening, which empties the file: if it throws, an older picture stays
  // intact.
  const std::vector<std::uint8_t> bytes = ToPng();
  std::ofstream out(file, std::ios::binary);
  out.write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size()));
  // Closing flushes the last bytes, so a full disk still shows in the check below.
  out.close();
  if (!out) throw std::runtime_error("the picture " + file.string() + " can't be written");
}

Picture Picture::Load(const std::filesystem::path& file) {
  std::ifstream in(file, std::ios::binary);
  if (!in) throw std::runtime_error(file.string() + " can't be read");
  const std::vector<char> bytes{std::istreambuf_iterator<char>(in), {}};
  try {
    return FromPng({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
  } catch (const std::runtime_error& error) {
    throw std::runtime_error(file.string() + " " + error.what());
  }
}

}  // namespace engine
