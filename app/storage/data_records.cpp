/*
 * Ties the stored fields of both records to the engine's reflection.
 */
#include "app/storage/data_records.h"

#include "engine/data/codecs.h"

namespace App {

REFLECT(AbstractData, void, _id, _description)
REFLECT(DataBind, void, _id, _description)

}  // namespace App
