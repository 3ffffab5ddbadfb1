// A record or list of the save, kept as JSON through its field list. A feature declares its own in its own .cpp:
//   const SavedRecord<InfoWheel> WHEEL("PREF_WHEEL");    info = WHEEL.Get();  ...  WHEEL.Set(info);
#pragma once

#include <optional>

#include "engine/core/fields.h"
#include "game/core/saved.h"

namespace ZD {

template <class T>
class SavedRecord : public SavedKey {
 public:
  using SavedKey::SavedKey;

  // None when it is absent, empty or null, and when it can't be read: then it is set aside.
  std::optional<T> Find() const {
    const std::string text = Saved<std::string>(Key()).Get();
    if (text.empty() || text == "null") return {};
    if (T record{}; engine::FromJson(text, record)) return record;
    SetAside();
    return {};
  }
  T Get() const { return Find().value_or(T{}); }
  void Set(const T& record) const { Saved<std::string>(Key()).Set(engine::ToJson(record)); }

  // One of the family whose keys begin with this one.
  SavedRecord Of(std::string_view suffix) const { return SavedRecord(Key() + std::string(suffix)); }
  SavedRecord Of(int number) const { return Of(std::to_string(number)); }
};

}  // namespace ZD
