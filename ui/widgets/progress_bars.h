#pragma once

#include <optional>
#include <string>

#include "engine/drawing/sprite_renderer.h"
#include "engine/text/text.h"
#include "engine/tween/tween.h"

namespace Common::Ui {

/// Shows a part of a whole, and moves smoothly to each new one.
class AbstractProgressBar : public engine::Component {
  REFLECTED(AbstractProgressBar)
 public:
  engine::Event<> OnValueChanged;

  /// From 0 to 1. Without a text the label stays as it is.
  void SetValue(float value, const std::optional<std::string>& text = {});
  void SetValueInstant(float value, const std::optional<std::string>& text = {});
  void SetText(const std::string& text);

  float Value() const { return _value; }
  float VisualValue = 0;  // what is seen now, on its way to the value

 protected:
  /// Draws the visual value.
  virtual void Refresh() = 0;

 private:
  void SetTarget(float value, const std::optional<std::string>& text);

  engine::Ref<engine::Text> _progressBarLabel;
  float _time = 0;  // seconds from 0 to 1; 0: at once

  float _value = 0;
  engine::Tween _valueTween;
};

/// Slides a mask along the bar.
class LinearProgressBar : public AbstractProgressBar {
  REFLECTED(LinearProgressBar)
 protected:
  void Refresh() override;

 private:
  engine::Ref<engine::SceneObject> _maskTransform;
  float _maskPosition0 = 0;  // its place at 0
  float _maskPosition1 = 0;  // and at 1
};

/// Fills a ring. Its sprite needs a material with the shader "Sprite/Radial".
class RadialProgressBar : public AbstractProgressBar {
  REFLECTED(RadialProgressBar)
 protected:
  void Refresh() override { _sprite->Values().SetFloat("_Progression", VisualValue); }

 private:
  engine::Ref<engine::SpriteRenderer> _sprite;
};

}  // namespace Common::Ui
