/*
 * Checks particle emitters and trails by opening small scenes written as JSON, running the game
 * for some seconds or frames, and comparing counts and bounds with values worked out from rate,
 * life, speed and time. The particle tests share a scene with an emitter on "Pan" and another on
 * its child "Sparks", so they can also see whether a call on the parent reaches the child. Counts
 * change as the game runs, so the order of play, run and check matters.
 */
#include <gtest/gtest.h>

#include "engine/core/time.h"
#include "engine/effects/particles.h"
#include "engine/effects/trail.h"
#include "engine/physics/collider.h"
#include "tests/kit/test_game.h"

namespace test {

using namespace engine;

class Effects : public testing::Test {
 protected:
  /// Steam with a child emitter, both with the given settings.
  Particles* Open(const std::string& settings) {
    // The settings are pasted as they are behind a comma, so they must be at least one JSON member
    // without outer braces.
    game.Open(Concat(R"({"objects": [{"name": "Pan", "components": [{"type": "engine.Particles", )", settings,
                     R"(}], "children": [{"name": "Sparks", "components": [{"type": "engine.Particles", )", settings,
                     "}]}]}]}"));
    return game.Get<Particles>("Pan");
  }
  TestGame game;
};

TEST_F(Effects, AnEndlessEmitterKeepsItsRateUntilItIsStopped) {
  Particles* steam = Open(R"("_rate": 20, "_life": 1, "_duration": 0.35)");
  game.Run(3);
  // 20 a second that live 1 s make 20 alive at once. The 0.35 s duration has passed eight times by
  // now, so this also shows that starting over loses none.
  EXPECT_NEAR(steam->Count(), 20, 1);
  EXPECT_TRUE(steam->IsEmitting());

  steam->Stop();
  Particles* sparks = game.Get<Particles>("Sparks");
  EXPECT_FALSE(steam->IsEmitting() || steam->IsPlaying() || sparks->IsEmitting());
  game.Run(0.5f);
  // After half of the 1 s life the older half is gone: 20 * 0.5 = 10.
  EXPECT_NEAR(steam->Count(), 10, 1);  // what flies goes on
  steam->Play();
  game.Run(0.1f);
  EXPECT_TRUE(sparks->IsPlaying());
  steam->StopAndClear();
  EXPECT_EQ(steam->Count() + sparks->Count(), 0);
}

TEST_F(Effects, ABurstComesOncePerPlayAndEndsByItself) {
  Particles* puff = Open(R"("_playWhenCreated": false, "_loops": false, "_rate": 0, "_duration": 0.5, "_life": 1,
    "_bursts": [{"time": 0, "count": 5}, {"time": 0.2, "count": 3}])");
  game.Run(0.2f);
  EXPECT_FALSE(puff->IsPlaying());
  // The second round shows that playing again brings both bursts back.
  for (int round = 0; round < 2; ++round) {
    puff->Play();
    game.Frame();
    EXPECT_EQ(puff->Count(), 5);
    game.Run(0.6f);
    // Both bursts are out, 5 + 3. Emission ended at 0.5 s, but the particles live 1 s, so the
    // emitter still counts as playing; the last ones, born at 0.2 s, end at about 1.2 s.
    EXPECT_EQ(puff->Count(), 8);
    EXPECT_FALSE(puff->IsEmitting());
    EXPECT_TRUE(puff->IsPlaying());
    game.Run(1);
    EXPECT_FALSE(puff->IsPlaying());
  }
}

TEST_F(Effects, HoweverManyAreDueNoMoreComeThanThereMayBe) {
  EXPECT_EQ(Open(R"("_rate": 1e9, "_most": 40)")->Count(), 0);
  game.Run(0.1f);
  // 1e9 * 0.1 s would be 1e8 particles; the limit of 40 holds.
  EXPECT_EQ(game.Get<Particles>("Pan")->Count(), 40);
}

TEST_F(Effects, ParticlesStandStillWithTheGameAndEndWithTheirObjectsActivity) {
  Particles* steam = Open(R"("_rate": 50, "_life": 1)");
  game.Run(0.5f);
  const int count = steam->Count();
  Time::SetScale(0);
  game.Run(2);
  Time::SetScale(1);
  EXPECT_EQ(steam->Count(), count);

  game.Find("Pan")->SetActive(false);
  EXPECT_EQ(steam->Count(), 0);
  // Playing on an inactive object has no effect.
  steam->Play();
  EXPECT_FALSE(steam->IsPlaying());
  game.Find("Pan")->SetActive(true);
  EXPECT_TRUE(steam->IsPlaying());  // it plays when created
}

TEST_F(Effects, ParticlesFlyAsTheirSettingsSay) {
  Particles* drops =
      Open(R"("_rate": 0, "_bursts": [{"count": 20}], "_speed": 2, "_spread": 0, "_gravity": 10, "_life": 9,
    "_size": 0)");
  game.Find("Pan")->SetRotation(FromEuler({90, 0, 0}));  // up is now forward
  // Starts afresh after the turn, so the burst leaves in the new direction.
  drops->StopAndClear();
  drops->Play();
  game.Run(0.5f);
  const vec3 place = drops->GetBounds().Center();
  // Forward 2 * 0.5 = 1, and down 10 * 0.5² / 2 = 1.25. Without spread and size all 20 share one
  // point, so the bounds have no extent.
  EXPECT_NEAR(place.z, 1, 0.1f);
  EXPECT_NEAR(place.y, -1.25f, 0.15f);
  EXPECT_NEAR(glm::length(drops->GetBounds().Size()), 0, 1e-4f);
}

TEST_F(Effects, ParticlesEndInTheirTrigger) {
  Particles* drops = Open(R"("_rate": 0, "_bursts": [{"count": 20}], "_spread": 30, "_gravity": 10, "_life": 9)");
  // Thinner than a drop falls in a frame, and right under where they start.
  SceneObject* oil = SceneObject::Create("Oil");
  oil->SetPosition({0, -0.01f, 0});
  oil->Add<BoxCollider>()->SetSize({5, 0.001f, 5});
  drops->SetTrigger(0, oil->Get<Collider>());
  game.Frame();
  EXPECT_EQ(drops->Count(), 20);
  game.Run(0.5f);
  EXPECT_EQ(drops->Count(), 0);
}

TEST_F(Effects, ATrailIsAsLongAsItsTimeAndDrawsInWhenItsObjectRests) {
  game.Open(R"({"objects": [{"name": "Finger", "components": [{"type": "engine.Trail", "_time": 0.5}]}]})");
  Trail* trail = game.Get<Trail>("Finger");
  // Takes 60 frames for a second, so a speed of 2 moves the object 2/60 a frame.
  const auto move = [&](float speed, int frames) {
    for (int i = 0; i < frames; ++i) {
      game.Find("Finger")->SetPosition(game.Find("Finger")->Position() + vec3(speed / 60, 0, 0));
      game.Frame();
    }
  };
  move(2, 120);
  // At 2 a second, the last 0.5 s of the way is 1 long.
  EXPECT_NEAR(trail->GetBounds().Size().x, 1, 0.05f);
  std::vector<DrawItem> items;
  trail->Draw(items, {});
  EXPECT_EQ(items.size(), 1u);

  move(0, 15);
  // 15 frames are 0.25 s, in which half of the trail grows too old. After 20 more, 35/60 = 0.58 s
  // have passed and nothing is left.
  EXPECT_NEAR(trail->GetBounds().Size().x, 0.5f, 0.05f);
  move(0, 20);
  EXPECT_NEAR(trail->GetBounds().Size().x, 0, 1e-4f);

  move(2, 10);
  trail->Clear();
  items.clear();
  trail->Draw(items, {});
  EXPECT_TRUE(items.empty());
}

}  // namespace test
