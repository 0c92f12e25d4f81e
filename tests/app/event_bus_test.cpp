/*
 * Tests the event bus of a scene object. Prop owns the bus, and each Part beside it subscribes to
 * it by the path "." and is then called for the interfaces that it implements. What the parts hear
 * is gathered in one text, which shows both who was called and in which order.
 */
#include "app/events/event_bus.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "app/events/abstract_event_bus_observer.h"
#include "engine/data/codecs.h"
#include "tests/kit/test_game.h"

namespace EventBusTest {

using namespace Quillet::Core;
using EventSystem::Handlers::IInitHandler;
using EventSystem::Handlers::IPauseHandler;

// Shared by all parts. The test mostly reads it with std::exchange, which empties it for the next
// step.
std::string heard;

class Prop : public engine::Component, public EventSystem::IEventBusKeeper {
  REFLECTED(Prop)
 public:
  EventSystem::EventBus& EventBus() override { return _eventBus; }

 private:
  EventSystem::EventBus _eventBus;
};
REFLECT(Prop, Component)

/// Says its name. One without a name fails; one that pauses stops listening.
class Part : public EventBusObservers::AbstractEventBusObserver, public IInitHandler, public IPauseHandler {
  REFLECTED(Part)
 public:
  void Init() override {
    // The bus has to catch this, or the parts after the nameless one would hear nothing.
    if (_name.empty()) throw std::runtime_error("no name");
    heard += _name;
  }
  void Pause() override {
    heard += "pause " + _name;
    // Leaves the bus while the event is still being raised, so the bus must bear a change of its
    // subscribers then.
    DoUnsubscribe();
  }
  void Unpause() override {}

 private:
  std::string _name;
};
REFLECT(Part, AbstractEventBusObserver, _name)

template <class Subscriber>
constexpr bool kMaySubscribe = requires(EventSystem::EventBus bus, Subscriber* subscriber) {
  // Asks at compile time whether the call is allowed, so a refusal can be tested without breaking
  // the build.
  bus.Subscribe(subscriber);
};
static_assert(kMaySubscribe<Part>);
static_assert(!kMaySubscribe<IInitHandler>, "the bus could not tell when it is gone");

TEST(EventBus, ThePartsOfAPropHearWhatTheyHandle) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Ball", "components": [{"type": "EventBusTest.Prop"},
      {"type": "EventBusTest.Part", "_eventBusHandler": "."},
      {"type": "EventBusTest.Part", "_eventBusHandler": ".", "_name": "a"},
      {"type": "EventBusTest.Part", "_eventBusHandler": ".", "_name": "b"}]}]})");
  EventSystem::EventBus& bus = game.Get<Prop>("Ball")->EventBus();
  const auto init = [](IInitHandler& handler) { handler.Init(); };
  bus.RaiseEvent<IInitHandler>(init);
  EXPECT_TRUE(game.log.Saw("no name"));
  EXPECT_EQ(std::exchange(heard, ""), "ab");
  // No part handles this one, and raising it is simply without effect.
  bus.RaiseEvent<EventSystem::Handlers::IBreakHandler>([](auto& handler) { handler.Break(); });

  bus.RaiseEvent<IPauseHandler>([](IPauseHandler& handler) { handler.Pause(); });
  // The nameless part comes first and adds only "pause ", hence the word twice in a row.
  EXPECT_EQ(std::exchange(heard, ""), "pause pause apause b");
  bus.RaiseEvent<IInitHandler>(init);
  EXPECT_EQ(heard, "");
  // Switching the object off and on subscribes its parts again after they have left the bus.
  game.Find("Ball")->SetActive(false);
  game.Find("Ball")->SetActive(true);
  game.Find("Ball")->Components()[1]->SetEnabled(false);
  bus.RaiseEvent<IInitHandler>(init);
  EXPECT_EQ(std::exchange(heard, ""), "ab");
}

}  // namespace EventBusTest
