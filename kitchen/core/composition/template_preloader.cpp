/*
 * Picks the templates that carry the name of the burger or of one of its collected products, walks
 * their data for meshes and sprites, and asks the container's assets for them bit by bit. OnStart
 * begins the routine, which first takes the list from TemplatesOfBurger and then works through it,
 * with FindCostlyAssets supplying the assets of each template.
 */
#include "kitchen/core/composition/template_preloader.h"

#include "engine/container/container.h"
#include "engine/data/codecs.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/template.h"
#include "kitchen/core/kitchen_scene_controller.h"

namespace Kitchen {

REFLECT(TemplatePreloader, Component, _container, _sceneController)

namespace {

using CostlyAssets = std::vector<std::pair<engine::Value, const engine::Type*>>;

// Goes through the object and then, by recursion, its children, adding to the caller's list.
// Duplicates are kept. It reads data alone and makes no instance.
void FindCostlyAssets(const engine::Value& object, CostlyAssets& found) {
  const engine::Value components = object["components"], children = object["children"];
  for (std::size_t i = 0; i < components.Size(); ++i) {
    const engine::Value component = components[i];
    const std::string_view type = component["type"].Text();
    if (type == "engine.MeshRenderer") found.emplace_back(component["_mesh"], &engine::TypeOf<engine::Mesh>());
    if (type == "engine.SpriteRenderer") found.emplace_back(component["_sprite"], &engine::TypeOf<engine::Sprite>());
    const engine::Value sauces = component["_texturesData"];  // those that the top bun may show
    for (std::size_t sauce = 0; sauce < sauces.Size(); ++sauce)
      found.emplace_back(sauces[sauce]["_sprite"], &engine::TypeOf<engine::Sprite>());
  }
  for (std::size_t i = 0; i < children.Size(); ++i) FindCostlyAssets(children[i], found);
}

/// Dicing an onion costs as much as all other cuts together, and few burgers have that.
constexpr std::string_view kCostlyCut = "CuttingCubes";

// True if the step or one below it, at any depth, has the word in its name. Empty children are
// skipped.
bool Plays(const Configs::AbstractStep& step, std::string_view kind) {
  return step.Name().find(kind) != std::string::npos ||
         std::ranges::any_of(step.Children(), [&](const auto& child) { return child && Plays(*child, kind); });
}

}  // namespace

void TemplatePreloader::OnStart() {
  // TemplatesOfBurger reads the recipe, so without one nothing may start.
  if (_sceneController->HasRecipe()) engine::Routines::Start(this, Preload());
}

std::vector<std::string> TemplatePreloader::TemplatesOfBurger() const {
  const Configs::CollectingRecipeHolderModule& collecting = _sceneController->RecipeHolder().Collecting();
  // The bracket ties a mark to the start of the name: "]Onion" is found in "[Raw]OnionPeeled" but
  // not in "[SauceHubSet]SauceCaramelOnion".
  std::vector<std::string> marks{"]" + engine::EnumName(_sceneController->BurgerId())};
  for (const auto* products :
       {&collecting.GetFridgeDoorProducts(), &collecting.GetFridgeShelvesProducts(), &collecting.GetRackProducts()}) {
    for (const ProductId product : *products) marks.push_back("]" + engine::EnumName(product));
  }
  const bool cutsCubes = Plays(_sceneController->RecipeHolder().BurgerRecipe(), kCostlyCut);
  std::vector<std::string> names = engine::Resources::All(".json");
  std::erase_if(names, [&](const std::string& name) {
    const auto isMarked = [&](const std::string& mark) { return name.find(mark) != std::string::npos; };
    // The last condition also drops pouring templates whose state is CuttingCubes.
    return !name.starts_with("kitchen/") || std::ranges::none_of(marks, isMarked) ||
           (!cutsCubes && name.find(kCostlyCut) != std::string::npos);
  });
  return names;
}

engine::Routine TemplatePreloader::Preload() {
  const std::vector<std::string> names = TemplatesOfBurger();
  for (const std::string& name : names) {
    // Reading a template's data gets a frame apart from the loads that follow.
    co_await engine::Wait::NextFrame();
    CostlyAssets assets;
    FindCostlyAssets(engine::ResolvedData(name), assets);
    engine::Scope scope;
    scope.file = name;
    for (const auto& [data, type] : assets) {
      co_await engine::Wait::NextFrame();
      // The result is ignored; the call is made for the loading.
      engine::Reading(_container->GetAssets(), scope).FindAsset(data, *type);
    }
  }
}

}  // namespace Kitchen
