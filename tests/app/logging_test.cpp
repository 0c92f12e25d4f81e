/*
 * Checks the debug log, which sorts lines into areas by tag, prints the areas that are switched on
 * and mails the lines. The switches are kept in the preferences while the lines live in the
 * service, so a second DebugService made within a test plays the next run of the program. No game
 * is needed: listeners and a replaced link opener catch what comes out.
 */
#include <gtest/gtest.h>

#include "app/logging/log_tag_holder.h"
#include "engine/platform/device.h"
#include "engine/platform/preferences.h"

namespace App {
namespace {

using engine::Preferences;

struct Logging : testing::Test {
  // Preferences outlast a service, so switches left by an earlier test would otherwise be read
  // here.
  Logging() { Preferences::DeleteAll(); }
  static LogTagHolder* Tag(const DebugService& log, const std::string& name) {
    // Tags are stored in capitals, so the name has to be given that way; an area not yet logged to
    // gives null.
    for (LogTagHolder* holder : log.GetTags()) {
      if (holder->Tag() == name) return holder;
    }
    return nullptr;
  }

  // Owner of the listeners; as a member of the fixture it outlives the services a test creates.
  engine::Tracked owner;
};

TEST_F(Logging, ABusyAreaForgetsItsOldestLinesAndNoOtherAreas) {
  DebugService log;
  log.Log("FPS", "rare");
  for (std::size_t i = 0; i < LogTagHolder::kMostMessages + 3; ++i) log.Log("GAME", std::to_string(i));
  EXPECT_EQ(Tag(log, "GAME")->Messages.size(), LogTagHolder::kMostMessages);
  // Three lines too many push out "0", "1" and "2".
  EXPECT_EQ(Tag(log, "GAME")->Messages.front().Message, "3");
  EXPECT_EQ(Tag(log, "FPS")->Messages.size(), 1u);
}

TEST_F(Logging, EachAreaIsKeptAndSwitchedByItself) {
  DebugService log;
  log.Initialize();
  std::string raw, printed;
  log.OnRawLog += {&owner, [&](const LogMessage& line) { raw += line.Message; }};
  log.OnLog += {&owner, [&](const LogMessage& line) { printed += line.GetMessage(false, false) + "\n"; }};
  log.Log("fps", "a");
  log.Log("FPS", "b");
  log.Log("c");
  // "fps" and "FPS" are one area, and the line without a tag goes to COMMON.
  EXPECT_EQ(log.GetTags().size(), 2u);
  EXPECT_EQ(Tag(log, "FPS")->Messages.size(), 2u);
  Tag(log, "FPS")->SetEnabled(true);
  log.Log("fps", "d");
  log.Log("e");
  EXPECT_EQ(raw, "abcde");
  // The raw event gets all five lines, the printed one just "d": the lines before the switch are
  // not printed later, and COMMON stays off.
  EXPECT_EQ(printed, "FPS: d\n");

  // The first service is still alive here, so the switch was saved when it was set and not on
  // destruction.
  DebugService nextRun;
  nextRun.Initialize();
  EXPECT_TRUE(Tag(nextRun, "FPS")->Enabled());
  EXPECT_FALSE(Tag(nextRun, "COMMON")->Enabled());
  EXPECT_TRUE(Tag(nextRun, "FPS")->Messages.empty());

  // The stored list breaks off and is given up, but each area's switch has a key of its own, so
  // FPS comes back enabled once it is logged to.
  Preferences::SetString("DEBUG_SERVICE_LOG_HOLDERS", "[{\"Tag\": 1");
  DebugService afterDamage;
  afterDamage.Initialize();
  EXPECT_TRUE(afterDamage.GetTags().empty());
  afterDamage.Log("fps", "");
  EXPECT_TRUE(Tag(afterDamage, "FPS")->Enabled());
}

TEST_F(Logging, AllTagsAreSwitchedAtOnceInARunOrForTheNext) {
  {
    DebugService log;
    log.Initialize();
    log.Log("fps", "");
    log.Log("game", "");
    DebugService::SetStateForAllTagHolders(true);
    EXPECT_TRUE(Tag(log, "FPS")->Enabled() && Tag(log, "GAME")->Enabled());
  }
  // No service is left to hold the tags, so the change goes straight to the preferences. The
  // default of 1 below tells a saved 0 from a missing key.
  DebugService::SetStateForAllTagHolders(false);
  EXPECT_EQ(Preferences::GetInt("DEBUG_LOGS_TAG_GAME", 1), 0);
  DebugService nextRun;
  nextRun.Initialize();
  EXPECT_FALSE(Tag(nextRun, "FPS")->Enabled() || Tag(nextRun, "GAME")->Enabled());
}

TEST_F(Logging, TheMailedLogBeginsWithTheNewestLine) {
  DebugService log;
  std::string link;
  engine::Device::SetLinkOpener([&](const std::string& address) { return link = address, true; });
  log.Log("one", "first");
  log.Log("two", "second");
  log.Log("one", "third");
  log.SendLogs();
  const std::string few = std::exchange(link, "");
  for (int line = 0; line < 1500; ++line) log.Log("one", "Добродил до куста и остановился " + std::to_string(line));
  log.SendLogs();
  // The first opener holds a reference to a local string, so it is replaced before the test ends.
  engine::Device::SetLinkOpener([](const std::string&) { return true; });
  EXPECT_LT(link.size(), 128u * 1024) << "more than the system hands on";
  EXPECT_NE(link.find("%201499%0A"), std::string::npos);
  link = few;
  EXPECT_NE(link.find("?subject=Log%20from%20device&body=%5B"), std::string::npos) << link;
  // The order goes by time across areas, not area by area: third, second, first.
  EXPECT_LT(link.find("ONE%3A%20third%0A"), link.find("TWO%3A%20second%0A"));
  EXPECT_LT(link.find("TWO%3A%20second%0A"), link.find("ONE%3A%20first%0A"));
}

}  // namespace
}  // namespace App
