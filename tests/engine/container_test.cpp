/*
 * Checks how the container builds services, fills them into components and plain objects, runs
 * their hooks and lets them go. Installers in a scene, or a test through the process's container,
 * bind types, and opening the scene then injects the fields listed in REFLECT. Hooks write words
 * into the shared list behind Calls, and the tests compare it to prove the order. Since that list
 * outlives a test, those that compare it clear it first.
 */
#include <gtest/gtest.h>

#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "tests/kit/test_game.h"

namespace test {

using namespace engine;

class ISpeaker {
 public:
  virtual ~ISpeaker() = default;
  virtual std::string Word() const = 0;
};

// A function with a static inside, so the list exists whenever a hook writes to it. It must also
// outlive the TestGame, because some words are written while the game is being torn down.
std::vector<std::string>& Calls() {
  static std::vector<std::string> calls;
  return calls;
}

class Voice;

// Sound and Voice need each other. Neither can be complete before the other exists, so the fields
// are filled in after construction and not through constructors.
class Sound : public Service, public ISpeaker, public IInitializable {
  REFLECTED(Sound)
 public:
  using Interfaces = Contracts<ISpeaker, IInitializable>;
  std::string Word() const override { return "sound"; }
  void Initialize() override { Calls().push_back("sound"); }
  Injected<Voice> voice;
};

class Voice : public Service, public ISpeaker, public IInitializable, public IDisposable {
  REFLECTED(Voice)
 public:
  using Interfaces = Contracts<ISpeaker, IInitializable, IDisposable>;
  std::string Word() const override { return "voice"; }
  void Initialize() override { Calls().push_back("voice"); }
  void Dispose() override { Calls().push_back("voice disposed"); }
  Injected<Sound> sound;
  // Nothing binds an Installer, so this stays empty. Unlike an Injected field, an Optional one may
  // do so.
  Optional<Installer> missing;
};
REFLECT(Sound, Service, voice)
REFLECT(Voice, Service, sound, missing)

class Listener : public Component {
  REFLECTED(Listener)
 public:
  void OnInjected() { Calls().push_back("injected"); }
  std::vector<Injected<ISpeaker>> speakers;
  Injected<ISpeaker, "loud"> loud;
  Argument<int> volume = 5;

 protected:
  void OnCreate() override { Calls().push_back("created"); }
};
REFLECT(Listener, Component, speakers, loud, volume)

struct Ring {
  int times = 0;
};

class SceneSounds : public Installer {
  REFLECTED(SceneSounds)
 public:
  // The named Voice is an object of its own beside the first one, so ISpeaker has three bindings
  // and "voice" is initialised twice. The order of -5 puts Sound before both, although it is bound
  // later. The signal is declared here, before anyone subscribes to it.
  void InstallBindings(Container& container) override {
    container.BindInterfacesAndSelf<Voice>().Id("");
    container.BindInterfacesAndSelf<Sound>();
    container.BindTo<ISpeaker, Voice>().Id("loud");
    container.SetOrder<Sound>(-5);
    container.Resolve<SignalBus>()->Declare<Ring>();
  }
};
REFLECT(SceneSounds, Installer)

TEST(Container, ServicesFindEachOtherAndRunTheirHooksInOrder) {
  Calls().clear();
  {
    TestGame game;
    game.Open(R"({"objects": [{"name": "Ear", "components": [{"type": "test.Listener"}]},
        {"name": "Installer", "components": [{"type": "test.SceneSounds"}]}]})");
    Container& services = Scenes::Current().Services();
    EXPECT_EQ(services.Resolve<Sound>()->voice->sound.Get(), services.Resolve<Sound>());
    EXPECT_FALSE(services.Resolve<Voice>()->missing);
    const Listener* ear = game.Get<Listener>("Ear");
    ASSERT_EQ(ear->speakers.size(), 3u);
    // The list follows the order of the bindings: voice, sound and then the named one.
    EXPECT_EQ(ear->speakers[0]->Word() + ear->speakers[1]->Word(), "voicesound");
    EXPECT_EQ(ear->loud.Get(), ear->speakers[2].Get());
    EXPECT_EQ(*ear->volume, 5);
    // Injection, creation hooks, then the services' hooks by order number.
    EXPECT_EQ(Calls(), (std::vector<std::string>{"injected", "created", "sound", "voice", "voice"}));

