/*
 * Paints one view: gathers items from the drawables, drops what can't matter, and draws a shadow
 * map and then the picture in instanced batches. Collect fills the list of seen items, FitShadow
 * takes the shadow casters from it, and Sort puts the visible ones in drawing order. Shadow and
 * picture batches are ranges of one instance array, which is uploaded once before the first draw.
 * The steps hand on pointers into each other's lists, so a list must not grow once a later step
 * has begun.
 */
#include "engine/drawing/gpu/painter.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/drawing/occluder.h"
#include "engine/drawing/quality.h"
#include "engine/drawing/sprite_renderer.h"

namespace engine {
namespace {

// The texture keeps this size; FitShadow uses only a corner of it, so the quality's shadowMapSize
// must not exceed it.
constexpr int kShadowSize = 2048;  // pixels along a side of the shadow map

// Takes the matrix as three vec4 rows, since GpuProgram::Build accepts no matrix uniforms. The
// light's projection is orthographic, so w is simply 1.
constexpr const char* kShadowVertex = R"(
layout(location = 0) in vec3 inPlace;
layout(location = 4) in vec4 inX;
layout(location = 5) in vec4 inY;
layout(location = 6) in vec4 inZ;
layout(location = 7) in vec4 inTint;
out float alpha;
uniform vec4 shadowX;
uniform vec4 shadowY;
uniform vec4 shadowZ;
void main() {
  vec4 at = vec4(inPlace, 1.0);
  at = vec4(dot(inX, at), dot(inY, at), dot(inZ, at), 1.0);
  alpha = inTint.a;
  gl_Position = vec4(dot(shadowX, at), dot(shadowY, at), dot(shadowZ, at), 1.0);
}
)";
constexpr const char* kShadowFragment = "void main() {}\n";
// What fades leaves holes in its shadow by ordered dithering (a 4 x 4 Bayer matrix); the filter smooths them out.
constexpr const char* kFadingShadowFragment = R"(
in float alpha;
int Bayer2(ivec2 at) { return ((at.x ^ at.y) & 1) * 2 + (at.y & 1); }
void main() {
  ivec2 at = ivec2(gl_FragCoord.xy);
  if (alpha * 16.0 < float(Bayer2(at) * 4 + Bayer2(at >> 1)) + 0.5) discard;
}
)";

// A discarded fragment leaves the stencil alone, so a mask has a hard edge at half opacity.
constexpr const char* kMask = R"(
uniform sampler2D _MainTex;
vec4 Paint() {
  if (texture(_MainTex, uv).a * color.a < 0.5) discard;
  return vec4(1.0);
}
)";

// Brings a colour from screen values to linear ones, in which light adds up: 0.5 becomes about
// 0.22 before the strength is applied.
vec3 ToLight(const Color& color, float strength) {
  return glm::pow(vec3(color.r, color.g, color.b), vec3(2.2f)) * strength;
}

/// The shaders' uniform block (std140).
struct ViewValues {
  // Only mat4 and vec4 are used, because std140 lays these out as C++ does, without padding. The
  // order must match the block in the shaders' text.
  mat4 toScreen, toShadow;
  vec4 eye, forward, sun, sunLight, skyLight, groundLight, shadow, target;
};

// Searches in the same order as the lists that DrawBatches gives to GpuProgram::Use, so a switch
// is judged by the value that is really set. Null if none has it.
const ShaderValues::Value* ValueOf(const DrawItem& item, ShaderValueId id) {
  const ShaderValues::Value* found = item.values ? item.values->Find(id) : nullptr;
  if (!found) found = item.material->Values().Find(id);
  return found ? found : item.material->GetShader().defaults.Find(id);
}

/// See Shader::switches.
bool IsSet(const DrawItem& item, ShaderValueId id) {
  static const ShaderValueId mainTexture("_MainTex");
  if (item.picture && id == mainTexture) return true;
  const ShaderValues::Value* value = ValueOf(item, id);
  // std::get_if accepts null, so a missing value falls through to false at the end.
  if (const float* number = std::get_if<float>(value)) return *number != 0;
  if (const vec4* color = std::get_if<vec4>(value)) return color->a != 0;
  return value && std::get<Ref<Texture>>(*value);
}

