/*
 * Checks how long meshes, materials, templates and data files stay in memory while a game goes
 * from scene to scene. The tests hold weak handles, a Ref or a weak_ptr, which turn empty once the
 * thing behind them is released, and look at them after a number of scene changes. What a scene
 * uses outlives it for a while, so that a later visit finds it again. What goes unused for longer
 * is dropped and built anew on demand, unless the process's own assets asked for it.
 */
#include <gtest/gtest.h>

#include "engine/drawing/material.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/template.h"
#include "tests/kit/test_game.h"

namespace {

using namespace engine;

/// A game that goes to and fro between a village and a kitchen, in which one thing lies.
struct KeptAssets : testing::Test {
  KeptAssets() {
    Resources::AddData("scenes/Village", R"({"objects": []})");
    Resources::AddData("tomato", R"({"ball": 0.09, "inside": {"shader": "Food"}})");
    Resources::AddData("bun", R"({"ball": 0.15})");
    Resources::AddData("scenes/Slice", KitchenWith(R"({"cut": "tomato", "x": [0, 0.01]})"));
    Resources::AddData("scenes/Bun", KitchenWith(R"("bun")"));
    game.OpenScene("Village");
  }

  // The mesh is pasted in as raw JSON, so a plain name has to bring its own quotes, as "bun" does,
  // while a description such as the slice's goes in as an object.
  static std::string KitchenWith(const std::string& mesh) {
    return R"({"objects": [{"name": "Food", "components": [{"type": "engine.MeshRenderer", "_mesh": )" + mesh + "}]}]}";
  }

  // Returns only after the village is open again, so the handle is looked at when the scene that
  // used the mesh has closed. The Ref doesn't keep the mesh alive and may be empty later.
  Ref<Mesh> Cook(const std::string& kitchen) {
    game.OpenScene(kitchen);
    const Ref<Mesh> mesh = game.Get<MeshRenderer>("Food")->GetMesh();
    game.OpenScene("Village");
    return mesh;
  }

  TestGame game;
};

TEST_F(KeptAssets, WhatEachVisitUsesIsBuiltOnceAndKeepsAllThatItRefersTo) {
  const Ref<Mesh> slice = Cook("Slice");
  // Comparing addresses shows that the slice wasn't built again. An equal copy would fail.
  for (int visit = 0; visit < 3; ++visit) EXPECT_EQ(Cook("Slice").Get(), &*slice);
  EXPECT_TRUE(slice->Inside().whole);
  EXPECT_TRUE(slice->Inside().material);
}

TEST_F(KeptAssets, WhatTheLastVisitDidNotUseIsReleasedAndComesBackWhole) {
  const Ref<Mesh> slice = Cook("Slice"), tomato = slice->Inside().whole;
  const Ref<Material> flesh = slice->Inside().material;
  // The count is taken now because the slice can't be read once the visit to the other kitchen has
  // released it.
  const std::size_t corners = slice->Data().positions.size();
  EXPECT_TRUE(Cook("Bun"));
  EXPECT_FALSE(slice || tomato || flesh);

  const Ref<Mesh> again = Cook("Slice");
  EXPECT_EQ(again->Data().positions.size(), corners);
  EXPECT_TRUE(again->Inside().material);
}

TEST(FirstScene, LeavesOnlyWhatTheNextOneTakesOver) {
  // Each letter becomes an object whose mesh has the same name. An empty string gives a scene
  // without objects.
  const auto scene = [](const std::string& meshes) {
    std::string objects;
    for (const char mesh : meshes) {
      objects += Concat(objects.empty() ? "" : ",", R"({"name": ")", mesh,
                        R"(", "components": [{"type": "engine.MeshRenderer", "_mesh": ")", mesh, R"("}]})");
    }
    return R"({"objects": [)" + objects + "]}";
  };
  TestGame game;
  for (const char* mesh : {"H", "M"}) Resources::AddData(mesh, R"({"ball": 0.1})");
  Resources::AddData("scenes/Logo", scene("HM"));
  Resources::AddData("scenes/Village", scene("M"));
  Resources::AddData("scenes/Kitchen", scene(""));
  game.OpenScene("Logo");
  const Ref<Mesh> hat = game.Get<MeshRenderer>("H")->GetMesh(), mascot = game.Get<MeshRenderer>("M")->GetMesh();
  game.OpenScene("Village");
  EXPECT_EQ(game.Get<MeshRenderer>("M")->GetMesh(), mascot);
  // The village didn't use the hat, so it is gone by now. The mascot was still in use there and
  // outlasts the change to a scene that has no use for it.
  game.OpenScene("Kitchen");
  EXPECT_FALSE(hat);
  EXPECT_TRUE(mascot);
}

TEST_F(KeptAssets, WhatTheProcessAskedForItselfStays) {
  const Ref<Mesh> tomato = Cook("Slice")->Inside().whole;
  // Loading through the process's assets finds the mesh that the scene already had, and from then
  // on holds it, together with its material, however many scenes do without it.
  EXPECT_EQ(game.Engine().Services().GetAssets().Load<Mesh>("tomato"), tomato.Get());
  for (int visit = 0; visit < 3; ++visit) Cook("Bun");
  ASSERT_TRUE(tomato);
  EXPECT_TRUE(tomato->Inside().material);
}

TEST_F(KeptAssets, AResolvedTemplateLivesAsLongAsItIsOfUse) {
  Resources::AddData("plate", R"({"children": [{"name": "Rim"}]})");
  const Template* plate = game.Engine().Services().GetAssets().Load<Template>("plate");
  // The only strong pointer in the test ends with this lambda, so the weak one tells whether
  // Resources still keeps the document. It outlives one round of two scenes, but not a second.
  const std::weak_ptr<const Document> unused = [] {
    const std::shared_ptr<const Document> document = Document::Parse("{}");
    Resources::Derived("pan", [&] { return document; });
    return document;
  }();
  Cook("Bun");
  EXPECT_FALSE(unused.expired());
  Cook("Bun");
  EXPECT_TRUE(unused.expired());
  EXPECT_EQ(plate->Node().Json(), ResolvedData("plate").Json());
  EXPECT_TRUE(Scenes::Current().Services().Instantiate(plate)->Find("Rim"));
}

TEST(DataFile, IsReleasedAfterScenesWithoutAUseForItAndReadAgain) {
  TestGame game(TestGame::With::GameResources);
  Resources::AddData("scenes/Empty", R"({"objects": []})");
  game.OpenScene("Empty");
  // Only a weak pointer is kept, since a shared one would hold the document itself. Two scenes
  // without a use for it leave it in place, and the third releases it.
  const std::weak_ptr<const Document> layers = Resources::Data("layers");
  for (int visit = 0; visit < 2; ++visit) game.OpenScene("Empty");
  EXPECT_FALSE(layers.expired());
  game.OpenScene("Empty");
  EXPECT_TRUE(layers.expired());
  EXPECT_TRUE(Resources::Data("layers"));
}

}  // namespace
