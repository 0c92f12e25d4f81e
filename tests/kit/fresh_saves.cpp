/*
 * Moves the private folder to a "fresh" subfolder and back, reloading the preferences before each
 * move and deleting the subfolder.
 */
#include "tests/kit/fresh_saves.h"

#include "engine/platform/files.h"
#include "engine/platform/preferences.h"

FreshSaves::FreshSaves() : _before(engine::PrivateFolder()) {
  engine::Preferences::Reload();
  engine::SetPrivateFolder(_before / "fresh");
}

FreshSaves::~FreshSaves() {
  engine::Preferences::Reload();
  std::filesystem::remove_all(_before / "fresh");
  engine::SetPrivateFolder(_before);
}
