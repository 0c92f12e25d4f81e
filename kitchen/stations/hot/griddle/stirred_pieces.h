#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "kitchen/core/products/universal_product.h"

namespace engine {
class MeshRenderer;
class RigidBody;
}  // namespace engine

namespace Kitchen::SceneParts::HotProcessing {

/// The slices that the spatula stirs. They take on the size and colour of those in the finished heap, and in the end
/// lie as these do, so that the heap can take their place unseen.
class StirredPieces : public engine::Component {
  REFLECTED(StirredPieces)
 public:
  void Fry(const std::vector<engine::Ref<UniversalProduct>>& pieces, engine::Ref<engine::SceneObject> heap,
           float seconds);
  /// They fall into the heap, or are pushed together if they lie there. What is on the right of its middle may still be
  /// further out by a share of its way.
  void Gather(float strewn);

 protected:
  void OnFixedUpdate() override;
  void OnUpdate() override;

 private:
  struct Piece {
    engine::Ref<engine::RigidBody> body;
    engine::Ref<engine::MeshRenderer> look;
    engine::Ref<engine::SceneObject> place;  // in the heap, once they are gathered
  };
  bool IsOnSpatula(const engine::vec3& place) const;
  void FindPlaces();

  float _pushSeconds = 0.4f;
  float _hop = 0.02f;     // metres by which the others jump when the spatula's load falls on them
  float _moving = 0.1f;   // metres a second, from which a piece counts as stirred
  float _inwards = 60;    // by which it is then drawn to the middle: metres a second squared, for each metre from it
  float _rising = 0.05f;  // metres a second; what is squeezed out between others would fly up
  float _load = 0.05f;    // how high they lie on the spatula

  engine::Ref<engine::SceneObject> _plough;   // what pushes them
  engine::Ref<engine::SceneObject> _spatula;  // what is seen of it

  std::vector<Piece> _pieces;
  engine::Ref<engine::SceneObject> _heap;
};

}  // namespace Kitchen::SceneParts::HotProcessing
