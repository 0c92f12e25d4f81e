#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/text/text.h"
#include "ui/popups/popup_screen_window.h"
#include "ui/touch/abstract_button.h"
#include "ui/widgets/progress_bars.h"

namespace Localization {
class ILocalizationController;
}
namespace Services {
class AbstractParentalControl;
class IParentalControl;
class MathParentalControl;
class NumericParentalControl;
}  // namespace Services

namespace UI {

/// The parental gate's window. It has a page for the sum and one for the three digits, and shows the one of the gate
/// that is installed.
class ParentalControlPopup : public PopupScreenWindow {
  REFLECTED(ParentalControlPopup)
 protected:
  void OnCreate() override;

 private:
  engine::Injected<Services::IParentalControl> _parentalControl;
  engine::Ref<engine::SceneObject> _mathPage;
  engine::Ref<engine::SceneObject> _numericPage;
  engine::Ref<engine::SceneObject> _commonPage;  // what both have
};

/// Shows what the gate asks, and the next question after a wrong answer.
class ParentalControlQuestionLabel : public engine::Component {
  REFLECTED(ParentalControlQuestionLabel)
 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void ResultHandler(bool right);
  void Refresh();

  engine::Injected<Services::IParentalControl> _parentalControl;
  engine::Injected<Localization::ILocalizationController> _localizationController;
  engine::Ref<engine::Text> _label;
};

/// One answer to the sum.
class MathParentalControlCanvasButton : public AbstractButton {
  REFLECTED(MathParentalControlCanvasButton)
 public:
  void Click();

 protected:
  void ButtonAction() override { Click(); }

 private:
  engine::Optional<Services::MathParentalControl> _parentalControl;
  int _answer = 0;
};

/// One of the ten digits; it stays down until the three are judged.
class NumericParentalControlButton : public AbstractButton {
  REFLECTED(NumericParentalControlButton)
 protected:
  void OnEnable() override;
  void OnDisable() override;
  void ButtonAction() override;

 private:
  void ResultHandler(bool right);
  void SetPicked(bool picked);

  engine::Optional<Services::NumericParentalControl> _parentalControl;
  int _number = 0;
  std::vector<engine::Ref<engine::SceneObject>> _unpickedObjects;
  std::vector<engine::Ref<engine::SceneObject>> _pickedObjects;
};

/// Goes on through the gate. A right answer unlocks it, and then it has to be held: a child who taps everywhere hits
/// the right digit soon enough, but doesn't keep still.
class ParentalControlTransitionButton : public AbstractButton {
  REFLECTED(ParentalControlTransitionButton)
 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;
  void ButtonPressed() override { _isHeld = _isUnlocked; }
  void Released() override;

 private:
  void SetUnlocked(bool unlocked);

  engine::Optional<Services::AbstractParentalControl> _parentalControl;
  engine::Injected<PopupManager> _popupManager;
  std::vector<engine::Ref<engine::SceneObject>> _unlockedObjects;
  std::vector<engine::Ref<engine::SceneObject>> _lockedObjects;
  engine::Ref<Common::Ui::AbstractProgressBar> _progress;  // fills while it is held
  float _holdTime = 2;                                     // seconds

  bool _isUnlocked = false;
  bool _isHeld = false;
  float _heldFor = 0;
};

}  // namespace UI
