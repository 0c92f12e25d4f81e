/*
 * Keeps the one line of text being edited in a single shared state, which Open replaces whole,
 * Type edits byte by byte and Close leaves readable.
 */
#include "engine/platform/screen_keyboard.h"

#include <SDL.h>

namespace engine {
namespace {

struct KeyboardState {
  bool open = false;
  KeyboardType type = KeyboardType::Default;
  std::string text;
} keyboard;

// Takes "é" (C3 A9) back whole: A9 goes as a tail byte, then C3. An empty text stays empty.
void RemoveLastCharacter(std::string& text) {
  while (!text.empty() && (text.back() & 0xC0) == 0x80) text.pop_back();  // the tail of a longer UTF-8 character
  if (!text.empty()) text.pop_back();
}

}  // namespace

void ScreenKeyboard::Open(const std::string& text, KeyboardType type) {
  keyboard = {true, type, text};
  if (SDL_HasScreenKeyboardSupport()) SDL_StartTextInput();
}

void ScreenKeyboard::Close() {
  if (!keyboard.open) return;
  keyboard.open = false;
  if (SDL_HasScreenKeyboardSupport()) SDL_StopTextInput();
}

bool ScreenKeyboard::IsOpen() {
  return keyboard.open;
}
const std::string& ScreenKeyboard::Text() {
  return keyboard.text;
}
void ScreenKeyboard::SetText(const std::string& text) {
  keyboard.text = text;
}

// A newline drops whatever follows it, and a number pad lets only digits in: "4a2\n7" adds "42".
void ScreenKeyboard::Type(std::string_view text) {
  for (const char letter : text) {
    if (letter == '\n') return Close();
    if (letter == '\b') {
      RemoveLastCharacter(keyboard.text);
    } else if (keyboard.type == KeyboardType::Default || (letter >= '0' && letter <= '9')) {
      keyboard.text += letter;
    }
  }
}

}  // namespace engine
