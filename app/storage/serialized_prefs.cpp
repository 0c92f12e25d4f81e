/*
 * Passes values straight to the engine's preferences and back at each call, through the Read or
 * Write overload that fits the type. Booleans share the integer store, and moments are stored as
 * text, for which ToText and FromText must agree on one format.
 */
#include "app/storage/serialized_prefs.h"

#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <stdexcept>

#include "engine/platform/preferences.h"

namespace App {

using engine::Preferences;
using Moment = std::chrono::system_clock::time_point;

/// "2024.05.31 03.04.05 PM +02:00": local time and its distance from universal time.
static std::string ToText(Moment moment) {
  // Rounds down also before 1970, where a plain cast would round up towards zero.
  const std::time_t seconds = std::chrono::system_clock::to_time_t(std::chrono::floor<std::chrono::seconds>(moment));
  std::tm local{};
  localtime_r(&seconds, &local);
  const long minutesEast = local.tm_gmtoff / 60;
  char text[96];
  // Hour 0 gives (0 + 11) % 12 + 1 = 12 AM, and 15 gives 26 % 12 + 1 = 3 PM. The sign is printed
  // apart from the hours, since -30 / 60 is 0 and would lose it.
  std::snprintf(text, sizeof text, "%04d.%02d.%02d %02d.%02d.%02d %s %c%02ld:%02ld", local.tm_year + 1900,
                local.tm_mon + 1, local.tm_mday, (local.tm_hour + 11) % 12 + 1, local.tm_min, local.tm_sec,
                local.tm_hour < 12 ? "AM" : "PM", minutesEast < 0 ? '-' : '+', std::abs(minutesEast) / 60,
                std::abs(minutesEast) % 60);
  return text;
}

static Moment FromText(const std::string& text) {
  static constexpr int kLength = 29;
  std::tm time{};
  char half = 0, sign = 0;
  int hours = 0, minutes = 0, length = 0;
  // %n is filled in only when all before it matched, so length stays 0 for a text that breaks off
  // early.
  std::sscanf(text.c_str(), "%4d.%2d.%2d %2d.%2d.%2d %cM %c%2d:%2d%n", &time.tm_year, &time.tm_mon, &time.tm_mday,
              &time.tm_hour, &time.tm_min, &time.tm_sec, &half, &sign, &hours, &minutes, &length);
  const std::chrono::year_month_day date{std::chrono::year(time.tm_year), std::chrono::month(unsigned(time.tm_mon)),
                                         std::chrono::day(unsigned(time.tm_mday))};
  // Text after the offset makes the size too large, and "3" in place of "03" makes it too small.
  // date.ok() refuses days such as 31 April.
  const bool valid = length == kLength && text.size() == kLength && date.ok() && time.tm_hour >= 1 &&
                     time.tm_hour <= 12 && time.tm_min >= 0 && time.tm_min < 60 && time.tm_sec >= 0 &&
                     time.tm_sec < 60 && (half == 'A' || half == 'P') && (sign == '+' || sign == '-');
  if (!valid) throw std::invalid_argument("\"" + text + "\" is no stored time");
  time.tm_year -= 1900;
  time.tm_mon -= 1;
  // 12 AM becomes 0, 12 PM stays 12, and 3 PM becomes 15.
  time.tm_hour = time.tm_hour % 12 + (half == 'P' ? 12 : 0);
  const int minutesEast = (hours * 60 + minutes) * (sign == '-' ? -1 : 1);
  // timegm takes the fields for universal time, so the offset is subtracted: 15:04:05 at +02:00 is
  // 13:04:05.
  return std::chrono::system_clock::from_time_t(timegm(&time) - minutesEast * 60);
}

static bool Read(const std::string& key, bool usual) {
  return Preferences::GetInt(key, usual) != 0;
}
static int Read(const std::string& key, int usual) {
  return Preferences::GetInt(key, usual);
}
static float Read(const std::string& key, float usual) {
  return Preferences::GetFloat(key, usual);
}
static std::string Read(const std::string& key, const std::string& usual) {
  return Preferences::GetString(key, usual);
}
// The default goes through text too, and so loses its fraction of a second like a stored moment.
static Moment Read(const std::string& key, Moment usual) {
  return FromText(Preferences::GetString(key, ToText(usual)));
}

// Serves bool as well: its promotion to int wins over the conversion to float.
static void Write(const std::string& key, int value) {
  Preferences::SetInt(key, value);
}
static void Write(const std::string& key, float value) {
  Preferences::SetFloat(key, value);
}
static void Write(const std::string& key, const std::string& value) {
  Preferences::SetString(key, value);
}
static void Write(const std::string& key, Moment value) {
  Preferences::SetString(key, ToText(value));
}

template <class T>
T SerializedPrefsValue<T>::Value() const {
  return Read(_prefsName, _defaultValue);
}
template <class T>
void SerializedPrefsValue<T>::SetValue(const T& value) {
  Write(_prefsName, value);
}

// The template bodies are visible only here, so a further type needs its own line, and Read and
// Write overloads that fit it.
template class SerializedPrefsValue<bool>;
template class SerializedPrefsValue<int>;
template class SerializedPrefsValue<float>;
template class SerializedPrefsValue<std::string>;
template class SerializedPrefsValue<Moment>;

}  // namespace App
