#include <cstdio>
#include <cstdlib>
#include <exception>
#include <string>

#include "app/folders.h"
#include "engine/drawing/drawing.h"
#include "engine/engine.h"

// Draws a scene without a screen, to look at while working on its data:
//
//     build/picture first_picture kitchen.png [seconds into the scene] [width] [height]

int main(int count, char** arguments) {
  if (count < 3) {
    std::fprintf(stderr, "usage: picture SCENE FILE.png [SECONDS] [WIDTH] [HEIGHT]\n");
    return 2;
  }
  const auto number = [&](int index, float usual) {
    return count > index ? std::strtof(arguments[index], nullptr) : usual;
  };
  try {
    const engine::ivec2 size(int(number(4, 1280)), int(number(5, 720)));
    engine::Engine game({.resources = ResourceFolders(), .visible = false, .size = size});
    game.Start(arguments[1]);
    constexpr float kFrame = 1.0f / 20;  // drawing without a graphics card is slow
    for (float time = 0; time <= number(3, 0); time += kFrame) game.RunFrame(kFrame);
    engine::Drawing::ReadScreen().Save(arguments[2]);
  } catch (const std::exception& trouble) {
    std::fprintf(stderr, "%s\n", trouble.what());
    return 1;
  }
}
