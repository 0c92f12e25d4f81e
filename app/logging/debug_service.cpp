/*
 * Keeps the developers' log in memory by tag and passes on the lines whose tag is on. Log finds or
 * adds the tag's holder, stores the line and raises OnRawLog; only for a tag that is on does it go
 * on to the engine's log and OnLog. The tags and their switches are kept as JSON in the
 * preferences: Initialize reads them, and SaveTags writes them when Log meets a new tag or a
 * switch changes. SendLogs merges the lines of all holders into one mail.
 */
#include "app/logging/debug_service.h"

#include <algorithm>
#include <ctime>
#include <nlohmann/json.hpp>

#include "app/helpers/mail.h"
#include "app/helpers/string_extensions.h"
#include "app/logging/log_editor.h"
#include "app/logging/log_tag_holder.h"
#include "app/profile/marlune_team_holder.h"
#include "engine/data/codecs.h"
#include "engine/platform/preferences.h"

namespace App {

REFLECT(DebugService, Service)

std::string LogMessage::GetMessage(bool withTime, bool withColor) const {
  std::string when;
  if (withTime) {
    const std::time_t seconds = std::chrono::system_clock::to_time_t(FireTime);
    std::tm local{};
    localtime_r(&seconds, &local);
    char time[16];
    std::strftime(time, sizeof time, "[%H:%M:%S]", &local);
    when = time;
  }
  // The runtime format has no {0}, so the color code goes unused there; without a time {1} is
  // empty, which gives "FPS: text".
  return StringExtensions::Format(withColor ? EditorLogFormat : RuntimeLogFormat,
                                  {StringExtensions::ColorCode(Color), when, Tag, Message});
}

DebugService::DebugService() = default;
DebugService::~DebugService() {
  // Another service may have been initialized since, and its entry must stay.
  if (_running == this) _running = nullptr;
}

void DebugService::Initialize() {
  _running = this;
  _tags.clear();
  try {
    const std::string stored = engine::Preferences::GetString(TagsPrefsName);
    if (stored.empty()) return;
    for (const nlohmann::json& one : nlohmann::json::parse(stored)) {
      Add(one.at("Tag").get<std::string>(), one.at("_enabled").get<bool>());
    }
  } catch (const nlohmann::json::exception&) {
    // A list that can't be read to its end is dropped whole, with the holders already added. Its
    // tags come back, switched off, as they are next used.
    _tags.clear();
  }
}

// The reference stays valid when _tags grows, because the vector holds pointers and the holders
// themselves don't move.
LogTagHolder& DebugService::Add(const std::string& tag, std::optional<bool> enabled) {
  LogTagHolder& holder = *_tags.emplace_back(std::make_unique<LogTagHolder>(tag, enabled));
  holder.OnEnabledChanged += engine::Action{this, &DebugService::TagChangedHandler};
  return holder;
}

void DebugService::Log(const std::string& tag, const std::string& message, const engine::Color& color) {
  // Holders are looked up in capitals, so "fps" and "FPS" share one.
  std::string name = tag;
  std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::toupper(c); });
  const auto found =
      std::find_if(_tags.begin(), _tags.end(), [&](const auto& holder) { return holder->Tag() == name; });
  const bool known = found != _tags.end();
  LogTagHolder& holder = known ? **found : Add(name);
  if (!known) SaveTags();

  // The name is moved away here, after the search and Add have used it.
  const LogMessage line{std::chrono::system_clock::now(), std::move(name), message, color};
  holder.Messages.push_back(line);
  if (holder.Messages.size() > LogTagHolder::kMostMessages) holder.Messages.pop_front();
  OnRawLog(line);
  if (!holder.Enabled()) return;
  engine::LogInfo(line.GetMessage(false, IsEditor()));
  OnLog(line);
}

std::vector<LogTagHolder*> DebugService::GetTags() const {
  std::vector<LogTagHolder*> tags;
  for (const auto& holder : _tags) tags.push_back(holder.get());
  return tags;
}

void DebugService::SendLogs() {
  // These pointers lead into the holders' own lists, so nothing may be logged until the body is
  // built.
  std::vector<const LogMessage*> lines;
  for (const auto& holder : _tags) {
    for (const LogMessage& line : holder->Messages) lines.push_back(&line);
  }
  std::stable_sort(lines.begin(), lines.end(),
                   [](const LogMessage* a, const LogMessage* b) { return a->FireTime < b->FireTime; });
  // The system hands an address of at most 128 KB to the mail program, and a letter may take six bytes in it.
  constexpr std::size_t kLongestBody = 20'000;
  std::string body;
  // Goes from the newest line back, so the limit cuts off the oldest ones. 20,000 letters of six
  // bytes make 120,000 bytes, which stays below 128 KB.
  for (auto line = lines.rbegin(); line != lines.rend() && body.size() < kLongestBody; ++line) {
    body += (*line)->GetMessage(true, false) + "\n";
  }
  OpenMailDraft(PirkelanTeamHolder::SupportEmail, "Log from device", body);
}

void DebugService::SetStateForAllTagHolders(bool enabled) {
  std::optional<DebugService> stored;
  // Without a running log, a temporary one reads the stored tags and enters itself as _running, so
  // the loop below serves both cases. Changes are saved through TagChangedHandler, and the
  // temporary's destructor clears _running again.
  if (!_running) stored.emplace().Initialize();
  for (LogTagHolder* holder : _running->GetTags()) holder->SetEnabled(enabled);
}

void DebugService::TagChangedHandler() {
  SaveTags();
  OnTagHolderChanged();
}

void DebugService::SaveTags() const {
  nlohmann::json tags = nlohmann::json::array();
  for (const auto& holder : _tags) tags.push_back({{"_enabled", holder->Enabled()}, {"Tag", holder->Tag()}});
  // With the replace handler, a tag that isn't valid UTF-8 is written with substitutes; the
  // default one would throw.
  engine::Preferences::SetString(TagsPrefsName, tags.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace));
}

}  // namespace App
