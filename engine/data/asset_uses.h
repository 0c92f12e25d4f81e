#pragma once

#include <functional>
#include <memory>
#include <unordered_map>
#include <unordered_set>
#include <vector>

namespace engine {

class Asset;
class Document;

/// Who needs which asset: the marking half of the mark and sweep that Assets does whenever a scene closes.
class AssetUses {
 public:
  /// So many closed scenes keep what they asked for: the village and the kitchen, so that going to and fro is quick.
  /// Nobody goes back to the very first one, the logo: the village may take over what it likes, and the rest goes.
  static constexpr int kScenesRemembered = 2;

  /// What the process's store hands out during `read`, which must not throw, lives as long as that asset does; with no
  /// asset, for good.
  void WhileReading(const Asset* asset, const std::function<void()>& read);
  void NoteAskedByScene(const Asset& asset);
  void NoteAskedByProcess(const Asset& asset);
  /// The asset that is being read may point into this document.
  void NoteDocument(std::shared_ptr<const Document> document);
  /// It is destroyed.
  void Forget(const Asset* asset) { _uses.erase(asset); }

  /// The game has ended, and another one may begin in this process.
  void ExpectFirstScene() { _scenesRemembered = 1; }
  /// Counts a scene as closed, and gives all that is still needed.
  std::unordered_set<const Asset*> MarkAfterScene();

 private:
  struct Use {
    bool pinned = false;
    int scenesLeft = 0;
    std::vector<const Asset*> needs;
    std::vector<std::shared_ptr<const Document>> documents;
  };

  void Mark(const Asset* asset, std::unordered_set<const Asset*>& marked) const;

  std::unordered_map<const Asset*, Use> _uses;
  const Asset* _beingRead = nullptr;
  int _scenesRemembered = 1;  // of the scene that is open
};

}  // namespace engine
