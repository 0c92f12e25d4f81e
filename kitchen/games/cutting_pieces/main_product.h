#pragma once

#include <string>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace Sound {
class SoundManager;
class UniversalSFXHandler;
}  // namespace Sound

namespace Gameplays::CuttingPieces {

class Knife;

/// A product that the child slices, with its knife and the sounds of sawing: one loop for each direction, as loud as
/// the knife is fast.
class MainProduct : public engine::Component {
  REFLECTED(MainProduct)
 public:
  /// Lets the volume of the sounds with one tag follow, without clicks.
  class VolumeChanger {
   public:
    static constexpr float VolumeChangeMultiplier = 10;  // per second

    VolumeChanger(engine::Injected<Sound::SoundManager> soundManager, std::string tagName)
        : _soundManager(soundManager), _tagName(std::move(tagName)) {}

    const std::string& TagName() const { return _tagName; }
    void SetNewVolume(float volume) { _requiredVolume = volume; }
    void Update(float deltaTime);

   private:
    engine::Injected<Sound::SoundManager> _soundManager;
    std::string _tagName;
    float _currentVolume = 0;
    float _requiredVolume = 0;
  };

  void Init();
  /// Calls back when all is cut.
  void StartInner(engine::Action<> callback);
  engine::Ref<engine::SceneObject> TutorialObject() const;
  /// The knife goes and its sounds end; the slices stay.
  void Dispose();

 protected:
  void OnUpdate() override;

 private:
  void OnPieceCutStart();
  void OnPieceCutEnd();
  void OnKnifeMove(float delta);
  void SetVolumes(float up, float down);

  engine::Injected<Sound::SoundManager> _soundManager;
  engine::Ref<engine::SceneObject> _innerProduct;  // all of the food
  engine::Ref<Knife> _knife;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  std::vector<VolumeChanger> _volumeChangers;  // up, then down; none after Dispose
  engine::Tween _loopsStart;
  double _movedAt = 0;
};

}  // namespace Gameplays::CuttingPieces
