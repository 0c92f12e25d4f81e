#pragma once

#include <filesystem>
#include <string>

#include "engine/core/lifetime.h"
#include "engine/data/reflected.h"

namespace engine {

class Reading;
class Value;

/// The base of all that data files can name: scene objects, components, assets and the plain objects inside them.
class Object : public Tracked {
 public:
  static const Type& StaticType();
  virtual const Type& GetType() const = 0;
  /// Names it in log lines: "Table/Plate (Kitchen.Plate)".
  virtual std::string DebugName() const;

 private:
  friend struct TypeAccess;
  static void Describe(TypeBuilder<Object>& type);
};

/// A plain object of its own class inside a component or an asset, such as one of several rules in a list.
class DataObject : public Object {
  REFLECTED(DataObject)
};

/// Something loaded from a file under resources/ and shared by all that refer to it: a mesh, a sound, a recipe.
/// One scene shares one copy; the next scene gets a fresh one, unless the class says
/// `static constexpr bool kKept = true`. Files end in ".json", or in what the class lists as
/// `static constexpr const char* kEndings[]`.
class Asset : public Object {
  REFLECTED(Asset)
 public:
  /// The file's path under resources/, without its ending.
  const std::string& AssetName() const { return _assetName; }
  std::string DebugName() const override;
  /// Takes in a data file; usually its members, one by one.
  virtual void ReadData(const Value& data, Reading& reading);
  /// Takes in a file that is no data file. Throws when it is broken.
  virtual void ReadFile(const std::filesystem::path& file);
  /// Called once all is read.
  virtual void OnLoaded() {}

 private:
  friend class Assets;
  std::string _assetName;
};

}  // namespace engine
