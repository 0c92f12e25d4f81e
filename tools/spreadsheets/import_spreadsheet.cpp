// Prints a sheet of the translators' spreadsheets, a line for each row and tabs between the cells:
//
//     build/import_spreadsheet https://SERVER [Base | App | Authors] > texts.tsv
//
// The sheets are named in resources/Localization/Settings/ConnectionSettings.json.

#include <chrono>
#include <cstdio>
#include <exception>
#include <thread>

#include "app/folders.h"
#include "engine/data/codecs.h"
#include "engine/engine.h"
#include "localization/localization_consts.h"
#include "tools/spreadsheets/spreadsheet_loader.h"

namespace {

// Only the rows are printed, not the column labels. An empty cell still gets its tab, so that
// later cells keep their column: a row of "a", nothing and "b" comes out as a, two tabs, b.
void Print(const GSImporter::Spreadsheet& sheet) {
  for (const GSImporter::Row& row : sheet.table.rows) {
    for (std::size_t i = 0; i < row.c.size(); ++i) {
      std::printf("%s%s", i > 0 ? "\t" : "", row.c[i] ? row.c[i]->v.c_str() : "");
    }
    std::printf("\n");
  }
}

// A name other than App and Authors, a misspelt one too, ends up as Base. The settings come from
// the resources, so main calls this only once the engine is there.
GSImporter::SpreadsheetConnectionData ConnectionOf(const std::string& sheet) {
  using namespace Localization::LocalizationConsts;
  const auto& settings = GSImporter::LocalizationConnectionSettings::ConnectionSettingsData();
  if (sheet == "App") return settings.AppSpreadsheet;
  const bool authors = sheet == "Authors";
  GSImporter::SpreadsheetConnectionData from = authors ? settings.AuthorsSpreadsheet : settings.BaseSpreadsheet;
  // An empty identifier counts as no settings at all: the sheet's name is replaced together with
  // it, even if it was filled in, so that the two stay a pair. App gets no such defaults.
  if (from.SpreadsheetApiKey.empty()) {
    from.SpreadsheetApiKey = authors ? AuthorsSpreadsheetDefaultApiKey : BaseSpreadsheetDefaultApiKey;
    from.SpreadsheetSheetName = authors ? AuthorsSpreadsheetDefaultSheetName : BaseSpreadsheetDefaultSheetName;
  }
  return from;
}

class Import : public engine::Component {
  REFLECTED(Import)
 public:
  void Start(const std::string& server, const GSImporter::SpreadsheetConnectionData& from) {
    engine::Routines::Start(this, GSImporter::SpreadsheetLoader::Load(
                                      server, from.SpreadsheetApiKey, from.SpreadsheetSheetName,
                                      {this,
                                       [this](const std::string&, const GSImporter::Spreadsheet& sheet) {
                                         Print(sheet);
                                         // A sheet can be readable and still report an error in
                                         // its status. It is printed all the same, but the program
                                         // then ends with 1.
                                         result = sheet.status == "error" ? 1 : 0;
                                       }},
                                      {this, [this](const std::string& code) {
                                         std::fprintf(stderr, "%s\n", GSImporter::Errors::GetErrorText(code).c_str());
                                         result = 1;
                                       }}));
  }

  // Empty while the download runs, then the program's exit code.
  std::optional<int> result;
};
REFLECT(Import, engine::Component)

}  // namespace

int main(int count, char** arguments) {
  if (count < 2) {
    std::fprintf(stderr, "usage: import_spreadsheet https://SERVER [Base | App | Authors]\n");
    return 2;
  }
  const std::string sheet = count > 2 ? arguments[2] : "Base";
  try {
    engine::Engine game({.resources = ResourceFolders(), .window = false});
    engine::Resources::AddData("project", "{}");  // without the game's services
    engine::Resources::AddData("scenes/Import", R"({"objects": []})");
    game.Start("Import");
    Import* const import = engine::SceneObject::Create("Import")->Add<Import>();
    import->Start(arguments[1], ConnectionOf(sheet));
    // The routine gets on only while frames run. A frame of 0.01 s and a sleep of 10 ms keep game
    // time near the clock and leave the processor free.
    while (!import->result) {
      game.RunFrame(0.01f);
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    return *import->result;
  } catch (const std::exception& trouble) {
    std::fprintf(stderr, "%s\n", trouble.what());
    return 1;
  }
}
