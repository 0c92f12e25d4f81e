#include "ui/touch/input_block_manager.h"

#include <algorithm>

#include "engine/toolkit2d/ui_touches.h"

namespace UI {
namespace {

/// By identity, also of those that are gone: who blocks has to release, whatever happens to him.
std::vector<engine::Life> blockers;

}  // namespace

bool InputBlockManager::IsInputEnabled() {
  return blockers.empty();
}

void InputBlockManager::SetInputState(const engine::Tracked* owner, bool state) {
  const auto found = std::find(blockers.begin(), blockers.end(), owner->GetLife());
  if (state == (found == blockers.end())) return;
  if (state) {
    blockers.erase(found);
  } else {
    blockers.push_back(owner->GetLife());
  }
  engine::UiTouches::Current().SetInputEnabled(IsInputEnabled());
}

void InputBlockManager::Reset() {
  blockers.clear();
}

}  // namespace UI
