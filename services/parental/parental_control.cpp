/*
 * Guards a transition with a small sum in a system alert. ControlTransition draws the sum, stores
 * the action and shows three answers; PickNumber closes the gate, reports the result and runs the
 * action if the answer was right. Dismissing the alert goes through Close, which drops the action.
 */
#include "services/parental/parental_control.h"

#include <utility>
#include <vector>

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "engine/platform/alert.h"
#include "localization/i_localization_controller.h"

namespace Services {

REFLECT(MathParentalControl, Service, _localizationController)

std::string MathParentalControl::Question() const {
  return engine::Concat(_first, " + ", _second);
}

void MathParentalControl::ControlTransition(engine::Action<> transition, ParentalControlShowMode) {
  // A request made while an alert is up is dropped, and the question on the screen stays as it is.
  if (engine::Alert::IsShown()) return;
  std::tie(_first, _second) =
      App::ListExtensions::GetRandomItem(std::vector<std::pair<int, int>>{{5, 4}, {5, 3}, {3, 5}, {1, 6}});
  const int sum = _first + _second;
  // The steps are at least 1, so the three answers differ: for 5 + 4, steps of 2 and 3 offer 9, 7
  // and 12.
  std::vector<int> answers{sum, sum - engine::RandomInt(1, 4), sum + engine::RandomInt(1, 4)};
  App::ListExtensions::Shuffle(answers);
  std::vector<engine::AlertButton> buttons;
  for (const int answer : answers) {
    buttons.push_back({std::to_string(answer), {this, [this, answer] { PickNumber(answer); }}});
  }
  _transition = std::move(transition);
  _isShowed = engine::Alert::Show(_localizationController->GetText("Common.Allert.Attention", true),
                                  Question() + " = ?", std::move(buttons), {this, [this] { Close(); }});
  if (_isShowed) OnShow();
}

void MathParentalControl::PickNumber(int number) {
  const bool right = number == _first + _second;
  // Close empties _transition, so the copy must be taken first. Listeners of the result already
  // find the gate closed.
  const engine::Action<> transition = _transition;
  Close();
  OnParentalControlResult(right);
  if (right) transition();
}

void MathParentalControl::Close() {
  _transition = {};
  _isShowed = false;
  OnHide();
}

}  // namespace Services
