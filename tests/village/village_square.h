#pragma once

#include <string>

#include "tests/kit/test_game.h"
#include "village/villagers/character.h"
#include "village/villagers/pools/characters_pool_controller.h"

/// The real square with its villagers' ground and pools, but no line and no cutscene. Nobody strolls until a test
/// starts the observers.
class VillageSquare : public TestGame {
 public:
  /// With more objects, written as in a scene and each after a comma.
  explicit VillageSquare(const std::string& more = {}, engine::Engine::Options options = {});

  /// An orderer of that species, standing there.
  Village::Character& Put(App::CharacterTypeId species, const engine::vec3& position);
  void StartObservers();

  Village::CharactersPoolController* pools;
};
