/*
 * Shows a label: lays out its text when needed, builds one mesh for letters, outlines and shadows,
 * and draws sprites as items of their own. Setters only raise flags. `_changed` asks for a new
 * layout, which in turn asks for a new mesh through `_meshChanged`, and Draw() settles both in
 * that order. All texts share the letters' texture and material, so the texture is refreshed after
 * the layout, and the outline's width goes into each text's own values.
 */
#include "engine/text/text.h"

#include "engine/data/codecs.h"
#include "engine/engine.h"
#include "engine/text/glyph_atlas.h"

namespace engine {

REFLECT(Text, Renderer, _text, _font, _style, _color, _alignment, _size, _autoSize, _smallestSize, _greatestSize,
        _rectangle, _lineSpacing, _rightToLeft, _language, _maxVisibleCharacters, _outlineWidth, _outlineColor,
        _shadowColor, _shadowOffset, SetText)

namespace {

// The letters' picture tells how far a point is from a letter's edge. All shadows are drawn first, then all outlines,
// then the letters, so that none covers its neighbour. Which of them it is tells `uv`: letters stand in the picture,
// outlines as if they stood two pictures further right, shadows four.
constexpr float kOutline = 2, kShadow = 4;
// A byte of 128 is the edge and 255 lies 10 picture pixels inside. An outline of 0.05 adds 0.05 *
// 64 = 3.2 pixels, which moves the edge outward by that much. In a picture 2048 wide, an outline's
// u of 4196 gives layer 2 and column 100.
constexpr const char* kPaint = R"(
uniform sampler2D _MainTex;
uniform float _OutlineWidth;  // a share of the font size

const float kPixelsPerEm = 64.0;
const float kSpread = 10.0;

// Some cards blend neighbouring points in coarse steps, which shows as rough edges on big letters.
float Distance(vec2 at, vec2 size, float sharp) {
  if (sharp < 1.5) return texture(_MainTex, at / size).a;
  vec2 place = at - 0.5, part = fract(place);
  ivec2 from = ivec2(floor(place));
  vec4 near = vec4(texelFetch(_MainTex, from, 0).a, texelFetch(_MainTex, from + ivec2(1, 0), 0).a,
                   texelFetch(_MainTex, from + ivec2(0, 1), 0).a, texelFetch(_MainTex, from + ivec2(1, 1), 0).a);
  vec2 row = mix(near.xz, near.yw, part.x);
  return mix(row.x, row.y, part.y);
}

vec4 Paint() {
  vec2 size = vec2(textureSize(_MainTex, 0));
  float layer = floor(uv.x / size.x + 0.001);
  vec2 stepX = dFdx(uv), stepY = dFdy(uv);
  float sharp = inversesqrt(max((dot(stepX, stepX) + dot(stepY, stepY)) * 0.5, 1e-6));  // screen pixels for one here
  float grown = layer > 0.0 ? _OutlineWidth * kPixelsPerEm : 0.0;
  float far = Distance(vec2(uv.x - layer * size.x, size.y - uv.y), size, sharp);
  float inside = (far * 255.0 - 128.0) * kSpread / 127.0 + grown;
  float shown = layer > 3.0 ? smoothstep(-min(kSpread - grown, 3.0), 2.0, inside) : clamp(inside * sharp + 0.5, 0.0, 1.0);
  return vec4(color.rgb, color.a * shown);
}
)";

// Used by texts without a language of their own. They notice a change by comparing it with
// `_layoutLanguage` the next time their layout is asked for.
std::string usualLanguage;

Texture& Letters() {
  static Texture texture;
  return texture;
}

/// The graphics card gets the letters' picture whenever new ones were drawn.
void RefreshLetters() {
  // Revisions start at 1, so the first call sends the picture in any case.
  static int shown = 0;
  const GlyphAtlas& atlas = GlyphAtlas::Shared();
  if (shown == atlas.Revision()) return;
  shown = atlas.Revision();
  Picture picture(atlas.Size().x, atlas.Size().y);
  // Only alpha is filled, the one channel that the shader reads: pixel 5 goes to byte 23.
  for (std::size_t i = 0; i < atlas.Pixels().size(); ++i) picture.pixels[i * 4 + 3] = atlas.Pixels()[i];
  Letters().SetPicture(std::move(picture));
}

// Made once, at the first use. The shader has to be registered before the material asks for it by
// name.
Material& LetterMaterial() {
  static Material material = [] {
    Shader shader;
    shader.name = "Text";
    shader.code = kPaint;
    shader.stage = DrawStage::Transparent;
    shader.blend = Shader::Blend::Mix;
    shader.writesDepth = false;
    shader.twoSided = true;
    shader.castsShadow = false;
    Shader::Register(std::move(shader));
    Material made("Text");
    made.SetMainTexture(&Letters());
    return made;
  }();
  return material;
}

Material& SpriteMaterial() {
  static Material material("Sprite");
  return material;
}

}  // namespace

