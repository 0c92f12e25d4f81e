/*
 * Holds the layer names and turns them into numbers and masks. A layer's number is its place in
 * the list, so Load must run before names from the file are looked up.
 */
#include "engine/objects/layers.h"

#include "engine/core/log.h"
#include "engine/data/assets.h"

namespace engine {

std::vector<std::string>& Layers::Names() {
  static std::vector<std::string> names{"Default"};
  return names;
}

void Layers::Load() {
  Names() = {"Default"};
  const std::shared_ptr<const Document> file = Resources::Data("layers");
  if (!file) return;
  const Value names = file->Root();
  // "Default" already holds 0, so the file's first name becomes 1, and names past number 31 are
  // dropped because a mask has 32 bits.
  for (std::size_t i = 0; i < names.Size() && Names().size() < 32; ++i) Names().emplace_back(names[i].Text());
}

int Layers::Find(std::string_view name) {
  const std::vector<std::string>& names = Names();
  for (std::size_t i = 0; i < names.size(); ++i) {
    if (names[i] == name) return static_cast<int>(i);
  }
  return -1;
}

const std::string& Layers::Name(int layer) {
  static const std::string none;
  const auto index = static_cast<std::size_t>(layer);
  return layer >= 0 && index < Names().size() ? Names()[index] : none;
}

LayerMask LayerMask::Of(std::initializer_list<std::string_view> names) {
  LayerMask mask{0};
  for (const std::string_view name : names) {
    const int layer = Layers::Find(name);
    if (layer < 0) {
      LogWarning("there is no layer \"", name, "\" in resources/layers.json");
    } else {
      // Layer 2 sets bit value 4. Unknown names add nothing, so a list of only unknown names gives
      // an empty mask.
      mask.bits |= 1u << layer;
    }
  }
  return mask;
}

}  // namespace engine
