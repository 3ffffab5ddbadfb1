// A record or list of the save, kept as JSON through its field list. A feature declares its own in its own .cpp:
//   const SavedRecord<InfoWheel> WHEEL("PREF_WHEEL");    info = WHEEL.Get();  ...  WHEEL.Set(info);
#pragma once

#include <optional>

#include "engine/core/fields.h"
#include "game/core/saved.h"

namespace ZD {

// Reads a record of the save, and sees to it that what the record doesn't take up isn't lost with its next saving.
class SavedReader : public engine::FieldReader {
 public:
  explicit SavedReader(const SavedKey& key);
  void Complain(const std::string& what) override;
  void KeepWhatIsLeftOver(const engine::Data& taken) const;

  engine::Data stored;  // null when there is nothing to read

 private:
  const SavedKey& key;
  bool hasComplained = false;
};

template <class T>
class SavedRecord : public SavedKey {
 public:
  using SavedKey::SavedKey;

  // None when it is absent, empty or null, and when it can't be read: then it is set aside. So is one with a member
  // that is damaged or that only a later version knows; the other members count.
  std::optional<T> Find() const {
    SavedReader reader(*this);
    if (reader.stored.IsNull()) return {};
    T record{};
    engine::ReadValue(record, reader.stored, reader);
    reader.KeepWhatIsLeftOver(engine::WriteValue(record));
    if (!reader.Fits()) return {};
    return record;
  }
  T Get() const { return Find().value_or(T{}); }
  void Set(const T& record) const { Saved<std::string>(Key()).Set(engine::ToJson(record)); }

  // One of the family whose keys begin with this one.
  SavedRecord Of(std::string_view suffix) const { return SavedRecord(Key() + std::string(suffix)); }
  SavedRecord Of(int number) const { return Of(std::to_string(number)); }
};

}  // namespace ZD
