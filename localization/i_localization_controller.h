#pragma once

#include <string>

#include "engine/core/event.h"

namespace engine {
class Template;
}

namespace Localization {

/// The game's language and its texts. Languages go by codes such as "en" and "pt-br".
class ILocalizationController {
 public:
  virtual ~ILocalizationController() = default;

  /// Raised with the new code; the new texts can be read by then.
  engine::Event<const std::string&> OnLocalizationChange;

  virtual std::string DefaultLanguageCode() const = 0;
  /// The device's own language, also one that the game has no texts in, until somebody chose another.
  virtual std::string CurrentRawLanguageCode() const = 0;
  virtual std::string CurrentLanguageCode() const = 0;
  virtual bool IsArabic() const = 0;
  virtual bool IsHindi() const = 0;

  /// The language that fits the device best, whatever is chosen now.
  virtual std::string GetLanguageCode() const = 0;
  /// `isManual`: chosen by the player.
  virtual void LocalizationChange(const std::string& languageCode, bool isManual) = 0;

  virtual bool HasText(const std::string& key) const = 0;
  /// `origin`: for texts that leave the game, such as a mail, in plain letters of the language.
  virtual std::string GetText(const std::string& key, bool origin) const = 0;
  /// An object made for this language alone; null when there is none.
  virtual engine::Template* GetObjectTemplate(const std::string& key) const = 0;
};

}  // namespace Localization
