#pragma once

#include <string>
#include <vector>

#include "app/ids.h"
#include "services/parental/parental_control.h"
#include "ui/popups/popup_id.h"

namespace App {
class LevelChanger;
}
namespace Localization {
class ILocalizationController;
}
namespace UI {
class PopupManager;
}

namespace Services {

/// A gate with a test that a small child can't pass. It keeps the action until the grown-up goes on or gives up.
class AbstractParentalControl : public engine::Service, public IParentalControl {
  REFLECTED(AbstractParentalControl)
 public:
  using Interfaces = engine::Contracts<IParentalControl, AbstractParentalControl>;

  bool IsShowed() const override { return _isShowed; }
  /// Always asks. While a question is up, the newer action and a new question take its place.
  void ControlTransition(engine::Action<> transition, ParentalControlShowMode showMode) override;
  /// For what needs no grown-up: it runs at once.
  void ControlTransitionOther(engine::Action<> transition, ParentalControlShowMode) { transition(); }

  /// What waits behind the gate; empty once it ran or the gate closed.
  const engine::Action<>& Transition() const { return _transition; }
  /// For the button that a right answer unlocks.
  void RunTransition();

 protected:
  /// Thinks of a new question.
  virtual void PrepareToControl() = 0;

 private:
  void ShowParentalControl(ParentalControlShowMode showMode);
  void Close();

  engine::Injected<IParentalControlShowMode, "Popup"> _popupShowMode;
  engine::Optional<IParentalControlShowMode, "Vantor"> _vantorShowMode;

  engine::Action<> _transition;
  bool _isShowed = false;
};

/// Asks for a small sum.
class MathParentalControl : public AbstractParentalControl {
  REFLECTED(MathParentalControl)
 public:
  struct MathQuestion {
    std::string Question;
    int Answer;
  };

  std::string Question() const override { return _currentQuestion->Question; }
  /// A wrong answer brings another sum.
  void PickNumber(int number);

 protected:
  void PrepareToControl() override { PickQuestion(nullptr); }

 private:
  void PickQuestion(const MathQuestion* except);

  const std::vector<MathQuestion> _questions{{"5 + 4", 9}, {"5 + 3", 8}, {"3 + 5", 8}, {"1 + 6", 7}};
  const MathQuestion* _currentQuestion = &_questions.front();
};

/// Names three digits in words, to be tapped in that order.
class NumericParentalControl : public AbstractParentalControl {
  REFLECTED(NumericParentalControl)
 public:
  std::string Question() const override;
  /// The third digit brings the result, and a wrong one three new digits.
  void PickNumber(int number);

 protected:
  void PrepareToControl() override;

 private:
  static std::vector<int> GetNewSequence();
  bool Compare() const;

  engine::Injected<Localization::ILocalizationController> _localizationController;

  std::vector<int> _originalSequence = GetNewSequence();
  std::vector<int> _userSequence;
};

/// For builds that only grown-ups use: it never asks.
class WithoutParentalControl : public engine::Service, public IParentalControl {
  REFLECTED(WithoutParentalControl)
 public:
  using Interfaces = engine::Contracts<IParentalControl>;

  bool IsShowed() const override { return false; }
  std::string Question() const override { return {}; }
  void ControlTransition(engine::Action<> transition, ParentalControlShowMode) override { transition(); }
};

/// Asks in the game's own popup.
class PopupParentalControl : public engine::Service, public IParentalControlShowMode {
  REFLECTED(PopupParentalControl)
 public:
  bool Show(engine::Action<> closeCallback) override;

 private:
  void PopupCloseHandler(UI::PopupId id);
  /// Another scene takes all popups away without closing them.
  void StartLoadHandler(App::LevelId) { End(); }
  void End();

  engine::Injected<UI::PopupManager> _popupManager;
  engine::Injected<App::LevelChanger> _levelChanger;

  engine::Action<> _closeCallback;
  bool _isListening = false;
};

struct ParentalControlInstaller {
  template <class Control>
  static void Install(engine::Container& container) {
    container.BindInterfacesAndSelf<Control>();
    container.BindTo<IParentalControlShowMode, PopupParentalControl>().Id("Popup");
  }
};

}  // namespace Services
