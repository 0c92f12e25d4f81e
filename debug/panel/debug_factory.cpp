/*
 * Instantiates row and page templates through the container. Rows go through Create, which looks
 * the template up by its resource path, while CreatePage takes a template and a parent from its
 * caller. Labels and separators come back with their text filled in; the other rows are bare until
 * the caller runs their Init.
 */
#include "debug/panel/debug_factory.h"

#include "debug/panel/debug_rows.h"
#include "debug/panel/panel_view.h"
#include "engine/data/codecs.h"

namespace Debug {

REFLECT(DebugFactory, Service, _diContainer)

template <class Row>
Row* DebugFactory::Create(const char* path) {
  // The result is dereferenced at once and handed on as a plain pointer, which the callers use
  // without a null test.
  return &*engine::Ref<Row>(_diContainer->Instantiate<Row>(std::string_view(path)));
}

// Each setter rewrites the label: for "Level" and "3" it reads "Level: " after the first and
// "Level: 3" after the second.
DebugLabel* DebugFactory::CreateLabel(const std::string& title, const std::string& text) {
  auto* label = Create<DebugLabel>(LabelResourcesPath);
  label->SetTitle(title);
  label->SetText(text);
  return label;
}

DebugSeparatorLabel* DebugFactory::CreateSeparator(const std::string& title) {
  auto* separator = Create<DebugSeparatorLabel>(SeparatorResourcesPath);
  separator->SetTitle(title);
  return separator;
}

DebugModuleButton* DebugFactory::CreateModuleButton() {
  return Create<DebugModuleButton>(ModuleButtonResourcesPath);
}

DebugBaseButton* DebugFactory::CreateBaseButton() {
  return Create<DebugBaseButton>(BaseButtonResourcesPath);
}

DebugBaseDropDown* DebugFactory::CreateBaseDropDown() {
  return Create<DebugBaseDropDown>(BaseDropDownResourcesPath);
}

DebugBaseCounter* DebugFactory::CreateBaseCounter() {
  return Create<DebugBaseCounter>(BaseCounterResourcesPath);
}

DebugBaseTumbler* DebugFactory::CreateBaseTumbler() {
  return Create<DebugBaseTumbler>(BaseTumblerResourcesPath);
}

engine::SceneObject* DebugFactory::CreatePage(const engine::Template* source, engine::SceneObject* parent) {
  return &*engine::Ref<engine::SceneObject>(_diContainer->Instantiate(source, parent));
}

}  // namespace Debug
