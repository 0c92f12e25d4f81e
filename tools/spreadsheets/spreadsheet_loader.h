#pragma once

#include <string>

#include "engine/core/action.h"
#include "engine/data/reflected.h"
#include "engine/routine/routine.h"
#include "tools/spreadsheets/spreadsheet.h"

namespace GSImporter {

/// Fetches sheets of the online spreadsheets in which texts are translated.
class SpreadsheetLoader {
 public:
  /// Ends with one of the two calls. `server` is its address, with the scheme; an error comes as its code.
  static engine::Routine Load(std::string server, std::string spreadsheetId, std::string spreadsheetName,
                              engine::Action<const std::string&, const Spreadsheet&> callback,
                              engine::Action<const std::string&> errorCallback = {});
};

namespace Errors {
/// What went wrong, for developers.
std::string GetErrorText(const std::string& errorCode);
}  // namespace Errors

/// One document in the net and the sheet of it that counts.
struct SpreadsheetConnectionData {
  REFLECTED_RECORD(SpreadsheetConnectionData)

  std::string SpreadsheetApiKey;  // the document's identifier in its address
  std::string SpreadsheetSheetName;
};

/// The spreadsheets behind the game's texts.
struct LocalizationConnectionSettingsData {
  REFLECTED_RECORD(LocalizationConnectionSettingsData)

  SpreadsheetConnectionData BaseSpreadsheet;     // texts of general use
  SpreadsheetConnectionData AppSpreadsheet;      // this game's own
  SpreadsheetConnectionData AuthorsSpreadsheet;  // who made it
};

/// Localization/Settings/ConnectionSettings.json.
class LocalizationConnectionSettings {
 public:
  /// Read once.
  static const LocalizationConnectionSettingsData& ConnectionSettingsData();
  /// Empty ones when the file is missing.
  static LocalizationConnectionSettingsData Load();
};

}  // namespace GSImporter
