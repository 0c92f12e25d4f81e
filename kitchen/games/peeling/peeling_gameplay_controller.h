#pragma once

#include "app/product_id.h"
#include "gameplays/common/abstract_gameplay_controller.h"

namespace Kitchen {
class GameplaysFactory;
}

namespace Gameplays::Peeling {

class PeelMainObject;

/// The child rubs the peel off a spinning onion, or taps it off.
class PeelingGameplayController : public AbstractGameplayController {
  REFLECTED(PeelingGameplayController)
 public:
  /// With no more than this fraction of the peel left, lifting the finger is enough.
  static constexpr float AutoCompletionPercent = 0.1f;

  /// Makes "[Peeling]" + the product and lets it fly in; the game is to be started in the same frame.
  void Init(Kitchen::ProductId productId);
  void Dispose(bool isHard) override;

 protected:
  void EndGameplayInner() override { Dispose(true); }

 private:
  engine::Injected<Kitchen::GameplaysFactory> _gameplaysFactory;
  engine::Ref<engine::SceneObject> _productRoot;
  engine::Ref<engine::SceneObject> _showWp;
  engine::Ref<engine::SceneObject> _hideWp;  // out of the picture
  float _progressOnClick = 0.2f;             // the fraction of all pieces that a tap knocks off

  engine::Ref<engine::SceneObject> _product;
  engine::Ref<PeelMainObject> _peelMainObject;
};

}  // namespace Gameplays::Peeling
