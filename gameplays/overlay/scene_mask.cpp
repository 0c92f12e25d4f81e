/*
 * Switches one visual on and off at the signals of the masked shadow. It listens only while
 * enabled, and the signal carries a group name that is compared with its own.
 */
#include "gameplays/overlay/scene_mask.h"

#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"

namespace Kitchen::Overlay {

REFLECT(SceneMask, Component, _overlayController, _maskGroupName, _visual)

void SceneMask::OnEnable() {
  MaskedShadow& shadow = *_overlayController->MaskedShadow();
  shadow.OnShowMaskGroup += {this, &SceneMask::OnShowMaskGroup};
  shadow.OnHideMaskGroup += {this, &SceneMask::OnHideMaskGroup};
}

void SceneMask::OnDisable() {
  if (!_overlayController || !_overlayController->MaskedShadow()) return;  // the scene is ending
  MaskedShadow& shadow = *_overlayController->MaskedShadow();
  shadow.OnShowMaskGroup -= {this, &SceneMask::OnShowMaskGroup};
  shadow.OnHideMaskGroup -= {this, &SceneMask::OnHideMaskGroup};
}

void SceneMask::OnShowMaskGroup(const std::string& group) {
  // Signals reach the masks of other groups too, so a name that differs must leave the visual as
  // it was.
  if (group == _maskGroupName) _visual->SetActive(true);
}

void SceneMask::OnHideMaskGroup(const std::string& group) {
  if (group == _maskGroupName) _visual->SetActive(false);
}

}  // namespace Kitchen::Overlay
