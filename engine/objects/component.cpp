#include "engine/objects/component.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"

namespace engine {

REFLECT(Component, Object, SetEnabled)

std::string Component::Place() const {
  return (_owner ? _owner->Path() : "?") + " (" + GetType().Name() + ")";
}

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
  const Ref<Component> self(this);
  CreateOnce();
  if (self && _enabled && !_running && _owner->ActiveInHierarchy()) Start();
}

void Component::CreateOnce() {
  if (_created) return;
  _created = true;
  Guarded([this] { OnCreate(); }, [this] { return Place() + ", when created"; });
}

void Component::Start() {
  _running = true;
  World::Current().ComponentRuns(this);
  Guarded([this] { OnEnable(); }, [this] { return Place() + ", when enabled"; });
}

void Component::Stop() {
  _running = false;
  World::Current().ComponentStops(this);
  Guarded([this] { OnDisable(); }, [this] { return Place() + ", when disabled"; });
}

void Component::TellTriggerEnter(Collider* other) {
  Guarded([&] { OnTriggerEnter(other); }, [this] { return Place() + ", when a trigger was entered"; });
}
void Component::TellTriggerExit(Collider* other) {
  Guarded([&] { OnTriggerExit(other); }, [this] { return Place() + ", when a trigger was left"; });
}
void Component::TellCollisionEnter(const Collision& collision) {
  Guarded([&] { OnCollisionEnter(collision); }, [this] { return Place() + ", when it collided"; });
}
void Component::TellRendered(Camera* camera) {
  Guarded([&] { OnRendered(camera); }, [this] { return Place() + ", after a camera's picture"; });
}

}  // namespace engine
