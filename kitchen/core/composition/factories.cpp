/*
 * Registers the tagged factories with the engine's reflection under their direct bases, so that
 * TaggedFactory stands between AbstractFactory and each of the others.
 */
#include "kitchen/core/composition/factories.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(TaggedFactory, AbstractFactory)
REFLECT(ProductsFactory, TaggedFactory)
REFLECT(SetsFactory, TaggedFactory)
REFLECT(GameplaysFactory, TaggedFactory)
REFLECT(ColdProcessingFactory, TaggedFactory)
REFLECT(GrillFactory, TaggedFactory)
REFLECT(SauceFactory, TaggedFactory)
REFLECT(Burgers::SceneParts::HotProcessing::Breading::Factory::BreadingFactory, TaggedFactory)

}  // namespace Kitchen
