// A list of the save whose rows are texts, as equipment, vehicles and talents are kept:
//   [["4f1c...","Stapler","1","0","1"],...]
// A later version may have written rows that this one can't place: they are kept, and go back with every save.
#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/saved.h"

namespace ZD {

using Row = std::vector<std::string>;

// None when the row is shorter, or has no whole number from 0 to `most` there.
std::optional<int> NumberIn(const Row& row, size_t column, int most = 9999);

// Makes the text of such a list. Thousands of rows are saved with every trade, so it builds nothing but the text.
class RowWriter {
 public:
  void Add(std::initializer_list<std::string_view> row);
  void Add(const Row& row);
  std::string Text() const { return '[' + rows + ']'; }

 private:
  template <class Texts>
  void AddRow(const Texts& row);
  std::string rows;
};

class StoredRows {
 public:
  StoredRows(const char* key, size_t columns) : saved(key), columns(columns) {}

  // When the text is broken, or its rows hold more than so many texts, it is set aside before a save loses that.
  std::vector<Row> Read();
  void Keep(Row row);
  void Write(RowWriter rows) const;  // and those that were kept

 private:
  Saved<std::string> saved;
  size_t columns;
  std::vector<Row> kept;
};

}  // namespace ZD
