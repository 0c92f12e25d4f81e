/*
 * Builds a debug page from its config: OnCreate first gives the elements this page and the
 * container, then has them add their rows.
 */
#include "debug/construction/construction_debug_module.h"

#include "debug/construction/construction_debug_config.h"
#include "engine/data/codecs.h"

namespace Debug {

REFLECT(ConstructionDebugModule, AbstractDebugModule, _container, _config)

std::string ConstructionDebugModule::ModuleName() const {
  return _config->Header();
}

void ConstructionDebugModule::OnCreate() {
  _config->InitConstructors(*this, *_container);
  _config->Construct();
}

}  // namespace Debug
