/*
 * Saws slices off products with a touch-driven knife and checks its travel, its sounds and what is
 * left after a skip. Board sets up the scene but leaves the game idle until a test calls Start,
 * which returns once the knife takes input. Touches then go through child, while cuts and ends
 * count the finished slices and the finished games. The camera placement ties pixels to
 * millimetres, and the expected knife positions rest on that.
 */
#include <gtest/gtest.h>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/games/cutting_pieces/cutting_pieces_gameplay_controller.h"
#include "kitchen/games/cutting_pieces/knife.h"
#include "sound/sound_item_pool_object.h"
#include "sound/sound_manager.h"
#include "tests/kit/mini_game_scene.h"
#include "tests/rehearsal/child/child.h"

namespace cutting_pieces_test {

using namespace Gameplays::CuttingPieces;
using engine::vec2;
using Kitchen::ProductId;

class FactoryInstaller : public engine::Installer {
  REFLECTED(FactoryInstaller)
 public:
  void InstallBindings(engine::Container& container) override { container.Bind<Kitchen::GameplaysFactory>(); }
};
REFLECT(FactoryInstaller, Installer)

/// Seen along +x from a metre away: a pixel to the left is a millimetre along z.
struct Board : MiniGameScene, engine::Tracked {
  explicit Board(float framesPerSecond = 60)
      : MiniGameScene(R"({"name": "Board"}, {"name": "Game", "active": false, "components": [
          {"type": "Gameplays.CuttingPieces.CuttingPiecesGameplayController"}]},
          {"name": "Factory", "components": [{"type": "cutting_pieces_test.FactoryInstaller"}]})"),
        child(framesPerSecond) {
    Find("MainCamera")->SetPosition({-1, 0, 0});
    Find("MainCamera")->SetEulerAngles({0, 90, 0});
  }
  // Looks for the knife after StartGameplay and returns early if there is none. Otherwise it
  // counts finished pieces in cuts and lets time pass until input is unblocked, so that the first
  // touch of a test is not lost.
  void Start(ProductId product = ProductId::Pickles) {
    game->Init(product, Find("Board"));
    game->StartGameplay(CountEnd());
    knife = First<Knife>();
    if (!knife) return;
    knife->OnPieceCutComplete += {this, [this] { ++cuts; }};
    child.WaitUntil([this] { return !knife->IsInputBlocked(); });
  }
  engine::vec3 Edge() const { return knife->Owner()->Position(); }
  bool Saws() {
    const auto* sounds = Service<Sound::SoundManager>();
    return sounds->IsPlayedTag("CutUpLoop") || sounds->IsPlayedTag("CutDownLoop");
  }

  CuttingPiecesGameplayController* game = First<CuttingPiecesGameplayController>();
  Knife* knife = nullptr;
  Rehearsal::Child child;
  int cuts = 0;
  const vec2 middle{640, 300};
};

TEST(CuttingPieces, AChildSlicesEachProductOnAFastAndOnASlowMachine) {
  for (const auto& [product, framesPerSecond] : {std::pair(ProductId::Pickles, 60.0f),
                                                 {ProductId::Pickles, 8.0f},
                                                 {ProductId::MeatRed, 8.0f},
                                                 {ProductId::CheeseEmmental, 120.0f}}) {
    SCOPED_TRACE(engine::Concat(engine::EnumName(product), " at ", framesPerSecond));
    Board board(framesPerSecond);
    board.Start(product);
    board.child.Wait(0.3f);
    // The loops already play though nothing has touched the knife, so Saws tells that sounds run,
    // not that they can be heard.
    EXPECT_TRUE(board.Saws());
    EXPECT_TRUE(board.child.PlayUntil([&] { return board.ends > 0; }, 30));
    board.child.Wait(1);
    EXPECT_EQ(board.ends, 1);
    EXPECT_EQ(board.cuts, 4);
    for (const std::string n : {"1", "2", "3", "4"}) {
      EXPECT_TRUE(board.Find("Slice" + n)->ActiveInHierarchy());
      EXPECT_FALSE(board.Find("Uncut" + n)->ActiveInHierarchy());
      EXPECT_LT(glm::distance(board.Find("Slice" + n)->Position(), board.Find("Place" + n)->Position()), 1e-4f);
    }
    EXPECT_TRUE(board.Find("Rest")->ActiveInHierarchy());
    EXPECT_FALSE(board.knife->IsRunning());
    EXPECT_FALSE(board.Saws());
    EXPECT_EQ(board.child.Complaints(), "");
  }
}

