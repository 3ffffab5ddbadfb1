// The kinds of what the shop sells. Their names are parts of saved keys.
#pragma once

namespace ZD {

// Names the shop's groups and the packs within them as plain enumerations, numbered from 0 in the
// order written. Since the names go into saved keys, renaming a member would cut it off from what
// was saved under the old name.
enum class EShopIapType { COIN, CASH, CHEST, DAILY_PACK, ZONE_PACK, VEHICLE_UNLOCK, SMUGGLE_PACK, INGRADIENT };
enum class EShopCash { Cash_Pack_0, Cash_Pack_1, Cash_Pack_2, Cash_Pack_3, Cash_Pack_4, Cash_Pack_5 };
// Seven goods in three packs each, so a good's packs are neighbours: medal_pack_1 to medal_pack_3
// are 6 to 8.
enum class EIngredientPack {
  blueprint_pack_1,
  blueprint_pack_2,
  blueprint_pack_3,
  titan_pack_1,
  titan_pack_2,
  titan_pack_3,
  medal_pack_1,
  medal_pack_2,
  medal_pack_3,
  dog_tag_pack_1,
  dog_tag_pack_2,
  dog_tag_pack_3,
  captain_piece_pack_1,
  captain_piece_pack_2,
  captain_piece_pack_3,
  revival_pack_1,
  revival_pack_2,
  revival_pack_3,
  adn_pack_1,
  adn_pack_2,
  adn_pack_3
};
enum class EShopCoin { Reward_5h_Free, Reward_24h, Reward_72h };
// The number in each name equals its value, which holds only while new packs are added at the end.
enum class EZonePack {
  Zone_Pack_0,
  Zone_Pack_1,
  Zone_Pack_2,
  Zone_Pack_3,
  Zone_Pack_4,
  Zone_Pack_5,
  Zone_Pack_6,
  Zone_Pack_7,
  Zone_Pack_8,
  Zone_Pack_9,
  Zone_Pack_10,
  Zone_Pack_11,
  Zone_Pack_12,
  Zone_Pack_13,
  Zone_Pack_14,
  Zone_Pack_15,
  Zone_Pack_16,
  Zone_Pack_17,
  Zone_Pack_18,
  Zone_Pack_19
};
enum class EDailyPackType { SUPPORT, BOOSTER, ADVANCE, REVOLUTION };
// The groups differ in size: Booster has four packs, the others six. Advance_0 is therefore 10 and
// not 12, and a pack's number can't be had by multiplying its type by six.
enum class EDailyPack {
  Daily_Pack_Support_0,
  Daily_Pack_Support_1,
  Daily_Pack_Support_2,
  Daily_Pack_Support_3,
  Daily_Pack_Support_4,
  Daily_Pack_Support_5,
  Daily_Pack_Booster_0,
  Daily_Pack_Booster_1,
  Daily_Pack_Booster_2,
  Daily_Pack_Booster_3,
  Daily_Pack_Advance_0,
  Daily_Pack_Advance_1,
  Daily_Pack_Advance_2,
  Daily_Pack_Advance_3,
  Daily_Pack_Advance_4,
  Daily_Pack_Advance_5,
  Daily_Pack_Revolution_0,
  Daily_Pack_Revolution_1,
  Daily_Pack_Revolution_2,
  Daily_Pack_Revolution_3,
  Daily_Pack_Revolution_4,
  Daily_Pack_Revolution_5
};

}  // namespace ZD
