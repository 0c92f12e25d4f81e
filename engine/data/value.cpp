/*
 * Gives a read-only look into parsed JSON. Accessors check the kind first and answer with an empty
 * result otherwise, so lookups can be chained through members that aren't there. Document owns the
 * tree, and Values are bare pointers into it.
 */
#include "engine/data/value.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

namespace engine {

using nlohmann::json;

bool Value::IsNull() const {
  // A missing value and a written null are the same here; operator bool tells them apart.
  return !_json || _json->is_null();
}
bool Value::IsBool() const {
  return _json && _json->is_boolean();
}
bool Value::IsNumber() const {
  return _json && _json->is_number();
}
bool Value::IsString() const {
  return _json && _json->is_string();
}
bool Value::IsList() const {
  return _json && _json->is_array();
}
bool Value::IsObject() const {
  return _json && _json->is_object();
}

bool Value::Bool() const {
  return IsBool() && _json->get<bool>();
}
double Value::Number() const {
  return IsNumber() ? _json->get<double>() : 0;
}
long long Value::Integer() const {
  if (!IsNumber()) return 0;
  // Fractions are cut towards zero: -2.9 gives -2.
  return _json->is_number_float() ? static_cast<long long>(_json->get<double>()) : _json->get<long long>();
}
std::string_view Value::Text() const {
  // get_ref gives the document's own string; a view of a copy would dangle.
  return IsString() ? std::string_view(_json->get_ref<const std::string&>()) : std::string_view();
}

std::size_t Value::Size() const {
  return IsList() || IsObject() ? _json->size() : 0;
}

Value Value::operator[](std::size_t index) const {
  // The library doesn't check the index of a constant array, so it is checked here.
  return IsList() && index < _json->size() ? Value(&(*_json)[index]) : Value();
}

Value Value::operator[](std::string_view key) const {
  if (!IsObject()) return {};
  const auto found = _json->find(key);
  return found != _json->end() ? Value(&*found) : Value();
}

void Value::EachMember(void (*call)(const void*, std::string_view, Value), const void* f) const {
  if (!IsObject()) return;
  // The library keeps object members in a sorted map, so keys come in alphabetical order, not in
  // that of the file.
  for (const auto& [key, value] : _json->get_ref<const json::object_t&>()) call(f, key, Value(&value));
}

std::string Value::ToText() const {
  // Broken UTF-8 is replaced, since dump would otherwise throw.
  return _json ? _json->dump(-1, ' ', false, json::error_handler_t::replace) : "nothing";
}

namespace {

class JsonDocument : public Document {
 public:
  explicit JsonDocument(json value) : _value(std::move(value)) {}
  Value Root() const override { return Value(&_value); }

 private:
  json _value;
};

}  // namespace

std::shared_ptr<const Document> Document::Parse(std::string_view text) {
  try {
    return Of(json::parse(text, nullptr, true, /*ignore_comments=*/true));
  } catch (const json::exception& trouble) {
    // Rethrown as a standard exception, so callers can catch it without the JSON library.
    throw std::runtime_error(trouble.what());
  }
}

std::shared_ptr<const Document> Document::Of(json value) {
  return std::make_shared<JsonDocument>(std::move(value));
}

}  // namespace engine
