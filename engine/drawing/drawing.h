#pragma once

#include <vector>

#include "engine/core/action.h"
#include "engine/drawing/material.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/view.h"

namespace engine {

/// The order of things that have no thickness: sorting layer first, then order in it; higher ones cover lower ones.
struct Sorting {
  short layer = 0;
  short order = 0;
  friend auto operator<=>(const Sorting&, const Sorting&) = default;
};

/// Things that are sorted as one among the others: a burger's painted layer, a popup.
struct SortingUnit {
  Sorting sorting;
  vec3 position{0};
};

/// A stencil mask: a shape that others are only drawn inside of, or only outside of (sauce in its bowl, a list in its
/// frame). Where its material is see-through it masks nothing.
struct Mask {
  const Mesh* mesh = nullptr;
  const Material* material = nullptr;
  const Texture* picture = nullptr;
  mat4 world{1};
};

/// One submesh to draw, with all that it needs. What it points to lives until the frame is drawn.
struct DrawItem {
  const Mesh* mesh = nullptr;
  const Material* material = nullptr;
  const ShaderValues* values = nullptr;  // this renderer's own, over the material's
  const Texture* picture = nullptr;      // in place of "_MainTex": a sprite's, the letters'
  mat4 world{1};
  Color color;  // multiplies the material's
  int submesh = 0;
  Sorting sorting;
  const SortingUnit* unit = nullptr;
  const Mask* mask = nullptr;
  bool outsideMask = false;
  float shadow = 1;  // how much of its shadow it casts
};

/// Something that cameras may see. It is asked for its items once per camera.
class Drawable {
 public:
  virtual ~Drawable() = default;
  /// 0 to 31.
  virtual int DrawLayer() const = 0;
  virtual void Draw(std::vector<DrawItem>& items, const View& view) = 0;

 private:
  friend class Drawing;
  std::size_t _place = 0;  // in the list of all
};

/// The sun, and the light that comes from sky and ground. A kitchen sets its own.
struct Light {
  vec3 direction{0.42f, -0.72f, 0.55f};  // the way it shines
  Color sun{1, 0.96f, 0.89f, 1};
  float sunStrength = 1;
  Color sky{0.80f, 0.88f, 1, 1};
  Color ground{0.92f, 0.8f, 0.7f, 1};
  float skyStrength = 0.62f;
  float shadowStrength = 0.75f;
  float shadowEdge = 0.016f;  // metres; how softly a shadow ends
  float shadowDistance = 12;  // metres from the camera
};

/// Blurs and tints a finished view, by a weight from 0 to 1: the kitchen behind a popup.
struct Blur {
  float weight = 0;
  float size = 1;
  Color tint{1, 1, 1, 1};  // multiplies the picture
};

/// What is seen, and how it gets onto the screen.
class Drawing {
 public:
  static void Add(Drawable& drawable);
  static void Remove(Drawable& drawable);

  /// Draws one view now. Without a window nothing happens.
  static void Draw(const View& view);
  /// Shows what was drawn in the window; the next view starts a new picture.
  static void FinishFrame();
  /// The finished screen, for screenshots and tests.
  static Picture ReadScreen();

  /// While the game runs unseen, only the render textures that it reads back are drawn into: tests and tools play on
  /// without paying for the scene's pictures. It ends with the engine.
  static void SetUnseen(bool unseen);
  static bool IsUnseen();

  inline static Light light;
  inline static Blur blur;

  /// Of the last frame.
  struct Counts {
    int items = 0;  // seen by a camera
    int drawCalls = 0;
    int triangles = 0;
  };
  static Counts LastFrame();
};

}  // namespace engine
