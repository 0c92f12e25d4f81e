#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Ways to encode, pack and encrypt bytes, and back. What can't be decoded gives none.

std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);

/// Percent-encoding (RFC 3986) of a text inside a web address: a sheet's name, a mail's subject.
std::string PercentEncode(std::string_view text);

std::string Gzip(std::string_view bytes);
std::optional<std::string> Gunzip(std::string_view gzip);

/// AES-CBC with PKCS#7 padding. The key has 16, 24 or 32 bytes, the initialization vector 16; other sizes give none.
std::optional<std::string> EncryptAes(std::string_view bytes, std::string_view key, std::string_view iv);
std::optional<std::string> DecryptAes(std::string_view cipher, std::string_view key, std::string_view iv);

}  // namespace engine
