#include <gtest/gtest.h>

#include "app/helpers/string_extensions.h"

namespace App::StringExtensions {
namespace {

TEST(Arabic, TextsAreReadyForALabelThatStartsAtTheRight) {
  const struct {
    const char* text;
    const char* fixed;
  } cases[] = {
      {"", ""},
      {"مرحبا", "\uFEE3\uFEAE\uFEA3\uFE92\uFE8E"},   // joined
      {"مَرْحَبًا", "\uFEE3\uFEAE\uFEA3\uFE92\uFE8E"},   // without vowel marks
      {"لا", "\uFEFB"},                              // one letter out of two
      {"رز Burger 25!", "\uFEAD\uFEAF 52 regruB!"},  // the label turns these round again
      {"رز (25)", "\uFEAD\uFEAF )52("},              //
      {"<color=#FF8000>رز</color><br>", "<color=#FF8000>\uFEAD\uFEAF</color><br>"},
      {"<b>رز</b> <b>رز</b>", "<b>\uFEAD\uFEAF</b> <b>\uFEAD\uFEAF</b>"},  // the same tag twice
      {"رز {0}، {1}{10}", "\uFEAD\uFEAF {0}، {1}{10}"},
      {"رز <3 <>", "\uFEAD\uFEAF <3 <>"},                 // no tags
      {"رز\n\nدور", "\uFEAD\uFEAF\n\uFEA9\uFEED\uFEAD"},  // empty lines go
  };
  for (const auto& one : cases) EXPECT_EQ(FixArabicString(one.text), one.fixed) << one.text;
}

}  // namespace
}  // namespace App::StringExtensions