Text::Text() {
  SetMaterial(&LetterMaterial());
}

// Setting an equal value does nothing, so a caller may set the same text every frame without a new
// layout.
#define SETTER(METHOD, TYPE, MEMBER) \
  void Text::METHOD(TYPE value) {    \
    if (MEMBER == value) return;     \
    MEMBER = std::move(value);       \
    _changed = true;                 \
  }
SETTER(SetText, std::string, _text)
SETTER(SetFont, Ref<Font>, _font)
SETTER(SetStyle, TextStyle, _style)
SETTER(SetAlignment, TextAlignment, _alignment)
SETTER(SetRightToLeft, bool, _rightToLeft)
SETTER(SetSpeller, Speller, _speller)
SETTER(SetSize, float, _size)
SETTER(SetGreatestSize, float, _greatestSize)
SETTER(SetMaxVisibleCharacters, int, _maxVisibleCharacters)
SETTER(SetRectangle, const vec2&, _rectangle)
#undef SETTER

void Text::SetColor(const Color& color) {
  // The layout keeps only the colors that tags set, and the label's own is filled in by
  // BuildMesh(). A new color therefore needs a new mesh but no new layout.
  if (_color == color) return;
  _color = color;
  _meshChanged = true;
}

void Text::SetUsualLanguage(std::string code) {
  usualLanguage = std::move(code);
}

const std::string& Text::Language() const {
  return _language.empty() ? usualLanguage : _language;
}

// One event for all texts, raised at the end of each Rebuild() with the text that was laid out.
Event<Text*>& Text::Changed() {
  static Event<Text*> changed;
  return changed;
}

const TextLayout& Text::Layout() {
  // Once the atlas has started over, the quads point to places that may now hold other letters. An
  // empty layout has nothing to lose.
  const bool lettersMoved = !_layout.quads.empty() && _layout.arrangement != GlyphAtlas::Shared().Arrangement();
  if (_changed || lettersMoved || _layoutLanguage != Language()) Rebuild();
  return _layout;
}

void Text::Rebuild() {
  TextFormat format;
  format.font = _font ? _font.Get() : &Font::Default();
  format.style = _style;
  format.alignment = _alignment;
  format.size = _size;
  if (_autoSize) format.autoSize = vec2(_smallestSize, _greatestSize);
  format.rectangle = _rectangle;
  format.lineSpacing = _lineSpacing;
  format.rightToLeft = _rightToLeft;
  format.speller = _speller;
  format.language = _layoutLanguage = Language();
  format.maxVisibleCharacters = _maxVisibleCharacters;
  // Draw() uses the quads' sprite numbers as indices into this list, so it starts afresh with each
  // layout.
  _sprites.clear();
  format.spriteWidth = [this](const std::string& name) {
    Sprite* sprite = Engine::Current().Services().GetAssets().Load<Sprite>(name);
    if (!sprite) LogWarning(DebugName(), " wants to show the sprite \"", name, "\", and there is no such file");
    // A missing sprite takes its place in the list too, or the numbers of those behind it would
    // shift.
    _sprites.emplace_back(sprite);
    // The width for a height of 1: a sprite of 32 by 16 gives 2, a missing one 0.
    return sprite && sprite->Size().y > 0 ? sprite->Size().x / sprite->Size().y : 0;
  };
  _layout = LayOut(_text, format);
  // Cleared before the event, so that a listener's change to this text stays marked for the next
  // Layout().
  _changed = false;
  _meshChanged = true;
  Changed()(this);
}

