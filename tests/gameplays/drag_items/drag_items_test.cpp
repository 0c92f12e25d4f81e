/*
 * Checks that an egg carried by a finger ends in the right bowl or back where it began. OpenBowls
 * builds the same scene around either egg component, and a simulated child presses, moves and
 * lifts on screen points. An egg that arrives calls OnTargetPlace, which raises the count of the
 * bowl it was given. The tests read that count and the egg's position, so the flight needs time to
 * finish first.
 */
#include <gtest/gtest.h>

#include "gameplays/drag_items/abstract_drag_and_click_item.h"
#include "gameplays/drag_items/abstract_drag_and_drop_item.h"
#include "tests/kit/test_game.h"
#include "tests/rehearsal/child/child.h"

namespace DragItemsTest {

using engine::vec2;

class Bowl : public Gameplays::AbstractDragAndDropTarget<std::string> {
  REFLECTED(Bowl)
 public:
  // The match is by exact id, so for "egg" EggBowl accepts and FlourBowl refuses. Lid is given no
  // _takes in the scene and doesn't match either, though it stands nearer the camera than EggBowl.
  bool Compare(const std::string& id) const override { return id == _takes; }
  // A count and not a flag, so that a placement made twice shows up as 2.
  int filled = 0;

 private:
  std::string _takes;
};
REFLECT(Bowl, Gameplays::AbstractDragAndDropTarget<std::string>, _takes)

using CarriedItem = Gameplays::AbstractDragAndClickItem2<std::string, Bowl>;
class CarriedEgg : public CarriedItem {
  REFLECTED(CarriedEgg)
 protected:
  std::string Id() const override { return "egg"; }
  Bowl* GetTarget() const override { return _bowl.Get(); }
  void OnTargetPlace(Bowl* bowl) override { ++bowl->filled; }
  engine::Ref<Bowl> _bowl;
};
REFLECT(CarriedEgg, CarriedItem, _bowl)

using FollowingItem = Gameplays::AbstractDragAndClickItem<std::string, Bowl>;
class FollowingEgg : public FollowingItem {
  REFLECTED(FollowingEgg)
 protected:
  std::string Id() const override { return "egg"; }
  Bowl* Target() const override { return _bowl.Get(); }
  void OnTargetPlace(Bowl* bowl) override { ++bowl->filled; }
  engine::Ref<Bowl> _bowl;
};
REFLECT(FollowingEgg, FollowingItem, _bowl)

void OpenBowls(TestGame& game, const std::string& egg) {
  // The egg argument must leave its last component object open, because the text after it adds
  // _bowl and the closing brace.
  game.Open(R"({"objects": [
          {"name": "Camera", "position": [0, 0, -20],
           "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
          {"name": "Lid", "position": [4, 0, 1],
           "components": [{"type": "engine.BoxCollider"}, {"type": "DragItemsTest.Bowl"}]},
          {"name": "EggBowl", "position": [4, 0, 3],
           "components": [{"type": "engine.BoxCollider"}, {"type": "DragItemsTest.Bowl", "_takes": "egg"}]},
          {"name": "FlourBowl", "position": [-4, 0, 3],
           "components": [{"type": "engine.BoxCollider"}, {"type": "DragItemsTest.Bowl", "_takes": "flour"}]},
          {"name": "Egg", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}, )" +
            egg + R"(, "_bowl": "EggBowl"}]}]})");
}

TEST(DragItems, AnEggReachesItsBowlByDragOrTapAndElseFliesBack) {
  // Dropping on Egg itself makes the stroke start and end at one point, which is the tap of the
  // test's name.
  const struct {
    const char* dropOn;
    bool arrives;
  } cases[] = {{"EggBowl", true}, {"Egg", true}, {"FlourBowl", false}};
  for (const std::string egg : {R"({"type": "engine.DragItem"}, {"type": "DragItemsTest.CarriedEgg")",
                                R"({"type": "DragItemsTest.FollowingEgg")"}) {
    for (const auto& drop : cases) {
      // At 8 fps a frame lasts 0.125 s, longer than the 0.1 s stroke; at 60 fps the stroke spans
      // about six frames.
      for (const float fps : {8.f, 60.f}) {
        SCOPED_TRACE(engine::Concat(egg, " on ", drop.dropOn, " at ", fps));
        TestGame game;
        OpenBowls(game, egg);
        Rehearsal::Child child(fps);
        child.Wait(0.25f);
        child.Stroke(game.PlaceOf(*game.Find("Egg")), game.PlaceOf(*game.Find(drop.dropOn)), 0.1f);
        child.Wait(1);
        EXPECT_EQ(game.Get<Bowl>("EggBowl")->filled, drop.arrives ? 1 : 0);
        if (drop.arrives) continue;
        // The scene gives Egg no position, so its home is the origin and this length is its
        // distance from home.
        EXPECT_LT(glm::length(game.Find("Egg")->Position()), 1e-4f);
        EXPECT_TRUE(game.Get<engine::Collider>("Egg")->Enabled());
      }
    }
  }
}

TEST(DragItems, AnInterruptedDragSendsTheEggHomeWhereverTheFingerGoesOn) {
  TestGame game;
  OpenBowls(game, R"({"type": "DragItemsTest.FollowingEgg")");
  Rehearsal::Child child;
  child.Wait(0.25f);
  child.Press(game.PlaceOf(*game.Find("Egg")));
  child.MoveTo(game.PlaceOf(*game.Find("FlourBowl")));
  // Without a drag under way the interruption would prove nothing.
  ASSERT_TRUE(game.Get<FollowingEgg>("Egg")->DragInProgress());
  game.Get<FollowingEgg>("Egg")->InterruptDrag();
  // The finger is still down and goes on to the bowl that would accept the egg, so a drag that had
  // survived would raise filled.
  child.MoveTo(game.PlaceOf(*game.Find("EggBowl")), 1);
  child.Lift();
  EXPECT_EQ(game.Get<Bowl>("EggBowl")->filled, 0);
  EXPECT_LT(glm::length(game.Find("Egg")->Position()), 1e-4f);
}

}  // namespace DragItemsTest
