/*
 * Loads the build's record from a JSON resource on the first request and keeps it, and converts
 * its times from and to text. AppInfo::Data fills the cache through LoadAppInfoData. The codec at
 * the end hands the text of a time to DateTime::Parse; text that can't be parsed leaves a warning
 * and the old value.
 */
#include "services/app_info/app_info.h"

#include <cstring>
#include <ctime>

#include "app/storage/file_manager.h"

namespace Services {

REFLECT(SubmoduleVersionData, void, Name, Branch, LastCommitTime)
REFLECT(AppInfoData, void, BuildTimeUtc, AppVersionCode, SubmoduleVersions)
REFLECT(AppInfo, Service)

DateTime DateTime::Now() {
  return {std::chrono::floor<std::chrono::seconds>(std::chrono::system_clock::now())};
}

// The whole text must match. In "2024-05-31T15:04:05.25+02:00" the ".25" is skipped, %z gives 7200
// seconds east, and 15:04:05 less these is 13:04:05 UTC.
std::optional<DateTime> DateTime::Parse(const std::string& text) {
  std::tm time{};
  const char* rest = strptime(text.c_str(), "%Y-%m-%dT%H:%M:%S", &time);
  if (!rest) return std::nullopt;
  if (*rest == '.') rest += 1 + std::strspn(rest + 1, "0123456789");
  if (*rest) rest = strptime(rest, "%z", &time);
  if (!rest || *rest) return std::nullopt;
  // Read before timegm runs, because that takes the fields as UTC and may overwrite the offset.
  // Without a zone in the text it is still the initial 0.
  const long secondsEast = time.tm_gmtoff;
  return DateTime{std::chrono::sys_seconds(std::chrono::seconds(timegm(&time) - secondsEast))};
}

std::string DateTime::ToText() const {
  const std::time_t seconds = moment.time_since_epoch().count();
  std::tm time{};
  gmtime_r(&seconds, &time);
  char text[40];
  return {text, std::strftime(text, sizeof text, "%Y-%m-%dT%H:%M:%SZ", &time)};
}

AppInfoData::AppInfoData(std::string versionCode, std::vector<SubmoduleVersionData> submodules)
    : BuildTimeUtc(DateTime::Now()), AppVersionCode(std::move(versionCode)), SubmoduleVersions(std::move(submodules)) {}

const AppInfoData& AppInfo::Data() {
  // Filled once and never replaced, so the returned reference holds as long as this AppInfo lives.
  if (!_appInfoData) _appInfoData = LoadAppInfoData();
  return *_appInfoData;
}

AppInfoData AppInfo::LoadAppInfoData() {
  const std::string path =
      engine::Concat(Consts::AppInfoFilePath, "/", Consts::AppInfoFileName, Consts::AppInfoFileExtension);
  return Common::Utils::FileManager::LoadFromResources<AppInfoData>(path).value_or(AppInfoData("", {}));
}

}  // namespace Services

void engine::Codec<Services::DateTime>::Read(Services::DateTime& into, const Value& from, Reading& reading) {
  if (const auto time = Services::DateTime::Parse(std::string(from.Text()))) {
    into = *time;
  } else {
    reading.Warn(from, "is no time such as \"2024-05-31T15:04:05Z\"");
  }
}

void engine::Codec<Services::DateTime>::Write(const Services::DateTime& from, Writing& writing) {
  writing.Text(from.ToText());
}
