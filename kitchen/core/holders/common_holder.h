/*
 * Gives the steps their grabber, watcher and chef through an interface, so that they needn't know
 * the component that stores them. Each getter returns a copy of one private reference.
 */
#pragma once

#include "engine/objects/component.h"

namespace Kitchen {

namespace SceneParts::Common {
class IChef;
class IGrabber;
class IWatcher;
}  // namespace SceneParts::Common

/// What the steps of all phases use.
class ICommonHolder {
 public:
  virtual ~ICommonHolder() = default;
  virtual engine::Ref<SceneParts::Common::IGrabber> Grabber() const = 0;
  virtual engine::Ref<SceneParts::Common::IWatcher> Watcher() const = 0;
  virtual engine::Ref<SceneParts::Common::IChef> Chef() const = 0;
};

// The fields are set from outside through reflection, not by a constructor, so a getter called
// earlier returns an empty reference.
class CommonHolder : public engine::Component, public ICommonHolder {
  REFLECTED(CommonHolder)
 public:
  engine::Ref<SceneParts::Common::IGrabber> Grabber() const override { return _grabber; }
  engine::Ref<SceneParts::Common::IWatcher> Watcher() const override { return _watcher; }
  engine::Ref<SceneParts::Common::IChef> Chef() const override { return _chef; }

 private:
  engine::Ref<SceneParts::Common::IGrabber> _grabber;
  engine::Ref<SceneParts::Common::IWatcher> _watcher;
  engine::Ref<SceneParts::Common::IChef> _chef;
};

}  // namespace Kitchen
