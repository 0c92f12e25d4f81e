#pragma once

#include <string>

#include "engine/container/container.h"
#include "engine/core/event.h"
#include "engine/platform/screen_keyboard.h"

namespace UI {

class AbstactTextInputListener;

/// The one keyboard of the game. It types into one field at a time.
class ITextInput : public engine::ITickable {
 public:
  engine::Event<const std::string&> OnInput;  // the whole text, whenever it changed
  engine::Event<AbstactTextInputListener*> OnActivate;
  engine::Event<AbstactTextInputListener*> OnDeactivate;

  /// Takes the keyboard from the field that has it.
  virtual void StartInput(AbstactTextInputListener* field, const std::string& text, engine::KeyboardType type) = 0;
  virtual void StopInput() = 0;
  virtual void SetText(const std::string& text) = 0;
};

class AbstractTextInput : public engine::Service, public ITextInput {
  REFLECTED(AbstractTextInput)
 public:
  using Interfaces = engine::Contracts<ITextInput, engine::ITickable>;

  void StartInput(AbstactTextInputListener* field, const std::string& text, engine::KeyboardType type) override;
  void StopInput() override;
  void SetText(const std::string& text) override { _text = text; }

 protected:
  bool HasField() const { return bool(_currentTextInputListener); }
  const std::string& Text() const { return _text; }
  /// What was typed, for the field.
  void InputEvent(const std::string& text);

 private:
  std::string _text;
  engine::Ref<AbstactTextInputListener> _currentTextInputListener;
};

/// The phone's on-screen keyboard; on a computer, its real one.
class MobileTextInput : public AbstractTextInput {
  REFLECTED(MobileTextInput)
 public:
  void StartInput(AbstactTextInputListener* field, const std::string& text, engine::KeyboardType type) override;
  void StopInput() override;
  void SetText(const std::string& text) override;
  void Tick() override;
};

/// Takes what is typed without any keyboard on the screen.
class EditorTextInput : public AbstractTextInput {
  REFLECTED(EditorTextInput)
 public:
  void Tick() override;
};

}  // namespace UI
