#pragma once

#include <functional>
#include <map>
#include <memory>
#include <typeindex>
#include <vector>

#include "engine/container/services.h"
#include "engine/data/assets.h"
#include "engine/data/reflect.h"
#include "engine/objects/scene_object.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"

namespace engine {

/// The base of services: plain objects that live in a container and have their members filled by it.
class Service : public Object {
  REFLECTED(Service)
};

// Hooks of services. All services that have one are made at the start of their container, and called in ascending
// order number (SetOrder), then in the order of their binding.
class IInitializable {
 public:
  virtual ~IInitializable() = default;
  virtual void Initialize() = 0;
};
class ITickable {
 public:
  virtual ~ITickable() = default;
  virtual void Tick() = 0;
};
class ILateTickable {
 public:
  virtual ~ILateTickable() = default;
  virtual void LateTick() = 0;
};
class IDisposable {
 public:
  virtual ~IDisposable() = default;
  virtual void Dispose() = 0;
};

/// The interfaces under which BindInterfaces offers a class:  using Interfaces = engine::Contracts<ISound, ITickable>;
template <class... I>
struct Contracts {};

/// Makes each service once and fills objects with the services they ask for. A scene's container falls back on the
/// process's one.
///
///     container.Bind<SavesService>();                                  // as its own class
///     container.BindInterfaces<OrderService>();                        // as what its `Interfaces` lists
///     container.BindInterfacesAndSelf<SoundManager>().Eager();
///     container.Bind<BackButton>().Id("BackButton").From(button);      // an object that exists already
///     container.Bind<DebugPanel>().FromTemplate("DebugPanel");         // a component of a new object
///
/// A member of type Injected<Container> gets the container that fills it.
class Container : public Tracked {
 public:
  class Binding;

  explicit Container(Container* parent = nullptr);
  ~Container() override;

  template <class T>
  Binding Bind();
  template <class T>
  Binding BindInterfaces();
  template <class T>
  Binding BindInterfacesAndSelf();
  /// Offers T under the interface I alone.
  template <class I, class T>
  Binding BindTo();
  /// Offers an object that exists already under its own class, whatever class the caller knows it by.
  void BindOwnClass(Object& instance);

  /// Hooks of T run at this place; scenes inherit it. Smaller comes first, 0 is usual.
  template <class T>
  void SetOrder(int order) {
    _orders[typeid(T)] = order;
  }

  /// The service, made if need be. Throws when there is none.
  template <class T>
  T* Resolve(std::string_view id = {}) {
    return static_cast<T*>(Find(typeid(T), id, false));
  }
  template <class T>
  T* TryResolve(std::string_view id = {}) {
    return static_cast<T*>(Find(typeid(T), id, true));
  }
  template <class T>
  std::vector<T*> ResolveAll() {
    return Injection(*this, {}).AllServices<T>();
  }
  template <class T>
  bool Has(std::string_view id = {}) const {
    return HasContract(typeid(T), id);
  }

  /// Fills in the services of an object that exists: a component, an asset, a plain object.
  void Inject(Object& object, const Arguments& arguments = {});
  /// The same for all components of an object and its descendants.
  void InjectAll(SceneObject& root, const Arguments& arguments = {});

  /// A new plain object or service that nobody else gets.
  template <class T>
  std::unique_ptr<T> Create(const Arguments& arguments = {}) {
    auto made = std::make_unique<T>();
    Inject(*made, arguments);
    return made;
  }
  /// An instance of a template, injected before any of its hooks runs. Null when the template is null or no such file
  /// exists.
  SceneObject* Instantiate(const Template* source, SceneObject* parent = nullptr, const Arguments& arguments = {});
  SceneObject* Instantiate(std::string_view name, SceneObject* parent = nullptr, const Arguments& arguments = {});
  /// The component of a new instance; null (and no instance) when it has none.
  template <class T, class Source>
  T* Instantiate(const Source& source, SceneObject* parent = nullptr, const Arguments& arguments = {}) {
    SceneObject* made = Instantiate(source, parent, arguments);
    T* part = made ? made->GetInChildren<T>(true) : nullptr;
    if (!part) World::Destroy(made);
    return part;
  }
  template <class T>
  T* AddComponent(SceneObject& object, const Arguments& arguments = {}) {
    return static_cast<T*>(AddComponent(object, TypeOf<T>(), arguments));
  }
  Component* AddComponent(SceneObject& object, const Type& type, const Arguments& arguments = {});

  Assets& GetAssets() { return _assets; }
  Container* Parent() const { return _parent; }

  /// A plain object joins the ticks, after those of the services, until it leaves or is gone.
  void AddTick(Ref<ITickable> object) { _joined.push_back(object); }
  void RemoveTick(const ITickable* object) { std::erase(_joined, object); }

  // For the owner of the container, in this order.
  void MakeEager();  // after the last installer
  void Initialize();
  void Tick();
  void LateTick();
  void Dispose();

 private:
  friend class Injection;
  struct Provider;
  struct Contract {
    Provider* provider;
    void* (*as)(void* instance);
  };

  template <class T>
  Provider& AddProvider();
  template <class I, class T>
  void AddContract(Provider& provider);
  template <class T, class... I>
  void AddContracts(Provider& provider, Contracts<I...>) {
    (AddContract<I, T>(provider), ...);
  }

