/*
 * Turns the short texts of recipes into typed parameters and files them in a step's dictionary by
 * their C++ type. ParseParam tries the notations in a fixed order; the reader of a whole list
 * calls it for each entry and leaves out, with a warning, the texts it refuses. DidYouMeanParam
 * builds its known words from the same enumerations and prefixes, so the two have to change
 * together.
 */
#include "kitchen/core/recipes/step_params.h"

#include "engine/data/codecs.h"
#include "engine/data/nearest_name.h"

namespace Kitchen::Configs {

void AbstractParam::Add(ParamDictionary& dictionary, std::any value) {
  const std::type_index type = value.type();
  // An entry that is already there stays as it is: when "Salt" is added and then "Onion", both of
  // type ProductId, the step gets Salt. The type is taken above, before the value is moved away.
  if (dictionary.try_emplace(type, std::move(value)).second) return;
  engine::LogError("a recipe gives one step two parameters of type ", engine::ReadableTypeName(type.name()),
                   ": wrap only the step that reads it");
}

template <class Enumeration>
static Param ParseMember(std::string_view text, std::string_view prefix) {
  if (!text.starts_with(prefix)) return nullptr;
  const std::optional<Enumeration> member = engine::EnumValue<Enumeration>(text.substr(prefix.size()));
  return member ? std::make_shared<ValueParam<Enumeration>>(*member) : nullptr;
}

Param ParseParam(std::string_view text) {
  if (text == "true" || text == "false") return std::make_shared<BoolParam>(text == "true");
  if (Param tool = ParseMember<ToolId>(text, "Tool.")) return tool;
  if (Param layer = ParseMember<BurgerLayerId>(text, "Layer.")) return layer;
  if (Param plate = ParseMember<BreadingPlate>(text, "Plate.")) return plate;
  // Products have no prefix, so they come last. A text like "Tool.Nothing" also falls through to
  // here, is looked up whole and gives null.
  return ParseMember<ProductId>(text, "");
}

template <class Enumeration>
static void AddMembers(std::vector<std::string>& texts, std::string_view prefix) {
  for (const auto& member : NamesOf(Enumeration{}).Members()) texts.push_back(engine::Concat(prefix, member.name));
}

std::string DidYouMeanParam(std::string_view wrong) {
  std::vector<std::string> known{"true", "false"};
  AddMembers<ToolId>(known, "Tool.");
  AddMembers<BurgerLayerId>(known, "Layer.");
  AddMembers<BreadingPlate>(known, "Plate.");
  AddMembers<ProductId>(known, "");
  return engine::DidYouMean(wrong, known);
}

}  // namespace Kitchen::Configs

void engine::Codec<Kitchen::Configs::ParamList>::Read(Kitchen::Configs::ParamList& into, const Value& from,
                                                      Reading& reading) {
  into.clear();
  for (std::size_t i = 0, count = reading.ListSize(from); i < count; ++i) {
    if (Kitchen::Configs::Param param = Kitchen::Configs::ParseParam(from[i].Text())) {
      into.push_back(std::move(param));
    } else {
      reading.Warn(from[i], "is no parameter: write \"true\", a product, \"Tool.Forceps\" or \"Layer.Bacon\"" +
                                Kitchen::Configs::DidYouMeanParam(from[i].Text()));
    }
  }
}
