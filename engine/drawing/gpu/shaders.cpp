/*
 * Keeps the GLSL of the built-in shaders as text pieces, describes each shader as a `Shader`
 * record, and joins the pieces into complete stage sources. `BuiltInShaders` builds the records
 * through `Make`, which reads the compile-time switches out of a shader's own code; `MakeLit` and
 * `MakeSprite` add the settings of their families. `FragmentText` later turns one record and a set
 * of variant bits into a source, while `VertexText` gives the one vertex source that fits them
 * all. The pieces know each other only by GLSL names, so they must be joined in an order that
 * declares everything before its use.
 */
#include "engine/drawing/gpu/gpu.h"

// How every surface of the game is painted.
//
// A shader's own code has one of two forms:
//
//   void Paint(inout Surface surface)   lit by the sun; may change the colour (linear light), gloss, glow, alpha
//   vec4 Paint()                        shown as it is; gives a display colour and its alpha
//
// It may read: `color` (vertex colour times the material's colour times the renderer's own), `uv`, `place` and `normal`
// (in the world), `localPlace` and `localNormal` (in the mesh), `viewTarget` (width, height and the time in seconds),
// and textures with `Picture(texture, uv)`. `ToLight` turns a colour as an artist picks it into linear light.

namespace engine {
namespace {

// Holds nothing but mat4 and vec4 members, so std140 puts no padding between them: two matrices of
// 64 bytes and eight vectors of 16 make 256 bytes. Whoever fills the buffer must keep this order
// and these sizes. Both stages get this same text, since GLSL wants a uniform block that they
// share to be declared alike in both.
constexpr const char* kView = R"(
layout(std140) uniform View {
  mat4 viewToScreen;    // from the world
  mat4 viewToShadow;    // from the world to the shadow map
  vec4 viewEye;         // w: 1 for an orthographic view
  vec4 viewForward;
  vec4 viewSun;         // towards it; w: how dark its shadow is
  vec4 viewSunLight;
  vec4 viewSkyLight;
  vec4 viewGroundLight;
  vec4 viewShadow;      // a pixel's share of the map, normal offset bias, the used share of the map
  vec4 viewTarget;
};
)";

// The three rows stand for an affine matrix whose last row is 0, 0, 0, 1, so three dot products
// give the place in the world. Locations 4 to 7 follow the order of the fields in
// `Painter::Instance`. Normals go through the cross products of the rows, which keeps them upright
// on the surface under uneven scale: with x doubled, the normal (1, 1, 0) becomes (1, 2, 0). The
// sign of the determinant undoes the flip that a mirroring matrix would cause. The result isn't of
// unit length, which is why both fragment mains normalise it.
constexpr const char* kVertex = R"(
layout(location = 0) in vec3 inPlace;
layout(location = 1) in vec4 inNormal;
layout(location = 2) in vec2 inUv;
layout(location = 3) in vec4 inColor;
layout(location = 4) in vec4 inX;  // the rows of the object's world matrix
layout(location = 5) in vec4 inY;
layout(location = 6) in vec4 inZ;
layout(location = 7) in vec4 inTint;
out vec3 place;
out vec3 localPlace;
out vec3 localNormal;
out vec3 vertexNormal;
out vec2 uv;
out vec4 color;
void main() {
  vec4 at = vec4(inPlace, 1.0);
  localPlace = inPlace;
  localNormal = inNormal.xyz;
  place = vec3(dot(inX, at), dot(inY, at), dot(inZ, at));
  vec3 x = inX.xyz, y = inY.xyz, z = inZ.xyz, n = inNormal.xyz;
  vertexNormal = vec3(dot(cross(y, z), n), dot(cross(z, x), n), dot(cross(x, y), n)) * sign(dot(x, cross(y, z)));
  uv = inUv;
  color = inColor * inTint;
  gl_Position = viewToScreen * vec4(place, 1.0);
}
)";

constexpr const char* kFragment = R"(
in vec3 place;
in vec3 localPlace;
in vec3 localNormal;
in vec3 vertexNormal;
in vec2 uv;
in vec4 color;
out vec4 result;
vec3 normal;

float Chance(vec3 cell) { return fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453); }
#ifdef COARSE_SHADING
// Within a hundredth of the gamma curve, without its logarithms.
vec3 ToLight(vec3 c) { return c * c * (0.75 + 0.25 * c); }
vec3 FromLight(vec3 c) { return mix(sqrt(c), sqrt(sqrt(c)), 0.15); }
#else
vec3 ToLight(vec3 c) { return pow(c, vec3(2.2)); }
vec3 FromLight(vec3 c) { return pow(c, vec3(1.0 / 2.2)); }
#endif
vec4 Picture(sampler2D from, vec2 at) {
  vec4 c = texture(from, at);
  return c.a > 0.0 ? vec4(c.rgb / c.a, c.a) : vec4(0.0);
}
)";

