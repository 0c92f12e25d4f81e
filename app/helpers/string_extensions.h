#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

/// Helpers for texts, all UTF-8. What can't be decoded throws std::invalid_argument.
namespace App::StringExtensions {

/// The text with the values in the places of {0}, {1} and so on. A place without a value stays.
std::string Format(std::string_view format, const std::vector<std::string>& values);

/// "FF8000"; the color's alpha plays no part.
std::string ColorCode(const engine::Color& color);
/// "<color=#FF8000>text</color>"
std::string Color(std::string_view text, const engine::Color& color);

/// Packing, not secrecy.
std::string EncryptToBase64(std::string_view text);
/// Also takes a text that lost its two closing "=".
std::string DecryptFromBase64ToString(std::string_view text);

/// Base64 of the text's length, four bytes with the lowest first, and its gzip stream.
std::string CompressString(std::string_view text);
std::string DecompressString(std::string_view text);

std::string ArabicReverseText(std::string_view text);
/// An Arabic text for a label that sets its characters one by one from the right: letters joined, words and numbers of
/// other scripts reversed, so that they come out readable. Tags and placeholders stay whole; empty lines disappear.
std::string FixArabicString(std::string_view text);

}  // namespace App::StringExtensions
