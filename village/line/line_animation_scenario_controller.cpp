/*
 * Plays the scenes of the burger house line as routines that call on the villagers' abilities and
 * wait fixed times between the steps. Init has to come before Play, since it supplies the line and
 * the callback that creates an order. The greeting leads into the default scenario, which starts
 * the order and a pastime loop for each villager behind the front one. The reward sends the front
 * one off to eat while the rest move up, after which the new front one orders. The routines run
 * side by side and share the line, the last pastime and the count of those still moving up.
 */
#include "village/line/line_animation_scenario_controller.h"

#include <ranges>
#include <stdexcept>

#include "app/helpers/list_extensions.h"
#include "app/loading/loadscreen_manager.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "village/cutscenes/entering_cutscene.h"
#include "village/villagers/abilities/animation_ability.h"
#include "village/villagers/abilities/dispose_ability.h"
#include "village/villagers/abilities/move_abilities.h"
#include "village/villagers/abilities/order_abilities.h"
#include "village/villagers/character.h"
#include "village/zones/interaction_point.h"

namespace Village {

using engine::Ref;
using engine::Routine;
using engine::Wait;

namespace {

// Half a turn and 15 degrees more about y. Init sets it at once, and FaceTheChild turns the cook
// back to it.
constexpr engine::vec3 kCookAtRest{0, 195, 0};  // Euler angles

// A walk may take this long: villagers make a metre a second, but have to go round things.
constexpr float kPatienceSeconds = 6, kPatienceSecondsPerMetre = 3;

// There is no check for a missing ability here or in RotationOf, so whoever is passed in must have
// it.
AnimationAbility& AnimationOf(const Character& villager) {
  return *villager.GetAbility<AnimationAbility>();
}

RotationAbility& RotationOf(const Character& villager) {
  return *villager.GetAbility<RotationAbility>();
}

void TurnAsItsPlace(const LineEntry& entry) {
  RotationOf(*entry.villager).Rotate(entry.place->Owner()->LocalRotation());
}

}  // namespace

REFLECT(LineAnimationScenarioController, Component, _loadscreenManager, _cook, _menuPoint, _nearChairPoint,
        _onChairPoint, _outPoint, _cutscene)

void LineAnimationScenarioController::Init(Line line, CreateOrder createOrder) {
  using Self = LineAnimationScenarioController;
  _lineCharacters = std::move(line);
  _createOrderDelegate = std::move(createOrder);
  // IdleScenario leaves the last pick out of the draw, so this list needs at least two entries;
  // with these six, five remain.
  _idleActions = {&Self::LookAtMenuAction, &Self::SniffFlower, &Self::Dance,
                  &Self::ShakeOff,         &Self::KickRock,    &Self::OneCharacterTalkAction};
  if (_cook) RotationOf(*_cook).RotateImmediate(engine::FromEuler(kCookAtRest));
}

void LineAnimationScenarioController::Play(Scenario scenario) {
  switch (scenario) {
    // No pastimes are started for this one: MoveUp does that once the whole line has arrived.
    case Scenario::Complete:
      return FinishBurgerAction();
    case Scenario::FirstEnter:
      Start(FirstIntroScenario());
      return;
    case Scenario::Default:
      Start(OrderAction());
      return StartSeparateIdleScenario();
  }
  // Reached only by a number outside the enumeration, such as 3 cast to Scenario.
  throw std::out_of_range(engine::Concat("scenario: ", static_cast<int>(scenario)));
}

// The greeting.

Routine LineAnimationScenarioController::FirstIntroScenario() {
  // A copy is shuffled, because the order of the real line decides who is served first.
  Line shuffled = _lineCharacters;
  App::ListExtensions::Shuffle(shuffled);
  if (_cook) AnimationOf(*_cook).GreetingsAnimation();
  engine::RunningRoutine lastHello;
  for (const LineEntry& entry : shuffled) {
    lastHello = Start(OneCharacterHelloSequence(entry));
    co_await Wait::Seconds(0.2f);
  }
  // The hellos are equally long and start 0.2 seconds apart, so the last one started is also the
  // last to end. With three villagers they start at 0, 0.2 and 0.4 seconds, and the wait is over
  // at about 1.9.
  co_await lastHello;
  Play(Scenario::Default);
}

Routine LineAnimationScenarioController::OneCharacterHelloSequence(LineEntry entry) {
  AnimationOf(*entry.villager).GreetingsAnimation();
  co_await Wait::Seconds(1.5f);
  TurnAsItsPlace(entry);
}

// The order.

Routine LineAnimationScenarioController::OrderAction() {
  if (_lineCharacters.empty()) co_return;
  const Ref<Character> orderer = _lineCharacters.front().villager;
  FaceEachOther(*orderer);
  if (_cutscene) _cutscene->ReactAtReactionActionScenarioStarted();
  co_await Wait::Seconds(0.3f);

  // This must come before ShowBubble: the callback, LineController::CreateOrder, gives the bubble
  // its preview. It also arms the button, so the child can tap from here on, while the scene still
  // plays.
  _createOrderDelegate(*orderer);
  orderer->GetAbility<BubbleAbility>()->ShowBubble();
  if (_cutscene) _cutscene->ReactAtCharacterBubbleShowed();
  AnimationOf(*orderer).Talk(true);
  co_await Wait::Seconds(1);
  if (_cook) AnimationOf(*_cook).RecordOrder(true);
  co_await Wait::Seconds(2);

  AnimationOf(*orderer).Talk(false);
  FaceTheChild(*orderer);
  co_await Wait::Seconds(1);
  AnimationOf(*orderer).HappyJump();
  co_await Wait::Seconds(2);
  if (_cook) AnimationOf(*_cook).RecordOrder(false);
  co_await Wait::Seconds(0.5f);
  if (_cook) AnimationOf(*_cook).WaveHands();

  // The two wait for the child, for as long as it takes.
  for (;;) {
    co_await Wait::Seconds(5);
    // An even chance at each round: a look at each other, which makes the round 7.5 seconds long,
    // or a hungry fall, which makes it 7.
    if (engine::RandomFloat(0, 1) > 0.5f) {
      FaceEachOther(*orderer);
      co_await Wait::Seconds(2);
      FaceTheChild(*orderer);
      co_await Wait::Seconds(0.5f);
    } else {
      AnimationOf(*orderer).HungryFall();
      if (_cook) AnimationOf(*_cook).CookWaveHands();
      co_await Wait::Seconds(2);
    }
  }
}

// Without a cook there is nobody to turn to, and the orderer keeps its direction.
void LineAnimationScenarioController::FaceEachOther(Character& orderer) {
  if (!_cook) return;
  RotationOf(orderer).Rotate(*_cook->Root());
  RotationOf(*_cook).Rotate(*orderer.Root());
}

void LineAnimationScenarioController::FaceTheChild(Character& orderer) {
  RotationOf(orderer).RotateToTheCamera();
  if (_cook) RotationOf(*_cook).Rotate(engine::FromEuler(kCookAtRest));
}

// The reward.

Routine LineAnimationScenarioController::FinishAction() {
  if (_lineCharacters.empty()) co_return;
  // Held by its own reference, because MoveLineAction takes this villager out of the line long
  // before the routine is done with it.
  const Ref<Character> orderer = _lineCharacters.front().villager;
  // The burger is in hand before the wait for the load screen, so it is already there when the
  // screen goes.
  orderer->GetAbility<GrabAbility>()->TakeFood();
  AnimationOf(*orderer).TakeBurger();
  while (_loadscreenManager && _loadscreenManager->IsLoadScreenShowed()) co_await Wait::NextFrame();

  // Started and not awaited yet, so that the line closes up while the orderer is still on its way
  // to the chair.
  const engine::RunningRoutine toTheChair = Start(Walk(orderer, _nearChairPoint->Position()));
  MoveLineAction();
  co_await Wait::Seconds(0.5f);
  co_await toTheChair;
  RotationOf(*orderer).Rotate(_nearChairPoint->LocalRotation());
  co_await Wait::Seconds(1);

  AnimationOf(*orderer).Sit(true, *_onChairPoint);
  co_await Wait::Seconds(0.5f);
  AnimationOf(*orderer).Eat();
  AnimationOf(*orderer).ChangeWalkType();
  co_await Wait::Seconds(4);
  orderer->GetAbility<GrabAbility>()->DisableFood();
  co_await Wait::Seconds(1);

  AnimationOf(*orderer).Sit(false, *_nearChairPoint);
  AnimationOf(*orderer).ShakeOff();
  co_await Wait::Seconds(4.5f);
  // Walk ends even if the way is blocked, so the villager is sure to be disposed of, and only once
  // it is at the out point.
  co_await Walk(orderer, _outPoint->Position());
  orderer->GetAbility<DisposeAbility>()->Dispose();
}

// The line must not be empty, which FinishAction has checked. If the one who leaves was alone,
// nobody moves up and no new order starts.
void LineAnimationScenarioController::MoveLineAction() {
  const Line before = _lineCharacters;
  _lineCharacters.erase(_lineCharacters.begin());
  // Set before the first MoveUp starts, since each of them counts it down.
  _stillMovingUp = _lineCharacters.size();
  // Each one heads for the old place of the one before, read from the copy because the line itself
  // has already shifted. Of A, B and C, B goes to A's place as the new front and C to B's, with
  // the count at 2.
  for (std::size_t i = 1; i < before.size(); ++i) Start(MoveUp(before[i].villager, before[i - 1].place, i == 1));
}

Routine LineAnimationScenarioController::MoveUp(Ref<Character> mover, Ref<InteractionPoint> place, bool toTheFront) {
  co_await Walk(mover, place->GetClosestPosition());
  if (toTheFront) {
    // The front one needs no turn to its place, as the order begins by turning it to the cook.
    Start(OrderAction());
  } else {
    TurnAsItsPlace({place, mover});  // or the child would see only backs
  }
  // The last to arrive starts the pastimes for all behind the front. If each arrival did so, a
  // villager would get several loops at once.
  if (--_stillMovingUp == 0) StartSeparateIdleScenario();
}

Routine LineAnimationScenarioController::Walk(Ref<Character> villager, engine::vec3 goal) {
  // The flag is shared with the callback, which may still be called after this routine has given
  // up and its locals are gone.
  const auto arrived = std::make_shared<bool>(false);
  villager->GetAbility<MoveAbility>()->MoveTo(goal, {this, [arrived] { *arrived = true; }});
  const float distance = glm::distance(villager->Root()->Position(), goal);
  // The distance is a straight line, hence the ample allowance: for 4 metres it is 6 + 3 * 4 = 18
  // seconds, where an unhindered walk takes about 4.
  const double deadline = engine::Time::Now() + kPatienceSeconds + kPatienceSecondsPerMetre * distance;
  while (!*arrived && engine::Time::Now() < deadline) co_await Wait::NextFrame();
  if (!*arrived) villager->GetAbility<MoveAbility>()->WarpTo(goal);
}

// Passing the time.

void LineAnimationScenarioController::StartSeparateIdleScenario() {
  // The front one is skipped because OrderAction directs it. A line of one or none starts nothing.
  for (const LineEntry& entry : _lineCharacters | std::views::drop(1)) Start(IdleScenario(entry.villager));
}

Routine LineAnimationScenarioController::IdleScenario(Ref<Character> villager) {
  for (;;) {
    co_await Wait::Seconds(engine::RandomFloat(MinAnimationInterval, MaxAnimationInterval));
    std::vector<IdleAction> candidates = _idleActions;
    // The last pastime is shared by the whole line, so two picks in a row are never the same, even
    // by different villagers. At first it is null and nothing is removed.
    std::erase(candidates, _previousIdleAction);
    const IdleAction pick = _previousIdleAction = App::ListExtensions::GetRandomItem(candidates);
    // Awaited, so the pause before the next pastime counts from the end of this one.
    co_await (this->*pick)(AnimationOf(*villager), RotationOf(*villager));
  }
}

Routine LineAnimationScenarioController::LookAtMenuAction(AnimationAbility& animation, RotationAbility& rotation) {
  rotation.Rotate(*_menuPoint);
  co_await Wait::Seconds(0.5f);
  animation.LookAtMenu();
  co_await Wait::Seconds(5);
  rotation.Rotate(_lineCharacters.at(1).place->Owner()->LocalRotation());
  co_await Wait::Seconds(0.5f);
}

// In this and the next pastimes, the wait keeps IdleScenario from picking another while the
// animation plays.
Routine LineAnimationScenarioController::SniffFlower(AnimationAbility& animation, RotationAbility&) {
  animation.SniffFlower();
  co_await Wait::Seconds(7);
}

Routine LineAnimationScenarioController::Dance(AnimationAbility& animation, RotationAbility&) {
  animation.Dance();
  co_await Wait::Seconds(6);
}

Routine LineAnimationScenarioController::ShakeOff(AnimationAbility& animation, RotationAbility&) {
  animation.ShakeOff();
  co_await Wait::Seconds(3.5f);
}

Routine LineAnimationScenarioController::KickRock(AnimationAbility& animation, RotationAbility&) {
  animation.KickRock();
  co_await Wait::Seconds(1.5f);
}

Routine LineAnimationScenarioController::OneCharacterTalkAction(AnimationAbility& animation, RotationAbility&) {
  animation.Talk(true);
  co_await Wait::Seconds(2);
  // Talking is switched on and off, so it has to be ended here or it would go on into the next
  // pastime.
  animation.Talk(false);
}

Routine LineAnimationScenarioController::TalkAction() {
  // The chat uses entries 2 and 3, so a line of fewer than four has no pair for it.
  if (_lineCharacters.size() < 4) co_return;
  // Copies, since the line may move up during the waits below.
  const LineEntry first = _lineCharacters[2], second = _lineCharacters[3];
  const auto chat = [](const LineEntry& entry, bool talks, bool hears) {
    AnimationOf(*entry.villager).Talk(talks);
    AnimationOf(*entry.villager).Hear(hears);
  };
  RotationOf(*first.villager).Rotate(*second.villager->Root());
  RotationOf(*second.villager).Rotate(*first.villager->Root());
  co_await Wait::Seconds(0.5f);
  chat(first, true, false);
  chat(second, false, true);
  co_await Wait::Seconds(2);
  // The roles swap after 2 seconds: the one who talked now hears. Both states are cleared for the
  // two of them when they laugh.
  chat(first, false, true);
  chat(second, true, false);
  co_await Wait::Seconds(2);
  for (const LineEntry& entry : {first, second}) {
    AnimationOf(*entry.villager).Laught();
    chat(entry, false, false);
  }
  co_await Wait::Seconds(2);
  TurnAsItsPlace(first);
  TurnAsItsPlace(second);
}

}  // namespace Village
