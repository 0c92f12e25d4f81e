/*
 * Gives reflected objects their root type and assets their default reading: data files fill
 * reflected fields, while other files throw unless a class overrides ReadFile.
 */
#include "engine/objects/object.h"

#include "engine/data/codecs.h"

namespace engine {

const Type& Object::StaticType() {
  return TypeAccess::Make<Object, void>();
}
void Object::Describe(TypeBuilder<Object>&) {}

std::string Object::DebugName() const {
  return GetType().Name();
}

REFLECT(DataObject, Object)
REFLECT(Asset, Object)

std::string Asset::DebugName() const {
  return _assetName.empty() ? GetType().Name() : _assetName;
}

void Asset::ReadData(const Value& data, Reading& reading) {
  // GetType is virtual, so the derived class's fields are filled too.
  reading.Fields(static_cast<Object*>(this), GetType(), data);
}

void Asset::ReadFile(const std::filesystem::path& file) {
  throw std::runtime_error("a " + GetType().Name() + " can't be read from " + file.filename().string());
}

}  // namespace engine