/// The item's own colour times that of its values or its material.
Color ColorOf(const DrawItem& item) {
  static const ShaderValueId colorId("_Color"), alphaId("_Alpha");
  Color color = item.color;
  // The colours multiply: an item with alpha 0.5 on a material with alpha 0.5 ends at 0.25.
  // Collect drops what comes to 0.
  if (const ShaderValues::Value* found = ValueOf(item, colorId)) {
    if (const vec4* own = std::get_if<vec4>(found)) {
      color = {color.r * own->r, color.g * own->g, color.b * own->b, color.a * own->a};
    }
  }
  if (const ShaderValues::Value* found = ValueOf(item, alphaId)) {
    const float* alpha = std::get_if<float>(found);
    // A shader with a default for it gives it another meaning than opacity.
    if (alpha && !item.material->GetShader().defaults.Find(alphaId)) color.a *= *alpha;
  }
  return color;
}

// A submesh number out of range, negative ones included, means the whole index list; so a mesh
// without submeshes is drawn entirely.
Submesh RangeOf(const Mesh& mesh, int submesh) {
  const MeshData& data = mesh.Data();
  if (std::size_t(submesh) < data.submeshes.size()) return data.submeshes[std::size_t(submesh)];
  return {0, std::uint32_t(data.indices.size())};
}

}  // namespace

Painter::Instance Painter::MakeInstance(const mat4& world, const Color& color) {
  // glm stores columns, so this picks out the first three rows, each ending in its part of the
  // translation. The fourth row of a placement is always 0, 0, 0, 1 and is left out.
  return {{world[0][0], world[1][0], world[2][0], world[3][0]},
          {world[0][1], world[1][1], world[2][1], world[3][1]},
          {world[0][2], world[1][2], world[2][2], world[3][2]},
          {color.r, color.g, color.b, color.a}};
}

