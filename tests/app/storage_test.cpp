/*
 * Exercises saving and loading in layers: reflected records become JSON, the text goes into a
 * named file or a preference key, and the tests read it back both raw and as objects. Files and
 * preferences outlive a single call, so steps within a test depend on what earlier steps left
 * under the same name. The last test covers the encryption services, which turn strings into
 * strings without touching a file.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "app/device/graphic_platform_controller.h"
#include "app/profile/project_user_info.h"
#include "app/settings/criteria.h"
#include "app/storage/data_records.h"
#include "app/storage/encryption.h"
#include "app/storage/file_manager.h"
#include "app/storage/obsolete_file_manager.h"
#include "app/storage/serialized_prefs.h"
#include "engine/platform/files.h"
#include "engine/platform/preferences.h"
#include "tests/kit/test_game.h"

namespace App {
namespace {

using Common::Utils::FileManager;
using engine::Preferences;

struct Row {
  REFLECTED_RECORD(Row)
  UserAgeGroupType Group = UserAgeGroupType::Unset;
  std::vector<int> Numbers;
};
REFLECT(Row, void, Group, Numbers)

struct Shelf {
  REFLECTED_RECORD(Shelf)
  UserAgeGroupType Group = UserAgeGroupType::Unset;
  std::unique_ptr<AbstractCriteria> Rule;
  AbstractData Data;
  DataBind Bind;
  AtlasHolderData Atlas;
};
REFLECT(Shelf, void, Group, Rule, Data, Bind, Atlas)

TEST(FileManager, OtherSettingsHoldForOneFile) {
  const Shelf shelf{UserAgeGroupType::TenPlus, std::make_unique<FallbackCriteria>(), {7, "buns"}};
  // These options hold for this call alone: the enum is written as the number 5 and no $type
  // appears. The next Save uses the defaults, and Rule comes back as its concrete class.
  FileManager::Save("plain.dat", shelf, {.typeNames = false, .enumsByName = false});
  EXPECT_NE(FileManager::Load("plain.dat").find("\"Group\": 5"), std::string::npos);
  EXPECT_EQ(FileManager::Load("plain.dat").find("$type"), std::string::npos);

  FileManager::Save("usual.dat", shelf);
  const std::optional<Shelf> read = FileManager::Load<Shelf>("usual.dat");
  EXPECT_TRUE(dynamic_cast<FallbackCriteria*>(read->Rule.get()));
  EXPECT_EQ(read->Data.Id(), 7);
  EXPECT_EQ(read->Data.Description(), "buns");
}

TEST(FileManager, TheOldOneAddsItsEndingSaveWhenItDeletes) {
  using Old = Common::Obsolete::FileManager;
  Old::SaveJson("shelf", R"({"Bind": {"_id": 3, "_description": "jam"}, "Atlas": {"_atlasName": "Menu"}})");
  EXPECT_EQ(Old::LoadJson("shelf"), FileManager::Load("shelf.dat"));
  Old::SaveData("copy", *Old::LoadData<Shelf>("shelf"));
  const std::optional<Shelf> copy = FileManager::Load<Shelf>("copy.dat");
  EXPECT_EQ(engine::Concat(copy->Bind.Id(), copy->Bind.Description(), copy->Atlas.AtlasName()), "3jamMenu");
  // Saving, loading and the existence check add .dat to the name, but DeleteFile takes it
  // literally, so "shelf" removes nothing and "shelf.dat" does.
  Old::DeleteFile("shelf");
  EXPECT_TRUE(Old::IsFileExists("shelf"));
  Old::DeleteFile("shelf.dat");
  EXPECT_FALSE(Old::IsFileExists("shelf"));
}

TEST(FileManager, TextsObjectsAndBytesComeBack) {
  FileManager::DeleteCache();
  EXPECT_EQ(FileManager::Load("notes/day.txt"), "");
  // A missing file gives an empty optional, whereas a file that exists but can't be read as a Row
  // throws, as the damaged row.dat below does.
  EXPECT_FALSE(FileManager::Load<Row>("row.dat"));
  EXPECT_TRUE(FileManager::Save("notes/day.txt", "Бургер ☀"));
  EXPECT_EQ(FileManager::Load("notes/day.txt"), "Бургер ☀");
  EXPECT_EQ(FileManager::LoadBytes("notes/day.txt"), "0JHRg9GA0LPQtdGAIOKYgA==");
  // Line breaks inside the Base64 are skipped, so the same 16 bytes are stored.
  FileManager::SaveBytes("notes/day.txt", "0JHRg9GA\n0LPQtdGA\nIOKYgA==\n");
  EXPECT_EQ(FileManager::Load("notes/day.txt"), "Бургер ☀");

  FileManager::Save("row.dat", Row{UserAgeGroupType::TenPlus, {1, 2}});
  EXPECT_NE(FileManager::Load("row.dat").find("\"TenPlus\""), std::string::npos);
  EXPECT_EQ(FileManager::Load<Row>("row.dat")->Group, UserAgeGroupType::TenPlus);
  EXPECT_EQ(FileManager::Load<Row>("row.dat")->Numbers, (std::vector<int>{1, 2}));
  // Text that isn't valid Base64 is stored as it stands, which is why the moved file measures 10
  // bytes, one per character.
  FileManager::SaveBytes("row.dat", "no Base64!");
  EXPECT_THROW(FileManager::Load<Row>("row.dat"), std::runtime_error);

  FileManager::MoveFile("row.dat", "old.dat");
  EXPECT_EQ(FileManager::GetFileSize("old.dat"), 10);
  EXPECT_TRUE(FileManager::IsFileExistAndNotEmpty("old.dat"));
  // Saving no bytes leaves no file behind.
  FileManager::SaveBytes("old.dat", "");
  EXPECT_FALSE(FileManager::IsFileExistAndNotEmpty("old.dat"));
  EXPECT_FALSE(FileManager::IsFileExists("old.dat"));
}

TEST(FileManager, TablesThatCameWithTheGameAreRead) {
  TestGame game;
  engine::Resources::AddData("Configs/Rows", R"([{"Group": "SixSeven"}, {"Numbers": [3]}])");
  // The resource was added without an extension, and the lookup still finds it when the path ends
  // in .json.
  const auto rows = FileManager::LoadFromResources<std::vector<Row>>("Configs/Rows.json");
  ASSERT_TRUE(rows && rows->size() == 2);
  EXPECT_EQ(rows->front().Group, UserAgeGroupType::SixSeven);
  EXPECT_TRUE(Common::Obsolete::FileManager::LoadConfigFromResources<std::vector<Row>>("Rows", true));
  EXPECT_FALSE(FileManager::LoadFromResources<Row>("Configs/Nothing.json"));
}

TEST(SerializedPrefs, ASettingIsReadAsItWasStored) {
  Preferences::DeleteAll();
  // Both settings share one key but have different defaults. Reading must not store the default,
  // or the second one would read true.
  SerializedPrefsBool on("switch", true), off("switch", false);
  EXPECT_TRUE(on.Value());
  EXPECT_FALSE(off.Value());
  on.SetValue(false);
  EXPECT_FALSE(on.Value());
  EXPECT_EQ(Preferences::GetInt("switch", 7), 0);
  // A bool is stored as an int: 0 is false, and a nonzero number such as 5 is true even where the
  // default is false.
  Preferences::SetInt("switch", 5);
  EXPECT_TRUE(off.Value());

  SerializedPrefsFloat ratio("ratio", 0.6f);
  EXPECT_EQ(ratio.Value(), 0.6f);
  ratio.SetValue(1);
  EXPECT_EQ(ratio.Value(), 1);
  SerializedPrefsString("word").SetValue("слово");
  EXPECT_EQ(SerializedPrefsString("word").Value(), "слово");
}

TEST(SerializedPrefs, ATimeIsTheSameMomentInAnotherTimeZone) {
  const auto useZone = [](const char* zone) {
    // POSIX zone strings count westward, so EAST-2 is UTC+2 and WEST3:30 is UTC-3:30. tzset makes
    // the C library take up the changed variable.
    zone ? setenv("TZ", zone, 1) : unsetenv("TZ");
    tzset();
  };
  SerializedPrefsTime time("time");
  const auto at = [](std::time_t seconds) { return std::chrono::system_clock::from_time_t(seconds); };
  useZone("EAST-2");
  // 13:04:05 UTC is written as 03.04.05 PM with its offset, and the 900 milliseconds are dropped.
  // The stored offset lets the text give the same moment after the zone changes.
  time.SetValue(at(1717160645) + std::chrono::milliseconds(900));
  EXPECT_EQ(Preferences::GetString("time"), "2024.05.31 03.04.05 PM +02:00");
  useZone("WEST3:30");
  EXPECT_EQ(time.Value(), at(1717160645));
  time.SetValue(at(1717126200));
  EXPECT_EQ(Preferences::GetString("time"), "2024.05.31 12.00.00 AM -03:30");
  EXPECT_EQ(time.Value(), at(1717126200));
  useZone(nullptr);

  // Rejected in turn: no date at all, a day February doesn't have, hour 13 on a 12-hour clock, and
  // a space after an otherwise valid time.
  for (const char* broken : {"yesterday", "2024.02.31 03.04.05 PM +02:00", "2024.05.31 13.00.00 AM +00:00",
                             "2024.05.31 03.04.05 PM +02:00 "}) {
    Preferences::SetString("time", broken);
    EXPECT_THROW(time.Value(), std::invalid_argument) << broken;
  }
}

// Fixed keys let separate Safe objects read one another's output. The private key has 26
// characters, which is not an AES key size (16, 24 or 32 bytes), so the round trip also covers a
// key of uneven length.
class Safe : public Common::Utils::Encryption::AESEncryptionService {
 public:
  std::string GetPublicKey() const override { return "sixteen bytes..."; }

 protected:
  std::string GetPrivateKey() const override { return "and some more than sixteen"; }
};

TEST(Encryption, OnlyWhoHasTheKeysReadsTheText) {
  const std::string secret = Safe().EncryptString("бургер");
  EXPECT_EQ(secret.find("бургер"), std::string::npos);
  EXPECT_EQ(Safe().DecryptString(secret), "бургер");
  // Input that these keys did not produce gives an empty string instead of an exception.
  EXPECT_EQ(Safe().DecryptString("бургер"), "");
  EXPECT_EQ(Safe().DecryptString("AAAA"), "");

  const Common::Utils::Encryption::NoEncryptionService open;
  EXPECT_EQ(open.EncryptString("bun") + open.DecryptString(secret), "bun" + secret);
}

}  // namespace
}  // namespace App
