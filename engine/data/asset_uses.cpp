/*
 * Notes why each asset is needed, by scenes, for good or by another asset, and follows these notes
 * when a scene closes to find what stays.
 */
#include "engine/data/asset_uses.h"

#include <utility>

namespace engine {

void AssetUses::WhileReading(const Asset* asset, const std::function<void()>& read) {
  const Asset* const outer = std::exchange(_beingRead, asset);
  read();
  _beingRead = outer;
}

void AssetUses::NoteAskedByScene(const Asset& asset) {
  _uses[&asset].scenesLeft = _scenesRemembered;
}

void AssetUses::NoteAskedByProcess(const Asset& asset) {
  if (_beingRead) {
    _uses[_beingRead].needs.push_back(&asset);
  } else {
    _uses[&asset].pinned = true;
  }
}

void AssetUses::NoteDocument(std::shared_ptr<const Document> document) {
  if (_beingRead) _uses[_beingRead].documents.push_back(std::move(document));
}

std::unordered_set<const Asset*> AssetUses::MarkAfterScene() {
  std::unordered_set<const Asset*> marked;
  for (auto& [asset, use] : _uses) {
    // Marked before counting down: an asset with 2 scenes left outlasts two closings and goes at
    // the third, unless something else needs it.
    if (use.pinned || use.scenesLeft > 0) Mark(asset, marked);
    if (use.scenesLeft > 0) --use.scenesLeft;
  }
  _scenesRemembered = kScenesRemembered;
  return marked;
}

void AssetUses::Mark(const Asset* asset, std::unordered_set<const Asset*>& marked) const {
  const auto use = _uses.find(asset);
  // An asset that is already marked ends the walk, so circles of needs don't recurse forever.
  if (!marked.insert(asset).second || use == _uses.end()) return;
  for (const Asset* needed : use->second.needs) Mark(needed, marked);
}

}  // namespace engine