// Multiplies the alpha in only here, so a `Paint` of this form must return colour that isn't
// premultiplied. With `kAdds` the alpha written is 0: (1, 0.5, 0, 0.5) gives (0.5, 0.25, 0, 0),
// which under premultiplied blending adds light and leaves all of the background. The colour
// counts as a display colour already and gets no tone mapping.
constexpr const char* kPlainMain = R"(
void main() {
  normal = normalize(vertexNormal);
  vec4 c = Paint();
  result = vec4(c.rgb * c.a, kAdds ? 0.0 : c.a);
}
)";

constexpr const char* kLit = R"(
struct Surface {
  vec3 color;   // linear light
  float alpha;
  float gloss;  // 0 like flour, 1 like a wet tomato
  float rim;    // how much soft light gathers along the edges
  vec3 glow;    // light of its own
};
uniform sampler2DShadow shadowMap;

/// How much of the sun reaches the place.
float Sunlit() {
#ifndef WITH_SHADOWS
  return 1.0;
#else
  float slant = clamp(1.2 - dot(normal, viewSun.xyz), 0.2, 1.2);
  vec3 at = (viewToShadow * vec4(place + normal * viewShadow.y * slant, 1.0)).xyz;
  vec2 inside = at.xy / viewShadow.z;  // the map may be larger than what is used of it
  if (any(greaterThan(abs(vec3(inside, at.z) - 0.5), vec3(0.5)))) return 1.0;

#ifdef COARSE_SHADING
  float light = texture(shadowMap, at);
#else
  // Percentage-closer filtering: a 5 x 5 kernel in 9 bilinear taps.
  vec2 pixel = at.xy / viewShadow.x, base = floor(pixel + 0.5), s = pixel + 0.5 - base;
  base -= 0.5;
  vec2 weights[3] = vec2[3](4.0 - 3.0 * s, vec2(7.0), 1.0 + 3.0 * s);
  vec2 offsets[3] = vec2[3]((3.0 - 2.0 * s) / weights[0] - 2.0, (3.0 + s) / 7.0, s / weights[2] + 2.0);
  float light = 0.0;
  for (int y = 0; y < 3; ++y) {
    for (int x = 0; x < 3; ++x) {
      vec2 look = (base + vec2(offsets[x].x, offsets[y].y)) * viewShadow.x;
      light += weights[x].x * weights[y].y * texture(shadowMap, vec3(look, at.z));
    }
  }
  light /= 144.0;
#endif
  // Towards the edge of the map shadows fade instead of ending in a line.
  vec2 edge = smoothstep(0.5, 0.45, abs(inside - 0.5));
  return mix(1.0, light, viewSun.w * edge.x * edge.y);
#endif
}

/// The room as a shiny thing mirrors it: sky above, table below, and a bright window.
vec3 Mirrored(vec3 ray, float gloss) {
  vec3 room = mix(viewGroundLight.rgb * 0.5, viewSkyLight.rgb, smoothstep(-0.4, 0.7, ray.y));
  vec3 to = normalize(vec3(-0.55, 0.62, -0.56));
  vec3 right = normalize(vec3(-to.z, 0.0, to.x)), up = cross(to, right);
  float front = dot(ray, to);
  vec2 at = vec2(dot(ray, right), dot(ray, up)) / max(front, 0.01);
  float blur = mix(0.5, 0.05, gloss);
  vec2 pane = smoothstep(vec2(0.24, 0.2) + blur, vec2(0.24, 0.2) - blur * 0.6, abs(at));
  return room + viewSunLight.rgb * (front > 0.0 ? pane.x * pane.y * mix(0.6, 5.0, gloss * gloss) : 0.0);
}

/// Tone mapping: bright light runs softly into white instead of being cut off, and keeps its hue on the way.
vec3 ToDisplay(vec3 light) {
  float most = max(max(light.r, light.g), max(light.b, 0.0001));
  vec3 each = mix(light, 0.7 + 0.3 * (1.0 - exp((0.7 - light) / 0.3)), step(0.7, light));
  float soft = max(max(each.r, each.g), max(each.b, 0.0001));
  return FromLight(clamp(mix(light * (soft / most), each, 0.5), 0.0, 1.0));
}
)";

