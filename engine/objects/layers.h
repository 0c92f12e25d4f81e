#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The layers by name: "Default", which is every object's own until set, and those that resources/layers.json lists.
class Layers {
 public:
  static constexpr int kDefault = 0;
  /// The number of a layer, or -1.
  static int Find(std::string_view name);
  static const std::string& Name(int layer);
  static void Load();

 private:
  static std::vector<std::string>& Names();
};

/// A set of layers; in data a list of names, or "all".
struct LayerMask {
  std::uint32_t bits = ~0u;

  bool Has(int layer) const { return (bits >> layer) & 1u; }
  static LayerMask Of(std::initializer_list<std::string_view> names);
  friend bool operator==(const LayerMask&, const LayerMask&) = default;
};

}  // namespace engine
