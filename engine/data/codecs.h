/*
 * Turns class members into data and back, and builds the Type that says how. REFLECT defines
 * StaticType, whose first call has TypeAccess::Make fill a Type: base, name, factory and hooks,
 * then Describe, which hands the listed members to TypeBuilder. That stores lambdas around
 * Codec<M>::Read, Write and Inject for a field, and around a call with FromArgument for a method.
 * A record's codec passes its address on together with its Type, whose fields lead back to codecs,
 * so nested values recurse. A codec offers just the directions its type supports, and requires
 * checks find out which.
 */
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/container/services.h"
#include "engine/core/curve.h"
#include "engine/core/gradient.h"
#include "engine/core/math.h"
#include "engine/core/names.h"
#include "engine/data/clone_map.h"
#include "engine/data/enumeration.h"
#include "engine/data/reading.h"
#include "engine/data/reflect.h"
#include "engine/data/writing.h"
#include "engine/objects/component.h"
#include "engine/objects/layers.h"

// Serialization: how members are read from data and written to it, by their type. A source file that says REFLECT
// includes this.
//
// in data                          member
// 1.5, true, "text"                numbers, bool, std::string
// [1, 2, 3]; "#ff8800", [1, 0.5, 0]  vec2..vec4 (one number fills all); Color
// [[0, 1], [0.5, 2], [1, 0]]       Curve: [time, value], and after them a slope, or one on each side
// {"colors": [[0, "#ffffff"]], "alphas": [[0, 1], [1, 0]]}   Gradient: each with its time before it
// "Member", "One, Two"             enumerations (several names are joined as flags)
// "Table/Plate"                    Ref to a scene object, or to its component of that class or interface
// "food/bun"                       Ref to an asset by file; or the asset itself, written in place
// {"type": "Kitchen.Delay", ...}   std::unique_ptr to a plain object of that class
// {...}                            a record; std::map with text or enumeration keys
// [...]                            std::vector of any of these
// "Panel:Open(true)"               Operation: a method of an object, see operation.h

namespace engine {

// Declares a codec that both reads and writes. A full specialization is chosen before the
// constrained templates below, so bool gets this one although it is arithmetic too.
#define ENGINE_CODEC(TYPE)                                             \
  template <>                                                          \
  struct Codec<TYPE> {                                                 \
    static void Read(TYPE& into, const Value& from, Reading& reading); \
    static void Write(const TYPE& from, Writing& writing);             \
  };
ENGINE_CODEC(bool)
ENGINE_CODEC(std::string)
ENGINE_CODEC(vec2)
ENGINE_CODEC(ivec2)
ENGINE_CODEC(vec3)
ENGINE_CODEC(vec4)
ENGINE_CODEC(quat)  // as Euler angles
ENGINE_CODEC(Color)
ENGINE_CODEC(Rect)  // [x, y, width, height]
ENGINE_CODEC(LayerMask)
#undef ENGINE_CODEC

template <>
struct Codec<Curve> {
  // With no Write here, the check in AddMember leaves field.write null, so such a member is read
  // but not written out.
  static void Read(Curve& into, const Value& from, Reading& reading);
};
template <>
struct Codec<Gradient> {
  static void Read(Gradient& into, const Value& from, Reading& reading);
};

// Classes derived from Object are kept out, so that they aren't read in place as plain values:
// members reach them through Ref or std::unique_ptr.
template <class T>
concept Record = !std::is_base_of_v<Object, T> && requires {
  T::StaticType();
};

// AddMember asks this to decide on field.inject, and the containers below ask it of their
// elements, so a vector of plain numbers has no Inject.
template <class T>
concept Injects = requires(T& member, Injection& injection) {
  Codec<T>::Inject(member, injection);
};

template <class T>
requires(std::is_arithmetic_v<T>) struct Codec<T> {
  static void Read(T& into, const Value& from, Reading& reading) {
    if constexpr (std::is_floating_point_v<T>) {
      // The member's present value goes along as the second argument, which is how a default set
      // in the class reaches Reading.
      into = static_cast<T>(reading.Number(from, into));
    } else {
      into = static_cast<T>(reading.Integer(from, into));
    }
  }
  static void Write(const T& from, Writing& writing) {
    // A float isn't widened on the way: 0.1f as a double is 0.10000000149011612.
    if constexpr (std::is_same_v<T, float>) {
      writing.Float(from);
    } else if constexpr (std::is_same_v<T, double>) {
      writing.Number(from);
    } else {
      writing.Integer(static_cast<long long>(from));
    }
  }
};

template <NamedEnum T>
struct Codec<T> {
  static void Read(T& into, const Value& from, Reading& reading) {
    // The argument of NamesOf only selects the overload by its type; the value in it plays no
    // part.
    into = static_cast<T>(reading.Enumeration(from, NamesOf(into), static_cast<int>(into)));
  }
  static void Write(const T& from, Writing& writing) { writing.Enumeration(NamesOf(from), static_cast<int>(from)); }
};

template <Record T>
struct Codec<T> {
  // The address is passed untyped and must be that of a T exactly, as TypeBuilder::Self casts it
  // straight back to one.
  static void Read(T& into, const Value& from, Reading& reading) { reading.Fields(&into, TypeOf<T>(), from); }
  static void Write(const T& from, Writing& writing) { writing.Fields(&from, TypeOf<T>()); }
  static void Inject(T& into, Injection& injection) { TypeOf<T>().Inject(&into, injection); }
};

template <class T>
struct Codec<Ref<T>> {
  static void Read(Ref<T>& into, const Value& from, Reading& reading) {
    if constexpr (std::is_base_of_v<Asset, T>) {
      // The static_cast relies on FindAsset keeping to the type it is asked for; nothing here
      // checks it again.
      into = static_cast<T*>(reading.FindAsset(from, TypeOf<T>()));
    } else if constexpr (std::is_same_v<T, SceneObject>) {
      into = reading.FindObject(from);
    } else {
      // The test is a dynamic_cast, so T may be an interface that has no Type of its own. The cast
      // is repeated on the result to get from the found component to its T part.
      into = dynamic_cast<T*>(reading.FindComponent(
          from, [](Object* candidate) { return dynamic_cast<T*>(candidate) != nullptr; }, typeid(T).name()));
    }
  }
};

template <class T>
struct Codec<std::unique_ptr<T>> {
  static void Read(std::unique_ptr<T>& into, const Value& from, Reading& reading) {
    const Type* usual = nullptr;
    // For a T without StaticType, such as an interface, usual stays null.
    if constexpr (requires { T::StaticType(); }) usual = &TypeOf<T>();
    std::unique_ptr<Object> made = reading.Create(from, usual);
    // Ownership moves only after the cast has succeeded. If the object doesn't fit, made still
    // owns it and destroys it on return, and the member ends up empty, as it does when nothing was
    // made. The pointer stored is the cast one, since the T part needn't be at the address of the
    // Object part.
    T* fits = dynamic_cast<T*>(made.get());
    if (made && !fits) reading.Warn(from, "is of a class that doesn't fit here");
    if (fits) (void)made.release();
    into.reset(fits);
  }
  static void Write(const std::unique_ptr<T>& from, Writing& writing) {
    if constexpr (std::is_base_of_v<Object, T>) {
      writing.Polymorphic(from.get(), &TypeOf<T>());
    } else {
      // An interface is no Object by its static type, so the cast crosses over to the Object part
      // at run time.
      writing.Polymorphic(dynamic_cast<const Object*>(from.get()), nullptr);
    }
  }
  static void Inject(std::unique_ptr<T>& into, Injection& injection) {
    // Goes by the object's own type, not by T, so that members of derived classes get their
    // services too. The pointer handed on must be an Object*, because Self turns the void* back
    // into exactly that.
    if (Object* object = dynamic_cast<Object*>(into.get())) object->GetType().Inject(object, injection);
  }
};

template <class T>
struct Codec<std::vector<T>> {
  static void Read(std::vector<T>& into, const Value& from, Reading& reading) {
    // Clearing before resizing makes every element start from its default; resize alone would let
    // old elements show through where the data leaves something out.
    into.clear();
    into.resize(reading.ListSize(from));
    for (std::size_t i = 0; i < into.size(); ++i) {
      if constexpr (std::is_same_v<T, bool>) {
        // std::vector<bool> packs its elements and can't give out a bool&, so each goes through a
        // local.
        bool one = false;
        Codec<bool>::Read(one, from[i], reading);
        into[i] = one;
      } else {
        Codec<T>::Read(into[i], from[i], reading);
      }
    }
    // A deleter_type marks std::unique_ptr. Leaving out empty places shifts the rest: of three
    // entries whose second can't be made, the third ends up at index 1.
    if constexpr (requires { typename T::deleter_type; }) {
      // What can't be made is left out, as whoever goes through the list uses all of it. Of conditions that must all
      // hold, an empty place stays: it never holds.
      if constexpr (!requires { T::element_type::kIsCondition; }) std::erase(into, nullptr);
    }
  }
  // The constraint repeats what the body needs. Without it AddMember's check would accept the bare
  // declaration, and a vector of Curve would then fail to compile inside the body instead of just
  // having no Write.
  static void Write(const std::vector<T>& from, Writing& writing) requires requires(const T& one) {
    Codec<T>::Write(one, writing);
  }
  {
    writing.BeginList();
    for (const T& one : from) Codec<T>::Write(one, writing);
    writing.EndList();
  }
  static void Inject(std::vector<T>& into, Injection& injection) requires Injects<T> {
    for (T& one : into) Codec<T>::Inject(one, injection);
  }
};

template <class T>
struct Codec<std::optional<T>> {
  static void Read(std::optional<T>& into, const Value& from, Reading& reading) {
    if (from.IsNull()) {
      into.reset();
    } else {
      // emplace starts from a fresh T, so nothing of an earlier value is kept where the data is
      // silent.
      Codec<T>::Read(into.emplace(), from, reading);
    }
  }
  static void Write(const std::optional<T>& from, Writing& writing) {
    if (from) {
      Codec<T>::Write(*from, writing);
    } else {
      // An empty optional becomes null, which Read turns back into an empty one.
      writing.Null();
    }
  }
  static void Inject(std::optional<T>& into, Injection& injection) requires Injects<T> {
    if (into) Codec<T>::Inject(*into, injection);
  }
};

template <class K, class T>
struct Codec<std::map<K, T>> {
  static void Read(std::map<K, T>& into, const Value& from, Reading& reading) {
    into.clear();
    from.Each([&](std::string_view key, const Value& value) {
      if constexpr (NamedEnum<K>) {
        // The key is looked up before into[...] is touched, as indexing creates the entry: an
        // unknown name leaves a warning but no entry.
        if (const std::optional<K> member = EnumValue<K>(key)) {
          Codec<T>::Read(into[*member], value, reading);
        } else {
          reading.Warn(from, Concat("has the unknown key \"", key, "\""));
        }
      } else {
        Codec<T>::Read(into[K(key)], value, reading);
      }
    });
  }
  static void Write(const std::map<K, T>& from, Writing& writing) requires requires(const T& one) {
    Codec<T>::Write(one, writing);
  }
  {
    writing.BeginObject();
    // Entries come out in the map's order, text keys sorted and enumeration keys by value, not in
    // the order they were read.
    for (const auto& [key, value] : from) {
      if constexpr (NamedEnum<K>) {
        writing.Key(EnumName(key));
      } else {
        writing.Key(key);
      }
      Codec<T>::Write(value, writing);
    }
    writing.EndObject();
  }
  static void Inject(std::map<K, T>& into, Injection& injection) requires Injects<T> {
    for (auto& [key, value] : into) Codec<T>::Inject(value, injection);
  }
};

/// Services: the container fills them, data can't.
template <class T, ServiceId id>
struct Codec<Injected<T, id>> {
  // Having Inject but no Read satisfies the static_assert in AddMember and leaves field.read null.
  static void Inject(Injected<T, id>& into, Injection& injection) { into = injection.Service<T>(id.text); }
};
template <class T>
struct Codec<std::vector<Injected<T>>> {
  // More specialized than the vector codec above, which would only go through elements already
  // there. This one sets the length as well: one element for each service the container returns.
  static void Inject(std::vector<Injected<T>>& into, Injection& injection) {
    const std::vector<T*> all = injection.AllServices<T>();
    into.assign(all.begin(), all.end());
  }
};
template <class T, ServiceId id>
struct Codec<Optional<T, id>> {
  static void Inject(Optional<T, id>& into, Injection& injection) { into = injection.OptionalService<T>(id.text); }
};
template <class T>
struct Codec<Argument<T>> {
  static void Inject(Argument<T>& into, Injection& injection) { into.Set(injection.ArgumentOf<T>()); }
};

/// What a method's parameter of type P gets out of an argument given by data or by a clip event.
template <class P>
std::remove_cvref_t<P> FromArgument(const CallArgument& argument) {
  using T = std::remove_cvref_t<P>;
  // The order of these cases has to match TakesOf: that one decides which kind of argument is
  // supplied, this one takes it out again. std::get throws if the argument holds another kind.
  if constexpr (std::is_same_v<T, Action<>>) {
    return std::get<Action<>>(argument);
  } else if constexpr (std::is_same_v<T, std::string>) {
    return ArgumentText(argument);
  } else if constexpr (NamedEnum<T>) {
    const std::string text = ArgumentText(argument);
    const std::optional<T> member = EnumValue<T>(text);
    // Thrown before the method is entered, so a misspelt member name never reaches it as some
    // other value.
    if (!member) throw std::invalid_argument("\"" + text + "\" is no member of " + ReadableTypeName(typeid(T).name()));
    return *member;
  } else if constexpr (std::is_arithmetic_v<T>) {
    return static_cast<T>(ArgumentNumber(argument));
  } else if constexpr (std::is_constructible_v<T, const std::string&>) {  // what is known by a name
    return T(ArgumentText(argument));
  } else {
    Object* target = std::get<Ref<Object>>(argument).Get();
    if constexpr (std::is_pointer_v<T>) {
      // An object of another class arrives as null, so a method with a pointer parameter has to
      // expect that.
      return dynamic_cast<T>(target);
    } else {  // Ref<T>
      // T().Get() is never run: decltype only takes the pointer type that this Ref holds.
      return T(dynamic_cast<decltype(T().Get())>(target));
    }
  }
}

// Sorts a parameter type by what data must supply for it: float, std::string or an enumeration
// give Constant, a pointer to an object gives Reference. Operation matches on this to choose
// between overloads of one name.
template <class P>
constexpr Method::Takes TakesOf() {
  using T = std::remove_cvref_t<P>;
  if constexpr (std::is_same_v<T, Action<>>) {
    return Method::Takes::Completion;
  } else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T> || std::is_constructible_v<T, const std::string&>) {
    return Method::Takes::Constant;
  } else {
    return Method::Takes::Reference;
  }
}

/// The friend that reflected classes let in.
struct TypeAccess {
  template <class C, class Base>
  static const Type& Make() {
    // The static is filled once, on the first call. The Type is never deleted, so references to it
    // stay valid until the program ends, also while other statics are being destroyed.
    static const Type& type = Fill<C, Base>(*new Type);
    return type;
  }

 private:
  template <class C, class Base>
  static const Type& Fill(Type& type);
  template <class C>
  static unsigned HooksOf();
};

template <class C>
class TypeBuilder {
 public:
  explicit TypeBuilder(Type& type) : _type(type) {}

  // The member pointer is passed twice: as a template argument, so that the lambdas can use it
  // without capturing anything, and as a function argument, so that overload resolution tells
  // fields from methods and deduces their types.
  template <auto member>
  void Add(const char* name) {
    AddMember<member>(name, member);
  }

  // Undoes the conversion to void*. For classes derived from Object the pointer must have been an
  // Object*, for records a C*. Mixing them up gives a wrong address whenever Object isn't at the
  // very start of C.
  static C& Self(void* self) {
    if constexpr (std::is_base_of_v<Object, C>) {
      return static_cast<C&>(*static_cast<Object*>(self));
    } else {
      return *static_cast<C*>(self);
    }
  }

 private:
  // M B::* also matches a pointer to a method, with M a function type; the constraint leaves those
  // to the overloads below. B may be a base of C when the member is inherited, which is why access
  // goes through Self and C.
  template <auto member, class B, class M>
  requires(!std::is_function_v<M>) void AddMember(const char* name, M B::*) {
    Field field{name, nullptr, nullptr, nullptr};
    if constexpr (requires(M & m, const Value& value, Reading& reading) { Codec<M>::Read(m, value, reading); }) {
      // TypeOf for a nested record is reached only when the lambda runs, not while this Type is
      // being filled. So a record may hold a vector of itself without entering its own static
      // initializer again.
      field.read = [](void* self, const Value& from, Reading& reading) {
        Codec<M>::Read(Self(self).*member, from, reading);
      };
    }
    if constexpr (requires(const M& m, Writing& writing) { Codec<M>::Write(m, writing); }) {
      field.write = [](const void* self, Writing& writing) {
        // Self takes a plain void*, hence the const_cast; Write receives the member as const, so
        // nothing is changed through it.
        Codec<M>::Write(Self(const_cast<void*>(self)).*member, writing);
      };
    }
    if constexpr (Injects<M>) {
      field.inject = [](void* self, Injection& injection) { Codec<M>::Inject(Self(self).*member, injection); };
    }
    // Set for every field, also for services that data can't read. The copy goes through CloneMap,
    // so that references can be pointed at the clones.
    field.clone = [](void* self, const void* original, const CloneMap& clones) {
      clones.Copy(Self(self).*member, Self(const_cast<void*>(original)).*member);
    };
    // Being writable isn't enough: a member must be readable or injectable to be listed.
    static_assert(
        requires(M & m, const Value& v, Reading& r) { Codec<M>::Read(m, v, r); } || Injects<M>,
        "this member's type has no codec: see the list in codecs.h");
    _type._fields.push_back(std::move(field));
  }

