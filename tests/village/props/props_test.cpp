/*
 * Builds a small scene around one ball and checks which events its touches cause, where it may be
 * dragged, and when the camera moves. The fixture subscribes itself to the ball's event bus and
 * appends a word to heard for each event. The tests touch the ball through child, then compare
 * that text, the ball's position or the camera's x.
 */
#include <gtest/gtest.h>

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/platform/screen.h"
#include "tests/rehearsal/child/child.h"
#include "tests/village/village_game.h"
#include "ui/touch/input_block_manager.h"
#include "village/props/event_providers.h"

namespace PropsTest {

using engine::vec2;
using engine::vec3;
using namespace Village;

// Binds services to components on its own object, so the scene's Services object has to carry
// SceneCameras and InteractableObjectsHolder beside it.
class PropsInstaller : public engine::Installer {
  REFLECTED(PropsInstaller)
 public:
  void InstallBindings(engine::Container& container) override {
    container.Bind<App::SceneCameras>().From(Get<App::SceneCameras>());
    container.BindTo<IInteractableObjectsHolder, InteractableObjectsHolder>().From(Get<InteractableObjectsHolder>());
  }
};
REFLECT(PropsInstaller, Installer)

/// A ball that can be tapped, and dragged inside a pen; it notes what its bus tells.
class VillageProps : public testing::Test,
                     public engine::Tracked,
                     public IButtonHandler,
                     public IStartDragHandler,
                     public IEndDragHandler {
 protected:
  // The numbers matter to the tests: the lawn is 0.1 thick and centred at -0.05, so its top lies
  // at y = 0, and the pen, 2 deep around the origin, reaches from z = -1 to 1.
  VillageProps() {
    game.Open(R"({"objects": [
      {"name": "Services", "components": [{"type": "UI.CommonPopupInstaller"}, {"type": "PropsTest.PropsInstaller"},
        {"type": "App.SceneCameras", "_mainCamera": {"_transform": "Camera", "_camera": "Camera"}},
        {"type": "Village.InteractableObjectsHolder", "_sceneObjects": ["Ball"]}]},
      {"template": "village/camera/camera"}, {"template": "village/camera/control"},
      {"name": "Lawn", "tag": "Ground", "layer": "DragPlane", "position": [0, -0.05, 0],
       "components": [{"type": "engine.BoxCollider", "_size": [60, 0.1, 20]}]},
      {"name": "Pen", "layer": "Ignore", "components": [{"type": "engine.BoxCollider", "_size": [30, 1, 2]}]},
      {"name": "Ball", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
        {"type": "Village.InteractableObject"},
        {"type": "Village.ClickEventProvider", "_interactableObject": "."},
        {"type": "Village.PressReleaseEventProvider", "_interactableObject": "."},
        {"type": "Village.DragEventProvider", "_interactableObject": "."},
        {"type": "Village.VillageDragEventProvider", "_interactableObject": ".", "_camera": "Camera"},
        {"type": "Village.RestrictedDragEventHandler", "_interactableObject": ".", "_movementZone": "Pen"},
        {"type": "Village.ButtonStatusChangeHandler", "_interactableObject": ".", "_collider": "."},
        {"type": "Village.DragObjectSwitcherEventHandler", "_interactableObject": ".", "_collider": "."}]}]})");
    ball = game.Get<InteractableObject>("Ball");
    ball->EventBus().Subscribe(this);
  }

  void Click() override { heard += "click "; }
  void Press() override { heard += "press "; }
  void Release() override { heard += "release "; }
  void StartDragHandler() override { heard += "start "; }
  void EndDragHandler() override { heard += "end "; }

  // Clears heard first, so the returned words belong to this touch alone, in the order in which
  // they came.
  std::string Hold(float seconds) {
    heard.clear();
    child.Press(Rehearsal::OnScreen(ball->Owner()->Position()));
    child.Wait(seconds);
    child.Lift();
    return heard;
  }
  float CameraX() { return game.Camera().Owner()->Position().x; }

  std::string heard;
  VillageGame game;
  Rehearsal::Child child;
  InteractableObject* ball;
};

