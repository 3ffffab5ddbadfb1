/*
 * Holds the avatar and frame tables and turns their rows into text for the player. A name is
 * looked up by the row's id; a description fills the text under the key desc with values from the
 * row's quest. An avatar's quest is a string that QuestText parses on each call, while a frame's
 * quest is already split into fields.
 */
#include "game/garage/profile/data_avatar_info.h"

#include <cmath>

#include "engine/language/language.h"
#include "game/data/items/item_texts.h"
#include "game/data/tables/rankings.h"
#include "game/garage/profile/quest_text.h"

namespace ZD {

using engine::Translate;

Table<DataAvatarInfo> Tables::dataAvatarInfo("dataAvatarInfo");
Table<DataFrameInfo> Tables::dataFrame("dataFrame");

void AvatarInfoData::Fields(engine::FieldList& f) { f.Required("ID", ID)("quest", quest)("desc", desc); }
void FrameInfoData::Fields(engine::FieldList& f) { f.Required("ID", ID)("quest", quest)("desc", desc); }
void FrameQuest::Fields(engine::FieldList& f) {
  f("eConditionalQuestFrame", eConditionalQuestFrame)("count", count);
  f("nameQuest", nameQuest)("idFrameQuest", idFrameQuest);
}
void DataAvatarInfo::Fields(engine::FieldList& f) { f("items", items); }
void DataFrameInfo::Fields(engine::FieldList& f) { f("items", items); }

std::string AvatarInfoData::Name() const { return Translate("name_avatar_" + ID); }
std::string FrameInfoData::Name() const { return Translate("name_frame_" + ID); }

// Which numbers the text gets goes by the id.
std::string AvatarInfoData::Desc() const {
  const QuestText text(quest);
  auto isOneOf = [this](std::initializer_list<std::string_view> ids) { return std::ranges::count(ids, ID) > 0; };
  // The text gets the level within its zone, the mode, the zone, then what the id adds. Level 37
  // shows as 7, since (37 - 1) % 10 + 1 = 7.
  auto ofLevel = [&](auto... more) {
    return Translate(desc, text.LevelInZone(), Helper::StringToMode(text.Mode()), text.ZoneOfLevel(), more...);
  };
  if (isOneOf({"a1", "a4", "a7", "a10"})) return ofLevel();
  if (ID == "a2") return ofLevel(text.Whole("Quantity"));
  // Integer division drops the remainder: 150 gives 2.
  if (ID == "a5") return ofLevel(text.Whole("Time") / 60);
  // Turns a fraction into a percentage of at most two decimals: 0.125 becomes 1250, then 12.5.
  if (isOneOf({"a3", "a6", "a11", "a13"})) return ofLevel(std::round(text.Real("Percent") * 1e4f) / 100);
  if (isOneOf({"a8", "a9"})) return Translate(desc, text.Whole("Zone"), text.Whole("Quantity"));
  if (ID == "a12") return Translate(desc, text.Whole("Zone"), Helper::StringToMode(text.Mode()));
  return ID.starts_with("ae") ? Translate(desc, Translate("lb_" + text.Text("Event"))) : "";
}

std::string FrameInfoData::Desc() const {
  switch (quest.eConditionalQuestFrame) {
    case EConditionalQuestFrame::Rank_PVP_Colonel:
      // Here count is the number of an ERankPVP, whose name completes the key.
      return Translate(desc, Translate("lb_pvp_rank_" + std::string(engine::NameOf(ERankPVP{quest.count}))));
    case EConditionalQuestFrame::Join_Event:
      return Translate(desc, Translate("lb_" + quest.nameQuest));
    default:
      return Translate(desc, quest.count);
  }
}

// The result points into items, so it must not outlive them. NONE finds nothing, even if a row has
// it.
const FrameQuest* DataFrameInfo::GetQuest(EConditionalQuestFrame condition) const {
  for (const FrameInfoData& frame : items)
    if (frame.quest.eConditionalQuestFrame == condition && condition != EConditionalQuestFrame::NONE)
      return &frame.quest;
  return nullptr;
}

}  // namespace ZD
