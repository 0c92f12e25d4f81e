#include "engine/core/lifetime.h"

#include <vector>

#include "engine/core/names.h"

namespace engine {
namespace {

struct LifeTable {
  std::vector<std::uint32_t> generations{0};  // slot 0 stays unused: an empty Life is never alive
  std::vector<std::uint32_t> free;
};

/// Never destroyed: things with static life end after every other static is gone.
LifeTable& Table() {
  static LifeTable& table = *new LifeTable;
  return table;
}

}  // namespace

Life Life::Begin() {
  LifeTable& table = Table();
  if (table.free.empty()) {
    table.generations.push_back(1);
    generations = table.generations.data();
    return {static_cast<std::uint32_t>(table.generations.size() - 1), 1};
  }
  const std::uint32_t slot = table.free.back();
  table.free.pop_back();
  return {slot, table.generations[slot]};
}

void Life::End(Life life) {
  if (!life.Alive()) return;
  LifeTable& table = Table();
  ++table.generations[life.slot];
  table.free.push_back(life.slot);
}

EmptyReference::EmptyReference(const char* type)
    : std::logic_error("a reference to a " + ReadableTypeName(type) +
                       " is empty: it was never set, or its target is destroyed") {}

}  // namespace engine
