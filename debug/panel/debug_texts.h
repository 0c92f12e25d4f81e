#pragma once

#include <cmath>
#include <iomanip>
#include <sstream>
#include <string>

// How the developers' pages write values.
namespace Debug {

/// "0.60" with two decimals, or "NaN".
inline std::string Fixed(double value, int decimals) {
  if (std::isnan(value)) return "NaN";
  std::ostringstream text;
  text << std::fixed << std::setprecision(decimals) << value;
  return text.str();
}

inline std::string TrueOrFalse(bool value) {
  return value ? "True" : "False";
}

inline std::string EnabledOrDisabled(bool enabled) {
  return enabled ? "enabled" : "disabled";
}

}  // namespace Debug
