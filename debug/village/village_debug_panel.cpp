/*
 * Slides a page through its positions on button clicks and fills it with labels for the active
 * kitchen's module. The page stores neither the module nor the header text, but asks for them
 * through the functions given to Init. A button click advances the position first, then settles
 * the game's input, then refreshes.
 */
#include "debug/village/village_debug_panel.h"

#include "debug/village/debug_kitchen_modules.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/world.h"
#include "engine/text/text.h"
#include "gameplays/input/input_controller.h"

namespace Village::Common::Debug {

REFLECT(DebugContentPage, Component, _header, _page, _positions, _debugLabelPrefab, _contentRoot, _container)
REFLECT(DebugPanel, Component, _container, _inputController, _contentPage, _contentConfig, _buttons)

void DebugContentPage::Init(std::function<std::string()> getHeaderText,
                            std::function<IDebugKitchenModule*()> getKitchenModule) {
  GetHeaderText = std::move(getHeaderText);
  GetKitchenModule = std::move(getKitchenModule);
  _currentPosition = _positions.at(0);
  _page->SetPosition(_currentPosition->Position());
  Refresh();
}

void DebugContentPage::Refresh() {
  _header->SetText(GetHeaderText());
  // An unfinished slide is stopped first, or two would pull the page to different places.
  _slide.Kill();
  _slide = engine::Tween::Move(_page, _currentPosition->Position(), 0.35f);
  // Labels are reused: when a module has 3 entries after one with 5, labels 3 and 4 stay hidden.
  for (const auto& label : _labels) label->Disable();
  const IDebugKitchenModule* module = GetKitchenModule();
  for (int index = 0; module && index < module->GetCapacity(); ++index) {
    GetLabel(index).Enable();
    GetLabel(index).Refresh();
  }
}

engine::SceneObject* DebugContentPage::ActivateNextPosition() {
  auto next = std::find(_positions.begin(), _positions.end(), _currentPosition);
  if (next != _positions.end()) ++next;
  // With three positions the index goes 0, 1, 2, 0.
  _currentPosition = next == _positions.end() ? _positions.at(0) : *next;
  return _currentPosition.Get();
}

DebugLabel& DebugContentPage::GetLabel(int index) {
  // Asking an empty list for label 2 makes 0, 1 and 2, so a label's place is its entry's index.
  // The index is captured by value, and the module is looked up anew at each call.
  for (int made = static_cast<int>(_labels.size()); made <= index; ++made) {
    _labels.push_back(_container->Instantiate<DebugLabel>(_debugLabelPrefab.Get(), _contentRoot.Get()));
    _labels.back()->Init([this, made] { return GetKitchenModule()->GetName(made); },
                         [this, made] { return GetKitchenModule()->GetPreview(made); },
                         {this, [this, made] { GetKitchenModule()->Select(made); }});
  }
  return *_labels.at(index);
}

void DebugPanel::OnStart() {
  _contentConfig->Init(*_container);
  _contentPage->Init([this] { return engine::EnumName(ActiveKitchen()); },
                     [this] { return _contentConfig->GetModule(ActiveKitchen()); });
  for (const auto& button : _buttons) button->Init({this, &DebugPanel::OnButtonClicked});
}

void DebugPanel::OnButtonClicked() {
  _contentPage->ActivateNextPosition();
  // Input comes back only when every page found stands at its first position. This reads the
  // position just advanced, so it has to follow ActivateNextPosition.
  _inputController->SetInputState(
      std::ranges::none_of(engine::World::Current().FindAll<DebugContentPage>(), &DebugContentPage::IsAnyShowed));
  Refresh();
}

}  // namespace Village::Common::Debug
