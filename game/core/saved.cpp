#include "game/core/saved.h"

#include <type_traits>
#include <utility>

#include "engine/core/log.h"
#include "engine/store/store.h"

namespace ZD {

using engine::Store;

bool SavedKey::Exists() const { return Store::Current().Has(key); }
void SavedKey::Delete() const { Store::Current().Delete(key); }

void SavedKey::SetAside() const {
  Store& store = Store::Current();
  const engine::Data *value = store.Find(key), *spare = store.Find(SpareKey());
  if (!value || (spare && *spare == *value)) return;
  store.SetQuietly(SpareKey(), *value);
  engine::Log(engine::ELog::Warning, "the save's " + key + " can't be read: it is kept as " + SpareKey());
}

template <class T>
T Saved<T>::Get() const {
  const engine::Data* value = Store::Current().Find(Key());
  if (!value) return absent;
  if constexpr (std::is_same_v<T, std::string>) {
    if (value->IsText()) return value->AsText();
  } else if constexpr (std::is_same_v<T, float>) {
    if (value->IsNumber()) return static_cast<float>(value->AsNumber());
  } else if constexpr (std::is_same_v<T, bool>) {
    if (value->IsInt()) return value->AsInt() != 0;
  } else {
    if (value->IsInt() && std::in_range<T>(value->AsInt())) return static_cast<T>(value->AsInt());
  }
  SetAside();
  return absent;
}

template <class T>
void Saved<T>::Set(const T& value) const {
  Store::Current().Set(Key(), value);
}

template class Saved<int>;
template class Saved<int64_t>;
template class Saved<float>;
template class Saved<bool>;
template class Saved<std::string>;

}  // namespace ZD
