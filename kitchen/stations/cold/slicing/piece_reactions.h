#pragma once

#include <deque>
#include <optional>

#include "app/product_id.h"
#include "engine/container/container.h"
#include "engine/objects/scene_object.h"

namespace engine {
class Animator;
}
namespace Sound {
class CuttingPiecesCinemaSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

// What a piece does while it is cut, after the cut, and when it falls. Data chooses them for each piece.

namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema {

class CuttingPiecesCinemaKnife;

/// What a piece does while the knife passes through it.
class ICuttingReaction : public engine::DataObject {
  REFLECTED(ICuttingReaction)
 public:
  virtual void Init(CuttingPiecesCinemaKnife& knife, engine::Container& container) = 0;
  virtual void Enable() = 0;
  virtual void Disable() = 0;
};

/// Soft food leans the way the knife moves in it, by its animator's "f_knifeMovement".
class KnifeCuttingReaction : public ICuttingReaction, public engine::ITickable {
  REFLECTED(KnifeCuttingReaction)
 public:
  void Init(CuttingPiecesCinemaKnife& knife, engine::Container& container) override;
  void Enable() override { _isAvaliable = true; }
  void Disable() override { _isAvaliable = false; }
  void Tick() override;

 private:
  engine::Ref<engine::SceneObject> _productTopWp;  // above it the knife doesn't touch
  engine::Ref<engine::Animator> _reactionAnimator;

  engine::Ref<CuttingPiecesCinemaKnife> _knife;
  std::optional<float> _previousKnifeZ;
  std::deque<float> _speedQueue;  // a moving average
  bool _isAvaliable = false;
};

class OneSidedSoundCuttingReaction : public ICuttingReaction {
  REFLECTED(OneSidedSoundCuttingReaction)
 public:
  void Init(CuttingPiecesCinemaKnife&, engine::Container&) override {}
  void Enable() override;
  void Disable() override;

 private:
  ProductId _soundsProductId = ProductId::Unknown;  // Unknown: the one that the player has
  engine::Ref<Sound::CuttingPiecesCinemaSFXPlayer> _player;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
};

/// Shows nothing.
class ParticlesCuttingReaction : public ICuttingReaction {
  REFLECTED(ParticlesCuttingReaction)
 public:
  void Init(CuttingPiecesCinemaKnife&, engine::Container&) override {}
  void Enable() override {}
  void Disable() override {}
};

class IAfterCuttingReaction : public engine::DataObject {
  REFLECTED(IAfterCuttingReaction)
 public:
  virtual void ReacteBeingCutted(CuttingPiecesCinemaKnife& knife, engine::Action<> onComplete) = 0;
};

/// The uncut model gives way to the piece and what is left.
class MeatAfterCuttingReaction : public IAfterCuttingReaction {
  REFLECTED(MeatAfterCuttingReaction)
 public:
  void ReacteBeingCutted(CuttingPiecesCinemaKnife& knife, engine::Action<> onComplete) override;

 private:
  engine::Ref<engine::SceneObject> _meatMainObject, _meatCuttedMainObject, _meatPiece;
};

/// The knife pushes the piece over a target, at its own height.
class ShiftAfterCuttingReaction : public IAfterCuttingReaction {
  REFLECTED(ShiftAfterCuttingReaction)
 public:
  void ReacteBeingCutted(CuttingPiecesCinemaKnife& knife, engine::Action<> onComplete) override;

 private:
  engine::Ref<engine::SceneObject> _pieceRoot, _target;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
};

class IFallReaction : public engine::DataObject {
  REFLECTED(IFallReaction)
 public:
  virtual void Fall() = 0;
};

/// Lets the piece fall by its animator's trigger "t_fall".
class AnimatorFallReaction : public IFallReaction {
  REFLECTED(AnimatorFallReaction)
 public:
  void Fall() override;

 private:
  engine::Ref<engine::Animator> _animator;
};

/// Moves to a target, then tips over to lie as that does.
class TweenFallReaction : public IFallReaction {
  REFLECTED(TweenFallReaction)
 public:
  void Fall() override;

 private:
  engine::Ref<engine::SceneObject> _root, _target;
};

/// A thick piece stays standing.
class MeatFallReaction : public IFallReaction {
  REFLECTED(MeatFallReaction)
 public:
  void Fall() override {}
};

}  // namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema
