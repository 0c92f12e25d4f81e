#pragma once

#include "engine/container/services.h"
#include "engine/data/operation.h"
#include "ui/touch/abstract_touche_object.h"

namespace Sound {
class SoundManager;
}

namespace UI {

/// A button: it clicks audibly and then does its work.
class AbstractButton : public AbstractToucheObject {
  REFLECTED(AbstractButton)
 public:
  /// The work alone, without sound, whether the button is available or not.
  void SimulateClick() { ButtonAction(); }

 protected:
  void Presed() override { ButtonPressed(); }
  void Action() override;
  void Released() override {}

  virtual void ButtonPressed() {}
  virtual void ButtonAction() {}

 private:
  engine::Optional<Sound::SoundManager> _soundManager;
  bool _touchSound = true;
};

/// A button whose work is bound in data.
class UniversalButton : public AbstractButton {
  REFLECTED(UniversalButton)
 protected:
  void ButtonAction() override;

 private:
  std::vector<engine::Operation> _action;
};

}  // namespace UI