Bounds Text::GetBounds() const {
  Bounds bounds;
  // The layout is made on demand, so asking for the bounds may rebuild it even though this method
  // is const.
  for (const TextQuad& quad : const_cast<Text*>(this)->Layout().quads) {
    for (const vec2& corner : quad.corners) bounds.Include(vec3(corner, 0));
  }
  return bounds.Empty() ? Bounds{Owner()->Position(), Owner()->Position()} : bounds.Transformed(Owner()->WorldMatrix());
}

void Text::BuildMesh() {
  _meshChanged = false;
  Values().SetFloat("_OutlineWidth", _outlineWidth);
  // One picture width is one step of `layer` in the shader, so this must be the width of the
  // texture that is drawn with.
  const float pictureWidth = static_cast<float>(GlyphAtlas::Shared().Size().x);
  _mesh.Change([&](MeshData& data) {
    data.Clear();
    const auto add = [&](float layer, const vec2& moved, const Color* only) {
      for (const TextQuad& quad : _layout.quads) {
        if (quad.sprite >= 0) continue;
        Color color = only ? *only : quad.color.value_or(_color);
        // The label's alpha fades tag colors, outlines and shadows as well: 0.8 in a label of 0.5
        // gives 0.4. A quad in the label's own color already has it and must not get it twice.
        if (only || quad.color) color.a *= _color.a;
        const auto first = static_cast<std::uint32_t>(data.positions.size());
        for (const vec2& corner : quad.corners) {
          data.positions.emplace_back(corner + moved, 0);
          data.colors.push_back(color);
        }
        const vec2 from = quad.from, to = quad.to;
        // In the order of the quad's corners: the first gets `from.x` with `to.y`, and the third
        // lies diagonally across from it.
        for (const vec2 at : {vec2(from.x, to.y), from, vec2(to.x, from.y), to}) {
          data.uvs.emplace_back(at.x + layer * pictureWidth, at.y);
        }
        data.AddTriangle(first, first + 1, first + 2);
        data.AddTriangle(first, first + 2, first + 3);
      }
    };
    // Triangles are drawn in the order they are added, which puts shadows lowest. Their offset is
    // a share of the font size: 0.05 at size 40 moves them by 2.
    if (_shadowColor.a > 0) add(kShadow, _shadowOffset * _layout.size, &_shadowColor);
    if (_outlineWidth > 0) add(kOutline, vec2(0), &_outlineColor);
    add(0, vec2(0), nullptr);
  });
}

void Text::Draw(std::vector<DrawItem>& items, const View&) {
  // Has to come first: it can raise `_meshChanged` and bring new letters into the atlas, which the
  // steps below then pick up.
  Layout();
  if (_layout.quads.empty() || _color.a <= 0) return;
  if (_meshChanged) BuildMesh();
  RefreshLetters();
  // A text of nothing but sprites has no letters to draw.
  if (!_mesh.Data().positions.empty()) items.push_back(MakeItem(_mesh));

  for (const TextQuad& quad : _layout.quads) {
    const Sprite* sprite = quad.sprite < 0 ? nullptr : _sprites[static_cast<std::size_t>(quad.sprite)].Get();
    if (!sprite || sprite->Size().x <= 0 || sprite->Size().y <= 0) continue;
    DrawItem item = MakeItem(sprite->GetMesh());
    item.material = &SpriteMaterial();
    // The text's own values, such as _OutlineWidth, are meant for the letters' shader.
    item.values = nullptr;
    item.picture = sprite->GetTexture().Get();
    // Sprites keep their own colors and only fade with the label.
    item.color.a = _color.a;
    // Corners 0 and 2 span the quad, and the pivot is a share of that span. A sprite of 2 by 1 in
    // a quad of 3 by 1.5 is scaled by 1.5, and a pivot of 0.5, 0.5 places it 1.5 and 0.75 from
    // corner 0.
    const vec2 size = quad.corners[2] - quad.corners[0], place = quad.corners[0] + sprite->Pivot() * size;
    const vec2 scale = size / sprite->Size();
    item.world = item.world * Compose(vec3(place, 0), quat(1, 0, 0, 0), vec3(scale, 1));
    items.push_back(item);
  }
}

}  // namespace engine
