/*
 * Runs the bowl in which a sauce is put together. Prepare empties it, then heaps, single pieces,
 * grated piles and puddles gather in it, and mixing changes them in two ways. Grind makes them
 * smaller or flatter, fastest near the whisk, while UpdateSauceLayer reads one progress value and
 * sets the coating of the ingredients and the look of the surface from it. The configs in _content
 * have to be set before a material or texture is asked for.
 */
#include "kitchen/stations/hot/sauce/sauce_plate.h"

#include <cmath>

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"
#include "engine/physics/collider.h"
#include "kitchen/core/products/product_heap.h"
#include "kitchen/core/products/product_wrapping_data.h"
#include "kitchen/core/props/sauce_materials_config.h"
#include "kitchen/stations/hot/sauce/grater/grated_product.h"
#include "kitchen/stations/hot/sauce/sauce_layer.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::MeshRenderer;
using engine::Ref;
using MaterialType = SauceMaterialsConfig::MaterialType;

REFLECT(SaucePlate, Component, _brineLayer, _sauceLayer, _capCollider, _saucePuddles, _gratedHandler, _surface,
        _graterWp, _sauceAddWp, _tipPourWp, _liquidPourWp, _rootWp)

void SaucePlate::Prepare() {
  for (UniversalProduct* piece : _surface->GetAllInChildren<UniversalProduct>(true)) piece->Dispose();
  // The exchange empties the list first, so _content keeps no reference to a heap that is
  // destroyed here.
  for (const auto& heap : std::exchange(_content.Heaps, {})) engine::World::Destroy(heap->Owner());
  _gratedHandler->Clear();
  _brineLayer->Clear();
  _sauceLayer->Clear();

  // A copy is shuffled, so the puddles come in a new order for each sauce while _saucePuddles
  // keeps its own.
  auto puddles = _saucePuddles;
  App::ListExtensions::Shuffle(puddles);
  _saucePuddlesQueue.assign(puddles.begin(), puddles.end());
  for (const auto& puddle : puddles) {
    puddle->Owner()->SetActive(false);
    // The wrap texture and strength of the last sauce would otherwise still be on the puddle.
    puddle->Mesh()->Values().Clear();
  }
  Owner()->SetActive(true);
}

void SaucePlate::Dispose() {
  // What lies in the bowl stays there until the next Prepare clears it.
  Owner()->SetActive(false);
}

void SaucePlate::ChangeCapState(bool state) {
  _capCollider->SetEnabled(state);
}

Ref<SaucePuddle> SaucePlate::PrepareNextPuddle(ProductId sauce) {
  // Throws std::out_of_range when the queue is empty, as it is before the first Prepare. The
  // puddle goes to the back again, so with three of them the fourth call returns the first.
  const Ref<SaucePuddle> puddle = _saucePuddlesQueue.at(0);
  _saucePuddlesQueue.pop_front();
  _saucePuddlesQueue.push_back(puddle);
  puddle->SetMaterial(_content.MaterialsConfig->GetMaterial(sauce, MaterialType::Default));
  // What falls in later comes to rest on it; what lies there already is covered, and not pushed out.
  for (engine::Collider* firm : puddle->Owner()->GetAllInChildren<engine::Collider>(true)) {
    for (engine::Collider* piece : _surface->GetAllInChildren<engine::Collider>()) {
      if (piece->Body()) firm->Ignore(piece);
    }
  }
  return puddle;
}

void SaucePlate::AddProduct(Ref<ProductHeap> heap) {
  _content.Add(heap, *_surface);
}

void SaucePlate::AddProduct(Ref<UniversalProduct> product) {
  // Unlike a heap, a single piece isn't handed to _content; Prepare finds it again among the
  // children of the surface.
  product->Owner()->SetParent(&*_surface);
}

void SaucePlate::SetSauceMaterial(ProductId sauce, Ref<MeshRenderer> toolMesh) {
  _content.SetSauceMaterial(sauce, *_sauceLayer, toolMesh);
  // Takes away the wrap strength and spice share that UpdateSauceLayer set for the sauce before.
  _sauceLayer->Mesh()->Values().Clear();
}

void SaucePlate::SetSauceTexture(ProductId sauce) {
  _content.SetSauceTexture(sauce);
  const Ref<engine::Texture> texture = _content.WrappingConfig->GetSauceTexture(sauce);
  for (const auto& mesh : SoftIngredients()) mesh->Values().SetTexture("_WrapTex", texture);
}

