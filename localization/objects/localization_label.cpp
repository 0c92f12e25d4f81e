/*
 * Puts text into labels and sets what its script needs, such as direction, speller and alignment.
 * LocalizationLabel::Refresh decides the direction by the language, ShowComposedText by the
 * letters it is given, and StaticArabicLabel turns its labels to the right once. The first two
 * write direction and speller in either case, since a label may still carry those of the previous
 * language.
 */
#include "localization/objects/localization_label.h"

#include <algorithm>

#include "app/helpers/string_extensions.h"
#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"
#include "engine/text/arabic_shaper.h"
#include "engine/text/text.h"
#include "localization/fonts_holder.h"
#include "localization/i_localization_controller.h"
#include "localization/localization_consts.h"
#include "localization/shaping/hindi_speller.h"

namespace Localization {

using engine::Ref;
using engine::Text;

REFLECT(CustomLabelParams, void, LocalizationCode, FontAutoSizeMax)
REFLECT(LocalizationLabel, AbstractLocalizedObjectWithKey, _debugService, _fontsHolder, _labels, _customParams,
        _isArabicAlligment)
REFLECT(StaticArabicLabel, Component, _debugService, _labels)

namespace {

/// "TopLeft" becomes "TopRight"; what stands in the middle stays there.
void MirrorAlignment(Text& label, const std::string& from, const std::string& to) {
  std::string name = engine::EnumName(label.Alignment());
  const std::size_t at = name.find(from);
  // Also makes repeated calls harmless: once "TopLeft" has become "TopRight", there is no "Left"
  // to find.
  if (at == std::string::npos) return;
  label.SetAlignment(*engine::EnumValue<engine::TextAlignment>(name.replace(at, from.size(), to)));
}

std::string PrepareArabic(const std::string& text, App::IDebugService& log) {
  std::string prepared = App::StringExtensions::FixArabicString(text);
  // Compares just the numbers of brackets, after the conversion; a mismatch is logged and the text
  // is used all the same.
  if (std::count(prepared.begin(), prepared.end(), '<') != std::count(prepared.begin(), prepared.end(), '>')) {
    log.Log("Localization error: tags commas not equals");
  }
  return prepared;
}

}  // namespace

void ShowComposedText(Text& label, const std::string& text, const ILocalizationController& language) {
  const bool fromTheRight = engine::HasRightToLeftLetters(text);  // a sum reads from the left in every language
  label.SetRightToLeft(fromTheRight);
  label.SetSpeller(language.IsHindi() ? SpellHindiPlainly : nullptr);
  label.SetText(fromTheRight ? App::StringExtensions::FixArabicString(text) : text);
}

void LocalizationLabel::Refresh(const std::string& languageCode) {
  // Taken once, before any custom size is set. With 40 at first and 30 for "de", going back to
  // "en" restores 40; reading it anew each time would give 30.
  if (!_defaultSize && !_labels.empty()) _defaultSize = _labels.front()->GreatestSize();
  const auto custom = std::find_if(_customParams.begin(), _customParams.end(), [&](const CustomLabelParams& params) {
    return params.LocalizationCode == languageCode;
  });

  // Hebrew is asked for separately, because IsArabic() covers only "ar" and "fa-ir".
  const bool fromTheRight =
      LocalizationController->IsArabic() || languageCode == LocalizationConsts::HebrewLanguageCode;
  std::string text = LocalizationController->GetText(Key, false);
  if (fromTheRight) text = PrepareArabic(text, *_debugService);
  for (const Ref<Text>& label : _labels) {
    if (_fontsHolder && _fontsHolder->NeedToCustomFont(label->GetFont())) {
      if (engine::Font* const font = _fontsHolder->GetCurrentFont()) label->SetFont(font);
    }
    label->SetRightToLeft(fromTheRight);
    label->SetSpeller(LocalizationController->IsHindi() ? SpellHindiPlainly : nullptr);
    label->SetText(text);
    // Works both ways, so a flagged label stands on the left again after a return from Arabic.
    if (_isArabicAlligment) MirrorAlignment(*label, fromTheRight ? "Left" : "Right", fromTheRight ? "Right" : "Left");
    label->SetGreatestSize(custom != _customParams.end() ? custom->FontAutoSizeMax : *_defaultSize);
  }
}

void StaticArabicLabel::OnEnable() {
  // The text was replaced by its converted form, which must not be converted again when the object
  // is enabled anew. An empty list leaves the flag unset, so the next enabling tries again.
  if (_alreadyFixed) return;
  if (_labels.empty()) {
    _debugService->Log(App::StringExtensions::Color("StaticArabicLabel: Labels is null", {1, 0, 0, 1}));
    return;
  }
  for (const Ref<Text>& label : _labels) {
    label->SetText(PrepareArabic(label->GetText(), *_debugService));
    label->SetRightToLeft(true);
    MirrorAlignment(*label, "Left", "Right");
  }
  _alreadyFixed = true;
}

}  // namespace Localization
