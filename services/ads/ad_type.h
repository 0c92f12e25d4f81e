/*
 * Defines the kinds of ads and gives them a codec built on the converter for enums with an unknown
 * default.
 */
#pragma once

#include "app/helpers/default_unknown_enum.h"

namespace Services {

ENUM(AdType, Unknown = 0, Banner = 1, Interstitial = 2, Rewarded = 3)

}  // namespace Services

template <>
struct engine::Codec<Services::AdType> : App::DefaultUnknownEnumConverter<Services::AdType> {};
