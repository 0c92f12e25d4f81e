/*
 * Judges the pointing mascot by what is seen on the screen. Both public functions ask PointingArm
 * whether an arm is stretched out just now: IsMascotStillMoving is true while the mascot is shown
 * without one, and FlawsOfPointing finds flaws only while there is one. Look then samples the
 * picture through Surfaces, leaving the mascot out to learn what it points at, covers or stands
 * on, and including it to learn what is seen in front.
 */
#include "tests/rehearsal/run/mascot_check.h"

#include "engine/objects/world.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/ui_item.h"
#include "engine/toolkit2d/ui_touches.h"
#include "gameplays/mascot/mascot.h"
#include "kitchen/core/hands/grabbable_element.h"
#include "kitchen/core/hands/tool_view.h"
#include "tests/rehearsal/child/sight.h"
#include "tests/rehearsal/child/surfaces.h"

namespace Rehearsal {
namespace {

using engine::SceneObject;
using engine::vec2;
using engine::vec3;

const Kitchen::Mascot::Mascot* ShownMascot() {
  const auto* mascot = engine::World::Current().Find<Kitchen::Mascot::Mascot>();
  return mascot && mascot->IsShowed() ? mascot : nullptr;
}

/// The arm that its clip stretches out; null while it doesn't point.
const SceneObject* PointingArm(const SceneObject& mascot) {
  // The clip stretches the arm along its local x, and more than this counts as pointing. The size
  // is compared without its sign, since a mirrored arm may have a negative scale. If both arms are
  // stretched, ArmL is taken.
  constexpr float kStretched = 1.35f;
  for (const char* name : {"ArmL", "ArmR"}) {
    const SceneObject* arm = mascot.FindAnywhere(name);
    if (arm && std::abs(arm->LocalScale().x) > kStretched) return arm;
  }
  return nullptr;
}

/// Food, a tool, or anything else that a child might take for what is meant; null for walls, worktops and dishes.
const SceneObject* ThingOf(const SceneObject* object) {
  for (; object; object = object->Parent()) {
    // "[Raw]Tomato" is food, while a name that begins with '[' and contains "Set]" isn't. Such an
    // object can still qualify by a component, and otherwise the climb goes on to its parent.
    const bool isFood = object->Name().starts_with('[') && object->Name().find("Set]") == std::string::npos;
    if (isFood || object->Get<Kitchen::BaseToolView>() || object->Get<IInteractionElement>() ||
        object->Get<InputManager::IInputItem>())
      return object;
  }
  return nullptr;
}

// A thing with something drawn on or below it must own the spot itself. For a bare collider it is
// enough that the spot lies within its box, edges excluded.
bool Answers(const Surfaces::Spot& spot, const Offer& offer) {
  const auto shows = [&](const engine::Collider& thing) {
    if (thing.Owner()->GetInChildren<engine::Renderer>()) return spot.object->IsInside(thing.Owner());
    const engine::Bounds box = thing.GetBounds();  // it lies over something that is drawn elsewhere
    return glm::all(glm::greaterThan(spot.point, box.min)) && glm::all(glm::lessThan(spot.point, box.max));
  };
  return std::ranges::any_of(offer.things, [&](const auto& thing) { return shows(*thing); }) ||
         std::ranges::any_of(offer.alsoHinted,
                             [&](const auto& object) { return object && spot.object->IsInside(object.Get()); });
}

/// What the child sees of the mascot, and round it, at this moment.
class Look {
 public:
  Look(const SceneObject& mascot, const SceneObject& arm, const Offer& offer)
      : _mascot(mascot), _arm(arm), _offer(offer) {}

  std::string FlawOfLine() const {
    // With nothing to touch on offer, no direction is wrong.
    if (_offer.things.empty()) return {};
    // Both ends are projected first, so the line followed is the one seen on the screen and not
    // the one in space.
    const vec2 shoulder = OnScreen(_arm.Position()), tip = OnScreen(_arm.Find("Index")->ToWorld({0.025f, 0.001f, 0}));
    // One hundredth of the picture's height: 7.2 pixels when it is 720 high.
    const vec2 step = glm::normalize(tip - shoulder) * 0.01f * float(engine::Screen::Height());
    constexpr int kGraze = 3;  // hundredths of the picture's height; a thing that the line only grazes isn't meant
    std::map<const SceneObject*, int> met;
    for (vec2 place = tip; IsOnScreen(place); place += step) {
      const Surfaces::Spot spot = _surfaces.At(place, &_mascot);
      if (!spot.object) continue;
      const bool answers = Answers(spot, _offer);
      const SceneObject* thing = answers ? nullptr : ThingOf(spot.object);
      // Everything that answers shares the null key, so spots on several offered parts add up,
      // while each other thing has its own count. What first reaches three spots decides. Walls
      // and worktops are neither and are passed over. The spots needn't follow one another.
      if ((!answers && !thing) || ++met[thing] < kGraze) continue;
      return thing ? "the mascot points at " + thing->Path() : "";
    }
    return "the mascot points past what is on offer";
  }

