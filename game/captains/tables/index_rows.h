// For the tables' Init: their rows by a key, which no two of them may share.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/log.h"
#include "engine/core/map.h"

namespace ZD {

template <class Key, class Row, class KeyOf>
void IndexRows(engine::Map<Key, const Row*>& index, const std::vector<Row>& rows, KeyOf keyOf, const char* table) {
  index.Clear();
  for (const Row& row : rows) {
    const Key key = std::invoke(keyOf, row);
    if (index.Has(key))
      engine::LogError(std::string(table) + " has two rows for " + std::to_string(static_cast<int>(key)));
    else
      index.Set(key, &row);
  }
}

}  // namespace ZD
