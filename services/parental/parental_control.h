#pragma once

#include <string>

#include "engine/container/container.h"
#include "engine/core/event.h"
#include "engine/data/enumeration.h"

namespace Localization {
class ILocalizationController;
}

namespace Services {

/// Who asks: a popup of the game, or the ads module where there is one.
ENUM(ParentalControlShowMode, Popup = 0, Vantor = 1)

struct ParentalControlSettings {
  /// For everything that leads out of the game.
  static constexpr ParentalControlShowMode AppParentalControlShowMode = ParentalControlShowMode::Vantor;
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

/// Asks for a small sum. For now it does so in a plain dialog with three answers; a wrong one closes it.
class MathParentalControl : public engine::Service, public IParentalControl {
  REFLECTED(MathParentalControl)
 public:
  using Interfaces = engine::Contracts<IParentalControl>;

  bool IsShowed() const override { return _isShowed; }
  std::string Question() const override;
  /// Dropped while another dialog is open.
  void ControlTransition(engine::Action<> transition, ParentalControlShowMode showMode) override;

 private:
  void PickNumber(int number);
  void Close();

  engine::Injected<Localization::ILocalizationController> _localizationController;

  int _first = 0, _second = 0;  // of the sum
  engine::Action<> _transition;
  bool _isShowed = false;
};

struct ParentalControlInstaller {
  template <class Control>
  static void Install(engine::Container& container) {
    container.BindInterfacesAndSelf<Control>();
  }
};

}  // namespace Services
