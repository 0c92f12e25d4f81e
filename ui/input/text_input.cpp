/*
 * Routes typed text to the one field that holds the input. StartInput releases the former holder
 * and announces the new one; Tick then compares what was typed with the stored text and raises
 * OnInput on a difference. A listener may answer with SetText, and the next Tick compares against
 * that accepted version.
 */
#include "ui/input/text_input.h"

#include "engine/data/codecs.h"
#include "engine/platform/input.h"
#include "ui/input/text_input_listener.h"

namespace UI {

using engine::ScreenKeyboard;

REFLECT(AbstractTextInput, Service)
REFLECT(MobileTextInput, AbstractTextInput)
REFLECT(EditorTextInput, AbstractTextInput)

void AbstractTextInput::StartInput(AbstactTextInputListener* field, const std::string& text, engine::KeyboardType) {
  // The qualified call skips MobileTextInput::StopInput, so the screen keyboard is not closed just
  // to change fields.
  AbstractTextInput::StopInput();
  _currentTextInputListener = field;
  _text = text;
  OnActivate(field);
}

void AbstractTextInput::StopInput() {
  // Emptied before the event, so a handler that calls StopInput again finds no field and the event
  // is not raised twice.
  const engine::Ref<AbstactTextInputListener> field = std::exchange(_currentTextInputListener, nullptr);
  if (field) OnDeactivate(field.Get());
}

void AbstractTextInput::InputEvent(const std::string& text) {
  // Stored before the event, because a handler's SetText must have the last word.
  _text = text;
  OnInput(text);
}

void MobileTextInput::StartInput(AbstactTextInputListener* field, const std::string& text, engine::KeyboardType type) {
  AbstractTextInput::StartInput(field, text, type);
  ScreenKeyboard::Open(text, type);
}

void MobileTextInput::StopInput() {
  ScreenKeyboard::Close();
  AbstractTextInput::StopInput();
}

void MobileTextInput::SetText(const std::string& text) {
  AbstractTextInput::SetText(text);
  if (ScreenKeyboard::IsOpen()) ScreenKeyboard::SetText(text);
}

void MobileTextInput::Tick() {
  if (!HasField()) return;
  const std::string typed = ScreenKeyboard::Text();
  // Comes before the closing check, so the last letters still reach the field.
  if (typed != Text()) InputEvent(typed);
  if (!ScreenKeyboard::IsOpen()) AbstractTextInput::StopInput();  // the player has closed it
}

void EditorTextInput::Tick() {
  if (!HasField()) return;
  std::string text = Text();
  for (const char letter : engine::Input::TypedText()) {
    if (letter == '\b') {
      while (!text.empty() && (text.back() & 0xC0) == 0x80) text.pop_back();  // the tail of a longer character
      // In UTF-8 a two-byte letter such as 0xD0 0x94 loses 0x94 in the loop above and its lead
      // byte here.
      if (!text.empty()) text.pop_back();
    } else if (letter == '\n' || letter == '\r') {
      StopInput();
    } else {
      text += letter;
    }
  }
  if (text != Text()) InputEvent(text);
}

}  // namespace UI
