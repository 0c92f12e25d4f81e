#pragma once

#include <string>

#include "engine/platform/input.h"
#include "engine/text/text.h"
#include "tests/kit/test_game.h"

// What a grown-up does at the parental gate, by real touches.

/// Reads the sum from the screen.
inline int SumAtTheGate(TestGame& game) {
  const engine::Text* label = game.Get<engine::Text>("Question");
  if (!label) return 0;
  const std::string question = label->GetText();
  return question.front() + question.back() - 2 * '0';
}

inline void HoldTheGatesButton(TestGame& game, float seconds) {
  const engine::SceneObject* button = game.Find("GoOnButton");
  if (!button) return;
  const engine::vec2 place = game.PlaceOf(*button);
  engine::Input::PutFinger(1, place);
  game.Run(seconds);
  engine::Input::LiftFinger(1, place);
  game.Run(0.1f);
}

inline void PassTheGate(TestGame& game) {
  game.Tap("Answer" + std::to_string(SumAtTheGate(game)));
  HoldTheGatesButton(game, 2.2f);
  game.Run(1.5f);
}
