/*
 * Looks up stickers by number and finds right-to-left letters in a text, both from the dataEmoji
 * table.
 */
#include "game/online/chat/data_emoji.h"

#include <algorithm>

#include "engine/anim/skeleton_data.h"
#include "engine/core/utf8.h"

namespace ZD {

Table<DataEmoji> Tables::dataEmoji("dataEmoji");

void ElementEmoji::Fields(engine::FieldList& f) { f.Required("emoji", emoji)("offsetPivot", offsetPivot); }
void DataEmoji::CodePoints::Fields(engine::FieldList& f) { f("from", from)("to", to); }
void DataEmoji::Fields(engine::FieldList& f) { f("ListEmoji", ListEmoji)("checkRTL", checkRTL); }

const ElementEmoji& DataEmoji::GetEmoji(int64_t idEmoji) const {
  // With 4 stickers, -1 and 4 both give number 0. The list must not be empty, or at(0) throws.
  return ListEmoji.at(idEmoji >= 0 && idEmoji < std::ssize(ListEmoji) ? idEmoji : 0);
}

bool DataEmoji::IsRandALCat(int point) const {
  // Both ends belong to the run.
  return std::ranges::any_of(checkRTL, [point](CodePoints run) { return point >= run.from && point <= run.to; });
}

bool DataEmoji::IsAnyCharacterRightToLeft(std::string_view text) const {
  // TakeLetter moves `at` past the letter it reads. One such letter anywhere is enough.
  for (size_t at = 0; at < text.size();)
    if (IsRandALCat(static_cast<int>(engine::TakeLetter(text, at)))) return true;
  return false;
}

}  // namespace ZD
