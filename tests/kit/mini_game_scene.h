#pragma once

#include "engine/container/container.h"
#include "gameplays/overlay/lined_tips.h"
#include "tests/kit/test_game.h"

/// Stands in for the overlay's arrows, and keeps the one that would be seen.
class TestTips : public engine::Component, public Kitchen::Overlay::ILinedTips {
  REFLECTED(TestTips)
 public:
  void Show(TipType type, float degrees, engine::Ref<engine::SceneObject>) override { shown = type, angle = degrees; }
  void Hide() override { shown.reset(); }

  std::optional<TipType> shown;
  float angle = 0;
};

/// A small scene with all that a mini-game needs around it: the game's services, the input manager and its gate, the
/// hint host, arrows, the settings button, and the objects of gameplays/gesture_games. Its camera stands a metre before
/// the origin and looks along z at it; the picture is 0.72 m high there, so a millimetre is a pixel.
class MiniGameScene : public TestGame {
 public:
  /// `objects` are further entries of the scene's list of objects.
  explicit MiniGameScene(const std::string& objects);
  ~MiniGameScene();

  template <class T>
  T* Service() {
    return engine::Scenes::Current().Services().Resolve<T>();
  }
  /// The first of the scene, switched off or not.
  template <class T>
  T* First() {
    return World().Find<T>(true);
  }
  /// Where an object is on the screen.
  engine::vec2 At(std::string_view name);
  /// An end callback that counts in `ends`.
  engine::Action<> CountEnd();

  // Each waits until its animation is over.
  void OpenSettings();
  void CloseSettings();

  int ends = 0;

 private:
  engine::Tracked _life;
};
