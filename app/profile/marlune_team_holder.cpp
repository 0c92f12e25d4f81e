#include "app/profile/marlune_team_holder.h"

#include "engine/data/codecs.h"

namespace App {

REFLECT(PirkelanTeamHolder, Service)

/// A release puts the studio's own address here.
static constexpr const char* kSupportEmail = "support@burger-village.example";

std::string PirkelanTeamHolder::GetSupportEmail() const {
  return kSupportEmail;
}

}  // namespace App
