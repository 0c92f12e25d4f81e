#pragma once

#include <limits>

#include "engine/objects/component.h"

namespace Kitchen::SceneParts::HotProcessing {

/// On a slice that tumbles: it comes to rest on a face, however it was thrown, and not on its edge.
class FlatSlice : public engine::Component {
  REFLECTED(FlatSlice)
 public:
  /// Frees it also when it is wedged for long: while all of them are stirred, nobody sees it tremble.
  void NeverStayWedged() { _seconds = std::numeric_limits<float>::infinity(); }

 protected:
  void OnFixedUpdate() override;

 private:
  float _leaning = 20;    // degrees by which it may lean on another one
  float _levelling = 9;   // share of the rest that it makes up in a second
  float _falling = 0.3f;  // metres a second; what is faster tumbles freely
  float _seconds = 0.5f;  // after its fall; what is wedged by then stays so, and doesn't tremble

  float _sinceFall = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing
