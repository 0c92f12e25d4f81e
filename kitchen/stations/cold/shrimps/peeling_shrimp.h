#pragma once

#include "kitchen/stations/cold/shrimps/deveining.h"
#include "kitchen/stations/cold/shrimps/final_composition.h"
#include "kitchen/stations/cold/shrimps/shell_off.h"
#include "kitchen/stations/cold/shrimps/shrimp.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// Shrimps are cleaned on the board, one after another. It serves once: nothing puts the shells back.
class IPeelingShrimp {
 public:
  virtual ~IPeelingShrimp() = default;
  virtual engine::Ref<Shrimp> CurrentShrimp() const = 0;
  virtual engine::Ref<IShellOff> ShellOff() const = 0;
  virtual engine::Ref<IDeveining> Deveining() const = 0;
  virtual engine::Ref<IFinalComposition> FinalComposition() const = 0;
  /// Once the last shrimp has come onto the board.
  virtual bool IsCompleted() const = 0;

  /// The whole station appears around that spot, where its first shrimp lies already.
  virtual void Init(engine::Ref<engine::SceneObject> deckWp) = 0;
  /// The next shrimp becomes the current one.
  virtual void InitShrimp() = 0;
  /// It hops onto the board.
  virtual void PrepareShrimp(engine::Action<> endAnimationCallback) = 0;
  virtual void SetShrimpXRayState(bool state) = 0;
  virtual void Dispose() = 0;
};

class PeelingShrimp : public engine::Component, public IPeelingShrimp {
  REFLECTED(PeelingShrimp)
 public:
  engine::Ref<Shrimp> CurrentShrimp() const override { return _currentShrimp; }
  engine::Ref<IShellOff> ShellOff() const override { return _shellOff; }
  engine::Ref<IDeveining> Deveining() const override { return _deveining; }
  engine::Ref<IFinalComposition> FinalComposition() const override { return _finalComposition; }
  bool IsCompleted() const override { return !_shrimpsHolder->HasNewShrimp(_currentShrimpIndex); }

  void Init(engine::Ref<engine::SceneObject> deckWp) override;
  void InitShrimp() override { _currentShrimp = _shrimpsHolder->GetShrimp(_currentShrimpIndex); }
  void PrepareShrimp(engine::Action<> endAnimationCallback) override;
  void SetShrimpXRayState(bool state) override { _currentShrimp->SetXRayState(state); }
  void Dispose() override { Owner()->SetActive(false); }

 private:
  engine::Ref<IShrimpsHolder> _shrimpsHolder;
  engine::Ref<IShellOff> _shellOff;
  engine::Ref<IDeveining> _deveining;
  engine::Ref<IFinalComposition> _finalComposition;
  float _jumpPower = 0.5f;     // metres
  float _prepareDuration = 1;  // seconds
  engine::Ease _prepareEase = engine::Ease::InOutSine;

  engine::Ref<engine::SceneObject> _productWp;
  int _currentShrimpIndex = 0;
  engine::Ref<Shrimp> _currentShrimp;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
