/*
 * Checks what lies between the game and the system: input, files and preferences, the main loop,
 * work from other threads, links, encodings and web requests. Much of that state is shared by the
 * whole process, so tests and fixtures set it up and put it back themselves. Input is fed in as
 * raw events and read after a sample, which stands for one frame. Where time matters, some tests
 * drive the clock by hand instead of waiting.
 */
#include "engine/platform/platform.h"

#include <SDL.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>
#include <thread>

#include "engine/core/time.h"
#include "engine/platform/application.h"
#include "engine/platform/device.h"
#include "engine/platform/encoding.h"
#include "engine/platform/files.h"
#include "engine/platform/input.h"
#include "engine/platform/main_thread.h"
#include "engine/platform/preferences.h"
#include "engine/platform/screen.h"
#include "engine/platform/screen_keyboard.h"
#include "engine/platform/web.h"
#include "tests/kit/one_page_server.h"
#include "tests/kit/test_game.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

// Input is shared by all tests, so it is cleared on both sides: a finger left down would turn up
// in the next test's first frame.
struct InputTest : testing::Test {
  InputTest() { Input::Reset(); }
  ~InputTest() override { Input::Reset(); }

  /// "0 Began 10,20" for every touch of the next frame.
  static std::string Touches() {
    // Sampling is part of the reading, so each call moves on by one frame and calling it twice
    // doesn't give the same text twice.
    Input::Sample();
    // Indexed by the number of the phase, so the names must stay in the order of the enum.
    static constexpr const char* kPhases[] = {"Began", "Moved", "Stationary", "Ended", "Cancelled"};
    std::ostringstream text;
    for (const Touch& touch : Input::Touches()) {
      // The position in an empty stream is 0, so no separator comes before the first touch.
      text << (text.tellp() ? "; " : "") << touch.finger << " " << kPhases[static_cast<int>(touch.phase)] << " "
           << touch.position.x << "," << touch.position.y;
    }
    return text.str();
  }
};

TEST_F(InputTest, ATapBetweenTwoFramesStillHasABeginningAndAnEnd) {
  Input::PutFinger(77, {10, 20});
  Input::MoveFinger(77, {11, 20});
  Input::LiftFinger(77, {12, 20});
  Input::PutFinger(77, {50, 50});
  // One finger has at most one phase per frame. The tap's end waits for the second frame and the
  // next tap for the third, though all four events came before the first.
  EXPECT_EQ(Touches(), "0 Began 10,20");
  EXPECT_EQ(Touches(), "0 Ended 12,20");
  // From 10 to 12: the move to 11 and the lift at 12 are added up, as neither was told in the
  // frame before.
  EXPECT_EQ(Input::Touches()[0].delta, vec2(2, 0));
  EXPECT_EQ(Touches(), "0 Began 50,50");
  EXPECT_EQ(Touches(), "0 Stationary 50,50");
}

TEST_F(InputTest, FingersKeepTheirNumbersAndTheirOrder) {
  Input::PutFinger(5, {1, 1});
  Input::PutFinger(3, {2, 2});
  EXPECT_EQ(Touches(), "0 Began 1,1; 1 Began 2,2");
  Input::MoveFinger(3, {3, 3});
  Input::LiftFinger(5, {1, 1});
  Input::PutFinger(9, {4, 4});
  // Number 0 is still in use in the frame that tells its end, so the new finger gets 2 and not 0.
  EXPECT_EQ(Touches(), "0 Ended 1,1; 1 Moved 3,3; 2 Began 4,4");
  Input::CancelTouches();
  // A lift after the cancelling changes nothing: the touch ends as cancelled and where it last
  // was, not at 0,0.
  Input::LiftFinger(3, {0, 0});
  EXPECT_EQ(Touches(), "1 Cancelled 3,3; 2 Cancelled 4,4");
  EXPECT_EQ(Touches(), "");
}

