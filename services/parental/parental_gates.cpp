/*
 * Holds an action back until a test is passed, with the test and the way it is shown kept apart.
 * ControlTransition stores the action, has the subclass think of a question and asks a show mode
 * to present it. PickNumber judges the answer and reports it, but a right one doesn't run the
 * action: that waits for RunTransition. When the show mode tells of its end, Close drops whatever
 * still waits.
 */
#include "services/parental/parental_gates.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "app/helpers/list_extensions.h"
#include "app/helpers/string_extensions.h"
#include "app/loading/level_changer.h"
#include "engine/data/codecs.h"
#include "localization/i_localization_controller.h"
#include "ui/popups/popup_manager.h"

namespace Services {

using engine::Action;

REFLECT(AbstractParentalControl, Service, _popupShowMode, _vantorShowMode)
REFLECT(MathParentalControl, AbstractParentalControl)
REFLECT(NumericParentalControl, AbstractParentalControl, _localizationController)
REFLECT(WithoutParentalControl, Service)
REFLECT(PopupParentalControl, Service, _popupManager, _levelChanger)

void AbstractParentalControl::ControlTransition(Action<> transition, ParentalControlShowMode showMode) {
  _transition = std::move(transition);
  PrepareToControl();
  ShowParentalControl(showMode);
}

void AbstractParentalControl::ShowParentalControl(ParentalControlShowMode showMode) {
  // The Vantor mode is optional; where it isn't bound, the popup stands in for it.
  const bool inPopup = showMode == ParentalControlShowMode::Popup || !_vantorShowMode;
  IParentalControlShowMode& mode = inPopup ? *_popupShowMode : *_vantorShowMode;
  if (!mode.Show({this, &AbstractParentalControl::Close})) {
    _transition = {};  // where nobody can be asked, the gate stays shut
    return;
  }
  _isShowed = true;
  OnShow();
}

void AbstractParentalControl::RunTransition() {
  // The member is emptied before the action runs, so an action that comes back to the gate can
  // store a new one without losing it afterwards.
  std::exchange(_transition, {})();
}

void AbstractParentalControl::Close() {
  _transition = {};
  _isShowed = false;
  OnHide();
}

void MathParentalControl::PickQuestion(const MathQuestion* except) {
  std::vector<const MathQuestion*> others;
  for (const MathQuestion& question : _questions) {
    // Questions are told apart by address, not by answer: after "5 + 3" the next may be "3 + 5",
    // also 8. With nullptr all four take part.
    if (&question != except) others.push_back(&question);
  }
  _currentQuestion = App::ListExtensions::GetRandomItem(others);
}

void MathParentalControl::PickNumber(int number) {
  // Judged before PickQuestion moves _currentQuestion on; listeners of the result then already see
  // the new sum.
  const bool right = number == _currentQuestion->Answer;
  if (!right) PickQuestion(_currentQuestion);
  OnParentalControlResult(right);
}

std::vector<int> NumericParentalControl::GetNewSequence() {
  std::vector<int> digits(10), sequence(3);
  std::iota(digits.begin(), digits.end(), 0);
  // Each digit is taken out of the pool as it is drawn, so the three differ: 4, 0, 7 can come, 4,
  // 4, 7 can't.
  for (int& digit : sequence) digit = App::ListExtensions::RemoveRandomItem(digits);
  return sequence;
}

void NumericParentalControl::PrepareToControl() {
  _originalSequence = GetNewSequence();
  _userSequence.clear();
}

std::string NumericParentalControl::Question() const {
  const auto word = [this](std::size_t place) {
    return _localizationController->GetText(engine::Concat("Popup.ParentalControl.", _originalSequence[place]), false);
  };
  return App::StringExtensions::Format("{0}, {1}, {2}", {word(0), word(1), word(2)});
}

void NumericParentalControl::PickNumber(int number) {
  _userSequence.push_back(number);
  if (_userSequence.size() < _originalSequence.size()) return;
  const bool right = Compare();
  // This replaces the digits and clears the taps, so it has to come after Compare. With 4, 0, 7
  // asked and 4, 7, 0 tapped, the third tap ends here.
  if (!right) PrepareToControl();
  OnParentalControlResult(right);
}

bool NumericParentalControl::Compare() const {
  // Reads as many taps as there are digits asked, so it may be called only once that many are in;
  // PickNumber sees to it.
  return std::equal(_originalSequence.begin(), _originalSequence.end(), _userSequence.begin());
}

bool PopupParentalControl::Show(Action<> closeCallback) {
  _popupManager->ShowPopup(UI::PopupId::PopupParentControlAge);
  // Leaving here keeps the callback unstored and the events unsubscribed, as the interface
  // promises for false.
  if (!_popupManager->IsAnyPopupExpected()) return false;
  _closeCallback = std::move(closeCallback);
  // A second Show before the end replaces the callback but doesn't subscribe again, or one closing
  // would call End twice.
  if (!std::exchange(_isListening, true)) {
    _popupManager->OnPopupClose += Action{this, &PopupParentalControl::PopupCloseHandler};
    _levelChanger->OnStartLoad += Action{this, &PopupParentalControl::StartLoadHandler};
  }
  return true;
}

void PopupParentalControl::PopupCloseHandler(UI::PopupId id) {
  // The event comes with the id of the popup that closed; others leave the gate alone.
  if (id == UI::PopupId::PopupParentControlAge) End();
}

void PopupParentalControl::End() {
  // Flag and subscriptions are cleared before the callback runs, so a Show made from within it
  // subscribes afresh.
  _isListening = false;
  _popupManager->OnPopupClose -= Action{this, &PopupParentalControl::PopupCloseHandler};
  _levelChanger->OnStartLoad -= Action{this, &PopupParentalControl::StartLoadHandler};
  std::exchange(_closeCallback, {})();
}

}  // namespace Services
