#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "kitchen/stations/hot/common/i_add_product.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class UniversalAnimatorHandler;
}
namespace Sound {
class AbstractSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// What the rigs that bring a plate, the jar and the salt have in common. Their clips move the tool marker inside the
/// custom parent, whose +z points to where the ingredient stood.
class AddingRig : public engine::Component, public IAddProductAnimation {
  REFLECTED(AddingRig)
 public:
  engine::Ref<engine::SceneObject> ToolWp() const override { return _toolWp; }
  engine::Ref<engine::SceneObject> CustomParentWp() const override { return _customParentWp; }
  engine::Ref<engine::SceneObject> RootWp() const override;
  engine::Ref<engine::SceneObject> Hand() const override { return _hand; }

 protected:
  static constexpr const char* TAdd = "t_addProduct";

  /// Unturned, at the start of its clips, and hidden.
  void PutAway();

  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

 private:
  engine::Ref<engine::SceneObject> _toolWp, _customParentWp;
  engine::Ref<engine::SceneObject> _hand;  // may be none
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