void Painter::Collect(const View& view, const std::vector<Drawable*>& drawables, const SpriteRenderer* backdrop) {
  _items.clear();
  // Goes by index because this is Drawing's own list: a Draw that adds or removes a drawable would
  // invalidate iterators.
  for (std::size_t i = 0; i < drawables.size(); ++i) {
    Drawable* drawable = drawables[i];
    if (!((view.layers >> drawable->DrawLayer()) & 1u) || drawable == backdrop) continue;
    Guarded([&] { drawable->Draw(_items, view); },
            [&] {
              const Object* object = dynamic_cast<const Object*>(drawable);
              return (object ? object->DebugName() : "something") + ", when drawn";
            });
  }

  // Frustum culling: the six frustum planes, facing inwards (Gribb-Hartmann).
  vec4 planes[6];
  // A point is inside when -w <= x <= w, and likewise for y and z. Row 3 plus or minus row i gives
  // both sides of that as planes. They aren't normalized, as only the sign of the result is used.
  const mat4 rows = glm::transpose(_worldToScreen);
  for (int i = 0; i < 3; ++i) planes[i * 2] = rows[3] + rows[i], planes[i * 2 + 1] = rows[3] - rows[i];

  const vec3 forward = view.rotation * kForward;
  _seen.clear();
  _seen.reserve(_items.size());
  // Starts only after every drawable has added its items, because growing the list would move what
  // seen.item points to.
  for (const DrawItem& item : _items) {
    if (!item.mesh || !item.material || item.mesh->Data().indices.empty()) continue;
    const Color color = ColorOf(item);
    if (color.a <= 0) continue;
    const mat4& world = item.world;
    const Bounds& bounds = item.mesh->GetBounds();
    const vec3 half = bounds.Size() * 0.5f;
    Seen seen;
    seen.item = &item;
    seen.shader = &item.material->GetShader();
    seen.color = color;
    // An opaque material turned partly transparent has to blend, so it leaves the solid group and
    // is sorted by depth. The small margin keeps rounding errors in alpha from causing that.
    seen.fading = seen.shader->stage == DrawStage::Opaque && color.a < 0.999f;
    // A fading item's shadow fades with it: 0.8 of a shadow at alpha 0.5 leaves 0.4.
    seen.shadow = !seen.shader->castsShadow ? 0 : seen.fading ? item.shadow * color.a : item.shadow;
    seen.center = vec3(world * vec4(bounds.Center(), 1));
    // Half the size of the upright box around the turned one. A cube with half sides of 1, turned
    // by 45 degrees about y, reaches 0.71 + 0.71 = 1.41 along x and z.
    seen.reach =
        glm::abs(vec3(world[0])) * half.x + glm::abs(vec3(world[1])) * half.y + glm::abs(vec3(world[2])) * half.z;
    if (seen.reach.x + seen.reach.y + seen.reach.z == 0) continue;  // scaled to nothing
    // The last term is how far the box extends towards the plane, so an item is dropped only if
    // its whole box lies behind one plane. Some boxes near the frustum's corners pass although
    // they can't be seen.
    seen.visible = std::all_of(std::begin(planes), std::end(planes), [&](const vec4& plane) {
      return glm::dot(vec3(plane), seen.center) + plane.w + glm::dot(glm::abs(vec3(plane)), seen.reach) >= 0;
    });
    // What lies outside the picture may still throw a shadow into it.
    if (!seen.visible && !(view.shadows && seen.shadow > 0)) continue;
    // Measured along the view direction from the item's origin, not as the straight distance to
    // the camera.
    seen.distance = glm::dot(vec3(world[3]) - view.position, forward);
    seen.unitDistance = item.unit ? glm::dot(item.unit->position - view.position, forward) : seen.distance;
    // The backdrop becomes a mere clear colour and can't cover anything, so what it would have
    // hidden is dropped here. See-through items behind it stay if their sorting puts them over it.
    if (backdrop && seen.distance > glm::dot(backdrop->Owner()->Position() - view.position, forward) &&
        (seen.shader->stage == DrawStage::Opaque || (!item.unit && item.sorting < backdrop->GetSorting()))) {
      continue;
    }
    // A mirroring matrix reverses the triangles' winding, and back-face culling would remove the
    // wrong side.
    seen.mirrored = glm::determinant(glm::mat3(world)) < 0;
    // Paint takes equal looks for equal values. The factor 31 keeps an item's values from
    // cancelling out against identical ones of its material.
    seen.look = item.material->Values().Fingerprint() ^ (item.values ? item.values->Fingerprint() * 31 : 0) ^
                reinterpret_cast<std::uintptr_t>(item.picture) * 0x9e3779b97f4a7c15ull;
    const auto bits = [](const void* pointer, int count) {
      // Drops the low bits, which are alike in aligned pointers, mixes the others and keeps the
      // top ones. Two pointers with the same result only sort less well, since Paint compares the
      // pointers themselves.
      return (reinterpret_cast<std::uintptr_t>(pointer) >> 4) * 0x9e3779b97f4a7c15ull >> (64 - count);
    };
    // Sorted by it, what is alike comes together: from the highest bit, 8 bits of the mask, 8 of the shader, 24 of the
    // look, 19 of the mesh, 4 of the submesh, and 1 for mirrored.
    seen.key = bits(item.mask, 8) << 56 | bits(seen.shader, 8) << 48 | (seen.look >> 40) << 24 |
               bits(item.mesh, 19) << 5 | (std::uint64_t(item.submesh) & 15) << 1 | seen.mirrored;
    _seen.push_back(seen);
  }
}

// Solid items are grouped by key to make large batches, as the depth test settles what covers
// what. Everything else must be drawn from back to front, even if that splits batches.
void Painter::Sort() {
  _order.clear();
  for (const Seen& seen : _seen) {
    if (seen.visible) _order.push_back(&seen);
  }
  const auto flat = std::partition(_order.begin(), _order.end(), [](const Seen* seen) {
    return seen->shader->stage == DrawStage::Opaque && !seen->fading;
  });
  std::sort(_order.begin(), flat, [](const Seen* a, const Seen* b) { return a->key < b->key; });

  // Members of a unit stand where the unit stands, and among themselves by their own order.
  const auto outer = [](const Seen* seen) {
    // A unit with sorting 2 stays below a single item with sorting 5, even if one of its members
    // has sorting 9.
    return seen->item->unit ? seen->item->unit->sorting : seen->item->sorting;
  };
  std::sort(flat, _order.end(), [&](const Seen* a, const Seen* b) {
    if (a->shader->stage != b->shader->stage) return a->shader->stage < b->shader->stage;
    const SortingUnit *unitA = a->item->unit, *unitB = b->item->unit;
    if (unitA != unitB) {
      if (const auto order = outer(a) <=> outer(b); order != 0) return order < 0;
      if (a->unitDistance != b->unitDistance) return a->unitDistance > b->unitDistance;
      // Keeps the members of two units together when sorting and distance are equal; otherwise
      // they would interleave.
      if (unitA && unitB) return unitA < unitB;
    }
    if (const auto order = a->item->sorting <=> b->item->sorting; order != 0) return order < 0;
    if (a->distance != b->distance) return a->distance > b->distance;
    // The last resort is the order in which the items were collected, because std::sort may
    // otherwise swap equal ones from frame to frame.
    return a->item < b->item;
  });
}

