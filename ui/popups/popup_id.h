#pragma once

#include "engine/data/enumeration.h"

namespace UI {

/// The popups; resources/Configs/PopupsConfig.json names a template for each.
ENUM(PopupId, Push = -50, Rate = -51, PopupParentControlAge = -40, None = 0, Settings = 10, ConfirmExit = 11,
     BurgerGrid = 13)

}  // namespace UI
