/*
 * Loads the progress document, repairs or begins it where needed, and hands out the profile
 * objects that work on it. Those objects hold references into the document and a save action, so a
 * change made through them writes the whole file. Initialize() has to run before the accessors are
 * used.
 */
#include "app/saves/saves_service.h"

#include <stdexcept>

#include "app/storage/file_manager.h"
#include "engine/platform/files.h"
#include "engine/platform/preferences.h"

namespace App {

using Common::Utils::FileManager;
using engine::Preferences;

REFLECT_TEMPLATE((template <std::derived_from<AbstractSavesData> Document>), (AbstractSavesService<Document>),
                 (engine::Service), _container)

/// Earlier versions kept the age outside the file.
static constexpr const char* kOldAgePrefsName = "USER_AGE";

template <std::derived_from<AbstractSavesData> Document>
void AbstractSavesService<Document>::Initialize() {
  // The old file is renamed only when no new one exists, so newer progress is not replaced.
  if (FileManager::IsFileExists(OldSaveFileName) && !FileManager::IsFileExists(SaveFileName)) {
    FileManager::MoveFile(OldSaveFileName, SaveFileName);
  }
  Load();
  if (!_savesData) throw std::logic_error("there is no progress file, and no document to begin one with");

  // The profile objects refer into this document, so neither it nor its optional parts may be
  // replaced once they are built.
  Document& data = *_savesData;
  const engine::Action<> save(this, &AbstractSavesService::Save);
  if (!data.UserInfoData) data.UserInfoData.emplace();
  _userInfo.emplace(*data.UserInfoData, save);
  _container->Inject(*_userInfo);
  if (!data.UserSettingsData) data.UserSettingsData.emplace();
  _userSettings.emplace(*data.UserSettingsData, save);
  // Takes the whole document, because an older started flag lies outside AppFlagsData.
  _appFlags.emplace(data, save);
}

template <std::derived_from<AbstractSavesData> Document>
void AbstractSavesService<Document>::Load() {
  std::optional<Document> stored;
  try {
    stored = FileManager::Load<Document>(SaveFileName);
  } catch (const std::exception& broken) {
    engine::LogError(broken.what(), ". It was set aside and the progress starts afresh");
    // An unreadable file is moved away before the fresh document is saved under the same name;
    // stored stays empty, which leads to LoadDefault().
    engine::SetAside(FileManager::GetFileFullPath(SaveFileName));
  }
  _savesData = ProcessingSaves(std::move(stored));
  if (!_savesData) {
    _savesData = LoadDefault();
    Save();
    return;
  }
  // An age in the document wins over the old preference.
  const bool hasAge = _savesData->UserInfoData && _savesData->UserInfoData->Age;
  if (!hasAge && Preferences::Has(kOldAgePrefsName)) {
    if (!_savesData->UserInfoData) _savesData->UserInfoData.emplace();
    _savesData->UserInfoData->Age = Preferences::GetInt(kOldAgePrefsName);
    Preferences::Delete(kOldAgePrefsName);
    Save();
  }
}

template <std::derived_from<AbstractSavesData> Document>
void AbstractSavesService<Document>::Save() {
  if (_savesData) FileManager::Save(SaveFileName, *_savesData);
}

template <std::derived_from<AbstractSavesData> Document>
void AbstractSavesService<Document>::SetTrafficSource(const std::string& source) {
  _savesData->TrafficSource = source;
  Save();
}

template <std::derived_from<AbstractSavesData> Document>
bool AbstractSavesService<Document>::CheckFunnelsEvent(const std::string& screen, int cycle) {
  if (!_savesData->AnalyticsData) _savesData->AnalyticsData.emplace();
  // With 3 stored for a screen, cycle 3 or lower gives false, while 4 is stored, saved and gives
  // true. A screen not seen before is inserted and counts as new.
  const auto [latest, isNew] = _savesData->AnalyticsData->FunnelsData.try_emplace(screen, cycle);
  if (!isNew && latest->second >= cycle) return false;
  latest->second = cycle;
  Save();
  return true;
}

template class AbstractSavesService<SavesData>;

REFLECT(SavesService, AbstractSavesService<SavesData>)

void SavesService::Initialize() {
  AbstractSavesService::Initialize();
  // The base must load first, since ProjectUserInfo lives inside the document.
  ProjectUserInfo().SetSaveAction({this, [this] { Save(); }});
}

void SavesService::DebugSetCompletedCycles(int cycles) {
  _savesData->CompletedCycles = cycles;
  // Listeners run before the save, so what they change in the document goes out in the same write.
  OnCycleCompleted();
  Save();
}

void SavesService::MarkLogoAsCompleted() {
  _savesData->IsLogoCompleted = true;
  Save();
}

}  // namespace App
