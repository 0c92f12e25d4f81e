#include <gtest/gtest.h>

#include <set>

#include "engine/data/codecs.h"
#include "tests/kit/test_game.h"

namespace {

using namespace engine;

/// What a data file holds, by its keys.
enum class Kind { Scene, Asset, Template, Table, Unknown };

/// Files and folders that are read by a service of their own, which has its own test.
constexpr std::string_view kTables[] = {"Configs/", "Localization/", "SceneTypes", "Sounds/SoundsConfig",
                                        "layers",   "navigation",    "physics"};

Kind KindOf(std::string_view name, const Value& data) {
  if (data["objects"]) return Kind::Scene;
  if (const Type* type = Type::Find(data["type"].Text()); type && type->Is(TypeOf<Asset>())) return Kind::Asset;
  if (data["template"] || data["components"] || data["children"]) return Kind::Template;
  const auto holds = [&](std::string_view table) {
    return table.ends_with('/') ? name.starts_with(table) : name == table;
  };
  return std::ranges::any_of(kTables, holds) ? Kind::Table : Kind::Unknown;
}

/// The templates that an object or a scene is made of, at any depth.
void GatherTemplates(const Value& node, std::set<std::filesystem::path>& files) {
  const std::string_view source = node["template"].Text();
  if (const auto document = Resources::Data(source);
      document && files.insert(Resources::Find(source, ".json")).second) {
    GatherTemplates(document->Root(), files);
  }
  for (const Value& below : {node["objects"], node["children"]}) {
    for (std::size_t i = 0; i < below.Size(); ++i) GatherTemplates(below[i], files);
  }
}

// LogWatch fails the test on every unknown key, missing reference and unbound operation.

TEST(Resources, EveryTemplateAndAssetLoads) {
  TestGame game(TestGame::With::GameResources);
  game.Open(R"({"objects": []})");
  Assets& assets = Scenes::Current().Services().GetAssets();
  std::set<std::filesystem::path> inScenes;  // checked where they stand, since they may name their neighbours
  for (const std::string& name : Resources::All(".json")) {
    if (const auto scene = name.starts_with("scenes/") ? Resources::Data(name) : nullptr) {
      GatherTemplates(scene->Root(), inScenes);
    }
  }
  for (const std::string& name : Resources::All(".json")) {
    SCOPED_TRACE(name);
    const std::shared_ptr<const Document> document = Resources::Data(name);
    ASSERT_TRUE(document);
    const Value data = document->Root();
    const Kind kind = KindOf(name, data);
    EXPECT_NE(kind, Kind::Unknown) << name
                                   << " is no scene, template or table, and names no class of an asset: give it "
                                   << "its \"type\" (such as \"engine.AnimationClip\"), or check its keys";
    if (kind == Kind::Asset) {
      EXPECT_TRUE(assets.Load(*Type::Find(data["type"].Text()), name));
    } else if (kind == Kind::Template && !inScenes.contains(Resources::Find(name, ".json"))) {
      BuildObjects({ResolvedData(name)}, name, nullptr, assets);
    }
  }
}

TEST(Resources, EverySceneOpensAndPlays) {
  TestGame game(TestGame::With::GameResources);
  for (const std::string& name : Resources::All(".json")) {
    if (!name.starts_with("scenes/")) continue;
    SCOPED_TRACE(name);
    game.OpenScene(name.substr(7));
    game.Run(1);
  }
}

}  // namespace
