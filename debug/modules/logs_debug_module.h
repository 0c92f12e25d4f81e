#pragma once

#include <map>

#include "debug/panel/abstract_debug_module.h"

namespace App {
class IDebugService;
class LogTagHolder;
}  // namespace App
namespace Services {
class ICrashReportingService;
class IParentalControl;
}  // namespace Services
namespace UI {
class ISystemDialogService;
}

namespace Debug {

class DebugLogView;

/// The log, newest line first, with a switch for each tag. A new line only sets a dirty flag: the text is built at
/// most once a frame, and only while it is seen.
class LogsDebugModule : public AbstractDebugModule {
  REFLECTED(LogsDebugModule)
 public:
  std::string ModuleName() const override { return "Logs"; }
  void Show() override;
  void Hide() override;

 protected:
  void InitInner() override;
  void OnUpdate() override { RefreshLog(); }

 private:
  void AskForTestCrash();
  void SendLogs();
  void RefreshTags();
  void RefreshLog();
  DebugLogView& LogView() const;

  engine::Injected<App::IDebugService> _debugService;
  engine::Injected<UI::ISystemDialogService> _systemDialogService;
  engine::Injected<Services::IParentalControl> _parentalControl;
  engine::Optional<Services::ICrashReportingService> _crashReportingService;

  std::map<const App::LogTagHolder*, engine::Ref<DebugBaseTumbler>> _createdTags;
  bool _dirty = true;
};

/// The bridge to the system log of iOS; it does nothing on the systems that the game runs on.
struct IosNativeDebug {
  static void Log([[maybe_unused]] const std::string& message) {}
};

}  // namespace Debug
