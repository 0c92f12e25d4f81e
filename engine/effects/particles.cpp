/*
 * Moves a swarm of short-lived particles and turns it into draw items. Each late update first
 * moves and ages what already flies, then adds new particles for the stretch of emitter time that
 * has passed, from bursts and from the steady rate. Drawing reads the same list, either as one
 * mesh of squares that face the view or as one item per particle with a mesh. Places and
 * velocities are kept in the world, or in the object's own space when _moveAlong is set, so
 * readers go through PositionOf.
 */
#include "engine/effects/particles.h"

#include <algorithm>
#include <cmath>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/effects/flat_picture.h"
#include "engine/physics/collider.h"

namespace engine {

REFLECT(ParticleBurst, void, time, count)
REFLECT(Particles, Renderer, _playWhenCreated, _loops, _duration, _rate, _bursts, _most, _area, _areaSize, _rowsApart,
        _spread, _outwards, _speed, _life, _gravity, _drag, _sway, _moveAlong, _picture, _mesh, _size, _sizeOverLife,
        _colors, _colorOverLife, _angle, _spin, _stretch, Play, Stop, StopAndClear)

namespace {

float Pick(const vec2& range) {
  return RandomFloat(range.x, range.y);
}

// The result has length 1, which glm::angleAxis needs for the axis of a mesh. A point too near the
// middle has no usable direction and gives kUp.
vec3 RandomDirection() {
  const vec3 inside = RandomInUnitSphere();
  const float length = glm::length(inside);
  return length > 1e-4f ? inside / length : kUp;
}

}  // namespace

Particles::Particles() : _sizeOverLife({{0, 1}}) {}

void Particles::OnEnable() {
  Renderer::OnEnable();
  if (_playWhenCreated) Start();
}

void Particles::OnDisable() {
  Renderer::OnDisable();
  _particles.clear();
  _emitting = _playing = false;
}

// A looping emitter that still emits keeps its time; a one-shot starts over. Taking the present
// place as _lastPlace keeps the first particles from being strewn back to where the object was
// before.
void Particles::Start() {
  _playing = true;
  if (_emitting && _loops) return;
  _emitting = true;
  _time = _due = 0;
  _lastPlace = Owner()->Position();
}

void Particles::Play() {
  for (Particles* emitter : Owner()->GetAllInChildren<Particles>()) {
    if (emitter->IsRunning()) emitter->Start();
  }
}

// _playing goes off at once, even while particles still fly. Only an emitter that ends by itself
// waits for the last one, in OnLateUpdate.
void Particles::Stop() {
  for (Particles* emitter : Owner()->GetAllInChildren<Particles>()) emitter->_emitting = emitter->_playing = false;
}

void Particles::StopAndClear() {
  Stop();
  for (Particles* emitter : Owner()->GetAllInChildren<Particles>()) emitter->_particles.clear();
}

void Particles::OnLateUpdate() {
  const float seconds = Time::Delta();
  // Moving comes before emitting, because Add already carries a new particle through the part of
  // the frame it has missed.
  Integrate(seconds);
  // A frame may cross the end of the duration. With a duration of 1, a time of 0.9 and a frame of
  // 0.125 s, it emits for 0.9 to 1, starts anew and emits for 0 to 0.025. A duration of 0 stops
  // emitting after one pass, or left would never shrink.
  for (float left = seconds; _emitting && left > 0;) {
    const float to = std::min(_time + left, _duration);
    Emit(_time, to);
    left -= to - _time;
    _time = to;
    if (_time < _duration) break;
    _time = 0;
    _emitting = _loops && _duration > 0;
  }
  _lastPlace = Owner()->Position();
  if (!_emitting && _particles.empty()) _playing = false;
}

/// What comes between two moments of the emitter's time.
void Particles::Emit(float from, float to) {
  for (const ParticleBurst& burst : _bursts) {
    // The end of the stretch is left out, so a burst on the border of two frames comes once.
    if (burst.time < from || burst.time >= to) continue;
    for (int i = 0; i < burst.count && Count() < _most; ++i) Add(0);
  }
  const float before = _due;
  _due += _rate * (to - from);
  // With 0.4 left over, a rate of 10 and 0.125 s, _due becomes 1.65 and the particle is 0.065 s
  // late. At a rate of 0 _due stays below 1, so nothing is divided by zero.
  for (float next = 1; next <= _due && Count() < _most; ++next) Add((to - from) * (_due - next) / (_due - before));
  // Whole particles that found no room under _most are dropped here instead of piling up.
  _due -= std::floor(_due);
}

/// A new particle that should have come a moment ago: so a fast tool leaves an even trace.
void Particles::Add(float late) {
  Particle particle{};
  const vec3 point = StartPoint();
  particle.position = point;
  particle.velocity = StartDirection(point) * Pick(_speed);
  if (!_moveAlong) {
    // Half a frame late means half of the object's way back to _lastPlace.
    const vec3 back = Time::Delta() > 0 ? (_lastPlace - Owner()->Position()) * (late / Time::Delta()) : vec3(0);
    particle.position = Owner()->ToWorld(point) + back;
    particle.velocity = vec3(Owner()->WorldMatrix() * vec4(particle.velocity, 0));
  }
  particle.position += particle.velocity * late;
  particle.age = late;
  // Ages are divided by the life, so it has to stay above 0.
  particle.life = std::max(Pick(_life), 0.01f);
  particle.size = Pick(_size);
  particle.angle = glm::radians(Pick(_angle));
  particle.spin = glm::radians(Pick(_spin));
  particle.axis = RandomDirection();
  if (!_colors.empty())
    particle.color = _colors[static_cast<std::size_t>(RandomInt(0, static_cast<int>(_colors.size())))];
  particle.sway = RandomFloat(0, 10);
  _particles.push_back(particle);
}

vec3 Particles::StartPoint() const {
  const vec3 half = _areaSize * 0.5f;
  switch (_area) {
    case Area::Ball:
      return RandomInUnitSphere() * half;
    case Area::Box: {
      vec3 point = vec3(RandomFloat(-1, 1), RandomFloat(-1, 1), RandomFloat(-1, 1)) * half;
      // A box 1 m wide with rows 0.4 m apart gives an x of -0.4, 0 or 0.4.
      if (_rowsApart > 0) point.x = std::round(point.x / _rowsApart) * _rowsApart;
      return point;
    }
    case Area::Ring: {
      const float angle = glm::radians(RandomFloat(0, 360));
      return vec3(std::cos(angle), RandomFloat(-1, 1), std::sin(angle)) * half;
    }
  }
  return vec3(0);
}

vec3 Particles::StartDirection(const vec3& point) const {
  if (_outwards && glm::length(point) > 1e-5f) return glm::normalize(point);
  // Uniform over a spherical cap, whatever its size.
  const float height = RandomFloat(std::cos(glm::radians(std::min(_spread, 180.0f))), 1);
  // Completes the height to a direction of length 1; the max catches rounding that would put a
  // negative number under the root.
  const float width = std::sqrt(std::max(1 - height * height, 0.0f)), angle = glm::radians(RandomFloat(0, 360));
  return {width * std::cos(angle), height, width * std::sin(angle)};
}

void Particles::Integrate(float seconds) {
  // Exponential, so that drag doesn't depend on the frame rate: two steps of 0.05 s keep as much
  // speed as one of 0.1 s.
  const float kept = std::exp(-_drag * seconds);
  for (Particle& particle : _particles) {
    particle.age += seconds;
    particle.angle += particle.spin * seconds;
    particle.velocity.y -= _gravity * seconds;
    particle.velocity *= kept;
    const float phase = particle.age * 3 + particle.sway;
    const vec3 sway(std::sin(phase), 0.3f * std::sin(phase * 1.7f), std::cos(phase * 0.8f));
    const vec3 before = PositionOf(particle);
    // The sway goes into the step and not into the velocity, so it neither adds up nor is slowed
    // by drag.
    particle.position += (particle.velocity + sway * _sway) * seconds;
    // It ends by its age, so that the list isn't changed while the loop runs over it; erase_if
    // below takes it out.
    if (!_triggers.empty() && IsCaught(before, PositionOf(particle))) particle.age = particle.life;
  }
  std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.life; });
}

