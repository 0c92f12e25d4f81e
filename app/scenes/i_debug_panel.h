#pragma once

#include <string>

#include "engine/core/action.h"

namespace App {

/// What a scene needs of the developers' panel.
class IDebugPanel {
 public:
  virtual ~IDebugPanel() = default;

  /// Opens or closes it.
  virtual void SetState(bool open) = 0;
  /// Offers a shortcut, such as winning at once, until it is taken back or the next scene loads.
  virtual void RegisterGameAction(const engine::Tracked* owner, const std::string& name, engine::Action<> action) = 0;
  virtual void UnregisterGameAction(const engine::Tracked* owner, const std::string& name) = 0;
};

}  // namespace App
