#pragma once

#include <vector>

#include "engine/core/action.h"
#include "engine/core/math.h"
#include "engine/data/enumeration.h"
#include "engine/tween/ease.h"

namespace Gameplays::Tutorial {

class DragAndDropPhantom;

// Flags: what a hint draws. In data "Hand, Trail".
ENUM(SwypeTutorialType, Hand = 1, Trail = 2, Arrow = 4)
ENUM(DragAndDropTutorialType, Hand = 1, Phantom = 2)

template <class Flags>
bool HasFlag(Flags flags, Flags one) {
  return (static_cast<int>(flags) & static_cast<int>(one)) != 0;
}

/// Gives a fresh value whenever it is asked, for as long as its owner lives.
template <class T>
class Supplier {
 public:
  Supplier() = default;
  template <class F>
  Supplier(const engine::Tracked* owner, F get) : _fill(owner, [get](T& into) { into = get(); }) {}

  explicit operator bool() const { return bool(_fill); }
  T operator()() const {
    T value{};
    _fill(value);
    return value;
  }

 private:
  engine::Action<T&> _fill;
};

/// What one cycle of a hint is to show.
struct AbstractTutorialObjectSettings {
  float RepeatDelayTime = 0;  // seconds of rest after it
  float VisualRotationZ = 0;  // degrees by which the hand is turned
};

struct TapTutorialObjectSettings : AbstractTutorialObjectSettings {
  engine::vec3 Position{0};
};

struct SwypeTutorialObjectSettings : AbstractTutorialObjectSettings {
  SwypeTutorialType Type{};
  float Duration = 0;  // seconds of the movement
  engine::vec3 StartPos{0};
  std::vector<engine::vec3> Path;  // after the start
  engine::Ease EaseType = engine::Ease::InOutSine;
};

struct DragAndDropObjectSettings : AbstractTutorialObjectSettings {
  Supplier<engine::vec3> StartPos;
  std::vector<engine::vec3> Path;  // after the start; often the target alone
  DragAndDropTutorialType Type{};
  engine::Ref<DragAndDropPhantom> Phantom;
  float Duration = 0;
};

}  // namespace Gameplays::Tutorial
