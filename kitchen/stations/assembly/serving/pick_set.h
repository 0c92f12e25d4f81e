#pragma once

#include <vector>

#include "engine/objects/component.h"

namespace Kitchen::SceneParts::Serving {

class ServingComposition;

/// The tray of a PickSet.
class Tray : public engine::Component {
  REFLECTED(Tray)
 public:
  engine::Ref<engine::SceneObject> TrayWp() const { return _onTrayWp; }
  void SetState(bool state) { Owner()->SetActive(state); }

 private:
  engine::Ref<engine::SceneObject> _onTrayWp;
};

/// The root of a template with one burger's own tray and choices of extras. Our burgers share the counter's.
class PickSet : public engine::Component {
  REFLECTED(PickSet)
 public:
  engine::Ref<Serving::Tray> Tray() const { return _tray; }
  engine::Ref<ServingComposition> CurrentComposition() const { return _currentServingComposition; }

  void Init();
  /// Past the end, the last one stays.
  void ToNextComposition();

 private:
  std::vector<engine::Ref<ServingComposition>> _servingCompositions;
  engine::Ref<Serving::Tray> _tray;

  engine::Ref<ServingComposition> _currentServingComposition;
  std::size_t _currentCompositionIndex = 0;
};

}  // namespace Kitchen::SceneParts::Serving
