// Labels spell Hindi in the glyphs of its font. After a change of the plain texts in
// resources/Localization/Text/hi.json, whose keys end in ".Origin", this writes the glyphs anew: ninja -C build
// spell_hindi && build/spell_hindi

#include <fstream>
#include <nlohmann/json.hpp>

#include "localization/localization_consts.h"
#include "localization/shaping/hindi_converter.h"

int main() {
  const auto file =
      Localization::LocalizationUtils::GetLanguageFileFullPath(Localization::LocalizationConsts::HindiLanguageCode);
  const std::string ending = Localization::LocalizationConsts::OriginLocalizationValuesPrefix;
  nlohmann::ordered_json language = nlohmann::ordered_json::parse(std::ifstream(file)), texts;
  for (const auto& [key, text] : language["TextValues"].items()) {
    if (!key.ends_with(ending)) continue;
    texts[key.substr(0, key.size() - ending.size())] = Localization::HindiConverter().Convert(text.get<std::string>());
    texts[key] = text;
  }
  language["TextValues"] = texts;
  std::ofstream(file) << language.dump(2) << "\n";
}
