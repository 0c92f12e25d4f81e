/*
 * Turns Hindi spelling into font glyphs, one word at a time, with nothing kept between words.
 * ConvertWord runs the steps in a fixed order: dotted letters are taken apart, consonants joined,
 * dots merged into glyphs, signs moved, and signs on top joined last, when they stand side by
 * side. Many steps look for patterns in a text of classes made by ClassesOf. Its places match
 * those of the word only while joined forms line up, which is why SplitHalves corrects it and
 * MoveSigns makes it anew after a move.
 */
#include "localization/shaping/hindi_converter.h"

#include <algorithm>
#include <span>
#include <vector>

#include "engine/text/rich_text.h"
#include "localization/shaping/hindi_letters.h"

namespace Localization {
namespace {

using namespace Hindi;
using Word = std::u32string;

/// One letter for each character of a word:
///   C consonant, R ra, A akhand, p half consonant, a half akhand, k consonant with a ra below, H virama, N nukta,
///   f sign i, t reph, d vowel sign behind, O anything else.
/// Consonants that a virama joins are then told as one, so that it may be shorter than its word. The steps that move
/// signs about were tuned to that; they keep using one such text while the word changes.
using Classes = std::string;

// Places before the start and past the end can be asked for: a cluster may be cut off.
char32_t At(const Word& word, int place) {
  return place >= 0 && place < static_cast<int>(word.size()) ? word[static_cast<std::size_t>(place)] : U'0';
}
char At(const Classes& classes, int place) {
  return place >= 0 && place < static_cast<int>(classes.size()) ? classes[static_cast<std::size_t>(place)] : '\0';
}
bool IsOneOf(char letter, std::string_view letters) {
  return letter != '\0' && letters.find(letter) != std::string_view::npos;
}

void Insert(Word& word, int place, char32_t character) {
  word.insert(static_cast<std::size_t>(std::clamp(place, 0, static_cast<int>(word.size()))), 1, character);
}
void Erase(Word& word, int place) {
  word.erase(static_cast<std::size_t>(place), 1);
}
void Move(Word& word, int from, int to) {
  const char32_t character = At(word, from);
  Erase(word, from);
  Insert(word, to, character);
}

template <class Text>
void ReplaceAll(Text& text, std::basic_string_view<typename Text::value_type> from,
                std::basic_string_view<typename Text::value_type> to) {
  // Goes on behind the text just put in, so a match that a replacement itself creates is left for
  // another call. ClassesOf relies on such repeats.
  for (std::size_t at = 0; (at = text.find(from, at)) != Text::npos; at += to.size()) text.replace(at, from.size(), to);
}

/// Of two neighbours the second stays.
void RemoveAllEntries(Word& word, char32_t character) {
  for (std::size_t i = 0; i < word.size(); ++i) {
    if (word[i] == character) word.erase(i, 1);
  }
}

const Letter* Find(std::span<const Letter> letters, Form form, char32_t character) {
  for (const Letter& letter : letters) {
    if (letter.*form == std::u32string_view(&character, 1)) return &letter;
  }
  return nullptr;
}

/// The consonant that a glyph shows in any of its forms.
const Letter* FindConsonant(char32_t character) {
  // The forms are tried one after another over the whole table, base first. U+0929 has a row of
  // its own and is also the nukta form of U+0928; this order finds its own row.
  for (const Form form : kForms) {
    if (const Letter* letter = Find(kConsonants, form, character)) return letter;
  }
  return nullptr;
}

bool IsAkhand(char32_t c) {
  return Find(kAkhands, &Letter::base, c) || Find(kAkhands, &Letter::withRa, c) || Find(kAkhands, &Letter::half, c);
}

bool IsStandaloneHalf(char32_t c) {
  return Find(kConsonants, &Letter::half, c) || Find(kConsonants, &Letter::nuktaHalf, c);
}

/// Joins consonants: the first of a pair becomes a half, a ra goes below or on top.
Word JoinConsonants(Word word) {
  Word joined;
  for (int i = 0; i < static_cast<int>(word.size());) {
    const char32_t c0 = At(word, i), c1 = At(word, i + 1), c2 = At(word, i + 2), c3 = At(word, i + 3);
    const Letter* consonant = Find(kConsonants, &Letter::base, c0);
    const Letter* akhand = Find(kAkhands, &Letter::base, c0);
    const Letter* letter = akhand ? akhand : consonant;
    const bool joins = c1 == kVirama;
    const bool joinsConsonant = joins && FindConsonant(c2);
    const bool joinsBehindNukta =
        ((c1 == kNukta && c2 == kVirama) || (joins && c2 == kNukta)) && FindConsonant(c3) && c3 != kRa;
    const auto put = [&](int read, std::u32string_view glyph, std::u32string_view rest = {}) {
      joined.append(glyph).append(rest);
      i += read;
    };

    // U+0915 U+093C U+094D U+0924 gives U+09B3 U+093C, and U+0924 is read next, as it may begin a
    // pair itself. The dot stays behind the half for PutNuktas to merge.
    if (consonant && joinsBehindNukta && c1 == kNukta) {
      put(3, consonant->half, {&c1, 1});
    } else if (letter && joinsBehindNukta) {
      const char32_t rest[] = {kNukta, c3};
      put(4, letter->half, {rest, 2});
    } else if (akhand && joins && IsAkhand(c2)) {
      put(3, akhand->half, {&c2, 1});
    } else if (akhand && joinsConsonant && c3 == kNukta) {
      const char32_t rest[] = {c2, kNukta};
      put(4, akhand->half, {rest, 2});
    } else if (consonant && c0 != kRa && joinsConsonant && c2 != kRa) {
      const std::u32string_view cluster = std::u32string_view(word).substr(static_cast<std::size_t>(i), 3);
      const auto spelling = std::find(std::begin(kAkhandSpellings), std::end(kAkhandSpellings), cluster);
      if (spelling != std::end(kAkhandSpellings)) {
        // Puts out nothing and consumes nothing: the spelling shrinks to one letter within the
        // word, and the next turn looks at the same index again.
        ReplaceAll(word, *spelling, kAkhands[spelling - std::begin(kAkhandSpellings)].base);
      } else if (consonant->half.back() == kVirama) {
        put(2, consonant->half);
      } else {
        // The second consonant is copied without a look at what follows it. In a cluster of three
        // its virama is thus left over, and the second pass joins that pair.
        put(3, consonant->half, {&c2, 1});
      }
    } else if (consonant && c0 != kRa && joinsConsonant && c3 == kNukta) {
      // Only a ra gets this far, as a branch above takes the other consonants. With a dot of its
      // own it stays a whole letter, so this comes before the branch that draws a ra below.
      const char32_t rest[] = {c2, kNukta};
      put(4, consonant->half, {rest, 2});
    } else if (akhand && joinsConsonant && c2 != kRa) {
      put(3, akhand->half, {&c2, 1});
    } else if (consonant && joins && Find(kAkhands, &Letter::base, c2)) {
      put(3, consonant->half, {&c2, 1});
    } else if (letter && joins && c2 == kRa) {
      put(3, letter->withRa);
    } else if (consonant && c1 == kNukta && c2 == kVirama && c3 == kRa) {
      put(4, consonant->withRa, {&c1, 1});
    } else if (c0 == kRa && joinsConsonant) {
      put(2, {&kReph, 1});
    } else {
      put(1, {&c0, 1});
    }
  }
  return joined;
}

char ClassOf(char32_t c) {
  // The order of the tests matters. A ra is also in the table of consonants, and U+0981 is both
  // the nukta and the nukta half of U+0919; it is told as C because that test precedes the one for
  // halves.
  if (c == kRa || c == kRaWithNukta) return 'R';
  if (Find(kConsonants, &Letter::base, c) || Find(kConsonants, &Letter::nukta, c)) return 'C';
  if (IsStandaloneHalf(c)) return 'p';
  if (Find(kConsonants, &Letter::withRa, c) || Find(kConsonants, &Letter::nuktaWithRa, c)) return 'k';
  if (Find(kAkhands, &Letter::withRa, c)) return 'k';
  if (Find(kAkhands, &Letter::half, c) || Find(kAkhands, &Letter::nuktaHalf, c)) return 'a';
  if (Find(kAkhands, &Letter::base, c) || Find(kAkhands, &Letter::nukta, c)) return 'A';
  if (c == kVirama) return 'H';
  if (c == kNukta) return 'N';
  if (c == kReph) return 't';
  if (c == kSignI || (c >= kNarrowestSignI && c < kNarrowestSignI + kSignIWidths)) return 'f';
  if (kDependentVowels.find(c) != std::u32string_view::npos) return 'd';
  return 'O';
}

Classes ClassesOf(const Word& word) {
  Classes classes;
  for (const char32_t c : word) classes += ClassOf(c);
  constexpr std::string_view kJoined[][2] = {{"CHR", "k"}, {"CHC", "pC"}, {"CNHC", "pNC"}, {"CHp", "pp"}};
  // Each rule runs until it finds nothing more, before the next begins. "CHCHC" first becomes
  // "pCHC", and only a second round makes "ppC" of it.
  for (const auto& [apart, joined] : kJoined) {
    while (classes.find(apart) != Classes::npos) ReplaceAll(classes, apart, joined);
  }
  return classes;
}

/// Tells half consonants that the font has no glyph for as what they are: a consonant and a virama.
/// Gives how many others are followed by a virama all the same.
int SplitHalves(const Word& word, Classes& classes) {
  int others = 0;
  // A virama in the word shows which p came from a joined pair. U+091F U+094D U+0915 has the
  // classes "pC", but U+091F is no half glyph, so they become "CHC" and match the word again,
  // place for place.
  for (int i = 0; i < static_cast<int>(classes.size()); ++i) {
    if (At(classes, i) != 'p' || At(word, i + 1) != kVirama) continue;
    if (IsStandaloneHalf(At(word, i))) {
      ++others;
    } else {
      classes.replace(static_cast<std::size_t>(i), 1, "CH");
    }
  }
  return others;
}

Classes SplitClassesOf(const Word& word) {
  Classes classes = ClassesOf(word);
  SplitHalves(word, classes);
  return classes;
}

/// Gives the letters at every such pattern another form.
void ReplacePattern(Word& word, const Classes& classes, std::string_view pattern, std::span<const Letter> letters,
                    Form from, Form to) {
  const std::size_t virama = pattern.find('H');
  // This is how much of the word is replaced, not how long the pattern is. For "AHC" only the
  // akhand and its virama go; the consonant behind them stays.
  const std::size_t length = pattern == "AHR" ? 3 : pattern == "ANHR" ? 4 : 2;
  for (std::size_t at = 0; (at = classes.find(pattern, at)) != Classes::npos && at < word.size(); ++at) {
    const char32_t c = word[at];
    Word glyph;
    if (const Letter* akhand = Find(kAkhands, &Letter::base, c)) {
      glyph = letters[static_cast<std::size_t>(akhand - kAkhands)].*to;
    } else if (letters.data() == kAkhands && from == &Letter::base) {
      return;
    } else {
      for (const Letter& letter : letters) {
        if ((letter.*from).front() != c) continue;
        if (letter.base == U"\u0929" || letter.base == U"\u0934") break;  // these have their nukta already
        glyph = letter.*to;
        // Without a virama in the pattern its place is npos, greater than any size, and the glyph
        // stays as it is. For "CHN" the place is 1: U+0919 U+094D U+093C becomes U+0981 U+094D,
        // with the virama put back and the dot, now part of the glyph, erased.
        if (virama > glyph.size()) continue;
        glyph.insert(virama, 1, kVirama);
        const std::size_t nukta = word.find(kNukta);
        if (nukta != Word::npos) word.erase(nukta, 1);
      }
      if (glyph.empty()) return;
    }
    word.replace(std::min(at, word.size()), length, glyph);
  }
}

void JoinAkhands(Word& word) {
  const Classes classes = ClassesOf(word);
  ReplacePattern(word, classes, "AHR", kAkhands, &Letter::base, &Letter::withRa);
  ReplacePattern(word, classes, "ANHR", kAkhands, &Letter::nukta, &Letter::nuktaWithRa);
  for (const char* pattern : {"AHC", "AHp", "AHk"}) {
    ReplacePattern(word, classes, pattern, kAkhands, &Letter::base, &Letter::half);
  }
}

void PutNuktas(Word& word) {
  // The classes are split first, so that consonants without a half glyph take up as many places
  // here as in the word.
  const Classes classes = SplitClassesOf(word);
  ReplacePattern(word, classes, "CHN", kConsonants, &Letter::half, &Letter::nuktaHalf);
  ReplacePattern(word, classes, "CN", kConsonants, &Letter::base, &Letter::nukta);
  ReplacePattern(word, classes, "pN", kConsonants, &Letter::half, &Letter::nuktaHalf);
  ReplacePattern(word, classes, "kN", kConsonants, &Letter::withRa, &Letter::nuktaWithRa);
  ReplacePattern(word, classes, "AN", kAkhands, &Letter::base, &Letter::nukta);
  ReplacePattern(word, classes, "aN", kAkhands, &Letter::half, &Letter::nuktaHalf);
  ReplacePattern(word, classes, "kN", kAkhands, &Letter::withRa, &Letter::nuktaWithRa);
}

std::vector<int> SignsI(const Word& word) {
  std::vector<int> places;
  for (int i = 0; i < static_cast<int>(word.size()); ++i) {
    if (At(word, i) == kSignI) places.push_back(i);
  }
  return places;
}

/// How far before the sign i at this place its cluster begins; `end` is that place in the classes.
int ClusterLength(Classes classes, int end, bool& isFromStart) {
  // A half akhand counts as a half consonant. The search begins two places before the sign and
  // walks back over halves: in "OppCf" the sign is at 4, the walk ends at 1, and the length is 3.
  std::replace(classes.begin(), classes.end(), 'a', 'p');
  const int first = end - 2;
  int place = std::max(first, 0);
  int length = 1;
  if (At(classes, place) == 'p' && At(classes, place + 1) != 'k') {
    length = 2;
    if (first < 1) {
      isFromStart = true;
      return length;
    }
  } else {
    ++place;
  }
  const int whole = place + length;
  const auto goesOn = [&] {
    return At(classes, place - 1) == 'p' ||
           (At(classes, place) == 'H' && At(classes, place - 1) == 'C' && At(classes, place + 1) == 'C');
  };
  while (place > 0 && goesOn()) {
    ++length;
    if (--place == 0) length = whole;
  }
  if (IsOneOf(At(classes, place), "Od")) {
    --length;
    ++place;
  }
  isFromStart = place == 0;
  return length;
}

int WidthOf(char32_t c, int Letter::*width) {
  if (const Letter* letter = FindConsonant(c)) return letter->*width;
  return IsAkhand(c) ? kAkhands[0].*width : 0;
}

/// Makes every sign i as wide as the cluster that it was moved over.
void WidenSignsI(Word& word, const std::vector<int>& places) {
  const std::vector<int> moved = SignsI(word);
  for (std::size_t i = 0; i < std::min(moved.size(), places.size()); ++i) {
    if (places[i] <= moved[i]) continue;
    Word cluster = word.substr(static_cast<std::size_t>(moved[i] + 1), static_cast<std::size_t>(places[i] - moved[i]));
    std::erase(cluster, kReph);
    if (cluster.empty()) continue;
    // The last letter counts with a width of its own. For a sign moved over U+09B8 and U+0924 this
    // gives 9 + 4 = 13, hence U+0A50 + 12, the glyph U+0A5C.
    int width = WidthOf(cluster.back(), &Letter::lastWidth);
    cluster.pop_back();
    for (const char32_t c : cluster) width += WidthOf(c, &Letter::width);
    word[word.find(kSignI)] = kNarrowestSignI + static_cast<char32_t>(std::clamp(width, 1, kSignIWidths) - 1);
  }
}

bool IsTopSign(char32_t c) {
  const auto has = [c](const TopPair& pair) { return pair.first == c || pair.second == c; };
  return std::any_of(std::begin(kTopPairs), std::end(kTopPairs), has) ||
         std::any_of(std::begin(kTopTriples), std::end(kTopTriples), [c](const TopPair& t) { return t.first == c; });
}

/// Where the hook that stood at this place is drawn.
int PlaceOfReph(const Word& word, Classes classes, int place) {
  if (place < static_cast<int>(classes.size())) classes.erase(static_cast<std::size_t>(place), 1);
  // A sign i that already stands before the cluster is stepped over, so that the search starts on
  // the cluster itself.
  bool isFirst = At(classes, place) != 'f';
  int end = isFirst ? place : place + 1;
  if (end == 0 || (end == 1 && At(classes, 0) == 'R')) {
    end = 1;
    isFirst = false;
  } else if (At(classes, end - 1) == 'R') {
    --end;
  }
  Classes split = classes;
  SplitHalves(word, split);
  const auto isInside = [&] {
    return end < static_cast<int>(classes.size()) && !IsOneOf(At(classes, end - 1), "CARk");
  };
  while (isFirst || isInside()) {
    if (At(split, end) == 'H' && At(split, end + 1) != 'R') break;
    ++end;
    isFirst = false;
  }
  // Behind U+0915 the hook goes past U+093E but stays before U+0940, since JoinTopSigns knows that
  // pair only with the hook first: U+09B1 U+0940 becomes U+0A75.
  const int last = At(word, end) == U'\u093E' ? end : end - 1;
  return IsTopSign(At(word, last)) ? last : last + 1;
}

/// Draws the hook of a ra at the end of its cluster.
void MoveRephs(Word& word, Classes classes) {
  std::vector<int> places;
  for (int i = 0; i < static_cast<int>(word.size()); ++i) {
    if (At(word, i) != kReph) continue;
    places.push_back(i);
    Erase(word, i);
  }
  // A mark behind the last letter, with a class to match. ConvertWord removes it when there was no
  // hook to place.
  word += kWordJoiner;
  classes += 'O';
  for (int i = 0; i < static_cast<int>(places.size()); ++i) {
    const int place = places[static_cast<std::size_t>(i)] + i;
    if (classes.find_first_of("CApR") != Classes::npos) {
      Insert(word, PlaceOfReph(word, classes, place), kReph);
      RemoveAllEntries(word, kWordJoiner);
      RemoveAllEntries(word, U'\r');
    } else {
      Insert(word, place, kReph);
    }
    classes = ClassesOf(word);
  }
}

/// Puts every sign i before the cluster that it follows, and every hook behind its own.
void MoveSigns(Word& word) {
  Classes classes = ClassesOf(word);
  const int others = SplitHalves(word, classes);
  const std::vector<int> starts = SignsI(word);
  std::vector<int> places = starts;
  for (std::size_t i = 0; i < places.size(); ++i) {
    const int place = places[i];
    if (place < 1) break;
    const int end = place - others;  // the same place in the classes
    const char last = At(classes, end - 1), second = At(classes, end - 2), third = At(classes, end - 3);
    if (last == 't' || (second == 'C' && last == 'N')) {
      Move(word, place, place - 2);
    } else if (third == 'p' && second == 'N' && last == 'C') {
      Move(word, place, place - 3);
      Insert(word, place - 2, kNukta);
    }
    // If one of the moves above has already taken the sign away, another character stands here,
    // and the sign is not moved twice.
    if (IsOneOf(last, "CRkAN") && At(word, place) == kSignI) {
      bool isFromStart = false;
      const int length = ClusterLength(classes, end, isFromStart);
      Move(word, place, isFromStart ? 0 : place - length);
    }
    classes = SplitClassesOf(word);
    places = SignsI(word);
  }
  classes = ClassesOf(word);
  // Widening waits until the signs have moved, because SignsI finds only the plain one, and comes
  // before MoveRephs, which shifts the places counted in starts.
  WidenSignsI(word, starts);
  MoveRephs(word, classes);
}

void JoinTopSigns(Word& word) {
  const auto join = [&word](std::size_t at, std::span<const TopPair> pairs) {
    for (const TopPair& pair : pairs) {
      // The size is tested anew for each pair, because a replacement shortens the word. U+09B1
      // U+0947 U+0902 becomes U+0A71 U+0902 by the pairs and then U+0A90 by the triples, at the
      // same place.
      if (at + 1 < word.size() && word[at] == pair.first && word[at + 1] == pair.second) {
        word.replace(at, 2, 1, pair.combined);
      }
    }
  };
  for (std::size_t i = 0; i + 1 < word.size(); ++i) {
    join(i, kTopPairs);
    join(i, kTopTriples);
  }
}

Word ConvertWord(Word word) {
  for (std::size_t i = 0; i < kUndotted.size(); ++i) {
    // kUndotted keeps the order of U+0958 to U+095F, so index 3 ties U+095B to U+091C. Taken
    // apart, the letter can join like one spelled with a separate dot; PutNuktas merges the two
    // again.
    const char32_t dotted = U'\u0958' + static_cast<char32_t>(i);
    const char32_t apart[] = {kUndotted[i], kNukta};
    ReplaceAll(word, {&dotted, 1}, {apart, 2});
  }
  word = JoinConsonants(JoinConsonants(std::move(word)));  // the second time for clusters of three
  JoinAkhands(word);
  PutNuktas(word);
  MoveSigns(word);
  RemoveAllEntries(word, kWordJoiner);
  RemoveAllEntries(word, kZeroWidthJoiner);
  // Must follow the removal of word joiners above, or these would vanish with them.
  std::replace(word.begin(), word.end(), kZeroWidthNonJoiner, kWordJoiner);
  JoinTopSigns(word);
  JoinTopSigns(word);
  return word;
}

}  // namespace

std::string HindiConverter::Convert(std::string_view text) const {
  const Word characters = engine::FromUtf8(text);
  Word converted;
  // Separators are copied as they are. The bound includes the size, so text that ends in a
  // separator gets a last round with an empty word; begin then passes the size and ends the loop.
  for (std::size_t begin = 0; begin <= characters.size();) {
    const std::size_t end = std::min(characters.find_first_of(U" \n", begin), characters.size());
    converted += ConvertWord(characters.substr(begin, end - begin));
    if (end < characters.size()) converted += characters[end];
    begin = end + 1;
  }
  return engine::ToUtf8(converted);
}

}  // namespace Localization
