#pragma once

#include "kitchen/core/recipes/recipe_holder.h"

/// Pulls one step after the other out of the recipe, and keeps the parameters of the one being played.
class RecipeSequentor {
 public:
  explicit RecipeSequentor(Kitchen::Configs::RecipeHolder& recipeHolder) : _recipeHolder(recipeHolder) {}

  /// Null when the recipe has ended.
  Kitchen::Configs::AbstractStep* GetNextStep() {
    _dictionary.clear();
    return _recipeHolder.BurgerRecipe().GetNextStep(_dictionary);
  }

  /// False, Unknown or None when the step has no parameter of that type.
  template <class T>
  T GetParam() const {
    const auto found = _dictionary.find(typeid(T));
    return found != _dictionary.end() ? std::any_cast<T>(found->second) : T{};
  }

 private:
  Kitchen::Configs::RecipeHolder& _recipeHolder;
  Kitchen::Configs::ParamDictionary _dictionary;
};
