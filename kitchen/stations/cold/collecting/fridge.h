#pragma once

#include <functional>
#include <string>
#include <vector>

#include "app/ids.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace engine {
class ImpulseSource;
class Particles;
}  // namespace engine
namespace Gameplays::CollectingWithList {
class ProductSet;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::Collecting {

/// The fridge, with one set of products in its door and one on its shelves.
class IFridge {
 public:
  using ProductSet = Gameplays::CollectingWithList::ProductSet;
  using LoadFridgeProductSet = std::function<ProductSet*(App::BurgerId, engine::SceneObject* parent)>;

  virtual ~IFridge() = default;
  virtual engine::Ref<ProductSet> DoorSet() const = 0;
  virtual engine::Ref<ProductSet> ShelvesSet() const = 0;
  /// An empty function gives no set.
  virtual void LoadSets(const LoadFridgeProductSet& loadDoorSet, const LoadFridgeProductSet& loadShelvesSet,
                        App::BurgerId burgerId) = 0;
  // Calmly is without sound and without a jolt. A new move takes the place of one that runs.
  virtual void OpenDoors(float time) = 0;
  virtual void OpenDoorsCalmly(float time) = 0;
  virtual void CloseDoors(float time) = 0;
  virtual void CloseDoorsCalmly(float time) = 0;
};

class Fridge : public engine::Component, public IFridge {
  REFLECTED(Fridge)
 public:
  engine::Ref<ProductSet> DoorSet() const override { return _doorSet; }
  engine::Ref<ProductSet> ShelvesSet() const override { return _shelvesSet; }
  void LoadSets(const LoadFridgeProductSet& loadDoorSet, const LoadFridgeProductSet& loadShelvesSet,
                App::BurgerId burgerId) override;
  void OpenDoors(float time) override;
  void OpenDoorsCalmly(float time) override;
  void CloseDoors(float time) override;
  void CloseDoorsCalmly(float time) override;

  void PlaySFX(const std::string& sfxName);
  void StopSFX(const std::string& sfxName);

 private:
  template <class Easing>
  void SwingDoors(bool open, float time, const Easing& easing);
  void ShowContents(bool shown);

  engine::Ref<engine::SceneObject> _shelvesProductSetRoot;
  engine::Ref<engine::SceneObject> _doorProductSetRoot;
  engine::Ref<engine::SceneObject> _doorL, _doorR;  // their hinges; unturned they are shut
  engine::Curve _doorCurve;                         // of flying open
  engine::Ref<engine::ImpulseSource> _shakeImpulse;
  float _shakeForce = 0.15f;  // of the slam
  engine::Ref<engine::Particles> _coldFx;
  engine::Ref<Sound::UniversalSFXHandler> _sFXHandler;
  std::vector<engine::Ref<engine::SceneObject>> _contents;  // not drawn while nobody can see them

  engine::Ref<ProductSet> _doorSet, _shelvesSet;
  bool _contentsShown = false;
};

}  // namespace Kitchen::SceneParts::Collecting
