/*
 * Turns names and numbers into sprites that are loaded when first asked for. UiSprite looks its
 * name up in the collection once, at creation, and from then on goes by number.
 */
#include "engine/toolkit2d/ui_sprite.h"

#include "engine/data/codecs.h"
#include "engine/engine.h"

namespace engine {

REFLECT(SpriteCollection, Asset, _sprites)
REFLECT(UiSprite, SpriteRenderer, _collection, _name)

namespace {

std::string_view BareName(std::string_view file) {
  // Without a slash the search gives npos, and adding 1 wraps to 0, so the whole name is kept.
  // "ui/play" gives "play".
  return file.substr(file.find_last_of('/') + 1);
}

}  // namespace

int SpriteCollection::FindId(std::string_view name) const {
  for (std::size_t i = 0; i < _sprites.size(); ++i) {
    if (BareName(_sprites[i]) == name) return static_cast<int>(i);
  }
  return -1;
}

Ref<Sprite> SpriteCollection::Get(int id) {
  if (id < 0 || id >= Count()) return nullptr;
  // The cache shares its indices with _sprites. A failed load leaves its slot null, so the next
  // call tries, and warns, again.
  _loaded.resize(_sprites.size());
  Ref<Sprite>& sprite = _loaded[static_cast<std::size_t>(id)];
  if (sprite) return sprite;
  const std::string& file = _sprites[static_cast<std::size_t>(id)];
  Assets& assets = Engine::Current().Services().GetAssets();
  sprite = assets.Load<Sprite>(file);
  if (!sprite) {
    LogWarning(DebugName(), " lists the sprite \"", file, "\", and there is no such file");
  } else if (_platform == "2x") {
    const Ref<Texture> usual = sprite->GetTexture();
    const std::string picture = usual && !usual->AssetName().empty() ? usual->AssetName() : file;
    if (const Ref<Texture> texture = assets.Load<Texture>(picture + "@2x")) {
      // _sharper owns the sprite made here; _loaded only refers to it.
      sprite = _sharper.emplace_back(sprite->On(texture, 2)).get();
    }
  }
  return sprite;
}

void UiSprite::OnCreate() {
  // A number set before creation wins over the name.
  if (_id < 0) SetSpriteId(FindId(_name));
  if (_id < 0 && _collection) LogWarning(DebugName(), ": its collection has no sprite \"", _name, "\"");
}

void UiSprite::SetSpriteId(int id) {
  const Ref<Sprite> sprite = _collection ? _collection->Get(id) : nullptr;
  if (!sprite) return;
  _id = id;
  SetSprite(sprite);
}

}  // namespace engine
