/*
 * Finds the game's files by name, parses data files and turns them into assets that are shared
 * through a chain of stores. Load completes a bare name, looks through its own store and those
 * above it, and only then reads a file; Fill builds what comes from data, be it a file or a spot
 * inside one. HandOut notes who asked, and the end of a scene's store uses these notes to sweep
 * the process's store and the kept documents. The file tables and the notes are shared by all
 * stores.
 */
#include "engine/data/assets.h"

#include <algorithm>
#include <set>

#include "engine/data/asset_uses.h"
#include "engine/data/codecs.h"
#include "engine/platform/files.h"

namespace engine {

namespace fs = std::filesystem;

namespace {

struct File {
  fs::path path;
  std::string name;  // its path under its folder, without ending
};

// A null document stands for a broken file, or for a `make` that gave nothing, so that neither is
// tried again.
struct KeptFile {
  std::shared_ptr<const Document> document;
  int scenesLeft = 0;
};
using KeptFiles = std::map<std::string, KeptFile, std::less<>>;

struct Files {
  std::vector<fs::path> folders;
  std::map<std::string, std::vector<File>, std::less<>> byName;  // by path and by bare name, without ending
  KeptFiles data;
  KeptFiles derived;
  std::vector<std::shared_ptr<const Document>> held;  // in no file, or replaced while assets may still look at them
  std::set<std::string> ambiguous;                    // bare names that were warned of
};

Files& AllFiles() {
  static Files files;
  return files;
}

/// Never destroyed: a store may end after every other static is gone.
AssetUses& Uses() {
  static AssetUses& uses = *new AssetUses;
  return uses;
}

Asset* HandOut(Asset* asset, bool toScene) {
  if (asset) toScene ? Uses().NoteAskedByScene(*asset) : Uses().NoteAskedByProcess(*asset);
  return asset;
}

/// Those that the last scenes didn't ask for, and that no asset points into.
void ReleaseUnused(KeptFiles& files) {
  // The use count is 1 when this table alone holds the document. A null one counts 0 and so stays,
  // which keeps a broken file from being parsed and logged again.
  std::erase_if(
      files, [](const auto& named) { return named.second.scenesLeft == 0 && named.second.document.use_count() == 1; });
  // Counted down after the erasing: 2 becomes 1, then 0, and the third closing erases the
  // document.
  for (auto& [name, file] : files) file.scenesLeft = std::max(file.scenesLeft - 1, 0);
}

std::string NameOf(const fs::path& file, const fs::path& folder) {
  // "resources/food/bun.json" in "resources" becomes "food/bun". For a file right in the folder
  // the relative part is ".", which normalising removes.
  return (file.parent_path().lexically_relative(folder) / file.stem()).lexically_normal().generic_string();
}

const File* FindFile(std::string_view name, std::string_view ending) {
  const auto found = AllFiles().byName.find(name);
  if (found == AllFiles().byName.end()) return nullptr;
  const File *inFolder = nullptr, *other = nullptr;
  for (const File& file : found->second) {
    if (!ending.empty() && file.path.extension() != ending) continue;
    // A whole name beats bare ones, wherever it stands in the list. Otherwise the first match
    // wins, and a later one with another path makes the name ambiguous.
    if (file.name == name) return &file;
    if (!inFolder) inFolder = &file;
    if (file.name != inFolder->name) other = &file;
  }
  if (other && AllFiles().ambiguous.emplace(name).second) {
    LogWarning("the bare name \"", name, "\" fits both ", inFolder->name, " and ", other->name,
               ": write the whole path, or rename one");
  }
  return inFolder;
}

}  // namespace

void Resources::Open(std::vector<fs::path> folders) {
  Files& files = AllFiles();
  files = {std::move(folders)};
  for (const fs::path& folder : files.folders) {
    std::error_code missing;
    std::vector<fs::path> found;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder, missing)) {
      if (entry.is_regular_file()) found.push_back(entry.path());
    }
    if (missing) LogError("the game's data folder ", folder.string(), " can't be read: ", missing.message());
    // The order in which a directory is listed isn't fixed; sorting makes an ambiguous bare name
    // pick the same file each time.
    std::sort(found.begin(), found.end());
    for (const fs::path& file : found) {
      const std::string name = NameOf(file, folder);
      files.byName[name].push_back({file, name});
      // "food/bun" is listed under "bun" too; a name without a folder is its own bare name and
      // would stand there twice.
      if (name.find('/') != std::string::npos) files.byName[file.stem().string()].push_back({file, name});
    }
  }
}

