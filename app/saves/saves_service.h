#pragma once

#include <optional>
#include <string>

#include "app/profile/app_flags.h"
#include "app/profile/user_info.h"
#include "app/profile/user_settings.h"
#include "app/saves/saves_data.h"
#include "engine/container/container.h"
#include "engine/core/event.h"

namespace App {

/// The child's progress and profile. One file holds it all; it is read once at the start and written whole on every
/// change, so nothing is lost however the game ends.
class SavesService : public engine::Service, public engine::IInitializable {
  REFLECTED(SavesService)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;
  static constexpr const char* OldSaveFileName = "Saves";
  static constexpr const char* SaveFileName = "Saves.dat";

  void Initialize() override;
  void Save();

  /// Raised before the new count is written.
  engine::Event<> OnCycleCompleted;

  /// Orders cooked and handed over.
  int CompletedCycles() const { return _savesData->CompletedCycles; }
  void CompleteCycle() { DebugSetCompletedCycles(CompletedCycles() + 1); }
  void DebugSetCompletedCycles(int cycles);

  /// Whether the village's very first welcome was seen to its end.
  bool IsLogoCompleted() const { return _savesData->IsLogoCompleted; }
  void MarkLogoAsCompleted();

  /// Where the app was installed from.
  const std::optional<std::string>& TrafficSource() const { return _savesData->TrafficSource; }
  void SetTrafficSource(const std::string& source);

  /// Whether this screen is reached for the first time in this cycle; it then counts as reached.
  bool CheckFunnelsEvent(const std::string& screen, int cycle);

  App::ProjectUserInfo& ProjectUserInfo() { return _savesData->ProjectUserInfo; }
  App::UserInfo& UserInfo() { return *_userInfo; }
  App::UserSettings& UserSettings() { return *_userSettings; }
  App::AppFlags& AppFlags() { return *_appFlags; }

 private:
  void Load();

  engine::Injected<engine::Container> _container;

  std::optional<SavesData> _savesData;
  std::optional<App::UserInfo> _userInfo;
  std::optional<App::UserSettings> _userSettings;
  std::optional<App::AppFlags> _appFlags;
};

}  // namespace App
