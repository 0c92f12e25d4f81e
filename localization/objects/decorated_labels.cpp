/*
 * Adds decoration to the text that LocalizationLabel puts into its labels. Each override of
 * Refresh calls the base first, since that writes the plain text afresh, and then rewrites it with
 * sprites, letter styles or a growing ending. Without the base call, text already decorated would
 * be decorated again.
 */
#include "localization/objects/decorated_labels.h"

#include "app/helpers/string_extensions.h"
#include "engine/data/codecs.h"
#include "engine/routine/routine.h"
#include "engine/text/rich_text.h"
#include "engine/text/text.h"

namespace Localization {

using engine::Ref;
using engine::Text;

REFLECT(LocalizationLabelWithBorderSprites, LocalizationLabel, _leftSymbol, _rightSymbol, Rebuild)
REFLECT(StairsLocalizationLabel::CharacterInfo, void, _charColor, _charOffset)
REFLECT(StairsLocalizationLabel, LocalizationLabel, _titlePattern)
REFLECT(LocalizationLabelWithEndLineAnimation, LocalizationLabel, _lineEnding, _timeOffset)

void LocalizationLabelWithBorderSprites::Refresh(const std::string& languageCode) {
  LocalizationLabel::Refresh(languageCode);
  Rebuild();
}

void LocalizationLabelWithBorderSprites::Rebuild() {
  const auto symbol = [](const std::string& name) {
    const bool blank = name.find_first_not_of(" \t\r\n") == std::string::npos;
    return blank ? "" : "<sprite name=\"" + name + "\">";
  };
  const std::string left = symbol(_leftSymbol), right = symbol(_rightSymbol);
  for (const Ref<Text>& label : Labels()) {
    // Builds on the current text, so the labels must hold it undecorated. With "star" on the left
    // and a blank right, "Burgers" gets a picture and a space in front and nothing behind.
    label->SetText(left + (left.empty() ? "" : " ") + label->GetText() + (right.empty() ? "" : " ") + right);
  }
}

void StairsLocalizationLabel::Refresh(const std::string& languageCode) {
  LocalizationLabel::Refresh(languageCode);
  // An empty pattern would make BuildText take a remainder by zero, and the first label must exist
  // to be read.
  if (Labels().empty() || _titlePattern.empty()) return;
  const std::string text = BuildText(Labels().front()->GetText());
  for (const Ref<Text>& label : Labels()) label->SetText(text);
}

std::string StairsLocalizationLabel::BuildText(const std::string& text) const {
  std::string built;
  std::size_t step = 0;
  for (std::size_t at = 0; at < text.size();) {
    // A whole tag is copied as one part; an opening bracket that is never closed counts as a
    // letter.
    const std::size_t tagEnd = text[at] == '<' ? text.find('>', at) : std::string::npos;
    const bool isGap = text[at] == ' ' || text[at] == '\r' || text[at] == '\n' || text[at] == '|';
    std::size_t end = tagEnd != std::string::npos ? tagEnd + 1 : at + 1;
    while (end < text.size() && (text[end] & 0xC0) == 0x80) ++end;  // a letter of several bytes
    const std::string part = text.substr(at, end - at);
    at = end;
    if (isGap || tagEnd != std::string::npos) {
      built += part;
      continue;
    }
    // Only letters move `step` on, so gaps and tags use up no look: with two looks, "ab c" takes
    // 0, 1 and then 0 for "c".
    const CharacterInfo& look = _titlePattern[step++ % _titlePattern.size()];
    built += App::StringExtensions::Format(
        CharFormat, {engine::Concat(look.VerticalOffset()), App::StringExtensions::ColorCode(look.Color()), part});
  }
  return built;
}

void LocalizationLabelWithEndLineAnimation::OnDisable() {
  LocalizationLabel::OnDisable();
  engine::Routines::StopAll(this);
}

void LocalizationLabelWithEndLineAnimation::Refresh(const std::string& languageCode) {
  LocalizationLabel::Refresh(languageCode);
  // Ends the old loop before the count changes; two loops would set different counts on the same
  // labels.
  engine::Routines::StopAll(this);
  if (Labels().empty()) return;
  _originVisibleCount = engine::ReadRichText(Labels().front()->GetText()).characterCount;
  for (const Ref<Text>& label : Labels()) label->SetText(label->GetText() + _lineEnding);
  if (IsRunning()) engine::Routines::Start(this, Animate());
}

engine::Routine LocalizationLabelWithEndLineAnimation::Animate() {
  // Counts characters of the ending, not bytes. "Loading" with "..." shows 7, 8, 9, 10 and then 7
  // letters again, so at 0.5 seconds each a round takes 2 seconds.
  const int last = _originVisibleCount + static_cast<int>(engine::FromUtf8(_lineEnding).size());
  for (int count = _originVisibleCount;; count = count < last ? count + 1 : _originVisibleCount) {
    for (const Ref<Text>& label : Labels()) label->SetMaxVisibleCharacters(count);
    co_await engine::Wait::Seconds(_timeOffset);
  }
}

}  // namespace Localization
