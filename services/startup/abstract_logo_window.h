#pragma once

#include "engine/core/event.h"
#include "engine/objects/component.h"

namespace Logo::DefaultScreens {

/// One of the full screens that may come between the start of the game and the village. Each knows whether it is needed
/// and ends by itself.
class AbstractLogoWindow : public engine::Component {
  REFLECTED(AbstractLogoWindow)
 public:
  engine::Event<> OnEnd;

  virtual bool NeedToShow() const = 0;
  /// Not when a broken file has cost it its buttons.
  virtual bool CanBeAnswered() const { return true; }
  /// The last one stays on the screen when it has ended, until the next scene is there.
  virtual void Show(bool isLast);
  void End();
  /// Ends it without an answer.
  void Skip();
  bool WasShowed() const { return _wasShowed; }

 protected:
  /// When it ends, to keep what was answered.
  virtual void Hide() {}

  engine::Ref<engine::SceneObject> _window;

 private:
  bool _isLast = false;
  bool _wasShowed = false;
};

}  // namespace Logo::DefaultScreens
