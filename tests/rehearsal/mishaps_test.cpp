/*
 * Puts the game through bad moments: it ends in the middle of scenes, popups and loads, or runs
 * with data files that are cut short or misspelt. Break and Misspell lay the damaged data over the
 * good before a scene is opened, since it has to be there when the objects are loaded. The tests
 * then play on, by taps or through a Child, and check that the way forward stays open. Those with
 * damaged data also expect the trouble in the log.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "app/loading/level_changer.h"
#include "app/saves/saves_service.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/platform/alert.h"
#include "engine/platform/files.h"
#include "engine/toolkit2d/scroll_area.h"
#include "tests/kit/fresh_saves.h"
#include "tests/kit/kitchen_game.h"
#include "tests/kit/trial_recipe.h"
#include "tests/rehearsal/child/child.h"
#include "tests/rehearsal/first_start.h"
#include "tests/rehearsal/run/menus.h"
#include "ui/popups/popup_manager.h"
#include "ui/screens/marlune_screens.h"
#include "ui/touch/input_block_manager.h"

// The whole game's services and screens, when the window is closed over them or one of their files is broken.
namespace MishapsTest {

using UI::PopupId;

/// Lays a copy of a data file, cut short, over the game's own.
void Break(const std::string& file) {
  const std::string whole = engine::ReadFile(engine::Resources::Find(file, ".json")).value();
  const std::filesystem::path folder = engine::PrivateFolder() / "broken", copy = folder / (file + ".json");
  // The folder is emptied first, so that a file broken earlier doesn't stay broken along with this
  // one.
  std::filesystem::remove_all(folder);
  // The name may hold folders of its own, as in "logo/blur", and the stream below doesn't create
  // them.
  std::filesystem::create_directories(copy.parent_path());
  // Half of the text leaves the JSON without its end. The stream is a temporary, so the file is
  // written and closed before the folders are opened again.
  std::ofstream(copy) << whole.substr(0, whole.size() / 2);
  std::vector<std::filesystem::path> folders = engine::Resources::Folders();
  // In front of the others, so that the broken copy is found first; the other folders stay for all
  // the files that are whole.
  folders.insert(folders.begin(), folder);
  engine::Resources::Open(folders);
}

/// Puts a letter more at the end of a word in a data file, where that stands first.
void Misspell(const std::string& file, std::string_view word) {
  std::string text = engine::ReadFile(engine::Resources::Find(file, ".json")).value();
  // The text stays valid JSON when the word is within a string, but the name in it is unknown:
  // "UI.PopupCamera" becomes "UI.PopupCamerax". The word has to occur in the file just as it is
  // given.
  engine::Resources::AddData(file, text.insert(text.find(word) + word.size(), "x"));
}

/// The real game; its village has nothing but the gear.
class Game : public TestGame {
 public:
  explicit Game(const std::string& brokenFile = "") : TestGame(With::GameResources) {
    // The base class is built by now, yet this is early enough: even a broken "project" shows only
    // when a scene is opened.
    if (!brokenFile.empty()) Break(brokenFile);
    engine::Resources::AddData("scenes/Village", R"({"objects": [
      {"name": "Services", "components": [{"type": "UI.CommonPopupInstaller"},
        {"type": "App.ProjectBackButtonInstaller"}]},
      {"name": "UiCamera", "position": [0, 0, -10],
       "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
      {"template": "ui/settings_button", "components": [{"type": "engine.CameraAnchor", "_camera": "UiCamera"}]}]})");
  }

  template <class T>
  T& Service() {
    return *Engine().Services().Resolve<T>();
  }
  void TapAndWait(const std::string& path) {
    Tap(path);
    Run(1.5f);
  }
  void OpenSettings() {
    OpenScene("Village");
    Run(0.5f);
    TapAndWait("SettingsButton");
  }
};

// The test game fails on whatever is logged while it ends.
TEST(Quitting, IsCleanFromEveryScene) {
  for (const std::string scene : {"Logo", "Village", "KitchenBurger"}) {
    for (const float seconds : {0.0f, 1.0f, 7.0f}) {
      SCOPED_TRACE(engine::Concat(scene, " after ", seconds, " s"));
      ForgetEarlierStarts();
      // Built anew in each pass and declared after the trace, so it ends while the trace can still
      // tell which scene and time a failure belongs to.
      TestGame game(TestGame::With::GameResources);
      game.OpenScene(scene);
      game.Run(seconds);
    }
  }
}

TEST(Quitting, IsCleanFromEveryPopupWhileItComesAndWhenItIsThere) {
  for (const PopupId id : {PopupId::Settings, PopupId::ConfirmExit, PopupId::BurgerGrid, PopupId::Rate, PopupId::Push,
                           PopupId::PopupParentControlAge}) {
    for (const float seconds : {0.1f, 2.0f}) {
      SCOPED_TRACE(engine::Concat(engine::EnumName(id), " after ", seconds, " s"));
      Game game;
      game.OpenScene("Village");
      game.Service<UI::PopupManager>().ShowPopup(id);
      game.Run(seconds);
      // Without this, a popup that failed to open would go unnoticed and the test would merely
      // quit from the village.
      EXPECT_EQ(game.Service<UI::PopupManager>().LastPopupId(), id);
    }
  }
}

TEST(Quitting, IsCleanFromThePagesOfTheSettingsADialogAndTheLoadScreen) {
  // The buttons to tap one after another once the settings are open. The empty way taps nothing
  // and quits from the load screen instead.
  const std::vector<std::string> ways[] = {
      {"LanguagesButton"}, {"StudioButton"}, {"StudioButton", "FeedbackButton"}, {}};
  for (const std::vector<std::string>& taps : ways) {
    SCOPED_TRACE(taps.empty() ? "loading" : taps.back());
    Game game;
    game.OpenSettings();
    for (const std::string& button : taps) game.TapAndWait(button);
    if (taps.empty()) game.Service<App::LevelChanger>().StartLoadLevel(App::LevelId::Village, true);
    game.Run(0.5f);
  }
}

TEST(Credits, RunFromTheirTopWheneverTheyAreOpened) {
  Game game;
  game.OpenSettings();
  // Looked up once, before the page is first opened, and used in both visits: the list has to live
  // on while its page is closed.
  const auto* list = game.Get<engine::ScrollArea>("CreditsList");
  for (int visit = 0; visit < 2; ++visit) {
    game.Run(3);
    // A plain Tap, as the wait of TapAndWait would let the credits run on before their start is
    // checked.
    game.Tap("StudioButton");
    EXPECT_EQ(list->Value(), 0);
    game.Run(3);
    EXPECT_GT(list->Value(), 0);
    game.TapAndWait("About/CloseButton");
  }
}

TEST(BrokenFiles, TheChildStillGetsToTheVillageAndThroughTheSettings) {
  for (const char* file : {"kitchen/products/tomato/tomato", "loading/dot", "ui/sunshine", "logo/animation",
                           "logo/age_card", "logo/terms_window", "ui/wide_text_button", "SceneTypes", "ProjectSettings",
                           "ConstructionPage", "Configs/Burgers", "ui/credits/credits_category",
                           "ui/credits/credits_members", "Sounds/SoundItemPoolObject", "DebugPanel/DebugPanel"}) {
    SCOPED_TRACE(file);
    ForgetEarlierStarts();
    Game game(file);
    game.OpenScene("Logo");
    EXPECT_TRUE(PlayFirstStart(game));
    auto& levels = game.Service<App::LevelChanger>();
    for (int load = 0; load < 8; ++load) {  // the load screen picks its page by chance
      // The first pass waits for the load that PlayFirstStart set off; the other seven start their
      // own.
      if (load > 0) levels.StartLoadLevel(App::LevelId::Village, true);
      ASSERT_TRUE(game.RunUntil([&] { return !levels.IsLoadScreenShowed(); }));
    }
    game.TapAndWait("SettingsButton");
    EXPECT_EQ(game.Service<UI::PopupManager>().LastPopupId(), PopupId::Settings);
    game.Service<UI::MarluneScreens>().ShowScreen(UI::MarluneScreenId::AboutMarlune);
    game.Run(1.5f);
    game.TapAndWait("About/CloseButton");
    game.TapAndWait("BackButton/Button");
    EXPECT_FALSE(game.Service<UI::PopupManager>().IsAnyPopupsOpened());
    // A block left behind by a screen that failed would keep the child from tapping although no
    // popup is open.
    EXPECT_TRUE(UI::InputBlockManager::IsInputEnabled());
    EXPECT_TRUE(game.log.Saw(file));
    game.log.Saw("");  // and whatever follows from it
  }
}

TEST(BrokenFiles, TermsThatCouldNotBeShownAreStillToBeAccepted) {
  for (const char* file : {"logo/terms_window", "ui/wide_text_button"}) {
    SCOPED_TRACE(file);
    ForgetEarlierStarts();
    {
      // The inner block ends the first game before the second is built. Earlier starts are
      // forgotten just once, ahead of both, so terms wrongly saved as accepted in the first would
      // keep the window away in the second.
      Game game(file);
      game.OpenScene("Logo");
      EXPECT_TRUE(PlayFirstStart(game));
      game.log.Saw("");
    }
    Game mended;
    mended.OpenScene("Logo");
    EXPECT_TRUE(mended.RunUntil([&] { return mended.World().FindObject("TermsWindow"); }));
  }
}

TEST(BrokenFiles, TheLineTakesAnOrderWithoutWhatIsAroundIt) {
  for (const char* file :
       {"village/welcome/welcome", "village/welcome/logo", "logo/blur", "gameplays/overlay/bars", "village/overlay",
        "village/camera/control", "village/zones/zones", "village/zones/barn", "village/villagers/[Standing]Wanderer",
        "village/villagers/cook", "village/villagers/bubble", "popups/popup_camera"}) {
    SCOPED_TRACE(file);
    // Declared before the game, so it is still there while the game ends.
    const FreshSaves saves;
    // The plain TestGame, because Game would replace the village that is to be tested here.
    TestGame game(TestGame::With::GameResources);
    Break(file);
    // An empty kitchen will do, as the test is over on arrival.
    engine::Resources::AddData("scenes/KitchenBurger", R"({"objects": []})");
    game.OpenScene("Village");
    Rehearsal::Child child(10);
    ASSERT_TRUE(Rehearsal::WaitForNextOrder(child));
    child.Wait(1);
    // The cover may be missing along with the broken file. Where it is there, it must have become
    // fully transparent, or the child would look at a black picture.
    if (const engine::SceneObject* cover = game.World().FindObject("BlackCover")) {
      EXPECT_EQ(cover->Get<engine::SpriteRenderer>()->GetColor().a, 0);
    }
    Rehearsal::TakeTheWish(child);
    EXPECT_TRUE(Rehearsal::ArrivesAt(child, App::LevelId::KitchenBurger));
    EXPECT_TRUE(game.log.Saw(file));
    game.log.Saw("");
  }
}

TEST(BrokenFiles, WithoutTheLoadScreenTheNextWishComesAfterAnOrder) {
  const FreshSaves saves;
  TestGame game(TestGame::With::GameResources);
  Break("loading/load_screen");
  engine::Resources::AddData("scenes/KitchenBurger", R"({"objects": [{"template": "kitchen/stage"}]})");
  // A recipe without steps leaves nothing to cook, so the cycle is completed below while the child
  // merely waits.
  UseRecipe("[]", App::BurgerId::Hamburger);
  game.OpenScene("Village");
  Rehearsal::Child child(10);
  ASSERT_TRUE(Rehearsal::WaitForNextOrder(child));
  Rehearsal::TakeTheWish(child);
  EXPECT_TRUE(child.WaitUntil([] { return Rehearsal::GameService<App::SavesService>().CompletedCycles() == 1; }));
  EXPECT_TRUE(Rehearsal::ArrivesAt(child, App::LevelId::Village));
  EXPECT_TRUE(Rehearsal::WaitForNextOrder(child));
  EXPECT_TRUE(game.log.Saw("load_screen"));
  game.log.Saw("");
}

TEST(BrokenFiles, WithoutTheKitchensStageTheChildComesBackToTheVillage) {
  const FreshSaves saves;
  TestGame game(TestGame::With::GameResources);
  Break("kitchen/stage");
  game.OpenScene("Village");
  Rehearsal::Child child(10);
  ASSERT_TRUE(Rehearsal::WaitForNextOrder(child));
  Rehearsal::TakeTheWish(child);
  // The child is still in the village right after taking the wish, so without this wait the next
  // check could pass before anything has been loaded.
  EXPECT_TRUE(child.WaitUntil([] { return !Rehearsal::IsAt(App::LevelId::Village); }));
  EXPECT_TRUE(Rehearsal::ArrivesAt(child, App::LevelId::Village));
  EXPECT_TRUE(Rehearsal::WaitForNextOrder(child));
  // The order was not cooked, so coming back must not count as a completed cycle.
  EXPECT_EQ(Rehearsal::GameService<App::SavesService>().CompletedCycles(), 0);
  EXPECT_TRUE(game.log.Saw("kitchen/stage"));
  game.log.Saw("");
}

TEST(BrokenFiles, ARatingThatCanNotAskAnythingCloses) {
  Game game("alert/Alert");
  game.OpenScene("Village");
  game.Service<UI::PopupManager>().ShowPopup(PopupId::Rate);
  game.Run(4);
  game.TapAndWait("Close/CloseButton");
  EXPECT_FALSE(game.Service<UI::PopupManager>().IsAnyPopupsOpened());
  EXPECT_TRUE(game.log.Saw("alert"));
  game.log.Saw("");
}

TEST(BrokenFiles, TermsOnAMisspeltLayerDontLockTheChildOut) {
  ForgetEarlierStarts();
  Game game;
  // The closing quote is left out of the word so that the letter lands inside the name: "Ui"
  // becomes "Uix".
  Misspell("logo/terms_window", "\"Ui");
  game.OpenScene("Logo");
  EXPECT_TRUE(PlayFirstStart(game));
  EXPECT_TRUE(game.log.Saw("logo/terms_window"));
  game.log.Saw("");
}

TEST(BrokenFiles, WithoutTheirCameraPopupsStayAway) {
  // Either the popups' own component is unknown or the camera beside it; the outcome must be the
  // same.
  for (const char* word : {"UI.PopupCamera", "engine.Camera"}) {
    SCOPED_TRACE(word);
    Game game;
    Misspell("popups/popup_camera", word);
    game.OpenSettings();
    // The settings button has been tapped by now. A popup counted as open without a camera to show
    // it could not be seen by the child, nor closed.
    EXPECT_FALSE(game.Service<UI::PopupManager>().IsAnyPopupsOpened());
    EXPECT_TRUE(game.log.Saw("popups/popup_camera"));
    game.log.Saw("");
  }
}

TEST(BrokenFiles, TheBurgersCanBeClosedWhenTheirLockIsBroken) {
  Game game;
  Misspell("popups/burger_grid", "UI.ComponentSwitcher");
  game.OpenScene("Village");
  game.Service<UI::PopupManager>().ShowPopup(PopupId::BurgerGrid);
  game.Run(6);
  game.TapAndWait("BurgerGrid/Corner/BackButton/Button");
  EXPECT_FALSE(game.Service<UI::PopupManager>().IsAnyPopupsOpened());
  EXPECT_TRUE(game.log.Saw("popups/burger_grid"));
}

TEST(BrokenFiles, AMisspeltActivityOfAZoneLeavesTheVillageOpen) {
  const FreshSaves saves;
  TestGame game(TestGame::With::GameResources);
  Misspell("village/zones/barn", "Village.SpawnActivity");
  game.OpenScene("Village");
  Rehearsal::Child child(10);
  EXPECT_TRUE(Rehearsal::WaitForNextOrder(child));
  EXPECT_TRUE(game.log.Saw("village/zones/barn"));
  game.log.Saw("");
}

TEST(BrokenFiles, AMisspeltPartOfAnObjectEndsNoCooking) {
  // A file, the word to misspell in it, and a recipe to cook with it. A recipe is either a bare
  // list of steps or an object that names the burger as well.
  const struct {
    const char *file, *word, *recipe;
  } cases[] = {
      {"kitchen/stations/hot/breading/flour_plate", "Kitchen.MoveTransformFloatHandler",
       R"({"_burgerId": "BaconCheeseburger", "_steps": ["breading"]})"},
      {"kitchen/products/bun/bun_top_layer", "MixedSauces",
       R"({"_burgerId": "MushroomSwiss", "_steps": ["assemble_mushroom_swiss"]})"},
      {"kitchen/stations/cold/mincer/mincing", "MeatGrabbableElement", R"(["C_ColdProcessing_Mince_Feed"])"},
      {"DebugPanel/DebugPanel", "Debug.DebugPanel", R"(["slice"])"},
      {"kitchen/overlay/overlay", "ui/back_button", R"(["C_ColdProcessing_Mince_Feed"])"},
      {"kitchen/stations/cold/mincer/mincer", "Gameplays.DragNDrop.DragPlane", R"(["G_ColdProcessing_Mince_Feed"])"},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.word);
    KitchenGame game;
    // Comes before Cook, so that the kitchen is set up with the misspelt data.
    Misspell(one.file, one.word);
    game.Cook(one.recipe);
    Rehearsal::Child child(30);
    EXPECT_TRUE(child.PlayUntil([&] { return game.IsFinished(); }, 120));
    // Any logged line will do here, whereas the other tests look for the file's name or a certain
    // message.
    EXPECT_FALSE(game.log.Lines().empty());
    game.log.Saw("");
  }
}

TEST(BrokenFiles, WithoutItsServicesTheGameSaysThatItCanNotStart) {
  Game game("project");
  // The one broken file here that the game can't do without: the error has to come out of
  // OpenScene instead of being played around.
  EXPECT_THROW(game.OpenScene("Logo"), std::runtime_error);
  EXPECT_TRUE(game.log.Saw("project.json is no valid data file"));
}

TEST(BrokenFiles, ADialogWithoutLabelsCountsAsDismissed) {
  Game game;
  // Replaces the button's template by one that has a picture but no label to write "OK" on.
  engine::Resources::AddData("alert/button", R"({"components": [{"type": "engine.SpriteRenderer"}]})");
  game.OpenScene("Village");
  const engine::Tracked asker;
  int dismissed = 0;
  EXPECT_FALSE(engine::Alert::Show("Title", "Body", {{"OK"}}, {&asker, [&] { ++dismissed; }}));
  // Whoever asked must get an answer even though no dialog appeared, and get it once: the counter
  // shows a missing call as well as a double one.
  EXPECT_EQ(dismissed, 1);
  EXPECT_TRUE(game.log.Saw("has no label"));
  game.log.Saw("");
  game.Run(0.5f);
  game.TapAndWait("SettingsButton");
  EXPECT_TRUE(game.Service<UI::PopupManager>().IsAnyPopupsOpened());
}

TEST(BrokenFiles, CountsInMeshesHaveALimit) {
  // Each count by itself would make the mesh far too large. With the three points of the outline,
  // 960000 around would come to 2,880,000 positions, above the limit checked below. The copies
  // also multiply with each other, and 1e30 fits no integer type.
  for (const char* count : {R"("around": 960000)", R"("copies": [1000, 1000, 1e30])", R"("steps": 2000000000)",
                            R"("strewn": 2000000000)", R"("material": 2000000000)"}) {
    TestGame game;
    engine::Resources::AddData("thing", engine::Concat(R"({"lathe": [[0, 0], [1, 1], [0, 2]], )", count, "}"));
    const auto* mesh = game.Engine().Services().GetAssets().Load<engine::Mesh>("thing");
    // The mesh is still loaded, with its count cut down, and not refused.
    EXPECT_LT(mesh->Data().positions.size(), 2'000'000u) << count;
    EXPECT_TRUE(game.log.Saw("is limited to")) << count;
  }
}

}  // namespace MishapsTest
