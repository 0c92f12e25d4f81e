#pragma once

#include <vector>

#include "engine/data/codecs.h"
#include "ui/touch/abstract_button.h"

namespace UI {

/// One of several buttons, each of which stands for something: a number, a member of an enumeration.
template <class T>
class AbstractRadioButton : public AbstractButton {
  REFLECTED(AbstractRadioButton)
 public:
  engine::Event<AbstractRadioButton*> OnClick;

  const T& Id() const { return _id; }
  void SetId(const T& id) { _id = id; }
  /// How it looks when it is picked, and when it isn't.
  virtual void SetState(bool picked) = 0;

 protected:
  void ButtonAction() override { OnClick(this); }

 private:
  T _id{};
};

REFLECT_TEMPLATE((template <class T>), (AbstractRadioButton<T>), (AbstractButton), _id)

/// Picks one of its buttons and tells what that one stands for.
template <class T, class Button>
class AbstractRadioButtonGroup : public engine::Component {
  REFLECTED(AbstractRadioButtonGroup)
 public:
  engine::Event<T> OnActiveButtonChanged;

  void AddButton(Button* button) {
    Listen(*button);
    _buttons.emplace_back(button);
  }
  std::vector<engine::Ref<Button>> GetButtonsList() const { return _buttons; }
  const T& CurrentObject() const { return _currentObject; }

  virtual void RefreshButtons(T id) {
    _currentObject = id;
    for (const auto& button : _buttons) button->SetState(button->Id() == id);
    OnActiveButtonChanged(id);
  }

 protected:
  void OnEnable() override {
    for (const auto& button : _buttons) Listen(*button);
  }
  void OnDisable() override { StopListening(); }
  void OnStart() override { RefreshButtons(_featuredObject); }

 private:
  /// Takes the buttons below it in place of those that it had. For data to call.
  void FillButtons() {
    StopListening();
    _buttons.clear();
    for (Button* button : Owner()->template GetAllInChildren<Button>()) _buttons.emplace_back(button);
    if (Enabled() && Owner()->ActiveInHierarchy()) OnEnable();
  }
  void StopListening() {
    for (const auto& button : _buttons) {
      if (button) button->OnClick -= engine::Action{this, &AbstractRadioButtonGroup::ClickHandler};
    }
  }
  /// Once, also to a button that was added before the group was switched on.
  void Listen(Button& button) {
    button.OnClick -= engine::Action{this, &AbstractRadioButtonGroup::ClickHandler};
    button.OnClick += engine::Action{this, &AbstractRadioButtonGroup::ClickHandler};
  }
  void ClickHandler(AbstractRadioButton<T>* button) { RefreshButtons(button->Id()); }

  T _featuredObject{};  // picked at the start
  std::vector<engine::Ref<Button>> _buttons;
  T _currentObject{};
};

REFLECT_TEMPLATE((template <class T, class Button>), (AbstractRadioButtonGroup<T, Button>), (engine::Component),
                 _featuredObject, _buttons, FillButtons)

}  // namespace UI
