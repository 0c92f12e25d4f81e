#pragma once

#include <map>

#include "engine/container/container.h"
#include "ui/popups/popup_id.h"

namespace Debug {

/// What popups are opened with from the debug panel. Whoever makes a popup that needs something may add it.
class PopupsDefaultParams : public engine::Service {
  REFLECTED(PopupsDefaultParams)
 public:
  std::map<UI::PopupId, engine::Arguments> Params;
};

}  // namespace Debug
