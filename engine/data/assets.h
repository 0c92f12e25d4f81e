#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/data/reflect.h"
#include "engine/data/value.h"
#include "engine/objects/object.h"

namespace engine {

struct Scope;

/// The files under resources/, found by their path without ending ("food/bun") or, when that is unique, by their bare
/// name ("[Raw]Tomato").
class Resources {
 public:
  /// Reads the folder's list of files; pictures drawn from their sources at build time lie in a second folder.
  static void Open(std::vector<std::filesystem::path> folders);
  static const std::vector<std::filesystem::path>& Folders();

  /// The file, or an empty path. `ending` (".json") tells files of one name apart.
  static std::filesystem::path Find(std::string_view name, std::string_view ending = {});
  /// Names of all files with this ending, with their folders and without the ending.
  static std::vector<std::string> All(std::string_view ending);
  /// The parsed data file, or null with a log line when it is broken; null quietly when there is none. It is kept while
  /// the last scenes asked for it: what outlives its scene copies what it needs.
  static std::shared_ptr<const Document> Data(std::string_view name);
  static bool HasData(std::string_view name);
  /// Keeps what is made out of a data file beside it, while an asset is made of it or the last scenes asked for it.
  static Value Derived(const std::string& name, const std::function<std::shared_ptr<const Document>()>& make);
  /// A data file that exists in memory alone: for tests and tools.
  static void AddData(std::string name, std::string_view text);
};

/// Assets loaded so far, each once. The process keeps one such store and each scene has its own over it, so that an
/// asset with run state is fresh in the next scene. A class with `static constexpr bool kKept = true` has no such state
/// and lies in the process's store, until the scenes have no more use for it (asset_uses.h).
class Assets {
 public:
  explicit Assets(Assets* parent = nullptr) : _parent(parent) {}
  Assets(const Assets&) = delete;
  ~Assets();

  /// The asset of that name, loaded if need be, or null when there is none. A broken one is logged.
  template <class T>
  T* Load(std::string_view name) {
    return static_cast<T*>(Load(TypeOf<T>(), name));
  }
  Asset* Load(const Type& type, std::string_view name);
  /// The asset written in place at this spot of a file; the same spot gives the same asset.
  Asset* LoadInline(const Type& type, const Value& from, const Scope& scope);

 private:
  using Key = std::pair<const Type*, std::string>;  // the kind of asset, and its name

  Asset* Fill(const Type& type, const Key& key, const Value& from, const Scope& scope);
  Assets& KeeperOf(const Type& type);

  Assets* _parent;
  std::map<Key, std::unique_ptr<Asset>> _assets;
  std::unordered_map<const nlohmann::json*, Asset*> _inline;  // by the spot of the file that writes them
};

}  // namespace engine
