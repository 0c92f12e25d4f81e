#pragma once

namespace engine {

class Type;
struct TypeAccess;
template <class C>
class TypeBuilder;

}  // namespace engine

/// The first line of a class that data files fill. It leaves off in `private:`.
#define REFLECTED(CLASS)                           \
 public:                                           \
  static const ::engine::Type& StaticType();       \
  const ::engine::Type& GetType() const override { \
    return StaticType();                           \
  }                                                \
                                                   \
 private:                                          \
  friend struct ::engine::TypeAccess;              \
  using Self = CLASS;                              \
  static void Describe(::engine::TypeBuilder<CLASS>& type);

/// The same for a plain record that is a member of others, or an entry of their lists. It leaves off in `public:`.
#define REFLECTED_RECORD(CLASS)                             \
 public:                                                    \
  static const ::engine::Type& StaticType();                \
                                                            \
 private:                                                   \
  friend struct ::engine::TypeAccess;                       \
  using Self = CLASS;                                       \
  static void Describe(::engine::TypeBuilder<CLASS>& type); \
                                                            \
 public:
