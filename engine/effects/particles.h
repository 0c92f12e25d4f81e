#pragma once

#include <vector>

#include "engine/core/curve.h"
#include "engine/core/gradient.h"
#include "engine/data/enumeration.h"
#include "engine/drawing/renderer.h"

namespace engine {

/// So many particles at once, at a time after the start.
struct ParticleBurst {
  REFLECTED_RECORD(ParticleBurst)

  float time = 0;
  int count = 10;
};

/// Small things that fly for a while: steam, drops, crumbs, confetti. They leave along the object's upward axis. Ready
/// ones lie in resources/effects/:
///
///     {"template": "effects/steam", "name": "Steam", "position": [0, 0.1, 0]}
///
/// They are billboards, or instances of a mesh. Ranges are written [least, most]. A larger object
/// makes all of it larger.
class Particles : public Renderer {
  REFLECTED(Particles)
 public:
  ENUM_IN_CLASS(Area, Ball, Box, Ring)

  /// After the other late hooks: hands and tools have been moved by then.
  static constexpr int kOrder = 600;

  Particles();

  // With all emitters on and below its object. A switched-off object has none.
  /// From the start of its time on. What flies already goes on.
  void Play();
  /// No more new ones; what flies goes on.
  void Stop();
  void StopAndClear();

  bool IsEmitting() const { return _emitting; }
  /// Until it is stopped, or has ended by itself and the last particle is gone.
  bool IsPlaying() const { return _playing; }
  bool PlaysWhenCreated() const { return _playWhenCreated; }
  int Count() const { return static_cast<int>(_particles.size()); }

  /// Particles that fly into the collider's bounds end there: drops fall back into the oil.
  void SetTrigger(int number, Collider* collider);

  Bounds GetBounds() const override;
  void Draw(std::vector<DrawItem>& items, const View& view) override;

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnLateUpdate() override;

 private:
  struct Particle {
    vec3 position, velocity;  // of the world, or of the object where they move with it
    float age, life;
    float size;
    float angle, spin;  // radians, and per second
    vec3 axis;          // that a mesh turns about
    Color color;
    float sway;  // where it is in its swaying
  };

  void Start();
  void Emit(float from, float to);
  void Add(float late);
  void Integrate(float seconds);
  bool IsCaught(const vec3& from, const vec3& to) const;
  vec3 StartPoint() const;
  vec3 StartDirection(const vec3& point) const;
  vec3 PositionOf(const Particle& particle) const;
  Color ColorOf(const Particle& particle) const;
  void BuildPictures(MeshData& data, const View& view);
  void AddCopies(std::vector<DrawItem>& items) const;

  // When they come.
  bool _playWhenCreated = true;
  bool _loops = true;
  float _duration = 1;  // seconds of new particles; then it starts anew, or ends
  float _rate = 10;     // a second
  std::vector<ParticleBurst> _bursts;
  int _most = 300;  // at a time

  // Where they start, and how they fly.
  Area _area = Area::Ball;
  vec3 _areaSize{0};       // metres from side to side
  float _rowsApart = 0;    // metres; a box's start in rows along z, one of them through its middle
  float _spread = 20;      // degrees by which they leave the upward axis; 180 for all directions
  bool _outwards = false;  // away from the middle of the area instead
  vec2 _speed{0.2f, 0.3f};
  vec2 _life{1, 1.5f};      // seconds
  float _gravity = 0;       // metres per second, each second; below 0 they rise
  float _drag = 0;          // the share of their speed that the air takes in a second, and more for high numbers
  float _sway = 0;          // metres a second to and fro
  bool _moveAlong = false;  // with the object, once they fly

  // What they look like.
  Ref<Texture> _picture;
  Ref<Mesh> _mesh;           // in place of pictures, one metre in size
  vec2 _size{0.02f, 0.03f};  // metres
  Curve _sizeOverLife;
  std::vector<Color> _colors;  // one of them for each
  Gradient _colorOverLife;
  vec2 _angle{0, 360};  // degrees
  vec2 _spin{0};        // degrees a second
  float _stretch = 0;   // how much longer a picture is for each metre per second, along its flight

  std::vector<Ref<Collider>> _triggers;
  std::vector<Particle> _particles;
  bool _emitting = false;
  bool _playing = false;
  float _time = 0;     // since its start, or since it last started anew
  float _due = 0;      // the fraction of the next particle that has come together
  vec3 _lastPlace{0};  // of the object, a frame ago
  Mesh _shape;
  std::vector<std::pair<float, int>> _order;  // from far to near
};

}  // namespace engine
