#pragma once

#include <string>

namespace Common::Utils::Encryption {

/// Makes texts unreadable for others, and readable again.
class IEncryptionService {
 public:
  virtual ~IEncryptionService() = default;
  virtual std::string EncryptString(const std::string& text) const = 0;
  virtual std::string DecryptString(const std::string& text) const = 0;
};

class IAESEncryptionService : public IEncryptionService {
 public:
  virtual std::string GetPublicKey() const = 0;
};

class NoEncryptionService : public IEncryptionService {
 public:
  std::string EncryptString(const std::string& text) const override { return text; }
  std::string DecryptString(const std::string& text) const override { return text; }
};

/// AES in CBC mode, as Base64. Whoever derives from it brings the keys.
class AESEncryptionService : public IAESEncryptionService {
 public:
  /// Throws std::invalid_argument when a key has an impossible length.
  std::string EncryptString(const std::string& text) const override;
  /// Empty when the text was not made with these keys.
  std::string DecryptString(const std::string& text) const override;
  /// 16, 24 or 32 bytes.
  std::string GetPublicKey() const override = 0;

 protected:
  /// At least 16 bytes; the first 16 start the cipher.
  virtual std::string GetPrivateKey() const = 0;
};

}  // namespace Common::Utils::Encryption
