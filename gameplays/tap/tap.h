#pragma once

#include <memory>
#include <vector>

#include "engine/objects/scene_object.h"

namespace Gameplays::Tap {

/// A goal that taps reach. Once completed it stays so.
class Tap {
 public:
  virtual ~Tap() = default;

  virtual bool IsGroupTap() const { return false; }
  bool IsCompleted() const { return _isCompleted; }
  /// A finger came down at this point of what the camera shows.
  virtual void CheckTap(const engine::Camera& camera, const engine::vec2& position) = 0;
  /// Leaves the colliders of its objects on when `isHard`, and off otherwise.
  void Dispose(bool isHard) { SetColliderState(isHard); }
  virtual void SetColliderState([[maybe_unused]] bool value) {}

 protected:
  bool _isCompleted = false;
};

using Taps = std::vector<std::shared_ptr<Tap>>;

/// So many taps on one object.
class ObjectTap : public Tap {
 public:
  ObjectTap(engine::Ref<engine::SceneObject> targetObject, int requiredTapCount);
  void CheckTap(const engine::Camera& camera, const engine::vec2& position) override;
  void SetColliderState(bool value) override;

 private:
  engine::Ref<engine::SceneObject> _targetObject;
  engine::Ref<engine::Collider> _targetCollider;
  int _requiredTapCount;
  int _currentTapCount = 0;
};

/// One tap anywhere.
class ScreenTap : public Tap {
 public:
  void CheckTap(const engine::Camera& camera, const engine::vec2& position) override;

 protected:
  virtual void OnTapSuccess(const engine::vec2& position);
};

/// Several goals in any order; one tap may count for more than one of them.
class GroupTap : public Tap {
 public:
  explicit GroupTap(Taps taps) : _taps(std::move(taps)) {}
  bool IsGroupTap() const override { return true; }
  void CheckTap(const engine::Camera& camera, const engine::vec2& position) override;
  void SetColliderState(bool value) override;

 private:
  Taps _taps;
};

/// Several goals one after another.
class TapSequence : public Tap {
 public:
  /// A manual one moves on only by SwitchToNextTap.
  TapSequence(Taps taps, bool isManualSwitch) : _taps(std::move(taps)), _isManualSwitch(isManualSwitch) {}
  void CheckTap(const engine::Camera& camera, const engine::vec2& position) override;
  void SetColliderState(bool value) override;
  /// Past the last goal, the sequence is complete.
  void SwitchToNextTap();

 private:
  Taps _taps;
  std::size_t _currentTapIndex = 0;
  bool _isManualSwitch;
};

// Goals as data writes them.

struct TargetTapInfo {
  REFLECTED_RECORD(TargetTapInfo)
  engine::Ref<engine::SceneObject> target;
  int TapCount = 1;
};

struct TargetTapGroup {
  REFLECTED_RECORD(TargetTapGroup)
  std::vector<TargetTapInfo> targetTapInfos;
  bool includeScreenTap = false;
};

/// The groups one after another.
std::shared_ptr<TapSequence> MakeTapSequence(const std::vector<TargetTapGroup>& groups, bool isManualSwitch);

}  // namespace Gameplays::Tap
