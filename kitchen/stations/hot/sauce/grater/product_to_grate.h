#pragma once

#include <memory>

#include "kitchen/core/props/float_handlers.h"

namespace engine {
class AudioSource;
class Particles;
}  // namespace engine

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// The piece of a "[Grate]" template that is rubbed away.
class ProductToGrate : public engine::Component {
  REFLECTED(ProductToGrate)
 public:
  struct Mover {
    REFLECTED_RECORD(Mover)
    void HandleProgress(float progress) {
      if (_floatHandler) _floatHandler->Handle(progress);
    }

   private:
    std::unique_ptr<AbstractFloatHandler> _floatHandler;
  };

  /// From now on shreds fall whenever it is rubbed.
  void StartParticlesSystem() { _sheds = true; }
  void StopParticlesSystem();
  /// From 0, whole, to 1, worn down.
  void SetDiveProgress(float progress);

 private:
  engine::Ref<engine::Particles> _grateParticles;  // one short burst
  engine::Ref<engine::AudioSource> _rasp;          // may be none
  Mover _mover;

  bool _sheds = false;
  float _lastBurst = 0;  // the progress at which shreds fell last
};

/// Wears an object down from below: sunk instead, it would stick out under the thin grater.
class WearDownFloatHandler : public AbstractFloatHandler {
  REFLECTED(WearDownFloatHandler)
 protected:
  void SwitchStateInner(bool state) override { _object->SetActive(state); }
  void HandleInner(float value) override;

 private:
  engine::Ref<engine::SceneObject> _object;  // with its origin in its bottom face
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
