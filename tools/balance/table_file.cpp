/*
 * Stores named tables as JSON in assets/data/, reads them back, and rounds the numbers that go
 * into them. Writing builds the whole text in memory before the file is opened; both writing and
 * reading throw when they fail.
 */
#include "tools/balance/table_file.h"

#include <cmath>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace balance {

static std::string PathOf(const std::string& name) { return "assets/data/" + name + ".json"; }

void WriteTable(const std::string& name, const Data& table) {
  std::string text = "// Made by tools/balance/run\n{";
  for (const auto& [member, value] : table.AsObject()) {
    text += (text.back() == '{' ? "\n" : ",\n") + std::string("  \"") + member + "\": ";
    // The first element decides for the whole list. Lists of objects or texts get a line for each
    // row, while numbers stay together on one line.
    if (value.IsList() && !value.AsList().empty() && (value.AsList()[0].IsObject() || value.AsList()[0].IsText())) {
      text += "[";
      for (const Data& row : value.AsList())
        text += (&row == &value.AsList()[0] ? "\n    " : ",\n    ") + engine::ToJson(row);
      text += "\n  ]";
    } else {
      text += engine::ToJson(value);
    }
  }
  const std::string file = PathOf(name);
  // The flush brings out a failed write here, while it can still be reported.
  if (!(std::ofstream(file) << text << "\n}\n").flush()) throw std::runtime_error("can't write " + file);
}

Data ReadTable(const std::string& name) {
  std::ostringstream text;
  text << std::ifstream(PathOf(name)).rdbuf();
  Data table;
  std::string error;
  if (!engine::ParseJson(text.str(), table, &error)) throw std::runtime_error(PathOf(name) + ": " + error);
  return table;
}

std::string RewardText(const std::string& name, int64_t count) {
  return "{" + name + ":" + std::to_string(count) + "}";
}

// The unit is that of the third figure: 1234 has unit 10 and gives 1230, 12.34 gives 12.3. Zero
// leaves first, as it has no logarithm. Fractions end at four decimals.
Data Round(double value) {
  if (value == 0) return 0;
  const double unit = std::pow(10, std::floor(std::log10(std::abs(value))) - 2);
  const double rounded = std::round(value / unit) * unit;
  if (unit >= 1) return static_cast<int64_t>(std::llround(rounded));
  return std::round(rounded * 10000) / 10000;
}

Data RoundWhole(double value) { return static_cast<int64_t>(std::llround(Round(value).AsNumber())); }

}  // namespace balance
