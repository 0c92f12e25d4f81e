#pragma once

#include "engine/container/services.h"

namespace Kitchen {

class IColdProcessingHolder;

/// A storyboard at the cold table, derived from any other class of storyboards. Its own class lists
/// _coldProcessingHolder in REFLECT.
template <class Base>
class ColdStep : public Base {
 protected:
  engine::Injected<IColdProcessingHolder> _coldProcessingHolder;
};

}  // namespace Kitchen
