// The stickers of the chats, and which letters are read from the right.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/math.h"
#include "game/data/tables/table.h"

namespace engine {
class SkeletonData;
}

namespace ZD {

struct ElementEmoji {
  engine::Asset<engine::SkeletonData> emoji;
  engine::Vec2 offsetPivot;  // its y lifts the sticker in a message
  void Fields(engine::FieldList& f);
};

struct DataEmoji {
  struct CodePoints {
    int from = 0, to = 0;
    void Fields(engine::FieldList& f);
  };
  std::vector<ElementEmoji> ListEmoji;  // a sticker travels as its place in here
  std::vector<CodePoints> checkRTL;

  void Fields(engine::FieldList& f);
  const ElementEmoji& GetEmoji(int64_t idEmoji) const;  // the first for one that this version lacks
  bool IsRandALCat(int point) const;
  bool IsAnyCharacterRightToLeft(std::string_view text) const;
};

namespace Tables {
extern Table<DataEmoji> dataEmoji;
}

}  // namespace ZD
