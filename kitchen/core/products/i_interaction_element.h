#pragma once

#include <string>

/// Marks what a product can be asked for by type: how it is gripped, how its look changes, how it falls apart.
class IInteractionElement {
 public:
  virtual ~IInteractionElement() = default;
};

/// A component that knows the key under which a product's table of components lists it.
class IIdProvider {
 public:
  virtual ~IIdProvider() = default;
  virtual std::string Id() const = 0;
};
