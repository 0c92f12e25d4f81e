#pragma once

#include <string>
#include <vector>

#include "engine/drawing/sprite_renderer.h"

namespace engine {

/// Sprites that belong together, by number and by name. On the platform "2x" they are taken from the pictures of twice
/// the size, "play@2x", where there are such: as big as the others and sharper.
///
///     {"_sprites": ["ui/play", "ui/star", "ui/panel"]}
class SpriteCollection final : public Asset {
  REFLECTED(SpriteCollection)
 public:
  static constexpr bool kKept = true;

  /// "1x" or "2x", chosen at the start of the game: sprites keep the size that they were first shown at.
  static const std::string& CurrentPlatform() { return _platform; }
  static void SetCurrentPlatform(std::string platform) { _platform = std::move(platform); }

  int Count() const { return static_cast<int>(_sprites.size()); }
  /// By bare name ("play"); -1 when it has none.
  int FindId(std::string_view name) const;
  /// Null, after a warning, when there is no such file.
  Ref<Sprite> Get(int id);

 private:
  inline static std::string _platform = "1x";

  std::vector<std::string> _sprites;
  std::vector<Ref<Sprite>> _loaded;
  std::vector<std::unique_ptr<Sprite>> _sharper;
};

/// A sprite of a collection on a 2D layer.
class UiSprite final : public SpriteRenderer {
  REFLECTED(UiSprite)
 public:
  SpriteCollection* Collection() const { return _collection.Get(); }
  int SpriteId() const { return _id; }
  /// The number of a sprite of its own collection, or -1.
  int FindId(std::string_view name) const { return _collection ? _collection->FindId(name) : -1; }
  /// -1 changes nothing.
  void SetSpriteId(int id);

 protected:
  void OnCreate() override;

 private:
  Ref<SpriteCollection> _collection;
  std::string _name;  // of the sprite that it starts with
  int _id = -1;
};

}  // namespace engine
