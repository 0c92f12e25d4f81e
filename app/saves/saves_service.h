#pragma once

#include <concepts>
#include <optional>
#include <string>

#include "app/profile/app_flags.h"
#include "app/profile/user_info.h"
#include "app/profile/user_settings.h"
#include "app/saves/saves_data.h"
#include "engine/container/container.h"
#include "engine/core/event.h"

namespace App {

/// The profile, and whatever else a game keeps in its document. One file holds it all; it is read once at the start and
/// written whole on every change, so nothing is lost however the game ends. saves_service.cpp instantiates it.
template <std::derived_from<AbstractSavesData> Document>
class AbstractSavesService : public engine::Service, public engine::IInitializable {
  REFLECTED(AbstractSavesService)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;
  static constexpr const char* OldSaveFileName = "Saves";
  static constexpr const char* SaveFileName = "Saves.dat";

  void Initialize() override;
  virtual void Save();

  /// Where the app was installed from.
  const std::optional<std::string>& TrafficSource() const { return _savesData->TrafficSource; }
  void SetTrafficSource(const std::string& source);

  /// Whether this screen is reached for the first time in this cycle; it then counts as reached.
  bool CheckFunnelsEvent(const std::string& screen, int cycle);

  App::UserInfo& UserInfo() { return *_userInfo; }
  App::UserSettings& UserSettings() { return *_userSettings; }
  App::AppFlags& AppFlags() { return *_appFlags; }

 protected:
  virtual void Load();
  /// Brings what the file held up to date; giving none starts afresh.
  virtual std::optional<Document> ProcessingSaves(std::optional<Document> document) { return document; }
  /// The document of a first run.
  virtual std::optional<Document> LoadDefault() { return std::nullopt; }

  std::optional<Document> _savesData;

 private:
  engine::Injected<engine::Container> _container;

  std::optional<App::UserInfo> _userInfo;
  std::optional<App::UserSettings> _userSettings;
  std::optional<App::AppFlags> _appFlags;
};

extern template class AbstractSavesService<SavesData>;

/// The child's progress and profile.
class SavesService : public AbstractSavesService<SavesData> {
  REFLECTED(SavesService)
 public:
  void Initialize() override;

  /// Raised before the new count is written.
  engine::Event<> OnCycleCompleted;

  /// Orders cooked and handed over.
  int CompletedCycles() const { return _savesData->CompletedCycles; }
  void CompleteCycle() { DebugSetCompletedCycles(CompletedCycles() + 1); }
  void DebugSetCompletedCycles(int cycles);

  /// Whether the village's very first welcome was seen to its end.
  bool IsLogoCompleted() const { return _savesData->IsLogoCompleted; }
  void MarkLogoAsCompleted();

  App::ProjectUserInfo& ProjectUserInfo() { return _savesData->ProjectUserInfo; }

 protected:
  std::optional<SavesData> LoadDefault() override { return SavesData(); }
};

}  // namespace App
