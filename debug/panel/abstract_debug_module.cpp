/*
 * Builds the debug panel's pages and turns them on and off. Init gives a module its page, moves
 * the module itself under the current panel view, lets the subclass fill the page in InitInner and
 * leaves it hidden. The Create methods take a row from the factory, set it up and pass it to
 * AddItem, which attaches it to the page and records its rect. A module whose _parent isn't set in
 * data has no page before Init, so it can't add rows until InitInner runs.
 */
#include "debug/panel/abstract_debug_module.h"

#include "debug/debug_panel.h"
#include "debug/panel/panel_view.h"
#include "engine/canvas/canvas_rect.h"
#include "engine/data/codecs.h"

namespace Debug {

REFLECT(AbstractScrollableObject, Component, _debugPanel, _debugFactory)
REFLECT(AbstractDebugModule, AbstractScrollableObject, _parent)

void AbstractScrollableObject::AddItem(engine::SceneObject* row) {
  row->SetParent(RootObject(), false);
  // Set after the new parent, so that the scale of 1 is relative to the page the row now belongs
  // to.
  row->SetLocalScale(engine::vec3(1));
  _items.push_back(row->Get<engine::CanvasRect>());
}

// A row of 300 by 40 counts as 300 in the vertical layout and as 40 in another.
float AbstractScrollableObject::GetItemLength(const engine::CanvasRect& row) const {
  return _debugPanel->PanelOrientationValue() == DebugPanel::PanelOrientation::Vertical ? row.Size().x : row.Size().y;
}

engine::CanvasRect* AbstractDebugModule::Parent() const {
  return _parent.Get();
}

// Reads _parent itself, not the virtual Parent(), so _parent must be set, by data or by Init,
// before a row is added or the page is shown or hidden.
engine::SceneObject* AbstractDebugModule::RootObject() const {
  return _parent->Owner();
}

void AbstractDebugModule::Init() {
  engine::SceneObject* content = _debugPanel->ModuleView().Content();
  if (Parent()) {
    RootObject()->SetParent(content, false);  // data can't know which layout is in use
  } else {
    engine::SceneObject* page = _debugFactory->CreatePage(_debugPanel->ModuleTemplate(), content);
    page->SetActive(true);
    page->SetName(ModuleName() + "Parent");
    _parent = page->Get<engine::CanvasRect>();
  }
  Owner()->SetParent(_debugPanel->CurrentPanelView().Owner(), false);
  InitInner();
  // Comes after InitInner, so an override of Hide, or a listener added to OnHide in InitInner,
  // already finds the rows built.
  Hide();
}

// OnShow is raised last, so its listeners find the page active and the module enabled. Hide keeps
// the same order.
void AbstractDebugModule::Show() {
  RootObject()->SetActive(true);
  SetEnabled(true);
  OnShow();
}

void AbstractDebugModule::Hide() {
  RootObject()->SetActive(false);
  SetEnabled(false);
  OnHide();
}

DebugBaseButton* AbstractDebugModule::CreateButton(const std::string& label, engine::Action<> action) {
  DebugBaseButton* button = _debugFactory->CreateBaseButton();
  button->Init(label, std::move(action));
  return Added(button);
}

DebugBaseButton* AbstractDebugModule::CreateButton(ButtonLabelGetter label, engine::Action<> action) {
  DebugBaseButton* button = _debugFactory->CreateBaseButton();
  button->Init(std::move(label), std::move(action));
  return Added(button);
}

DebugLabel* AbstractDebugModule::CreateLabel(const std::string& title, const std::string& text) {
  return Added(_debugFactory->CreateLabel(title, text));
}

DebugSeparatorLabel* AbstractDebugModule::CreateSeparator(const std::string& title) {
  return Added(_debugFactory->CreateSeparator(title));
}

DebugBaseDropDown* AbstractDebugModule::CreateDropDown(DebugBaseDropDown::Options options, int index) {
  DebugBaseDropDown* dropDown = _debugFactory->CreateBaseDropDown();
  dropDown->Init(std::move(options), index);  // before it joins the hidden page, where it wouldn't hear the first pick
  return Added(dropDown);
}

DebugBaseTumbler* AbstractDebugModule::CreateTumbler(std::function<bool()> getter, const std::string& caption,
                                                     engine::Action<> enable, engine::Action<> disable) {
  DebugBaseTumbler* tumbler = _debugFactory->CreateBaseTumbler();
  // Init only stores the callbacks. The Refresh below reads the getter for the first time, so the
  // switch has its real state before it joins the page.
  tumbler->Init(std::move(getter), std::move(enable), std::move(disable));
  tumbler->SetText(caption);
  tumbler->Refresh();
  return Added(tumbler);
}

}  // namespace Debug
