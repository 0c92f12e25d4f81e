#pragma once

#include "app/orders/order.h"
#include "tests/kit/fresh_saves.h"
#include "tests/kit/test_game.h"

namespace engine {
class Animator;
class Camera;
}  // namespace engine
namespace Village {
class Character;
class LineController;
}  // namespace Village

/// The real village on a device that has never seen the game.
class VillageGame : private FreshSaves, public TestGame, public engine::Tracked {
 public:
  enum class Visit { VeryFirst, FirstOfARun, Later };

  explicit VillageGame(engine::Engine::Options options = {});

  /// Opens it without a load screen, and runs its first frame.
  void Enter(Visit visit = Visit::Later);
  /// The same, back from the kitchen with this order of a giraffe's.
  void ComeBack(App::BurgerId burger, App::Order::OrderStatus status);

  /// Of the open scene, or of the process.
  template <class T>
  T& Service() {
    return *engine::Scenes::Current().Services().Resolve<T>();
  }
  engine::Camera& Camera();
  Village::LineController& Line();
  /// By the place at which it stood at the start, from 0.
  Village::Character& InLine(std::size_t place);

  // Fingers; places are shares of the screen.
  void Drag(engine::vec2 from, engine::vec2 to, int frames = 20);
  /// Two fingers on the ground change their distance by this factor.
  void Pinch(float factor);
};

/// Its animator, held still: the triggers that it is sent stay set, for the test to read.
engine::Animator& HeldAnimatorOf(const Village::Character& villager);