const std::vector<fs::path>& Resources::Folders() {
  return AllFiles().folders;
}

fs::path Resources::Find(std::string_view name, std::string_view ending) {
  const File* file = FindFile(name, ending);
  return file ? file->path : fs::path();
}

std::vector<std::string> Resources::All(std::string_view ending) {
  std::vector<std::string> names;
  for (const auto& [name, files] : AllFiles().byName) {
    for (const File& file : files) {
      if (file.path.extension() == ending && file.name == name) names.push_back(name);
    }
  }
  return names;
}

std::shared_ptr<const Document> Resources::Data(std::string_view name) {
  Files& files = AllFiles();
  if (const auto known = files.data.find(name); known != files.data.end()) {
    known->second.scenesLeft = AssetUses::kScenesRemembered;
    return known->second.document;
  }
  const File* file = FindFile(name, ".json");
  if (!file) return nullptr;
  // A bare name goes on under the whole one, so that both share one parsed document.
  if (file->name != name) return Data(file->name);
  std::shared_ptr<const Document> document;
  try {
    document = Document::Parse(ReadFile(file->path).value_or(""));
  } catch (const std::exception& broken) {
    LogError(file->path.string(), " is no valid data file: ", broken.what());
  }
  files.data.emplace(name, KeptFile{document, AssetUses::kScenesRemembered});
  return document;
}

Value Resources::Derived(const std::string& name, const std::function<std::shared_ptr<const Document>()>& make) {
  Files& files = AllFiles();
  auto known = files.derived.find(name);
  if (known == files.derived.end()) {
    std::shared_ptr<const Document> made = make();
    known = files.derived.emplace(name, KeptFile{std::move(made)}).first;
  }
  KeptFile& file = known->second;
  file.scenesLeft = AssetUses::kScenesRemembered;
  Uses().NoteDocument(file.document);
  return file.document ? file.document->Root() : Value();
}

void Resources::AddData(std::string name, std::string_view text) {
  Files& files = AllFiles();
  // Derived documents may be made from the data replaced here, so the table drops them all, but
  // they are held for assets that still look at them.
  for (auto& [file, derived] : files.derived) files.held.push_back(derived.document);
  files.derived.clear();
  std::shared_ptr<const Document>& place = files.data[std::move(name)].document;
  files.held.push_back(std::exchange(place, Document::Parse(text)));
  // This second reference keeps the use count above 1, so ReleaseUnused doesn't drop a document
  // that no file could bring back.
  files.held.push_back(place);
}

bool Resources::HasData(std::string_view name) {
  return AllFiles().data.contains(name) || !Find(name, ".json").empty();
}

Assets::~Assets() {
  for (const auto& [key, asset] : _assets) Uses().Forget(asset.get());
  if (!_parent) {
    Uses().ExpectFirstScene();
    return;
  }

  // A scene has closed: the process lets go of what is no longer needed.
  const std::unordered_set<const Asset*> needed = Uses().MarkAfterScene();
  std::erase_if(_parent->_assets, [&](const auto& named) {
    const Asset* asset = named.second.get();
    if (!asset || needed.contains(asset)) return false;  // a broken file is told of only once
    Uses().Forget(asset);
    return true;
  });
  _parent->_inline.clear();  // a spot may go with its document, and its address come back in another
  // Comes after the sweep: forgetting an asset lets go of the documents noted for it, so their use
  // count can fall to 1 in time.
  ReleaseUnused(AllFiles().data);
  ReleaseUnused(AllFiles().derived);
}

Assets& Assets::KeeperOf(const Type& type) {
  Assets* keeper = this;
  while (type.Kept() && keeper->_parent) keeper = keeper->_parent;
  return *keeper;
}

namespace {

/// Meshes, sounds, steps: the class right below Asset. Files of two kinds may share a name.
const Type* KindOf(const Type& type) {
  const Type* kind = &type;
  while (kind->Base() && kind->Base() != &TypeOf<Asset>()) kind = kind->Base();
  return kind;
}

/// The whole name of a file that is asked for by its bare one: both are the same asset.
std::string_view WholeName(const Type& type, std::string_view name) {
  if (name.find('/') != std::string_view::npos || AllFiles().data.contains(name)) return name;
  for (const std::string& ending : type.Endings()) {
    if (const File* file = FindFile(name, ending)) return file->name;
  }
  return name;
}

}  // namespace

