#pragma once

#include "ui/touch/abstract_touche_object.h"

namespace UI {

/// A hidden button for developers: outside development builds, ten seconds of holding any of them unlocks them all.
class AbstractDebugActivationButton : public AbstractToucheObject {
  REFLECTED(AbstractDebugActivationButton)
 protected:
  void Presed() override;
  void Action() override;
  void Released() override {}

  virtual void Activation() = 0;

 private:
  inline static bool _enabled = false;
  double _pressedDateTime = 0;
};

}  // namespace UI