  template <auto method, class B, class R, class... P>
  void AddMember(const char* name, R (B::*)(P...)) {
    AddMethod<method, P...>(name);
  }
  template <auto method, class B, class R, class... P>
  void AddMember(const char* name, R (B::*)(P...) const) {
    // A const method means two things: on an Object it is an operation like any other, on a record
    // it is a computed value that goes into the fields.
    if constexpr (std::is_base_of_v<Object, C>) {
      AddMethod<method, P...>(name);
    } else {
      AddResult<method, std::remove_cvref_t<R>>(name);
    }
  }
  /// What a record works out of its members is written beside them, and skipped when the text is read.
  template <auto method, class R>
  void AddResult(const char* name) {
    // The method is called anew at each write and its result is stored nowhere. It must take no
    // arguments, or the call in the lambda doesn't compile.
    _type._fields.push_back({name, [](void*, const Value&, Reading&) {},
                             [](const void* self, Writing& writing) {
                               Codec<R>::Write((Self(const_cast<void*>(self)).*method)(), writing);
                             },
                             nullptr});
  }
  template <auto method, class... P>
  void AddMethod(const char* name) {
    static_assert(sizeof...(P) <= 1, "data can call methods with one argument at most");
    if constexpr (sizeof...(P) == 0) {
      // The return value is dropped, so methods that return something can be listed too.
      _type._methods.push_back(
          {name, Method::Takes::Nothing, [](Object& self, const CallArgument&) { (Self(&self).*method)(); }});
    } else {
      _type._methods.push_back({name, TakesOf<P...>(), [](Object& self, const CallArgument& argument) {
                                  (Self(&self).*method)(FromArgument<P...>(argument));
                                }});
    }
  }

