/*
 * Shows the page that fits the installed parental gate and links its buttons to that gate. Answer
 * buttons hand numbers to the gate, and the gate's result event comes back to the question, the
 * digits and the transition button. A wrong result brings a new question and lifts the digits; a
 * right one unlocks the transition button. That button must then be held for its full time before
 * the transition runs and the popup is asked to close.
 */
#include "ui/popups/parental/parental_control_popup.h"

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "localization/i_localization_controller.h"
#include "localization/objects/localization_label.h"
#include "services/parental/parental_gates.h"
#include "ui/popups/popup_manager.h"

namespace UI {

REFLECT(ParentalControlPopup, PopupScreenWindow, _parentalControl, _mathPage, _numericPage, _commonPage)
REFLECT(ParentalControlQuestionLabel, Component, _parentalControl, _localizationController, _label)
REFLECT(MathParentalControlCanvasButton, AbstractButton, _parentalControl, _answer, Click)
REFLECT(NumericParentalControlButton, AbstractButton, _parentalControl, _number, _unpickedObjects, _pickedObjects)
REFLECT(ParentalControlTransitionButton, AbstractButton, _parentalControl, _popupManager, _unlockedObjects,
        _lockedObjects, _progress, _holdTime)

static void ShowLook(const std::vector<engine::Ref<engine::SceneObject>>& look, bool shown) {
  for (const auto& object : look) object->SetActive(shown);
}

void ParentalControlPopup::OnCreate() {
  PopupScreenWindow::OnCreate();
  // The kind of gate is found by its class. For a gate that is neither of the two, all three pages
  // stay off.
  const bool asksSum = dynamic_cast<Services::MathParentalControl*>(_parentalControl.Get());
  const bool asksDigits = dynamic_cast<Services::NumericParentalControl*>(_parentalControl.Get());
  _mathPage->SetActive(asksSum);
  _numericPage->SetActive(asksDigits);
  _commonPage->SetActive(asksSum || asksDigits);
}

void ParentalControlQuestionLabel::OnEnable() {
  _parentalControl->OnParentalControlResult += engine::Action{this, &ParentalControlQuestionLabel::ResultHandler};
  // The question may have changed while the label was disabled, so it is read afresh.
  Refresh();
}

void ParentalControlQuestionLabel::OnDisable() {
  if (!_parentalControl) return;
  _parentalControl->OnParentalControlResult -= engine::Action{this, &ParentalControlQuestionLabel::ResultHandler};
}

void ParentalControlQuestionLabel::ResultHandler(bool right) {
  // After a right answer the old question stays.
  if (!right) Refresh();
}

void ParentalControlQuestionLabel::Refresh() {
  Localization::ShowComposedText(*_label, _parentalControl->Question(), *_localizationController);
}

void MathParentalControlCanvasButton::Click() {
  if (_parentalControl) _parentalControl->PickNumber(_answer);
}

void NumericParentalControlButton::OnEnable() {
  AbstractButton::OnEnable();
  if (!_parentalControl) return;
  _parentalControl->OnParentalControlResult += engine::Action{this, &NumericParentalControlButton::ResultHandler};
}

void NumericParentalControlButton::OnDisable() {
  AbstractButton::OnDisable();
  if (!_parentalControl) return;
  _parentalControl->OnParentalControlResult -= engine::Action{this, &NumericParentalControlButton::ResultHandler};
}

void NumericParentalControlButton::ButtonAction() {
  // The button goes down before the gate hears the number. If the gate answers within that call,
  // ResultHandler has the last word; in the other order, a button could stay down after a wrong
  // answer.
  SetColliderState(false);
  SetPicked(true);
  _parentalControl->PickNumber(_number);
}

void NumericParentalControlButton::ResultHandler(bool right) {
  // This reaches every digit, pressed or not. After a right answer none of them takes touches any
  // more, and the picked ones keep their look.
  SetColliderState(!right);
  if (!right) SetPicked(false);
}

void NumericParentalControlButton::SetPicked(bool picked) {
  ShowLook(_unpickedObjects, !picked);
  ShowLook(_pickedObjects, picked);
}

void ParentalControlTransitionButton::OnEnable() {
  AbstractButton::OnEnable();
  // Each enabling starts locked, whatever was answered before.
  SetUnlocked(false);
  if (!_parentalControl) return;
  // The result goes straight in as the lock's state, so a wrong answer locks the button again.
  _parentalControl->OnParentalControlResult += engine::Action{this, &ParentalControlTransitionButton::SetUnlocked};
}

void ParentalControlTransitionButton::OnDisable() {
  AbstractButton::OnDisable();
  if (!_parentalControl) return;
  _parentalControl->OnParentalControlResult -= engine::Action{this, &ParentalControlTransitionButton::SetUnlocked};
}

void ParentalControlTransitionButton::SetUnlocked(bool unlocked) {
  _isUnlocked = unlocked;
  // A hold in progress ends with any result and its time is cleared, so time held before the
  // answer doesn't count.
  Released();
  SetColliderState(unlocked);
  ShowLook(_unlockedObjects, unlocked);
  ShowLook(_lockedObjects, !unlocked);
}

void ParentalControlTransitionButton::Released() {
  _isHeld = false;
  // Short holds don't add up: two of 1 second each never make the default 2.
  _heldFor = 0;
  _progress->SetValueInstant(0);
}

void ParentalControlTransitionButton::OnUpdate() {
  if (!_isHeld) return;
  static constexpr float kLongestFrame = 0.25f;  // a tap during a stall is no hold
  // A frame of 3 seconds counts as 0.25, so the default hold of 2 seconds takes at least 8 frames.
  // Unscaled time lets it run while the game's time stands still.
  _heldFor += std::min(engine::Time::UnscaledDelta(), kLongestFrame);
  _progress->SetValueInstant(std::min(_heldFor / _holdTime, 1.0f));
  if (_heldFor < _holdTime) return;
  // Cleared first, so that the next frame doesn't run the transition again while the popup closes.
  _isHeld = false;
  _parentalControl->RunTransition();
  _popupManager->ClosePopup();
}

}  // namespace UI
