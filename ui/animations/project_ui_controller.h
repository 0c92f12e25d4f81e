#pragma once

#include "ui/animations/animation_element.h"

namespace UI {

/// The kitchen's back button, which is away while something is only to be watched.
class ProjectUIController : public engine::Component {
  REFLECTED(ProjectUIController)
 public:
  void Show(engine::Action<> callback = {}) { _backButtonElement->Show(std::move(callback)); }
  void Hide(engine::Action<> callback = {}) { _backButtonElement->Hide(std::move(callback)); }
  void ShowImmediate(engine::Action<> callback = {}) { _backButtonElement->ShowImmediate(std::move(callback)); }
  void HideImmediate(engine::Action<> callback = {}) { _backButtonElement->HideImmediate(std::move(callback)); }

 protected:
  void OnStart() override { HideImmediate(); }

 private:
  engine::Ref<AnimationElement> _backButtonElement;
};

}  // namespace UI
