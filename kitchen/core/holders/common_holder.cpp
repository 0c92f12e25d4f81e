/*
 * Reflects the three cast references and includes the full cast types, which the header only
 * declares ahead.
 */
#include "kitchen/core/holders/common_holder.h"

#include "engine/data/codecs.h"
#include "kitchen/core/cast/chef.h"
#include "kitchen/core/cast/grabber.h"
#include "kitchen/core/cast/watcher.h"

namespace Kitchen {

REFLECT(CommonHolder, Component, _grabber, _watcher, _chef)

}  // namespace Kitchen
