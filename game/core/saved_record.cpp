/*
 * Reads a record's JSON from the save and copies the whole text to a spare key when the record
 * can't hold all of it. The constructor parses, SavedRecord::Find fills the record and writes it
 * back to data, and that is compared with what was stored. This has to come before the next Set,
 * which overwrites the text.
 */
#include "game/core/saved_record.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/store/store.h"

namespace ZD {

using engine::Data;

SavedReader::SavedReader(const SavedKey& key) : FieldReader(key.Key(), false), key(key) {
  const std::string text = Saved<std::string>(key.Key()).Get();
  if (text.empty() || engine::ParseJson(text, stored)) return;
  // Null makes Find return none, whatever the failed parse left here.
  stored = {};
  key.SetAside();
}

void SavedReader::Complain(const std::string& what) {
  hasComplained = true;
  FieldReader::Complain(what);
}

// Whether a member or an element that holds something has no place in what was taken up.
static bool HasMore(const Data& stored, const Data& taken) {
  if (stored.IsObject())
    return std::ranges::any_of(stored.AsObject(), [&](const auto& member) {
      const auto& [name, value] = member;
      return HasMore(value, taken[name]);
    });
  if (!stored.IsList()) return !stored.IsNull() && taken.IsNull();
  const Data::List &list = stored.AsList(), &places = taken.AsList();
  for (size_t i = 0; i < list.size(); ++i)
    if (i >= places.size() || HasMore(list[i], places[i])) return true;
  return false;
}

void SavedReader::KeepWhatIsLeftOver(const Data& taken) const {
  if (!Fits()) return key.SetAside();
  // A damaged member such as "prize":"a pony" still has a place in the written record, so HasMore
  // can't see it; the complaint tells of it.
  if (!hasComplained && !HasMore(stored, taken)) return;
  engine::Store& store = engine::Store::Current();
  const std::string text = store.GetText(key.Key());
  // Reading the same text again neither copies nor logs a second time.
  if (store.GetText(key.SpareKey()) == text) return;
  store.SetQuietly(key.SpareKey(), text);
  engine::Log(engine::ELog::Info,
              "the save's " + key.Key() + " is read in part: all of it is kept as " + key.SpareKey());
}

}  // namespace ZD
