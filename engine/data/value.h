#pragma once

#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>

namespace engine {

/// A look at one value of a parsed data file; the file's Document must outlive it. Nothing here throws: a value of
/// another kind reads as 0, "" or empty.
class Value {
 public:
  Value() = default;
  explicit Value(const nlohmann::json* json) : _json(json) {}

  explicit operator bool() const { return _json != nullptr; }  // whether there is one at all
  bool IsNull() const;
  bool IsBool() const;
  bool IsNumber() const;
  bool IsString() const;
  bool IsList() const;
  bool IsObject() const;

  bool Bool() const;
  double Number() const;
  long long Integer() const;
  std::string_view Text() const;

  std::size_t Size() const;
  Value operator[](std::size_t index) const;
  Value operator[](std::string_view key) const;
  /// Calls with each key and value of an object.
  template <class F>
  void Each(const F& call) const {
    EachMember([](const void* f, std::string_view key, Value value) { (*static_cast<const F*>(f))(key, value); },
               &call);
  }
  /// The value as data text, for log lines.
  std::string ToText() const;
  /// The same for the same place of the same document.
  const nlohmann::json* Json() const { return _json; }

 private:
  void EachMember(void (*call)(const void*, std::string_view, Value), const void* f) const;

  const nlohmann::json* _json = nullptr;
};

/// A parsed data file. Comments are allowed in it.
class Document {
 public:
  /// Throws std::runtime_error that tells the line, when the text is broken.
  static std::shared_ptr<const Document> Parse(std::string_view text);
  static std::shared_ptr<const Document> Of(nlohmann::json json);

  virtual ~Document() = default;
  virtual Value Root() const = 0;
};

}  // namespace engine
