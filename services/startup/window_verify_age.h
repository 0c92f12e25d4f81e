#pragma once

#include <string>

#include "engine/text/text.h"
#include "services/startup/abstract_logo_window.h"
#include "ui/touch/abstract_button.h"

namespace App {
class SavesService;
}

// A number pad for an age in years. Only for a build that doesn't take everybody for a child.
namespace Logo::DefaultScreens::Age {

class WindowVerifyAge;

/// What has been typed: two digits at most.
class AgeInputView : public engine::Component {
  REFLECTED(AgeInputView)
 public:
  engine::Event<> OnValueChanged;

  void PickNumber(int number);
  void SetValue(const std::string& value);
  void Reset() { SetValue(""); }
  bool IsEmpty() const { return _value.empty(); }
  /// 0 when it is no number.
  int Value() const;

 private:
  engine::Ref<engine::Text> _valueLabel;
  std::string _value;
};

class AgeInputButton : public UI::AbstractButton {
  REFLECTED(AgeInputButton)
 protected:
  void ButtonAction() override { _ageInputView->PickNumber(_number); }

 private:
  engine::Ref<AgeInputView> _ageInputView;
  int _number = 0;
};

/// The base of the buttons that need a digit to work on: without one they look asleep and can't be touched.
class AgeStateButton : public UI::AbstractButton {
  REFLECTED(AgeStateButton)
 public:
  void SetState(bool state);

 private:
  engine::Ref<engine::SceneObject> _active;
  engine::Ref<engine::SceneObject> _inactive;
};

class AgeAcceptButton : public AgeStateButton {
  REFLECTED(AgeAcceptButton)
 protected:
  void ButtonAction() override;

 private:
  engine::Ref<WindowVerifyAge> _windowVerifyAge;
};

class AgeResetButton : public AgeStateButton {
  REFLECTED(AgeResetButton)
 protected:
  void OnEnable() override;
  void OnDisable() override;
  void ButtonAction() override { _ageInputView->Reset(); }

 private:
  void ValueChangedHandler() { SetState(!_ageInputView->IsEmpty()); }

  engine::Ref<AgeInputView> _ageInputView;
};

class WindowVerifyAge : public AbstractLogoWindow {
  REFLECTED(WindowVerifyAge)
 public:
  bool NeedToShow() const override;
  void Show(bool isLast) override;
  /// Saves the age and ends the window.
  void Compete();

 protected:
  void Hide() override;

 private:
  void AgeValueChangedHandler() { _ageAcceptButton->SetState(!_ageInputView->IsEmpty()); }

  engine::Injected<App::SavesService> _savesService;
  engine::Ref<AgeInputView> _ageInputView;
  engine::Ref<AgeAcceptButton> _ageAcceptButton;
};

}  // namespace Logo::DefaultScreens::Age