vec3 Particles::PositionOf(const Particle& particle) const {
  return _moveAlong ? Owner()->ToWorld(particle.position) : particle.position;
}

// The number is a place in the list and must be 0 or more. The same number again replaces the
// collider, and skipped places stay empty, which IsCaught passes over.
void Particles::SetTrigger(int number, Collider* collider) {
  const auto place = static_cast<std::size_t>(number);
  if (place >= _triggers.size()) _triggers.resize(place + 1);
  _triggers[place] = collider;
}

/// Whether it came from outside into one of the triggers, or right through it.
bool Particles::IsCaught(const vec3& from, const vec3& to) const {
  for (const Ref<Collider>& trigger : _triggers) {
    if (!trigger) continue;
    const Bounds box = trigger->GetBounds();
    const vec3 way = to - from;
    // The shares of the way at which the box's sides are crossed. From x = -1 to 1 against a box
    // from 0 to 4 they are 0.5 and 2.5, so it enters halfway. A particle that starts inside has a
    // negative entry and flies on.
    const vec3 a = (box.min - from) / way, b = (box.max - from) / way;
    const vec3 in = glm::min(a, b), out = glm::max(a, b);
    const float entered = std::max({in.x, in.y, in.z}), left = std::min({out.x, out.y, out.z});
    if (entered >= 0 && entered <= 1 && entered <= left) return true;
  }
  return false;
}

