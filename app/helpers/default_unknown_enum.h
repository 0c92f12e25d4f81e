#pragma once

#include "engine/data/codecs.h"

namespace App {

/// How an enumeration is read that others may extend: a name that this version doesn't know becomes the default member.
///
///     template <> struct engine::Codec<AdType> : App::DefaultUnknownEnumConverter<AdType> {};
template <engine::NamedEnum E, E defaultMember = E{}>
struct DefaultUnknownEnumConverter {
  static void Read(E& into, const engine::Value& from, engine::Reading&) {
    const std::optional<int> value = engine::Reading::FindEnumeration(from, NamesOf(into));
    into = value ? static_cast<E>(*value) : defaultMember;
  }
  static void Write(const E& from, engine::Writing& writing) {
    writing.Enumeration(NamesOf(from), static_cast<int>(from));
  }
};

}  // namespace App
