/*
 * Checks rewards from reading to granting. The first tests read texts and JSON and compare most
 * outcomes through Show, which turns a list into one line of kinds and amounts; the order of kinds
 * counts as well. The GrantTest cases give rewards to a test player and look at the player's
 * counts, in one case after the profile is loaded anew.
 */
#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/core/test_complaints.h"
#include "engine/store/store.h"
#include "game/data/rewards/load_package.h"
#include "game/data/rewards/package.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/test_player.h"

namespace ZD {
namespace {

// The kinds and amounts of rewards, to compare them: "Currency 5, Tank".
std::string Show(const PackageList& rewards) {
  std::string shown;
  for (const auto& reward : rewards) {
    shown += (shown.empty() ? "" : ", ") + std::string(engine::NameOf(reward->Kind()));
    // The cast back from void* has to name BasePackage, the type that the pointer had when it was
    // passed in.
    const engine::Data fields = engine::WriteFields(
        {reward.get(), [](void* r, engine::FieldList& f) { static_cast<BasePackage*>(r)->Fields(f); }});
    // Kinds without this field, such as Tank, show their name alone. Printing the value as JSON
    // keeps its parts visible, as in Common 4.5.
    if (const engine::Data* quantity = fields.Find("quantity")) shown += " " + engine::ToJson(*quantity);
  }
  return shown;
}
std::string Show(std::string_view text) { return Show(Package::FromText(text).GetAvaiablePackages()); }

// A bad entry is dropped and the rest kept. In the third case a small first letter, a space before
// the colon, a fraction, a thousands comma and a number too big for an int all fall out, and only
// {Dice:2} is left.
TEST(Rewards, TextsAreReadAsFarAsTheyMakeSense) {
  engine::ExpectComplaint("reward text");
  struct {
    const char *text, *rewards;
  } cases[] = {
      {"{Gold:500}{Silver Key:2}{FROSTBITE:1}", "Currency 500, Key 2, Tank"},
      {"{Gold: 250 }{Cash:-5}{Gas:0}", "Currency 250, Currency -5, Gas 0"},
      {"{gold:5}{Gold :5}{Cash:1.5}{Titanium:1,000}{Gas:99999999999}{Dice:2}", "Common 2"},
      {"{Gold:5}{Gold:6}", ""},  // doubled: nobody knows what was meant
      {"Gold", ""},
      {"", ""},
      {"{Equipment Epic:x}{Equipment Rare:1}{Chip Perfect Epic:7}{Weapon Rare:old_gun}",
       "Equipment, Equipment, Equipment"},
      {"{Pavo_Krendt_Skin_1:1}{Pavo_Krendt:1}{Trevane_Skin_8:1}{AvatarEvent_11:1}{FrameEvent_10:1}",
       "Captain, CaptainSkin, Frame"},
      {"{TicketKillBossEvent:3}{Piece_Trevane:4}{Captain Piece:5}", "CaptainPiece 4, CaptainPiece 5, BossTicket 3"},
  };
  for (const auto& c : cases) EXPECT_EQ(Show(c.text), c.rewards) << c.text;
}

// A bonus adds to a value above zero, 100 and 20 making 120, but doesn't turn a value of 0 into a
// reward.
TEST(Rewards, TheSingleReaderCountsItsBonusAndRefusesNothing) {
  auto quantity = [](const char* name, const char* value, int bonus) {
    auto reward = LoadPackage::LoadBasePackage(name, value, bonus);
    // The reader returns null when there is no reward, and Show dereferences each entry, so the
    // check comes first.
    return reward ? Show(PackageList{reward}) : "none";
  };
  EXPECT_EQ(quantity("Gold", "100", 20), "Currency 120");
  EXPECT_EQ(quantity("Gold", "0", 20), "none");
  EXPECT_EQ(quantity("Honor Point", "5", 0), "none");
  EXPECT_EQ(quantity("Item_Event_Gen_Template", "5", 1), "EventGenerality 6");
  EXPECT_EQ(quantity("Item_Event_ThanksGiving_2022", "5", 0), "none");
}

TEST(Rewards, BundlesShowTheirKindsInOrderAndManyTimesAsMuch) {
  Package package =
      Package::FromText("{Trevane:1}{Dog_Tag:3}{TANK_575:1}{FROSTBITE:1}{Gold:3}{Dice:3}{lucky_chest_key:2}");
  package.Add(EquipmentPacakge()).baseEquipment = "a";
  package.Add(EquipmentPacakge()).baseEquipment = "b";
  EXPECT_EQ(Show(package.GetAvaiablePackages()),
            "Currency 3, Equipment, Equipment, Tank, Tank, Common 3, ResourceCaptain 3, Captain, LuckyChestKey 2");
  // At 1.5 the 3 coins are 4.5 and go up to 5, Common keeps its 4.5, and each piece and tank comes
  // twice, while the captain and the 2 keys stay. Captain stands before ResourceCaptain here, the
  // reverse of the plain list.
  EXPECT_EQ(Show(package.GetAvaiablePackages(1.5f)),
            "Currency 5, Equipment, Equipment, Equipment, Equipment, Tank, Tank, Tank, Tank, Common 4.5, Captain, "
            "ResourceCaptain 5, LuckyChestKey 2");
  // The product 6000000000 doesn't fit an int, so the amount stops at the greatest one.
  EXPECT_EQ(Show(Package::FromText("{Gold:2000000000}").GetAvaiablePackages(3)), "Currency 2147483647");
  // Nothing in this bundle is set to random, so the list equals the plain one.
  EXPECT_EQ(Show(package.GetRandomizedPackages()),
            "Currency 3, Equipment, Equipment, Tank, Tank, Common 3, ResourceCaptain 3, Captain, LuckyChestKey 2");
}

TEST(Rewards, TablesHoldThemAsTextOrByKindAndSayWhatIsWrong) {
  std::vector<std::string> complaints;
  // The listener refers to complaints, which is declared first and so outlives it.
  engine::LogListener listener([&](engine::ELog, std::string_view line) { complaints.emplace_back(line); });
  auto read = [](const char* json) {
    engine::Data data;
    EXPECT_TRUE(engine::ParseJson(json, data));
    engine::FieldReader reader("test");
    Package package;
    engine::ReadValue(package, data, reader);
    return package;
  };
  // An empty object is a reward with its defaults, hence the Currency 0 below.
  Package package = read(R"({ "expPackage": [ { "quantity": 50, "usePercent": true } ], "currencyPackages": [ {} ] })");
  EXPECT_EQ(Show(package.GetAvaiablePackages()), "Currency 0, Exp 50");
  EXPECT_TRUE(complaints.empty());
  Package copy;
  EXPECT_TRUE(engine::FromJson(engine::ToJson(package), copy));
  // Compared as JSON text, so each written field has to survive the way there and back.
  EXPECT_EQ(engine::ToJson(copy), engine::ToJson(package));

  read(R"("{Gold:5}{Golt:5}")");
  read(R"({ "coins": [] })");
  read(R"("{Weapon Common:0}")");
  read(R"("{Weapon Common:Staplr}")");
  read(R"("{Weapon Common:MusicBox}")");
  // Five reads make four complaints, the last two about the misspelt piece and the one of another
  // kind. ASSERT ends the test when the count differs, because the indexes below could run past
  // the end.
  ASSERT_EQ(complaints.size(), 4u);
  EXPECT_NE(complaints[2].find("test: there is no equipment Staplr; did you mean 'Stapler'?"), std::string::npos)
      << complaints[2];
  EXPECT_NE(complaints[3].find("test: {Weapon Common:MusicBox} names a piece of the kind ModuleChip"),
            std::string::npos)
      << complaints[3];
}

// Joins the test framework's fixture with TestPlayer, from which the tests take player and Load.
struct GrantTest : testing::Test, TestPlayer {};

TEST_F(GrantTest, WhatABundleGivesIsThereAfterARestart) {
  Package::FromText(
      "{Gold:500}{Cash:7}{Titanium:3}{GoldenKey:2}{Weapon Blueprint:4}{HP Booster:5}{X3_60:1}{Item_1:6}{TicketWB:2}"
      "{Dice:3}{TANK_575_Skin_2:1}")
      .Receive(PlacementLog::Mail);
  // Reads the profile anew, so the checks see what was saved and not what was left in memory.
  Load();
  EXPECT_EQ(player.Coin(), 500);
  EXPECT_EQ(player.Cash(), 7);
  EXPECT_EQ(player.TitaniumMaterial(), 3);
  EXPECT_EQ(player.GoldenKey(), 2);
  EXPECT_EQ(player.scrollInventory.GetQuantity(EScroll::Weapon), 4);
  EXPECT_EQ(player.itemInventory.GetQuantity(EItem::HP_BOOSTER), 5);
  EXPECT_EQ(player.coinBonusCampaign.GetQuantity(EBonusCoinCampaign::X3_60), 1);
  EXPECT_EQ(player.itemEventGeneralityInventory.GetQuantity(EItemEventGenerality::ItemEvent_1), 6);
  // The bundle gives 2 of these; the other 3 don't come from it.
  EXPECT_EQ(player.TicketWB(), 5);
  EXPECT_EQ(player.Dice(), 3);
  EXPECT_TRUE(player.tankInventory.HasOnlySkin(EVehicleId::TANK_575, ESkinVehicle::Skin_2));
}

TEST_F(GrantTest, ACountStopsAtWhatFits) {
  // Dice are a CommonPackage with a float quantity, in which 2147483647 becomes 2147483648, one
  // more than an int holds. So even the first of the two grants has to be limited.
  const Package dice = Package::FromText("{Dice:2147483647}");
  for (int times = 0; times < 2; ++times) dice.Receive(PlacementLog::Mail);
  EXPECT_EQ(Player::Instance->Dice(), INT32_MAX);
}

TEST_F(GrantTest, MixedBlueprintsRememberWhatTheyGave) {
  ScrollPackage mixed(true, false, 12);
  // Granted directly and not through a bundle, since scrollRandom is read from this very object
  // below.
  mixed.Receive(PlacementLog::Mail);
  int sum = 0;
  for (const auto& [kind, count] : mixed.scrollRandom) {
    EXPECT_NE(kind, EScroll::Captain);
    // The player starts without blueprints, so the stock of each kind equals what was given.
    EXPECT_EQ(player.scrollInventory.GetQuantity(kind), count);
    sum += count;
  }
  EXPECT_EQ(sum, 12);
}

}  // namespace
}  // namespace ZD
