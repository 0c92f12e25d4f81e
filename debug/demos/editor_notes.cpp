/*
 * Registers the note components for reflection and keeps one developer switch in the preferences
 * as a number.
 */
#include "debug/demos/editor_notes.h"

#include "engine/data/codecs.h"
#include "engine/platform/preferences.h"

namespace Debug {

REFLECT(ReadmeScript, Component, _readMe)
REFLECT(DevComment, Component, _comment)
REFLECT(OnlyEditorElement, Component)
REFLECT(SceneController, Component)

constexpr const char* kVariantsManualPickKey = "VARIANTS_MANUAL_PICK";

bool EditorSettings::DetermineVariantsManualPick() {
  // Only a stored 1 counts as on; any other number reads as off.
  return engine::Preferences::GetInt(kVariantsManualPickKey) == 1;
}

void EditorSettings::SetDetermineVariantsManualPick(bool manual) {
  engine::Preferences::SetInt(kVariantsManualPickKey, manual ? 1 : 0);
}

}  // namespace Debug
