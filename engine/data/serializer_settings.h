#pragma once

namespace engine {

/// How objects are written as text. Reading understands either form of an enumeration, and "$type" wherever it stands.
struct SerializerSettings {
  bool typeNames = true;    // "$type" where an object's class is not the declared one; without it that class is lost
  bool enumsByName = true;  // or else by number

  /// While it lives, all that this thread writes follows the settings.
  class Scope {
   public:
    explicit Scope(const SerializerSettings& settings);
    Scope(const Scope&) = delete;
    ~Scope();

   private:
    const SerializerSettings* _outer;
  };
};

}  // namespace engine
