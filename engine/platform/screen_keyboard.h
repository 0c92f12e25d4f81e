#pragma once

#include <string>
#include <string_view>

#include "engine/data/enumeration.h"

namespace engine {

ENUM(KeyboardType, Default, NumberPad)

/// The phone's on-screen keyboard with the one line of text it edits. Where there is none, the real keys type into it.
/// Return and the back key close it; the game doesn't see these two key presses.
class ScreenKeyboard {
 public:
  static void Open(const std::string& text, KeyboardType type = KeyboardType::Default);
  static void Close();
  static bool IsOpen();

  static const std::string& Text();
  static void SetText(const std::string& text);

  /// Called for what is typed while it is open: '\b' takes a character back, '\n' closes it.
  static void Type(std::string_view text);
};

}  // namespace engine
