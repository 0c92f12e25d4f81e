/*
 * Marks the characters of a text that may begin a line. ICU works on UTF-16, so FindLineStarts()
 * converts the text, walks ICU's breaks beside its own characters and then takes back those that
 * Korean words and mail addresses forbid. The breakers are opened once and kept, so each call has
 * to set its own text first.
 */
#include "engine/text/line_breaks.h"

#include <unicode/ubrk.h>
#include <unicode/utf16.h>

#include <stdexcept>

namespace engine {
namespace {

icu::LocalUBreakIteratorPointer OpenBreaker(const char* locale) {
  UErrorCode status = U_ZERO_ERROR;
  icu::LocalUBreakIteratorPointer breaker(ubrk_open(UBRK_LINE, locale, nullptr, 0, &status));
  if (U_FAILURE(status)) throw std::runtime_error(std::string("No rules to break lines: ") + u_errorName(status));
  return breaker;
}

UBreakIterator* BreakerFor(const std::string& language) {
  if (language == "ja") {
    static const auto byPhrases = OpenBreaker("ja@lb=strict;lw=phrase");
    return byPhrases.getAlias();
  }
  static const auto usual = OpenBreaker("");
  return usual.getAlias();
}

bool IsHangul(char32_t code) {
  return code >= 0xac00 && code <= 0xd7a3;
}

/// A mail address that is cut at its hyphen is copied wrongly; among Hebrew or Arabic words its halves even swap.
void KeepAddressesWhole(std::u32string_view text, std::vector<bool>& mayStart) {
  // Visible ASCII on both sides of the "@" counts as the address, punctuation included.
  const auto belongs = [&](std::size_t i) { return i < text.size() && text[i] > U' ' && text[i] < 0x7f; };
  for (std::size_t at = text.find(U'@'); at != text.npos; at = text.find(U'@', at + 1)) {
    for (std::size_t i = at; i > 0 && belongs(i - 1); --i) mayStart[i] = false;
    while (belongs(at + 1)) mayStart[++at] = false;
  }
}

}  // namespace

std::vector<bool> FindLineStarts(std::u32string_view text, const std::string& language) {
  std::u16string units;
  std::vector<int> starts;  // of the characters, among the units
  for (const char32_t code : text) {
    starts.push_back(static_cast<int>(units.size()));
    if (U_IS_BMP(code)) {
      units += static_cast<char16_t>(code);
    } else {
      // A character beyond the BMP takes two units: "a", an emoji and "b" start at 0, 1 and 3.
      units += {U16_LEAD(code), U16_TRAIL(code)};
    }
  }

  UBreakIterator* const breaker = BreakerFor(language);
  UErrorCode status = U_ZERO_ERROR;
  ubrk_setText(breaker, units.data(), static_cast<int>(units.size()), &status);
  // The first character stays false, as the loop begins with the second.
  std::vector<bool> mayStart(text.size());
  int next = ubrk_first(breaker);
  for (std::size_t i = 1; i < text.size(); ++i) {
    while (next != UBRK_DONE && next < starts[i]) next = ubrk_next(breaker);
    // ICU also allows breaks between Hangul syllables; here one may start a line only after a
    // space.
    mayStart[i] = next == starts[i] && !(IsHangul(text[i]) && text[i - 1] != U' ');
  }
  KeepAddressesWhole(text, mayStart);
  return mayStart;
}

}  // namespace engine