TEST_F(InputTest, TheMouseIsATouchAndTheFirstTouchIsTheMouse) {
  Input::MoveMouse({5, 5});
  // A mouse without a pressed button moves the pointer but makes no touch.
  EXPECT_EQ(Touches(), "");
  EXPECT_EQ(Input::MousePosition(), vec2(5, 5));
  Input::PressMouse(MouseButton::Left, {6, 6});
  Input::ReleaseMouse(MouseButton::Left, {6, 6});
  EXPECT_EQ(Touches(), "0 Began 6,6");
  // Both clicks came before this frame, yet press and release are told in separate frames, so code
  // that asks once per frame misses neither.
  EXPECT_TRUE(Input::MouseDown() && Input::MouseHeld() && !Input::MouseUp());
  EXPECT_EQ(Touches(), "0 Ended 6,6");
  EXPECT_TRUE(!Input::MouseDown() && !Input::MouseHeld() && Input::MouseUp());
  EXPECT_EQ(Touches(), "");
  EXPECT_FALSE(Input::MouseUp());

  Input::PutFinger(1, {20, 20});
  Input::PutFinger(2, {90, 90});
  // Called for its sampling alone; without it the fingers would not have arrived yet.
  Touches();
  EXPECT_TRUE(Input::MouseDown());
  Input::MoveFinger(1, {22, 20});
  Touches();
  // The first finger acts as the mouse; the second, at 90,90, has no say in where it is.
  EXPECT_EQ(Input::MousePosition(), vec2(22, 20));
  EXPECT_EQ(Input::MouseDelta(), vec2(2, 0));
}

TEST_F(InputTest, AKeyHitBetweenTwoFramesGoesDownAndUp) {
  Input::PressKey(Key::Escape);
  Input::ReleaseKey(Key::Escape);
  // The backspace is passed on as a character within the text, for the reader to carry out.
  Input::TypeText("é\b");
  Input::Sample();
  EXPECT_TRUE(Input::KeyDown(Key::Escape) && Input::KeyHeld(Key::Escape) && !Input::KeyUp(Key::Escape));
  EXPECT_EQ(Input::TypedText(), "é\b");
  Input::Sample();
  EXPECT_TRUE(!Input::KeyDown(Key::Escape) && !Input::KeyHeld(Key::Escape) && Input::KeyUp(Key::Escape));
  EXPECT_EQ(Input::TypedText(), "");
}

TEST_F(InputTest, TheScreenKeyboardTakesTheKeysUntilItIsClosed) {
  ScreenKeyboard::Open("Ann");
  Input::TypeText("ié\b\b\bx");
  Input::Sample();
  // Ann becomes Annié, three backspaces take é, i and one n, and the x makes Anx. The é is two
  // bytes long but goes with a single backspace.
  EXPECT_EQ(ScreenKeyboard::Text(), "Anx");
  EXPECT_EQ(Input::TypedText(), "");
  Input::PressKey(Key::Escape);
  Input::ReleaseKey(Key::Escape);
  Input::Sample();
  EXPECT_FALSE(ScreenKeyboard::IsOpen());
  // The Escape that closes the keyboard is used up by it, so the game doesn't also take it as its
  // own.
  EXPECT_FALSE(Input::KeyDown(Key::Escape) || Input::KeyUp(Key::Escape));
  ScreenKeyboard::Open("", KeyboardType::NumberPad);
  ScreenKeyboard::Type("a7b\n8");
  // The number pad drops letters, and the line break ends the entry, so the 8 comes too late. The
  // text can still be read afterwards.
  EXPECT_EQ(ScreenKeyboard::Text(), "7");
}

TEST_F(InputTest, ATapThatASlowFrameCutsInTwoStaysShort) {
  constexpr Uint32 kSlowFrame = 200, kLongAgo = 50;  // milliseconds
  const auto click = [](Uint32 type, Uint32 age) {
    // The age sets the stamp back, as if the event had waited in the queue for that many
    // milliseconds.
    SDL_Event event{.button = {.type = type, .timestamp = SDL_GetTicks() - age, .button = SDL_BUTTON_LEFT}};
    HandleWindowEvent(event);
    BeginPlatformFrame();
  };
  Time::Reset();
  Time::DriveWallByFrames(true);
  // Stamped as it is read, a lift counts from the reading before; one with a time of its own keeps that.
  for (const Uint32 age : {0u, kLongAgo}) {
    click(SDL_MOUSEBUTTONDOWN, 0);
    Time::Advance(kSlowFrame / 1000.0f);
    click(SDL_MOUSEBUTTONUP, age);
    // The frame lasts 0.2 seconds. A lift stamped 0.05 before its end was held for 0.15; one
    // stamped as it is read counts as 0. The tolerance covers the real milliseconds that pass in
    // between.
    EXPECT_NEAR(Input::Touches().at(0).SecondsDown(), age ? 0.15f : 0, 0.04f);
  }
  Time::Reset();
}

