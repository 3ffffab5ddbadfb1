// The save as a file format: its keys and forms, and what becomes of one that is damaged or from another version.
#include <gtest/gtest.h>

#include "engine/core/test_complaints.h"
#include "engine/store/store.h"
#include "game/captains/merge_captain.h"
#include "game/profile/player_data_manager.h"
#include "game/profile/test_player.h"

namespace ZD {
namespace {

// Keeps the store at hand so that a test can read or damage single keys behind the player's back.
// Furnish fills a profile with known contents, whose stored texts FURNISHED spells out.
struct StoredProfileTest : testing::Test, TestPlayer {
  engine::Store& store = engine::Store::Current();

  std::shared_ptr<EquipmentResource> Give(const char* id, const std::string& baseId, ERarity rarity) {
    auto item = EquipmentResource::GetEquipment(baseId, rarity);
    // The id is set before the player receives the item, because it is part of the stored row and
    // the expected texts need a fixed one.
    item->Id = id;
    player.ReceiveEquipment(item);
    return item;
  }
  void Furnish() {
    player.AddCoin(5, PlacementLog::Mail);
    player.AddScroll(EScroll::Armor, 4, PlacementLog::Mail);
    player.AddTalent(ETalentType::Agile, 3);
    player.AddTalent(ETalentType::SKillPower, 1);
    MergeCaptainController::AddADN(6);
    Give("a", "Stapler", ERarity::Legendary)->Equip();
    // The quote in the id checks that ids are escaped in the stored JSON and read back whole.
    Give("b\"", "Stapler", ERarity::Mythical);
    player.GetCurrentTank()->Id = "car";
    player.SelectTank(EVehicleId::JEEP);
    player.GetCurrentTank()->SetLevel(85);
    player.tankInventory.Save();
    player.tankInventory.AddSkin(EVehicleId::TANK_575, ESkinVehicle::Skin_1);
  }
};

// What Furnish must leave in the store. Some things are split over an older and a newer key: the
// Legendary piece has rarity 5 in the older list, the Mythical one 6 in the newer. The tank's
// level 85 is 80 in the older row, and the newer row adds the 5 that remain.
constexpr std::pair<const char*, const char*> FURNISHED[] = {
    {"PREF_USER_INFO_BLUEPRINT", "[0,4,0,0,0,0,0]"},
    {"PREF_USER_INFO_ITEMS", "[0,0,0,0,0]"},
    {"ITEM_COIN_BONUS_CA", "[0,0,0,0,0,0]"},
    {"PREF_EVENT_ITEM_KEY", "[0,0,0,0,0,0,0]"},
    {"PREF_USER_INFO_TALENT", R"([["2","3"]])"},
    {"PREF_USER_INFO_TALENT_NEW", R"([["10","1"]])"},
    {"MERGE_CAPTAIN_INVENTORY", R"({"QuantityADN":6})"},
    {"PREF_USER_INFO_EQUIPMENT", R"([["a","Stapler","1","5","1"]])"},
    {"NEW_INFO_EQUIPMENT", R"([["b\"","Stapler","1","6","1"]])"},
    {"BATTERY_ENEGINE_INFO_EQUIPMENT", "[]"},
    {"EQUIPMENT_WEARING_NEW_2023", R"(["a","","","","","","","",""])"},
    {"PREF_USER_INFO_CHARACTER", R"([["car","JEEP","80"]])"},
    {"PREF_USER_INFO_CHARACTER_NEW", R"([["car","JEEP","80","5"]])"},
    {"TANK_SKIN_TANK_575", R"({"eVehicle":1,"skins":["Skin_1"],"currentSkins":"Skin_1"})"},
};

TEST_F(StoredProfileTest, EachChangeIsStoredAtOnceAndLoadsAsItWas) {
  Furnish();
  for (const auto& [key, text] : FURNISHED) EXPECT_EQ(store.GetText(key), text) << key;
  // Loading must neither lose nor rewrite anything, so the same texts are expected a second time.
  Load();
  for (const auto& [key, text] : FURNISHED) EXPECT_EQ(store.GetText(key), text) << key;
  EXPECT_EQ(player.GetCurrentTank()->Level(), 85);

  PlayerDataManager::SetShopIngredientIsInPromoPurchased(EIngredientPack::blueprint_pack_1);
  PlayerDataManager::SetZonePackIsPurchased(EZonePack::Zone_Pack_19, true);
  // The default of 1 tells a stored 0 from a key that was never written. The key ends in the
  // pack's name in capitals.
  EXPECT_EQ(store.GetInt("PREF_SHOP_INGREDIENT_PROMOTIONBLUEPRINT_PACK_1", 1), 0);
  EXPECT_EQ(store.GetInt("PREF_SHOP_PACK_ZONE_ZONE_PACK_19"), 1);
}

