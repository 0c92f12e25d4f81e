/*
 * Writes each analytics event and user property into the developers' log and, in the cloud
 * service, also passes it to the SDK through CheckAction. The two take different forms of the
 * parameters: ForSdk keeps the types that the SDK is given, while WriteEvent turns every value
 * into text. The dummy service shares the log writers, so its lines look the same.
 */
#include "services/analytics/cloud_analytics_service.h"

#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"

namespace Services {

REFLECT(AnalyticsEventsData, Service)
REFLECT(CloudAnalyticsService, AbstractCloudAppService, _debugService)
REFLECT(DummyAnalyticsService, Service, _debugService)

namespace {

constexpr engine::Color kMagenta{1, 0, 1, 1};

// Visits an EventValue. An absent one becomes empty text, so its pair still appears in the log, as
// in "exit_(close=)".
struct ValueAsText {
  std::string operator()(std::monostate) const { return ""; }
  std::string operator()(bool value) const { return value ? "True" : "False"; }
  std::string operator()(const auto& value) const { return engine::Concat(value); }
};

/// "exit_(back=Hamburger_Grill)"
void WriteEvent(App::IDebugService& log, std::string line, const EventParameters& parameters) {
  for (const auto& [key, value] : parameters) line += "_(" + key + "=" + std::visit(ValueAsText(), value) + ")";
  log.Log(App::DebugTags::ANALYTICS, line, kMagenta);
}

void WriteProperty(App::IDebugService& log, const std::string& name, const std::string& value) {
  log.Log(App::DebugTags::ANALYTICS, "Set property " + name + " = " + value, kMagenta);
}

CloudSdk::Parameters ForSdk(const EventParameters& parameters) {
  CloudSdk::Parameters taken;
  for (const auto& [key, value] : parameters) {
    // At most one of the three matches. An int, float, bool or absent value matches none and its
    // pair is dropped: an int 3 is left out, a double 3 arrives.
    if (const auto* text = std::get_if<std::string>(&value)) taken.emplace_back(key, *text);
    if (const auto* number = std::get_if<double>(&value)) taken.emplace_back(key, *number);
    if (const auto* integer = std::get_if<std::int64_t>(&value)) taken.emplace_back(key, *integer);
  }
  return taken;
}

}  // namespace

void CloudAnalyticsService::Initialize() {
  AbstractCloudAppService::Initialize();
  LogEvent("Start");
}

void CloudAnalyticsService::LogEvent(const std::string& name, const EventParameters& parameters) {
  // The action owns copies of the name and the converted parameters, since it may run after the
  // caller's references are gone.
  CheckAction([name, taken = ForSdk(parameters)](CloudSdk& sdk) { sdk.LogEvent(name, taken); });
  WriteEvent(*_debugService, name, parameters);
}

void CloudAnalyticsService::SetUserProperty(const std::string& name, const std::string& value) {
  CheckAction([name, value](CloudSdk& sdk) { sdk.SetUserProperty(name, value); });
  WriteProperty(*_debugService, name, value);
}

void DummyAnalyticsService::LogEvent(const std::string& name, const EventParameters& parameters) {
  WriteEvent(*_debugService, name, parameters);
}

void DummyAnalyticsService::SetUserProperty(const std::string& name, const std::string& value) {
  WriteProperty(*_debugService, name, value);
}

}  // namespace Services
