#include <gtest/gtest.h>

#include "engine/data/codecs.h"
#include "tests/kit/test_game.h"

namespace {

using namespace engine;

/// What a data file holds, by its keys.
enum class Kind { Scene, Asset, Template, Table };

Kind KindOf(const Value& data) {
  if (data["objects"]) return Kind::Scene;
  if (const Type* type = Type::Find(data["type"].Text()); type && type->Is(TypeOf<Asset>())) return Kind::Asset;
  if (data["template"] || data["components"] || data["children"]) return Kind::Template;
  return Kind::Table;  // read by its own service, which has its own test
}

// LogWatch fails the test on every unknown key, missing reference and unbound operation.

TEST(Resources, EveryTemplateAndAssetLoads) {
  TestGame game(TestGame::With::GameResources);
  game.Open(R"({"objects": []})");
  Assets& assets = Scenes::Current().Services().GetAssets();
  for (const std::string& name : Resources::All(".json")) {
    SCOPED_TRACE(name);
    const std::shared_ptr<const Document> document = Resources::Data(name);
    ASSERT_TRUE(document);
    const Value data = document->Root();
    if (KindOf(data) == Kind::Asset) {
      EXPECT_TRUE(assets.Load(*Type::Find(data["type"].Text()), name));
    } else if (KindOf(data) == Kind::Template) {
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
