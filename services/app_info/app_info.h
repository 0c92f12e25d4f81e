#pragma once

#include <chrono>
#include <optional>
#include <string>
#include <vector>

#include "app/profile/marlune_team_holder.h"
#include "engine/container/container.h"
#include "engine/data/codecs.h"

namespace Services {

namespace Consts {
inline constexpr const char* AppInfoFilePath = "Configs";
inline constexpr const char* AppInfoFileName = "AppInfo";
inline constexpr const char* AppInfoFileExtension = ".json";
inline constexpr const char* DefaultSupportEmail = App::DummyMarluneTeamHolder::DefaultSupportEmail;
inline constexpr std::chrono::year_month_day SubmodulesVersionsStartingPoint = std::chrono::November / 1 / 2021;
}  // namespace Consts

/// A moment to the second, in data as ISO 8601: "2024-05-31T15:04:05Z", or with an offset. Without either it is UTC.
struct DateTime {
  std::chrono::sys_seconds moment;

  static DateTime Now();
  static std::optional<DateTime> Parse(const std::string& text);
  /// In UTC.
  std::string ToText() const;
};

struct SubmoduleVersionData {
  REFLECTED_RECORD(SubmoduleVersionData)
  std::string Name;
  std::string Branch;
  DateTime LastCommitTime;
};

/// What the build wrote about itself into resources/Configs/AppInfo.json.
struct AppInfoData {
  REFLECTED_RECORD(AppInfoData)
  AppInfoData() = default;
  /// Of a build made now.
  AppInfoData(std::string versionCode, std::vector<SubmoduleVersionData> submodules);

  DateTime BuildTimeUtc;
  std::string AppVersionCode;  // counts the builds
  std::vector<SubmoduleVersionData> SubmoduleVersions;
};

class AppInfo : public engine::Service {
  REFLECTED(AppInfo)
 public:
  /// Read once. When the build wrote nothing it is empty, with the time of that first read.
  const AppInfoData& Data();

 private:
  static AppInfoData LoadAppInfoData();

  std::optional<AppInfoData> _appInfoData;
};

}  // namespace Services

template <>
struct engine::Codec<Services::DateTime> {
  static void Read(Services::DateTime& into, const Value& from, Reading& reading);
  static void Write(const Services::DateTime& from, Writing& writing);
};
