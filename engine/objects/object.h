#pragma once

#include <string>

#include "engine/core/lifetime.h"

namespace engine {

class Type;

/// The base of all that data files can name: scene objects, components, assets and the plain objects inside them.
class Object : public Tracked {
 public:
  virtual const Type& GetType() const = 0;
  /// Where it is, for log lines: "Table/Plate (Kitchen.Plate)".
  virtual std::string Place() const;
};

/// A plain object of its own class inside a component or an asset, such as one of several rules in a list.
class DataObject : public Object {};

/// Something loaded from a file under resources/ and shared by all that refer to it: a mesh, a sound, a recipe.
/// One scene shares one copy; the next scene gets a fresh one.
class Asset : public Object {
 public:
  /// The file's path under resources/, without its ending.
  const std::string& AssetName() const { return _assetName; }
  std::string Place() const override;
  /// Called once all of its fields are read.
  virtual void OnLoaded() {}

 private:
  friend class Assets;
  std::string _assetName;
};

}  // namespace engine
