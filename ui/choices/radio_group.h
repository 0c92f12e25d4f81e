#pragma once

#include <vector>

#include "ui/touch/abstract_button.h"

namespace UI {

class RadioGroup;

/// One of several buttons of which one is picked.
class RadioButton : public AbstractButton {
  REFLECTED(RadioButton)
 public:
  void RegisterGroup(RadioGroup* group) { _radioGroup = group; }
  virtual void Activate() { SetState(true); }
  virtual void Deactivate() { SetState(false); }

 protected:
  void ButtonAction() override;

 private:
  void SetState(bool picked);

  engine::Ref<engine::SceneObject> _activated;    // how it looks when it is picked
  engine::Ref<engine::SceneObject> _deactivated;  // and when it isn't
  engine::Ref<RadioGroup> _radioGroup;
};

class RadioGroup : public engine::Component {
  REFLECTED(RadioGroup)
 public:
  engine::Event<> OnValueChanged;  // somebody picked a button, also the one that was picked

  void PickRadioButton(RadioButton* button);
  /// Without telling anybody. A negative one only takes the present pick away.
  void PickValue(int value);

  /// The place of the button that was picked last.
  int Value() const { return _value; }
  RadioButton* GetCurrentButton() const { return _activeRadioButton.Get(); }
  template <class T>
  T* GetCurrentButton() const {
    return dynamic_cast<T*>(GetCurrentButton());
  }

 protected:
  void OnCreate() override;

 private:
  int _value = 0;
  std::vector<engine::Ref<RadioButton>> _radioButtons;
  engine::Ref<RadioButton> _activeRadioButton;
};

}  // namespace UI
