#pragma once

#include <string>
#include <utility>

#include "app/helpers/default_unknown_enum.h"

// What an ads module says of its placements. It may be newer than the game: a name unknown here reads as Unknown.

namespace Vantor::Mediation {

/// The kinds are the module's to name; without one there are none.
ENUM(MonetizationType, Unknown = 0)

ENUM(MediationNetwork, Unknown = 0, CrosspromoBackFill = 1, CrosspromoFeatured = 2, Yandex = 10, AdMob = 11,
     EngineAds = 12, IronSource = 13, Kidoz = 14, Vungle = 15, IronSourceMediation = 100, AdMobMediation = 101)

/// Names one placement of ads.
class MediationZoneDataProxy {
 public:
  MediationZoneDataProxy(MediationNetwork network, std::string zoneId)
      : _network(network), _zoneId(std::move(zoneId)) {}

  MediationNetwork Network() const { return _network; }
  const std::string& ZoneId() const { return _zoneId; }

 private:
  MediationNetwork _network;
  std::string _zoneId;
};

}  // namespace Vantor::Mediation

template <>
struct engine::Codec<Vantor::Mediation::MonetizationType>
    : App::DefaultUnknownEnumConverter<Vantor::Mediation::MonetizationType> {};
template <>
struct engine::Codec<Vantor::Mediation::MediationNetwork>
    : App::DefaultUnknownEnumConverter<Vantor::Mediation::MediationNetwork> {};
