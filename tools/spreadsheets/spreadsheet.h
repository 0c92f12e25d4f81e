#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace GSImporter {

struct Cell {
  std::string v;  // its value
  std::string f;  // the same as it is shown
};

struct Row {
  std::vector<std::optional<Cell>> c;  // one for each column
};

struct Col {
  std::string id, label, type;
};

struct Table {
  std::vector<Col> cols;
  std::vector<Row> rows;
};

/// One sheet as the server answers it.
struct Spreadsheet {
  std::string version, reqId, status, sig;
  Table table;

  /// Throws std::runtime_error when it is none.
  static Spreadsheet Parse(std::string_view json);
};

inline namespace GSImporterCellExtension {
bool IsNullOrEmpty(const std::optional<Cell>& cell);
// 0 for what is no number.
int GetAsInt(const std::optional<Cell>& cell);
float GetAsFloat(const std::optional<Cell>& cell);
}  // namespace GSImporterCellExtension

}  // namespace GSImporter
