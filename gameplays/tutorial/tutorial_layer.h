#pragma once

#include <memory>
#include <stdexcept>
#include <typeindex>

#include "engine/container/container.h"

namespace Gameplays {

/// What a step tells one hint layer: which things to wiggle, where the mascot stands.
struct AbstractTutorialSettings {
  virtual ~AbstractTutorialSettings() = default;
};

/// Steps, mini-games and layers hold the same settings, each for as long as it needs them.
using SharedTutorialSettings = std::shared_ptr<const AbstractTutorialSettings>;

/// One kind of hint of the mini-games.
class ITutorialLayer {
 public:
  virtual ~ITutorialLayer() = default;
  /// The class of the settings that it takes.
  virtual std::type_index SettingsType() const = 0;
  virtual void SetSettings(SharedTutorialSettings settings) = 0;
  virtual void ResetSettings() = 0;
  virtual void Update(float deltaTime) = 0;
  /// The child did something: the hint stops, and the wait starts over.
  virtual void Interrupt() = 0;
  /// The child is done with this thing, and not yet with the others.
  virtual void Forget([[maybe_unused]] const engine::SceneObject& thing) {}
};

/// Waits from the moment it gets its settings, then plays its hint until it is interrupted.
template <class T>
class AbstractTutorialLayer : public engine::Service, public ITutorialLayer {
 public:
  using Interfaces = engine::Contracts<ITutorialLayer>;

  std::type_index SettingsType() const override { return typeid(T); }

  /// A hint that plays goes on.
  void SetSettings(SharedTutorialSettings settings) override {
    std::shared_ptr<const T> own = std::dynamic_pointer_cast<const T>(settings);
    if (settings && !own) throw std::invalid_argument("these settings are for another hint layer");
    _passedTime = 0;
    _settings = std::move(own);
  }

  void ResetSettings() override {
    _passedTime = 0;
    _settings.reset();
  }

  void Update(float deltaTime) override {
    if (_isActive || !HasHint()) return;
    _passedTime += deltaTime;
    if (_passedTime <= WaitBeforeHint()) return;
    _isActive = true;
    ActivateInner();
  }

  void Interrupt() override {
    _passedTime = 0;
    if (std::exchange(_isActive, false)) DeactivateInner();
  }

  /// Whether its settings allow a hint, and whether that plays now.
  bool HasHint() const { return _settings && AvailableToShow(); }
  bool IsPlaying() const { return _isActive; }
  const T* Settings() const { return _settings.get(); }

 protected:
  virtual float WaitBeforeHint() const = 0;  // seconds
  virtual bool AvailableToShow() const = 0;
  virtual void ActivateInner() = 0;
  virtual void DeactivateInner() = 0;

  std::shared_ptr<const T> _settings;

 private:
  float _passedTime = 0;
  bool _isActive = false;
};

}  // namespace Gameplays
