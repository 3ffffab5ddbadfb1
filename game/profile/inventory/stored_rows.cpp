/*
 * Reads and writes a saved JSON list of text rows. Read hands out the rows that are made of texts
 * only, the caller returns through Keep those it can't place, and Write puts these after the rows
 * it is given. Keep therefore belongs between a Read and the next Write, as Read forgets what was
 * kept before.
 */
#include "game/profile/inventory/stored_rows.h"

#include <algorithm>

#include "engine/core/data.h"
#include "engine/core/log.h"
#include "engine/time/format.h"

namespace ZD {

std::optional<int> NumberIn(const Row& row, size_t column, int most) {
  const std::optional<int64_t> number = column < row.size() ? engine::ParseInt(row[column]) : std::nullopt;
  if (!number || *number < 0 || *number > most) return {};
  return static_cast<int>(*number);
}

static void AddQuoted(std::string& json, std::string_view text) {
  // Only control characters, quotes and backslashes must be escaped in JSON, so other texts skip
  // the detour through engine::Data.
  if (std::ranges::any_of(text, [](unsigned char letter) { return letter < ' ' || letter == '"' || letter == '\\'; }))
    json += engine::ToJson(engine::Data(std::string(text)));
  else
    ((json += '"') += text) += '"';
}

template <class Texts>
void RowWriter::AddRow(const Texts& row) {
  rows += rows.empty() ? "[" : ",[";
  for (std::string_view text : row) {
    // No comma is due right after the opening bracket. A text that ends in [ can't mislead this,
    // since its closing quote follows it.
    if (rows.back() != '[') rows += ',';
    AddQuoted(rows, text);
  }
  rows += ']';
}
void RowWriter::Add(std::initializer_list<std::string_view> row) { AddRow(row); }
void RowWriter::Add(const Row& row) { AddRow(row); }

std::vector<Row> StoredRows::Read() {
  kept.clear();
  const std::string text = saved.Get();
  engine::Data list;
  bool isWhole = text.empty() || (engine::ParseJson(text, list) && (list.IsList() || list.IsNull()));
  std::vector<Row> rows;
  rows.reserve(list.AsList().size());
  for (const engine::Data& stored : list.AsList()) {
    const engine::Data::List& cells = stored.AsList();
    const bool isRow = !cells.empty() && std::ranges::all_of(cells, &engine::Data::IsText);
    // A row that is too long is still handed out, while an empty one, or one with a cell that
    // isn't text, is left out.
    isWhole = isWhole && isRow && cells.size() <= columns;
    if (!isRow) continue;
    Row& row = rows.emplace_back();
    row.reserve(cells.size());
    for (const engine::Data& cell : cells) row.push_back(cell.AsText());
  }
  if (!isWhole) saved.SetAside();
  return rows;
}

void StoredRows::Keep(Row row) {
  if (kept.empty()) engine::LogInfo("the save's " + saved.Key() + " holds rows that this version only keeps");
  kept.push_back(std::move(row));
}

void StoredRows::Write(RowWriter rows) const {
  for (const Row& row : kept) rows.Add(row);
  saved.Set(rows.Text());
}

}  // namespace ZD
