#pragma once

#include "engine/core/math.h"
#include "localization/objects/localization_label.h"

namespace engine {
class Routine;
}

namespace Localization {

/// A text between two little pictures: "★ Burgers ★".
class LocalizationLabelWithBorderSprites : public LocalizationLabel {
  REFLECTED(LocalizationLabelWithBorderSprites)
 public:
  /// Puts the pictures around the text as it stands.
  void Rebuild();

 protected:
  void Refresh(const std::string& languageCode) override;

 private:
  std::string _leftSymbol, _rightSymbol;  // names of sprites; none when blank
};

/// A title whose letters dance up and down in several colours. The pattern goes on from word to word.
class StairsLocalizationLabel : public LocalizationLabel {
  REFLECTED(StairsLocalizationLabel)
 public:
  /// One letter: how high it stands, its color and itself.
  static constexpr const char* CharFormat = "<voffset={0}><color=#{1}>{2}</color></voffset>";

  struct CharacterInfo {
    REFLECTED_RECORD(CharacterInfo)

    const engine::Color& Color() const { return _charColor; }
    float VerticalOffset() const { return _charOffset; }

   private:
    engine::Color _charColor;
    float _charOffset = 0;  // upwards, in the label's units
  };

 protected:
  void Refresh(const std::string& languageCode) override;

 private:
  std::string BuildText(const std::string& text) const;

  std::vector<CharacterInfo> _titlePattern;
};

/// A text whose end appears letter by letter, over and over: "Loading...".
class LocalizationLabelWithEndLineAnimation : public LocalizationLabel {
  REFLECTED(LocalizationLabelWithEndLineAnimation)
 protected:
  void OnDisable() override;
  void Refresh(const std::string& languageCode) override;

 private:
  engine::Routine Animate();

  std::string _lineEnding = "...";
  float _timeOffset = 0.5f;  // seconds for each letter

  int _originVisibleCount = 0;  // letters before the ending
};

}  // namespace Localization
