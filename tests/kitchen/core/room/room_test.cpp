#include <gtest/gtest.h>

#include "engine/objects/scene_object.h"
#include "tests/kit/test_game.h"

namespace {

using engine::SceneObject;
using engine::vec3;

TEST(KitchenRoom, EveryStationIsLitFromItsFrontWhereverTheShotStands) {
  TestGame game(TestGame::With::GameResources);
  game.Open(R"({"objects": [{"name": "Camera"},
    {"template": "kitchen/room/sun",
     "components": [{"type": "Kitchen.KeyLight", "_source": "Camera", "_stations": "Stations"}]},
    {"name": "Stations", "children": [
      {"name": "Table", "position": [1, 0.9, 2.9]}, {"name": "Mincer", "position": [3, 0.9, 2.9]},
      {"name": "Breading", "position": [4.4, 0.9, 1.65], "rotation": [0, 90, 0]},
      {"name": "Grill", "position": [0.9, 0.9, -2.9], "rotation": [0, 180, 0]}]}]})");
  SceneObject* camera = game.Find("Camera");
  for (const SceneObject* station : game.Find("Stations")->Children()) {
    for (const vec3 angles : {vec3(30, 0, 0), vec3(30, 55, 0), vec3(20, -70, 0), vec3(90, 0, 0)}) {
      camera->SetRotation(station->Rotation() * engine::FromEuler(angles));
      camera->SetPosition(station->Position() - camera->Forward() * 0.7f);
      game.Frame();
      const float yaw = game.Find("Sun")->EulerAngles().y - station->EulerAngles().y;
      EXPECT_NEAR(std::remainder(yaw, 360.0f), 28, 3) << station->Name() << " at yaw " << angles.y;
    }
  }
}

}  // namespace