// The order matters: `normal` is set and turned towards the viewer first, then `Paint` may bend
// it, and only then are the sun, the shadow and the reflections worked out from it. The wrapped
// sunlight is 0 at a `toSun` of -0.25, 0.2 at 0 and 1 at 1. A gloss of 0 removes both the
// highlight and the mirrored room, because both are multiplied by it; from 0 to 1 the highlight's
// exponent rises from about 11 to 724. Tone mapping comes before the multiplication by alpha, so
// that a see-through surface keeps its hue.
constexpr const char* kLitMain = R"(
void main() {
  normal = normalize(vertexNormal);
  if (!gl_FrontFacing) normal = -normal;
  Surface surface = Surface(ToLight(color.rgb), color.a, 0.0, 0.0, vec3(0.0));
  Paint(surface);

  vec3 toEye = viewEye.w > 0.5 ? -viewForward.xyz : normalize(viewEye.xyz - place);
  float facing = clamp(dot(normal, toEye), 0.0, 1.0);
  float toSun = dot(normal, viewSun.xyz);
  float sunlit = Sunlit();

  // Wrap lighting: the sun reaches a little around the bend, as on rubber and dough.
  float wrapped = clamp((toSun + 0.25) / 1.25, 0.0, 1.0);
  vec3 sun = viewSunLight.rgb * wrapped * sunlit;
  vec3 around = mix(viewGroundLight.rgb, viewSkyLight.rgb, normal.y * 0.5 + 0.5) * mix(0.85, 1.0, sunlit);
  // A fill light from the camera, the more it looks against the sun: a white glove stays white from every side.
  float backlit = 1.0 - smoothstep(0.1, 0.8, dot(-viewForward.xyz, viewSun.xyz));
  around += viewSunLight.rgb * 0.55 * backlit * facing * (1.0 - wrapped);
  // In the shade colours get deeper rather than greyer.
  vec3 deep = surface.color * mix(vec3(1.0), surface.color, 0.25 * (1.0 - wrapped * sunlit));
  vec3 light = deep * (sun + around) + surface.glow;

  // The Blinn-Phong highlight, wide on bread and small on a wet tomato, and the room's Fresnel reflection.
  float gloss = surface.gloss;
  float halfway = clamp(dot(normal, normalize(toEye + viewSun.xyz)), 0.0, 1.0);
  light += viewSunLight.rgb * pow(halfway, exp2(3.5 + 6.0 * gloss)) * gloss * (0.25 + 0.6 * gloss) * sunlit;
  float grazing = 1.0 - facing, rim = grazing * grazing * grazing, edge = rim * grazing * grazing;
  light += Mirrored(reflect(-toEye, normal), gloss) * (0.03 + 0.4 * edge) * gloss * gloss * mix(0.5, 1.0, sunlit);
  light += viewSkyLight.rgb * surface.rim * rim * (normal.y * 0.4 + 0.6) * mix(surface.color, vec3(1.0), 0.3);

  float alpha = surface.alpha;
  result = vec4(ToDisplay(light) * alpha, alpha);
}
)";

// Sprites tell everything by these values; those that a shader's defaults leave out change nothing.
constexpr const char* kSprite = R"(
uniform sampler2D _MainTex;
uniform vec4 _Tint;
uniform float _GrayscaleFactor;
uniform vec4 _TextureColor;
uniform float _TextureColorTransition;
uniform float _OutlineThickness;
uniform vec4 _OutlineColor;
uniform float _atlasScale;  // the sprite's share of its texture's width

vec4 Paint() {
  vec4 c = Picture(_MainTex, uv);
  c.rgb = mix(c.rgb, _TextureColor.rgb, _TextureColorTransition * _TextureColor.a);
  c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), _GrayscaleFactor);
  c *= color * _Tint;
#ifdef USES_OutlineThickness
  {
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 reach = _OutlineThickness * 0.06 * _atlasScale * size.x / size;
    float near = 0.0;
    for (int i = 0; i < 12; ++i) {
      float angle = float(i) * 0.5236;
      near = max(near, texture(_MainTex, uv + reach * vec2(cos(angle), sin(angle))).a);
    }
    float line = near * _OutlineColor.a * color.a * (1.0 - c.a);
    float alpha = c.a + line;
    c = vec4(alpha > 0.0 ? (c.rgb * c.a + _OutlineColor.rgb * line) / alpha : vec3(0.0), alpha);
  }
#endif
  return c;
}
)";

// The picture is stored as a display colour and must pass through `ToLight` before it multiplies
// `surface.color`, which is linear. The glow is taken last, so it carries the colour of the
// picture too. Without the `_MainTex` switch the sampler is never read, and the colour and alpha
// of the vertex stay as they are.
constexpr const char* kToy = R"(
uniform sampler2D _MainTex;
uniform float _Gloss;
uniform float _Rim;
uniform float _Glow;  // share of its own colour that shines in the dark

void Paint(inout Surface surface) {
#ifdef USES_MainTex
  vec4 picture = Picture(_MainTex, uv);
  surface.color *= ToLight(picture.rgb);
  surface.alpha *= picture.a;
#endif
  surface.gloss = _Gloss;
  surface.rim = _Rim;
  surface.glow = surface.color * _Glow;
}
)";

// The layers go on in order: picture, browning, wrap, spices, so neither crust nor grains are
// browned. `Share` leaves about half the cells empty; in the others a grain starts to show once
// its chance exceeds 1 - 0.55 * `_SpiceShare`. At 0 none is out, at 0.5 those above 0.725 have
// begun, at 1 all are out. The second spice's seed of 7.5 moves it to other cells than the first.
// `Repeated` passes the gradients of the unwrapped coordinate, because the jump of `fract` would
// otherwise pick a far too small mip level and draw seams.
constexpr const char* kFood = R"(
uniform sampler2D _MainTex;
uniform float _Gloss;
uniform float _Rim;
uniform sampler2D _WrapTex;       // sauce, crumbs or a roast crust over the food
uniform float _WrapStrength;
uniform vec4 _Spice1Color;        // spices strewn over it; the alpha says how many
uniform vec4 _Spice2Color;
uniform vec4 _SpiceSkinColor;     // with it, they are chopped onion with this skin
uniform float _SpiceSize;         // 1 for grains of 2 mm
uniform float _SpiceShare;        // how many of the grains have come out already
uniform float _SpiceWidth;        // how wide the food is scaled just now; its grains don't grow with it
uniform float _GrillProgress;     // 0 raw, 1 done
uniform vec4 _GrilledColor;

