#include <cstdio>
#include <exception>

#include "app/folders.h"
#include "engine/engine.h"

int main() {
  try {
<<<<<<< HEAD
    engine::Engine game({.resources = {ResourcesFolder()}, .title = "Burger Village"});
    game.Start("first_picture");
=======
    engine::Engine game({.resources = ResourceFolders(), .title = "Burger Village"});
    game.Start("FirstPicture");
>>>>>>> d92ed8b (Vector drawings become pictures when the game is built)
    game.Run();
  } catch (const std::exception& trouble) {
    std::fprintf(stderr, "The game can't start: %s\n", trouble.what());
    return 1;
  }
}
