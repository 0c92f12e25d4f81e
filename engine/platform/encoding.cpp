/*
 * Wraps OpenSSL and zlib so that bytes go in as views and come out as strings. Base64 and AES go
 * through OpenSSL's EVP functions, gzip goes through zlib, and percent-encoding is done by hand.
 * Input that can't be decoded gives an empty optional, while a failed zlib set-up throws. No state
 * is kept between calls.
 */
#include "engine/platform/encoding.h"

#include <openssl/evp.h>
#include <zlib.h>

#include <memory>
#include <stdexcept>

namespace engine {
namespace {

constexpr int kGzipWindow = 15 + 16;  // zlib's largest window, in gzip form

unsigned char* Bytes(std::string& text) {
  return reinterpret_cast<unsigned char*>(text.data());
}
const unsigned char* Bytes(std::string_view text) {
  return reinterpret_cast<const unsigned char*>(text.data());
}

std::optional<std::string> Aes(std::string_view bytes, std::string_view key, std::string_view iv, bool encrypt) {
  const EVP_CIPHER* const cipher = key.size() == 16   ? EVP_aes_128_cbc()
                                   : key.size() == 24 ? EVP_aes_192_cbc()
                                   : key.size() == 32 ? EVP_aes_256_cbc()
                                                      : nullptr;
  if (!cipher || iv.size() != 16) return std::nullopt;
  const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> work(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  // Padding adds 1 to 16 bytes, so there is room for one more block: 5 bytes encrypt to 16, and 16
  // bytes to 32.
  std::string result(bytes.size() + 16, '\0');
  int written = 0, last = 0;
  // Each step runs only when the one before it succeeded, and the last one writes behind what the
  // update wrote. In decryption the last step fails when the padding doesn't fit or the length is
  // no multiple of 16.
  if (!EVP_CipherInit_ex(work.get(), cipher, nullptr, Bytes(key), Bytes(iv), encrypt) ||
      !EVP_CipherUpdate(work.get(), Bytes(result), &written, Bytes(bytes), static_cast<int>(bytes.size())) ||
      !EVP_CipherFinal_ex(work.get(), Bytes(result) + written, &last)) {
    return std::nullopt;
  }
  result.resize(written + last);
  return result;
}

}  // namespace

std::string ToBase64(std::string_view bytes) {
  // Each started group of three bytes takes four characters: 4 bytes give (4 + 2) / 3 * 4 = 8, and
  // one more for the zero.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // the encoder ends with a zero
  // The encoder's count leaves out its closing zero, so this cuts it off.
  text.resize(EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size())));
  return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
  // When the text is nothing but "=", npos + 1 wraps to 0 and all of it counts as padding.
  const size_t padding = text.size() - (text.find_last_not_of('=') + 1);
  if (text.size() % 4 != 0 || padding > 2) return std::nullopt;
  std::string bytes(text.size() / 4 * 3, '\0');
  const int length = EVP_DecodeBlock(Bytes(bytes), Bytes(text), static_cast<int>(text.size()));
  // The decoder counts padding as zero bytes: "QQ==" gives 3, and taking off 2 leaves "A". A
  // failure is -1, which is below even a padding of 0.
  if (length < static_cast<int>(padding)) return std::nullopt;
  bytes.resize(length - padding);
  return bytes;
}

std::string PercentEncode(std::string_view text) {
  constexpr std::string_view kPlain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
  constexpr std::string_view kDigits = "0123456789ABCDEF";
  std::string encoded;
  for (const char c : text) {
    const auto byte = static_cast<unsigned char>(c);
    if (kPlain.find(c) != std::string_view::npos) {
      encoded += c;
    } else {
      // The two halves of the byte pick the digits, so a space, 0x20, becomes "%20". A signed
      // negative char would index outside the table.
      encoded += {'%', kDigits[byte >> 4], kDigits[byte & 15]};
    }
  }
  return encoded;
}

std::string Gzip(std::string_view bytes) {
  z_stream stream{};
  if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, kGzipWindow, 8, Z_DEFAULT_STRATEGY) != Z_OK) {
    throw std::runtime_error("no memory to pack a text");
  }
  // The bound is large enough for the whole result, so a single deflate with Z_FINISH completes
  // it.
  std::string result(deflateBound(&stream, bytes.size()), '\0');
  stream.next_in = const_cast<unsigned char*>(Bytes(bytes));
  stream.avail_in = static_cast<uInt>(bytes.size());
  stream.next_out = Bytes(result);
  stream.avail_out = static_cast<uInt>(result.size());
  deflate(&stream, Z_FINISH);
  result.resize(stream.total_out);
  deflateEnd(&stream);
  return result;
}

std::optional<std::string> Gunzip(std::string_view gzip) {
  z_stream stream{};
  if (inflateInit2(&stream, kGzipWindow) != Z_OK) throw std::runtime_error("no memory to unpack a text");
  stream.next_in = const_cast<unsigned char*>(Bytes(gzip));
  stream.avail_in = static_cast<uInt>(gzip.size());
  std::string result;
  int state = Z_OK;
  // Each round yields up to 16384 bytes, so 40000 bytes take three. When the input ends too early,
  // inflate can't go on and reports an error instead of Z_OK, which ends the loop and gives none.
  while (state == Z_OK) {
    unsigned char piece[16384];
    stream.next_out = piece;
    stream.avail_out = sizeof piece;
    state = inflate(&stream, Z_NO_FLUSH);
    result.append(piece, piece + sizeof piece - stream.avail_out);
  }
  inflateEnd(&stream);
  if (state != Z_STREAM_END) return std::nullopt;
  return result;
}

std::optional<std::string> EncryptAes(std::string_view bytes, std::string_view key, std::string_view iv) {
  return Aes(bytes, key, iv, true);
}

std::optional<std::string> DecryptAes(std::string_view cipher, std::string_view key, std::string_view iv) {
  return Aes(cipher, key, iv, false);
}

}  // namespace engine
