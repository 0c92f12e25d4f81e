/*
 * Keeps settings in a map in memory and mirrors them to a JSON file. The static calls share one
 * store, which reads the file at the first use and writes it back when destroyed. Setters and
 * deletions just mark the store as changed; a save turns the whole map into text and writes it,
 * either at once or on another thread. The map has no lock of its own, so the background write
 * works on a finished copy of the text.
 */
#include "engine/platform/preferences.h"

#include <chrono>
#include <filesystem>
#include <future>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>
#include <variant>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/platform/files.h"

namespace engine {
namespace {

using Value = std::variant<int, float, std::string>;

/// A crash loses no more than this.
constexpr double kSecondsBetweenSaves = 10;

class Store {
 public:
  Store() : _file(PrivateFolder() / "preferences.json") {
    const auto text = ReadFile(_file);
    if (!text) return;
    // Without exceptions, broken text parses to a discarded value, which is no object and so ends
    // in the branch below.
    const auto json = nlohmann::json::parse(*text, nullptr, false);
    if (!json.is_object()) {
      LogWarning(_file.string(), " is damaged; it was set aside and the settings start afresh");
      SetAside(_file);
      return;
    }
    // Booleans, null, arrays and nested objects are passed over and don't get into the map.
    for (const auto& [key, value] : json.items()) {
      if (value.is_number_integer()) {
        _values[key] = value.get<int>();
      } else if (value.is_number()) {
        _values[key] = value.get<float>();
      } else if (value.is_string()) {
        _values[key] = value.get<std::string>();
      }
    }
  }

  ~Store() { Save(); }

  template <class T>
  T Get(const std::string& key, const T& fallback) const {
    const auto found = _values.find(key);
    // The kind must match exactly: an int 3 read as a float gives the fallback, not 3.0.
    const T* value = found == _values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : fallback;
  }

  void Set(const std::string& key, Value value) {
    const auto [entry, isNew] = _values.try_emplace(key, value);
    // Setting the same value again leaves the store unchanged, so a call in every frame causes no
    // writing. The same number as another kind does count as a change.
    if (!isNew && entry->second == value) return;
    entry->second = std::move(value);
    _changed = true;
  }

  bool Has(const std::string& key) const { return _values.contains(key); }
  void Delete(const std::string& key) { _changed |= _values.erase(key) > 0; }

  void DeleteAll() {
    _changed |= !_values.empty();
    _values.clear();
  }

  void Save() {
    // Waits for a background write still under way, so that two writes never overlap here. If it
    // failed, its changes count as unsaved again and are written below.
    if (_writing.valid()) _changed |= !_writing.get();
    // A failed write leaves the mark set, so a later save tries again.
    if (_changed) _changed = !WriteFile(_file, Text());
    _lastSave = Time::Wall();
  }

  void SaveWhenDue() {
    if (!_changed || Time::Wall() - _lastSave < kSecondsBetweenSaves) return;
    // Assigning to a future from std::async waits for its old task, so a slow write would stall
    // the frame; the changes stay marked for a later one.
    if (_writing.valid() && _writing.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
    // Cleared before the write starts, so that a change made while it runs is marked anew.
    _changed = false;
    _lastSave = Time::Wall();
    _writing = std::async(std::launch::async, [file = _file, text = Text()] { return WriteFile(file, text); });
  }

 private:
  std::string Text() const {
    nlohmann::json json = nlohmann::json::object();
    for (const auto& [key, value] : _values) {
      std::visit([&, &key = key](const auto& plain) { json[key] = plain; }, value);
    }
    // Invalid UTF-8 in a string is replaced, where the default handler would throw.
    return json.dump(2, ' ', false, nlohmann::json::error_handler_t::replace) + "\n";
  }

  std::filesystem::path _file;
  std::map<std::string, Value> _values;
  bool _changed = false;
  double _lastSave = Time::Wall();
  std::future<bool> _writing;
};

std::optional<Store> store;

Store& Open() {
  if (!store) store.emplace();
  return *store;
}

}  // namespace

int Preferences::GetInt(const std::string& key, int fallback) {
  return Open().Get(key, fallback);
}
float Preferences::GetFloat(const std::string& key, float fallback) {
  return Open().Get(key, fallback);
}
std::string Preferences::GetString(const std::string& key, const std::string& fallback) {
  return Open().Get(key, fallback);
}
void Preferences::SetInt(const std::string& key, int value) {
  Open().Set(key, value);
}
void Preferences::SetFloat(const std::string& key, float value) {
  Open().Set(key, value);
}
void Preferences::SetString(const std::string& key, const std::string& value) {
  Open().Set(key, value);
}
bool Preferences::Has(const std::string& key) {
  return Open().Has(key);
}
void Preferences::Delete(const std::string& key) {
  Open().Delete(key);
}
void Preferences::DeleteAll() {
  Open().DeleteAll();
}
void Preferences::Save() {
  Open().Save();
}
void Preferences::SaveWhenDue() {
  Open().SaveWhenDue();
}
void Preferences::Reload() {
  // The destructor saves first; the next access opens a new store.
  store.reset();
}

}  // namespace engine