Asset* Assets::Load(const Type& type, std::string_view asked) {
  const std::string_view name = WholeName(type, asked);
  const Key key(KindOf(type), name);
  for (const Assets* store = this; store; store = store->_parent) {
    const auto known = store->_assets.find(key);
    if (known == store->_assets.end()) continue;
    if (known->second && !known->second->GetType().Is(type)) break;
    return HandOut(known->second.get(), _parent);
  }
  for (const std::string& ending : type.Endings()) {
    if (ending == ".json") {
      const std::shared_ptr<const Document> document = Resources::Data(name);
      if (!document) continue;
      Scope scope;
      scope.file = key.second;
      return HandOut(Fill(type, key, document->Root(), scope), _parent);
    }
    const fs::path file = Resources::Find(name, ending);
    if (file.empty()) continue;
    std::unique_ptr<Asset> asset(static_cast<Asset*>(type.Create()));
    asset->_assetName = name;
    const bool read = Guarded(
        [&] {
          asset->ReadFile(file);
          asset->OnLoaded();
        },
        [&] { return file.string(); });
    // A failed read leaves null under the key, so the next Load finds that and returns null
    // without trying again.
    return HandOut((KeeperOf(type)._assets[key] = read ? std::move(asset) : nullptr).get(), _parent);
  }
  return nullptr;
}

Asset* Assets::Fill(const Type& wanted, const Key& key, const Value& from, const Scope& scope) {
  // The data may name a subclass of what is wanted. A class that is unknown, unrelated or can't be
  // created gives null before anything enters the store.
  const Type* type = from["type"] ? Type::Find(from["type"].Text()) : &wanted;
  if (!type || !type->Is(wanted) || !type->CanCreate()) {
    LogWarning(scope.file, ": ", from["type"].ToText(), " is no class of a ", wanted.Name());
    return nullptr;
  }
  // It stands in the store before its members are read: assets may refer to each other in circles.
  std::unique_ptr<Asset>& place = KeeperOf(*type)._assets[key];
  place.reset(static_cast<Asset*>(type->Create()));
  Asset* asset = place.get();
  asset->_assetName = Resources::HasData(key.second) ? key.second : "written in place in " + scope.file;
  // What a kept asset refers to is loaded through the process's store as well, so it doesn't go
  // away with a scene.
  Reading reading(KeeperOf(*type), scope);
  // Needs are noted for assets of the process's store alone; those of a scene go with their own
  // store.
  Uses().WhileReading(KeeperOf(*type)._parent ? nullptr : asset, [&] {
    // The outcome isn't looked at, so an asset that fails half way stays in the store and is
    // returned as far as it got.
    Guarded(
        [&] {
          asset->ReadData(from, reading);
          asset->OnLoaded();
        },
        [&] { return scope.file; });
  });
  return asset;
}

Asset* Assets::LoadInline(const Type& type, const Value& from, const Scope& scope) {
  for (const Assets* store = this; store; store = store->_parent) {
    const auto known = store->_inline.find(from.Json());
    if (known != store->_inline.end()) return HandOut(known->second, _parent);
  }
  // What has no state of its own is shared by all places that write the same.
  const Type* named = from["type"] ? Type::Find(from["type"].Text()) : &type;
  const bool shared = named && named->Kept();
  Assets& keeper = named ? KeeperOf(*named) : *this;
  // The process's store outlives documents, so an address alone doesn't tell a spot there.
  const Key key(KindOf(type),
                (shared ? "" : Concat(scope.file, "@", from.Json())) + (keeper._parent ? "" : from.ToText()));
  // A shared asset's key is its text, so equal text in two places gives one asset. In a scene's
  // store the key is file and address, which makes one asset for each spot; an unshared one in the
  // process's store has the text added to that.
  const auto same = keeper._assets.find(key);
  Asset* asset = same != keeper._assets.end() ? same->second.get() : Fill(type, key, from, scope);
  if (asset) asset->_assetName.clear();
  // Null is kept as well, so Fill isn't tried again for a spot whose class doesn't fit.
  _inline.emplace(from.Json(), asset);
  return HandOut(asset, _parent);
}

}  // namespace engine
