#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "engine/splines/spline_line.h"

namespace engine {

/// A point that a spline runs through.
struct SplinePoint {
  REFLECTED_RECORD(SplinePoint)

  vec3 at{0};             // as seen from the spline's object
  Ref<SceneObject> node;  // it hangs on this object and moves with it, wherever that is
};

/// A Catmull-Rom spline through the scene: a stream of sauce from the nozzle to the bun, a hose, the rails of a camera.
///
///     {"type": "engine.Spline", "_points": [{"at": [0, 0, 0]}, {"at": [0, -0.02, 0]}, {"node": "Bun/Squeeze"}]}
class Spline : public Component {
  REFLECTED(Spline)
 public:
  /// Hangs a point on an object, in place of what it hung on before.
  void Bind(int point, SceneObject* node);
  /// The point stays where its object was.
  void Unbind(int point);

  /// The line as its points lie now. Good until they move.
  const SplineLine& Line() const;
  float Length() const { return Line().Length(); }
  /// Counts the shapes that it has had.
  int Version() const { return Line(), _version; }

 private:
  std::vector<SplinePoint> _points;

  mutable std::vector<vec3> _places, _newPlaces;
  mutable SplineLine _line;
  mutable int _version = 0;
};

}  // namespace engine
