/*
 * Fetches one sheet over the web and hands it on as a Spreadsheet, or hands on an error code. Load
 * builds the address, waits for the answer, cuts the JSON out of the script around it and parses
 * it. Each of these steps that can fail has its own code, which GetErrorText turns into words. The
 * settings tell callers which documents and sheets to ask for.
 */
#include "tools/spreadsheets/spreadsheet_loader.h"

#include <map>
#include <optional>

#include "app/helpers/string_extensions.h"
#include "app/storage/file_manager.h"
#include "engine/platform/encoding.h"
#include "engine/platform/web.h"
#include "localization/localization_consts.h"

namespace GSImporter {

REFLECT(SpreadsheetConnectionData, void, SpreadsheetApiKey, SpreadsheetSheetName)
REFLECT(LocalizationConnectionSettingsData, void, BaseSpreadsheet, AppSpreadsheet, AuthorsSpreadsheet)

namespace {

void LogRed(const std::string& text) {
  engine::LogError(App::StringExtensions::Color(text, {1, 0, 0, 1}));
}

std::string AddressOf(const std::string& server, const std::string& id, const std::string& sheet) {
  // The identifier goes in as given, so Load encodes it first; that lets the log pass "***" in its
  // place. The sheet's name is encoded here.
  return server + App::StringExtensions::Format(Localization::LocalizationConsts::GoogleDocUrl, {id}) +
         "/gviz/tq?tqx=out:json&sheet=" + engine::PercentEncode(sheet);
}

}  // namespace

engine::Routine SpreadsheetLoader::Load(std::string server, std::string spreadsheetId, std::string spreadsheetName,
                                        engine::Action<const std::string&, const Spreadsheet&> callback,
                                        engine::Action<const std::string&> errorCallback) {
  struct : engine::Tracked {
    std::optional<engine::WebAnswer> answer;
  } request;
  engine::FetchPage(AddressOf(server, engine::PercentEncode(spreadsheetId), spreadsheetName),
                    {&request, [&request](const engine::WebAnswer& answer) { request.answer = answer; }});
  co_await engine::Wait::For([&request] { return request.answer.has_value(); });

  if (!request.answer->error.empty()) {
    errorCallback("01");
    LogRed("GSImporter error:\nSpreadsheet with URL: " + AddressOf(server, "***", spreadsheetName) +
           "\nfailed to load with error: " + request.answer->error);
    co_return;
  }

  // The table is the argument of a script's call.
  constexpr std::string_view kCall = "setResponse(", kEnd = ");";
  std::string text = request.answer->text;
  // The last ");" is taken, as the text of a cell may hold one too.
  const std::size_t begin = text.find(kCall), end = text.rfind(kEnd);
  if (begin == std::string::npos || end == std::string::npos || end < begin) {
    errorCallback("02");
    LogRed(
        // "perhaps the link to the document is wrong, or the document is not open to everybody"
        "GSImporter error: Responce format error\nВозможно проблемы в неправильной ссылке на документ или же в том что "
        "он не открыт для всех в интернете");
    co_return;
  }
  // The end goes first, as a cut at the front would shift its position. In "f.setResponse({});"
  // begin is 2 and end is 16: two characters go from 16 on, then 14 from the start, and "{}" is
  // left.
  text.erase(end, kEnd.size()).erase(0, begin + kCall.size());

  std::optional<Spreadsheet> sheet;
  try {
    sheet = Spreadsheet::Parse(text);
  } catch (const std::exception& trouble) {
    LogRed(trouble.what());
  }
  // The callback runs outside the try, so that an exception of its own isn't taken for an
  // unreadable sheet. A sheet whose status is "error" comes here too, since Parse asks only for an
  // object.
  if (sheet) {
    callback(spreadsheetName, *sheet);
  } else {
    errorCallback("03");
    LogRed("GSImporter error: Responce deserialize error");
  }
}

std::string Errors::GetErrorText(const std::string& errorCode) {
  static const std::map<std::string, std::string> texts = {
      // "the sheet could not be loaded: no internet, a wrong link or no access; its format is wrong; it is not
      // readable"
      {"01", "Ошибка загрузки Google таблицы, возможно нет интернета, неверная ссылка или нет доступа к файлу"},
      {"02", "Ошибка формата Google таблицы"},
      {"03", "Ошибка десериализации Google таблицы"}};
  const auto found = texts.find(errorCode);
  return found != texts.end() ? found->second : "error code not found";
}

const LocalizationConnectionSettingsData& LocalizationConnectionSettings::ConnectionSettingsData() {
  static const LocalizationConnectionSettingsData data = Load();
  return data;
}

LocalizationConnectionSettingsData LocalizationConnectionSettings::Load() {
  using Data = LocalizationConnectionSettingsData;
  const char* const file = Localization::LocalizationConsts::ConnectionSettingsFile;
  // Without the file all identifiers are empty, which import_spreadsheet takes as the sign to use
  // its defaults for Base and Authors.
  return Common::Utils::FileManager::LoadFromResources<Data>(file).value_or(Data());
}

}  // namespace GSImporter
