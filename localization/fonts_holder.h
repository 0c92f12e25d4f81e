#pragma once

#include <optional>
#include <string>

#include "engine/container/container.h"

namespace engine {
class Font;
}

namespace Localization {

class ILocalizationController;

/// The font of all labels in the current language, for a game that needs more than one. Labels ask it when it is bound.
class FontsHolder : public engine::Service {
  REFLECTED(FontsHolder)
 public:
  static constexpr const char* FontsResourcesPath = "Fonts/{0}";

  /// Whether a label in this font takes the language's one: a logo keeps its own letters.
  bool NeedToCustomFont(const engine::Font* font) const;
  /// Null, after a warning, when there is no such file: labels then keep what they have.
  engine::Font* GetCurrentFont();

 private:
  struct CurrentFontData {
    std::string FontId;
    engine::Font* FontAsset;
  };

  engine::Injected<ILocalizationController> _localizationController;
  std::optional<CurrentFontData> _currentFont;
};

}  // namespace Localization
