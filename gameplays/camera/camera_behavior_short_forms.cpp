/*
 * Turns the list of camera behaviours in the data into objects. Each entry is first rewritten:
 * ShortFormOf finds its form by the key words, and SpelledOut builds JSON with a type and real
 * member names. The codec for a single behaviour then reads that JSON as if it had been written in
 * full. An entry that matches no form is passed on as it stands.
 */
#include <nlohmann/json.hpp>

#include "gameplays/camera/camera_behaviors.h"

namespace {

/// The key that tells a short form, its class, and the members that its words stand for.
struct ShortForm {
  const char* key;
  const char* alsoWith;  // a second key that it takes to be this form
  const char* type;
  std::map<std::string, std::string> members;
};

const ShortForm* ShortFormOf(const engine::Value& data) {
  // The first match wins, so the order matters. "move" with "curve" comes before plain "move", and
  // "do" before "delay": {"do": "Fridge:Open", "delay": 0.5} would otherwise become a mere pause.
  static const ShortForm forms[] = {
      {"cut", nullptr, "CutVirtualCameraBehavior", {{"cut", "_virtualCamera"}, {"effect", "_cameraEffectType"}}},
      {"move",
       "curve",
       "CustomMoveVirtualCameraBehavior",
       {{"move", "_virtualCamera"}, {"time", "_blendTime"}, {"curve", "_animationCurve"}}},
      {"move",
       nullptr,
       "MoveVirtualCameraBehavior",
       {{"move", "_virtualCamera"}, {"time", "_blendTime"}, {"style", "_blendStyle"}}},
      {"path",
       nullptr,
       "PathMoveVirtualCameraBehavior",
       {{"path", "_virtualCamera"},
        {"time", "_duration"},
        {"curve", "_animationCurve"},
        {"effect", "_cameraEffectType"}}},
      {"do", nullptr, "ActionCameraBehavior", {{"do", "_operations"}, {"delay", "_delay"}}},
      {"await", nullptr, "WaitForActionCameraBehavior", {{"await", "_operations"}}},
      {"together", nullptr, "GroupCameraBehavior", {{"together", "_behaviors"}}},
      {"delay", nullptr, "DelayCameraBehavior", {{"delay", "_delay"}}}};
  for (const ShortForm& form : forms) {
    if (data[form.key] && (!form.alsoWith || data[form.alsoWith])) return &form;
  }
  return nullptr;
}

nlohmann::json SpelledOut(const engine::Value& data) {
  const ShortForm* form = ShortFormOf(data);
  if (!form) return *data.Json();
  nlohmann::json whole{{"type", std::string("Kitchen.") + form->type}};
  data.Each([&](std::string_view word, const engine::Value& value) {
    const auto known = form->members.find(std::string(word));
    // {"move": "Close", "time": 0.8} gets _virtualCamera "Close" and _blendTime 0.8. A word that
    // the form doesn't list keeps its own name, so real member names can be mixed in.
    const std::string member = known != form->members.end() ? known->second : std::string(word);
    // A lone operation becomes a list of one, because the member is a vector.
    whole[member] = member == "_operations" && !value.IsList() ? nlohmann::json::array({*value.Json()}) : *value.Json();
  });
  return whole;
}

}  // namespace

void engine::Codec<Kitchen::CameraBehaviors>::Read(Kitchen::CameraBehaviors& into, const Value& from,
                                                   Reading& reading) {
  into.clear();
  for (std::size_t i = 0, count = reading.ListSize(from); i < count; ++i) {
    const nlohmann::json whole = SpelledOut(from[i]);
    std::unique_ptr<Kitchen::AbstractCameraBehavior> behavior;
    Codec<decltype(behavior)>::Read(behavior, Value(&whole), reading);
    // An entry that yields no object is dropped, since code that walks the list calls its members
    // without a null check.
    if (behavior) into.push_back(std::move(behavior));
  }
}
