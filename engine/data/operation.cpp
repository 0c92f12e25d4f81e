/*
 * Binds text such as "Panel:SetState(true)" to a method of a scene object and runs it later. Read
 * splits the text, finds the object, and searches its components and then the object itself for a
 * method of that name taking the kind of argument given. The call operator runs what was found,
 * with a shared Completion for methods that report their own end.
 */
#include "engine/data/operation.h"

#include <nlohmann/json.hpp>

#include "engine/data/nearest_name.h"
#include "engine/tween/tween.h"

namespace engine {
namespace {

/// What somebody waits for: it comes once, also when whoever was to report it is gone or has dropped it.
class Completion {
 public:
  explicit Completion(const Action<>& done) : _done(done) {}
  // Each copy would have its own _called, and _done could come twice.
  Completion(const Completion&) = delete;
  ~Completion() {
    if (!_called) Tween::Call(0, _done);
  }
  void Call() {
    // The flag is set before _done runs, so a call from within it does nothing.
    if (!std::exchange(_called, true)) _done();
  }

 private:
  Action<> _done;
  bool _called = false;
};

}  // namespace

void Operation::operator()(const Action<>& done) const {
  Object* target = _target.Get();
  const auto place = [&] { return (target ? target->DebugName() : "") + ", " + (_method ? _method->name : ""); };
  if (TakesCompletion()) {
    const auto completion = std::make_shared<Completion>(done);
    // Copies of once share the completion. When the last is dropped uncalled, the destructor
    // reports instead.
    const Action<> once{target, [completion] { completion->Call(); }};
    // If the method had already called once before it failed, this second call has no effect.
    if (!Guarded([&] { _method->call(*target, once); }, place)) once();
    return;
  }
  // With the target gone the call is skipped, but done still comes.
  if (target) Guarded([&] { _method->call(*target, _argument); }, place);
  done();
}

void Operation::Retarget(const CloneMap& clones) {
  // The source is a temporary copy, as the same Ref is being written to.
  clones.Copy(_target, Ref<Object>(_target));
  if (auto* argument = std::get_if<Ref<Object>>(&_argument)) clones.Copy(*argument, Ref<Object>(*argument));
}

void Codec<Operation>::Read(Operation& into, const Value& from, Reading& reading) {
  const std::string_view text = from.Text();
  const std::size_t bracket = text.find('(');
  // Searching only before the bracket keeps a colon inside the argument from being taken for the
  // separator.
  const std::size_t colon = text.substr(0, bracket).rfind(':');
  if (colon == std::string_view::npos || (bracket != std::string_view::npos && !text.ends_with(')'))) {
    reading.Warn(from, "should be an operation such as \"Table/Knife:Cut\" or \"Panel:SetState(true)\"");
    return;
  }
  const nlohmann::json place = text.substr(0, colon);
  SceneObject* object = reading.FindObject(Value(&place));
  if (!object) return;

  CallArgument argument;
  std::string_view constant;
  // In "Panel:SetState(true)" the bracket is at 14 of 20 characters, so 20 - 14 - 2 = 4 are taken
  // from 15: "true".
  if (bracket != std::string_view::npos) constant = text.substr(bracket + 1, text.size() - bracket - 2);
  std::vector<Method::Takes> kinds{Method::Takes::Nothing, Method::Takes::Completion};
  if (constant == "...") {  // of two overloads, the one that calls back
    kinds = {Method::Takes::Completion};
  } else if (!constant.empty()) {
    const nlohmann::json parsed = nlohmann::json::parse(constant, nullptr, false);
    if (parsed.is_boolean()) {
      argument = parsed.get<bool>();
    } else if (parsed.is_number()) {
      argument = parsed.get<double>();
    } else {
      // Text that isn't valid JSON, such as an unquoted word, is taken as it stands.
      argument = parsed.is_string() ? parsed.get<std::string>() : std::string(constant);
    }
    // Constants are tried on all candidates before references are, so an overload taking text wins
    // over one taking an object.
    kinds = {Method::Takes::Constant, Method::Takes::Reference};
  }

  std::string_view name = text.substr(colon + 1, bracket == std::string_view::npos ? bracket : bracket - colon - 1);
  std::string_view owner;
  if (const std::size_t dot = name.rfind('.'); dot != std::string_view::npos) {
    owner = name.substr(0, dot);
    name = name.substr(dot + 1);
  }
  std::vector<Object*> candidates(object->Components().begin(), object->Components().end());
  // The object comes last, so a component's method goes before its own.
  candidates.push_back(object);
  for (const Method::Takes takes : kinds) {
    for (Object* candidate : candidates) {
      const Method* method = candidate->GetType().FindMethod(name, takes);
      // An empty owner fits every class, and "Knife" is enough for Kitchen.Knife.
      if (!method || !candidate->GetType().Name().ends_with(owner)) continue;
      if (takes == Method::Takes::Reference) {
        const nlohmann::json other = constant;
        SceneObject* found = reading.FindObject(Value(&other));
        argument = Ref<Object>(found);
      }
      into._target = candidate;
      into._method = method;
      into._argument = argument;
      return;
    }
  }
  std::vector<std::string> known;
  for (const Object* candidate : candidates) {
    for (const Type* type = &candidate->GetType(); type; type = type->Base()) {
      for (const Method& method : type->OwnMethods()) known.push_back(method.name);
    }
  }
  reading.Warn(from, Concat("names an operation that ", object->Path(), " doesn't have", DidYouMean(name, known)));
}

}  // namespace engine
