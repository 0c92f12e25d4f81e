/*
 * Registers the page and its elements for reflection, naming only the element list as a field.
 */
#include "debug/construction_debug_config.h"

#include "engine/data/codecs.h"

namespace Debug {

REFLECT(BaseDebugConstructionElement, DataObject)
REFLECT(ProjectSettingsConstructionElement, BaseDebugConstructionElement)
REFLECT(ConstructionDebugConfig, Asset, _constructionElements)

}  // namespace Debug