Color Particles::ColorOf(const Particle& particle) const {
  const Color now = _colorOverLife(particle.age / particle.life);
  const Color& own = particle.color;
  return {own.r * now.r, own.g * now.g, own.b * now.b, own.a * now.a};
}

Bounds Particles::GetBounds() const {
  Bounds bounds;
  for (const Particle& particle : _particles) {
    const vec3 place = PositionOf(particle);
    bounds.Include(place - particle.size), bounds.Include(place + particle.size);
  }
  return bounds;
}

void Particles::Draw(std::vector<DrawItem>& items, const View& view) {
  if (_particles.empty()) return;
  if (_mesh) return AddCopies(items);
  // Built anew for each view, since both the facing and the order depend on the camera.
  _shape.Change([&](MeshData& data) { BuildPictures(data, view); });
  items.push_back(AsFlatPicture(MakeItem(_shape), MaterialCount() > 0, _picture.Get()));
}

void Particles::BuildPictures(MeshData& data, const View& view) {
  const float scale = std::abs(Owner()->WorldScale().x);
  const vec3 right = view.rotation * kRight, up = view.rotation * kUp, forward = view.rotation * kForward;
  data.Clear();
  _order.clear();
  for (int i = 0; i < Count(); ++i) {
    // Depths of 2 and 5 become -2 and -5, so the farther one sorts first and nearer ones blend
    // over it.
    _order.push_back({-glm::dot(PositionOf(_particles[static_cast<std::size_t>(i)]), forward), i});
  }
  std::sort(_order.begin(), _order.end());
  for (const auto& [distance, i] : _order) {
    const Particle& particle = _particles[static_cast<std::size_t>(i)];
    const float half = particle.size * scale * _sizeOverLife(particle.age / particle.life) * 0.5f;
    vec3 x = right * std::cos(particle.angle) + up * std::sin(particle.angle);
    vec3 y = up * std::cos(particle.angle) - right * std::sin(particle.angle);
    float longer = 1;
    if (_stretch > 0) {
      const vec3 flight = _moveAlong ? vec3(Owner()->WorldMatrix() * vec4(particle.velocity, 0)) : particle.velocity;
      // Only flight across the view counts. At 2 m/s across it and a _stretch of 0.5 the picture
      // is twice as long; one that flies straight at the camera keeps its angle and length.
      const vec3 seen = flight - forward * glm::dot(flight, forward);
      const float speed = glm::length(seen);
      if (speed > 1e-4f) y = seen / speed, x = glm::cross(y, forward);
      longer += speed * _stretch;
    }
    // It stands in front of what it touches, so that a table doesn't cut it in half.
    vec3 place = PositionOf(particle);
    float shown = 1;
    // Moving it towards the eye and shrinking it by the same share leaves its look on screen
    // unchanged. A half of 0.1 at distance 2 gives 0.95, so it stands at 1.9. Nearer than its own
    // size it stays put, which keeps the share above a half.
    if (const float distance = glm::dot(place - view.position, forward); !view.orthographic && distance > 2 * half) {
      shown = 1 - half / distance;
      place = glm::mix(view.position, place, shown);
    }
    const Color color = ColorOf(particle);
    const auto first = static_cast<std::uint32_t>(data.positions.size());
    for (const vec2 corner : {vec2(0, 0), vec2(0, 1), vec2(1, 1), vec2(1, 0)}) {
      const vec2 out = (corner * 2.0f - 1.0f) * half * shown;
      data.positions.push_back(place + x * out.x + y * (out.y * longer));
      data.uvs.push_back(corner);
      data.colors.push_back(color);
    }
    data.AddTriangle(first, first + 1, first + 2);
    data.AddTriangle(first, first + 2, first + 3);
  }
}

/// The painter draws them with instancing, in one call.
void Particles::AddCopies(std::vector<DrawItem>& items) const {
  const float scale = std::abs(Owner()->WorldScale().x);
  DrawItem item = MakeItem(*_mesh);
  for (const Particle& particle : _particles) {
    // The full size, where the pictures take half, because the mesh is one metre across and not
    // measured from its middle.
    const float size = particle.size * scale * _sizeOverLife(particle.age / particle.life);
    item.world = Compose(PositionOf(particle), glm::angleAxis(particle.angle, particle.axis), vec3(size));
    item.color = ColorOf(particle);
    items.push_back(item);
  }
}

}  // namespace engine
