#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/action.h"
#include "engine/objects/object.h"

namespace engine {
class Container;
class SceneObject;
}  // namespace engine

namespace Debug {

class AbstractDebugModule;
class DebugBaseCounter;
class DebugBaseTumbler;
class DebugLabel;

/// One group of rows of the construction page.
class BaseDebugConstructionElement : public engine::DataObject {
  REFLECTED(BaseDebugConstructionElement)
 public:
  void InitConstructors(AbstractDebugModule& page, engine::Action<> pageRefreshAction);
  /// Adds its rows to the page.
  virtual void Construct() = 0;
  void Refresh();

 protected:
  using TextGetter = std::function<std::string()>;

  virtual void RefreshInner() {}
  void RefreshPage() { _pageRefreshAction(); }

  // Each gives the object of the new row. What comes from a getter is read again at every refresh.
  engine::SceneObject* AddLable(const std::string& title, TextGetter value);
  engine::SceneObject* AddLable(const std::string& title, const std::string& value);
  engine::SceneObject* AddButton(TextGetter name, engine::Action<> click);
  engine::SceneObject* AddSeparator(const std::string& title);
  engine::SceneObject* AddTumbler(std::function<bool()> value, const std::string& caption, engine::Action<> enable,
                                  engine::Action<> disable);
  engine::SceneObject* AddCounter(TextGetter value, engine::Action<> increase, engine::Action<> decrease,
                                  const std::string& leftText, const std::string& rightText);

 private:
  engine::Ref<AbstractDebugModule> _page;
  engine::Action<> _pageRefreshAction;
  std::vector<engine::Ref<DebugBaseCounter>> _counters;
  std::vector<engine::Ref<DebugBaseTumbler>> _tumblers;
  std::vector<std::pair<engine::Ref<DebugLabel>, TextGetter>> _labels;
};

/// A page of the debug panel that is put together in data. Its elements' settings can be read without the panel.
class ConstructionDebugConfig : public engine::Asset {
  REFLECTED(ConstructionDebugConfig)
 public:
  static constexpr bool kKept = true;

  const std::string& Header() const { return _header; }
  /// Whether the page has built its rows in this run.
  bool WasConstructed() const { return _wasConstructed; }

  void InitConstructors(AbstractDebugModule& page, engine::Container& container);
  void Construct();
  void Refresh();

  /// The first element of this class; when the page has none, a new one without rows and services.
  template <class T>
  T& GetConstructionElement() {
    for (const auto& element : _constructionElements) {
      if (T* found = dynamic_cast<T*>(element.get())) return *found;
    }
    return static_cast<T&>(*_constructionElements.emplace_back(std::make_unique<T>()));
  }

 private:
  void ForEachElement(const std::function<void(BaseDebugConstructionElement&)>& call);

  std::string _header = "Construction";
  std::vector<std::unique_ptr<BaseDebugConstructionElement>> _constructionElements;

  bool _wasConstructed = false;
};

}  // namespace Debug
