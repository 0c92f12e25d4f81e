/*
 * Lets a test replace a burger's recipe by text: wraps the text into data for a recipe class of
 * its own and adds it under the name that the recipe loader uses for that burger.
 */
#include "tests/kit/trial_recipe.h"

#include "engine/data/assets.h"
#include "engine/data/codecs.h"
#include "kitchen/core/recipes/recipe_holder.h"
#include "kitchen/core/recipes/step_catalog.h"

/// A burger's recipe that, when it has a list of steps, plays only those.
class TrialRecipe : public Kitchen::Configs::BurgerRecipe {
  REFLECTED(TrialRecipe)
 public:
  Kitchen::Configs::Steps Children() const override {
    return _steps ? Kitchen::Configs::Steps{_steps} : BurgerRecipe::Children();
  }

 private:
  Kitchen::Configs::StepRef<> _steps;
};

REFLECT(TrialRecipe, Kitchen::Configs::BurgerRecipe, _steps)

void UseRecipe(std::string_view text, App::BurgerId burger) {
  const std::shared_ptr<const engine::Document> document = engine::Document::Parse(text);
  std::string members = engine::Concat(R"("type": "TrialRecipe", "_burgerId": ")", engine::EnumName(burger), "\"");
  const auto add = [&](std::string_view key, const engine::Value& value) {
    // The type is already written as TrialRecipe, so one in the text is dropped.
    if (key != "type") members += engine::Concat(", \"", key, "\": ", value.ToText());
  };
  if (document->Root().IsObject()) {
    document->Root().Each(add);
  } else {
    // A bare list, such as ["heat"], becomes the value of _steps.
    add("_steps", document->Root());
  }
  engine::Resources::AddData(Kitchen::Configs::RecipeLoader::RecipeName(burger), "{" + members + "}");
}
