/*
 * Waits for taps: the plain step makes one wait that ends it, while the choosing step makes one
 * for each thing and breaks all of them once one is picked.
 */
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(BaseTapGameplayStoryboard, BaseGameplayStoryboard, _settings)
REFLECT(AbstractTapGameplayStoryboard, BaseTapGameplayStoryboard)

void BaseTapGameplayStoryboard::AwaitTap(InputManager::InputItems items, engine::Action<> onTap) {
  GameplayController()->StartGameplay(std::move(onTap), {std::move(items), _settings});
}

void AbstractTapGameplayStoryboard::StartGameplay() {
  AwaitTap(Items(), EndCallback());
  CheckForSkip();
}

}  // namespace Kitchen
