#pragma once

#include <string>

#include "engine/data/enumeration.h"
#include "engine/data/reflected.h"
#include "engine/toolkit2d/ui_camera.h"
#include "ui/popups/popup_id.h"

namespace UI {

/// One row of resources/Configs/PopupsConfig.json: the template that shows a popup.
struct PopupData {
  REFLECTED_RECORD(PopupData)
  UI::PopupId PopupId = UI::PopupId::None;
  std::string ResourcesPath;
};

/// A window lies over the darkened game; a fullscreen popup hides it.
ENUM(PopupType, window = 0, fullscreen = 1)

/// How a popup meets the screen.
class PopupScreenSettings {
  REFLECTED_RECORD(PopupScreenSettings)
  UI::PopupType PopupType() const { return _popupType; }
  engine::AutoScale CameraFit() const { return _cameraFit; }
  engine::AutoScale CameraFit2x1() const { return _cameraFit2x1; }

 private:
  UI::PopupType _popupType = UI::PopupType::window;
  engine::AutoScale _cameraFit = engine::AutoScale::FitHeight;
  engine::AutoScale _cameraFit2x1 = engine::AutoScale::FitHeight;  // on screens twice as wide as high, and wider
};

}  // namespace UI