  std::string FlawOfPart(const std::string& name, const SceneObject& part) const {
    constexpr float kMostHidden = 0.1f;
    std::string cover;
    // Notes what hides the point as it goes, so the flaw names the cover found last, though
    // several may have a share in it.
    const auto isHidden = [&](const vec3& point) {
      const vec2 place = OnScreen(point);
      const Surfaces::Spot seen = _surfaces.At(place);
      const engine::UiItem* button = engine::UiTouches::Current().ItemAt(place);
      if (!IsOnScreen(place)) return cover = "the picture's edge", true;
      if (button) return cover = button->Owner()->Name(), true;
      // The mascot's own parts may cover each other. Anything else hides the point only when it is
      // nearer to the camera.
      const bool isBefore = seen.object && !seen.object->IsInside(&_mascot) && Distance(seen.point) < Distance(point);
      return isBefore && (cover = seen.object->Path(), true);
    };
    // A tenth may be hidden: of 50 points, 5 pass and 6 are a flaw.
    return Share(part, isHidden) > kMostHidden ? "the mascot's " + name + " is hidden by " + cover : "";
  }

  std::string FlawOfPlace() const {
    constexpr float kMostCovered = 0.3f;
    std::set<const SceneObject*> behind;
    // First gathers the things that lie behind the mascot's own points; the loop below then
    // measures how much of each one it covers. Spots with nothing of interest give null, which is
    // dropped.
    for (const vec3& point : PointsOf(_mascot)) behind.insert(ThingOf(_surfaces.At(OnScreen(point), &_mascot).object));
    behind.erase(nullptr);
    for (const SceneObject* thing : behind) {
      const auto isCovered = [&](const vec3& point) {
        const SceneObject* seen = _surfaces.At(OnScreen(point)).object;
        return seen && seen->IsInside(&_mascot);
      };
      if (Share(*thing, isCovered) > kMostCovered) return "the mascot covers " + thing->Path();
    }
    constexpr float kStep = 0.01f;  // how far above or below the ground it may stand
    // Starts 0.01 above the feet and reaches 0.01 below them, so a mascot that floats 0.02 above
    // the counter finds no ground.
    const engine::Ray down{_mascot.Position() + engine::kUp * kStep, -engine::kUp};
    return _surfaces.Raycast(down, 2 * kStep, &_mascot).object ? "" : "the mascot stands on nothing";
  }

 private:
  static float Distance(const vec3& point) { return MainCamera().WorldToScreen(point).z; }

  /// Some of the object's vertices.
  static std::vector<vec3> PointsOf(const SceneObject& object) {
    constexpr std::size_t kMost = 60;
    std::vector<vec3> points;
    for (const auto* renderer : object.GetAllInChildren<engine::MeshRenderer>()) {
      if (!renderer->IsRunning() || !renderer->GetMesh()) continue;
      for (const vec3& point : renderer->GetMesh()->Data().positions)
        points.push_back(renderer->Owner()->ToWorld(point));
    }
    std::vector<vec3> some;
    // Takes evenly spread points, 60 at most: 59 vertices are all taken, and 150 give a step of 3
    // and so 50 points.
    for (std::size_t i = 0; i < points.size(); i += points.size() / kMost + 1) some.push_back(points[i]);
    return some;
  }

  // An object without vertices has a share of 0, so it counts as neither hidden nor covered.
  static float Share(const SceneObject& object, const std::function<bool(const vec3&)>& condition) {
    const std::vector<vec3> points = PointsOf(object);
    return points.empty() ? 0 : float(std::ranges::count_if(points, condition)) / float(points.size());
  }

  // Only references are kept, so mascot, arm and offer must outlive the Look.
  const SceneObject& _mascot;
  const SceneObject& _arm;
  const Offer& _offer;
  Surfaces _surfaces;
};

}  // namespace

bool IsMascotStillMoving() {
  const auto* mascot = ShownMascot();
  return mascot && !PointingArm(*mascot->Owner());
}

std::vector<std::string> FlawsOfPointing(const Offer& offer) {
  const auto* mascot = ShownMascot();
  const SceneObject* arm = mascot ? PointingArm(*mascot->Owner()) : nullptr;
  // An empty list can therefore also mean that the mascot isn't pointing at this moment.
  if (!arm) return {};
  const Look look(*mascot->Owner(), *arm, offer);
  // The model must have a part named "Face", and the pointing arm one named "Index".
  std::vector<std::string> flaws{look.FlawOfLine(), look.FlawOfPart("head", *mascot->Owner()->FindAnywhere("Face")),
                                 look.FlawOfPart("hand", *arm), look.FlawOfPlace()};
  std::erase(flaws, "");
  return flaws;
}

}  // namespace Rehearsal
