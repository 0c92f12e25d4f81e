#pragma once

#include "engine/container/container.h"
#include "ui/dialogs/system_dialog_service.h"

namespace UI {

/// Shows dialogs as the phone does.
class AndroidSystemDialogService : public engine::Service, public ISystemDialogService {
  REFLECTED(AndroidSystemDialogService)
 public:
  using Interfaces = engine::Contracts<ISystemDialogService>;
  void Show(const MobileSystemDialog& dialog) override;

 private:
  engine::Action<> Answer(const engine::Action<>& action);
};

/// Stands in on devices without dialogs: nobody is asked, nobody answers.
class DefaultSystemDialogService : public engine::Service, public ISystemDialogService {
  REFLECTED(DefaultSystemDialogService)
 public:
  using Interfaces = engine::Contracts<ISystemDialogService>;
  void Show(const MobileSystemDialog&) override {}
};

/// Lets developers open dialogs with one, two or three answers: see tests/data/system_dialog_demo.json.
class SystemDialogDemo : public engine::Component {
  REFLECTED(SystemDialogDemo)
 public:
  void Show(int answers);

 private:
  engine::Injected<ISystemDialogService> _systemDialogService;
};

}  // namespace UI
