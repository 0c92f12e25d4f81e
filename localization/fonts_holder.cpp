/*
 * Finds the font that labels should use in the current language and tells which fonts must be left
 * alone. GetCurrentFont turns the language code into a font id, loads the asset and keeps it until
 * another id is wanted. NeedToCustomFont is a separate test by asset name and does not load
 * anything.
 */
#include "localization/fonts_holder.h"

#include <algorithm>
#include <map>

#include "app/helpers/string_extensions.h"
#include "engine/data/codecs.h"
#include "engine/engine.h"
#include "engine/text/font.h"
#include "localization/i_localization_controller.h"

namespace Localization {

REFLECT(FontsHolder, Service, _localizationController)

namespace FontsHolderData {
constexpr const char* DefaultFont = "MainFont SDF";
// With no entries, each language code falls through to DefaultFont.
const std::map<std::string, std::string> CustomFonts;  // by language; the others take the default one
constexpr std::string_view NotReplacedFonts[] = {"LogoFont SDF"};
}  // namespace FontsHolderData

static std::string GetDemandFontId(const std::string& languageCode) {
  const auto custom = FontsHolderData::CustomFonts.find(languageCode);
  return custom != FontsHolderData::CustomFonts.end() ? custom->second : FontsHolderData::DefaultFont;
}

bool FontsHolder::NeedToCustomFont(const engine::Font* font) const {
  // A null font gives an empty name, which is not on the list, so the answer is true.
  const std::string file = font ? font->AssetName() : "";
  // Drops the folders: "Fonts/LogoFont SDF" becomes "LogoFont SDF" and is kept as it is. Without a
  // slash rfind returns npos, and adding 1 wraps to 0, so the whole name is used.
  const std::string name = file.substr(file.rfind('/') + 1);
  return std::find(std::begin(FontsHolderData::NotReplacedFonts), std::end(FontsHolderData::NotReplacedFonts), name) ==
         std::end(FontsHolderData::NotReplacedFonts);
}

// May return null when the asset could not be loaded, so callers have to test the result.
engine::Font* FontsHolder::GetCurrentFont() {
  const std::string id = GetDemandFontId(_localizationController->CurrentLanguageCode());
  // Compares font ids, not languages: two languages that share a font cause no second load.
  if (!_currentFont || _currentFont->FontId != id) {
    const std::string file = App::StringExtensions::Format(FontsResourcesPath, {id});
    // A failed load is remembered as well. The warning then appears once, and the load is not
    // tried again until the id changes.
    _currentFont = {id, engine::Engine::Current().Services().GetAssets().Load<engine::Font>(file)};
    if (!_currentFont->FontAsset) engine::LogWarning("the font ", file, ".json is missing; labels keep theirs");
  }
  return _currentFont->FontAsset;
}

}  // namespace Localization