void Painter::FitShadow(const View& view) {
  // Stays 0 on each early return. DrawShadows, SetViewValues and VariantOf take that to mean that
  // this view has no shadows.
  _shadowTexel = 0;
  if (!view.shadows || Drawing::light.shadowStrength <= 0 || Quality::Current().shadowMapSize == 0) return;
  // A rotation without a translation: in this space z runs along the light, and x and y span the
  // shadow map.
  const mat4 toSun = glm::inverse(Compose(vec3(0), LookAlong(Drawing::light.direction), vec3(1)));

  // Only what the view shows needs shadows: the frustum up to the shadows' distance, and in it the lit things.
  Bounds lens, lit, casters;
  const mat4 back = glm::inverse(_worldToScreen);
  for (int corner = 0; corner < 4; ++corner) {
    const vec2 at(corner & 1 ? 1 : -1, corner & 2 ? 1 : -1);
    // Turns the corners of the picture back into points of the world, at depth -1 for the near
    // plane and 1 for the far one. The division by w undoes the perspective.
    const vec4 nearEnd = back * vec4(at, -1, 1), farEnd = back * vec4(at, 1, 1);
    const vec3 from = vec3(nearEnd) / nearEnd.w, to = vec3(farEnd) / farEnd.w;
    // Cuts the edge at the shadows' distance: of an edge 100 m long, 12 m leave a share of 0.12.
    const float share = std::min(1.0f, Drawing::light.shadowDistance / glm::distance(from, to));
    lens.Include(vec3(toSun * vec4(from, 1)));
    lens.Include(vec3(toSun * vec4(glm::mix(from, to, share), 1)));
  }
  for (const Seen& seen : _seen) {
    const Bounds inSun = Bounds{seen.center - seen.reach, seen.center + seen.reach}.Transformed(toSun);
    // Receivers count only if visible, whereas casters count wherever they are.
    if (seen.visible && seen.shader->lit) lit.Include(inSun);
    if (seen.shadow > 0) casters.Include(inSun);
  }
  const vec2 low = glm::max(vec2(lens.min), vec2(lit.min)), high = glm::min(vec2(lens.max), vec2(lit.max));
  // Also ends here if the lit things lie beyond the shadows' reach, where the overlap is empty.
  if (lit.Empty() || casters.Empty() || low.x >= high.x || low.y >= high.y) return;

  // Texel snapping: the map grows in steps and moves by whole texels, so that shadows don't shimmer while the camera
  // moves.
  const vec2 size = high - low;
  // Rounds up to a quarter power of two: 5 m become 5.1 with the margin, log2 gives 2.35, rounded
  // up 2.5, and the side is 5.66 m. It thus stays the same through small changes of the view.
  const float side = std::exp2(std::ceil(std::log2(std::max(size.x, size.y) * 1.02f) * 4) / 4);
  // As many pixels as the soft edge needs: it is 5 of them wide.
  const float wanted = side * 5 / std::max(Drawing::light.shadowEdge, 1e-4f);
  // A side of 5.66 m and an edge of 0.016 m want 1767 pixels, about 3.2 mm each. Where the quality
  // allows fewer, the texels grow instead.
  _shadowPixels = int(glm::clamp(wanted, 64.0f, float(Quality::Current().shadowMapSize)));
  _shadowTexel = side / float(_shadowPixels);
  const vec2 corner = glm::floor(((low + high - side) * 0.5f) / _shadowTexel) * _shadowTexel;
  // The depth range starts at the first caster, as nothing before it throws a shadow, and includes
  // the last receiver. The centimetre keeps surfaces at either end from being clipped.
  const float nearest = casters.min.z - 0.01f, farthest = std::max(lit.max.z, casters.max.z) + 0.01f;
  _worldToShadow = glm::orthoLH_NO(corner.x, corner.x + side, corner.y, corner.y + side, nearest, farthest) * toSun;

  // An early return leaves the last view's batches here, but DrawShadows doesn't read them while
  // the texel size is 0.
  _shadowBatches.clear();
  _order.clear();
  for (const Seen& seen : _seen) {
    if (seen.shadow <= 0) continue;
    const Bounds inSun = Bounds{seen.center - seen.reach, seen.center + seen.reach}.Transformed(toSun);
    if (inSun.max.x < corner.x || inSun.max.y < corner.y) continue;
    if (inSun.min.x > corner.x + side || inSun.min.y > corner.y + side) continue;
    _order.push_back(&seen);
  }
  const auto look = [](const Seen* seen) {
    // Values and textures play no part in a shadow, so items that differ only in these share a
    // batch. Fading ones come last, which limits DrawShadows to one change of program.
    return std::tuple(seen->shadow < 1, seen->item->mesh, seen->item->submesh);
  };
  std::sort(_order.begin(), _order.end(), [&](const Seen* a, const Seen* b) { return look(a) < look(b); });
  for (const Seen* seen : _order) {
    if (_shadowBatches.empty() || look(_shadowBatches.back().first) != look(seen)) {
      _shadowBatches.push_back({seen, _instances.size(), 0});
    }
    ++_shadowBatches.back().count;
    // The alpha carries the shadow's strength to the dithering.
    _instances.push_back(MakeInstance(seen->item->world, Color{0, 0, 0, seen->shadow}));
  }
}