/// Whether a grain lies in the cell, and how much of it has come out already.
float Share(vec3 cell) {
  float chance = Chance(cell + 5.3);
  return step(0.5, chance) * smoothstep(0.0, 0.05, chance - 1.0 + 0.55 * _SpiceShare);
}

#ifdef USES_SpiceSkinColor
/// Bump mapping: turns the normal of a surface that falls off by this slope along both coordinates.
void Bend(vec2 at, vec2 slope) {
  vec3 right = dFdx(place), up = dFdy(place);
  vec3 downhill = cross(up, normal) * dot(dFdx(at), slope) + cross(normal, right) * dot(dFdy(at), slope);
  downhill *= sign(dot(cross(right, up), normal)) / max(length(downhill), 1e-12);
  normal = normalize(normal + downhill * length(slope));
}

/// Stirs chopped onion into a sauce: bent bits of its layers, half sunk, which swell the surface.
vec3 Strewn(vec3 under, vec4 spice, vec3 seed) {
  vec3 at = localPlace * vec3(_SpiceWidth, 1.0, _SpiceWidth) * 320.0 / _SpiceSize + seed;
  at.xz += vec2(0.8, -0.8) * sin(0.4 * at.zx);  // or they would seem to lie in rows
  vec3 cell = floor(at);
  float there = Share(cell) * spice.a;

  vec2 from = at.xz - cell.xz - vec2(0.4) - 0.2 * vec2(Chance(cell), Chance(cell + 3.1));
  float angle = 6.28 * Chance(cell + 1.7), c = cos(angle), s = sin(angle);
  mat2 turn = mat2(c, s, -s, c);
  vec2 size = vec2(0.33, 0.42) - vec2(0.08, 0.1) * vec2(Chance(cell + 4.1), Chance(cell + 6.7));
  vec2 on = turn * from / size;
  on.x += 0.4 * on.y * on.y - 0.15;
  float depth = dot(on * on, on * on);  // 0 in the middle of a bit, 1 where the sauce closes over it
  Bend(at.xz, 0.9 * there * smoothstep(1.0, 0.5, depth) * (on * turn));

  float skin = step(0.5, Chance(cell + 8.3)) * _SpiceSkinColor.a * smoothstep(0.15, 0.45, on.x);
  vec3 onion = mix(ToLight(spice.rgb), ToLight(_SpiceSkinColor.rgb), skin);
  return mix(under, onion, there * smoothstep(0.9, 0.1, depth) * mix(0.65, 0.95, Chance(cell + 9.7)));
}
#else
/// Strews grains over the colour. Each lies at its own place in its cell.
vec3 Strewn(vec3 under, vec4 spice, vec3 seed) {
  vec3 at = localPlace * vec3(_SpiceWidth, 1.0, _SpiceWidth) * 320.0 / _SpiceSize + seed, cell = floor(at);
  vec3 from = at - cell - vec3(0.3) - 0.4 * vec3(Chance(cell), Chance(cell + 1.7), Chance(cell + 3.1));
  return mix(under, ToLight(spice.rgb), Share(cell) * spice.a * smoothstep(0.36, 0.24, length(from)));
}
#endif

/// A picture that goes on and on.
vec4 Repeated(sampler2D from, vec2 at) { return textureGrad(from, fract(at), dFdx(at), dFdy(at)); }

void Paint(inout Surface surface) {
#ifdef USES_MainTex
  surface.color *= ToLight(Picture(_MainTex, uv).rgb);
#endif
  surface.gloss = _Gloss;
  surface.rim = _Rim;

  // Grilling browns the whole and darkens what sticks out; fat makes it shine.
  float done = clamp(_GrillProgress, 0.0, 1.0);
  surface.color = mix(surface.color, ToLight(_GrilledColor.rgb) * (0.75 + 0.5 * surface.color), done * _GrilledColor.a);
  surface.gloss = mix(surface.gloss, max(surface.gloss, 0.55), done);

#ifdef USES_WrapStrength
  // Triplanar mapping, so that no picture is drawn out.
  vec3 share = pow(abs(normalize(localNormal)), vec3(4.0));
  share /= share.x + share.y + share.z;
  vec3 at = localPlace * 15.0;
  vec4 wrap = Repeated(_WrapTex, at.zy) * share.x + Repeated(_WrapTex, at.xz) * share.y +
              Repeated(_WrapTex, at.xy) * share.z;
  float strength = clamp(_WrapStrength, 0.0, 1.0) * wrap.a;
  surface.color = mix(surface.color, ToLight(wrap.rgb / max(wrap.a, 0.001)), strength);
#endif

#if defined(USES_Spice1Color) || defined(USES_Spice2Color)
  surface.color = Strewn(surface.color, _Spice1Color, vec3(0.0));
  surface.color = Strewn(surface.color, _Spice2Color, vec3(7.5));
#endif
}
)";

