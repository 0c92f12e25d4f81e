#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/core/curve.h"
#include "engine/routine/routine.h"
#include "engine/text/text.h"

namespace Localization {
class ILocalizationController;
}

// Labels that stand according to each other's size. They are placed anew when the language has changed.

namespace Common::Formating::Text {

class AbstractTextFormater : public engine::Component {
  REFLECTED(AbstractTextFormater)
 public:
  engine::Event<> OnRebuild;

 protected:
  void OnEnable() override;
  void OnDisable() override;
  /// At the end of this frame: every text has its new size by then.
  void StartRebuild();
  virtual void Rebuild() = 0;

 private:
  engine::Routine RebuildSteps();
  void LocalizationChangeHandler(const std::string&) { StartRebuild(); }

  engine::Injected<Localization::ILocalizationController> _localizationController;
};

/// Several labels in one row, as a whole in the middle.
class HorizontalCenteringTextFormater : public AbstractTextFormater {
  REFLECTED(HorizontalCenteringTextFormater)
 public:
  struct LabelData {
    REFLECTED_RECORD(LabelData)
    engine::Ref<engine::SceneObject> _transform;  // what is moved; a box collider on it becomes as wide as the text
    engine::Ref<engine::Text> _label;
  };

 protected:
  void Rebuild() override;

 private:
  float _offset = 1;  // between two labels
  std::vector<LabelData> _list;
};

/// Ornaments at both ends of a text.
class SidePivotFormater : public AbstractTextFormater {
  REFLECTED(SidePivotFormater)
 public:
  enum class Direction { left = -1, center = 0, right = 1 };

  struct PivotData {
    REFLECTED_RECORD(PivotData)
    engine::Ref<engine::SceneObject> _transform;
    float _offset = 0;  // from the text's end
  };

 protected:
  void Rebuild() override;

 private:
  void Place(const PivotData& pivot, Direction direction);

  engine::Ref<engine::Text> _textMesh;
  PivotData _rightPivot;
  PivotData _leftPivot;
};

/// Labels one below the other; empty ones take no room.
class VerticalListFormater : public AbstractTextFormater {
  REFLECTED(VerticalListFormater)
 protected:
  void Rebuild() override;

 private:
  float _offset = 0;  // between two labels
  std::vector<engine::Ref<engine::Text>> _list;
};

/// Bends a label's letters along a curve: the title on a round sign.
class CurvedText : public AbstractTextFormater {
  REFLECTED(CurvedText)
 protected:
  void OnEnable() override;
  void OnDisable() override;
  void Rebuild() override {}

 private:
  void TextChangeHandler(engine::Text* text);
  void Warp();

  engine::Ref<engine::Text> _label;
  engine::Curve _curve{{{.time = 0, .value = 0}, {.time = 0.5f, .value = 1}, {.time = 1, .value = 0}}};
  float _curveScale = 0.25f;  // height of the bend where the text fills its rectangle
};

}  // namespace Common::Formating::Text
