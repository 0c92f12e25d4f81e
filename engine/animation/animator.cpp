/*
 * Runs a state machine of clips on an object and what lies below it. Update takes transitions and
 * spends the frame's time in Advance, builds the pose in Show and only then calls the clip events
 * that fell due. Prepare has to succeed first: it makes the pose and fills the parameters, on
 * which State, NumberOr and Clips rely. The animators that are switched on share one list, walked
 * once a frame; switching one off only nulls its entry, so that the walk isn't disturbed.
 */
#include "engine/animation/animator.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <set>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "engine/frame/frame.h"

namespace engine {
namespace {

constexpr float kTolerance = 1e-5f;  // frame times are sums of fractions

std::vector<std::string>& ParameterNames() {
  static std::vector<std::string> names;
  return names;
}

/// All animators that are switched on; null where one was switched off.
std::vector<Animator*>& Running() {
  static std::vector<Animator*> running;
  return running;
}

bool HasShaderValue(const Renderer& renderer, ShaderValueId id) {
  for (int i = 0; i < std::max(renderer.MaterialCount(), 1); ++i) {
    if (renderer.SharedMaterial(i).GetShader().HasValue(id)) return true;
  }
  return false;
}

}  // namespace

REFLECT(Animator, Component, _controller, SetTrigger)

AnimatorParameter::AnimatorParameter(std::string_view name) {
  static std::map<std::string, int, std::less<>> ids;
  const auto known = ids.find(name);
  if (known != ids.end()) {
    id = known->second;
    return;
  }
  // Ids count up from 0 with the map's size, so an id is also the name's index in
  // ParameterNames(); the two have to grow together.
  id = static_cast<int>(ids.size());
  ids.emplace(name, id);
  ParameterNames().emplace_back(name);
}

void Animator::OnEnable() {
  Running().push_back(this);
  if (Prepare()) Show();  // whatever switched it on, this frame's picture has the right pose
}

void Animator::OnDisable() {
  // Erasing here would shift the entries under the loop in Animators, as a clip event can switch
  // animators off. The next frame clears out the null.
  std::replace(Running().begin(), Running().end(), this, static_cast<Animator*>(nullptr));
}

void Animator::CheckData(const std::string& file) const {
  if (!_controller) return;
  for (const AnimationClip* clip : _controller->AllClips()) {
    const auto warn = [&](const auto&... trouble) {
      const std::string& name = clip->AssetName();
      LogWarning(file, ": ", Owner()->Path(), ", ", name.empty() ? "a clip" : "the clip " + name, trouble...);
    };
    for (const AnimationTrack& track : clip->Tracks()) {
      using Kind = AnimatedProperty::Kind;
      const AnimatedProperty& property = track.Property();
      const SceneObject* object = property.path == "." ? Owner() : Owner()->Find(property.path);
      const Renderer* renderer = object ? object->Get<Renderer>() : nullptr;
      // Relies on the order of Kind: from Color on a property needs a renderer, and those after
      // Color also a shader value of that name.
      if (!object || (property.kind >= Kind::Color && !renderer)) {
        warn(" moves \"", property.path, "\", but there is no such ", object ? "renderer" : "object", " below it");
      } else if (property.kind > Kind::Color && !HasShaderValue(*renderer, property.value)) {
        warn(" sets \"", property.value.Name(), "\" of \"", property.path, "\", whose shader has no such value");
      }
    }
    for (const AnimationEvent& event : clip->Events()) {
      const Method::Takes takes = event.argument.index() == 0 ? Method::Takes::Nothing : Method::Takes::Constant;
      const auto hears = [&](const Component* one) { return one->GetType().FindMethod(event.method, takes); };
      if (std::ranges::any_of(Owner()->Components(), hears)) continue;
      warn(" calls \"", event.method, "\" at ", event.time, " s, but none of its components has such a method");
    }
  }
}

bool Animator::Prepare() {
  if (!_controller || !Owner()->ActiveInHierarchy()) return false;
  // A changed count of activations means that the object was switched on again, which starts
  // everything afresh. If only the component was off, the count still matches and the state is
  // kept.
  if (_pose && _activation == Owner()->Activations()) return true;
  if (!_pose) _pose = std::make_unique<AnimatedPose>(*Owner(), *_controller);
  _activation = Owner()->Activations();
  StartAfresh();
  return true;
}

void Animator::StartAfresh() {
  ++_starts;
  // From the empty _shown Enter sees that there is no pose to fade from.
  _shown.clear();
  _parameters.clear();
  for (const AnimatorController::Parameter& one : _controller->Parameters()) _parameters.push_back(one.start);
  Enter(0, 0);
}

void Animator::Rebind() {
  if (Prepare()) StartAfresh();
}

void Animator::SetController(Ref<AnimatorController> controller) {
  // Puts the rest values back while the old pose still exists. Without a pose, the next Prepare
  // builds one for the new controller and starts it afresh.
  if (_pose) _pose->Show(_pose->Rest());
  _pose.reset();
  _controller = controller;
}

void Animator::Set(AnimatorParameter parameter, float value) {
  // Has to come before the write: a fresh start refills _parameters and would overwrite the value.
  if (!Prepare()) return;
  const auto& known = _controller->Parameters();
  const auto found = std::find_if(known.begin(), known.end(), [&](const auto& one) { return one.id == parameter.id; });
  if (found != known.end()) {
    _parameters[static_cast<std::size_t>(found - known.begin())] = value;
    return;
  }
  static std::set<std::pair<std::string, int>> warned;
  if (!warned.emplace(_controller->AssetName(), parameter.id).second) return;
  // An id made from a bare number may have no name. A negative one turns into a huge index here
  // and so fails the range check as well.
  const auto id = static_cast<std::size_t>(parameter.id);
  LogWarning(DebugName(), ": ", _controller->DebugName(), " lists no \"",
             id < ParameterNames().size() ? ParameterNames()[id] : Concat("parameter ", parameter.id), "\"");
}

float Animator::Get(AnimatorParameter parameter) const {
  if (!_controller) return 0;
  const auto& known = _controller->Parameters();
  // Prepare's test without its effects. Until the fresh start has happened, _parameters is empty
  // or left over from the last activation, so the start value is the answer.
  const bool started = _pose && Owner()->ActiveInHierarchy() && _activation == Owner()->Activations();
  for (std::size_t i = 0; i < known.size(); ++i) {
    if (known[i].id == parameter.id) return started ? _parameters[i] : known[i].start;
  }
  return 0;
}

float Animator::NumberOr(const std::string& parameter, float usual) const {
  const int index = parameter.empty() ? -1 : _controller->FindParameter(parameter);
  return index >= 0 ? _parameters[static_cast<std::size_t>(index)] : usual;
}

void Animator::Enter(int state, float blend) {
  // The pose shown last, even one in the middle of a fade, is where the next fade begins, so a
  // transition that cuts another short doesn't jump.
  _from = _shown;
  if (blend > 0) _pose->CaptureUnkeyed(_from);
  _blend = _shown.empty() ? 0 : blend;
  _blended = 0;
  _state = state;
  _time = 0;
  _ended = false;
}

bool Animator::TakeTransition() {
  using Test = AnimatorController::Condition::Test;
  for (const AnimatorController::Step& step : _controller->Steps()) {
    if (!step.from.empty() && std::find(step.from.begin(), step.from.end(), _state) == step.from.end()) continue;
    bool triggered = false, fits = true;
    for (const AnimatorController::Condition& condition : step.when) {
      const float value = _parameters[static_cast<std::size_t>(condition.parameter)];
      fits = fits && (condition.test == Test::Set      ? value != 0
                      : condition.test == Test::NotSet ? value == 0
                      : condition.test == Test::Above  ? value > condition.value
                      : condition.test == Test::Below  ? value < condition.value
                                                       : value == condition.value);
      triggered = triggered || _controller->IsTrigger(condition.parameter);
    }
    // Only a trigger starts the running state again; a bool that stays set would do so in every frame.
    if (!fits || (step.to == _state && !triggered)) continue;
    // Only the step that is taken uses up its triggers; a trigger for which no step fits stays set
    // for later frames.
    for (const AnimatorController::Condition& condition : step.when) {
      if (_controller->IsTrigger(condition.parameter)) _parameters[static_cast<std::size_t>(condition.parameter)] = 0;
    }
    Enter(step.to, step.blend);
    return true;
  }
  return false;
}

void Animator::Advance(float seconds, std::vector<const AnimationEvent*>& due) {
  for (int passed = 0; passed < 100; ++passed) {  // several short clips may pass in one long frame
    // Also runs with 0 seconds, so Update(0) takes transitions without moving the clip. The limit
    // of 10 ends a circle of transitions whose conditions all stay true.
    for (int steps = 0; steps < 10 && TakeTransition(); ++steps) {
    }
    if (seconds <= 0) return;
    const AnimatorState& state = State();
    const AnimationClip* clip = MainClip();
    // A state without a clip has length 0, so it ends at once and goes on to its next state, if
    // any, in the same frame.
    const float length = clip ? clip->Length() : 0;
    const float speed = std::max(NumberOr(state.speedBy, 1), 0.0f);
    const float to = _time + seconds * speed;
    const bool ends = to + kTolerance >= length;
    if (clip && !_ended) {
      for (const AnimationEvent& event : clip->Events()) {
        // The span leaves out its end, so an event on the border of two frames falls due only in
        // the second. When the clip ends, all that remain are taken, including one right at its
        // length.
        if (event.time >= _time && (ends || event.time < to)) due.push_back(&event);
      }
    }
    // Uses only the time up to the clip's end; the rest goes to the next round. At 0.8 of a 1 s
    // clip with speed 2, a step of 0.25 s uses 0.1 s and leaves 0.15 s.
    const float used = ends && speed > 0 ? std::max(length - _time, 0.0f) / speed : seconds;
    _blended += used;
    seconds -= used;
    _time = std::min(to, length);
    if (!ends) return;
    if (!state.next.empty()) {
      // An unknown name gives -1 and so leads to the first state.
      Enter(std::max(_controller->FindState(state.next), 0), state.blend);
    } else if (clip && clip->Loops() && length > 0) {
      // The seconds that are left play on from the start. A clip of length 0 doesn't get here, as
      // its rounds would use up no time.
      _time = 0;
    } else {
      _ended = true;
      // The clip stands still now, but a fade longer than the clip still has to run to its end.
      _blended += seconds;
      return;
    }
  }
}

void Animator::Update(float seconds) {
  if (!Prepare()) return;
  std::vector<const AnimationEvent*> due;
  Advance(seconds, due);
  Show();
  // The events come after the pose that they belong to. One of them may put the object away or start it again.
  const int starts = _starts;
  for (const AnimationEvent* event : due) {
    // A restart changes _starts, and SetController leaves _pose null; in both cases the remaining
    // events belong to a state that is gone.
    if (_starts == starts && _pose && Owner()->ActiveInHierarchy()) Call(*event);
  }
}

// Finds the neighbours of the mixing number, relying on clips being sorted by `at`. With clips at
// 0, 1 and 3, the number 2 gives those at 1 and 3 with weight 0.5. Outside the range the outermost
// clip plays alone. As below->at <= number < above->at, the division is never by zero.
Animator::BlendPair Animator::Clips() const {
  const std::vector<AnimatorMixedClip>& clips = State().clips;
  if (clips.empty()) return {};
  const float number = NumberOr(State().mixBy, 0);
  const auto above = std::find_if(clips.begin(), clips.end(), [&](const auto& one) { return one.at > number; });
  if (above == clips.begin()) return {clips.front().clip.Get()};
  const auto below = std::prev(above);
  if (above == clips.end()) return {below->clip.Get()};
  return {below->clip.Get(), above->clip.Get(), (number - below->at) / (above->at - below->at)};
}

// The heavier clip leads; at an even 0.5 that is the second. Without clips the weight is 0 and the
// null first is returned.
const AnimationClip* Animator::MainClip() const {
  const BlendPair clips = Clips();
  return clips.weight < 0.5f ? clips.first : clips.second;
}

void Animator::Show() {
  _shown = _pose->Rest();
  const BlendPair clips = Clips();
  if (clips.first) {
    const AnimationClip& main = *MainClip();
    // Both clips are sampled at the same fraction, not the same second, which keeps a mix in step:
    // 0.5 s into a main clip of 1 s is 1 s into a partner of 2 s.
    float phase = main.Length() > 0 ? _time / main.Length() : 0;
    // The offset wraps around: 0.8 + 0.5 gives 0.3. It shifts only the picture; Advance times the
    // events by _time alone.
    if (main.Loops()) phase += NumberOr(State().offsetBy, 0), phase -= std::floor(phase);
    _pose->Sample(_shown, *clips.first, phase * clips.first->Length());
    if (clips.second && clips.weight > 0) {
      _other = _pose->Rest();
      _pose->Sample(_other, *clips.second, phase * clips.second->Length());
      _pose->Mix(_shown, _other, clips.weight);
    }
  }
  // After 0.1 s of a 0.4 s fade the new pose weighs a quarter. With _blend at 0 this is skipped,
  // so nothing is divided by zero. The swap puts the result into _shown without another copy.
  if (_blended < _blend) {
    _other = _from;
    _pose->Mix(_other, _shown, _blended / _blend);
    std::swap(_other, _shown);
  }
  // Laid on after the fade, so these follow their numbers at once, whatever the states are doing.
  for (const auto& [number, clip] : _controller->poses) {
    if (clip) _pose->Sample(_shown, *clip, NumberOr(number, 0));
  }
  _pose->Show(_shown);
}

void Animator::Call(const AnimationEvent& event) {
  const auto place = [&] { return Owner()->Path() + ", clip event \"" + event.method + "\""; };
  // Works on a copy, since a called method may change the object's components. The Refs let the
  // loop skip one that has gone meanwhile.
  const std::vector<Component*> present(Owner()->Components().begin(), Owner()->Components().end());
  const std::vector<Ref<Component>> components(present.begin(), present.end());
  bool heard = false;
  for (const Ref<Component>& component : components) {
    if (!component) continue;
    bool called = false;
    // A call that fails counts as heard, or the warning below would wrongly say that there is no
    // such method.
    const bool failed = !Guarded([&] { called = CallMethod(*component, event.method, event.argument); }, place);
    heard = heard || called || failed;
  }
  if (!heard) LogWarning(place(), " at ", event.time, " s: none of its components has such a method");
}

float Animator::ClipLength() const {
  // MainClip reads the controller and the parameters, which are there only once the pose has been
  // made.
  const AnimationClip* clip = _pose ? MainClip() : nullptr;
  return clip ? clip->Length() : 0;
}

bool Animator::IsPlaying() const {
  return _pose && IsRunning() && MainClip() && !_ended;
}

Animators::Animators(Frame& frame) {
  frame.At(Stage::Animators, [] {
    std::vector<Animator*>& running = Running();
    std::erase(running, nullptr);
    // Animators switched on during the loop are appended behind this count and wait for the next
    // frame; OnEnable has already shown their pose. Going by index stays valid when the vector
    // grows.
    const std::size_t count = running.size();
    for (std::size_t i = 0; i < count; ++i) {
      if (Animator* animator = running[i]) {
        Guarded([&] { animator->Update(Time::Delta()); }, [&] { return animator->DebugName(); });
      }
    }
  });
}

Animators::~Animators() {
  // The list is static and outlives this object; an animator that is switched off later simply
  // finds no entry to replace.
  Running().clear();
}

}  // namespace engine
