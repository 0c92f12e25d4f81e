/*
 * Loads the testers' settings once at the start, sets the game's speed by whether they came, and
 * keeps the run for AutoTest() to lend out; the file goes only after the run is built from it.
 */
#include "app/autoplay/auto_test_holder.h"

#include "app/storage/file_manager.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace Debug {

REFLECT(AutoTestHolder, Service)

void AutoTestHolder::Initialize() {
  using Common::Utils::FileManager;
  constexpr const char* kFile = Debug::AutoTest::AutoTestSettingsFileName;
  std::optional<AutoTestSettings> settings;
  engine::Guarded([&] { settings = FileManager::Load<AutoTestSettings>(kFile); },
                  [] { return "the settings for automatic play are left out"; });
  engine::Time::SetScale(settings ? 5 : 1);
  if (!settings) return;
  _autoTest.emplace(*settings);
  FileManager::DeleteFile(kFile);
}

}  // namespace Debug
