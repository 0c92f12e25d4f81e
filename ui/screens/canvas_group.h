#pragma once

#include "engine/objects/component.h"

namespace UI {

/// Fades everything on and below its object as one. A group inside another one is as clear as both together.
class CanvasGroup : public engine::Component {
  REFLECTED(CanvasGroup)
 public:
  float Alpha() const { return _alpha; }
  void SetAlpha(float alpha);

 private:
  float _alpha = 1;
};

}  // namespace UI
