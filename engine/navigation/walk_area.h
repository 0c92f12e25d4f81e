#pragma once

#include <string>
#include <vector>

#include "engine/objects/component.h"

namespace engine {

class Mesh;
struct NavSurface;

/// Ground that villagers can walk on: a rectangle, an outline or a mesh. Villagers can be kept to areas by name; where
/// areas overlap, the one further down in resources/navigation.json counts. One of the area "Not Walkable" is something
/// in their way, as high as a villager. It doesn't follow its object when that is moved.
///
///     {"type": "engine.WalkArea", "_area": "Garden", "_corners": [[0, 0], [6, 0], [6, 4], [3, 7]]}
class WalkArea : public Component {
  REFLECTED(WalkArea)
 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Navigation;

  NavSurface GetSurface() const;

  std::string _area = "Walkable";
  vec2 _size{0};               // along the object's x and z, around its middle
  std::vector<vec2> _corners;  // or an outline: x and z of each corner
  Ref<Mesh> _mesh;             // or all faces of a mesh that aren't too steep
};

}  // namespace engine
