// Records kept in the store as JSON, through their one field list.
#pragma once

#include "engine/core/fields.h"
#include "engine/store/store.h"

namespace engine {

// False, with the record unchanged, when the key is absent or its text can't be read.
template <class T>
bool ReadRecord(const Store& store, std::string_view key, T& record) {
  const Data* text = store.Find(key);
  return text && text->IsText() && FromJson(text->AsText(), record);
}

template <class T>
void WriteRecord(Store& store, std::string_view key, const T& record) {
  store.Set(key, ToJson(record));
}

}  // namespace engine
