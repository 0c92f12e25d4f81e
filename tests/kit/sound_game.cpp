/*
 * Starts a game with just the sound services, a test language and the test's own sound table. The
 * resources are added and old choices deleted before the services are installed and resolved, so
 * that these start from known data.
 */
#include "tests/kit/sound_game.h"

#include "app/folders.h"
#include "engine/data/codecs.h"
#include "engine/platform/preferences.h"
#include "sound/sound_installer.h"

REFLECT(TestLanguage, Service)

static engine::Engine::Options FoundIn(std::vector<std::filesystem::path> folders) {
  // The test's folders stay ahead of the game's in the list.
  for (const std::filesystem::path& folder : ResourceFolders()) folders.push_back(folder);
  return {.resources = std::move(folders)};
}

SoundGame::SoundGame(std::string_view soundTable, std::vector<std::filesystem::path> folders)
    : TestGame(TestGame::With::Nothing, FoundIn(std::move(folders))) {
  engine::Resources::AddData("project", "{}");  // the game's own services stay out
  if (!soundTable.empty()) engine::Resources::AddData("Sounds/SoundsConfig", soundTable);
  // Preferences can outlive a game, so a switch turned off earlier would still count here.
  for (const char* choice : {"IS_SFX_ENABLED", "IS_MUSIC_ENABLED", "IS_VOICE_ENABLED"}) {
    engine::Preferences::Delete(choice);  // of an earlier test
  }
  engine::Container& services = Engine().Services();
  services.Bind<App::LevelChanger>();
  services.BindTo<Localization::ILocalizationController, TestLanguage>();
  Sound::SoundInstaller::Install(services);
  // The cast holds because TestLanguage was bound to this interface just above.
  language = static_cast<TestLanguage*>(services.Resolve<Localization::ILocalizationController>());
  levels = services.Resolve<App::LevelChanger>();
  sounds = services.Resolve<Sound::SoundManager>();
}
