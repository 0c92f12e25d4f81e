#pragma once

#include <chrono>
#include <string>
#include <utility>

namespace App {

/// One small setting that outlives the run: a switch, a counter, a chosen language. It keeps no copy, so two of them on
/// one key always agree, save for what they give before the key is first written.
template <class T>
class SerializedPrefsValue {
 public:
  explicit SerializedPrefsValue(std::string prefsName, T defaultValue = {})
      : _prefsName(std::move(prefsName)), _defaultValue(std::move(defaultValue)) {}

  T Value() const;
  void SetValue(const T& value);

 private:
  std::string _prefsName;
  T _defaultValue;
};

using SerializedPrefsBool = SerializedPrefsValue<bool>;
using SerializedPrefsInt = SerializedPrefsValue<int>;
using SerializedPrefsFloat = SerializedPrefsValue<float>;
using SerializedPrefsString = SerializedPrefsValue<std::string>;
/// A moment, kept to the second. Reading throws std::invalid_argument when something else was stored under the key.
using SerializedPrefsTime = SerializedPrefsValue<std::chrono::system_clock::time_point>;

}  // namespace App
