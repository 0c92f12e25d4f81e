#pragma once

#include <vector>

#include "engine/core/math.h"

namespace engine {

struct Touch;

/// Something that lies over parts of the game and captures the touches that begin there: the game never feels them.
class TouchShield {
 public:
  virtual ~TouchShield() { Lower(); }

  virtual bool Shields(const vec2& screenPoint) const = 0;
  /// A greater one lies over a smaller one.
  virtual int ShieldOrder() const = 0;

  /// Of those that are raised; null when none shields that point.
  static const TouchShield* TopmostAt(const vec2& screenPoint);
  /// The touches that began on any of them.
  static const std::vector<Touch>& Touches();

 protected:
  void Raise();
  void Lower();
};

}  // namespace engine
