#pragma once

#include <string>
#include <string_view>

#include "engine/data/enumeration.h"
#include "engine/data/reflect.h"

namespace engine {

/// Writes objects as indented data text: enumerations by name, "$type" only where an object's class is not the
/// declared one, numbers that are none as "NaN" or "Infinity".
class Writing {
 public:
  /// The text of an object or record with all its stored members.
  template <class T>
  static std::string ToText(const T& object) {
    Writing writing;
    if constexpr (std::is_base_of_v<Object, T>) {
      writing.Fields(static_cast<const Object*>(&object), object.GetType());
    } else {
      writing.Fields(&object, TypeOf<T>());
    }
    return writing._text;
  }

  void Fields(const void* from, const Type& type);
  /// `declared` is the class that a reader would take without being told; null when there is none.
  void Polymorphic(const Object* from, const Type* declared);

  void BeginObject() { Begin('{'); }
  void EndObject() { End('}'); }
  void BeginList() { Begin('['); }
  void EndList() { End(']'); }
  void Key(std::string_view key);
  void Text(std::string_view text);
  void Float(float number);
  void Number(double number);
  void Integer(long long number);
  void Bool(bool value);
  void Null();
  void Enumeration(const EnumNames& names, int value);

  const std::string& Result() const { return _text; }

 private:
  void Begin(char bracket);
  void End(char bracket);
  void Before();
  void NewLine();
  void WriteFields(const void* from, const Type& type);

  std::string _text;
  int _depth = 0;
  bool _first = true;
  bool _afterKey = false;
};

}  // namespace engine
