#include <cstdio>
#include <exception>

#include "app/folders.h"
#include "engine/engine.h"

int main() {
  try {
    engine::Engine game({.resources = ResourceFolders(), .title = "Burger Village"});
    game.Start("first_picture");
    game.Run();
  } catch (const std::exception& trouble) {
    std::fprintf(stderr, "The game can't start: %s\n", trouble.what());
    return 1;
  }
}