  Type& _type;
};

template <class C>
unsigned TypeAccess::HooksOf() {
  // Collects one bit for each hook that C or a class between it and Component declares.
  unsigned hooks = 0;
// Naming an inherited method through C gives a pointer to a member of the class that declares it.
// If nothing below Component declares OnUpdate, &C::OnUpdate is a void (Component::*)() and the
// bit stays clear; otherwise the class in the type differs and 1 << Hook::Update is set. The
// arguments must match Component's declaration, or the bit would be set for everyone.
#define ENGINE_HOOK(NAME, ...)                                                             \
  if constexpr (!std::is_same_v<decltype(&C::On##NAME), void (Component::*)(__VA_ARGS__)>) \
    hooks |= 1u << static_cast<int>(Hook::NAME);
  ENGINE_HOOK(Start)
  ENGINE_HOOK(FixedUpdate)
  ENGINE_HOOK(Update)
  ENGINE_HOOK(LateUpdate)
  ENGINE_HOOK(Pause, bool)
  ENGINE_HOOK(Rendered, Camera*)
#undef ENGINE_HOOK
  return hooks;
}

template <class C, class Base>
const Type& TypeAccess::Fill(Type& type) {
  if constexpr (!std::is_same_v<Base, void>) {
    static_assert(std::is_base_of_v<Base, C>);
    // Only a pointer to the base is kept; its members aren't copied, so a search has to follow
    // Base().
    type._base = &TypeOf<Base>();
  }
  type._name = ReadableTypeName(typeid(C).name());
  if constexpr (std::is_base_of_v<Object, C> && std::is_default_constructible_v<C> && !std::is_abstract_v<C>) {
    // The caller owns the new object. Abstract classes and those that need constructor arguments
    // keep no factory.
    type._create = []() -> Object* { return new C; };
  }
  if constexpr (requires(C & c) { c.OnInjected(); }) {
    type._afterInjection = [](void* self) { TypeBuilder<C>::Self(self).OnInjected(); };
  }
  if constexpr (std::is_base_of_v<Component, C>) {
    type._hooks = HooksOf<C>();
    type._order = C::kOrder;
  }
  if constexpr (std::is_base_of_v<Asset, C>) {
    if constexpr (requires { C::kKept; }) type._kept = C::kKept;
    type._endings = {".json"};
    // kEndings replaces the default rather than adding to it: an asset class that wants .json
    // besides its own endings must list it.
    if constexpr (requires { C::kEndings; }) type._endings.assign(std::begin(C::kEndings), std::end(C::kEndings));
  }
  TypeBuilder<C> builder(type);
  C::Describe(builder);
  return type;
}

}  // namespace engine

// An entry in parentheses picks one overload of a method by its argument: (PlaySfx, std::string), or (PlaySfx) for
// none.
#define ENGINE_MEMBER(ENTRY) ENGINE_JOIN(ENGINE_MEMBER_, ENGINE_IN_PARENTHESES(ENTRY))(ENTRY)
// Self is looked up inside Describe, so the class has to provide that name for itself.
#define ENGINE_MEMBER_0(NAME) type.template Add<&Self::NAME>(#NAME);
// The entry's own parentheses become those of the macro call: (PlaySfx, std::string) turns into
// ENGINE_OVERLOAD (PlaySfx, std::string).
#define ENGINE_MEMBER_1(ENTRY) ENGINE_OVERLOAD ENTRY
// The cast selects among overloads, and only among those that return void and aren't const. Both
// overloads are added under the same name and are told apart by what they take.
#define ENGINE_OVERLOAD(NAME, ...) type.template Add<static_cast<void (Self::*)(__VA_ARGS__)>(&Self::NAME)>(#NAME);
// Gives 1 for (PlaySfx), where ENGINE_PROBE is called and leaves "~, 1, 0", whose second item is
// 1. For a plain _value the probe isn't called, and the second item of "ENGINE_PROBE _value, 0" is
// 0.
#define ENGINE_IN_PARENTHESES(ENTRY) ENGINE_SECOND(ENGINE_PROBE ENTRY, 0)
#define ENGINE_PROBE(...) ~, 1
// The extra step lets the probe's "~, 1" expand and split at its comma before SECOND_OF counts its
// arguments. The added 0 keeps its variadic part from being empty.
#define ENGINE_SECOND(...) ENGINE_SECOND_OF(__VA_ARGS__, 0)
#define ENGINE_SECOND_OF(FIRST, SECOND, ...) SECOND

/// In the source file of a class with REFLECTED: its base class (void for a record) and the members that data files
/// know: fields to read, services to fill in, methods to call.
#define REFLECT(CLASS, BASE, ...)                                                 \
  const ::engine::Type& CLASS::StaticType() {                                     \
    return ::engine::TypeAccess::Make<CLASS, BASE>();                             \
  }                                                                               \
  void CLASS::Describe([[maybe_unused]] ::engine::TypeBuilder<CLASS>& type) {     \
    ENGINE_EACH(ENGINE_MEMBER, __VA_ARGS__)                                       \
  }                                                                               \
  [[maybe_unused]] static const bool ENGINE_JOIN(engineRegistered, __COUNTER__) = \
      ::engine::Type::Register(typeid(CLASS), &CLASS::StaticType);

/// The same for a class template, in its header:  REFLECT_TEMPLATE((template <class T>), (StepData<T>), (Step), _value)
#define REFLECT_TEMPLATE(TEMPLATE, CLASS, BASE, ...)                           \
  ENGINE_BARE TEMPLATE const ::engine::Type& ENGINE_BARE CLASS::StaticType() { \
    return ::engine::TypeAccess::Make<ENGINE_BARE CLASS, ENGINE_BARE BASE>();  \
  }                                                                            \
  ENGINE_BARE TEMPLATE void ENGINE_BARE CLASS::Describe(                       \
      [[maybe_unused]] ::engine::TypeBuilder<ENGINE_BARE CLASS>& type) {       \
    ENGINE_EACH(ENGINE_MEMBER, __VA_ARGS__)                                    \
  }
// Takes off the parentheses that let something with commas, such as (template <class K, class T>),
// pass as one macro argument.
#define ENGINE_BARE(...) __VA_ARGS__
