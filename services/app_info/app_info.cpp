#include "services/app_info/app_info.h"

#include "app/storage/file_manager.h"
#include "engine/data/codecs.h"

namespace Services {

REFLECT(AppInfoData, void, AppVersionCode)
REFLECT(AppInfo, Service)

const AppInfoData& AppInfo::Data() {
  if (!_appInfoData) {
    _appInfoData = Common::Utils::FileManager::LoadFromResources<AppInfoData>("Configs/AppInfo.json");
    if (!_appInfoData) _appInfoData.emplace();
  }
  return *_appInfoData;
}

}  // namespace Services
