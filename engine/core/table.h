// Tables: content that is no object, in files below assets/data/. A type with a field list becomes one by this line,
// and Asset<EnemyTable> loads it:
//   static std::shared_ptr<EnemyTable> Load(const std::string& path) { return engine::LoadTable<EnemyTable>(path); }
#pragma once

#include <memory>
#include <string>

#include "engine/core/fields.h"

namespace engine {

namespace detail {
bool ReadTable(const std::string& path, const std::shared_ptr<void>& table, const FieldType& type);
}

// None when there is no such file.
template <class T>
std::shared_ptr<T> LoadTable(const std::string& path) {
  auto table = std::make_shared<T>();
  return detail::ReadTable(path, table, FieldTypeOf<T>()) ? table : nullptr;
}

}  // namespace engine