  void* Find(std::type_index contract, std::string_view id, bool optional);
  void FindAll(std::type_index contract, std::vector<void*>& all);
  bool HasContract(std::type_index contract, std::string_view id) const;
  void* InstanceOf(Provider& provider);
  void* MakeBare(Provider& provider, const std::string& objectName);
  int OrderOf(const Provider& provider) const;
  template <class Hook>
  std::vector<Ref<Hook>> Hooked(Ref<Hook> Provider::*hook) const;

  Container* _parent;
  Assets _assets;
  std::vector<std::unique_ptr<Provider>> _providers;
  std::map<std::type_index, std::vector<Contract>> _contracts;
  std::map<std::type_index, int> _orders;
  std::vector<Ref<ITickable>> _ticks, _joined;
  std::vector<Ref<ILateTickable>> _lateTicks;
};

/// One binding: how its instance comes about, and the instance.
struct Container::Provider {
  std::type_index type;
  std::string id;
  std::function<void*(Container&, Provider&)> make;
  void (*findHooks)(void* instance, Provider& provider) = nullptr;
  void* (*findPart)(SceneObject& object) = nullptr;
  const Type* component = nullptr;  // of a class that can be added to an object
  bool hasHooks = false;
  bool eager = false;
  Arguments arguments;
  void* instance = nullptr;
  bool making = false;
  std::unique_ptr<Object> owned;
  Object* given = nullptr;  // an instance from outside that still needs its services
  Ref<IInitializable> initializable;
  Ref<ITickable> tickable;
  Ref<ILateTickable> lateTickable;
  Ref<IDisposable> disposable;
  Life life;  // of the instance: a component may be destroyed before its container ends

  bool IsGone() const { return life.slot != 0 && !life.Alive(); }
};

/// Says more about a binding just made.
class Container::Binding {
 public:
  Binding(Container& container, Provider& provider) : _container(container), _provider(provider) {}

  Binding& Id(std::string id);
  /// Made after the last installer, not at first use.
  Binding& Eager() { return _provider.eager = true, *this; }
  Binding& With(Arguments arguments) { return _provider.arguments = std::move(arguments), *this; }
  /// An instance that exists already. It is not owned. Services are filled in at the start; components of the scene
  /// get theirs with all others.
  template <class T>
  Binding& From(T* instance) {
    _provider.instance = instance;
    _provider.findHooks(instance, _provider);
    if constexpr (std::is_base_of_v<Object, T> && !std::is_base_of_v<Component, T>) _provider.given = instance;
    return *this;
  }
  /// The component of a new instance of a template, or of a new empty object; both live as long as the container.
  /// When the template is missing or lacks the component, an empty object has to do.
  Binding& FromTemplate(std::string name);
  Binding& FromTemplate(Ref<Template> source);
  Binding& FromNewObject(std::string name);

 private:
  Container& _container;
  Provider& _provider;
};

/// Binds services, for the process or for one scene. Installers are components of the scene or of project.json.
class Installer : public Component {
  REFLECTED(Installer)
 public:
  virtual void InstallBindings(Container& container) = 0;
};

template <class T>
Container::Provider& Container::AddProvider() {
  Provider& provider = *_providers.emplace_back(std::make_unique<Provider>(Provider{typeid(T)}));
  provider.hasHooks = std::is_base_of_v<IInitializable, T> || std::is_base_of_v<ITickable, T> ||
                      std::is_base_of_v<ILateTickable, T> || std::is_base_of_v<IDisposable, T>;
  provider.findHooks = [](void* instance, Provider& p) {
    [[maybe_unused]] T* service = static_cast<T*>(instance);
    if constexpr (std::is_base_of_v<Tracked, T>) p.life = service->GetLife();
    if constexpr (std::is_base_of_v<IInitializable, T>) p.initializable = service;
    if constexpr (std::is_base_of_v<ITickable, T>) p.tickable = service;
    if constexpr (std::is_base_of_v<ILateTickable, T>) p.lateTickable = service;
    if constexpr (std::is_base_of_v<IDisposable, T>) p.disposable = service;
  };
  provider.findPart = [](SceneObject& object) -> void* { return object.GetInChildren<T>(true); };
  if constexpr (std::is_base_of_v<Component, T>) {
    provider.component = &TypeOf<T>();
  } else if constexpr (std::is_base_of_v<Object, T> && !std::is_abstract_v<T>) {
    provider.make = [](Container& container, Provider& p) -> void* {
      auto made = std::make_unique<T>();
      T* service = made.get();
      p.owned = std::move(made);
      p.instance = service;  // before it is filled: services may refer to each other in circles
      container.Inject(*service, p.arguments);
      return service;
    };
  }
  return provider;
}

template <class I, class T>
void Container::AddContract(Provider& provider) {
  static_assert(std::is_base_of_v<I, T>);
  _contracts[typeid(I)].push_back(
      {&provider, [](void* instance) -> void* { return static_cast<I*>(static_cast<T*>(instance)); }});
}

template <class T>
Container::Binding Container::Bind() {
  Provider& provider = AddProvider<T>();
  AddContract<T, T>(provider);
  return {*this, provider};
}
template <class T>
Container::Binding Container::BindInterfaces() {
  Provider& provider = AddProvider<T>();
  AddContracts<T>(provider, typename T::Interfaces());
  return {*this, provider};
}
template <class T>
Container::Binding Container::BindInterfacesAndSelf() {
  Provider& provider = AddProvider<T>();
  AddContract<T, T>(provider);
  AddContracts<T>(provider, typename T::Interfaces());
  return {*this, provider};
}
template <class I, class T>
Container::Binding Container::BindTo() {
  Provider& provider = AddProvider<T>();
  AddContract<I, T>(provider);
  return {*this, provider};
}

}  // namespace engine
