/*
 * Lets a cut through only when its gesture is new to this object, and calls back with an empty
 * result otherwise.
 */
#include "gameplays/mesh_slicer/sliceable_no_repeat.h"

#include <algorithm>

#include "engine/data/codecs.h"

namespace Gameplays::MeshSlicer {

REFLECT(SliceableNoRepeat, engine::Sliceable, _servedSliceIds)

void SliceableNoRepeat::Slice(const engine::Plane& plane, int sliceId,
                              engine::Action<const engine::SliceResult&> callBack) {
  if (std::ranges::count(_servedSliceIds, sliceId)) return callBack({});
  // Noted before the cut, so the list already holds this id while the halves are made.
  _servedSliceIds.push_back(sliceId);
  callBack(Sliceable::Slice(plane));
}

}  // namespace Gameplays::MeshSlicer
