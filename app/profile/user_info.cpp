/*
 * Reads and changes the player's details in the saved record it was given by reference. Setters
 * write the record and save before raising an event, so listeners find the new value already
 * stored.
 */
#include "app/profile/user_info.h"

#include "app/profile/uwg_compliance_controller.h"
#include "app/saves/saves_data.h"
#include "engine/data/codecs.h"
#include "services/ads/advertisment_settings.h"

namespace App {

REFLECT(UserInfo, Service, _uwgComplianceController)

static constexpr bool kAlwaysUnderage = Services::AdvertismentSettings::AlwaysUnderage;

int UserInfo::Age() const {
  // An unset age reads as 0, so a player whose age is unknown falls under both age limits below.
  return _data.Age.value_or(0);
}
void UserInfo::SetAge(int age) {
  _data.Age = age;
  _save();
  OnAgeUpdate();
}
bool UserInfo::AgeExists() const {
  return kAlwaysUnderage || _data.Age;
}
bool UserInfo::IsUnderCoppaAge() const {
  // 12 is under the limit, 13 is not.
  return kAlwaysUnderage || Age() < 13;
}
bool UserInfo::IsUnderConsentAge() const {
  // The limit itself counts as under: 16 is, 17 is not.
  return kAlwaysUnderage || Age() <= 16;
}

void UserInfo::Store(std::string& member, const std::string& text) {
  member = text;
  _save();
}

const std::string& UserInfo::UserId() const {
  return _data.UserId;
}
void UserInfo::SetUserId(const std::string& id) {
  Store(_data.UserId, id);
}
const std::string& UserInfo::Email() const {
  return _data.Email;
}
void UserInfo::SetEmail(const std::string& email) {
  Store(_data.Email, email);
}
const std::string& UserInfo::Country() const {
  return _data.Country;
}
void UserInfo::SetCountry(const std::string& country) {
  Store(_data.Country, country);
}
const std::string& UserInfo::StoreRegion() const {
  return _data.StoreRegion;
}
void UserInfo::SetStoreRegion(const std::string& region) {
  Store(_data.StoreRegion, region);
  OnStoreRegionUpdate();
}
bool UserInfo::StoreRegionDefined() const {
  // A new record starts with "Unknown", which counts as undefined just like an empty text.
  return !StoreRegion().empty() && StoreRegion() != UnknownStoreRegion;
}

bool UserInfo::UwgCompliance() const {
  // Without a bound controller the stricter mode is off.
  return _uwgComplianceController && _uwgComplianceController->IsActive();
}

}  // namespace App
