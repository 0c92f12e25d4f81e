#pragma once

#include <string>

#include "app/device/device_info.h"
#include "engine/text/text.h"
#include "engine/toolkit2d/ui_item.h"

namespace UI {

/// A number between two arrows. A tap steps it by one; held, an arrow repeats the step, quicker and quicker.
class AbstractIntArrowPicker : public engine::Component {
  REFLECTED(AbstractIntArrowPicker)
 public:
  int Value() const { return _value; }
  void Reset() { SetValue(DefaultValue()); }

 protected:
  void OnCreate() override { Reset(); }
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;

  virtual int DefaultValue() const = 0;
  virtual int MinValue() const = 0;
  virtual int MaxValue() const = 0;
  /// Whether the arrows do anything now.
  virtual bool IsAvailable() const = 0;
  /// Seconds between two steps by the seconds that an arrow was held, up to three; always above 0.
  virtual App::EquationOfLine TickUpdateRate() const = 0;

  void SetValue(int value);

  virtual void ValueUpOnDown() { OnDown(_valueUpPressed); }
  virtual void ValueUpOnClick() { OnClick(1); }
  virtual void ValueUpOnRelease() { _valueUpPressed = false; }
  virtual void ValueDownOnDown() { OnDown(_valueDownPressed); }
  virtual void ValueDonwOnClick() { OnClick(-1); }
  virtual void ValueDownOnRelease() { _valueDownPressed = false; }

 private:
  void OnDown(bool& pressed);
  void OnClick(int step);

  std::string _formatString = "{0}";
  engine::Ref<engine::Text> _valueLabel;
  engine::Ref<engine::UiItem> _valueUpUiItem;
  engine::Ref<engine::UiItem> _valueDownUiItem;

  int _value = 0;
  bool _valueUpPressed = false;
  bool _valueDownPressed = false;
  float _onDownTimer = 0;  // since an arrow was pressed
  float _tickTimer = 0;    // since the last step
};

}  // namespace UI
