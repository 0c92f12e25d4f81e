#pragma once

#include <optional>
#include <vector>

#include "engine/container/services.h"
#include "localization/objects/abstract_localized_object.h"

namespace App {
class IDebugService;
}
namespace engine {
class Text;
}

namespace Localization {

class FontsHolder;

/// Writes a label whose text the game puts together from several texts of the current language.
void ShowComposedText(engine::Text& label, const std::string& text, const ILocalizationController& language);

/// The greatest size of a label's letters in one language, where the usual one is too big or too small.
struct CustomLabelParams {
  REFLECTED_RECORD(CustomLabelParams)

  std::string LocalizationCode;
  float FontAutoSizeMax = 0;
};

/// Shows the text of a key, in one or several labels at once.
///
///     {"type": "engine.Text"}, {"type": "Localization.LocalizationLabel", "Key": "Common.AppName", "_labels": ["."]}
class LocalizationLabel : public AbstractLocalizedObjectWithKey {
  REFLECTED(LocalizationLabel)
 protected:
  using AbstractLocalizedObjectWithKey::Refresh;
  void Refresh(const std::string& languageCode) override;

  const std::vector<engine::Ref<engine::Text>>& Labels() const { return _labels; }

 private:
  engine::Injected<App::IDebugService> _debugService;
  engine::Optional<FontsHolder> _fontsHolder;
  std::vector<engine::Ref<engine::Text>> _labels;
  std::vector<CustomLabelParams> _customParams;
  bool _isArabicAlligment = false;  // texts at the left edge move to the right one in Arabic and Hebrew

  std::optional<float> _defaultSize;  // the greatest one, as the label came
};

/// Labels whose own text is always Arabic or Hebrew, such as their names in the list of languages. Prepared once.
class StaticArabicLabel : public engine::Component {
  REFLECTED(StaticArabicLabel)
 protected:
  void OnEnable() override;

 private:
  engine::Injected<App::IDebugService> _debugService;
  std::vector<engine::Ref<engine::Text>> _labels;

  bool _alreadyFixed = false;
};

}  // namespace Localization
