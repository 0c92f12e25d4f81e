#pragma once

#include <string>

#include "engine/container/container.h"
#include "engine/core/event.h"

namespace App {

class UwgComplianceController;
struct UserInfoData;

/// Who plays, as far as a grown-up said. Every change is saved, then told.
class UserInfo : public engine::Service {
  REFLECTED(UserInfo)
 public:
  static constexpr const char* UnknownStoreRegion = "Unknown";

  UserInfo(UserInfoData& data, engine::Action<> save) : _data(data), _save(std::move(save)) {}

  engine::Event<> OnAgeUpdate;
  engine::Event<> OnStoreRegionUpdate;

  /// In years; 0 when nobody said.
  int Age() const;
  void SetAge(int age);
  bool AgeExists() const;
  /// Whether the law of some countries sees a child who may not be tracked, or not consent to it.
  bool IsUnderCoppaAge() const;
  bool IsUnderConsentAge() const;

  const std::string& UserId() const;
  void SetUserId(const std::string& id);
  const std::string& Email() const;
  void SetEmail(const std::string& email);
  const std::string& Country() const;
  void SetCountry(const std::string& country);
  const std::string& StoreRegion() const;
  void SetStoreRegion(const std::string& region);
  bool StoreRegionDefined() const;

  /// Whether the game runs in its stricter mode.
  bool UwgCompliance() const;

 private:
  void Store(std::string& member, const std::string& text);

  UserInfoData& _data;
  engine::Action<> _save;
  engine::Optional<UwgComplianceController> _uwgComplianceController;
};

}  // namespace App