TEST_F(StoredProfileTest, WhatCannotBeReadIsKeptAsideAndCostsNothingElse) {
  Furnish();
  // Collects what is logged while the keys are damaged, for the check at the end.
  engine::Complaints complaints;
  for (const auto& [key, good] : FURNISHED) {
    const std::string whole = good;
    // Five kinds of damage: no JSON at all, JSON that lacks its last character, a number, a number
    // as text, and an empty text.
    for (const engine::Data& bad : {engine::Data("rubbish"), {whole.substr(0, whole.size() - 1)}, {7}, {"7"}, {""}}) {
      store.Set(key, bad);
      Load();
      ASSERT_TRUE(player.IsInitialzed() && player.GetCurrentTank()) << key;
      // The coins are stored apart from the damaged key and must come through untouched.
      EXPECT_EQ(player.Coin(), 5) << key;
      const engine::Data* spare = store.Find(std::string(key) + "_UNREADABLE");
      // The bad value has to be found under the key with "_UNREADABLE" added. An empty text holds
      // nothing to rescue and may go without.
      EXPECT_TRUE(bad == "" || (spare && *spare == bad)) << key << ": " << engine::ToJson(bad);
      // Puts back each text, not just the damaged one, so that every round tests a single damage.
      for (const auto& [other, text] : FURNISHED) store.Set(other, text);
    }
  }
  for (const char* key : {"PREF_USER_INFO_COIN", "PREF_USER_INFO_EXP", "PREF_USER_LEVEL", "PREF_USER_INFO_MAX_ZONE"}) {
    store.Set(key, "rubbish");
    Load();
    EXPECT_EQ(store.GetText(std::string(key) + "_UNREADABLE"), "rubbish");
  }
  // With the stored level unreadable, the player starts again from level 1.
  EXPECT_EQ(player.Level(), 1);
  EXPECT_NE(complaints.text.find("PREF_USER_LEVEL can't be read"), std::string::npos);
}

TEST_F(StoredProfileTest, WhatThisVersionCannotPlaceIsWrittenBack) {
  // Of the equipment rows only "a" can be placed. The others have an unknown base id, a rarity of
  // -1 or 11, an "x" for a number, or too few columns. The tank "LATER_CAR" and talent 12 are
  // unknown in the same way.
  const std::pair<const char*, const char*> later[] = {
      {"PREF_USER_INFO_EQUIPMENT", R"([["a","Stapler","1","0","1"],["b","LaterGun","3","1","0"],)"
                                   R"(["d","Stapler","1","-1","0"],["e","Stapler","x","0","0"],["f"]])"},
      {"NEW_INFO_EQUIPMENT", R"([["c","Stapler","1","11","0"]])"},
      {"PREF_USER_INFO_CHARACTER_NEW", R"([["j","JEEP","1","0"],["k","LATER_CAR","80","3"]])"},
      {"PREF_USER_INFO_TALENT_NEW", R"([["12","2"]])"},
      {"PREF_USER_INFO_VEHICLE_FRAGMENT", "[1,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,9,8]"},
  };
  for (const auto& [key, text] : later) store.Set(key, text);
  store.Set("PREF_USER_INFO_MAX_ZONE", 30);
  Load();
  EXPECT_EQ(player.equipmentInventory.GetListEquipments().size(), 1u);
  EXPECT_EQ(player.talents.TotalTimesUpgrade(), 0);
  // A real change and a full save follow, which would wipe the unplaced rows from the store if
  // loading had dropped them.
  player.CompleteLevel();
  player.SaveData();
  for (const auto& [key, text] : later) EXPECT_EQ(store.GetText(key), text);
  // Finishing a level must not pull the stored zone down from 30.
  EXPECT_EQ(store.GetInt("PREF_USER_INFO_MAX_ZONE"), 30);
}

TEST_F(StoredProfileTest, OlderSavesLoad) {
  Furnish();
  store.Delete("pref_user_info");
  store.Delete("EQUIPMENT_WEARING_NEW_2023");
  // Stands in for the deleted newer list. Just "a" keeps its slot: the second piece is a gun in a
  // place that isn't for guns, and no item has the id "sold".
  store.Set("PREF_USER_INFO_EQUIPMENT_WEARING", R"(["a","b\"","sold"])");
  store.Set("PREF_USER_INFO_BLUEPRINT", "[1,2]");
  // Both keys hold a JEEP, at level 50 here and 60 in the older one. The player must end up with
  // 60.
  store.Set("PREF_USER_INFO_CHARACTER_NEW", R"([["new","JEEP","50","0"]])");
  store.Set("PREF_USER_INFO_CHARACTER", R"([["old","JEEP","60"]])");
  store.Set("PREF_USER_INFO_MAX_LEVEL", -7);
  Load();
  EXPECT_EQ(player.Coin(), 5);
  EXPECT_EQ(player.CurrentLevel, 1);
  EXPECT_EQ(player.GetCurrentTank()->Level(), 60);
  EXPECT_EQ(store.GetText("EQUIPMENT_WEARING_NEW_2023"), R"(["a","","","","","","","",""])") << "a gun is no armor";
  player.AddScroll(EScroll::Battery, 3, PlacementLog::Mail);
  // The short list is filled up with zeros: 1 and 2 stay in front, and the 3 batteries land in the
  // seventh place.
  EXPECT_EQ(store.GetText("PREF_USER_INFO_BLUEPRINT"), "[1,2,0,0,0,0,3]");
}

TEST_F(StoredProfileTest, AGiftInTheFrameOfALongLoadGoesToTheNewSave) {
  // Receives the 1500 pieces under a single save; the number is there to make the later load long.
  player.equipmentInventory.SaveOnceAfter([&] {
    for (int i = 0; i < 1500; ++i) player.ReceiveEquipment(EquipmentResource::GetEquipment("Stapler"));
  });
  store.Set("MERGE_CAPTAIN_INVENTORY", R"({"QuantityADN":50})");  // comes from the server
  player.InitData();
  // No frame runs between InitData and this gift, so it meets the load at its earliest. It must be
  // added to what is loaded: 1500 and 1 make 1501, and 50 and 1 make 51 below.
  player.ReceiveEquipment(EquipmentResource::GetEquipment("Stapler"));
  MergeCaptainController::AddADN(1);
  player.OnPause(true);
  Load();
  EXPECT_EQ(player.equipmentInventory.GetListEquipments().size(), 1501u);
  EXPECT_EQ(MergeCaptainController::QuantityADN(), 51);
}

}  // namespace
}  // namespace ZD
