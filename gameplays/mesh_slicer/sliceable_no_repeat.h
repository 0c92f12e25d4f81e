#pragma once

#include <vector>

#include "engine/slicing/sliceable.h"

namespace Gameplays::MeshSlicer {

/// Numbers the gestures that slice, from 1 on, for the whole process.
class SliceIdProvider {
 public:
  static int GetNewSliceId() { return ++_sliceId; }

 private:
  inline static int _sliceId = 0;
};

/// Something that one gesture cuts once at most.
class ISliceableNoRepeat {
 public:
  virtual ~ISliceableNoRepeat() = default;
  /// A second request with the same id cuts nothing. The callback, which may be none, comes either way.
  virtual void Slice(const engine::Plane& plane, int sliceId, engine::Action<const engine::SliceResult&> callBack) = 0;
};

/// Food that one gesture cuts once at most: both halves remember the gestures that have cut it.
class SliceableNoRepeat : public engine::Sliceable, public ISliceableNoRepeat {
  REFLECTED(SliceableNoRepeat)
 public:
  void Slice(const engine::Plane& plane, int sliceId, engine::Action<const engine::SliceResult&> callBack) override;

 private:
  std::vector<int> _servedSliceIds;
};

}  // namespace Gameplays::MeshSlicer
