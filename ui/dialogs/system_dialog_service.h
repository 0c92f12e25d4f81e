#pragma once

#include <string>
#include <vector>

#include "engine/core/event.h"

namespace UI {

struct MobileSystemDialogButton {
  std::string ButtonLabel;
  engine::Action<> Action;  // none: the dialog only closes
};

/// A question or a warning for a grown-up, as the device itself asks.
struct MobileSystemDialog {
  std::string TitleText;
  std::string BodyText;
  std::vector<MobileSystemDialogButton> Buttons;
  engine::Action<> OnDissmiss;  // closed without an answer
};

/// Shows one dialog at a time. One that is asked for meanwhile is dropped.
class ISystemDialogService {
 public:
  virtual ~ISystemDialogService() = default;

  engine::Event<> OnShowSystemDialog;
  engine::Event<> OnHideSystemDialog;

  virtual void Show(const MobileSystemDialog& dialog) = 0;
};

}  // namespace UI
