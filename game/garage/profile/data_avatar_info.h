// The avatars and frames that there are, and what unlocks each. The pictures go by the ids (game/data/items/avatars.h).
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "game/data/tables/table.h"

namespace ZD {

struct SpriteData {
  std::string ID;
  std::string desc;  // the key of its quest's text
};

struct AvatarInfoData : SpriteData {
  std::string quest;  // "{Type:CompleteLevel_NoRevival}{Mode:EASY}{Level:10}"; empty for none

  std::string Name() const;
  std::string Desc() const;
  void Fields(engine::FieldList& f);
};

enum class EConditionalQuestFrame {
  NONE = -1,
  Time_Survival,
  Login,
  Spend_Gas,
  Purchase_BattlePass,
  Level_Player,
  Spend_Cash,
  Equipment_Legendary,
  Finish_Zone,
  Spend_Coin,
  Rank_PVP_Colonel,
  Purchase_GrownPack,
  Level_Player_80,
  Login_90,
  Login_365,
  Join_Event
};

struct FrameQuest {
  EConditionalQuestFrame eConditionalQuestFrame = EConditionalQuestFrame::NONE;
  int count = 0;
  std::string nameQuest, idFrameQuest;  // of an event: its name, and the end of its saved key
  void Fields(engine::FieldList& f);
};

struct FrameInfoData : SpriteData {
  FrameQuest quest;

  std::string Name() const;
  std::string Desc() const;
  void Fields(engine::FieldList& f);
};

template <class Row>
struct SpriteTable {
  std::vector<Row> items;

  const Row* GetInfo(std::string_view id) const {
    const auto found = std::ranges::find(items, id, &Row::ID);
    return found == items.end() ? nullptr : &*found;
  }
  int Total() const { return items.size(); }
};

struct DataAvatarInfo : SpriteTable<AvatarInfoData> {
  void Fields(engine::FieldList& f);
};

struct DataFrameInfo : SpriteTable<FrameInfoData> {
  const FrameQuest* GetQuest(EConditionalQuestFrame condition) const;  // of the first frame that has it
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataAvatarInfo> dataAvatarInfo;
extern Table<DataFrameInfo> dataFrame;
}  // namespace Tables

}  // namespace ZD
