/*
 * Writes objects as indented JSON by appending to one string. Values pass through Before, which
 * works out from _depth, _first and _afterKey whether a comma and a new line are due. Begin and
 * End must therefore be paired, and a Key must be followed by one value. The format settings
 * belong to the thread and are swapped by SerializerSettings::Scope.
 */
#include "engine/data/writing.h"

#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/data/serializer_settings.h"

namespace engine {

static constexpr SerializerSettings kUsualSerializerSettings;
static thread_local const SerializerSettings* serializerSettings = &kUsualSerializerSettings;

SerializerSettings::Scope::Scope(const SerializerSettings& settings) : _outer(serializerSettings) {
  // Only the address is kept, so the settings must outlive the scope. Nested scopes have to end in
  // reverse order, on the thread that they began on.
  serializerSettings = &settings;
}
SerializerSettings::Scope::~Scope() {
  serializerSettings = _outer;
}

void Writing::Begin(char bracket) {
  Before();
  _text += bracket;
  ++_depth;
  _first = true;
}

void Writing::End(char bracket) {
  --_depth;
  // Still first means that nothing was written inside, so an empty object stays "{}".
  if (!_first) NewLine();
  _text += bracket;
  // The closed object or list is itself an entry of the outer one, so the next entry needs a
  // comma.
  _first = false;
}

void Writing::NewLine() {
  _text += '\n';
  _text.append(static_cast<std::size_t>(_depth) * 2, ' ');
}

void Writing::Before() {
  // A value after its key stays on the key's line.
  if (_afterKey) {
    _afterKey = false;
    return;
  }
  if (_depth == 0) return;
  if (!_first) _text += ',';
  _first = false;
  NewLine();
}

void Writing::Key(std::string_view key) {
  Text(key);
  _text += ": ";
  // Set after Text, whose own call of Before would otherwise use it up.
  _afterKey = true;
}

void Writing::Text(std::string_view text) {
  Before();
  _text += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

template <class T>
static std::string Shortest(T number) {
  if (std::isnan(number)) return "\"NaN\"";
  if (std::isinf(number)) return number > 0 ? "\"Infinity\"" : "\"-Infinity\"";
  char buffer[64];
  // Gives the shortest digits that read back as the same T: 0.1f becomes "0.1", where a double
  // made from it would show more digits.
  const std::to_chars_result end = std::to_chars(buffer, buffer + sizeof buffer, number);
  std::string text(buffer, end.ptr);
  // 3 becomes "3.0" and so stays a floating number when parsed; "1e+20" already is one.
  if (text.find_first_of(".e") == std::string::npos) text += ".0";
  return text;
}

void Writing::Float(float number) {
  Before(), _text += Shortest(number);
}
void Writing::Number(double number) {
  Before(), _text += Shortest(number);
}
void Writing::Integer(long long number) {
  Before(), _text += std::to_string(number);
}
void Writing::Bool(bool value) {
  Before(), _text += value ? "true" : "false";
}
void Writing::Null() {
  Before(), _text += "null";
}

void Writing::Enumeration(const EnumNames& names, int value) {
  const std::string& name = names.Name(value);
  // A value without a name goes out as a number, which Reading::FindEnumeration takes as well.
  if (name.empty() || !serializerSettings->enumsByName) {
    Integer(value);
  } else {
    Text(name);
  }
}

void Writing::WriteFields(const void* from, const Type& type) {
  if (type.Base()) WriteFields(from, *type.Base());
  for (const Field& field : type.OwnFields()) {
    if (!field.write) continue;
    Key(field.name);
    field.write(from, *this);
  }
}

void Writing::Fields(const void* from, const Type& type) {
  BeginObject();
  WriteFields(from, type);
  EndObject();
}

void Writing::Polymorphic(const Object* from, const Type* declared) {
  if (!from) return Null();
  BeginObject();
  // With no declared class the comparison always differs, so the name is written.
  if (serializerSettings->typeNames && &from->GetType() != declared) {
    Key("$type");
    Text(from->GetType().Name());
  }
  WriteFields(from, from->GetType());
  EndObject();
}

}  // namespace engine
