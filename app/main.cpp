/*
 * Sets the application's identity and log level, then builds the engine, starts it at "Logo" and
 * runs it until the game ends. The build macro decides both the identity's development flag and
 * how much reaches the terminal.
 */
#include <cstdio>
#include <exception>

#include "app/folders.h"
#include "engine/core/log_terminal.h"
#include "engine/engine.h"
#include "engine/platform/application.h"

int main(int count, char** arguments) {
#ifdef DEVELOPMENT_BUILD
  constexpr bool kDevelopmentBuild = true;
#else
  constexpr bool kDevelopmentBuild = false;
#endif
  // Set before the engine exists; IsEditor() reads the development flag from here.
  engine::Application::SetIdentity({.folder = "burger-village",
                                    .version = "1.0",
                                    .packageId = "burger.village",
                                    .developmentBuild = kDevelopmentBuild});
  if (!kDevelopmentBuild) engine::SetTerminalLogLevel(engine::LogLevel::Warning);
  if (count > 1) engine::Application::SetLaunchLink(arguments[1]);  // how the system opens the game from a page
  // A std::exception from construction, start or run ends in exit code 1.
  try {
    engine::Engine game({.resources = ResourceFolders(), .title = "Burger Village"});
    game.Start("Logo");
    game.Run();
  } catch (const std::exception& trouble) {
    std::fprintf(stderr, "The game can't start: %s\n", trouble.what());
    return 1;
  }
}
