#include <cstdio>
#include <cstdlib>
#include <exception>
#include <string>

#include "app/folders.h"
#include "engine/core/log.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/renderer.h"
#include "engine/engine.h"

// Draws a scene without a screen, to look at while working on its data, or one template alone on see-through ground:
//
//     build/picture first_picture kitchen.png [seconds into the scene] [width] [height]
//     build/picture kitchen/recipes/hamburger/model burger.png 0 320 320

using namespace engine;

namespace {

void OpenAlone(Engine& game, const std::string& name) {
  Resources::AddData("scenes/picture", Concat(R"({"objects": [{"template": ")", name, R"("}, {"name": "PictureCamera",
      "rotation": [12, 0, 0], "components": [{"type": "engine.Camera", "_orthographic": true, "_background": "#ffffff00"}]}]})"));
  game.Start("picture");
}

/// Puts the camera before everything there is, as near as it fits.
void SeeAll(Camera& camera) {
  const mat4 toView = glm::inverse(glm::mat4_cast(camera.Owner()->Rotation()));
  Bounds all;
  for (const Renderer* renderer : World::Current().FindAll<Renderer>()) {
    const MeshRenderer* solid = dynamic_cast<const MeshRenderer*>(renderer);
    if (!solid || !solid->GetMesh()) {
      all.Include(renderer->GetBounds().Transformed(toView));
      continue;
    }
    const mat4 place = toView * renderer->Owner()->WorldMatrix();
    for (const vec3& point : solid->GetMesh()->Data().positions) all.Include(vec3(place * vec4(point, 1)));
  }
  const vec3 size = all.Size(), middle = all.Center();
  camera.SetHalfHeight(std::max(size.y, size.x / camera.Aspect()) / 2 * 1.02f);
  camera.SetPlanes(0.1f, size.z + 2);
  camera.Owner()->SetPosition(camera.Owner()->Rotation() * vec3(middle.x, middle.y, all.min.z - 1));
}

/// Drawing without a graphics card is slow, and only the last picture is kept.
void RunUnseen(Engine& game, float seconds) {
  const std::vector<Camera*> cameras = World::Current().FindAll<Camera>();
  std::vector<Ref<Camera>> closed;
  for (Camera* camera : cameras) {
    if (camera->IsRunning()) closed.push_back(camera);
  }
  for (const Ref<Camera>& camera : closed) camera->SetEnabled(false);
  game.RunFrame(seconds);
  for (const Ref<Camera>& camera : closed) {
    if (camera) camera->SetEnabled(true);
  }
}

}  // namespace

int main(int count, char** arguments) {
  if (count < 3) {
    std::fprintf(stderr, "usage: picture SCENE_OR_TEMPLATE FILE.png [SECONDS] [WIDTH] [HEIGHT]\n");
    return 2;
  }
  const auto number = [&](int index, float usual) {
    return count > index ? std::strtof(arguments[index], nullptr) : usual;
  };
  try {
    const ivec2 size(int(number(4, 1280)), int(number(5, 720)));
    Engine game({.resources = ResourceFolders(), .visible = false, .size = size});
    const std::string name = arguments[1];
    const bool alone = !Scenes::Exists(name);
    alone ? OpenAlone(game, name) : game.Start(name);
    constexpr float kFrame = 1.0f / 60;
    for (float time = 0; time < number(3, 0); time += kFrame) RunUnseen(game, kFrame);
    if (alone) SeeAll(*World::Current().FindObject("PictureCamera")->Get<Camera>());
    game.RunFrame(kFrame);
    Drawing::ReadScreen().Save(arguments[2]);
  } catch (const std::exception& trouble) {
    std::fprintf(stderr, "%s\n", trouble.what());
    return 1;
  }
}
