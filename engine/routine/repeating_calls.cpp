/*
 * Runs each named call as an endless sequence of a callback and a pause, and finds it again by its
 * owner's life and its name.
 */
#include "engine/routine/repeating_calls.h"

#include <vector>

#include "engine/tween/sequence.h"

namespace engine {
namespace {

struct RepeatingCall {
  Life owner;
  std::string name;
  Sequence sequence;
};

std::vector<RepeatingCall>& All() {
  static auto& all = *new std::vector<RepeatingCall>;
  return all;
}

// Skips sequences that are over, so an ended entry still in the list doesn't count as scheduled.
RepeatingCall* Find(const Tracked* owner, const std::string& name) {
  for (RepeatingCall& one : All()) {
    if (one.owner == owner->GetLife() && one.name == name && one.sequence.IsActive()) return &one;
  }
  return nullptr;
}

}  // namespace

void RepeatingCalls::Start(const Tracked* owner, const std::string& name, float firstDelay, float everySeconds,
                           Action<> call) {
  Cancel(owner, name);
  // Cancel only kills a sequence and leaves its entry behind; entries that are no longer active
  // are cleared away here, at the next Start.
  std::erase_if(All(), [](const RepeatingCall& one) { return !one.sequence.IsActive(); });
  const Sequence sequence = Sequence::Create().SetDelay(firstDelay).SetLoops(kEndless);
  sequence.AppendCallback(std::move(call)).AppendInterval(everySeconds);
  All().push_back({owner->GetLife(), name, sequence});
}

bool RepeatingCalls::IsScheduled(const Tracked* owner, const std::string& name) {
  return Find(owner, name) != nullptr;
}

void RepeatingCalls::Cancel(const Tracked* owner, const std::string& name) {
  if (const RepeatingCall* call = Find(owner, name)) call->sequence.Kill();
}

}  // namespace engine
