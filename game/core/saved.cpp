/*
 * Reads and writes single typed values in the store. A value of the wrong kind is copied to a
 * spare key before anything can replace it, and reads as absent until then.
 */
#include "game/core/saved.h"

#include <type_traits>
#include <utility>

#include "engine/core/log.h"
#include "engine/store/store.h"

namespace ZD {

using engine::Store;

bool SavedKey::Exists() const { return Store::Current().Has(key); }

void SavedKey::SetAside() const {
  Store& store = Store::Current();
  const engine::Data *value = store.Find(key), *spare = store.Find(SpareKey());
  // An equal spare means this was done before, so repeated reads neither write nor warn again. A
  // different unreadable value replaces the older spare.
  if (!value || (spare && *spare == *value)) return;
  store.SetQuietly(SpareKey(), *value);
  engine::Log(engine::ELog::Warning, "the save's " + key + " can't be read: it is kept as " + SpareKey());
}

// A bool is stored as an integer. Whole numbers must also fit the type: 3000000000 is held by an
// int64_t, but not by a 32-bit int.
template <class T>
static bool Holds(const engine::Data& value) {
  if constexpr (std::is_same_v<T, std::string>)
    return value.IsText();
  else if constexpr (std::is_same_v<T, float>)
    return value.IsNumber();
  else if constexpr (std::is_same_v<T, bool>)
    return value.IsInt();
  else
    return value.IsInt() && std::in_range<T>(value.AsInt());
}

// None when it is absent, or of another kind and now set aside.
template <class T>
static const engine::Data* Readable(const SavedKey& key) {
  const engine::Data* value = Store::Current().Find(key.Key());
  if (!value || Holds<T>(*value)) return value;
  key.SetAside();
  return nullptr;
}

template <class T>
T Saved<T>::Get() const {
  const engine::Data* value = Readable<T>(*this);
  if (!value) return absent;
  if constexpr (std::is_same_v<T, std::string>)
    return value->AsText();
  else if constexpr (std::is_same_v<T, float>)
    return static_cast<float>(value->AsNumber());
  else
    return static_cast<T>(value->AsInt());
}

template <class T>
void Saved<T>::Set(const T& value) const {
  Readable<T>(*this);  // also what nobody has read yet isn't written over
  Store::Current().Set(Key(), value);
}

// The templates' bodies stand only in this file, so another type needs its own line here, and a
// kind that Holds can check.
template class Saved<int>;
template class Saved<int64_t>;
template class Saved<float>;
template class Saved<bool>;
template class Saved<std::string>;

}  // namespace ZD
