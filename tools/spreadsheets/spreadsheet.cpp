/*
 * Turns the JSON of a sheet into plain strings and reads single cells back as numbers. Parse goes
 * through the columns and then the rows, and TextOf brings their values into text, whatever their
 * JSON type. GetAsInt and GetAsFloat share NumberOf, and so treat empty and unreadable cells
 * alike.
 */
#include "tools/spreadsheets/spreadsheet.h"

#include <array>
#include <charconv>
#include <sstream>
#include <stdexcept>

#include "engine/data/value.h"

namespace GSImporter {
namespace {

using engine::Value;

/// Numbers come as numbers, and are read as the text that somebody would write.
std::string TextOf(const Value& value) {
  if (!value || value.IsNull()) return {};
  if (value.IsString()) return std::string(value.Text());
  if (!value.IsNumber()) return value.ToText();
  // to_chars gives the shortest text that reads back as the same number, so 12.0 becomes "12" and
  // 0.5 stays "0.5".
  std::array<char, 32> text;
  return {text.data(), std::to_chars(text.data(), text.data() + text.size(), value.Number()).ptr};
}

template <class T>
T NumberOf(const std::optional<Cell>& cell) {
  if (IsNullOrEmpty(cell)) return 0;
  std::istringstream text(cell->v);
  T number = 0;
  // The number must be the whole text, but for spaces around it: "12 " gives 12, while "12 pcs"
  // gives 0, and so does "3.5" read as an int.
  return text >> number && (text >> std::ws).eof() ? number : 0;
}

}  // namespace

Spreadsheet Spreadsheet::Parse(std::string_view json) {
  const std::shared_ptr<const engine::Document> document = engine::Document::Parse(json);
  const Value root = document->Root(), cols = root["table"]["cols"], rows = root["table"]["rows"];
  if (!root.IsObject()) throw std::runtime_error("this is no spreadsheet: " + root.ToText().substr(0, 80));

  Spreadsheet sheet{TextOf(root["version"]), TextOf(root["reqId"]), TextOf(root["status"]), TextOf(root["sig"]), {}};
  for (std::size_t i = 0; i < cols.Size(); ++i) {
    sheet.table.cols.push_back({TextOf(cols[i]["id"]), TextOf(cols[i]["label"]), TextOf(cols[i]["type"])});
  }
  for (std::size_t i = 0; i < rows.Size(); ++i) {
    const Value cells = rows[i]["c"];
    Row& row = sheet.table.rows.emplace_back();
    for (std::size_t k = 0; k < cells.Size(); ++k) {
      // The place is added before the null test, so that an index stays a column: [null, {"v": 5}]
      // leaves c[0] empty and puts "5" into c[1].
      row.c.emplace_back();
      if (!cells[k].IsNull()) row.c.back() = {TextOf(cells[k]["v"]), TextOf(cells[k]["f"])};
    }
  }
  return sheet;
}

bool GSImporterCellExtension::IsNullOrEmpty(const std::optional<Cell>& cell) {
  return !cell || cell->v.empty();
}

int GSImporterCellExtension::GetAsInt(const std::optional<Cell>& cell) {
  return NumberOf<int>(cell);
}

float GSImporterCellExtension::GetAsFloat(const std::optional<Cell>& cell) {
  return NumberOf<float>(cell);
}

}  // namespace GSImporter
