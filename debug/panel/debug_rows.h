#pragma once

#include <functional>
#include <sstream>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/math.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace engine {
class CanvasDropdown;
class SpriteRenderer;
class Text;
}  // namespace engine

// The rows that the pages of the debug panel are made of.
namespace Debug {

class AbstractLabel : public engine::Component {
  REFLECTED(AbstractLabel)
 public:
  void RefreshLabel();
  virtual std::string GetString() const = 0;

 private:
  engine::Ref<engine::Text> _label;
};

/// "Title: text".
class DebugLabel : public AbstractLabel {
  REFLECTED(DebugLabel)
 public:
  void SetTitle(std::string title);
  void SetText(std::string text);
  std::string GetString() const override { return _title.empty() ? _text : _title + ": " + _text; }

 private:
  std::string _title, _text;
};

/// A line of hyphens with a title in its middle.
class DebugSeparatorLabel : public AbstractLabel {
  REFLECTED(DebugSeparatorLabel)
 public:
  static constexpr std::string_view Separator = "----------------------------------------";

  void SetTitle(std::string title);
  std::string GetString() const override;

 private:
  std::string _title;
};

class AbstractDebugButton : public engine::Component {
  REFLECTED(AbstractDebugButton)
 public:
  void SetLabel(const std::string& text);
  virtual void Click() = 0;

 private:
  engine::Ref<engine::Text> _label;  // may be absent
};

class DebugBaseButton : public AbstractDebugButton {
  REFLECTED(DebugBaseButton)
 public:
  void Init(const std::string& text, engine::Action<> action);
  /// The label is read again after every click.
  void Init(std::function<std::string()> labelGetter, engine::Action<> action);
  void Refresh();
  void Click() override;

 private:
  engine::Action<> _action;
  std::function<std::string()> _labelGetter;
};

/// Runs the action of the option that is picked.
class DebugBaseDropDown : public engine::Component {
  REFLECTED(DebugBaseDropDown)
 public:
  using Options = std::vector<std::pair<std::string, engine::Action<>>>;

  /// An index above 0 counts as a pick.
  void Init(Options values, int index);
  int Value() const;
  void SetValue(int index);

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void ValueChangedHandler(int index);

  engine::Ref<engine::CanvasDropdown> _dropdown;

  Options _values;
};

/// An on/off switch. A tap goes by what the getter says then, not by what the switch shows.
class DebugBaseTumbler : public engine::Component {
  REFLECTED(DebugBaseTumbler)
 public:
  void Init(std::function<bool()> valueGetter, engine::Action<> enable, engine::Action<> disable);
  void SetText(const std::string& caption);
  void ClickAction();
  void Refresh();

 private:
  engine::Color _onColor, _offColor;
  engine::Ref<engine::SceneObject> _onWp, _offWp;  // where the knob rests
  engine::Ref<engine::SpriteRenderer> _bg;
  engine::Ref<engine::SceneObject> _tumblerTransform;  // the knob
  engine::Ref<engine::Text> _activityLabel;
  engine::Ref<engine::Text> _valueLabel;

  std::function<bool()> _valueGetter;
  engine::Action<> _enableCallback, _disableCallback;
  engine::Tween _move;
};

/// A value between a button that lowers it and one that raises it.
class DebugBaseCounter : public engine::Component {
  REFLECTED(DebugBaseCounter)
 public:
  template <class Getter>
  void Init(Getter getter, engine::Action<> increase, engine::Action<> decrease) {
    _valueGetter = [getter] {
      std::ostringstream text;
      text << getter();
      return text.str();
    };
    _increaseCallback = std::move(increase);
    _decreaseCallback = std::move(decrease);
    Refresh();
  }
  void SetLeftButtonText(const std::string& text);
  void SetRightButtonText(const std::string& text);
  void IncreaseAction();
  void DecreaseAction();
  void Refresh();

 private:
  engine::Ref<engine::Text> _valueLabel, _leftButtonLabel, _rightButtonLabel;

  std::function<std::string()> _valueGetter;
  engine::Action<> _increaseCallback, _decreaseCallback;
};

}  // namespace Debug
