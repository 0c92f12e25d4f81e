/*
 * Checks the kitchen's smaller props: things gliding in, water streams, progress handlers,
 * waypoints, sauce materials and blob shadows. Several of these are plain values and not
 * components, so a small station component holds them and lets scene data fill them. The tests
 * then start a movement or pass in a progress value, let game time run where it matters, and
 * compare positions, times or colours with values worked out from the scene.
 */
#include <gtest/gtest.h>

#include "app/scenes/scene_cameras.h"
#include "engine/container/container.h"
#include "engine/core/time.h"
#include "engine/data/assets.h"
#include "engine/data/codecs.h"
#include "kitchen/core/props/common_water_flow_controller.h"
#include "kitchen/core/props/float_handlers.h"
#include "kitchen/core/props/move_set.h"
#include "kitchen/core/props/sauce_materials_config.h"
#include "kitchen/core/props/wps_holder.h"
#include "tests/kit/test_game.h"

namespace test {

using engine::vec3;

// Holds the props under test as reflected fields. A scene sets only the ones it needs and leaves
// the others at their defaults.
class PropStation : public engine::Component {
  REFLECTED(PropStation)
 public:
  Kitchen::MoveSet entrance;
  Kitchen::WpsHolder wps;
  std::vector<std::unique_ptr<Kitchen::AbstractFloatHandler>> handlers;
  engine::Ref<Kitchen::SauceMaterialsConfig> sauces;
};
REFLECT(PropStation, Component, entrance, wps, handlers, sauces)

TEST(KitchenProps, GlideInGroupAfterGroup) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Station", "components": [{"type": "test.PropStation", "entrance": {"_groups": [
      {"_objects": [{"Transform": "A", "HideWp": "Away", "StartSfx": "a"},
                    {"Transform": "B", "HideWp": "Away", "StartSfx": "b", "StartSfxOffset": 0.3}]},
      {},
      {"_objects": [{"Transform": "C", "HideWp": "Away", "FinishSfx": "c"}]}]}}]},
    {"name": "Away", "position": [0, 9, 0]}, {"name": "A"}, {"name": "B"}, {"name": "C", "position": [2, 0, 0]}]})");
  PropStation* station = game.Get<PropStation>("Station");
  std::map<std::string, double> heard;
  // The start time is captured when the lambda is made, so every entry is in seconds from just
  // before Move.
  const auto hear = [&, start = engine::Time::Now()](std::string name) { heard[name] = engine::Time::Now() - start; };
  station->entrance.Move({station, [&] { hear("end"); }}, {station, hear});
  // Things are put at their hiding place as soon as Move is called, also those of a later group,
  // so C isn't seen at its final place while it waits.
  EXPECT_EQ(game.Find("C")->Position(), vec3(0, 9, 0));
  game.Run(3);
  EXPECT_EQ(game.Find("C")->Position(), vec3(2, 0, 0));
  // B starts 0.5 s after A, of which 0.3 s is its own sound offset. The empty second group must
  // not stop the chain, and the sound at C's landing coincides with the end of the whole movement.
  const std::map<std::string, double> expected{{"a", 0.2}, {"b", 0.7}, {"c", 2.6}, {"end", 2.6}};
  ASSERT_EQ(heard.size(), expected.size());
  for (const auto& [name, time] : expected) EXPECT_NEAR(heard[name], time, 0.1) << name;
}

TEST(KitchenProps, OnlyAHeavyGroupJoltsThePictureAsItLands) {
  TestGame game;
  game.Open(R"({"objects": [
    {"name": "Camera", "components": [{"type": "engine.Camera"}, {"type": "engine.CameraBrain"}]},
    {"name": "Shot", "components": [{"type": "engine.VirtualCamera"}]},
    {"name": "Station", "components": [{"type": "engine.ImpulseSource"}, {"type": "test.PropStation", "entrance": {
      "_shakeImpulse": ".", "_groups": [{"_objects": [{"Transform": "Spoon", "HideWp": "Away"}]},
                                        {"_objects": [{"Transform": "Pot", "HideWp": "Away"}],
                                         "_cameraShake": true}]}}]},
    {"name": "Away", "position": [0, 9, 0]}, {"name": "Spoon"}, {"name": "Pot"}]})");
  // Without a jolt the camera matches its shot exactly, so any difference between the two matrices
  // means that an impulse is at work.
  const auto jolts = [&] { return game.Find("Camera")->WorldMatrix() != game.Find("Shot")->WorldMatrix(); };
  const double start = engine::Time::Now();
  game.Get<PropStation>("Station")->entrance.Move({});
  ASSERT_TRUE(game.RunUntil(jolts, 3));
  // This is when the second group lands. A jolt from the first group, which has no "_cameraShake",
  // would come earlier and fail here.
  EXPECT_NEAR(engine::Time::Now() - start, 1.6, 0.1);
  game.Run(1);
  // The jolt has to die away completely, as the matrices are compared exactly.
  EXPECT_FALSE(jolts());
}

