/*
 * Gives the elements of a data-built debug page their helpers for adding rows, and takes the whole
 * list of elements through setup, construction and refresh. Counters, tumblers and labels with a
 * getter are remembered as they are added, so that Refresh can bring them up to date.
 * InitConstructors has to come before Construct, since it supplies the page on which the helpers
 * create rows and injects the services.
 */
#include "debug/construction/construction_debug_config.h"

#include "debug/panel/abstract_debug_module.h"
#include "engine/container/container.h"
#include "engine/data/codecs.h"

namespace Debug {

REFLECT(BaseDebugConstructionElement, DataObject)
REFLECT(ConstructionDebugConfig, Asset, _header, _constructionElements)

void BaseDebugConstructionElement::InitConstructors(AbstractDebugModule& page, engine::Action<> pageRefreshAction) {
  _page = &page;
  _pageRefreshAction = std::move(pageRefreshAction);
}

void BaseDebugConstructionElement::Refresh() {
  for (const auto& counter : _counters) counter->Refresh();
  for (const auto& tumbler : _tumblers) tumbler->Refresh();
  for (const auto& [label, value] : _labels) label->SetText(value());
  // Comes last, so a subclass's own changes are made after its rows have their new values.
  RefreshInner();
}

engine::SceneObject* BaseDebugConstructionElement::AddLable(const std::string& title, TextGetter value) {
  // The getter is called here before the next line moves it away; in the other order it would be
  // empty.
  DebugLabel* label = _page->CreateLabel(title, value());
  _labels.emplace_back(label, std::move(value));
  return label->Owner();
}

engine::SceneObject* BaseDebugConstructionElement::AddLable(const std::string& title, const std::string& value) {
  // A fixed text is not remembered, as a refresh would have nothing to read again.
  return _page->CreateLabel(title, value)->Owner();
}

engine::SceneObject* BaseDebugConstructionElement::AddButton(TextGetter name, engine::Action<> click) {
  return _page->CreateButton(std::move(name), std::move(click))->Owner();
}

engine::SceneObject* BaseDebugConstructionElement::AddSeparator(const std::string& title) {
  return _page->CreateSeparator(title)->Owner();
}

engine::SceneObject* BaseDebugConstructionElement::AddTumbler(std::function<bool()> value, const std::string& caption,
                                                              engine::Action<> enable, engine::Action<> disable) {
  _tumblers.push_back(_page->CreateTumbler(std::move(value), caption, std::move(enable), std::move(disable)));
  return _tumblers.back()->Owner();
}

engine::SceneObject* BaseDebugConstructionElement::AddCounter(TextGetter value, engine::Action<> increase,
                                                              engine::Action<> decrease, const std::string& leftText,
                                                              const std::string& rightText) {
  _counters.push_back(
      _page->CreateCounter(std::move(value), std::move(increase), std::move(decrease), leftText, rightText));
  return _counters.back()->Owner();
}

// One that is asked for and appended meanwhile is left out.
void ConstructionDebugConfig::ForEachElement(const std::function<void(BaseDebugConstructionElement&)>& call) {
  // Goes by index because a call may append an element through GetConstructionElement, and the
  // growing vector would invalidate iterators. The element being called stays where it is, since
  // the vector holds only pointers. With 3 elements at the start, a fourth added by the second is
  // not visited.
  for (std::size_t i = 0, count = _constructionElements.size(); i < count; ++i) call(*_constructionElements[i]);
}

void ConstructionDebugConfig::InitConstructors(AbstractDebugModule& page, engine::Container& container) {
  ForEachElement([&](BaseDebugConstructionElement& element) {
    // Elements get the refresh of the whole config, so a change made in one also updates the rows
    // of the others.
    element.InitConstructors(page, {this, &ConstructionDebugConfig::Refresh});
    container.Inject(element);
  });
}

void ConstructionDebugConfig::Construct() {
  // Set before the loop, so WasConstructed is already true while the elements add their rows.
  _wasConstructed = true;
  ForEachElement(&BaseDebugConstructionElement::Construct);
}

void ConstructionDebugConfig::Refresh() {
  ForEachElement(&BaseDebugConstructionElement::Refresh);
}

}  // namespace Debug