TEST_F(InputTest, WindowEventsBecomeTouchesFromTheLowerLeftCorner) {
  Screen::SetSize({200, 100});
  SDL_Event event{};
  event.type = SDL_FINGERDOWN;
  // SDL gives finger positions as fractions from the upper left corner. On a screen of 200 by 100,
  // 0.25 and 0.25 become x = 50 and y = 100 - 25 = 75.
  event.tfinger = {SDL_FINGERDOWN, 0, 1, 42, 0.25f, 0.25f, 0, 0, 1, 0};
  HandleWindowEvent(event);
  event = {};
  event.type = SDL_MOUSEBUTTONDOWN;  // the same touch again, as a mouse for programs that know no touches
  // This mark tells that SDL made the mouse event from a touch. Taken for a real click, it would
  // add a second touch.
  event.button.which = SDL_TOUCH_MOUSEID;
  event.button.button = SDL_BUTTON_LEFT;
  HandleWindowEvent(event);
  event = {};
  event.type = SDL_KEYDOWN;
  // The 7 of the number block has to arrive as the same key as the 7 of the top row.
  event.key.keysym.scancode = SDL_SCANCODE_KP_7;
  HandleWindowEvent(event);
  EXPECT_EQ(Touches(), "0 Began 50,75");
  EXPECT_TRUE(Input::KeyDown(Key::Digit7));

  event = {};
  event.type = SDL_WINDOWEVENT;
  event.window.event = SDL_WINDOWEVENT_MINIMIZED;
  HandleWindowEvent(event);
  EXPECT_TRUE(Application::IsPaused());
  // The finger's lift may never be seen once the window is gone, so pausing cancels the touch.
  EXPECT_EQ(Touches(), "0 Cancelled 50,75");
  event.window.event = SDL_WINDOWEVENT_RESTORED;
  HandleWindowEvent(event);
  EXPECT_FALSE(Application::IsPaused());
  Screen::Reset();
}

// The folder's name has a space and Cyrillic and Chinese letters, so each of these tests also
// checks that such paths work. The process number keeps runs at the same time apart.
struct FolderTest : testing::Test {
  FolderTest()
      : folder(fs::temp_directory_path() / ("Игра 游戏 " + std::to_string(getpid()))), before(PrivateFolder()) {
    Preferences::Reload();
    SetPrivateFolder(folder);
  }
  ~FolderTest() override {
    // Reload writes out what is still unsaved, so it has to run while the folder is the one those
    // values belong to.
    Preferences::Reload();
    SetPrivateFolder(before);
    fs::remove_all(folder);
  }

  const fs::path folder, before;
};

TEST_F(FolderTest, PreferencesOutliveTheRun) {
  Preferences::SetInt("IS_MUSIC_ENABLED", 0);
  Preferences::SetFloat("Timer", 12);
  Preferences::SetString("Language", "pt-br \"ж\"");
  Preferences::SetInt("Gone", 1);
  Preferences::Delete("Gone");
  Preferences::Reload();
  EXPECT_EQ(Preferences::GetInt("IS_MUSIC_ENABLED", 1), 0);
  EXPECT_EQ(Preferences::GetFloat("Timer"), 12);
  // Timer was stored as a float. Asked for as an int it counts as missing and gives the default,
  // with no conversion.
  EXPECT_EQ(Preferences::GetInt("Timer", 3), 3);
  EXPECT_EQ(Preferences::GetString("Language"), "pt-br \"ж\"");
  EXPECT_FALSE(Preferences::Has("Gone"));
  Preferences::DeleteAll();
  // Reading the file anew shows that the emptying reached the disk and not just the memory.
  Preferences::Reload();
  EXPECT_FALSE(Preferences::Has("Language"));
}

TEST_F(FolderTest, PreferencesAreWrittenNowAndThenWhilePlaying) {
  Time::Reset();
  Time::DriveWallByFrames(true);
  const fs::path file = folder / "preferences.json";
  Preferences::SetFloat("Timer", 1);
  Preferences::SaveWhenDue();
  EXPECT_FALSE(fs::exists(file));
  // The wall clock follows the frames here, so eleven seconds pass at once.
  Time::Advance(11);
  Preferences::SaveWhenDue();
  Preferences::Save();  // waits for the writing beside the game
  EXPECT_TRUE(fs::exists(file));
  Time::Reset();
}

TEST_F(FolderTest, DamagedPreferencesAreSetAside) {
  ASSERT_TRUE(WriteFile(folder / "preferences.json", "{\"a\": 1"));
  // The closing brace is missing, so even the readable part is not used: the default 7 comes back
  // instead of 1. The old content stays under another name, where the next save can't overwrite
  // it.
  EXPECT_EQ(Preferences::GetInt("a", 7), 7);
  EXPECT_EQ(ReadFile(folder / "preferences.json.damaged"), "{\"a\": 1");
}