// Coals and metal that start to glow from within.
constexpr const char* kHeated = R"(
uniform float _Gloss;
uniform float _Rim;
uniform float _Alpha;  // 0 cold, 1 as hot as it gets
uniform vec4 _HeatColor;
uniform float _Flicker;

void Paint(inout Surface surface) {
  float wave = sin(place.x * 47.0 + viewTarget.z * 2.3) * sin(place.z * 59.0 - viewTarget.z * 1.7);
  float heat = _Alpha * (1.0 + _Flicker * (0.6 * wave - 0.7 * normal.y));
  surface.gloss = _Gloss;
  surface.rim = _Rim;
  surface.glow = ToLight(_HeatColor.rgb) * max(heat, 0.0) * 1.5;
}
)";

// Multiplies display colours directly, without `ToLight`, as nothing here is lit. Without the
// `_MainTex` switch the vertex, material and renderer colours alone make the surface.
constexpr const char* kPlain = R"(
uniform sampler2D _MainTex;
#ifdef USES_MainTex
vec4 Paint() { return Picture(_MainTex, uv) * color; }
#else
vec4 Paint() { return color; }
#endif
)";

// Only the alpha is scaled here. The colour fades along with it, as `kPlainMain` multiplies it by
// the alpha afterwards.
constexpr const char* kFadingPicture = R"(
uniform sampler2D _MainTex;
uniform float _AlphaMultiplier;
vec4 Paint() { return Picture(_MainTex, uv) * color * vec4(1.0, 1.0, 1.0, _AlphaMultiplier); }
)";

// `far` is 0 in the middle of the quad, 1 where its sides are nearest and about 1.41 in the
// corners, so the blob is round and ends before the corners. `_Softness` is the share of the
// radius over which it fades: with 0.8 it is at its darkest up to 0.2 and gone at 1.
constexpr const char* kBlobShadow = R"(
uniform float _Softness;
vec4 Paint() {
  float far = length(uv - 0.5) * 2.0;
  return vec4(color.rgb, color.a * smoothstep(1.0, 1.0 - _Softness, far));
}
)";

// Darkens the screen but for what the mask camera saw.
constexpr const char* kDarkening = R"(
uniform sampler2D _maskTexture;
uniform float _alphaMultiplier;
vec4 Paint() {
  float spared = texture(_maskTexture, gl_FragCoord.xy / viewTarget.xy).a;
  return vec4(color.rgb, color.a * _alphaMultiplier * (1.0 - spared));
}
)";

// `atan` gets x before y, so the angle starts at the top and grows to the right; `fract` brings
// the negative left half to 0.5 to 1. The right side is thus 0.25 and the left side 0.75. At the
// top `turn` jumps from 1 to 0 and `fwidth` becomes huge there, so a small fixed width takes its
// place. The cases of 0 and 1 are handled apart, or the soft edge would leave a hairline in an
// empty circle and a gap in a full one.
constexpr const char* kRadial = R"(
uniform sampler2D _MainTex;
uniform float _Progression;  // clockwise from the top
vec4 Paint() {
  vec2 from = uv - 0.5;
  float turn = fract(atan(from.x, from.y) / 6.2831853);
  float soft = fwidth(turn) > 0.5 ? 0.001 : fwidth(turn) + 0.0001;
  float shown = _Progression >= 1.0 ? 1.0 : smoothstep(soft, -soft, turn - _Progression) * step(0.0001, _Progression);
  return Picture(_MainTex, uv) * color * vec4(1.0, 1.0, 1.0, shown);
}
)";

// How much was painted around a place; unpainted is pure white. Nothing that is spread has corners, so the mask is
// averaged over a small disc (a Vogel spiral). `Wavy` bends the straight edges of its strokes.
constexpr const char* kSpread = R"(
uniform sampler2D _TouchMask;
vec2 Wavy(float much) { return uv + much * sin(uv.yx * vec2(17.0, 21.0)); }
float Spread(vec2 at, float radius) {
  const mat2 goldenAngle = mat2(-0.7374, 0.6755, -0.6755, -0.7374);
  vec2 way = vec2(radius, 0.0);
  float spread = 0.0;
  for (float i = 0.5; i < 24.0; ++i) {
    way = goldenAngle * way;
    vec3 mask = texture(_TouchMask, at + way * sqrt(i / 24.0)).rgb;
    spread += (1.0 - min(mask.r, min(mask.g, mask.b))) / 24.0;
  }
  return spread;
}
)";