TEST_F(VillageProps, AShortPressIsAClickAndALongOneADrag) {
  EXPECT_EQ(Hold(0.1f), "press click release ");
  // Too long for a click and too short for a drag: a click ends somewhere between 0.1 and 0.22,
  // and a drag begins between 0.22 and 0.5.
  EXPECT_EQ(Hold(0.22f), "press release ");
  EXPECT_EQ(Hold(0.5f), "press start end release ");
}

TEST_F(VillageProps, AnInactiveOrHomewardPropTakesNoTouch) {
  // Each of the two locks is undone before the next is tried. A locked ball must not even report
  // the press.
  ball->Raise(&IStatusChangeHandler::SetInactive);
  EXPECT_EQ(Hold(0.1f), "");
  ball->Raise(&IStatusChangeHandler::SetActive);
  EXPECT_NE(Hold(0.1f), "");
  ball->Raise(&IGoToOriginPosHandler::GoToOriginPosStartHandler);
  EXPECT_EQ(Hold(0.1f), "");
  ball->Raise(&IGoToOriginPosHandler::GoToOriginPosFinishHandler);
  EXPECT_NE(Hold(0.1f), "");
}

TEST_F(VillageProps, ADraggedPropStaysInItsPenAndTakesTheCameraAlongOnlyAtTheSide) {
  child.Press(Rehearsal::OnScreen(vec3(0)));
  // Held long enough for the drag to begin before the finger moves.
  child.Wait(0.3f);
  const float before = CameraX();
  // The target lies outside the pen: x = 1.5 is allowed and kept, while z = 3 is cut to the pen's
  // edge at 1.
  child.MoveTo(Rehearsal::OnScreen({1.5f, 0, 3}));
  child.Wait(0.1f);
  EXPECT_LT(glm::distance(ball->Owner()->Position(), vec3(1.5f, 0, 1)), 0.05f);
  EXPECT_EQ(CameraX(), before);
  // At 98% of the width the finger is at the side, where the camera has to follow; near the middle
  // it had to stay exactly where it was.
  child.MoveTo({engine::Screen::Width() * 0.98f, Rehearsal::OnScreen(vec3(0)).y});
  child.Wait(1);
  EXPECT_GT(CameraX(), before + 1);
}

TEST_F(VillageProps, ADragThatIsTakenAwayEndsAndTheCameraPansAgain) {
  // Each entry breaks off the drag when called with false and restores the state with true.
  // Cancelled touches leave nothing to restore, hence the empty branch.
  const std::function<void(bool)> switches[] = {[&](bool on) { ball->Owner()->SetActive(on); },
                                                [&](bool on) { ball->Get<DragEventProvider>()->SetEnabled(on); },
                                                [&](bool on) { UI::InputBlockManager::SetInputState(this, on); },
                                                [&](bool on) { on ? void() : engine::Input::CancelTouches(); }};
  for (const auto& set : switches) {
    heard.clear();
    child.Press(Rehearsal::OnScreen(ball->Owner()->Position()));
    child.Wait(0.4f);
    set(false);
    child.Wait(0.1f);
    // The inner find makes the end count only after a start. Without a start it returns npos, the
    // outer search then fails too, and so does the check.
    EXPECT_NE(heard.find("end ", heard.find("start ")), heard.npos) << heard;
    child.Lift();
    set(true);
    const float before = CameraX();
    // The finger goes left by 5% of the width and the camera must move right, which shows that the
    // broken drag no longer holds it.
    game.Drag({0.9f, 0.8f}, {0.85f, 0.8f});
    EXPECT_GT(CameraX(), before + 0.3f);
  }
}

}  // namespace PropsTest