TEST_F(FolderTest, AFailedWriteKeepsTheOldFile) {
  const fs::path file = folder / "new" / "save.json";
  ASSERT_TRUE(WriteFile(file, "old"));
  fs::create_directory(folder / "new" / "save.json.new");  // stands in the way of the temporary file
  // New content goes to a temporary file first. As that step already fails, the old file has not
  // been touched.
  EXPECT_FALSE(WriteFile(file, "new"));
  EXPECT_EQ(ReadFile(file), "old");
  EXPECT_EQ(ReadFile(folder / "missing"), std::nullopt);
  // A folder can be opened on some systems but not read as a file, so it has to give nothing
  // rather than an empty text.
  EXPECT_EQ(ReadFile(folder), std::nullopt);
}

TEST(MainLoop, RestsWhileTheWindowIsMinimisedKeepsItsPaceAndEndsWhenItIsClosed) {
  const auto send = [](Uint32 type, Uint8 change = 0) {
    SDL_Event event{.window = {.type = type, .event = change}};
    // The event is queued, so the loop meets it in the frame after the one that sends it.
    SDL_PushEvent(&event);
  };
  for (const bool closedMinimised : {false, true}) {
    SCOPED_TRACE(closedMinimised);
    TestGame game(TestGame::With::Nothing, {.visible = false, .size = {64, 48}});
    game.Open(R"({"objects": []})");
    const int sync = Screen::VerticalSync(), rate = Screen::TargetFrameRate();
    Screen::SetVerticalSync(0);
    Screen::SetTargetFrameRate(50);
    // One sign for each thing that happens: a dot for a frame, brackets for pause and return, an
    // exclamation mark for quitting.
    std::string story;
    Tracked listener;
    Application::Paused() += {&listener, [&](bool paused) { story += paused ? "(" : ")"; }};
    Application::Quitting() += {&listener, [&] { story += "!"; }};
    int frames = 0;
    game.Engine().GetFrame().At(Stage::EndOfFrame, [&] {
      story += ".";
      if (++frames == 6) send(SDL_WINDOWEVENT, SDL_WINDOWEVENT_MINIMIZED);
      if (frames == 7) closedMinimised ? send(SDL_QUIT) : send(SDL_WINDOWEVENT, SDL_WINDOWEVENT_RESTORED);
      if (frames == 8) send(SDL_QUIT);
    });

    const auto start = std::chrono::steady_clock::now();
    game.Engine().Run();
    // Frame 6 minimises, and one more frame runs after the pause is told. Closed from there, the
    // loop ends without another frame. Restored by frame 7 and closed by frame 8, it runs one last
    // frame after quitting is told.
    EXPECT_EQ(story, closedMinimised ? "......(.!" : "......(.).!.");
    // At 50 frames a second a frame takes 20 milliseconds, so five of them fill the 100. Each
    // story has at least seven, which leaves room for an uncounted wait at either end.
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(100));
    // Both rounds share Application, so what the first leaves in it must not reach the second.
    Application::Reset();
    Screen::SetVerticalSync(sync);
    Screen::SetTargetFrameRate(rate);
  }
}

TEST(MainThread, WorkOfOtherThreadsRunsInTheNextFrameInOrder) {
  std::string order;
  std::thread([&] {
    PostToMainThread([&] {
      order += "1";
      // Work posted by work waits for the next round. Otherwise a task that posts itself again
      // would keep the frame from ending.
      PostToMainThread([&] { order += "3"; });
      throw std::runtime_error("caught, and the rest runs");
    });
    PostToMainThread(nullptr);
    PostToMainThread([&] { order += "2"; });
  }).join();
  RunPostedWork();
  // The throw after the 1 and the empty function don't keep the 2 from running.
  EXPECT_EQ(order, "12");
  RunPostedWork();
  EXPECT_EQ(order, "123");
}

TEST(Device, OpensOnlySafeLinks) {
  std::vector<std::string> opened;
  Device::SetLinkOpener([&](const std::string& address) {
    opened.push_back(address);
    return true;
  });
  // Schemes count whatever their case, and an address is passed on unchanged, quotes included.
  // Plain http, local files, scripts, a text that looks like a command's option and a name without
  // a colon never reach the opener.
  for (const char* address : {"https://a.b/?x='$(ls)'", "MAILTO:a@b.c", "market://details?id=x", "http://a.b",
                              "file:///", "--help", "https", "", "javascript:1"}) {
    Device::OpenLink(address);
  }
  // The opener above refers to a list that ends with this test, so it must be replaced before
  // then.
  Device::SetLinkOpener([](const std::string&) { return true; });
  EXPECT_EQ(opened, (std::vector<std::string>{"https://a.b/?x='$(ls)'", "MAILTO:a@b.c", "market://details?id=x"}));
}