TEST(CuttingPieces, OnlyTheWayWithinTheSliceSinksTheKnife) {
  Board board;
  board.Start();
  const float top = board.Edge().y;
  board.child.Press(board.middle);
  // The finger travels 300 mm, but the knife stops 25 mm from the middle, at the end of the slice.
  // A whole stroke sinks it by a fifth of its height, so this half stroke takes a tenth and leaves
  // 0.9 of top.
  board.child.MoveTo(board.middle - vec2(300, 0), 1.5f);
  // From the middle to one end is half a stroke of the five.
  EXPECT_NEAR(board.Edge().z, 0.025f, 0.002f);
  EXPECT_NEAR(board.Edge().y, top * 0.9f, top * 0.02f);

  // With time standing still, the way back must not sink the knife. The scale is global, so it is
  // set back to 1 right after the move.
  engine::Time::SetScale(0);
  board.child.MoveTo(board.middle, 0.2f);
  engine::Time::SetScale(1);
  EXPECT_NEAR(board.Edge().y, top * 0.9f, top * 0.02f);
}

TEST(CuttingPieces, ATapSawsOneSliceUnlessAFingerTakesOver) {
  Board board;
  board.Start();
  board.child.Tap(board.middle);
  board.child.Wait(0.1f);
  // Taking hold interrupts the sawing that the tap began, and a finger that rests does not cut,
  // hence zero cuts after two seconds.
  board.child.Press(board.middle);
  board.child.Wait(2);
  EXPECT_EQ(board.cuts, 0);
  board.child.Lift();
  board.child.Tap(board.middle);
  board.child.Wait(5);
  EXPECT_EQ(board.cuts, 1);
}

TEST(CuttingPieces, TheSoundsOfSawingDontPileUpFromSliceToSlice) {
  Board board;
  board.Start();
  ASSERT_TRUE(board.child.PlayUntil([&] { return board.cuts == 3; }, 30));
  const auto sounds = engine::World::Current().FindAll<Sound::SoundItemPoolObject>();
  const auto loops = [](const auto* sound) { return sound->SoundKey().find("Loop") != std::string::npos; };
  // These are the up and the down loop that Saws asks for. A new pair for each of three slices
  // would give six.
  EXPECT_EQ(std::ranges::count_if(sounds, loops), 2);
}

TEST(CuttingPieces, AKnifeThatRestsIsSilent) {
  Board board;
  board.Start();
  float volume = 0;
  board.Service<Sound::SoundManager>()->OnChangeSoundVolume +=
      {&board, [&](Sound::SoundKeyType, const std::string& tag, float to, float) {
         if (tag == "CutUpLoop") volume = to;
       }};
  board.child.Press(board.middle);
  // 20 pixels are 20 mm, within the 25 mm from the middle to the end of the slice, so the knife
  // really moves.
  board.child.MoveTo(board.middle - vec2(20, 0), 0.2f);
  EXPECT_GT(volume, 0.5f);
  board.OpenSettings();
  EXPECT_EQ(volume, 0);
}

TEST(CuttingPieces, AGameThatIsSkippedLeavesNothingRunning) {
  for (const float seconds : {0.0f, 0.3f, 0.9f, 1.2f}) {
    Board board;
    board.Start();
    if (seconds > 0) board.child.Tap(board.middle);
    board.child.Wait(seconds);
    board.game->Skip();
    board.child.Tap(board.middle);
    board.child.Wait(3);
    EXPECT_EQ(board.ends, 1);
    EXPECT_FALSE(board.Saws()) << seconds;
    EXPECT_FALSE(board.First<TestTips>()->shown) << seconds;
  }
}

}  // namespace cutting_pieces_test
