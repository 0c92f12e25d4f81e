#pragma once

#include <string>

#include "engine/container/services.h"
#include "engine/platform/screen_keyboard.h"
#include "engine/text/text.h"
#include "localization/shaping/hindi_converter.h"
#include "ui/touch/abstract_button.h"

namespace Localization {
class ILocalizationController;
}

namespace UI {

class ITextInput;

/// A text field: tapped, it takes the keyboard, and keeps it until another field does or the keyboard closes.
class AbstactTextInputListener : public AbstractButton {
  REFLECTED(AbstactTextInputListener)
 public:
  engine::Event<const std::string&> OnTextChanged;
  engine::Event<> OnFocusEnable;
  engine::Event<> OnFocusDisable;

  const std::string& Text() const { return _text; }
  /// Goes through the field's filter, and back to the keyboard.
  void SetText(const std::string& text);

  /// Takes the keyboard, as a tap does.
  void Activate();
  /// Stops listening to it.
  void Deactivate();

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void ButtonAction() override { Activate(); }

  /// What the field accepts of a text.
  virtual std::string FilterText(const std::string& text) const { return text; }
  virtual void ShowText(const std::string& text) = 0;

 private:
  void ActivateHandler(AbstactTextInputListener* field);
  void DeactivateHandler(AbstactTextInputListener* field);

  engine::Injected<ITextInput> _textInput;
  engine::KeyboardType _touchScreenKeyboardType = engine::KeyboardType::Default;
  engine::Ref<engine::SceneObject> _emptyDisplayText;  // seen while nothing is typed
  engine::Ref<engine::SceneObject> _focusFrame;        // seen while it listens to the keyboard

  bool _activated = false;
  std::string _text;
};

class RichTextInput : public AbstactTextInputListener {
  REFLECTED(RichTextInput)
 protected:
  /// Of a text that is too long for the field its end, where the next letter comes.
  void ShowText(const std::string& text) override;

 private:
  void SetLabel(const std::string& text);

  engine::Injected<Localization::ILocalizationController> _localizationController;
  engine::Ref<engine::Text> _inputField;
  Localization::HindiConverter _hindiConverter;
};

/// Takes an age: two digits at most.
class RichTextAgeInput : public RichTextInput {
  REFLECTED(RichTextAgeInput)
 protected:
  std::string FilterText(const std::string& text) const override;
};

}  // namespace UI
