#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "engine/tween/sequence.h"

namespace App {

/// One of the moving pictures that the load screen may show.
class AbstractScreenPage : public engine::Component {
  REFLECTED(AbstractScreenPage)
 public:
  virtual void Show() = 0;
  virtual void Hide() = 0;
};

/// A page with a row of loading dots, which pop up one after another and vanish in the same order.
class DottedScreenPage : public AbstractScreenPage {
  REFLECTED(DottedScreenPage)
 protected:
  void ShowDots();
  void HideDots() { _dotsSequence.Kill(); }

  engine::Ref<engine::SceneObject> _root;  // everything that belongs to the page

 private:
  std::vector<engine::Ref<engine::SceneObject>> _dotsList;
  float _dotScaleTime = 0.2f;        // seconds in which a dot grows or shrinks
  float _dotScaleOffsetTime = 0.2f;  // and the pause before the next one

  engine::Sequence _dotsSequence;
};

}  // namespace App
