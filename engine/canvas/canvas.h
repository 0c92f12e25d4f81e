#pragma once

#include <optional>
#include <vector>

#include "engine/core/math.h"
#include "engine/objects/component.h"
#include "engine/platform/touch_shield.h"

namespace engine {

class CanvasButton;
class CanvasRect;
class CanvasScrollView;
class UiCamera;
struct Touch;

/// A tree of rectangles that fills a 2D camera's picture, measured in that camera's pixels; later ones cover earlier
/// ones. Its touches come by the CanvasEventSystem, so it works while the UiItems' input is switched off; one that
/// begins on an image never reaches the game, or a canvas of a lower camera.
class Canvas : public Component, public TouchShield {
  REFLECTED(Canvas)
 public:
  static constexpr int kOrder = -20;  // the start hooks of its widgets find them laid out

  /// Those that are running now.
  static std::vector<Ref<Canvas>> Shown();
  /// Presses and scrolls with the touches of this frame.
  void ReadTouches();

  bool Shields(const vec2& screenPoint) const override;
  int ShieldOrder() const override;

 protected:
  void OnEnable() override;
  void OnStart() override { LayOut(); }
  void OnLateUpdate() override { LayOut(); }
  void OnDisable() override;

 private:
  struct Image {
    Ref<CanvasRect> rect;
    Ref<CanvasScrollView> clippedBy;
  };
  struct Press {
    int finger;
    Ref<CanvasButton> button;  // none once the finger scrolls
    Ref<CanvasScrollView> scroll;
    vec2 from, last;
  };

  void LayOut();
  void Arrange(SceneObject& object, CanvasScrollView* clippedBy, int& order);
  void Follow(const Touch& touch);
  /// The nearest T on or above the topmost image at a point of the screen.
  template <class T>
  T* At(const vec2& screenPoint) const;
  vec3 ToWorld(const vec2& screenPoint) const;

  Ref<UiCamera> _camera;

  std::vector<Image> _images;  // as last arranged, topmost last
  std::optional<Press> _press;
};

}  // namespace engine
