#pragma once

#include "engine/container/container.h"

namespace Services {

/// What the shop knows of this installation.
class IMonetizationController {
 public:
  virtual ~IMonetizationController() = default;
  /// Whether the game runs in a programme for schools, where a teacher has approved it.
  virtual bool TeacherApproved() const = 0;
  /// Whether banners stay hidden in that programme.
  virtual bool TeacherApprovedBannerDisabled() const = 0;
};

/// The game comes without a shop.
class DummyMonetizationController : public engine::Service, public IMonetizationController {
  REFLECTED(DummyMonetizationController)
 public:
  using Interfaces = engine::Contracts<IMonetizationController>;
  bool TeacherApproved() const override { return false; }
  bool TeacherApprovedBannerDisabled() const override { return false; }
};

}  // namespace Services
