/*
 * Runs the spreadsheet loader against a local server that gives one prepared answer, and checks
 * both the request it sends and what it makes of the reply. Load is the path through all tests: it
 * starts the loader as a routine, turns frames until one of the two callbacks has run, and returns
 * an empty string or the error's code. The sheet and the request stay in the fixture for the test
 * to inspect.
 */
#include <gtest/gtest.h>

#include <thread>

#include "engine/container/container.h"
#include "engine/data/codecs.h"
#include "tests/kit/one_page_server.h"
#include "tests/kit/test_game.h"
#include "tools/spreadsheets/spreadsheet_loader.h"

namespace GSImporter {
namespace {

class Spreadsheets : public testing::Test {
 protected:
  // The scene holds one object whose component owns the routine and both callbacks.
  Spreadsheets() { game.Open(R"({"objects": [{"name": "Loader", "components": [{"type": "engine.Text"}]}]})"); }

  /// Fetches a sheet from a server that answers this, and gives the error's code.
  std::string Load(const std::string& answer) {
    OnePageServer server(answer);
    // This word stands for "no callback yet". Success replaces it with an empty string and an
    // error with its code, so neither may ever equal it.
    std::string result = "waiting";
    engine::Component* const owner = game.Find("Loader")->Components()[0];
    // The last character of the server's address is cut off, because the loader's own path begins
    // with a slash.
    engine::Routines::Start(owner,
                            SpreadsheetLoader::Load(server.url.substr(0, server.url.size() - 1), "secret-id", "Рис & 1",
                                                    {owner,
                                                     [&](const std::string& name, const Spreadsheet& loaded) {
                                                       EXPECT_EQ(name, "Рис & 1");
                                                       sheet = loaded;
                                                       result = "";
                                                     }},
                                                    {owner, [&](const std::string& code) { result = code; }}));
    // The routine only advances with the game's frames, and yielding gives the server a chance to
    // answer. The callbacks write to locals of this function, so it must not return before one has
    // run.
    while (result == "waiting") {
      game.Frame();
      std::this_thread::yield();
    }
    request = server.request;
    return result;
  }

  TestGame game;
  Spreadsheet sheet;
  std::string request;
};

// The JSON sits inside a function call after a comment. The first cell contains ");" itself, so
// the payload has to reach to the last such mark and not to the first.
TEST_F(Spreadsheets, ASheetIsRead) {
  EXPECT_EQ(Load("HTTP/1.0 200 OK\r\n\r\n/*O_o*/\nservice.Query.setResponse("
                 R"({"version":"0.6","status":"ok","table":{"cols":[{"id":"A","label":"Key","type":"string"}],"rows":[
                 {"c":[{"v":"Common.Ok(1);"},null,{"v":25.0,"f":"25"},{"v":1.5},{"v":null}]}]}});)"
                 "\n"),
            "");
  // The search starts at 4, behind "GET ", and so ends the address at the space before the
  // protocol. The sheet's name is sent as percent-encoded UTF-8, and its "&" as %26, or it would
  // begin another parameter.
  EXPECT_EQ(request.substr(0, request.find(' ', 4)),
            "GET /spreadsheets/d/secret-id/gviz/tq?tqx=out:json&sheet=%D0%A0%D0%B8%D1%81%20%26%201");
  EXPECT_EQ(sheet.status, "ok");
  EXPECT_EQ(sheet.table.cols[0].label, "Key");
  const auto& cells = sheet.table.rows[0].c;
  EXPECT_EQ(cells[0]->v, "Common.Ok(1);");
  // Numbers are read leniently: text and missing cells give 0. So does 1.5 as an integer, which is
  // neither cut nor rounded, while 25.0 gives 25.
  EXPECT_EQ(GetAsInt(cells[0]), 0);
  EXPECT_TRUE(IsNullOrEmpty(cells[1]));
  EXPECT_EQ(GetAsFloat(cells[1]), 0);
  EXPECT_EQ(GetAsInt(cells[2]), 25);
  EXPECT_EQ(GetAsFloat(cells[3]), 1.5f);
  EXPECT_EQ(GetAsInt(cells[3]), 0);
  // A cell that is there but holds null counts as empty, like a cell that is null itself.
  EXPECT_TRUE(IsNullOrEmpty(cells[4]));
}

// The codes follow the stages of loading: 01 for a failed request, 02 for an answer without a
// usable wrapper, 03 for a payload that doesn't fit. In the third case the closing mark comes
// before the opening one, and the last is valid JSON but no object. The sheet's id is masked in
// the log.
TEST_F(Spreadsheets, TroubleIsTold) {
  const struct {
    const char* answer;
    const char* code;
    const char* log;
  } cases[] = {
      {"HTTP/1.0 404 Not Found\r\n\r\n", "01", "/spreadsheets/d/***/gviz/tq"},
      {"HTTP/1.0 200 OK\r\n\r\n<html>Please log in</html>", "02", "Responce format error"},
      {"HTTP/1.0 200 OK\r\n\r\n); setResponse(", "02", "Responce format error"},
      {"HTTP/1.0 200 OK\r\n\r\nsetResponse({\"table\": );", "03", "Responce deserialize error"},
      {"HTTP/1.0 200 OK\r\n\r\nsetResponse([]);", "03", "Responce deserialize error"},
  };
  for (const auto& one : cases) {
    EXPECT_EQ(Load(one.answer), one.code);
    EXPECT_TRUE(game.log.Saw(one.log)) << one.answer;
    // The code is a plain character pointer, so one side is made a string to compare the text and
    // not the addresses.
    if (one.code == std::string("03")) {
      EXPECT_TRUE(game.log.Saw("color=#FF0000"));  // what is wrong with it
    }
    EXPECT_NE(Errors::GetErrorText(one.code), Errors::GetErrorText("04"));
  }
}

}  // namespace
}  // namespace GSImporter