    // The int among the arguments goes to volume. The bool has no field that asks for it and
    // changes nothing.
    const Listener* louder = services.AddComponent<Listener>(*game.Find("Ear"), Arguments(11, true));
    EXPECT_EQ(*louder->volume, 11);

    int rung = 0;
    SignalBus* bus = services.Resolve<SignalBus>();
    const Action<const Ring&> count{louder, [&](const Ring& ring) { rung += ring.times; }};
    bus->Subscribe<Ring>(count);
    bus->Fire(Ring{2});
    // The same Action object that subscribed is needed to unsubscribe. The second signal then adds
    // nothing, and the count stays at 2.
    bus->Unsubscribe<Ring>(count);
    bus->Fire(Ring{2});
    EXPECT_EQ(rung, 2);
  }
  EXPECT_EQ(Calls().back(), "voice disposed");
}

TEST(Container, PlainObjectsMayJoinTheTicks) {
  struct Knife : DataObject, ITickable {
    void Tick() override { ++ticks; }
    int ticks = 0;
  };
  TestGame game;
  game.Open(R"({"objects": []})");
  Container& services = Scenes::Current().Services();
  Knife left;
  auto gone = std::make_unique<Knife>();
  services.AddTick(&left);
  services.AddTick(gone.get());
  game.Frame();
  EXPECT_EQ(gone->ticks, 1);
  // The knife is destroyed without RemoveTick. The container must notice this by itself and not
  // call it in the next frame.
  gone.reset();
  game.Frame();
  services.RemoveTick(&left);
  game.Frame();
  EXPECT_EQ(left.ticks, 2);

  struct Cook : DataObject, ITickable {
    void Tick() override { Scenes::Current().Services().RemoveTick(knife); }
    Knife* knife;
  };
  Cook cook;
  cook.knife = &left;
  // The cook joins before the knife, so its tick comes first in the round and takes out an entry
  // whose turn is still ahead.
  services.AddTick(&cook);
  services.AddTick(&left);
  game.Frame();
  EXPECT_EQ(left.ticks, 2) << "taken out in the middle of a round";
}

/// Writes on its last day what the scene told it before.
class Diary : public Service, public IDisposable {
  REFLECTED(Diary)
 public:
  using Interfaces = Contracts<IDisposable>;
  void Dispose() override { Calls().push_back("diary closed"); }
};
REFLECT(Diary, Service)

class Writer : public Component {
  REFLECTED(Writer)
 protected:
  void OnDisable() override { Calls().push_back("last words"); }
};
REFLECT(Writer, Component)

TEST(Container, TheProcessesServicesEndAfterTheScene) {
  Calls().clear();
  {
    TestGame game;
    // Bound in the process's container and not by an installer, so the diary belongs to no scene.
    // The writer's OnDisable runs as the scene ends, and the diary must still be open then.
    game.Engine().Services().BindInterfacesAndSelf<Diary>();
    game.Open(R"({"objects": [{"name": "Writer", "components": [{"type": "test.Writer"}]}]})");
  }
  EXPECT_EQ(Calls(), (std::vector<std::string>{"last words", "diary closed"}));
}

class Phrase : public DataObject {
  REFLECTED(Phrase)
 public:
  Injected<Voice> voice;
};
REFLECT(Phrase, DataObject, voice)

class Book : public Component {
  REFLECTED(Book)
 public:
  std::unique_ptr<Phrase> title;
  std::vector<std::unique_ptr<Phrase>> pages;
  std::map<std::string, std::unique_ptr<Phrase>> notes;
};
REFLECT(Book, Component, title, pages, notes)

TEST(Container, AServiceThatWasNeverFilledInOrIsGoneThrowsItsName) {
  // One handle is never filled and the other outlives its service, which ends with the inner
  // block. Both count as empty, and using them throws an error that names the missing type where a
  // bare pointer would crash.
  Injected<Voice> forgotten, gone;
  {
    Voice voice;
    gone = &voice;
    EXPECT_EQ(gone->Word(), "voice");
  }
  for (const Injected<Voice>& service : {forgotten, gone}) {
    EXPECT_FALSE(service);
    try {
      service->Word();
      ADD_FAILURE() << "it was used";
    } catch (const std::logic_error& error) {
      EXPECT_NE(std::string(error.what()).find("test.Voice"), std::string::npos) << error.what();
    }
  }
}

