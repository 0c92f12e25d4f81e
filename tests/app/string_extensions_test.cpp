/*
 * Checks the string helpers for colour tags, packing and reversing, then the reading of enum
 * values the program doesn't know. Packing is tested as a round trip first and then by its byte
 * layout, from which one of the damaged inputs is built.
 */
#include "app/helpers/string_extensions.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/data/assets.h"
#include "engine/platform/encoding.h"
#include "services/ads/ad_type.h"

namespace App {
namespace {

namespace Texts = StringExtensions;

TEST(StringExtensions, AColorIsWrittenAroundTheText) {
  EXPECT_EQ(Texts::Color("hot", {1, 0, 0, 1}), "<color=#FF0000>hot</color>");
  // Channels are clamped to 0..1 and rounded: 0.5 of 255 is 127.5 and becomes 80 in hex. Alpha is
  // not written.
  EXPECT_EQ(Texts::Color("hot", {1.5f, 0.5f, -1, 0}), "<color=#FF8000>hot</color>");
}

TEST(StringExtensions, TextsArePackedAndUnpacked) {
  for (const std::string text : {"", "булка", "خبز", "रोटी"}) {
    EXPECT_EQ(Texts::DecompressString(Texts::CompressString(text)), text);
    EXPECT_EQ(Texts::DecryptFromBase64ToString(Texts::EncryptToBase64(text)), text);
  }
  // The packed bytes begin with the text's length as a little-endian 32-bit number, here 3,
  // followed by the gzip signature. The explicit size 6 keeps the zero bytes in the expected
  // string.
  EXPECT_EQ(engine::FromBase64(Texts::CompressString("bun"))->substr(0, 6), std::string("\3\0\0\0\x1F\x8B", 6));
  EXPECT_EQ(Texts::DecryptFromBase64ToString("YnVucw"), "buns");
  EXPECT_THROW(Texts::DecryptFromBase64ToString("YnU"), std::invalid_argument);
  std::string wrongLength = *engine::FromBase64(Texts::CompressString("bun"));
  // Byte 3 is the top byte of the length, so the header now claims 0x7F000003 bytes for a
  // three-letter text.
  wrongLength[3] = 0x7F;
  for (const std::string& broken : {std::string("bun"), engine::ToBase64("bun"), engine::ToBase64(wrongLength)}) {
    EXPECT_THROW(Texts::DecompressString(broken), std::invalid_argument);
  }
  // Reversal goes by character, not by byte, or the two bytes of ж would be swapped.
  EXPECT_EQ(Texts::ArabicReverseText("abж"), "жba");
}

// The default is a known member, so an Unknown result must come from reading and not from an
// untouched field.
struct Ad {
  REFLECTED_RECORD(Ad)
  Services::AdType kind = Services::AdType::Rewarded;
};
REFLECT(Ad, void, kind)

TEST(DefaultUnknownEnum, ANewMemberOfOthersReadsAsUnknown) {
  const struct {
    const char* data;
    Services::AdType kind;
  } cases[] = {{R"({"kind": "Banner"})", Services::AdType::Banner},
               {R"({"kind": "Hologram"})", Services::AdType::Unknown},
               {R"({"kind": null})", Services::AdType::Unknown}};
  for (const auto& one : cases) {
    const auto document = engine::Document::Parse(one.data);
    engine::Assets assets;
    engine::Scope scope;
    engine::Reading reading(assets, scope);
    Ad ad;
    engine::Codec<Ad>::Read(ad, document->Root(), reading);
    EXPECT_EQ(ad.kind, one.kind) << one.data;
  }
}

}  // namespace
}  // namespace App
