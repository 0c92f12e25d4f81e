#pragma once

#include <vector>

#include "engine/data/codecs.h"

namespace engine {

/// A method of an object that data binds to a button, a camera shot, a clip: "Table/Knife:StartAnimation",
/// "Panel:SetState(true)", or "Panel:Kitchen.Knife.Cut" where several components have such a method.
class Operation {
 public:
  /// Runs it. When the method takes a completion callback, it gets `done`; otherwise `done` is called right after.
  /// It comes once whatever happens: after an exception, which is logged, and when the target is destroyed meanwhile.
  void operator()(const Action<>& done = {}) const;
  explicit operator bool() const { return bool(_target); }
  /// Whether it is bound to a method that calls back when it is done.
  bool TakesCompletion() const { return _target && _method->takes == Method::Takes::Completion; }
  /// In a clone it calls the clone of its target.
  void Retarget(const CloneMap& clones);

 private:
  friend struct Codec<Operation>;
  Ref<Object> _target;
  const Method* _method = nullptr;
  CallArgument _argument;
};

template <>
struct Codec<Operation> {
  static void Read(Operation& into, const Value& from, Reading& reading);
};

}  // namespace engine
