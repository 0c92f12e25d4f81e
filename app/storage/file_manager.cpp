/*
 * Puts each path under the cache folder and hands it to the standard library or the engine. Save
 * and Load add Base64 on top of the raw SaveBytes and LoadBytes. ReadObject and ReadResource do
 * the untyped part of the header's typed loads: they find or parse the document, set up the
 * reading and call back the typed reader. Only that reader creates the object, so an early return
 * here gives the caller none.
 */
#include "app/storage/file_manager.h"

#include <algorithm>
#include <stdexcept>

#include "engine/data/assets.h"
#include "engine/engine.h"
#include "engine/platform/encoding.h"
#include "engine/platform/files.h"

namespace Common::Utils {

namespace fs = std::filesystem;

static void LogTrouble(const fs::path& path, const char* what, const std::error_code& error) {
  if (error) engine::LogWarning(path.string(), " could not be ", what, ": ", error.message());
}

// Runs for each path that is built, so the folder comes back after DeleteCache. The path is
// returned even when the folder couldn't be made.
fs::path FileManager::CacheFolderPath() {
  const fs::path folder = engine::PrivateFolder() / "AppCache";
  std::error_code error;
  fs::create_directories(folder, error);
  LogTrouble(folder, "made", error);
  return folder;
}

// Pass relative paths: operator/ drops the folder when its right side is absolute.
fs::path FileManager::GetFileFullPath(const fs::path& path) {
  return CacheFolderPath() / path;
}

bool FileManager::IsFileExists(const fs::path& path) {
  std::error_code none;
  return fs::is_regular_file(GetFileFullPath(path), none);
}

bool FileManager::IsFileExistAndNotEmpty(const fs::path& path) {
  if (!IsFileExists(path)) return false;
  if (GetFileSize(path) > 0) return true;
  DeleteFile(path);
  return false;
}

// A missing file counts as 0 bytes. Without the check, file_size's error value, the highest
// unsigned number, would come out as -1.
long long FileManager::GetFileSize(const fs::path& path) {
  std::error_code error;
  const std::uintmax_t size = fs::file_size(GetFileFullPath(path), error);
  return error ? 0 : static_cast<long long>(size);
}

void FileManager::DeleteFile(const fs::path& path) {
  std::error_code error;
  // Removing a missing file sets no error, so it isn't logged.
  fs::remove(GetFileFullPath(path), error);
  LogTrouble(path, "deleted", error);
}

// A file already at the target is replaced.
void FileManager::MoveFile(const fs::path& from, const fs::path& to) {
  std::error_code error;
  fs::rename(GetFileFullPath(from), GetFileFullPath(to), error);
  LogTrouble(from, "renamed", error);
}

void FileManager::DeleteCache() {
  std::error_code error;
  fs::remove_all(CacheFolderPath(), error);
  LogTrouble("AppCache", "deleted", error);
}

bool FileManager::Save(const fs::path& path, std::string_view text) {
  return SaveBytes(path, engine::ToBase64(text));
}

std::string FileManager::Load(const fs::path& path) {
  std::string base64 = LoadBytes(path);
  std::erase_if(base64, [](unsigned char c) { return std::isspace(c); });  // written by hand, it comes in lines
  std::optional<std::string> text = engine::FromBase64(base64);
  if (!text) throw std::runtime_error(path.string() + " is damaged: it holds no Base64 text");
  return *std::move(text);
}

bool FileManager::SaveBytes(const fs::path& path, std::string_view bytes) {
  return engine::WriteFile(GetFileFullPath(path), bytes);
}

std::string FileManager::LoadBytes(const fs::path& path) {
  if (!IsFileExists(path)) return {};
  std::optional<std::string> bytes = engine::ReadFile(GetFileFullPath(path));
  if (!bytes) throw std::runtime_error(path.string() + " can't be read from the device");
  return *std::move(bytes);
}

void FileManager::ReadObject(const fs::path& path, const std::string& text, const ReadInto& read) {
  // A missing file arrives here as "", and so does a stored empty text.
  if (text.empty()) return;
  const std::shared_ptr<const engine::Document> document = engine::Document::Parse(text);
  const engine::Value root = document->Root();
  if (root.IsNull()) return;
  // A bare number or string is refused before the reader can make an object of it.
  if (!root.IsObject() && !root.IsList()) throw std::runtime_error(path.string() + " is damaged: it holds no object");
  engine::Assets none;
  engine::Scope scope;
  scope.file = path.string();
  engine::Reading reading(none, scope);
  reading.SetLenient(true);  // another version of the game may have stored more
  read(root, reading);
}

void FileManager::ReadResource(const std::string& path, const ReadInto& read) {
  // Resources are looked up without their extension: "Configs/PopupsConfig.json" becomes
  // "Configs/PopupsConfig". With no dot, rfind gives npos and substr keeps the whole path.
  const std::string name = path.substr(0, path.rfind('.'));
  const std::shared_ptr<const engine::Document> document = engine::Resources::Data(name);
  if (!document) return;
  engine::Scope scope;
  scope.file = name;
  engine::Reading reading(engine::Engine::Current().Services().GetAssets(), scope);
  read(document->Root(), reading);
}

}  // namespace Common::Utils
