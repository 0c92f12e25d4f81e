#pragma once

#include <string>

#include "engine/container/container.h"

namespace App {

/// Whom grown-ups write to.
class IMarluneTeamHolder {
 public:
  virtual ~IMarluneTeamHolder() = default;
  virtual std::string GetSupportEmail() const = 0;
};

class PirkelanTeamHolder : public engine::Service, public IMarluneTeamHolder {
  REFLECTED(PirkelanTeamHolder)
 public:
  using Interfaces = engine::Contracts<IMarluneTeamHolder>;
  /// A release puts the studio's own address here.
  static constexpr const char* SupportEmail = "support@burger-village.example";

  std::string GetSupportEmail() const override { return SupportEmail; }
};

/// Stands in while the studio has no address yet.
class DummyMarluneTeamHolder : public engine::Service, public IMarluneTeamHolder {
  REFLECTED(DummyMarluneTeamHolder)
 public:
  static constexpr const char* DefaultSupportEmail = "support@studio.example";

  std::string GetSupportEmail() const override { return DefaultSupportEmail; }
};

struct MarluneTeamHolderInstaller {
  template <class Holder>
  static void Install(engine::Container& container) {
    container.BindTo<IMarluneTeamHolder, Holder>();
  }
};

}  // namespace App