void SaucePlate::InitBrineLayer(std::function<float()> level) {
  _brineLayer->Init(std::move(level));
}

void SaucePlate::InitSauceLayer(std::function<float()> level) {
  // The copy has to be made before the next line moves the function away.
  _sauceWrapProgressLerpFunc = level;
  _sauceLayer->Init(std::move(level));
}

void SaucePlate::ShowBrineLayer() {
  // The surface starts to rise only when it has finished spreading; if it is shown already,
  // Refresh runs at once.
  _brineLayer->Show({&*_brineLayer, &SauceLayer::Refresh});
}

void SaucePlate::ShowSauceLayer() {
  _sauceLayer->Show({&*_sauceLayer, &SauceLayer::Refresh});
}

void SaucePlate::UpdateBrineLayer() {
  _brineLayer->Refresh();
}

void SaucePlate::UpdateSauceLayer() {
  _sauceLayer->Refresh();
  // One value drives all the looks: at 0.5 the soft ingredients have a wrap of 0.5, the surface
  // still has 1 - 0.125 = 0.875 of its streaks, and its spice share is already about 0.91.
  const float mixed = _sauceWrapProgressLerpFunc();
  _content.Coat(mixed);

  for (const auto& mesh : SoftIngredients()) mesh->Values().SetFloat("_WrapStrength", mixed);
  // The surface's own wrap is the streaks of its ingredients, which stay long and go at the end.
  _sauceLayer->Mesh()->Values().SetFloat("_WrapStrength", 1 - mixed * mixed * mixed);
  // Its bits are what the whisk makes of the pieces.
  _sauceLayer->Mesh()->Values().SetFloat("_SpiceShare", glm::smoothstep(0.05f, 0.6f, mixed));
}

void SaucePlate::Grind(const engine::vec3& whisk, float share) {
  constexpr float kReach = 0.045f;
  constexpr float kNear = 9, kFar = 2;  // how fast it goes under the whisk, and elsewhere
  constexpr float kBit = 0.009f;        // a piece becomes as small as the bits on the surface, and is covered by it
  constexpr float kFlat = 0.3f;
  // The decay is exponential, so two calls with half the share do the same as one with the whole
  // while the whisk stays put. For a share of 0.1, a size of 1 becomes about 0.41 under the whisk
  // and 0.82 far from it.
  const auto grind = [&](const engine::SceneObject& food, float size, float least) {
    const engine::vec3 way = food.Position() - whisk;
    // Height is ignored. The full rate holds up to half of kReach, 0.0225, and fades to the slow
    // one at 0.045.
    const float near = 1 - glm::smoothstep(0.5f, 1.0f, std::hypot(way.x, way.z) / kReach);
    // The lower bound is never above the present size, so food that is already smaller than the
    // least size isn't made to grow.
    return std::max(size * std::exp(-share * std::lerp(kFar, kNear, near)), std::min(size, least));
  };

  for (const auto& heap : _content.Heaps) {
    for (const auto& product : heap->Products()) {
      engine::SceneObject& piece = *product->Owner();
      const auto* look = piece.GetInChildren<MeshRenderer>();
      if (!look) continue;
      const engine::vec3 whole = look->GetMesh()->GetBounds().Size();
      // The scale at which the longest side of the mesh measures kBit: a side of 0.03 gives 0.3.
      const float least = kBit / std::max({whole.x, whole.y, whole.z});
      piece.SetLocalScale(engine::vec3(grind(piece, piece.LocalScale().x, least)));
    }
  }
  const auto flatten = [&](engine::SceneObject& food) {
    engine::vec3 size = food.LocalScale();
    // Only the height shrinks, so puddles and piles sink but keep their outline.
    size.y = grind(food, size.y, kFlat);
    food.SetLocalScale(size);
  };
  for (const auto& puddle : _saucePuddles) flatten(*puddle->Mesh()->Owner());
  for (GratedProduct* pile : _surface->GetAllInChildren<GratedProduct>()) flatten(*pile->Owner());
}

SaucePlate::Meshes SaucePlate::SoftIngredients() const {
  Meshes meshes = _gratedHandler->PileMeshes();
  for (const auto& puddle : _saucePuddles) meshes.push_back(puddle->Mesh());
  return meshes;
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