void Painter::DrawShadows() {
  // Tests false again after a change of window, and everything below is then rebuilt.
  if (!_shadowTarget) {
    _shadowMap = GpuHandle(GpuHandle::Kind::Texture);
    BindTexture(kShadowUnit, _shadowMap.Id());
    // Chosen explicitly, because glTexImage2D works on the active unit and BindTexture doesn't
    // select one when it skips the bind.
    glActiveTexture(GL_TEXTURE0 + kShadowUnit);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_DEPTH_COMPONENT24, kShadowSize, kShadowSize, 0, GL_DEPTH_COMPONENT,
                 GL_UNSIGNED_INT, nullptr);
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) {
      glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
    }
    for (const GLenum edge : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) {
      glTexParameteri(GL_TEXTURE_2D, edge, GL_CLAMP_TO_EDGE);
    }
    // Sampling now yields the result of a depth comparison, and the linear filter blends
    // neighbouring results into a softer edge.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
    _shadowTarget = GpuHandle(GpuHandle::Kind::Framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, _shadowTarget.Id());
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, _shadowMap.Id(), 0);
    const GLenum none = GL_NONE;
    // The framebuffer has only depth, so drawing and reading of colour are turned off.
    glDrawBuffers(1, &none);
    glReadBuffer(GL_NONE);
    _shadowProgram = GpuProgram::Build(kShadowVertex, kShadowFragment);
    _fadingShadowProgram = GpuProgram::Build(kShadowVertex, kFadingShadowFragment);
  }
  BindTexture(kShadowUnit, _shadowMap.Id());
  if (_shadowTexel <= 0) return;
  glBindFramebuffer(GL_FRAMEBUFFER, _shadowTarget.Id());
  glViewport(0, 0, _shadowPixels, _shadowPixels);
  // glClear obeys the scissor rectangle and the depth mask, so both must be reset before it; the
  // last view may have left them restricted.
  glDisable(GL_SCISSOR_TEST);
  glDisable(GL_BLEND);
  glDisable(GL_CULL_FACE);
  glDisable(GL_STENCIL_TEST);
  glEnable(GL_DEPTH_TEST);
  glDepthFunc(GL_LEQUAL);
  glDepthMask(true);
  glEnable(GL_POLYGON_OFFSET_FILL);
  // Pushes the stored depth a little away from the light, so that lit surfaces don't shadow
  // themselves.
  glPolygonOffset(1.5f, 2);
  glClear(GL_DEPTH_BUFFER_BIT);
  const mat4 rows = glm::transpose(_worldToShadow);
  ShaderValues values;
  values.SetVector("shadowX", rows[0]);
  values.SetVector("shadowY", rows[1]);
  values.SetVector("shadowZ", rows[2]);
  GpuProgram* inUse = nullptr;
  glFrontFace(GL_CW);
  for (const Batch& batch : _shadowBatches) {
    // The far side of a closed shape adds nothing to its shadow, but is half of a software rasterizer's work on it.
    Quality::Current().fineShading || batch.first->shader->twoSided ? glDisable(GL_CULL_FACE) : glEnable(GL_CULL_FACE);
    GpuProgram* program = batch.first->shadow < 1 ? &_fadingShadowProgram : &_shadowProgram;
    if (program != inUse) (inUse = program)->Use({&values});
    DrawMesh(*batch.first->item->mesh, batch.first->item->submesh, batch.instance, batch.count);
  }
  glDisable(GL_POLYGON_OFFSET_FILL);
}

