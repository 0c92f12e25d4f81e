#include "app/saves/saves_service.h"

#include "app/storage/file_manager.h"
#include "engine/platform/files.h"
#include "engine/platform/preferences.h"

namespace App {

using Common::Utils::FileManager;
using engine::Preferences;

REFLECT(SavesService, Service, _container)

/// Earlier versions kept the age outside the file.
static constexpr const char* kOldAgePrefsName = "USER_AGE";

void SavesService::Initialize() {
  if (FileManager::IsFileExists(OldSaveFileName) && !FileManager::IsFileExists(SaveFileName)) {
    FileManager::MoveFile(OldSaveFileName, SaveFileName);
  }
  Load();

  SavesData& data = *_savesData;
  const engine::Action<> save(this, &SavesService::Save);
  if (!data.UserInfoData) data.UserInfoData.emplace();
  _userInfo.emplace(*data.UserInfoData, save);
  _container->Inject(*_userInfo);
  if (!data.UserSettingsData) data.UserSettingsData.emplace();
  _userSettings.emplace(*data.UserSettingsData, save);
  _appFlags.emplace(data, save);
  data.ProjectUserInfo.SetSaveAction(save);
}

void SavesService::Load() {
  try {
    _savesData = FileManager::Load<SavesData>(SaveFileName);
  } catch (const std::exception& broken) {
    engine::LogError(broken.what(), ". It was set aside and the progress starts afresh");
    engine::SetAside(FileManager::GetFileFullPath(SaveFileName));
  }
  if (!_savesData) {
    _savesData.emplace();
    Save();
    return;
  }
  const bool hasAge = _savesData->UserInfoData && _savesData->UserInfoData->Age;
  if (!hasAge && Preferences::Has(kOldAgePrefsName)) {
    if (!_savesData->UserInfoData) _savesData->UserInfoData.emplace();
    _savesData->UserInfoData->Age = Preferences::GetInt(kOldAgePrefsName);
    Preferences::Delete(kOldAgePrefsName);
    Save();
  }
}

void SavesService::Save() {
  if (_savesData) FileManager::Save(SaveFileName, *_savesData);
}

void SavesService::DebugSetCompletedCycles(int cycles) {
  _savesData->CompletedCycles = cycles;
  OnCycleCompleted();
  Save();
}

void SavesService::MarkLogoAsCompleted() {
  _savesData->IsLogoCompleted = true;
  Save();
}

void SavesService::SetTrafficSource(const std::string& source) {
  _savesData->TrafficSource = source;
  Save();
}

bool SavesService::CheckFunnelsEvent(const std::string& screen, int cycle) {
  if (!_savesData->AnalyticsData) _savesData->AnalyticsData.emplace();
  const auto [latest, isNew] = _savesData->AnalyticsData->FunnelsData.try_emplace(screen, cycle);
  if (!isNew && latest->second >= cycle) return false;
  latest->second = cycle;
  Save();
  return true;
}

}  // namespace App
