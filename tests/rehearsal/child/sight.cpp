/*
 * Judges how easily a finger can hit a collider. Sight lays a grid of 15 by 15 points over the
 * thing's rectangle on the screen, casts a ray through each, and sorts those that meet the thing
 * into reachable, under a button, or covered. The counts and the size of the silhouette decide the
 * flaw, and the reachable points are kept for aiming. The small functions before it turn world
 * points into pixels of the main camera and tell whether a place is visible and free.
 */
#include "tests/rehearsal/child/sight.h"

#include "app/scenes/scene_cameras.h"
#include "engine/drawing/camera.h"
#include "engine/engine.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/ui_item.h"
#include "engine/toolkit2d/ui_touches.h"
#include "gameplays/input/touch_casts.h"

namespace Rehearsal {

using engine::Screen;
using engine::vec2;
using engine::vec3;

namespace {

constexpr float kSmallestAcross = 0.1f;  // of the picture's height
constexpr int kRaysAcross = 15;

/// A rectangle of the screen that grows to hold points.
struct Extent {
  // Starts inside out, so the first point added sets both corners.
  vec2 low{1e9f}, high{-1e9f};
  void Add(const vec2& point) { low = glm::min(low, point), high = glm::max(high, point); }
  vec2 Size() const { return high - low; }
};

Extent ScreenExtentOf(const engine::Bounds& bounds) {
  Extent extent;
  for (int corner = 0; corner < 8; ++corner) {
    // The three bits of the number choose the sides: corner 5 is (1, 0, 1), which lies half the
    // size up in x and z and down in y from the centre.
    const vec3 side(corner & 1, corner >> 1 & 1, corner >> 2);
    extent.Add(OnScreen(bounds.Center() + bounds.Size() * (side - 0.5f)));
  }
  const vec2 screen(Screen::Size());  // corners beside the camera fly far out
  // Limited to one screen beyond each edge; otherwise the grid's cells could grow so wide that
  // they step over the thing.
  return {glm::max(extent.low, -screen), glm::min(extent.high, 2.0f * screen)};
}

}  // namespace

const engine::Camera& MainCamera() {
  return *engine::Scenes::Current().Services().Resolve<App::SceneCameras>()->MainCamera().Camera();
}

vec2 OnScreen(const vec3& point) {
  return vec2(MainCamera().WorldToScreen(point));
}

bool IsOnScreen(const vec2& point) {
  return engine::Rect{0, 0, Screen::Width(), Screen::Height()}.Contains(point);
}

bool IsInPicture(const vec3& point) {
  const vec3 seen = MainCamera().WorldToScreen(point);
  // A point behind the camera can also project onto the screen, so its depth has to be checked.
  return seen.z > 0 && IsOnScreen(vec2(seen));
}

bool IsFree(const vec2& point) {
  return IsOnScreen(point) && !engine::UiTouches::Current().ItemAt(point);
}

Sight::Sight(const engine::Collider& thing, const std::vector<engine::Ref<engine::Collider>>& alike) {
  const engine::Camera& camera = MainCamera();
  const Extent grid = ScreenExtentOf(thing.GetBounds());
  const vec2 cell = grid.Size() / float(kRaysAcross);
  Extent silhouette;
  int inPicture = 0, underButton = 0, covered = 0;
  std::string button, cover;
  for (int i = 0; i < kRaysAcross * kRaysAcross; ++i) {
    const vec2 point = grid.low + cell * (vec2(i % kRaysAcross, i / kRaysAcross) + 0.5f);
    // Points off the screen aren't counted at all, so the shares below refer to the visible part.
    if (!IsOnScreen(point) || !thing.Raycast(camera.ScreenRay(point))) continue;
    ++inPicture;
    silhouette.Add(point);
    const engine::Hit nearest = InputManager::CastFromScreen(camera, point, {1u << thing.Owner()->Layer()});
    if (const engine::UiItem* item = engine::UiTouches::Current().ItemAt(point)) {
      ++underButton;
      button = item->Owner()->Path();
    } else if (nearest.collider == &thing) {
      _points.push_back(point);
    } else if (nearest && !std::ranges::count(alike, nearest.collider)) {
      // A hit on one of `alike` counts neither as covered nor as reachable.
      ++covered;
      cover = nearest.collider->Owner()->Path();
    }
  }
  // The points are the centres of cells, so 15 in a row span only 14 cells; adding one cell gives
  // the full width. Without any hit the size is meaningless, which is why inPicture is tested
  // first below.
  const vec2 middle = (silhouette.low + silhouette.high) / 2.0f, size = (silhouette.Size() + cell) / Screen::Height();
  std::ranges::stable_sort(_points, {}, [&](const vec2& point) { return glm::distance(point, middle); });

  const float across = std::min(size.x, size.y);  // a finger misses a long, thin thing too
  // Something this large can be touched well even when its centre is off the screen.
  const bool fillsPicture = across > 0.5f;
  if (inPicture == 0 || (!IsInPicture(thing.GetBounds().Center()) && !fillsPicture)) {
    _flaw = "is outside the picture";
  } else if (underButton * 4 > inPicture) {
    _flaw = "is under the button " + button;
  } else if (covered * 2 > inPicture) {
    _flaw = "is covered by the collider of " + cover;
  } else if (across < kSmallestAcross) {
    _flaw = engine::Concat("is only ", int(100 * across), " % of the picture's height across");
  }
}

}  // namespace Rehearsal