TEST(Device, NamesItsLanguage) {
  struct {
    const char *system, *locale, *language;
  } cases[] = {{"pt_BR.UTF-8", "pt_BR", "pt"}, {"uk", "uk", "uk"}, {"C", "en", "en"}, {"C.UTF-8", "en", "en"}};
  // Kept as a copy, because setenv may make the pointer from getenv invalid.
  const std::string before = getenv("LANG") ? getenv("LANG") : "";
  for (const auto& [system, locale, language] : cases) {
    setenv("LANG", system, 1);
    EXPECT_EQ(Device::Locale(), locale) << system;
    EXPECT_EQ(Device::Language(), language) << system;
  }
  setenv("LANG", before.c_str(), 1);
}

TEST(Encoding, WhatIsPackedComesBackAndDamageIsNoticed) {
  const std::string text = "Бургер\0 burger burger burger", key(32, 'k'), start(16, 's');
  EXPECT_EQ(ToBase64("burger!"), "YnVyZ2VyIQ==");
  for (const char* plain : {"", "a", "ab", "abc"}) EXPECT_EQ(FromBase64(ToBase64(plain)), plain);
  // Missing padding, a sign outside the alphabet and padding with nothing before it all give no
  // value instead of a partial one.
  for (const char* wrong : {"YQ", "Y$==", "===="}) EXPECT_EQ(FromBase64(wrong), std::nullopt) << wrong;

  // Works on the bytes of UTF-8, so each Cyrillic letter gives two codes. A space becomes %20 and
  // not a plus, and a real plus is encoded so that it can't be read as a space.
  EXPECT_EQ(PercentEncode("Рис & 1+1"), "%D0%A0%D0%B8%D1%81%20%26%201%2B1");

  EXPECT_EQ(Gunzip(Gzip(text)), text);
  EXPECT_EQ(Gunzip(Gzip("")), "");
  EXPECT_EQ(Gunzip(Gzip(text).substr(0, 20)), std::nullopt);

  // The second example of RFC 3602; its two blocks are followed by one of padding.
  const auto known = EncryptAes(*FromBase64("AAECAwQFBgcICQoLDA0ODxAREhMUFRYXGBkaGxwdHh8="),
                                *FromBase64("woZpbYh8mqBhG7s+ICWkWg=="), *FromBase64("Vi4XmW0JPSjds7ppWi5vWA=="));
  EXPECT_EQ(ToBase64(known->substr(0, 32)), "0pbNlMLMz4o6hjAoteHcCnWGYC0lPP/5G4JmvqbWGrE=");
  EXPECT_EQ(DecryptAes(*EncryptAes(text, key, start), key, start), text);
  // AES in this mode gives whole blocks of 16 bytes, and these 14 can't be its output.
  EXPECT_EQ(DecryptAes("no whole block", key, start), std::nullopt);
  EXPECT_EQ(EncryptAes(text, "short", start), std::nullopt);
}

WebAnswer Fetch(const std::string& address) {
  Tracked owner;
  std::optional<WebAnswer> got;
  FetchPage(address, {&owner, [&](const WebAnswer& answer) { got = answer; }});
  // The answer may not come from within the call itself. It arrives through the posted work, on
  // this thread, so got needs no lock.
  EXPECT_FALSE(got);
  while (!got) {
    RunPostedWork();
    std::this_thread::yield();
  }
  return *got;
}

TEST(Web, EveryRequestIsAnswered) {
  {
    // No length is given, so the text runs until the server closes the connection.
    OnePageServer server("HTTP/1.0 200 OK\r\n\r\nhello");
    const WebAnswer page = Fetch(server.url);
    EXPECT_EQ(page.text, "hello");
    EXPECT_EQ(page.status, 200);
    EXPECT_EQ(page.error, "");
  }
  {
    OnePageServer server("HTTP/1.0 404 Not Found\r\n\r\n");
    EXPECT_EQ(Fetch(server.url).status, 404);
  }
  // Nothing is expected to listen on port 1, so the connection fails. That and an address that
  // isn't a web page must still lead to an answer, with the reason in error.
  EXPECT_NE(Fetch("http://127.0.0.1:1/").error, "");
  EXPECT_NE(Fetch("file:///etc/hostname").error, "");
}

}  // namespace
}  // namespace engine