void Painter::SetViewValues(const View& view) {
  const engine::Light& light = Drawing::light;
  const float used = float(_shadowPixels) / kShadowSize;
  // Read from right to left: -1 to 1 becomes -0.5 to 0.5, then 0 to 1, and x and y shrink to the
  // used part. With 1024 of 2048 pixels the map's right edge lands at 0.5.
  const mat4 toMap =
      glm::scale(mat4(1), vec3(used, used, 1)) * glm::translate(mat4(1), vec3(0.5f)) * glm::scale(mat4(1), vec3(0.5f));
  // Spare fourth numbers carry flags: whether the view is orthographic, and the shadow strength,
  // which is 0 without a map. In the shadow's values, 2.5 texels are half the soft edge's width in
  // metres. Time wraps every hour, because a growing float would lose its fine steps.
  const ViewValues values{_worldToScreen,
                          toMap * _worldToShadow,
                          vec4(view.position, view.orthographic ? 1 : 0),
                          vec4(view.rotation * kForward, 0),
                          vec4(-glm::normalize(light.direction), _shadowTexel > 0 ? light.shadowStrength : 0),
                          vec4(ToLight(light.sun, light.sunStrength), 0),
                          vec4(ToLight(light.sky, light.skyStrength), 0),
                          vec4(ToLight(light.ground, light.skyStrength), 0),
                          vec4(1.0f / kShadowSize, 2.5f * _shadowTexel, used, 0),
                          vec4(vec2(view.TargetSize()), float(std::fmod(Time::Now(), 3600)), 0)};
  if (!_viewBuffer) _viewBuffer = GpuHandle(GpuHandle::Kind::Buffer);
  // Also binds the buffer to the general target, which the upload below writes to.
  glBindBufferBase(GL_UNIFORM_BUFFER, 0, _viewBuffer.Id());
  glBufferData(GL_UNIFORM_BUFFER, sizeof(values), &values, GL_STREAM_DRAW);
}

// A lit shader with shadows, fine shading and only its second switch set gives 1 + 8 = 9. Unlit
// shaders skip the first two bits, so they aren't built again for settings that don't concern
// them.
unsigned Painter::VariantOf(const Seen& seen) const {
  const Shader& shader = *seen.shader;
  unsigned variant = 0;
  if (shader.lit && _shadowTexel > 0) variant |= kWithShadows;
  if (shader.lit && !Quality::Current().fineShading) variant |= kCoarseShading;
  for (std::size_t i = 0; i < shader.switches.size(); ++i) {
    if (IsSet(*seen.item, shader.switches[i])) variant |= kFirstSwitch << i;
  }
  return variant;
}

