#pragma once

#include <string_view>

// The Hindi font draws whole clusters with one glyph each and keeps them at borrowed code points. This is where they
// are.

namespace Localization::Hindi {

inline constexpr char32_t kVirama = U'\u094D';  // joins a consonant to the next
inline constexpr char32_t kNukta = U'\u093C';   // the dot below
inline constexpr char32_t kSignI = U'\u093F';   // written before the cluster that it is spoken after
inline constexpr char32_t kRa = U'\u0930';
inline constexpr char32_t kRaWithNukta = U'\u0931';
inline constexpr char32_t kReph = U'\u09B1';  // a ra spoken before the cluster, drawn as a hook on top of it
inline constexpr char32_t kWordJoiner = U'\u2060';
inline constexpr char32_t kZeroWidthJoiner = U'\u200D';
inline constexpr char32_t kZeroWidthNonJoiner = U'\u200C';

/// A consonant and its glyphs. Where the font has none, its plain spelling stands instead.
struct Letter {
  std::u32string_view base;
  std::u32string_view half;    // before another consonant
  std::u32string_view withRa;  // with a ra below
  std::u32string_view nukta;
  std::u32string_view nuktaHalf;
  std::u32string_view nuktaWithRa;
  int width;      // under the sign i, in tenths of its unit: inside a cluster
  int lastWidth;  // and at the end of one
};
using Form = std::u32string_view Letter::*;

inline constexpr Form kForms[] = {&Letter::base,  &Letter::half,      &Letter::withRa,
                                  &Letter::nukta, &Letter::nuktaHalf, &Letter::nuktaWithRa};

inline constexpr Letter kConsonants[] = {
    {U"\u0915", U"\u09B3", U"\u09FA", U"\u0958", U"\u09D9", U"\u0A21", 12, 3},
    {U"\u0916", U"\u09B4", U"\u09FB", U"\u0959", U"\u09DA", U"\u0A22", 12, 10},
    {U"\u0917", U"\u09B5", U"\u09FC", U"\u095A", U"\u09DB", U"\u0A23", 8, 5},
    {U"\u0918", U"\u09B6", U"\u09FD", U"\u0980", U"\u09DC", U"\u0A24", 8, 4},
    {U"\u0919", U"\u0919\u094D", U"\u09FE", U"\u0981", U"\u0981", U"\u0A25", 9, 3},
    {U"\u091A", U"\u09B8", U"\u09FF", U"\u0982", U"\u09DE", U"\u0A26", 9, 7},
    {U"\u091B", U"\u09B9", U"\u0A00", U"\u0983", U"\u09DF", U"\u0A27", 11, 7},
    {U"\u091C", U"\u09BA", U"\u0A01", U"\u095B", U"\u09E0", U"\u0A28", 10, 8},
    {U"\u091D", U"\u09BB", U"\u0A02", U"\u0984", U"\u09E1", U"\u0A29", 11, 9},
    {U"\u091E", U"\u09BC", U"\u0A03", U"\u0985", U"\u09E2", U"\u0A2A", 10, 7},
    {U"\u091F", U"\u091F\u094D", U"\u0A04", U"\u0986", U"\u0986", U"\u0A2B", 7, 3},
    {U"\u0920", U"\u0920\u094D", U"\u0A05", U"\u0987", U"\u0987", U"\u0A2C", 9, 2},
    {U"\u0921", U"\u0921\u094D", U"\u0A06", U"\u095C", U"\u095C", U"\u0A2D", 6, 3},
    {U"\u0922", U"\u0922\u094D", U"\u0A07", U"\u095D", U"\u095D", U"\u0A2E", 8, 4},
    {U"\u0923", U"\u09C1", U"\u0A08", U"\u0988", U"\u09E7", U"\u0A2F", 11, 8},
    {U"\u0924", U"\u09C2", U"\u0A09", U"\u0989", U"\u09E8", U"\u0A30", 8, 4},
    {U"\u0925", U"\u09C3", U"\u0A0A", U"\u098A", U"\u09E9", U"\u0A31", 9, 5},
    {U"\u0926", U"\u0926\u094D", U"\u0A0B", U"\u098B", U"\u098B", U"\u0A32", 7, 3},
    {U"\u0927", U"\u09C5", U"\u0A0C", U"\u098C", U"\u09EB", U"\u0A33", 9, 5},
    {U"\u0928", U"\u09C6", U"\u0A0D", U"\u0929", U"\u09EC", U"\u0A34", 7, 4},
    {U"\u0929", U"\u09EC", U"\u0A34", U"\uF00F", U"\u0929", U"\u0929", 7, 4},
    {U"\u092A", U"\u09C7", U"\u0A0E", U"\u098F", U"\u09ED", U"\u0A35", 7, 3},
    {U"\u092B", U"\u09C8", U"\u0A0F", U"\u095E", U"\u09EE", U"\u0A36", 13, 3},
    {U"\u092C", U"\u09C9", U"\u0A10", U"\u0990", U"\u09EF", U"\u0A37", 8, 4},
    {U"\u092D", U"\u09CA", U"\u0A11", U"\u0991", U"\u09F0", U"\u0A38", 9, 6},
    {U"\u092E", U"\u09CB", U"\u0A12", U"\u0992", U"\u09F1", U"\u0A39", 8, 4},
    {U"\u092F", U"\u09CC", U"\u0A13", U"\u095F", U"\u09F2", U"\u0A3A", 8, 4},
    {U"\u0930", U"\u0930\u094D", U"\u0930\u09B1", U"\u0931", U"\u0930", U"\u0A3B", 0, 1},
    {U"\u0931", U"\u0931\u094D", U"\u0931\u094D\u0930", U"\u0931\u093C", U"\u0931", U"\u0931", 0, 1},
    {U"\u0932", U"\u09CE", U"\u0A15", U"\u0993", U"\u09F3", U"\u0A3C", 10, 8},
    {U"\u0933", U"\u09CF", U"\u0A16", U"\u0934", U"\u09F4", U"\u0A3D", 12, 7},
    {U"\u0934", U"\u09F4", U"\u0A3D", U"\uF00B", U"\u0934", U"\u0934", 12, 7},
    {U"\u0935", U"\u09D0", U"\u0A17", U"\u0994", U"\u09F5", U"\u0A3E", 7, 4},
    {U"\u0936", U"\u09D1", U"\u0A18", U"\u0995", U"\u09F6", U"\u0A3F", 10, 7},
    {U"\u0937", U"\u09D2", U"\u0A19", U"\u0996", U"\u09F7", U"\u0A40", 7, 4},
    {U"\u0938", U"\u09D3", U"\u0A1A", U"\u0997", U"\u09F8", U"\u0A41", 10, 8},
    {U"\u0939", U"\u09D4", U"\u0A1B", U"\u0998", U"\u09F9", U"\u0A42", 7, 3},
};

/// Two clusters with letters of their own: ksha and gya.
inline constexpr std::u32string_view kAkhandSpellings[] = {U"\u0915\u094D\u0937", U"\u091C\u094D\u091E"};
inline constexpr Letter kAkhands[] = {
    {U"\u09AF", U"\u09AD", U"\u09A7", U"\u09A9", U"\u09AB", U"\u09A5", 8, 8},
    {U"\u09B0", U"\u09AE", U"\u09A8", U"\u09AA", U"\u09AC", U"\u09A6", 8, 8},
};

/// Letters that have a dot below in one code point, U+0958 to U+095F, without it.
inline constexpr std::u32string_view kUndotted = U"\u0915\u0916\u0917\u091C\u0921\u0922\u092B\u092F";

/// Vowel signs that stand behind their cluster.
inline constexpr std::u32string_view kDependentVowels = U"\u0940\u093E\u094B\u094A\u0949\u094C";

/// The sign i is as wide as its cluster: one glyph for each tenth of a unit.
inline constexpr char32_t kNarrowestSignI = U'\u0A50';
inline constexpr int kSignIWidths = 23;

/// Two signs on top of a cluster that share one glyph.
struct TopPair {
  char32_t first, second, combined;
};
inline constexpr TopPair kTopPairs[] = {
    {U'\u09B1', U'\u0902', U'\u0A70'}, {U'\u09B1', U'\u0901', U'\u0A76'}, {U'\u09B1', U'\u0947', U'\u0A71'},
    {U'\u09B1', U'\u0948', U'\u0A72'}, {U'\u09B1', U'\u094B', U'\u0A73'}, {U'\u09B1', U'\u094C', U'\u0A74'},
    {U'\u09B1', U'\u0940', U'\u0A75'}, {U'\u0947', U'\u0902', U'\u0A80'}, {U'\u0948', U'\u0902', U'\u0A81'},
    {U'\u094B', U'\u0902', U'\u0A82'}, {U'\u094C', U'\u0902', U'\u0A83'}, {U'\u0940', U'\u0902', U'\u0A84'},
    {U'\u0947', U'\u0901', U'\u0A85'}, {U'\u0948', U'\u0901', U'\u0A86'}, {U'\u094B', U'\u0901', U'\u0A87'},
    {U'\u094C', U'\u0901', U'\u0A88'}, {U'\u0940', U'\u0901', U'\u0A89'}, {U'\u0949', U'\u0902', U'\u0A8A'},
};
/// And a third on top of these.
inline constexpr TopPair kTopTriples[] = {
    {U'\u0A71', U'\u0902', U'\u0A90'}, {U'\u0A72', U'\u0902', U'\u0A91'}, {U'\u0A73', U'\u0902', U'\u0A92'},
    {U'\u0A74', U'\u0902', U'\u0A93'}, {U'\u0A75', U'\u0902', U'\u0A94'}, {U'\u0A71', U'\u0901', U'\u0A95'},
    {U'\u0A72', U'\u0901', U'\u0A96'}, {U'\u0A73', U'\u0901', U'\u0A97'}, {U'\u0A74', U'\u0901', U'\u0A98'},
    {U'\u0A75', U'\u0901', U'\u0A99'},
};

}  // namespace Localization::Hindi
