/*
 * Opens the village in a chosen saved state, finds its main objects and plays finger gestures on
 * it. Saves and orders are written before the scene opens, so that it starts with them. Gestures
 * turn shares of the screen into pixels and run a frame after each step.
 */
#include "tests/village/village_game.h"

#include "app/saves/saves_service.h"
#include "app/saves/session_service.h"
#include "engine/drawing/camera.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "gameplays/characters/character_visual.h"
#include "village/line/line_controller.h"
#include "village/villagers/character.h"

VillageGame::VillageGame(engine::Engine::Options options) : TestGame(With::GameResources, std::move(options)) {
  // A fixed seed makes random choices repeat from run to run.
  engine::SeedRandom(1);
  Open(R"({"objects": []})");
}

void VillageGame::Enter(Visit visit) {
  // Only the very first visit leaves the logo unmarked; the flag saved next is true for that visit
  // and for the first of a run.
  if (visit != Visit::VeryFirst) Service<App::SavesService>().MarkLogoAsCompleted();
  Service<App::SessionService>().SaveLogoData(visit != Visit::Later);
  OpenScene("Village");
  Frame();
}

void VillageGame::ComeBack(App::BurgerId burger, App::Order::OrderStatus status) {
  const App::OrdererInfo giraffe{App::CharacterTypeId::Giraffe, App::CharacterTypeVariantId::Regular};
  const auto order = std::make_shared<App::Order>(giraffe, App::KitchenId::Burger, static_cast<int>(burger));
  order->SetState(status);
  // Has to be in the holder before Enter opens the scene.
  Service<App::OrderHolder>().CurrentOrder = order;
  Enter();
}

engine::Camera& VillageGame::Camera() {
  return *Get<engine::Camera>("Camera");
}

Village::LineController& VillageGame::Line() {
  return *World().Find<Village::LineController>();
}

Village::Character& VillageGame::InLine(std::size_t place) {
  return *Line().Orderers().at(place).villager;
}

void VillageGame::Drag(engine::vec2 from, engine::vec2 to, int frames) {
  const engine::vec2 screen(engine::Screen::Size());
  engine::Input::PutFinger(1, from * screen);
  Frame();
  for (int frame = 1; frame <= frames; ++frame) {
    // Moves in even steps: from 0.5 to 0.3 in 20 frames, frame 10 is at 0.4.
    engine::Input::MoveFinger(1, glm::mix(from, to, float(frame) / float(frames)) * screen);
    Frame();
  }
  engine::Input::LiftFinger(1, to * screen);
  Frame();
}

void VillageGame::Pinch(float factor) {
  constexpr int kFrames = 10;
  const engine::vec2 screen(engine::Screen::Size()), first = screen * engine::vec2(0.3f, 0.05f);
  const auto second = [&](int frame) {
    // The distance starts at 15% of the width and changes by the same ratio each frame. With
    // factor 0.2 it is about 6.7% after 5 frames and 3% after 10.
    return first + engine::vec2(0.15f * screen.x * std::pow(factor, float(frame) / kFrames), 0);
  };
  engine::Input::PutFinger(1, first);
  engine::Input::PutFinger(2, second(0));
  Frame();
  for (int frame = 1; frame <= kFrames; ++frame) {
    engine::Input::MoveFinger(2, second(frame));
    Frame();
  }
  engine::Input::LiftFinger(1, first);
  engine::Input::LiftFinger(2, second(kFrames));
  Run(0.3f);
}

engine::Animator& HeldAnimatorOf(const Village::Character& villager) {
  // The animator stays disabled after the call, as nothing here enables it again.
  villager.Visual()->Animator().SetEnabled(false);
  return villager.Visual()->Animator();
}