void Painter::SetState(const Shader& shader, bool fading) {
  // Whoever changes these states elsewhere must set _state to null, or the next batch keeps the
  // wrong ones.
  if (_state == &shader && _stateFades == fading) return;
  _state = &shader;
  _stateFades = fading;
  const auto set = [](GLenum what, bool on) { on ? glEnable(what) : glDisable(what); };
  set(GL_BLEND, shader.blend != Shader::Blend::None || fading);
  if (shader.blend == Shader::Blend::Multiply) {
    glBlendFunc(GL_DST_COLOR, GL_ZERO);
  } else {
    // Expects colours already multiplied by their alpha.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  }
  set(GL_CULL_FACE, !shader.twoSided);
  set(GL_DEPTH_TEST, shader.testsDepth || shader.writesDepth);
  // OpenGL writes no depth while the test is off, so a shader that only writes it keeps the test
  // on and lets everything pass.
  glDepthFunc(shader.testsDepth ? GL_LEQUAL : GL_ALWAYS);
  glDepthMask(shader.writesDepth);
}

void Painter::DrawMesh(const Mesh& mesh, int submesh, std::size_t instance, int count) {
  // Must come first, because the pointers below are recorded in the vertex array that it binds.
  GpuMeshes::Bind(mesh);
  glBindBuffer(GL_ARRAY_BUFFER, _instanceBuffer.Id());
  for (unsigned i = 0; i < 4; ++i) {
    // The draw call can't start at a later instance, so the pointers are moved instead: for
    // instance 10, with 64 bytes each, the second row starts at byte 640 + 16 = 656.
    glVertexAttribPointer(4 + i, 4, GL_FLOAT, false, sizeof(Instance),
                          reinterpret_cast<void*>(instance * sizeof(Instance) + i * sizeof(vec4)));
  }
  const Submesh range = RangeOf(mesh, submesh);
  glDrawElementsInstanced(GL_TRIANGLES, GLsizei(range.count), GL_UNSIGNED_INT,
                          reinterpret_cast<void*>(std::size_t(range.first) * 4), count);
}

void Painter::DrawMask(const Mask& mask, std::size_t instance) {
  static const Shader shape = [] {
    Shader shader;
    shader.name = "the mask";
    shader.code = kMask;
    return shader;
  }();
  // Each mask writes a number of its own, so older shapes needn't be erased in between. The
  // stencil holds 8 bits; after 255 masks it is cleared and counting starts again at 1.
  if (++_masksDrawn > 255) {
    glClear(GL_STENCIL_BUFFER_BIT);
    _masksDrawn = 1;
  }
  // The calls below go past SetState, so the next batch has to set everything anew.
  _state = nullptr;
  glDisable(GL_BLEND);
  glDisable(GL_CULL_FACE);
  glDisable(GL_DEPTH_TEST);
  glDepthMask(false);
  glColorMask(false, false, false, false);
  glEnable(GL_STENCIL_TEST);
  glStencilFunc(GL_ALWAYS, _masksDrawn, 0xff);
  // With the depth test off, every fragment that isn't discarded writes the mask's number.
  glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
  GpuProgram::Of(shape).Use({mask.material ? &mask.material->Values() : nullptr}, mask.picture);
  DrawMesh(*mask.mesh, 0, instance, 1);
  glColorMask(true, true, true, true);
  // Masked items test the stencil but leave it unchanged.
  glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

void Painter::DrawBatches(Drawing::Counts& counts) {
  _masksDrawn = 0;
  _state = nullptr;
  const Mask* mask = nullptr;
  bool outside = false, mirrored = false;
  glDisable(GL_STENCIL_TEST);
  glFrontFace(GL_CW);
  for (const Batch& batch : _batches) {
    const DrawItem& item = *batch.first->item;
    if (item.mask != mask) {
      mask = item.mask;
      // Paint puts a mask's instance directly before the first batch that uses it.
      mask ? DrawMask(*mask, batch.instance - 1) : glDisable(GL_STENCIL_TEST);
      // Set to the opposite on purpose: DrawMask left a test that passes everywhere, and this
      // makes the next check replace it.
      outside = !item.outsideMask;
    }
    if (mask && outside != item.outsideMask) {
      outside = item.outsideMask;
      glStencilFunc(outside ? GL_NOTEQUAL : GL_EQUAL, _masksDrawn, 0xff);
    }
    if (mirrored != batch.first->mirrored) {
      mirrored = batch.first->mirrored;
      glFrontFace(mirrored ? GL_CCW : GL_CW);
    }
    const Shader& shader = *batch.first->shader;
    SetState(shader, batch.first->fading);
    GpuProgram::Of(shader, VariantOf(*batch.first))
        .Use({item.values, &item.material->Values(), &shader.defaults}, item.picture);
    DrawMesh(*item.mesh, item.submesh, batch.instance, batch.count);
    counts.items += batch.count;
    counts.drawCalls += 1;
    counts.triangles += batch.count * int(RangeOf(*item.mesh, item.submesh).count / 3);
  }
}

void Painter::Paint(const View& view, const std::vector<Drawable*>& drawables, Drawing::Counts& counts) {
  // Needed first: both Collect and FitShadow derive the frustum from it.
  _worldToScreen = view.Projection() * view.WorldToView();
  _instances.clear();
  // A plain sprite that fills the picture is cheaper as its clear colour.
  const Occluder* occluder = Occluder::Filling(view);
  const SpriteRenderer* backdrop = occluder ? occluder->Get<SpriteRenderer>() : nullptr;
  Collect(view, drawables, backdrop);
  // Comes before Sort because both fill _order, and the batches below need Sort's result.
  FitShadow(view);
  Sort();

  _batches.clear();
  for (const Seen* seen : _order) {
    const DrawItem& item = *seen->item;
    const Seen* last = _batches.empty() ? nullptr : _batches.back().first;
    // Only the batch before is compared, so equal items join only where sorting made them
    // neighbours. For blended items that also keeps their order intact.
    const bool together = last && last->shader == seen->shader && last->look == seen->look &&
                          last->mirrored == seen->mirrored && last->fading == seen->fading &&
                          last->item->mesh == item.mesh && last->item->submesh == item.submesh &&
                          last->item->mask == item.mask && last->item->outsideMask == item.outsideMask;
    if (!together) {
      if (item.mask && (!last || last->item->mask != item.mask)) {
        // Takes a place in the array before the batch notes its start, so that DrawBatches finds
        // it one earlier.
        _instances.push_back(MakeInstance(item.mask->world, {}));
      }
      _batches.push_back({seen, _instances.size(), 0});
    }
    ++_batches.back().count;
    _instances.push_back(MakeInstance(item.world, seen->color));
  }

  // Front to back, so that the depth test spares the shading of what is hidden. By their far ends: ground and walls
  // last.
  const auto solid = std::ranges::find_if(_batches, [](const Batch& batch) {
    // Ends at the first batch with a mask, as moving one would part it from its mask's instance.
    // Unmasked batches come first, because a null mask gives the lowest key.
    return batch.first->shader->stage != DrawStage::Opaque || batch.first->fading || batch.first->item->mask;
  });
  const vec3 forward = view.rotation * kForward;
  std::ranges::stable_sort(_batches.begin(), solid, {}, [&](const Batch& batch) {
    // The depth of the far side of the box, judged by the first item of the batch alone.
    return glm::dot(batch.first->center, forward) + glm::dot(batch.first->reach, glm::abs(forward));
  });

  if (!_instanceBuffer) _instanceBuffer = GpuHandle(GpuHandle::Kind::Buffer);
  glBindBuffer(GL_ARRAY_BUFFER, _instanceBuffer.Id());
  // Done once, after the shadow and picture instances are complete and before DrawShadows draws
  // from them.
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(_instances.size() * sizeof(Instance)), _instances.data(), GL_STREAM_DRAW);
  DrawShadows();

  GpuTextures::BindTarget(*view.target);
  const Rect area = view.PixelArea();
  glViewport(int(area.x), int(area.y), int(area.width), int(area.height));
  // Limits glClear to the view's area, which the viewport alone doesn't do.
  glEnable(GL_SCISSOR_TEST);
  glScissor(int(area.x), int(area.y), int(area.width), int(area.height));
  // Clearing obeys these masks too, and earlier draws may have left them closed.
  glDepthMask(true);
  glStencilMask(0xff);
  glColorMask(true, true, true, true);
  const Color& back = backdrop ? backdrop->GetColor() : view.background;
  // Multiplied by its alpha, as the blending expects.
  glClearColor(back.r * back.a, back.g * back.a, back.b * back.a, back.a);
  // The stencil is cleared for every view, because DrawBatches numbers its masks from 1 again. A
  // backdrop clears the colour even if the view wouldn't, since it stands for a sprite that fills
  // the area.
  glClear(GL_STENCIL_BUFFER_BIT | (view.clear != View::Clear::Nothing ? GL_DEPTH_BUFFER_BIT : 0u) |
          (view.clear == View::Clear::All || backdrop ? GL_COLOR_BUFFER_BIT : 0u));
  SetViewValues(view);
  DrawBatches(counts);
  // Otherwise a later bind of an index buffer would be recorded in the last mesh's vertex array.
  glBindVertexArray(0);
}

}  // namespace engine
