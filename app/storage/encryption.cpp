/*
 * Encrypts with AES and then writes Base64, and undoes both in reverse order, asking the derived
 * class for the keys at each call.
 */
#include "app/storage/encryption.h"

#include <stdexcept>

#include "engine/platform/encoding.h"

namespace Common::Utils::Encryption {

// One AES block, since CBC needs a whole one to start from.
static constexpr std::size_t kStartLength = 16;

std::string AESEncryptionService::EncryptString(const std::string& text) const {
  const auto cipher = engine::EncryptAes(text, GetPublicKey(), GetPrivateKey().substr(0, kStartLength));
  if (!cipher) throw std::invalid_argument("the keys need 16, 24 or 32 bytes, and 16 to start with");
  return engine::ToBase64(*cipher);
}

std::string AESEncryptionService::DecryptString(const std::string& text) const {
  const auto cipher = engine::FromBase64(text);
  if (!cipher) return {};
  return engine::DecryptAes(*cipher, GetPublicKey(), GetPrivateKey().substr(0, kStartLength)).value_or("");
}

}  // namespace Common::Utils::Encryption