// Shows the round picture only where the mask was painted, as thick as sauce. Towards its rim more must be painted, so
// that a stroke ends round there, and isn't cut off. As it is faded in, it runs on from there until it fills the
// picture.
constexpr const char* kPainted = R"(
uniform sampler2D _MainTex;
vec4 Paint() {
  vec4 full = Picture(_MainTex, uv) * vec4(color.rgb, 1.0);
  if (color.a > 0.99) return full;
  vec2 at = Wavy(0.02);
  float fromMiddle = distance(uv, vec2(0.5));
  float depth = Spread(at, 0.1) - 0.42 * smoothstep(0.3, 0.47, fromMiddle);
  if (color.a > 0.01) depth = max(depth, 3.0 * (Spread(at, 0.25) - 0.4 * fromMiddle + 0.65 * color.a) - 0.6);
  vec3 rim = mix(vec3(0.94, 0.89, 0.84), vec3(1.0), smoothstep(0.45, 0.6, depth));
  return full * vec4(rim, smoothstep(0.33, 0.39, depth));
}
)";

// The same as thin as melted butter: strokes run together, and are seen wherever they were painted, short of the
// picture's border. As it is faded in, it draws together and runs on until it has the picture's outline.
constexpr const char* kMelted = R"(
uniform sampler2D _MainTex;
vec4 Paint() {
  vec2 at = Wavy(0.01);
  float border = length(max(abs(Wavy(0.025) - 0.5) - 0.26, 0.0));
  float inside = 1.0 - smoothstep(0.06, 0.26, border);
  float depth = Spread(at, 0.12) * inside;
  if (color.a > 0.01) {
    float near = 0.5 * Spread(at, 0.25) + 0.5 - distance(uv, vec2(0.5));  // to the butter, and to the middle
    depth = max(depth, (2.0 * (near + 0.7 * color.a) - 0.7) * mix(inside, 1.0, color.a));
  }
  vec3 rim = mix(vec3(0.94, 0.89, 0.84), vec3(1.0), smoothstep(0.4, 0.6, depth));
  vec4 butter = Picture(_MainTex, 0.5 + (uv - 0.5) * mix(0.68, 1.0, smoothstep(0.0, 0.8, color.a)));
  return butter * vec4(color.rgb * rim, smoothstep(0.33, 0.38, depth));
}
)";

// Two sauces that run into each other: their lines broaden until they cover the picture, and are stirred into a swirl.
constexpr const char* kMixedSauces = R"(
uniform sampler2D _MainTex;
uniform sampler2D _FirstSauce;
uniform sampler2D _SecondSauce;
uniform sampler2D _FirstLine;  // as the bottles drew them, in the left half
uniform sampler2D _SecondLine;
uniform float _Spread;  // 0 still apart, 1 run together all over the picture

/// The place on the lines' pictures, which are drawn a little larger than this one.
vec2 OnLine(vec2 from) { return vec2(0.25, 0.5) + from * vec2(0.482, 0.964); }

/// Crisp also where it is stirred.
vec4 Line(sampler2D line, vec2 at) {
  vec4 c = textureLod(line, at, 0.0);
  return vec4(c.rgb / max(c.a, 0.01), c.a);
}

/// How much sauce the lines have around a place.
float Near(vec2 from) {
  const mat2 goldenAngle = mat2(-0.7374, 0.6755, -0.6755, -0.7374);
  vec2 way = vec2(0.12, 0.0);
  float near = 0.0;
  for (float i = 0.5; i < 24.0; ++i) {
    way = goldenAngle * way;
    vec2 at = OnLine(from + way * sqrt(i / 24.0));
    near += max(textureLod(_FirstLine, at, 3.5).a, textureLod(_SecondLine, at, 3.5).a) / 24.0;
  }
  return near;
}

vec4 Paint() {
  if (_Spread <= 0.0) return vec4(0.0);
  vec2 from = uv - 0.5;
  float depth = _Spread < 1.0 ? 3.0 * (Near(from) - 0.4 * length(from) + 1.7 * _Spread) - 2.35 : 1.0;
  float turn = 5.0 * smoothstep(0.35, 1.0, _Spread) * (1.0 - smoothstep(0.0, 0.5, length(from)));
  vec2 at = OnLine(mat2(cos(turn), -sin(turn), sin(turn), cos(turn)) * from);
  vec4 first = Line(_FirstLine, at), second = Line(_SecondLine, at), shape = Picture(_MainTex, uv);
  float melted = smoothstep(0.2, 1.0, _Spread);  // the lines lose their relief
  vec3 sauce = Picture(_FirstSauce, uv).rgb * mix(0.85, 1.0, smoothstep(0.4, 0.8, depth));
  sauce = mix(sauce, first.rgb, first.a * (1.0 - melted));
  sauce = mix(sauce, mix(second.rgb, Picture(_SecondSauce, uv).rgb, melted), second.a);
  return vec4(sauce * mix(vec3(1.0), shape.rgb, melted), shape.a * smoothstep(0.33, 0.39, depth)) * color;
}
)";

// A line of sauce that grows. The picture's right half says when it comes to each place: the darker, the sooner.
constexpr const char* kSpots = R"(
uniform sampler2D _MainTex;
uniform float _SpotSize;  // 0 none yet, 1 as drawn
vec4 Paint() {
  float when = Picture(_MainTex, uv + vec2(0.5, 0.0)).r;
  return Picture(_MainTex, uv) * color * vec4(1.0, 1.0, 1.0, smoothstep(0.0, 0.02, _SpotSize * 1.02 - when));
}
)";

