#pragma once

#include <any>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "app/product_id.h"
#include "engine/data/reflect.h"

namespace Kitchen {

/// The three plates of the breading station.
ENUM(BreadingPlate, None = 0, Plate_1 = 1, Plate_2 = 2, Plate_3 = 3)

}  // namespace Kitchen

namespace Kitchen::Configs {

/// What the recipe tells one step: at most one value of each type.
using ParamDictionary = std::map<std::type_index, std::any>;

/// A value that a sequence gives to all steps inside it.
class AbstractParam {
 public:
  virtual ~AbstractParam() = default;
  /// Adds the value. A second one of its type is a fault of the recipe: it is logged, and the first one stays.
  virtual void Update(ParamDictionary& dictionary) const = 0;

 protected:
  static void Add(ParamDictionary& dictionary, std::any value);
};

template <class T>
class ValueParam final : public AbstractParam {
 public:
  explicit ValueParam(T value) : _value(value) {}
  void Update(ParamDictionary& dictionary) const override { Add(dictionary, _value); }

 private:
  T _value;
};
using BoolParam = ValueParam<bool>;
using BurgerLayerParam = ValueParam<BurgerLayerId>;
using PlateParam = ValueParam<BreadingPlate>;
using ProductParam = ValueParam<ProductId>;
using ToolParam = ValueParam<ToolId>;

using Param = std::shared_ptr<const AbstractParam>;
using ParamList = std::vector<Param>;

/// Reads a step's parameter from "true", "Salt" (a product), "Tool.Forceps", "Layer.Bacon" or "Plate.Plate_1". Null for
/// any other text.
Param ParseParam(std::string_view text);
/// For the log line of such a text: the nearest one that is a parameter, see engine::DidYouMean.
std::string DidYouMeanParam(std::string_view wrong);

}  // namespace Kitchen::Configs

template <>
struct engine::Codec<Kitchen::Configs::ParamList> {
  static void Read(Kitchen::Configs::ParamList& into, const Value& from, Reading& reading);
};
