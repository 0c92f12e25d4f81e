/*
 * Feeds mistaken JSON to the loader and checks that the log names the file, the place and, where
 * one is near, the name that was probably meant. The first two tests are tables: a fragment of
 * JSON is pasted into a template or a scene, the scene is opened in a fresh TestGame, and the log
 * is searched for a piece of the warning. The last test writes real files and looks them up by
 * bare name and by path.
 */
#include <gtest/gtest.h>

#include "engine/data/assets.h"
#include "engine/platform/files.h"
#include "tests/kit/test_game.h"

namespace {

TEST(DataMistakes, EachIsAWarningWithFileAndPlaceEvenOnAnInactiveObject) {
  // The shared beginnings stop in the middle of an object, so a case that uses one has to bring
  // the closing brackets that fit it.
  const std::string animator = R"("components": [{"type": "engine.MeshRenderer"},
                                                 {"type": "engine.Animator", "_controller": {"states": [{"clip": )";
  const std::string renderer = R"("components": [{"type": "engine.MeshRenderer", )";
  const struct {
    std::string object;
    const char* warning;
  } cases[] = {
      {animator + R"({"tracks": {"Lid": {"scale": [[0, 1]]}}}}]}}])", R"(pot: Pot, a clip moves "Lid")"},
      {animator + R"({"tracks": {".": {"_Glos": [[0, 1]]}}}}]}}])", R"(pot: Pot, a clip sets "_Glos")"},
      {animator + R"({"events": [[0.5, "Boil"]]}}]}}])", R"(pot: Pot, a clip calls "Boil" at 0.5 s)"},
      {animator + R"({"events": [[0.5, "SetTrigger"]]}}]}}])", R"(calls "SetTrigger")"},  // it takes a name
      {renderer + R"("_materials": [{"_GrillProgress": 1}]}])",
       R"(pot: 1 is for "_GrillProgress", which the shader "Toy")"},
      {renderer + R"("_mesh": {"pieces": [{"ball": 1}], "scale": 2}}])",
       R"(pot: 2 is for "scale", which does nothing)"},
      {R"("template": "hand", "children": [{"name": "Finger", "scale": 2}])", R"(To change "Palm/Finger" of hand)"},
      {R"("template": "hand", "children": [{"name": "Palm/Finger"}])",
       R"(pot: the child "Palm/Finger" would be added)"},
      {R"("template": "hand", "children": [{"name": "Palm", "children": [{"name": "Nail"}]}])", R"("Finger/Nail")"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.object);
    TestGame game;
    // The template nests Palm, Finger and Nail, so a child that is named at the wrong depth can be
    // told where the real one is.
    engine::Resources::AddData(
        "hand",
        R"({"children": [{"name": "Palm", "children": [{"name": "Finger", "children": [{"name": "Nail"}]}]}]})");
    // The pot is inactive, so the warnings have to come from reading the data and can't wait until
    // a component wakes up.
    engine::Resources::AddData("pot", R"({"name": "Pot", "active": false, )" + c.object + "}");
    game.Open(R"({"objects": [{"template": "pot"}]})");
    EXPECT_TRUE(game.log.Saw(c.warning));
  }
}

TEST(DataMistakes, TheFileThatHoldsItIsBlamedAndTheNearestNameTold) {
  const struct {
    std::string mistake;
    const char* warning;
  } cases[] = {
      {R"("components": [{"type": "engine.MeshRenderer", "_mehs": "bun"}])", R"(_mehs, "bun" is for "_mehs")"},
      {R"("components": [{"type": "engine.MeshRenderer", "_mehs": "bun"}])", R"(did you mean "_mesh"?)"},
      {R"("components": [{"type": "engine.MeshRendrer"}])", R"(did you mean "engine.MeshRenderer"?)"},
      {R"("components": [{"type": "engine.CameraAnchor", "_anchor": "LowerCentre"}])",
       R"(did you mean "LowerCenter"?)"},
      {R"("components": [{"type": "engine.VirtualCamera", "_lookAt": "Lide"}])", R"(did you mean "Lid"?)"},
      {R"("components": [{"type": "engine.CanvasButton", "_onClick": ["Lid:SetActve"]}])",
       R"(did you mean "SetActive"?)"},
      {R"("layer": "Defautl")", R"(did you mean "Default"?)"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.mistake);
    // The same mistake is put first into the template soup_pot and then into the scene's own
    // object, and the warning has to start with whichever of the two holds it, never with the base
    // template pot.
    for (const bool inScene : {false, true}) {
      TestGame game;
      engine::Resources::AddData("pot", R"({"name": "Pot", "children": [{"name": "Lid"}]})");
      engine::Resources::AddData("soup_pot",
                                 R"({"template": "pot", "name": "SoupPot")" + (inScene ? "" : ", " + c.mistake) + "}");
      game.Open(R"({"objects": [{"template": "soup_pot")" + (inScene ? ", " + c.mistake : "") + "}]}");
      const std::string file = inScene ? "scenes/" : "soup_pot: ";
      // File and text must stand in the same line; two warnings that have one half each don't
      // count.
      EXPECT_TRUE(std::ranges::any_of(game.log.Lines(), [&](const std::string& line) {
        return line.starts_with(file) && line.find(c.warning) != line.npos;
      })) << (game.log.Lines().empty() ? "nothing logged" : game.log.Lines().front());
      game.log.Saw("");
    }
  }
}

TEST(DataMistakes, ABareNameThatFitsTwoFilesIsAWarning) {
  TestGame game;
  const std::filesystem::path folder = engine::PrivateFolder() / "data";
  // Only bun is ambiguous: both its files are JSON, while b/plate.png is no data and so doesn't
  // compete with a/plate.json.
  for (const char* file : {"a/bun.json", "b/bun.json", "a/plate.json", "b/plate.png"}) {
    engine::WriteFile(folder / file, "{}");
  }
  engine::Resources::Open({folder});
  EXPECT_TRUE(engine::Resources::Data("b/bun"));
  EXPECT_TRUE(engine::Resources::Data("plate"));
  // The log has to be looked at before the bare "bun" is asked for, as that lookup is the one that
  // warns.
  EXPECT_TRUE(game.log.Lines().empty());
  EXPECT_TRUE(engine::Resources::Data("bun"));
  EXPECT_TRUE(game.log.Saw(R"("bun" fits both a/bun and b/bun)"));
}

}  // namespace