// Reads no picture: the shape's colours come from `color` and are tinted by `_ButterflyColor`. The
// glow has to follow the tint to take on its colour.
constexpr const char* kButterfly = R"(
uniform vec4 _ButterflyColor;
uniform float _Gloss;
uniform float _Rim;
uniform float _Glow;
void Paint(inout Surface surface) {
  surface.color *= ToLight(_ButterflyColor.rgb);
  surface.gloss = _Gloss;
  surface.rim = _Rim;
  surface.glow = surface.color * _Glow;
}
)";

// Sets up what all shaders share. The code is only kept here as text; `FragmentText` joins it with
// the rest later.
Shader Make(std::string name, std::string code, DrawStage stage) {
  Shader shader;
  shader.name = std::move(name);
  shader.code = std::move(code);
  shader.stage = stage;
  // A shader has a switch when its code mentions "USES" followed by the value's name, so a new
  // `#ifdef USES_...` has no effect until its value stands in this list. The list's order decides
  // the order of `switches`, and with it the variant bit of each: `kFood` gets `_MainTex` as 0,
  // `_WrapStrength` as 1, and the spice values as 2 to 4.
  for (const char* value :
       {"_MainTex", "_OutlineThickness", "_WrapStrength", "_Spice1Color", "_Spice2Color", "_SpiceSkinColor"}) {
    if (shader.code.find(std::string("USES") + value) != std::string::npos) shader.switches.push_back(value);
  }
  // Transparent and overlay things let what is behind them show through. If they wrote depth, they
  // would hide things farther away that are drawn after them. Opaque shaders keep the defaults of
  // `Shader`.
  if (stage != DrawStage::Opaque) {
    shader.blend = Shader::Blend::Mix;
    shader.writesDepth = false;
    shader.castsShadow = false;
  }
  return shader;
}

// For code of the form `void Paint(inout Surface surface)` only: `lit` makes `FragmentText` add
// `kLit`, which declares `Surface`, and end with `kLitMain`. Code of the other form wouldn't
// compile with it.
Shader MakeLit(std::string name, const char* code, DrawStage stage, float gloss) {
  Shader shader = Make(std::move(name), code, stage);
  shader.lit = true;
  shader.defaults.SetFloat("_Gloss", gloss);
  shader.defaults.SetFloat("_Rim", 0.25f);
  return shader;
}

// Sprites are plain shaders, so their code must have the form `vec4 Paint()`. The defaults are
// those of `kSprite`, but go to every sprite shader, also to ones such as `kRadial` that declare
// none of these uniforms.
Shader MakeSprite(std::string name, std::string code = kSprite) {
  Shader shader = Make(std::move(name), std::move(code), DrawStage::Transparent);
  shader.twoSided = true;
  shader.defaults.SetColor("_Tint", {});
  shader.defaults.SetColor("_TextureColor", {});
  shader.defaults.SetColor("_OutlineColor", {});
  // 1 means that the sprite fills its texture's whole width. The outline's reach is multiplied by
  // this, so 0 would leave no outline at all.
  shader.defaults.SetFloat("_atlasScale", 1);
  return shader;
}

}  // namespace

