/*
 * Holds the speakers and lines of a talk, where a line names its speaker by key.
 */
#include "game/data/tables/conversation.h"

#include <algorithm>

#include "engine/render/picture.h"

namespace ZD {

void BaseSentences::Fields(engine::FieldList& f) {
  f("character", character)("isLeftSide", isLeftSide)("sentences", sentences);
}

void DataCharacter::Fields(engine::FieldList& f) { f("key", key)("name", name)("avatar", avatar); }

void DataContext::Fields(engine::FieldList& f) { f("characters", characters)("sentences", sentences); }

const DataCharacter* DataContext::GetDataCharacter(const std::string& key) const {
  auto found = std::ranges::find(characters, key, &DataCharacter::key);
  // The pointer leads into characters, so it is good only as long as that vector is unchanged.
  return found == characters.end() ? nullptr : &*found;
}
// The first line has none before it, so it gives false, as does an index out of range.
bool DataContext::BeforeIsMe(int line) const {
  return line > 0 && line < static_cast<int>(sentences.size()) &&
         sentences[line].character == sentences[line - 1].character;
}

}  // namespace ZD
