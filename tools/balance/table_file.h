// Writes a table to assets/data/ so that a person can read it: a line for each row.
#pragma once

#include <string>

#include "engine/core/data.h"

namespace balance {

void WriteTable(const std::string& name, const engine::Data& table);
engine::Data ReadTable(const std::string& name);  // one that is written by hand

using engine::Data;

// So many values, each made from its number, which counts from 1.
template <class Value>
Data ListOf(int count, Value value) {
  Data::List list;
  for (int i = 1; i <= count; ++i) list.push_back(value(i));
  return list;
}
std::string RewardText(const std::string& name, int64_t count);  // "{Gold:500}"

// Three figures count; what is above a hundred is whole.
Data Round(double value);
Data RoundWhole(double value);

}  // namespace balance
