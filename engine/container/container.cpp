/*
 * Keeps the bindings of a process or a scene, makes their instances on demand and hands them to
 * objects that ask. A request goes by contract and id through the container's own bindings and
 * then to its parent; the binding found makes its instance once and keeps it. New objects are
 * built asleep, filled and only then woken, so their hooks find their services in place. The owner
 * drives the rest: after the installers it makes eager and hooked services, initializes them,
 * ticks them and disposes of them.
 */
#include "engine/container/container.h"

#include <stdexcept>

#include "engine/core/names.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"

namespace engine {

const Type& Service::StaticType() {
  return TypeAccess::Make<Service, Object>();
}
void Service::Describe(TypeBuilder<Service>&) {}

const Type& Installer::StaticType() {
  return TypeAccess::Make<Installer, Component>();
}
void Installer::Describe(TypeBuilder<Installer>&) {}

void ThrowMissingService(const char* type) {
  throw std::logic_error("the service " + ReadableTypeName(type) +
                         " is missing: it is not named in REFLECT, no installer binds it, or it is gone");
}

// Lets the object being filled reach the container that fills it, with that container's fallback
// on its parent.
void* Injection::Find(std::type_index contract, std::string_view id, bool optional) {
  return _container.Find(contract, id, optional);
}

std::vector<void*> Injection::FindAll(std::type_index contract) {
  std::vector<void*> all;
  _container.FindAll(contract, all);
  return all;
}

Container::Container(Container* parent) : _parent(parent), _assets(parent ? &parent->_assets : nullptr) {
  // Find answers for Container without this binding; HasContract and FindAll need it.
  Bind<Container>().From(this);  // for those who make or fill objects themselves
}

Container::~Container() {
  while (!_providers.empty()) _providers.pop_back();  // the newest first
}

// The key is the object's real class, so the address kept must be that of the whole object, which
// the cast to void* yields; a base's address may differ. No hooks and no lifetime are noted: the
// object isn't ticked, and it must stay alive as long as it can be asked for.
void Container::BindOwnClass(Object& instance) {
  Provider& provider = *_providers.emplace_back(std::make_unique<Provider>(Provider{typeid(instance)}));
  provider.instance = dynamic_cast<void*>(&instance);
  _contracts[typeid(instance)].push_back({&provider, [](void* whole) { return whole; }});
}

// The first living binding with exactly this id wins, in the order of binding; a request without
// an id doesn't match a named one. `optional` only covers a missing binding: one that exists but
// can't be made throws all the same.
void* Container::Find(std::type_index contract, std::string_view id, bool optional) {
  if (contract == typeid(Container)) return this;
  const auto found = _contracts.find(contract);
  if (found != _contracts.end()) {
    for (const Contract& one : found->second) {
      if (one.provider->id == id && !one.provider->IsGone()) return one.as(InstanceOf(*one.provider));
    }
  }
  // The parent makes the service with its own bindings, so a service of the process never gets one
  // of a scene this way.
  if (_parent) return _parent->Find(contract, id, optional);
  if (optional) return nullptr;
  throw std::runtime_error("needs the service " + ReadableTypeName(contract.name()) +
                           (id.empty() ? "" : " named \"" + std::string(id) + "\"") + ", which no installer binds");
}

// The parent's services come first, whatever their ids, and a scene's binding doesn't hide the
// parent's. Asking makes those that don't exist yet.
void Container::FindAll(std::type_index contract, std::vector<void*>& all) {
  if (_parent) _parent->FindAll(contract, all);
  const auto found = _contracts.find(contract);
  if (found == _contracts.end()) return;
  for (const Contract& one : found->second) {
    if (!one.provider->IsGone()) all.push_back(one.as(InstanceOf(*one.provider)));
  }
}

// Only looks and makes nothing, so true doesn't promise that the making will succeed.
bool Container::HasContract(std::type_index contract, std::string_view id) const {
  const auto found = _contracts.find(contract);
  if (found != _contracts.end()) {
    for (const Contract& one : found->second) {
      if (one.provider->id == id && !one.provider->IsGone()) return true;
    }
  }
  return _parent && _parent->HasContract(contract, id);
}

void* Container::InstanceOf(Provider& provider) {
  // Also answers while the instance is still being filled, if `make` has entered it early; that is
  // how circular references resolve.
  if (provider.instance) return provider.instance;
  const std::string name = ReadableTypeName(provider.type.name());
  if (!provider.make) throw std::runtime_error(name + " is bound, but not to anything that could make it");
  // Reached in a circle only when `make` hasn't entered the instance yet, so there is nothing to
  // hand out.
  if (provider.making) throw std::runtime_error(name + " needs itself before it exists");
  provider.making = true;
  void* made = nullptr;
  try {
    made = provider.make(*this, provider);
    if (!made && provider.component) {
      LogError(name, " is made bare: its template is missing, or lacks the component");
      made = MakeBare(provider, name);
    }
  } catch (...) {
    // Left set, the flag would make a later attempt look like a circle.
    provider.making = false;
    throw;
  }
  provider.making = false;
  // Replaces an early entry too, with null if the wanted part turned out to be missing.
  provider.instance = made;
  if (!made) {
    provider.make = nullptr;  // it would fail again for everybody who asks
    throw std::runtime_error(name + " could not be made: its template is missing, or lacks the component");
  }
  // Notes lifetime and hooks. Instances given by From don't pass here; From does this itself.
  provider.findHooks(made, provider);
  return made;
}

/// The service on a new object of its own; null when it is no component that could be added to one.
void* Container::MakeBare(Provider& provider, const std::string& objectName) {
  if (!provider.component) return nullptr;
  SceneObject* home = SceneObject::Create(objectName);
  if (!_parent) World::KeepAcrossScenes(home);  // the process's own ones outlive the scenes
  Component* component = home->AddAsleep(*provider.component);
  if (!component) return nullptr;
  provider.instance = provider.findPart(*home);  // before it is filled: services may refer to each other in circles
  Inject(*component, provider.arguments);
  component->Wake();
  return provider.instance;
}

// The nearest container that has an order for the class decides, so a scene can override the
// process; without any it is 0.
int Container::OrderOf(const Provider& provider) const {
  const auto found = _orders.find(provider.type);
  if (found != _orders.end()) return found->second;
  return _parent ? _parent->OrderOf(provider) : 0;
}

void Container::Inject(Object& object, const Arguments& arguments) {
  Injection injection(*this, arguments);
  object.GetType().Inject(&object, injection);
}

void Container::InjectAll(SceneObject& root, const Arguments& arguments) {
  // A copy, because filling a component can make services, and what runs then may change the
  // object's list. The children below are copied for the same reason.
  const std::vector<Component*> components(root.Components().begin(), root.Components().end());
  for (Component* component : components) Inject(*component, arguments);
  const std::vector<SceneObject*> children(root.Children().begin(), root.Children().end());
  for (SceneObject* child : children) InjectAll(*child, arguments);
}

// Null when there is no template or it has no node. No hook of the new objects has run yet; the
// caller fills and wakes them.
static SceneObject* BuildAsleep(Container& container, const Template* source, SceneObject* parent) {
  if (!source || !source->Node()) return nullptr;
  return BuildObjects({source->Node()}, source->AssetName(), parent, container.GetAssets()).front();
}

static void InjectAndWake(Container& container, SceneObject& made, const Arguments& arguments) {
  container.InjectAll(made, arguments);
  // Only a root made by the process's container is kept here; one with a parent shares the
  // parent's fate.
  if (!container.Parent() && !made.Parent()) World::KeepAcrossScenes(&made);
  made.Wake();
}

SceneObject* Container::Instantiate(const Template* source, SceneObject* parent, const Arguments& arguments) {
  SceneObject* made = BuildAsleep(*this, source, parent);
  if (made) InjectAndWake(*this, *made, arguments);
  return made;
}

SceneObject* Container::Instantiate(std::string_view name, SceneObject* parent, const Arguments& arguments) {
  return Instantiate(_assets.Load<Template>(name), parent, arguments);
}

// Filled between adding and waking, as with templates. Null when the object doesn't take a
// component of this type.
Component* Container::AddComponent(SceneObject& object, const Type& type, const Arguments& arguments) {
  Component* component = object.AddAsleep(type);
  if (!component) return nullptr;
  Inject(*component, arguments);
  component->Wake();
  return component;
}

void Container::MakeEager() {
  // Counted by index, as the list may grow and move; the providers themselves stay put behind
  // their pointers, so the reference below holds. Bindings added on the way get their turn too.
  for (std::size_t i = 0; i < _providers.size(); ++i) {  // making one may bind more
    Provider& provider = *_providers[i];
    if (provider.given) Inject(*provider.given, provider.arguments);
    // Services with hooks are made even if not marked eager, since Hooked can only find hooks of
    // existing instances.
    if (!provider.eager && !provider.hasHooks) continue;
    Guarded([&] { InstanceOf(provider); }, [] { return "while the services were made"; });
  }
}

/// Those services of the container that have a hook, in the order in which it is called.
template <class Hook>
std::vector<Ref<Hook>> Container::Hooked(Ref<Hook> Provider::*hook) const {
  std::vector<const Provider*> providers;
  for (const std::unique_ptr<Provider>& provider : _providers) {
    if ((*provider).*hook) providers.push_back(provider.get());
  }
  // Stable, so equal orders keep the order of binding: services bound with the orders 0, -5, 0 run
  // second, first and third.
  std::stable_sort(providers.begin(), providers.end(),
                   [this](const Provider* a, const Provider* b) { return OrderOf(*a) < OrderOf(*b); });
  std::vector<Ref<Hook>> hooks;
  for (const Provider* provider : providers) hooks.push_back(provider->*hook);
  return hooks;
}

template <class Hook>
static void CallAll(const std::vector<Ref<Hook>>& services, void (Hook::*method)(), const char* when) {
  for (const Ref<Hook>& service : services) {
    // Looked up just before the call, because an earlier service in the list may have destroyed
    // this one.
    Hook* hook = service.Get();
    if (hook) Guarded([&] { (hook->*method)(); }, [&] { return ReadableTypeName(typeid(*hook).name()) + when; });
  }
}

void Container::Initialize() {
  CallAll(Hooked(&Provider::initializable), &IInitializable::Initialize, ", when initialized");
  // Taken once, after the initializers, and not refreshed: a service made later doesn't join the
  // ticks.
  _ticks = Hooked(&Provider::tickable);
  _lateTicks = Hooked(&Provider::lateTickable);
}
void Container::Tick() {
  CallAll(_ticks, &ITickable::Tick, ", in its tick");
  // A copy, since a tick may add or remove objects. One that joins now is first called in the next
  // round; one that leaves is skipped at once through the check against the live list.
  const std::vector<Ref<ITickable>> joined = _joined;
  for (const Ref<ITickable>& object : joined) {
    const bool left = std::find(_joined.begin(), _joined.end(), object) == _joined.end();  // in this very round
    if (!left) CallAll<ITickable>({object}, &ITickable::Tick, ", in its tick");
  }
  std::erase_if(_joined, [](const Ref<ITickable>& object) { return !object; });
}
void Container::LateTick() {
  CallAll(_lateTicks, &ILateTickable::LateTick, ", in its late tick");
}
// Uses the same ascending order as Initialize, not the reverse. Instances stay until the container
// is destroyed, but its services get no more ticks.
void Container::Dispose() {
  CallAll(Hooked(&Provider::disposable), &IDisposable::Dispose, ", when disposed");
  _ticks.clear();
  _lateTicks.clear();
}

namespace {

/// The wanted part of a new instance; one that lacks it goes.
void* PartOf(SceneObject* made, void* (*findPart)(SceneObject&)) {
  void* part = made ? findPart(*made) : nullptr;
  if (made && !part) World::Destroy(made);
  return part;
}

}  // namespace

Container::Binding& Container::Binding::Id(std::string id) {
  _provider.id = std::move(id);
  return *this;
}

// The template is loaded when the service is made, not when it is bound. The instance becomes
// known only after the whole object is filled and awake, so nothing inside it may ask for this
// service meanwhile.
Container::Binding& Container::Binding::FromTemplate(std::string name) {
  _provider.make = [name](Container& container, Provider& provider) -> void* {
    SceneObject* made = container.Instantiate(name, nullptr, provider.arguments);
    return PartOf(made, provider.findPart);
  };
  return *this;
}

Container::Binding& Container::Binding::FromTemplate(Ref<Template> source) {
  _provider.make = [source](Container& container, Provider& provider) -> void* {
    SceneObject* made = BuildAsleep(container, source.Get(), nullptr);
    if (!made) return nullptr;
    provider.instance = provider.findPart(*made);  // before it is filled: its own children may ask for it
    InjectAndWake(container, *made, provider.arguments);
    // Looks for the part again, as the hooks that ran on waking may have changed the object.
    return PartOf(made, provider.findPart);
  };
  return *this;
}

// The name is given to the new object and isn't the id of the binding.
Container::Binding& Container::Binding::FromNewObject(std::string name) {
  _provider.make = [name](Container& container, Provider& provider) { return container.MakeBare(provider, name); };
  return *this;
}

}  // namespace engine
