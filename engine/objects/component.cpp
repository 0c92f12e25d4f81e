/*
 * Takes a component through creation, running and stopping. Wake, SetEnabled and the owner's
 * changes of activity all end in CreateOnce, Start and Stop, which set their flag before the hook
 * runs, so a hook that calls back in finds the new state. Hooks run through Guarded, along with a
 * function that builds the text naming the component and the moment.
 */
#include "engine/objects/component.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"

namespace engine {

REFLECT(Component, Object, SetEnabled)

std::string Component::DebugName() const {
  return (_owner ? _owner->Path() : "?") + " (" + GetType().Name() + ")";
}

// Before creation only the flag changes, since OnEnable must not come ahead of OnCreate; Wake or
// the owner's EnableAll reads the flag later.
void Component::SetEnabled(bool enabled) {
  if (_enabled == enabled) return;
  _enabled = enabled;
  if (!enabled && _running) {
    Stop();
  } else if (enabled && _created && _owner->ActiveInHierarchy()) {
    Start();
  }
}

void Component::Wake() {
  if (!_owner->ActiveInHierarchy()) return;
  // OnCreate may end this component or switch its object off, so both are asked again before
  // Start.
  const Ref<Component> self(this);
  CreateOnce();
  if (self && _enabled && !_running && _owner->ActiveInHierarchy()) Start();
}

void Component::CreateOnce() {
  if (_created) return;
  _created = true;
  Guarded([this] { OnCreate(); }, [this] { return DebugName() + ", when created"; });
}

void Component::Start() {
  _running = true;
  World::Current().ComponentRuns(this);
  Guarded([this] { OnEnable(); }, [this] { return DebugName() + ", when enabled"; });
}

void Component::Stop() {
  _running = false;
  World::Current().ComponentStops(this);
  Guarded([this] { OnDisable(); }, [this] { return DebugName() + ", when disabled"; });
}

void Component::NotifyTriggerEnter(Collider* other) {
  Guarded([&] { OnTriggerEnter(other); }, [this] { return DebugName() + ", when a trigger was entered"; });
}
void Component::NotifyTriggerExit(Collider* other) {
  Guarded([&] { OnTriggerExit(other); }, [this] { return DebugName() + ", when a trigger was left"; });
}
void Component::NotifyCollisionEnter(const Collision& collision) {
  Guarded([&] { OnCollisionEnter(collision); }, [this] { return DebugName() + ", when it collided"; });
}
void Component::NotifyRendered(Camera* camera) {
  Guarded([&] { OnRendered(camera); }, [this] { return DebugName() + ", after a camera's picture"; });
}

}  // namespace engine
