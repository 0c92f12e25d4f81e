#pragma once

#include <string>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/data/operation.h"
#include "engine/objects/component.h"

namespace engine {

class CanvasRect;
class MaskArea;
class Text;

/// Takes the taps on its object's image and on those below it.
class CanvasButton : public Component {
  REFLECTED(CanvasButton)
 public:
  Event<> OnClick;
  virtual void Click();

 private:
  std::vector<Operation> _onClick;
};

/// A window onto content that is as long as it asks to be. A finger drags it, the mouse wheel rolls it.
class CanvasScrollView : public Component {
  REFLECTED(CanvasScrollView)
 public:
  CanvasRect& Content() const;
  /// Pixels from the content's start; the next layout keeps it within the ends.
  float Offset() const { return _offset; }
  void SetOffset(float pixels) { _offset = pixels; }

  // For the canvas.
  void Drag(const vec2& pixels) { _offset += _horizontal ? -pixels.x : pixels.y; }
  void Arrange(const vec2& size);
  MaskArea* GetMask() const;

 private:
  Ref<CanvasRect> _content;
  Ref<MaskArea> _mask;  // a square of one unit, stretched over the window
  bool _horizontal = false;

  float _offset = 0;
};

/// Shows the chosen one of some options; a tap unfolds them all below it.
class CanvasDropdown : public CanvasButton {
  REFLECTED(CanvasDropdown)
 public:
  Event<int> OnValueChanged;

  /// Also goes back to the first, without telling anybody.
  void ClearOptions();
  void AddOption(const std::string& text);
  int Value() const { return _value; }
  void SetValue(int index);
  void Click() override;

 private:
  Ref<Text> _caption;
  Ref<SceneObject> _list;  // a layout group, inactive while folded
  Ref<SceneObject> _item;  // an inactive button with a text, cloned for each option

  std::vector<std::string> _options;
  int _value = 0;
};

/// One line of text; a tap opens the keyboard for it.
class CanvasTextInput : public CanvasButton {
  REFLECTED(CanvasTextInput)
 public:
  Event<const std::string&> OnValueChanged;
  Event<const std::string&> OnEndEdit;

  const std::string& GetText() const;
  void SetText(const std::string& text);
  void Click() override;

 protected:
  void OnUpdate() override;
  void OnDisable() override { EndEdit(); }

 private:
  void EndEdit();

  Ref<Text> _label;
};

}  // namespace engine