TEST(KitchenProps, AStreamComesAndGoesByItsAnimator) {
  TestGame game;
  game.Open(R"({"objects": [
    {"name": "Tap", "children": [{"name": "Stream"}], "components": [
      {"type": "Kitchen.CommonWaterFlowController"}, {"type": "engine.Animator", "_controller": {
        "triggers": ["t_show", "t_hide"],
        "states": [{"name": "Dry", "clip": {"tracks": {"Stream": {"position": [[0, 0]]}}}},
                   {"name": "Flowing", "clip": {"tracks": {"Stream": {"position": [[0, [0, -1, 0]]]}}}}],
        "transitions": [{"to": "Flowing", "when": ["t_show"]}, {"to": "Dry", "when": ["t_hide"]}]}}]},
    {"name": "Jug", "components": [{"type": "Kitchen.CommonWaterFlowController"}]}]})");
  // The two states hold Stream at different heights, 0 when dry and -1 when flowing, so its
  // position tells which state the animator is in.
  auto* tap = game.Get<Kitchen::CommonWaterFlowController>("Tap");
  tap->ShowWaterFlow();
  game.Run(0.5f);
  EXPECT_EQ(game.Find("Stream")->LocalPosition().y, -1);
  tap->HideWaterFlow();
  game.Run(0.5f);
  EXPECT_EQ(game.Find("Stream")->LocalPosition().y, 0);
  // A stream without an animator is reported with the name of its object and otherwise does
  // nothing.
  game.Get<Kitchen::CommonWaterFlowController>("Jug")->ShowWaterFlow();
  EXPECT_TRUE(game.log.Saw("Jug no animator found"));
}

TEST(KitchenProps, ShowProgressAndFindWaypoints) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Station", "components": [{"type": "test.PropStation",
      "wps": {"_wps": ["Empty", "Full"]},
      "handlers": [
        {"type": "Kitchen.MoveTransformFloatHandler", "_object": "Flour", "_startPosition": "Empty",
         "_finishPosition": "Full"},
        {"type": "Kitchen.RotateTransformFloatHandler", "_object": "Flour", "_rotateSpeedModifier": 180}]}]},
    {"name": "Flour"}, {"name": "Empty"}, {"name": "Full", "position": [0, 2, 0]}]})");
  PropStation* station = game.Get<PropStation>("Station");
  // The height is limited to the two waypoints, the turn is not: 1.5 gives height 2 but a yaw of
  // 1.5 * 180 = 270, and -0.2 gives height 0 and -36, read back as 324. The yaw follows from the
  // progress itself and doesn't add up from call to call, or the second row would read 360.
  for (const auto& [progress, height, yaw] : {std::tuple{0.5f, 1, 90}, {1.5f, 2, 270}, {-0.2f, 0, 324}}) {
    for (const auto& handler : station->handlers) handler->Handle(progress);
    EXPECT_FLOAT_EQ(game.Find("Flour")->Position().y, height);
    EXPECT_NEAR(game.Find("Flour")->LocalEulerAngles().y, yaw, 0.01f);
  }
  EXPECT_EQ(station->wps.GetWp("Full"), game.Find("Full"));
  // Names are matched with their case, and an unknown one gives null.
  EXPECT_EQ(station->wps.GetWp("full"), nullptr);
}

TEST(KitchenProps, ASauceWithoutAMaterialGetsTheBackup) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Station", "components": [{"type": "test.PropStation", "sauces": {
    "_backupMaterial": {"color": "#0000ff"},
    "_sauceInfos": [{"ProductId": "SauceKetchup", "Materials": [{"Material": {"color": "#ff0000"}}]},
                    {"ProductId": "SauceBbq", "Materials": [{"MaterialType": "Default"}]}]}}]}]})");
  using Kitchen::ProductId;
  using Use = Kitchen::SauceMaterialsConfig::MaterialType;
  const auto sauces = game.Get<PropStation>("Station")->sauces;
  EXPECT_EQ(sauces->GetMaterial(ProductId::SauceKetchup, Use::Default)->GetColor().r, 1);
  // Three ways to lack a material: ketchup is listed but not for this use, the second sauce has an
  // entry for the use but no material in it, and the third isn't listed at all. The blue backup
  // tells them from ketchup's own red.
  for (const auto& [sauce, use] : {std::pair{ProductId::SauceKetchup, Use::IndsideMask},
                                   {ProductId::SauceBbq, Use::Default},
                                   {ProductId::SauceChili, Use::Default}}) {
    EXPECT_EQ(sauces->GetMaterial(sauce, use)->GetColor().b, 1);
  }
}

TEST(KitchenProps, BlobShadowLiesAwayFromTheCamera) {
  TestGame game;
  game.Open(R"({"objects": [
    {"name": "Camera", "position": [0, 1, 0], "components": [
      {"type": "App.SceneCameras", "_mainCamera": {"_transform": "."}}, {"type": "CamerasInstaller"}]},
    {"name": "Bun", "components": [{"type": "Kitchen.BlobShadow", "_blobProjector": "Blob"}],
     "children": [{"name": "Blob", "position": [0, -0.02, 0]}]}]})");
  // Straight below the camera, ahead of it, and to its right, where the shadow swings on by 135 degrees.
  for (const auto& [bun, blob] : {std::pair{vec3(0), vec3(0, -0.02f, 0)},
                                  {vec3(0, 1, 2), vec3(0, -0.02f, 0.0063f)},
                                  {vec3(2, 1, 0), vec3(-0.004455f, -0.02f, -0.004455f)}}) {
    game.Find("Bun")->SetPosition(bun);
    game.Frame();
    EXPECT_LT(glm::distance(game.Find("Blob")->LocalPosition(), blob), 1e-5f);
  }
}

}  // namespace test
