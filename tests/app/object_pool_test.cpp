/*
 * Checks a pool that reuses components made from a template, a component that exists once across
 * scenes, and a factory that hands out products by type. The pool tests follow one cycle: take
 * with GetObjectFromPool, give back with ReleaseObject or ReleaseAllObjects, then compare the
 * counts or the text of GetInfo. Destroyed objects are looked at only after a frame has run.
 * Villager serves as the pooled component, and its hunger shows whether OnCreate has run on it.
 */
#include <gtest/gtest.h>

#include "app/helpers/abstract_factory.h"
#include "app/helpers/generic_pool.h"
#include "app/helpers/singleton_component.h"
#include "tests/kit/test_game.h"

namespace App {

class Villager : public engine::Component {
  REFLECTED(Villager)
 public:
  int hunger = 0;

 protected:
  // Adds to the value from the data instead of setting it, so 5 in a template becomes 6 in a
  // created villager and stays 5 in one that was not.
  void OnCreate() override { ++hunger; }
};
REFLECT(Villager, Component, hunger)

class Album : public SingletonComponent<Album> {
  REFLECTED(Album)
};
REFLECT(Album, SingletonComponent<Album>)

namespace {

TEST(GenericPool, HandsOutWhatWasReleasedLast) {
  TestGame game;
  game.Open(R"({"objects": []})");
  engine::Resources::AddData("villagers/cat", R"({"components": [{"type": "App.Villager"}]})");
  engine::Container& container = engine::Scenes::Current().Services();
  GenericPool<Villager> pool(&container, container.GetAssets().Load<engine::Template>("villagers/cat"), 3);
  const engine::SceneObject* holder = game.Find("catPool");
  ASSERT_TRUE(holder);
  EXPECT_EQ(holder->ChildCount(), 3);
  EXPECT_FALSE(holder->Child(0)->ActiveSelf());
  EXPECT_EQ(pool.FreeToUseObjectsCount(), 3);

  std::vector<Villager*> villagers;
  // The fourth request finds the three prepared objects taken, so the pool grows to 4. It passes
  // false, which hands the object out inactive though it still counts as in use.
  for (int i = 0; i < 4; ++i) villagers.push_back(pool.GetObjectFromPool(i != 3));
  EXPECT_EQ(pool.ActiveObjectsCount(), 4);
  EXPECT_EQ(pool.GetFirstActiveObject(), villagers[0]);
  EXPECT_TRUE(villagers[0]->Owner()->ActiveSelf());
  EXPECT_FALSE(villagers[3]->Owner()->ActiveSelf());
  EXPECT_EQ(villagers[3]->Owner()->Name(), "cat");

  // Moves the object away from its holder, to show that a release brings it back there.
  villagers[1]->Owner()->SetParent(engine::SceneObject::Create("Queue"));
  pool.ReleaseObject(villagers[1]);
  // Being "in the pool" here means being in use: a released object is still kept for reuse, yet
  // the answer is false.
  EXPECT_FALSE(pool.IsObjectExistInPool(villagers[1]));
  EXPECT_EQ(villagers[1]->Owner()->Parent(), holder);
  // The other three are still in use, so the released villager is the one free object and must
  // come back before a fifth is made. That is why 4 are free at the end.
  EXPECT_EQ(pool.GetObjectFromPool(), villagers[1]);
  pool.ReleaseAllObjects();
  EXPECT_EQ(pool.GetInfo(), "template: cat; inUsePool: 0; freePool: 4;");
  EXPECT_THROW(pool.GetFirstActiveObject(), std::out_of_range);

  // With no template there is nothing to copy, so a request gives null and a log line instead of
  // an exception.
  GenericPool<Villager> none(&container, nullptr, 0);
  EXPECT_EQ(none.GetObjectFromPool(), nullptr);
  EXPECT_TRUE(game.log.Saw("a pool can't make App."));
}

TEST(GenericPool, ItsOriginIsAsTheTemplateSaysAndNeverHandedOut) {
  TestGame game;
  game.Open(R"({"objects": []})");
  engine::Resources::AddData("villagers/pig", R"({"components": [{"type": "App.Villager", "hunger": 5}]})");
  GenericPool<Villager> pool(nullptr, game.Engine().Services().GetAssets().Load<engine::Template>("villagers/pig"), 1);
  const engine::Ref<Villager> origin = pool.GetOrigin();
  Villager* first = pool.GetObjectFromPool();
  // Exceeds the one prepared object, so the pool has to make another and must not fall back on its
  // origin.
  pool.GetObjectFromPool();
  game.Frame();
  EXPECT_EQ(pool.GetOrigin(), origin.Get());
  EXPECT_EQ(origin->hunger, 5);
  EXPECT_EQ(first->hunger, 6);
  EXPECT_FALSE(pool.IsObjectExistInPool(origin.Get()));
  EXPECT_EQ(pool.GetRangeActiveObjects(1), std::vector<engine::Ref<Villager>>{first});
  // Two villagers are in use, so 3 asks for too many and -1 is below the range. Both throw and are
  // not clamped.
  for (const int count : {-1, 3}) EXPECT_THROW(pool.GetRangeActiveObjects(count), std::out_of_range);
  game.Open(R"({"objects": []})");
  // The origin goes away with its scene, and the Ref then tests false.
  EXPECT_FALSE(origin);
  EXPECT_EQ(GenericPool<Villager>(nullptr, nullptr, 0).GetOrigin(), nullptr);
}

TEST(GenericPool, ForgetsWhatWasDestroyed) {
  TestGame game;
  game.Open(R"({"objects": []})");
  engine::Resources::AddData("villagers/cat", R"({"components": [{"type": "App.Villager"}]})");
  engine::Container& container = engine::Scenes::Current().Services();
  GenericPool<Villager> pool(&container, container.GetAssets().Load<engine::Template>("villagers/cat"), 0);
  Villager* villagers[3];
  for (Villager*& villager : villagers) villager = pool.GetObjectFromPool();
  pool.ReleaseObject(villagers[2]);
  // One destroyed villager is in use and the other is free, so the pool must drop dead entries
  // from both of its lists. Only villagers[1] is left to release and reuse, and the request after
  // it makes a new one.
  engine::World::Destroy(villagers[0]->Owner());
  engine::World::Destroy(villagers[2]->Owner());
  game.Frame();
  pool.ReleaseAllObjects();
  EXPECT_FALSE(villagers[1]->Owner()->ActiveSelf());
  EXPECT_EQ(pool.GetObjectFromPool(), villagers[1]);
  EXPECT_TRUE(pool.GetObjectFromPool());
  EXPECT_EQ(pool.GetInfo(), "template: cat; inUsePool: 2; freePool: 0;");
}

TEST(SingletonComponent, IsMadeOnceAndOutlivesTheScene) {
  TestGame game;
  game.Open(R"({"objects": []})");
  const engine::Ref<Album> album = Album::Instance();
  ASSERT_TRUE(album);
  EXPECT_EQ(album->Owner()->Name(), "~Album");
  const engine::Ref<engine::SceneObject> second = engine::SceneObject::Create("Second");
  // A second Album on another object does not take the place of the first. It goes away with the
  // scene, while the instance stays.
  second->Add<Album>();
  EXPECT_EQ(Album::Instance(), album);
  game.Open(R"({"objects": []})");
  EXPECT_FALSE(second);
  EXPECT_EQ(Album::GetInstanceAs<engine::Component>(), album.Get());
  engine::World::Destroy(album->Owner());
  game.Frame();
  // Once destroyed, the instance is not made anew by asking for it.
  EXPECT_FALSE(Album::Instance());
}

TEST(AbstractFactory, GivesProductsAsWhatTheyAre) {
  struct Drinks : AbstractFactory<std::exception, int> {
    std::exception* GetObject(const int& key) override { return key == 1 ? &lemonade : nullptr; }
    using AbstractFactory::GetObject;
    std::runtime_error lemonade{"sour"};
  } drinks;
  EXPECT_EQ(drinks.GetObject<std::runtime_error>(1), &drinks.lemonade);
  // The typed overload goes by the product's real type: lemonade is a runtime_error, so asking for
  // a logic_error gives null, just as an unknown key does.
  EXPECT_EQ(drinks.GetObject<std::logic_error>(1), nullptr);
  EXPECT_EQ(drinks.GetObject<std::runtime_error>(2), nullptr);
  EXPECT_EQ(drinks.GetObject(), nullptr);
}

}  // namespace
}  // namespace App
