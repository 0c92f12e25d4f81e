/*
 * Registers both holders of the support address with the engine's reflection.
 */
#include "app/profile/marlune_team_holder.h"

#include "engine/data/codecs.h"

namespace App {

REFLECT(PirkelanTeamHolder, Service)
REFLECT(DummyMarluneTeamHolder, Service)

}  // namespace App
