#pragma once

#include <functional>
#include <string>
#include <vector>

#include "debug/panel/debug_factory.h"
#include "debug/panel/debug_rows.h"
#include "engine/core/event.h"

namespace engine {
class CanvasRect;
}

namespace Debug {

class DebugPanel;

/// Something of the debug panel that holds a list of rows.
class AbstractScrollableObject : public engine::Component {
  REFLECTED(AbstractScrollableObject)
 public:
  void AddItem(engine::SceneObject* row);
  const std::vector<engine::Ref<engine::CanvasRect>>& Items() const { return _items; }
  /// Its width in the vertical layout, else its height.
  float GetItemLength(const engine::CanvasRect& row) const;

 protected:
  virtual engine::SceneObject* RootObject() const = 0;

  engine::Injected<DebugPanel> _debugPanel;
  engine::Injected<DebugFactory> _debugFactory;

 private:
  std::vector<engine::Ref<engine::CanvasRect>> _items;
};

/// One page of the debug panel. It builds its rows once, and refreshes them itself. Data keeps it under an inactive
/// object: it is created when the panel first opens, and its frame hooks run only while it is shown.
class AbstractDebugModule : public AbstractScrollableObject {
  REFLECTED(AbstractDebugModule)
 public:
  using ButtonLabelGetter = std::function<std::string()>;

  engine::Event<> OnShow;
  engine::Event<> OnHide;

  virtual std::string ModuleName() const = 0;
  /// What holds its rows.
  virtual engine::CanvasRect* Parent() const;
  void Init();
  virtual void Show();
  virtual void Hide();

  // Each adds a row at the end of the page.
  DebugBaseButton* CreateButton(const std::string& label, engine::Action<> action);
  DebugBaseButton* CreateButton(ButtonLabelGetter label, engine::Action<> action);
  DebugLabel* CreateLabel(const std::string& title, const std::string& text = "");
  DebugSeparatorLabel* CreateSeparator(const std::string& title);
  DebugBaseDropDown* CreateDropDown(DebugBaseDropDown::Options options, int index);
  DebugBaseTumbler* CreateTumbler(std::function<bool()> getter, const std::string& caption, engine::Action<> enable,
                                  engine::Action<> disable);
  template <class Getter>
  DebugBaseCounter* CreateCounter(Getter getter, engine::Action<> increase, engine::Action<> decrease,
                                  const std::string& leftText, const std::string& rightText) {
    DebugBaseCounter* counter = _debugFactory->CreateBaseCounter();
    counter->Init(std::move(getter), std::move(increase), std::move(decrease));
    counter->SetLeftButtonText(leftText);
    counter->SetRightButtonText(rightText);
    return Added(counter);
  }

 protected:
  virtual void InitInner() = 0;
  engine::SceneObject* RootObject() const override;

 private:
  template <class Row>
  Row* Added(Row* row) {
    AddItem(row->Owner());
    return row;
  }

  engine::Ref<engine::CanvasRect> _parent;  // set in data by a module that brings its own controls
};

}  // namespace Debug
