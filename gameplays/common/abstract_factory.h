#pragma once

#include "engine/container/container.h"

namespace Kitchen {

/// The base of what creates objects by the names of their templates.
class AbstractFactory : public engine::Service {
  REFLECTED(AbstractFactory)
 public:
  /// Null when there is no such template.
  engine::SceneObject* InstantiateTemplate(const std::string& path, engine::SceneObject* parent) const {
    return _container->Instantiate(path, parent);
  }
  template <class T>
  T* InstantiateTemplate(const std::string& path, engine::SceneObject* parent) const {
    return _container->Instantiate<T>(path, parent);
  }

 protected:
  engine::Injected<engine::Container> _container;
};

}  // namespace Kitchen
