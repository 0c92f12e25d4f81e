/*
 * Tests drawing from the shapes' triangles up to whole frames, mostly by reading back pixels. A
 * typical test opens a scene from JSON on an invisible 64 x 48 screen, runs a frame and compares
 * ColorAt at a few places with three-digit colours. Square and kFlatCamera supply the scene text,
 * and OpenWithSquares gives the sprites and masks their picture after the scene is open, so it has
 * to come before the first frame. Other tests need no screen: they check meshes, the mapping
 * between screen and world, PNG files, atlases and the choice of quality.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/capture/contact_sheet.h"
#include "engine/data/assets.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/gpu/gpu.h"
#include "engine/drawing/line_renderer.h"
#include "engine/drawing/mask_area.h"
#include "engine/drawing/quality.h"
#include "engine/drawing/shapes/shapes.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/platform/screen.h"
#include "tests/kit/test_game.h"

using namespace engine;

namespace DrawingTest {

/// Counts its camera's pictures.
class PictureCounter : public Component {
  REFLECTED(PictureCounter)
 public:
  int pictures = 0;

 protected:
  void OnRendered(Camera*) override { ++pictures; }
};
// The test of camera layers makes this component from JSON as "DrawingTest.PictureCounter", so a
// new name here has to be taken over there.
REFLECT(PictureCounter, Component)

}  // namespace DrawingTest

namespace {

/// A game that draws, on no screen.
TestGame::With kNothing = TestGame::With::Nothing;
// 64 x 48 has the 4:3 shape that makes a camera with a half height of 1.5 show 4 x 3 metres, which
// is 16 pixels to the metre.
Engine::Options Drawn(ivec2 size = {64, 48}) {
  return {.visible = false, .size = size};
}

/// The colour at a share of the screen from its lower left corner, as three digits of 0 to 9: "900" is red.
std::string ColorAt(const Picture& picture, float x, float y) {
  // Rows count from the top, hence 1 - y. An x of 1 or a y of 0 would land just outside the
  // picture, so shares have to stay between these edges.
  const std::uint8_t* pixel = picture.At(int(x * float(picture.width)), int((1 - y) * float(picture.height)));
  std::string digits;
  // The division rounds down: only 255 gives 9, and a half-strength 127 or 128 gives 4. That is
  // why half-faded colours are expected as 4 throughout.
  for (int i = 0; i < 3; ++i) digits += char('0' + pixel[i] * 9 / 255);
  return digits;
}
std::string ColorAt(float x, float y) {
  return ColorAt(Drawing::ReadScreen(), x, y);
}

/// A flat square of one colour in front of an orthographic camera that shows 4 x 3 metres.
std::string Square(const std::string& name, const std::string& color, vec3 at, float size,
                   const std::string& more = "") {
  // The text in more lands inside the sprite renderer's braces, right after the colour, so further
  // fields must start with a comma. It may also close the renderer and open a second component, as
  // the backdrop with its occluder does.
  return Concat(R"({"name": ")", name, R"(", "position": [)", at.x, ",", at.y, ",", at.z, R"(], "scale": )", size,
                R"(, "components": [{"type": "engine.SpriteRenderer", "_color": ")", color, "\"", more, "}]}");
}
const std::string kFlatCamera = R"({"name": "Camera", "position": [0, 0, -5], "components": [
    {"type": "engine.Camera", "_orthographic": true, "_halfHeight": 1.5, "_background": "#000000"}]})";

/// Opens a scene whose sprites are white squares of a metre.
void OpenWithSquares(TestGame& game, const std::string& objects) {
  static Texture white(Picture(10, 10, {}));
  // Ten pixels at 10 to the unit make a square of one metre, so an object's scale is its size in
  // metres. Texture and sprite are static because the renderers are handed pointers to them, which
  // must stay valid after this function returns.
  static Sprite square("square", &white, {}, vec2(0.5f), 10);
  game.Open(R"({"objects": [)" + objects + "]}");
  for (SpriteRenderer* renderer : game.World().FindAll<SpriteRenderer>(true)) renderer->SetSprite(&square);
  for (MaskArea* mask : game.World().FindAll<MaskArea>(true)) mask->SetSprite(&square);
}

}  // namespace

TEST(Shapes, SkinFacesOutwards) {
  const std::vector<vec2> profile{{0, 0}, {0.5f, 0}, {0.5f, 1}, {0, 1}};
  const std::vector<vec2> star{{0, 0}, {1, 0}, {1, 1}, {0.5f, 0.3f}, {0, 1}};
  // Besides plain shapes, the list has those that easily turn inside out: an outline given
  // clockwise, a closed ring and a piece with a negative scale, which reverses the winding of its
  // triangles.
  const std::pair<const char*, MeshData> shapes[] = {
      {"lathe", Build(LatheShape{.profile = profile})},
      {"cylinder", Build(LatheShape{.profile = profile, .smooth = false})},
      {"leaf",
       Build(LatheShape{
           .profile = profile, .waves = {.height = 0.1f}, .lumps = 0.01f, .lumpSize = 0.3f, .squareness = 0.5f})},
      {"box", Build(BoxShape{})},
      {"sharp box", Build(BoxShape{.round = 0})},
      {"ball", Build(BallShape{.size = {1, 2, 1}})},
      {"tube", Build(TubeShape{.points = {{0, 0, 0}, {0, 1, 0}, {1, 1, 0}}})},
      {"ring", Build(TubeShape{.points = {{1, 0, 0}, {0, 0, 1}, {-1, 0, 0}, {0, 0, -1}}, .closed = true})},
      {"hollow outline", Build(ExtrudeShape{.outline = star})},
      {"clockwise outline", Build(ExtrudeShape{.outline = {star.rbegin(), star.rend()}, .smooth = true})},
      {"mirrored", Build({ShapePiece{.shape = BoxShape{}, .scale = {-1, 1, 1}}})},
  };
  for (const auto& [name, mesh] : shapes) {
    int wrong = 0;
    float volume = 0;
    for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
      const std::uint32_t a = mesh.indices[i], b = mesh.indices[i + 1], c = mesh.indices[i + 2];
      const vec3 face = glm::cross(mesh.positions[b] - mesh.positions[a], mesh.positions[c] - mesh.positions[a]);
      // Adds the signed volume of the tetrahedron between the origin and this triangle. For a
      // closed mesh the sum is positive only if the triangles wind outwards, which catches a shape
      // whose faces and normals are both turned inwards and so agree with each other.
      volume += glm::dot(mesh.positions[a], face) / 6;
      // The cross product's length is twice the triangle's area. Triangles that have shrunk to
      // nothing, as at the tip of a lathe, have no direction to compare and are passed over.
      if (glm::length(face) > 1e-7f && glm::dot(face, mesh.normals[a] + mesh.normals[b] + mesh.normals[c]) < 0) ++wrong;
    }
    EXPECT_EQ(wrong, 0) << name;
    EXPECT_GT(volume, 0.01f) << name;
  }
}

TEST(Shapes, OddNumbersGiveNoTornFaces) {
  TestGame game;
  // Covers too few points, points that coincide, zero and negative sizes, and counts of zero. A
  // piece may well end up with no triangles; what it must not yield is a broken number or an index
  // past the end.
  for (const char* piece : {
           R"("lathe": [[0.1, 0]])",
           R"("lathe": [[0, 0], [0, 0], [0, 0]])",
           R"("lathe": [[0, 0], [0, 1]], "lumps": 0.1, "lumpSize": 0)",
           R"("lathe": [[0.1, 0], [0.1, 0.1], [0.1, 0.1], [0, 0.1]], "colors": ["#ff0000"], "around": 0, "steps": 0)",
           R"("lathe": [[0, 0], [1, 0], [0, 1]], "waveHeight": 0.1, "waveStart": 1, "squareness": 2)",
           R"("box": [0, 0, 0], "round": 1, "steps": 0)",
           R"("box": [1, 0, 1], "lumps": 0.1)",
           R"("box": [-1, 1, 1])",
           R"("ball": 0, "around": 1)",
           R"("tube": [[0, 0, 0]])",
           R"("tube": [[0, 0, 0], [0, 0, 0]])",
           R"("tube": [[0, 0, 0], [0, 1, 0], [0, 0, 0]], "radii": [0, 0.1], "closed": true, "flatness": 0)",
           R"("tube": [[0, 0, 0], [0, 1, 0]], "closed": true, "steps": 0, "around": 0)",
           R"("extrude": [[0, 0], [1, 0]])",
           R"("extrude": [[0, 0], [0, 0], [0, 0], [0, 0]], "smooth": true)",
           R"("extrude": [[0, 0], [1, 1], [1, 0], [0, 1]], "depth": 0, "round": 1, "steps": 0)",
           R"("extrude": [[0, 0], [1, 0], [1, 1]], "depth": -1)",
           R"("ball": 1, "scale": 0)",
           R"("ball": 1, "strewn": 3, "material": -1)",
           R"("ball": 1, "copies": [0, -2, 1])",
       }) {
    game.Open(Concat(R"({"objects": [{"name": "Toy", "components": [{"type": "engine.MeshRenderer", "_mesh": {)", piece,
                     "}}]}]}"));
    const MeshData& mesh = game.Get<MeshRenderer>("Toy")->GetMesh()->Data();
    // One sum tests all three coordinates: a NaN or an infinity in any of them makes the sum NaN
    // or infinite too.
    const auto torn = [](const vec3& v) { return !std::isfinite(v.x + v.y + v.z); };
    EXPECT_TRUE(std::none_of(mesh.positions.begin(), mesh.positions.end(), torn)) << piece;
    EXPECT_TRUE(std::none_of(mesh.normals.begin(), mesh.normals.end(), torn)) << piece;
    for (const std::uint32_t index : mesh.indices) ASSERT_LT(index, mesh.positions.size()) << piece;
  }
}

TEST(Shapes, PiecesKeepTheirMaterialAndLandOnEachOther) {
  const MeshData mesh = Build({{.shape = BoxShape{.size = {1, 1, 1}, .round = 0}},
                               {.shape = BallShape{.size = vec3(0.1f)}, .material = 1, .strewn = 5, .spread = 0.3f}});
  // Stops the test if the count is wrong, because the lines below index both submeshes.
  ASSERT_EQ(mesh.submeshes.size(), 2u);
  // A box with sharp edges is 6 sides of 2 triangles with 3 indices each, so 36. The balls'
  // indices follow directly behind.
  EXPECT_EQ(mesh.submeshes[0].count, 36u);
  EXPECT_EQ(mesh.submeshes[1].first, 36u);
  EXPECT_EQ(mesh.submeshes[1].count, mesh.indices.size() - 36);
  // The box reaches up to 0.5 and balls of size 0.1 that sit with their middles on its top add
  // 0.05.
  EXPECT_NEAR(mesh.GetBounds().max.y, 0.55f, 1e-3f);
}

TEST(View, PointsOnTheScreenAndInTheWorldMatch) {
  Screen::SetSize({800, 600});
  // The first view keeps the defaults; the others change one matter each: the projection, the part
  // of the screen, and the place and direction.
  View views[4];
  views[1].orthographic = true;
  views[2].area = {0.5f, 0, 0.5f, 0.5f};
  views[3].position = {3, 2, 1};
  views[3].rotation = FromEuler({20, 130, 10});
  for (const View& view : views) {
    // Placing the point in the view's own axes puts it 4 metres in front of the view however that
    // is turned, and this depth is what the screen point's z has to be.
    const vec3 point = view.position + view.rotation * vec3(0.4f, 0.3f, 4);
    const vec3 seen = view.WorldToScreen(point);
    EXPECT_NEAR(seen.z, 4, 1e-3f);
    EXPECT_LT(glm::distance(view.ScreenToWorld(seen), point), 1e-3f);
    // The dot product is how far along the ray the point's nearest neighbour lies. Only if the ray
    // runs through the point do the two coincide.
    const Ray ray = view.ScreenRay(vec2(seen));
    EXPECT_LT(glm::distance(ray.At(glm::dot(point - ray.origin, ray.direction)), point), 1e-3f);
  }
  // Right and up on the screen are right and up in the world, and the middle is the middle.
  const vec3 middle = views[0].WorldToScreen({0, 0, 1}), corner = views[0].WorldToScreen({0.1f, 0.2f, 1});
  EXPECT_EQ(vec2(middle), vec2(400, 300));
  EXPECT_TRUE(corner.x > middle.x && corner.y > middle.y);
  // The area is the lower right quarter of 800 x 600: its middle is 400 + 200 across and 150 up.
  EXPECT_EQ(vec2(views[2].WorldToScreen({0, 0, 1})), vec2(600, 150));
  // The screen's size is shared by the whole program, so it's put back for the tests that follow.
  Screen::Reset();
}

TEST(Picture, SurvivesItsFile) {
  Picture picture(3, 2, {1, 0.5f, 0, 0.5f});
  // Marks the last pixel of a picture that isn't square, so that mixed-up rows and columns would
  // show.
  picture.At(2, 1)[0] = 7;
  EXPECT_EQ(Picture::FromPng(picture.ToPng()).pixels, picture.pixels);
  std::vector<std::uint8_t> damaged = picture.ToPng();
  damaged.resize(damaged.size() / 2);
  EXPECT_THROW(Picture::FromPng(damaged), std::runtime_error);
}

TEST(Drawing, SpritesCoverEachOtherByOrderThenDistance) {
  TestGame game(kNothing, Drawn());
  OpenWithSquares(game, kFlatCamera + "," + Square("Far red", "#ff0000", {0, 0, 3}, 4, R"(, "_sortingOrder": 1)") +
                            "," + Square("Near green", "#00ff00", {-1, 0, 0}, 1) + "," +
                            Square("Higher blue", "#0000ff", {1, 0, 4}, 1, R"(, "_sortingOrder": 2)") + "," +
                            Square("Same order, nearer", "#ffffff", {1, 0, 1}, 0.4f, R"(, "_sortingOrder": 2)") + "," +
                            Square("Other layer", "#ffff00", {1, 1, 9}, 0.5f, R"(, "_sortingLayer": 1)"));
  game.Frame();
  // Green is nearer but has the default order, so red with order 1 covers it. Blue's order 2 wins
  // at 0.66, which is x = 0.64 and beside the small white square. At 0.75 white and blue share an
  // order and the nearer white wins. Yellow is farthest away, but its layer goes before order and
  // distance.
  EXPECT_EQ(ColorAt(0.25f, 0.5f), "900");
  EXPECT_EQ(ColorAt(0.66f, 0.5f), "009");
  EXPECT_EQ(ColorAt(0.75f, 0.5f), "999");
  EXPECT_EQ(ColorAt(0.75f, 0.83f), "990");

  // A sorting group stands as one where its object stands.
  game.Find("Near green")->SetActive(false);
  SceneObject* group = SceneObject::Create("Group");
  group->SetPosition({0, 0, -1});
  group->Add(*Type::Find("engine.SortingGroup"));
  // Inside the group blue's order 2 no longer counts against the red square outside. The group
  // itself has the default order, below red's 1, so red covers it although the group stands
  // nearer.
  game.Find("Higher blue")->SetParent(group);
  game.Frame();
  EXPECT_EQ(ColorAt(0.66f, 0.5f), "900");
}

TEST(Drawing, MasksShowTheirInsideOrTheirOutside) {
  TestGame game(kNothing, Drawn());
  OpenWithSquares(game, kFlatCamera + R"(,
      {"name": "Bowl", "scale": 2, "components": [{"type": "engine.MaskArea"}]},)" +
                            Square("Sauce", "#ff0000", {0, 0, 0}, 8, R"(, "_mask": "Bowl")") + "," +
                            Square("Table", "#00ff00", {0, 0, 0}, 8, R"(, "_mask": "Bowl", "_outsideMask": true)"));
  game.Frame();
  // The bowl's mask is 2 metres wide, from -1 to 1. The middle is inside it and shows the sauce;
  // 0.1 is x = -1.6, outside it, and shows the table.
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "900");
  EXPECT_EQ(ColorAt(0.1f, 0.5f), "090");
  game.Find("Table")->SetActive(false);
  // A mask that is switched off no longer cuts anything: the sauce now shows at x = -1.6 as well.
  game.Find("Bowl")->SetActive(false);
  game.Frame();
  EXPECT_EQ(ColorAt(0.1f, 0.5f), "900");
}

TEST(Drawing, CamerasSeeTheirLayersAndKeepWhatTheyPainted) {
  TestGame game(kNothing, Drawn());
  Resources::AddData("layers", R"(["Paint"])");
  // The layer's name has to be loaded before the scene opens, since the painter and the brush
  // refer to "Paint" by name.
  Layers::Load();
  OpenWithSquares(game, R"({"name": "Screen camera", "position": [0, 0, -5], "components": [
        {"type": "engine.Camera", "_orthographic": true, "_halfHeight": 1.5, "_layers": ["Default"]}]},
      {"name": "Painter", "position": [0, 0, -5], "components": [{"type": "DrawingTest.PictureCounter"},
        {"type": "engine.Camera", "_orthographic": true, "_halfHeight": 1, "_layers": ["Paint"], "_clear": "Nothing",
         "_target": {"type": "engine.RenderTexture", "_size": [32, 32]}}]},
      {"name": "Brush", "layer": "Paint", "scale": 0.5, "components": [
        {"type": "engine.SpriteRenderer", "_color": "#ff0000"}]})");
  Camera* painter = game.Get<Camera>("Painter");
  // An inactive owner keeps the camera out of ordinary frames, so the canvas changes and the
  // pictures count only through the calls of Render below.
  painter->Owner()->SetActive(false);
  RenderTexture& canvas = *painter->Target();
  canvas.Clear({});
  // The painter shows 2 x 2 metres, so the brush at -0.5 and 0.5 paints at the shares 0.25 and
  // 0.75. With "_clear" set to "Nothing" the first dab has to survive the second picture, and the
  // gap between them keeps the white of Clear.
  for (const float x : {-0.5f, 0.5f}) {
    game.Find("Brush")->SetPosition({x, 0, 0});
    painter->Render();
  }
  EXPECT_EQ(game.Get<DrawingTest::PictureCounter>("Painter")->pictures, 2);
  const Picture painted = canvas.Read();
  EXPECT_EQ(ColorAt(painted, 0.25f, 0.5f), "900");
  EXPECT_EQ(ColorAt(painted, 0.75f, 0.5f), "900");
  EXPECT_EQ(ColorAt(painted, 0.5f, 0.5f), "999");
  game.Frame();
  // The place 0.6 is x = 0.4, where the half-metre brush was left at 0.5. It has to look like the
  // empty corner, because this camera sees only the layer "Default".
  EXPECT_EQ(ColorAt(0.6f, 0.5f), ColorAt(0.05f, 0.05f)) << "the screen's camera doesn't see the brush";
}

TEST(Drawing, ARenderTextureThatIsShownBeforeItWasDrawnIntoHidesNothing) {
  TestGame game(kNothing, Drawn());
  OpenWithSquares(game, kFlatCamera + R"(,
      {"name": "Canvas", "position": [0, 0, 1], "components": [{"type": "engine.MeshRenderer",
        "_mesh": {"box": [1, 1, 0.1]}, "_materials": [{"shader": "Unlit/LogoShaderAlpha"}]}]},
      {"components": [{"type": "engine.SpriteRenderer", "_color": "#ff0000", "_sortingOrder": 1}]})");
  RenderTexture canvas({8, 8});
  // The canvas goes to the renderer straight after it was made, with neither a Clear nor a
  // camera's picture in it, so the frame meets it undrawn.
  game.Get<Renderer>("Canvas")->OwnMaterial().SetMainTexture(&canvas);
  game.Frame();
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "900");
}

TEST(Drawing, OneRendererChangesAlone) {
  TestGame game(kNothing, Drawn());
  const std::string look = R"("type": "engine.MeshRenderer", "_mesh": {"box": [1, 1, 0.1]}, "_materials": ["red"])";
  Resources::AddData("red", R"({"shader": "Unlit", "color": "#ff0000"})");
  game.Open(R"({"objects": [)" + kFlatCamera + R"(,
      {"name": "Left", "position": [-1, 0, 0], "components": [{)" +
            look + R"(}]},
      {"name": "Right", "position": [1, 0, 0], "components": [{)" +
            look + "}]}]}");
  Renderer* left = game.Get<Renderer>("Left");
  Renderer* right = game.Get<Renderer>("Right");
  game.Frame();
  EXPECT_EQ(ColorAt(0.25f, 0.5f) + ColorAt(0.75f, 0.5f), "900900");
  // Both boxes share the mesh and the material "red", so they fit into one draw call.
  EXPECT_EQ(Drawing::LastFrame().drawCalls, 1) << "equal things are drawn together";

  // OwnMaterial parts the left box from the shared material, so the right one stays red, and the
  // change to the shared material at the end passes the left one by.
  left->OwnMaterial().SetColor(Color{0, 1, 0, 1});
  game.Frame();
  EXPECT_EQ(ColorAt(0.25f, 0.5f) + ColorAt(0.75f, 0.5f), "090900");

  // Values lie over the material for this one renderer and leave the material itself as it is.
  right->Values().SetColor("_Color", {0, 0, 1, 1});
  EXPECT_EQ(right->Values().GetColor("_Color"), (Color{0, 0, 1, 1}));
  game.Frame();
  EXPECT_EQ(ColorAt(0.75f, 0.5f), "009");
  right->Values().SetFloat("_Alpha", 0.5f);
  game.Frame();
  // Half of full blue over the black background is about 127, which is the digit 4.
  EXPECT_EQ(ColorAt(0.75f, 0.5f), "004") << "solid things fade too";
  // Without this the blue set above would go on covering the material's colour, and the yellow
  // wouldn't show.
  right->Values().Clear();
  right->SharedMaterial().SetColor(Color{1, 1, 0, 1});
  game.Frame();
  EXPECT_EQ(ColorAt(0.25f, 0.5f) + ColorAt(0.75f, 0.5f), "090990");
}

TEST(Drawing, ALineRunsThroughItsPoints) {
  TestGame game(kNothing, Drawn({160, 120}));
  const std::string corner = R"("_points": [[-1, -1, 0], [1, -1, 0], [1, -1, 0], [1, 1, 0], [-1, 1, 0]])";
  const struct {
    const char* what;
    std::string fields;
    vec2 place;
    const char* color;
  } cases[] = {
      {"on it", corner, {0.5f, -1}, "999"},
      {"beside it", corner, {0.5f, -0.75f}, "000"},
      {"the outer tip of a corner, whose point is there twice", corner, {1.66f, -1.16f}, "999"},
      {"open", corner, {-0.5f, 0}, "000"},
      {"closed", corner + R"(, "_closed": true)", {-0.5f, 0}, "999"},
      {"the corner that closes it", corner + R"(, "_closed": true)", {-0.66f, -1.16f}, "999"},
      {"closed by its points as well",
       R"("_points": [[-1, -1, 0], [1, -1, 0], [1, 1, 0], [-1, 1, 0], [-1, -1, 0]], "_closed": true)",
       {-0.5f, -0.3f},
       "999"},
      {"not moved with its object", corner + R"(, "_worldSpace": true)", {1, 0}, "999"},
      {"turning back on itself", R"("_points": [[-1, 0, 0], [1, 0, 0], [0, 0, 0]])", {0, 0.1f}, "999"},
      {"half way between two colours",
       corner + R"(, "_startColor": "#ff0000", "_endColor": "#0000ff")",
       {1.5f, 0},
       "404"},
      {"a single point", R"("_points": [[0, 0, 0], [0, 0, 0]])", {0.5f, 0}, "000"},
  };
  for (const auto& [what, fields, place, color] : cases) {
    game.Open(R"({"objects": [)" + kFlatCamera + R"(, {"name": "Line", "position": [0.5, 0, 0], "components": [
        {"type": "engine.LineRenderer", "_startWidth": 0.4, "_endWidth": 0.4, )" +
              fields + "}]}]}");
    game.Frame();
    // Turns metres into shares of the 4 x 3 metre view. The mixed colour is taken at (1.5, 0),
    // which is 3 of the line's 6 metres along, hence half red and half blue.
    EXPECT_EQ(ColorAt(0.5f + place.x / 4, 0.5f + place.y / 3), color) << what;
    // The bounds have to allow for half the width in depth too, even where all points lie at z = 0
    // and even for a line that draws nothing.
    EXPECT_EQ(game.Get<Renderer>("Line")->GetBounds().max.z, 0.2f) << what;
  }
}

TEST(Drawing, EveryShaderWorksOnTheCard) {
  TestGame game(kNothing, Drawn());
  OpenWithSquares(game, kFlatCamera + "," + Square("Sample", "#ffffff", {0, 0, 0}, 1));
  for (const Shader& shader : BuiltInShaders()) {
    Material material(shader.name);
    EXPECT_EQ(material.ShaderName(), shader.name);
    game.Get<Renderer>("Sample")->SetMaterial(&material);
    game.Frame();  // a shader that can't be built leaves an error in the log
    // The frame above builds just what this scene needs. Asking for all variant bits, and for all
    // but coarse shading, also builds the code that the scene leaves out.
    for (const unsigned variant : {~0u, ~unsigned(kCoarseShading)}) GpuProgram::Of(shader, variant);
  }
}

TEST(Drawing, PopupsBlurTheKitchenBehindThem) {
  TestGame game(kNothing, Drawn());
  OpenWithSquares(
      game,
      R"({"name": "Camera", "position": [0, 0, -2], "components": [{"type": "engine.Camera", "_background": "#000000"}]},
      {"name": "Blur", "components": [{"type": "engine.BlurVolume", "_tint": "#ff8080"}]},)" +
          Square("Edge", "#ffffff", {2, 0, 0}, 4));
  game.Frame();
  // The white square begins at x = 0, the middle of the screen, so 0.47 is just on its dark side.
  // At first the blur has no weight and the edge is sharp.
  EXPECT_EQ(ColorAt(0.47f, 0.5f) + ColorAt(0.9f, 0.5f), "000999");
  CallMethod(*game.Find("Blur")->Components()[0], "SetWeight", 1.0);
  game.Frame();
  // The blur carries white across the edge. Far from it, at 0.9, blurring changes nothing and only
  // the tint is seen: white times #ff8080 is 255, 128, 128, or "944".
  EXPECT_NE(ColorAt(0.47f, 0.5f), "000");
  EXPECT_EQ(ColorAt(0.9f, 0.5f), "944");
}

TEST(Drawing, SpritesStretchBetweenTheirBorders) {
  Texture texture(Picture(30, 30, {}));
  const Sprite sprite("panel", &texture, {0, 0, 30, 30}, vec2(0), 10, vec4(5, 5, 10, 10));
  // Borders cut the sprite into 3 x 3 fields, which takes 4 x 4 corners.
  EXPECT_EQ(sprite.GetMesh().Data().positions.size(), 16u);
  const MeshData wide = sprite.NineSliced({9, 3});
  // At 10 pixels to the unit the borders of 5 and 10 pixels keep their size of 0.5 and 1 while the
  // middle stretches. Across a width of 9 the cuts are at 0.5 and 9 - 1 = 8, and the second cut
  // still takes its texture from pixel 20 of 30.
  EXPECT_EQ(wide.positions[1], vec3(0.5f, 0, 0));
  EXPECT_EQ(wide.positions[2], vec3(8, 0, 0));
  EXPECT_EQ(wide.positions[15], vec3(9, 3, 0));
  EXPECT_NEAR(wide.uvs[2].x, 20.0f / 30, 1e-5f);
}

TEST(Drawing, SpritesWaitForTheirAtlas) {
  TestGame game;
  Resources::AddData("menu_x2", R"({"_pixelsPerUnit": 10, "_sprites": [{"name": "play", "area": [5, 0, 20, 10]}]})");
  Resources::AddData("play", R"({"_atlas": "Menu", "_name": "play"})");
  Assets assets;
  Sprite* sprite = assets.Load<Sprite>("play");
  Action<Ref<SpriteAtlas>> answer;
  // A static can be used in the handler without being captured. It leads to the local answer,
  // where the handler stores the callback so that the atlas can arrive later, as after a download.
  static Action<Ref<SpriteAtlas>>* asked = &answer;
  SpriteAtlas::Requested() += Action<const std::string&, const Action<Ref<SpriteAtlas>>&>(
      [](const std::string& name, const Action<Ref<SpriteAtlas>>& hand) {
        EXPECT_EQ(name, "Menu");
        *asked = hand;
      });
  // Asking for the texture is what raises the request; the assertion after it makes sure that the
  // callback has come before it's called.
  sprite->GetTexture();
  ASSERT_TRUE(answer);
  answer(assets.Load<SpriteAtlas>("menu_x2"));
  // The sprite's area is 20 x 10 pixels, at 10 to the unit. The atlas handed over is called
  // menu_x2 although "Menu" was asked for, so the answer counts and not its name.
  EXPECT_EQ(sprite->Size(), vec2(2, 1));
  // The event outlives this test, while its handler writes into a local variable here, so the
  // handler must be gone before the test ends.
  SpriteAtlas::Requested().Clear();
}

TEST(Drawing, BrokenLooksAreToldAndTheRestIsSeen) {
  TestGame game(kNothing, Drawn());
  OpenWithSquares(game, kFlatCamera + R"(,
      {"name": "Odd", "components": [{"type": "engine.MeshRenderer", "_mesh": {"cone": 1},
        "_materials": [{"shader": "Nowhere", "shine": 1}]}]},)" +
                            Square("Good", "#ff0000", {0, 0, 0}, 1));
  game.Frame();
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "900");
  EXPECT_TRUE(game.log.Saw("should name one shape"));
  EXPECT_TRUE(game.log.Saw("cone"));
  EXPECT_TRUE(game.log.Saw("Nowhere"));
  EXPECT_TRUE(game.log.Saw("shine"));
}

TEST(Drawing, PiecesAreMirroredAndRepeatedInRings) {
  struct Case {
    const char* says;
    int copies;
    vec3 min, max;  // of the copies' middles
  };
  // The box stands at (2, 0, 1). Mirrored in x and z around a pivot at x = 1 it also comes to x =
  // 0 and z = -1. Four in a ring are quarter turns around y, which reach -2 and 2 on both axes.
  // Three on an arc of 180 degrees stand at 0, 90 and 180, so they go up to y = 2 but never below
  // 0.
  const Case cases[] = {{R"("mirror": "x")", 2, {-2, 0, 1}, {2, 0, 1}},
                        {R"("mirror": "xz", "pivot": [1, 0, 0])", 4, {0, 0, -1}, {2, 0, 1}},
                        {R"("ring": 4)", 4, {-2, 0, -2}, {2, 0, 2}},
                        {R"("ring": 3, "arc": 180, "axis": [0, 0, 1])", 3, {-2, 0, 1}, {2, 2, 1}}};
  TestGame game;
  const auto load = [&](const std::string& says) {
    game.Open(R"({"objects": [{"name": "Thing", "components": [{"type": "engine.MeshRenderer",
      "_mesh": {"box": 1, "round": 0, "at": [2, 0, 1], )" +
              says + "}}]}]}");
    return game.Get<MeshRenderer>("Thing")->GetMesh()->Data();
  };
  // A ring of one is the plain box; its index count is the measure for the number of copies.
  const std::size_t one = load(R"("ring": 1)").indices.size();
  for (const Case& each : cases) {
    const MeshData mesh = load(each.says);
    EXPECT_EQ(mesh.indices.size(), one * std::size_t(each.copies)) << each.says;
    // The box is 1 metre wide, and the turns here are quarters or halves that keep it square to
    // the axes, so moving the bounds in by 0.5 gives the middles of the outermost copies.
    EXPECT_LT(glm::distance(mesh.GetBounds().min + 0.5f, each.min), 1e-4f) << each.says;
    EXPECT_LT(glm::distance(mesh.GetBounds().max - 0.5f, each.max), 1e-4f) << each.says;
  }
  load(R"("mirror": "left")");
  EXPECT_TRUE(game.log.Saw("should name axes"));
}

TEST(Drawing, AContactSheetShowsMomentsOfAGameThatRunsUnseen) {
  TestGame game(kNothing, Drawn());
  game.Open(R"({"objects": [)" + kFlatCamera + "]}");
  Drawing::SetUnseen(true);
  ContactSheet sheet(2);
  for (const Color& color : {Color{1, 0, 0, 1}, Color{0, 1, 0, 1}, Color{0, 0, 1, 1}}) {
    game.Get<Camera>("Camera")->SetBackground(color);
    // AddScreen has to draw by itself here, since ordinary frames draw nothing while the game is
    // unseen.
    sheet.AddScreen("WWW");
  }
  game.Get<Camera>("Camera")->SetBackground({});
  game.Frame();
  // The background has changed since the last picture, yet the screen still shows that picture's
  // blue, so the frame drew nothing.
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "009") << "a frame draws nothing";
  const Picture picture = sheet.Compose();
  // With two pictures to a row the third, blue one comes to the lower left.
  EXPECT_EQ(ColorAt(picture, 0.25f, 0.8f) + ColorAt(picture, 0.75f, 0.8f) + ColorAt(picture, 0.25f, 0.3f), "900090009");
  int lettered = 0;
  // Counts the light pixels along one row through the caption. Some, but well under the full 64,
  // means letters rather than an empty or a filled strip.
  for (int x = 0; x < 64; ++x) lettered += picture.At(x, 58)[2] > 128;
  EXPECT_TRUE(lettered > 5 && lettered < 40) << lettered;
}

TEST(Drawing, NothingIsDrawnBehindABackdropWhileItIsOpaqueAndFillsTheScreen) {
  struct Case {
    const char* what;
    float alpha, x;
    int items;
    const char *left, *right;
  };
  // While the backdrop is opaque and fills the view, the count falls from three items to one,
  // though its blue and the button's green are both still seen. At half strength red and blue mix
  // to "404". Moved to x = 10 its 20 metres begin in the middle, so the left shows the village
  // again.
  const Case cases[] = {{"it covers all", 1, 0, 1, "009", "009"},
                        {"it fades", 0.5f, 0, 3, "404", "404"},
                        {"it slides in", 1, 10, 3, "900", "009"}};
  TestGame game(kNothing, Drawn());
  // The scene with its camera stands 100 metres above the popups, so neither camera sees the
  // other's things and only the order of the cameras stacks them.
  game.Open(R"({"objects": [{"name": "Scene", "position": [0, 100, 0], "children": [)" + kFlatCamera + "," +
            Square("Village", "#ff0000", {0, 0, 0}, 20) + R"(]},
    {"name": "Popups", "position": [0, 0, -5], "components": [
      {"type": "engine.Camera", "_order": 1, "_clear": "Depth", "_orthographic": true, "_halfHeight": 1.5}]},)" +
            Square("Backdrop", "#0000ff", {0, 0, 1}, 20, R"(}, {"type": "engine.Occluder")") + "," +
            Square("Button", "#00ff00", {0, 0, 0}, 0.5f) + "]}");
  Sprite square("square", &Texture::White(), {}, vec2(0.5f), 1);
  for (SpriteRenderer* each : game.World().FindAll<SpriteRenderer>()) each->SetSprite(&square);
  for (const Case& each : cases) {
    game.Get<SpriteRenderer>("Backdrop")->SetAlpha(each.alpha);
    game.Find("Backdrop")->SetPosition({each.x, 0, 1});
    game.Frame();
    EXPECT_EQ(Drawing::LastFrame().items, each.items) << each.what;
    EXPECT_EQ(ColorAt(0.1f, 0.5f) + ColorAt(0.5f, 0.5f) + ColorAt(0.9f, 0.5f), Concat(each.left, "090", each.right))
        << each.what;
  }
}

/// A burger on a plate, with all that costs time to draw: round shapes, gloss, shadows.
constexpr const char* kBurgerOnPlate = R"({"objects": [
  {"name": "Camera", "position": [0, 0.2, -0.44], "rotation": [19.4, 0, 0],
   "components": [{"type": "engine.Camera", "_fieldOfView": 38, "_nearPlane": 0.02, "_farPlane": 8}]},
  {"name": "Sun", "rotation": [46, 37, 0], "components": [{"type": "engine.Sun", "_shadowDistance": 1.5}]},
  {"name": "Table", "position": [0, -0.02, 0], "components": [
    {"type": "engine.MeshRenderer", "_mesh": {"box": [1.7, 0.04, 1], "color": "#5080c0"}}]},
  {"template": "kitchen/tools/plate"},
  {"template": "kitchen/recipes/hamburger/model", "position": [0, 0.006, 0]}]})";

TEST(Drawing, EveryQualityShowsTheSamePicture) {
  TestGame game(TestGame::With::GameResources, Drawn({160, 90}));
  game.Open(kBurgerOnPlate);
  game.Frame();
  const Picture best = Drawing::ReadScreen();
  // Level 0 made the reference picture, so the comparison begins at 1.
  for (int level = 1; level < int(Quality::Levels().size()); ++level) {
    Quality::SetLevel(level);
    game.Frame(0);
    const Picture cheaper = Drawing::ReadScreen();
    // Stops here if the sizes differ, because the loop reads both pictures with the same index.
    ASSERT_EQ(cheaper.pixels.size(), best.pixels.size());
    double difference = 0;
    for (std::size_t i = 0; i < best.pixels.size(); ++i) difference += std::abs(cheaper.pixels[i] - best.pixels[i]);
    // The mean difference for a single colour value must stay under 8 of 255, which allows for
    // softer edges and shadows but not for a missing thing or another light.
    EXPECT_LT(difference / double(best.pixels.size()), 8) << "level " << level;
  }
}

TEST(Drawing, TheQualityFollowsWhatTheMachineManages) {
  struct Case {
    const char* what;
    std::function<float(int level, int frame)> milliseconds;
    int level, mostChanges;
  };
  // The first case averages (3 x 900 + 47 x 5) / 50, about 59 ms, so judging by the mean would
  // wrongly lower the quality. The slow machine needs 200, 100, 50 and 25 ms at levels 0 to 3 and
  // has to go straight to 3. The busy one must find its way back to 0. The last manages level 1
  // but not 0, so it may try 0 again, but only seldom in 10000 frames.
  const Case cases[] = {{"a graphics card that loads a scene now and then",
                         [](int, int frame) { return frame % 50 < 3 ? 900 : 5; }, 0, 0},
                        {"a slow machine", [](int level, int) { return 200 >> level; }, 3, 3},
                        {"one that was busy for a while", [](int, int frame) { return frame < 30 ? 90 : 10; }, 0, 8},
                        {"one between two levels", [](int level, int) { return level == 0 ? 50 : 15; }, 1, 7}};
  for (const Case& each : cases) {
    Quality::SetLevel(0);
    AdaptiveQuality quality;
    int changes = 0;
    for (int frame = 0; frame < 10000; ++frame) {
      const int before = Quality::Level();
      // The time depends on the level in force before the frame, so a change of quality acts back
      // on the next measurement as it does in a game. AddFrame takes seconds.
      quality.AddFrame(each.milliseconds(before, frame) / 1000);
      changes += Quality::Level() != before;
    }
    EXPECT_EQ(Quality::Level(), each.level) << each.what;
    EXPECT_LE(changes, each.mostChanges) << each.what;
  }
}

TEST(Drawing, FoodKeepsItsColoursInTheSun) {
  TestGame game(TestGame::With::GameResources, Drawn({640, 360}));
  game.Open(kBurgerOnPlate);
  game.Frame();
  const Picture picture = Drawing::ReadScreen();
  // The pixels are chosen for this camera, this screen size and the way the burger lies, so a
  // change to kBurgerOnPlate or to the models may call for new places.
  const std::uint8_t* bun = picture.At(320, 140);
  EXPECT_TRUE(bun[0] > 200 && bun[1] > 100 && bun[1] < 200 && bun[2] < 120) << "bread is golden brown";
  const std::uint8_t* plate = picture.At(215, 245);
  EXPECT_TRUE(plate[0] > 215 && plate[1] > 215 && plate[2] > 215) << "the plate is white";
}

TEST(Drawing, MetalStaysSolidWhileItHeatsUp) {
  TestGame game(kNothing, Drawn());
  game.Open(R"({"objects": [
    {"name": "Camera", "position": [0, 0, -2], "components": [{"type": "engine.Camera"}]},
    {"name": "Wall", "position": [0, 0, 1], "components": [{"type": "engine.MeshRenderer",
      "_mesh": {"box": [4, 4, 0.1], "color": "#0000ff"}, "_materials": [{"shader": "Unlit"}]}]},
    {"name": "Grate", "components": [{"type": "engine.MeshRenderer", "_mesh": {"box": [1, 1, 0.1], "color": "#000000"},
      "_materials": [{"shader": "Toy/Heated", "gloss": 0, "rim": 0, "_HeatColor": "#ff0000"}]}]}]})");
  // Below any pixel value, so the cold grate passes the first comparison even if it has no red at
  // all.
  int red = -1;
  for (const float heat : {0.0f, 0.2f, 1.0f}) {
    // For this shader "_Alpha" is the heat and not how much shows through: at 0 the black grate
    // must still hide the pure blue wall, and from there red has to rise with each step.
    game.Get<Renderer>("Grate")->OwnMaterial().SetFloat("_Alpha", heat);
    game.Frame();
    const Picture picture = Drawing::ReadScreen();
    EXPECT_GT(picture.At(32, 24)[0], red) << heat;
    EXPECT_LT(picture.At(32, 24)[2], 150) << "the wall shows through at " << heat;
    red = picture.At(32, 24)[0];
  }
}

TEST(Shadows, FadeWithWhatCastsThemAndBeforeIt) {
  TestGame game(kNothing, Drawn());
  // The camera looks down at the floor from under the roof, and sees only its shadow.
  game.Open(R"({"objects": [
    {"name": "Camera", "position": [0, 1, 0], "rotation": [90, 0, 0], "components": [{"type": "engine.Camera"}]},
    {"name": "Sun", "rotation": [80, 0, 0], "components": [{"type": "engine.Sun"}]},
    {"name": "Floor", "components": [{"type": "engine.MeshRenderer",
      "_mesh": {"box": [4, 0.1, 4], "color": "#808080"}}]},
    {"name": "Roof", "position": [0, 2, 0], "components": [
      {"type": "engine.MeshRenderer", "_mesh": {"box": [4, 0.1, 4]}}]}]})");
  // Sets both values on each call, so one measurement doesn't depend on the one before. It reads
  // the green of the middle pixel, where the grey floor shows how much light gets past the roof.
  const auto brightness = [&](float alpha, float shadow) {
    game.Get<Renderer>("Roof")->Values().SetFloat("_Alpha", alpha);
    game.Get<Renderer>("Roof")->SetShadow(shadow);
    game.Frame();
    return int(Drawing::ReadScreen().At(32, 24)[1]);
  };
  const int dark = brightness(1, 1), half = brightness(0.5f, 1), light = brightness(0.01f, 1);
  // The margin of 10 asks for a shadow that fades in between, not one that is either there or
  // gone.
  EXPECT_GT(half, dark + 10);
  EXPECT_GT(light, half + 10);
  // The roof's alpha and its shadow strength weigh the same: 0.5 with 1 and 1 with 0.5 have to
  // give exactly the same floor. A strength of 0 matches an almost invisible roof, although this
  // roof is solid.
  EXPECT_EQ(brightness(1, 0.5f), half);
  EXPECT_EQ(brightness(1, 0), light);
}
