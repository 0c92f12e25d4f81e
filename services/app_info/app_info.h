#pragma once

#include <optional>
#include <string>

#include "engine/container/container.h"

namespace Services {

/// What the build wrote about itself into resources/Configs/AppInfo.json.
struct AppInfoData {
  REFLECTED_RECORD(AppInfoData)
  std::string AppVersionCode;  // counts the builds
};

class AppInfo : public engine::Service {
  REFLECTED(AppInfo)
 public:
  /// Read once; empty when the build wrote nothing.
  const AppInfoData& Data();

 private:
  std::optional<AppInfoData> _appInfoData;
};

}  // namespace Services
