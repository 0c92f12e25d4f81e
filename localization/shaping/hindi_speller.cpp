#include "localization/shaping/hindi_speller.h"

#include <algorithm>

#include "localization/shaping/hindi_letters.h"

namespace Localization {
namespace {

using namespace Hindi;
using engine::RichCharacter;

bool IsBorrowed(const RichCharacter& character) {
  const char32_t c = character.code;
  return (c >= 0x980 && c < 0xB00) || c == 0xF00B || c == 0xF00F;
}

bool IsSpace(const RichCharacter& character) {
  return character.sprite >= 0 || character.code == U' ' || character.code == U'\n' || character.code == U'\t';
}

class WordSpeller {
 public:
  explicit WordSpeller(std::vector<RichCharacter>& spelled) : _spelled(spelled), _cluster(spelled.size()) {}

  void Add(const RichCharacter& character, char32_t next) {
    const char32_t c = character.code;
    if (c >= kNarrowestSignI && c < kNarrowestSignI + kSignIWidths) {
      _signI = &character;
    } else if (!AddLetter(character)) {
      AddSign(character, c);
    }
    const bool isClusterOver = !_joins && next != kVirama && next != kNukta;
    if (_signI && _signI != &character && isClusterOver) {
      Put(*_signI, {&kSignI, 1});
      _signI = nullptr;
    }
  }

 private:
  void Put(const RichCharacter& like, std::u32string_view text) {
    for (const char32_t c : text) {
      _spelled.push_back(like);
      _spelled.back().code = c;
    }
  }

  bool AddLetter(const RichCharacter& character) {
    const std::u32string_view glyph(&character.code, 1);
    for (const Form form : kForms) {
      const auto isIt = [&](const Letter& letter) { return letter.*form == glyph; };
      const Letter* consonant = std::find_if(std::begin(kConsonants), std::end(kConsonants), isIt);
      const Letter* akhand = std::find_if(std::begin(kAkhands), std::end(kAkhands), isIt);
      const bool isConsonant = consonant != std::end(kConsonants);
      if (!isConsonant && akhand == std::end(kAkhands)) continue;

      // A letter after a half form belongs to the same cluster, so the start stays put and a later
      // reph still goes before the first half.
      if (!_joins) _cluster = _spelled.size();
      Put(character, isConsonant ? consonant->base : kAkhandSpellings[akhand - kAkhands]);
      const bool hasNukta = form == &Letter::nukta || form == &Letter::nuktaHalf || form == &Letter::nuktaWithRa;
      const bool hasRa = form == &Letter::withRa || form == &Letter::nuktaWithRa;
      _joins = form == &Letter::half || form == &Letter::nuktaHalf;
      // The order is base, nukta, virama, ra. A form with nukta and ra gives all four, while a
      // half form ends in the virama and leaves _joins set.
      if (hasNukta) Put(character, {&kNukta, 1});
      if (_joins || hasRa) Put(character, {&kVirama, 1});
      if (hasRa) Put(character, {&kRa, 1});
      return true;
    }
    return false;
  }

  void AddSign(const RichCharacter& character, char32_t sign) {
    const auto isIt = [sign](const TopPair& pair) { return pair.combined == sign; };
    const TopPair* pair = std::find_if(std::begin(kTopPairs), std::end(kTopPairs), isIt);
    if (pair == std::end(kTopPairs)) pair = std::find_if(std::begin(kTopTriples), std::end(kTopTriples), isIt);
    if (pair != std::end(kTopTriples)) {
      // Either part may itself be a combined sign, so a triple comes apart by recursion.
      AddSign(character, pair->first);
      AddSign(character, pair->second);
    } else if (sign == kReph) {
      // The reph follows its cluster in glyph order, but its ra and virama are spelled first. With
      // the cluster at 3, they land at 3 and 4 and the letters move up by two.
      RichCharacter above[] = {character, character};
      above[0].code = kRa;
      above[1].code = kVirama;
      _spelled.insert(_spelled.begin() + static_cast<std::ptrdiff_t>(_cluster), std::begin(above), std::end(above));
    } else {
      Put(character, {sign == kWordJoiner ? &kZeroWidthNonJoiner : &sign, 1});
      // A virama on its own joins like a half form; another sign put here clears the flag and lets
      // the cluster end.
      _joins = sign == kVirama;
    }
  }

  std::vector<RichCharacter>& _spelled;
  std::size_t _cluster;                   // where the cluster at hand begins
  bool _joins = false;                    // its last consonant waits for another
  const RichCharacter* _signI = nullptr;  // waits for the end of the cluster
};

}  // namespace

void SpellHindiPlainly(std::vector<RichCharacter>& characters) {
  if (std::none_of(characters.begin(), characters.end(), IsBorrowed)) return;
  std::vector<RichCharacter> spelled;
  for (auto begin = characters.begin(); begin != characters.end();) {
    const auto end = std::find_if(begin, characters.end(), IsSpace);
    if (std::any_of(begin, end, IsBorrowed)) {
      WordSpeller word(spelled);
      for (auto at = begin; at != end; ++at) word.Add(*at, at + 1 != end ? (at + 1)->code : U' ');
    } else {
      spelled.insert(spelled.end(), begin, end);
    }
    begin = end;
    if (begin != characters.end()) spelled.push_back(*begin++);
  }
  characters = std::move(spelled);
}

bool HasBorrowedLetters(std::string_view utf8) {
  return std::ranges::any_of(engine::FromUtf8(utf8), [](char32_t c) { return IsBorrowed({c}); });
}

}  // namespace Localization
