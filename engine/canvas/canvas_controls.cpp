/*
 * Carries out what clicks and scrolling do to canvas widgets. A click runs the operations stored
 * with the button, then its event; dropdown and text input do their own part first and then hand
 * on to that. A scroll view turns its offset into a place for its content. Text inputs share
 * `edited`, the one that owns the keyboard now and copies its text until it closes.
 */
#include "engine/canvas/canvas_controls.h"

#include "engine/canvas/canvas_rect.h"
#include "engine/data/codecs.h"
#include "engine/drawing/mask_area.h"
#include "engine/objects/world.h"
#include "engine/platform/screen_keyboard.h"
#include "engine/text/text.h"

namespace engine {

REFLECT(CanvasButton, Component, _onClick)
REFLECT(CanvasScrollView, Component, _content, _mask, _horizontal)
REFLECT(CanvasDropdown, CanvasButton, _caption, _list, _item)
REFLECT(CanvasTextInput, CanvasButton, _label)

namespace {

Ref<CanvasTextInput> edited;  // there is one keyboard for all

}  // namespace

void CanvasButton::Click() {
  for (const Operation& operation : _onClick) operation();
  OnClick();
}

CanvasRect& CanvasScrollView::Content() const {
  return *_content;
}

MaskArea* CanvasScrollView::GetMask() const {
  return _mask.Get();
}

void CanvasScrollView::Arrange(const vec2& size) {
  // Never smaller than the window, so `hidden` can't be negative and the clamp has a valid range.
  const vec2 content = glm::max(_content->Measure(size.x), size), hidden = content - size;
  _offset = std::clamp(_offset, 0.0f, _horizontal ? hidden.x : hidden.y);
  // Window 100 high, content 250: offset 0 puts the lower edge at 50 - 250 = -200, so the tops
  // meet; the largest offset, 150, puts it at -50, where the bottoms meet.
  _content->Place(_horizontal ? Rect{-size.x / 2 - _offset, -size.y / 2, content.x, size.y}
                              : Rect{-size.x / 2, size.y / 2 - content.y + _offset, size.x, content.y});
  _mask->Owner()->SetLocalScale({size, 1});
}

void CanvasDropdown::ClearOptions() {
  while (_list->ChildCount() > 0) {
    SceneObject* item = _list->Child(0);
    item->SetActive(false);
    // Shortens the list at once, which lets the loop end.
    item->SetParent(Owner(), false);
    World::Destroy(item);
  }
  _options.clear();
  _value = 0;
  _caption->SetText("");
}

void CanvasDropdown::AddOption(const std::string& text) {
  const int index = static_cast<int>(_options.size());
  _options.push_back(text);
  // After a clear `_value` is 0, so the first option added shows up as chosen, without an event.
  if (index == _value) _caption->SetText(text);
  SceneObject* item = _item->Clone(_list.Get());
  item->SetName(text);
  item->GetInChildren<Text>(true)->SetText(text);
  item->Get<CanvasButton>()->OnClick += Action<>(this, [this, index] {
    _list->SetActive(false);
    SetValue(index);
  });
  item->SetActive(true);
}

void CanvasDropdown::SetValue(int index) {
  if (_options.empty()) return;
  index = std::clamp(index, 0, static_cast<int>(_options.size()) - 1);
  if (index == _value) return;
  _value = index;
  _caption->SetText(_options[static_cast<std::size_t>(index)]);
  OnValueChanged(index);
}

void CanvasDropdown::Click() {
  _list->SetActive(!_list->ActiveSelf());
  CanvasButton::Click();
}

const std::string& CanvasTextInput::GetText() const {
  return _label->GetText();
}

void CanvasTextInput::SetText(const std::string& text) {
  // OnUpdate comes here again and again with the same text; only a change may raise the event.
  if (text == GetText()) return;
  _label->SetText(text);
  // Otherwise the next OnUpdate would bring the keyboard's old text back.
  if (edited == this) ScreenKeyboard::SetText(text);
  OnValueChanged(GetText());
}

void CanvasTextInput::Click() {
  if (edited != this) {
    if (edited) edited->EndEdit();
    edited = this;
    ScreenKeyboard::Open(GetText());
  }
  CanvasButton::Click();
}

void CanvasTextInput::OnUpdate() {
  if (edited != this) return;
  // Before the check for a closed keyboard, so the last letters still count.
  SetText(std::string(ScreenKeyboard::Text()));
  if (!ScreenKeyboard::IsOpen()) EndEdit();
}

void CanvasTextInput::EndEdit() {
  if (edited != this) return;
  // Cleared before the event, so a handler that disables this input doesn't end the edit twice.
  edited = nullptr;
  ScreenKeyboard::Close();
  if (_label) OnEndEdit(GetText());
}

}  // namespace engine