// Builds a new list at each call. `shaders.back()` always means the shader pushed last, so the
// lines that adjust it must stay right behind its `push_back`; a shader inserted between them
// would get the settings instead.
std::vector<Shader> BuiltInShaders() {
  std::vector<Shader> shaders;
  shaders.push_back(MakeLit("Toy", kToy, DrawStage::Opaque, 0.35f));
  shaders.push_back(MakeLit("Toy/Clear", kToy, DrawStage::Transparent, 0.7f));
  shaders.push_back(MakeLit("Toy/TwoSided", kToy, DrawStage::Opaque, 0.35f));
  shaders.back().twoSided = true;
  shaders.push_back(MakeLit("Toy/Heated", kHeated, DrawStage::Opaque, 0.35f));
  // Cold to begin with: at 0 the heat is 0 whatever `_Flicker` says, and the surface has no glow.
  shaders.back().defaults.SetFloat("_Alpha", 0);
  shaders.back().defaults.SetColor("_HeatColor", {1, 0.4f, 0.1f});
  Shader food = MakeLit("Food", kFood, DrawStage::Opaque, 0.35f);
  // An alpha of 0 switches a spice off even when its code is compiled in, since `Strewn` mixes the
  // grains in by `spice.a`.
  food.defaults.SetColor("_Spice1Color", {0, 0, 0, 0});
  food.defaults.SetColor("_Spice2Color", {0, 0, 0, 0});
  food.defaults.SetColor("_SpiceSkinColor", {0, 0, 0, 0});
  // The place is divided by this value to find the grain's cell, so it must not be 0.
  food.defaults.SetFloat("_SpiceSize", 1);
  food.defaults.SetFloat("_SpiceShare", 1);
  food.defaults.SetFloat("_SpiceWidth", 1);
  // The alpha limits the browning: at a `_GrillProgress` of 1 a tenth of the food's own colour
  // remains. A linear red of 0.5 then becomes 0.1 * 0.5 + 0.9 * 0.173, about 0.21.
  food.defaults.SetColor("_GrilledColor", {0.45f, 0.24f, 0.12f, 0.9f});
  shaders.push_back(std::move(food));
  shaders.push_back(MakeLit("Toy/Butterfly", kButterfly, DrawStage::Opaque, 0.2f));
  shaders.back().defaults.SetColor("_ButterflyColor", {});

  shaders.push_back(Make("Unlit", kPlain, DrawStage::Opaque));
  shaders.push_back(Make("Unlit/Clear", kPlain, DrawStage::Transparent));
  shaders.push_back(Make("Unlit/OnTop", kPlain, DrawStage::Overlay));  // over all that stands before it
  shaders.back().testsDepth = false;
  shaders.push_back(Make("Unlit/LogoShaderAlpha", kFadingPicture, DrawStage::Transparent));
  shaders.back().defaults.SetFloat("_AlphaMultiplier", 1);
  shaders.push_back(Make("Shadow/Blob", kBlobShadow, DrawStage::Transparent));
  shaders.back().defaults.SetFloat("_Softness", 0.8f);
  // `kBlobShadow` declares no uniform of this name; the value can only reach it as the material's
  // part of `color`. The same goes for "Darkening" below.
  shaders.back().defaults.SetColor("_Color", {0.2f, 0.12f, 0.1f, 0.45f});
  shaders.push_back(Make("Darkening", kDarkening, DrawStage::Transparent));
  shaders.back().defaults.SetColor("_Color", {0.05f, 0.04f, 0.08f, 0.7f});

  shaders.push_back(MakeSprite("Sprite"));
  // These names all share the code and the defaults of "Sprite"; what sets their looks apart is
  // the values that a material gives them.
  for (const char* name : {"SpriteGrayscale", "SpriteOutline", "SpriteColoring", "SpriteUniversal", "VectorSpriteColor",
                           "VectorGradientSpriteColor"}) {
    shaders.push_back(MakeSprite(std::string("Custom/Sprite/") + name));
  }
  shaders.push_back(MakeSprite("Sprite/Radial", kRadial));
  // `kSpread` must come first, because `kPainted` and `kMelted` call its `Wavy` and `Spread`, and
  // GLSL wants functions declared before they are called.
  shaders.push_back(MakeSprite("Sprite/Painted", std::string(kSpread) + kPainted));
  shaders.push_back(MakeSprite("Sprite/Melted", std::string(kSpread) + kMelted));
  shaders.push_back(MakeSprite("Sprite/MixedSauces", kMixedSauces));
  // Fully run together. From 1 on `Paint` also skips the 24 steps of `Near`, each of which reads
  // two textures; at 0 it shows nothing.
  shaders.back().defaults.SetFloat("_Spread", 1);
  shaders.push_back(MakeSprite("Sprite/Spots", kSpots));
  // Shows the whole line: 1.02 - `when` is at least 0.02 even for the lightest place, where `when`
  // is 1, so the `smoothstep` has reached 1 everywhere. At 0 the difference is never above 0, and
  // nothing shows.
  shaders.back().defaults.SetFloat("_SpotSize", 1);
  return shaders;
}

// Takes no variant, as no switch changes the vertex stage. Its outputs must keep the names and
// types of the inputs in `kFragment`, or the two stages won't link.
std::string VertexText() {
  return std::string(kView).append(kVertex);
}

// Bits of `variant` that belong to no switch of this shader are ignored. The shader's code must
// define `Paint` in the form that fits `shader.lit`, as that alone decides which main calls it.
std::string FragmentText(const Shader& shader, unsigned variant) {
  std::string text;
  // The defines come first, since the preprocessor works from top to bottom and an `#ifdef` ahead
  // of its define would be taken as unset. This one matters to lit shaders only: `kLit` is the one
  // piece that asks for it.
  if (variant & kWithShadows) text.append("#define WITH_SHADOWS\n");
  if (variant & kCoarseShading) text.append("#define COARSE_SHADING\n");
  for (std::size_t i = 0; i < shader.switches.size(); ++i) {
    // The shift binds tighter than the `&`, so this tests bit `i` counted from `kFirstSwitch`. The
    // names begin with an underscore, so for "Food" bit 1 gives `#define USES_WrapStrength`. The
    // index is that of the shader's own `switches`; the same bit means another value in another
    // shader.
    if (variant & kFirstSwitch << i) text.append("#define USES").append(shader.switches[i].Name()).append("\n");
  }
  text.append(kView).append(kFragment);
  // A constant instead of a define, as `kPlainMain` uses it in an expression. It has to stand
  // outside any function and ahead of that main.
  text.append(shader.blend == Shader::Blend::Add ? "const bool kAdds = true;\n" : "const bool kAdds = false;\n");
  // Goes between `kFragment`, whose `normal` and `FromLight` it uses, and the shader's code, which
  // needs `Surface`.
  if (shader.lit) text.append(kLit);
  return text.append(shader.code).append(shader.lit ? kLitMain : kPlainMain);
}

}  // namespace engine