// Injection follows owning pointers out of the component: a single one, those in a list and those
// in a map.
TEST(Container, PlainObjectsInsideAComponentGetTheirServicesToo) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Installer", "components": [{"type": "test.SceneSounds"}]},
      {"name": "Book", "components": [{"type": "test.Book", "title": {}, "pages": [{}, {}],
        "notes": {"end": {}}}]}]})");
  const Book& book = *game.Get<Book>("Book");
  const Voice* voice = Scenes::Current().Services().Resolve<Voice>();
  EXPECT_EQ(book.title->voice.Get(), voice);
  EXPECT_EQ(book.pages.back()->voice.Get(), voice);
  EXPECT_EQ(book.notes.at("end")->voice.Get(), voice);
}

TEST(Container, AnInstanceThatLacksTheWantedPartGoes) {
  TestGame game;
  Resources::AddData("cup", "{}");
  game.Open(R"({"objects": []})");
  // The cup has no Writer, so the caller gets nothing to hold and couldn't clean up. The container
  // destroys the instance itself, and after a frame it can't be found any more.
  EXPECT_FALSE(Scenes::Current().Services().Instantiate<Writer>("cup"));
  game.Frame();
  EXPECT_FALSE(game.Find("cup"));
}

class Clock : public Component, public ITickable, public IDisposable {
  REFLECTED(Clock)
 public:
  using Interfaces = Contracts<ITickable, IDisposable>;
  void Tick() override { Calls().push_back("tick"); }
  void Dispose() override { Calls().push_back("clock stopped"); }
};
REFLECT(Clock, Component)

TEST(Container, AServiceWithoutItsTemplateIsMadeBare) {
  Calls().clear();
  TestGame game;
  Resources::AddData("cup", "{}");
  Container& services = game.Engine().Services();
  // The cup contains no Clock and the second binding has no template at all. In both cases a Clock
  // is made on its own and the log tells of it. Both still run after a second scene has opened,
  // since the process owns them.
  services.BindInterfacesAndSelf<Clock>().FromTemplate("cup");
  services.Bind<Clock>().Id("kitchen").FromTemplate(Ref<Template>());
  game.Open(R"({"objects": []})");
  game.Open(R"({"objects": []})");
  EXPECT_TRUE(services.Resolve<Clock>()->IsRunning());
  EXPECT_TRUE(services.Resolve<Clock>("kitchen")->IsRunning());
  EXPECT_FALSE(Calls().empty());
  EXPECT_TRUE(game.log.Saw("test.Clock is made bare"));
}

// Binds a component that already stands in the scene, so its life is the object's and not the
// container's.
class ClockInstaller : public Installer {
  REFLECTED(ClockInstaller)
 public:
  void InstallBindings(Container& container) override {
    container.BindInterfacesAndSelf<Clock>().From(Owner()->Get<Clock>());
  }
};
REFLECT(ClockInstaller, Installer)

TEST(Container, AServiceOfTheSceneMayBeDestroyedBeforeItsEnd) {
  Calls().clear();
  TestGame game;
  game.Open(
      R"({"objects": [{"name": "Wall", "components": [{"type": "test.Clock"}, {"type": "test.ClockInstaller"}]}]})");
  EXPECT_TRUE(Scenes::Current().Services().TryResolve<Clock>());
  // The clock goes before the scene does. It ticks once in all, can't be resolved afterwards, and
  // isn't disposed when the scene ends, so "clock stopped" is missing from the list.
  World::Destroy(game.Find("Wall"));
  game.Frame();
  game.Frame();
  EXPECT_FALSE(Scenes::Current().Services().TryResolve<Clock>());
  game.Open(R"({"objects": []})");
  EXPECT_EQ(Calls(), std::vector<std::string>{"tick"});
}

// Without an installer the named speaker can't be found. The log gives the component, the field
// and the wanted name, and the object is active all the same.
TEST(Container, AMissingServiceIsNamedAndTheSceneOpens) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Ear", "components": [{"type": "test.Listener"}]}]})");
  EXPECT_TRUE(
      game.log.Saw("test.Listener.loud: needs the service test.ISpeaker named \"loud\", which no installer binds"));
  EXPECT_TRUE(game.Find("Ear")->ActiveInHierarchy());
}

}  // namespace test
