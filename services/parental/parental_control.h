#pragma once

#include <string>

#include "engine/container/container.h"
#include "engine/core/event.h"
#include "engine/data/enumeration.h"

namespace Services {

/// Who asks: a popup of the game, or the ads module where there is one.
ENUM(ParentalControlShowMode, Popup = 0, Vantor = 1)

struct ParentalControlSettings {
  static constexpr bool IsParentalControlForcedOn = false;
  /// For everything that leads out of the game.
  static constexpr ParentalControlShowMode AppParentalControlShowMode = ParentalControlShowMode::Vantor;
  /// For what leads out of an advertisement.
  static constexpr ParentalControlShowMode VantorParentalControlShowMode = ParentalControlShowMode::Vantor;
};

/// Keeps children inside the game: whatever leads out of it is handed over here, and runs once a grown-up has answered.
class IParentalControl {
 public:
  virtual ~IParentalControl() = default;

  engine::Event<> OnShow;
  engine::Event<> OnHide;
  engine::Event<bool> OnParentalControlResult;  // whether the answer was right

  virtual bool IsShowed() const = 0;
  virtual std::string Question() const = 0;
  virtual void ControlTransition(engine::Action<> transition, ParentalControlShowMode showMode) = 0;
};

/// Puts the gate's question on the screen.
class IParentalControlShowMode {
 public:
  virtual ~IParentalControlShowMode() = default;
  /// Gives whether the question comes; only then `closeCallback` tells of its end.
  virtual bool Show(engine::Action<> closeCallback) = 0;
};

}  // namespace Services
