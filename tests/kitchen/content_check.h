#pragma once

#include <set>
#include <string>

#include "kitchen/core/recipes/recipes.h"

namespace Kitchen {
class AbstractStoryBoard;
class KitchenStateMachine;
}  // namespace Kitchen

/// Walks a recipe through every variant and branch without playing it, and notes what the open kitchen lacks for it.
/// A storyboard class that makes something from a template needs a row in the table of content_check.cpp.
class ContentCheck {
 public:
  explicit ContentCheck(const Kitchen::KitchenStateMachine& kitchen) : _kitchen(kitchen) {}

  void CheckRecipe(Kitchen::Configs::BurgerRecipe& recipe);
  /// A piece of a recipe: templates are looked for only where it says itself which product is meant.
  void CheckBlock(Kitchen::Configs::AbstractStep& block) { Walk(block, {}, {}); }

  /// One a line; empty when nothing lacks.
  std::string Complaints() const;

  /// What the steps so far have left on the table; empty where it is not known.
  struct Table {
    std::string burger, product, cut;
    std::string offer;  // the template with the things to choose from at the next hub
  };

 private:
  using Params = Kitchen::Configs::ParamDictionary;

  Table Walk(Kitchen::Configs::AbstractStep& step, Params params, Table table);
  template <class Id>
  Table WalkHub(const Kitchen::Configs::AbstractHubSequence<Id>& hub, const Params& params, Table table);
  Table WalkSingle(const Kitchen::Configs::SingleStep& step, const Params& params, Table table);
  Table WalkStoryBoard(const Kitchen::AbstractStoryBoard& storyBoard, Table table);
  void NeedTemplate(const std::string& name, const std::string& asker);

  const Kitchen::KitchenStateMachine& _kitchen;
  std::set<std::string> _complaints;
};
