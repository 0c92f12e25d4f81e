#pragma once

#include <vector>

#include "app/product_id.h"
#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace engine {
class Container;
class Material;
class MeshRenderer;
class Sprite;
class SpriteRenderer;
class Template;
class Texture;
}  // namespace engine

/// The marks that sauces leave on the top bun: a splash from each bottle, a swirl where two sauces meet, and the drops
/// that run out when the burger is closed.
class SaucesHolder : public engine::Component {
  REFLECTED(SaucesHolder)
 public:
  static constexpr const char* MixedSauces = "MixedSauces";  // its key among the top bun's components

  /// What one sauce looks like.
  struct TextureData {
    REFLECTED_RECORD(TextureData)
    Kitchen::ProductId ProductId() const { return _productId; }
    const engine::Ref<engine::Texture>& Texture() const { return _texture; }
    const engine::Ref<engine::Sprite>& Sprite() const { return _sprite; }
    const engine::Ref<engine::Material>& Material() const { return _material; }

   private:
    Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
    engine::Ref<engine::Texture> _texture;    // in the swirl; none: it doesn't mix
    engine::Ref<engine::Sprite> _sprite;      // its splash; none: in the swirl it is everywhere
    engine::Ref<engine::Material> _material;  // its drops
  };

  /// This sauce has just been put on. One that it doesn't know leaves no mark.
  void SetSauce(Kitchen::ProductId productId);
  void ShowMixedSauces();
  void ShowSaucesDrops();
  /// A new splash over the earlier ones; null for a sauce that it doesn't know.
  engine::SpriteRenderer* CreateSpots(Kitchen::ProductId productId);
  /// Lets it grow to `value`, from 0 to 1.
  void RefreshSpots(engine::Ref<engine::SpriteRenderer> spots, float value, float time);
  void Reset();

 private:
  const TextureData* Find(Kitchen::ProductId productId) const;

  std::vector<TextureData> _texturesData;
  engine::Ref<engine::SpriteRenderer> _mixedSauces;
  engine::Ref<engine::SceneObject> _drops;
  engine::Ref<engine::MeshRenderer> _dropsMeshRenderer;
  engine::Ref<engine::Template> _spotsTemplate;
  engine::Injected<engine::Container> _container;

  int _counter = 0;       // 1 once the swirl has its first sauce
  int _spotsCounter = 0;  // the sorting order of the next splash
};
