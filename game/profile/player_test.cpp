/*
 * Checks the player's profile, from money and levels to equipment, vehicles and names. TestPlayer
 * brings the player and Load, with which a test reads the profile back from the store to show that
 * a value was really saved. Two handlers in the fixture catch messages, and Belongings takes a
 * picture of what is owned, to be compared before and after a step.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/core/enum_names.h"
#include "engine/core/test_complaints.h"
#include "engine/core/world.h"
#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/captains/merge_captain.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/rewards/load_package.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/level_tables.h"
#include "game/garage/profile/avatar_info.h"
#include "game/garage/profile/frame_info.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/profile/test_player.h"
#include "game/profile/user_info.h"
#include "game/ui/rewards/reward_look.h"

namespace ZD {
namespace {

struct PlayerTest : testing::Test, TestPlayer {
  // Stands for no message yet, as a balance doesn't go below 0.
  int told = -1;
  std::string levelUp;
  void OnCoin(int coins) { told = coins; }
  void OnLevelUp(const std::string& text) { levelUp = text; }

  // All that the player owns, in no order.
  std::multiset<std::string> Belongings() const {
    // A multiset, so that a second entry with the same text still shows.
    std::multiset<std::string> all;
    int place = 0;
    // The running number ties an amount to its counter. If 5 moved from the first counter to the
    // second, "1: 5" and "2: 0" would become "1: 0" and "2: 5"; without the numbers nothing would
    // seem changed. This needs the same order of calls each time.
    auto add = [&](const auto& value) { all.insert(std::to_string(++place) + ": " + std::to_string(value)); };
    for (int value : {player.Coin(), player.Cash(), player.TitaniumMaterial(), player.GoldenKey(), player.SliverKey(),
                      player.Gas(), player.Dice(), player.ChipJP(), player.Glory_Chest(), player.Vip_Glory_Chest(),
                      player.TicketWB(), player.RubikChest(), player.Level(), MergeCaptainController::QuantityADN()})
      add(value);
    add(player.Exp());
    add(engine::Store::Current().GetInt("PREF_PVP_HONOR_POINT"));
    add(engine::Store::Current().GetInt("EVENT_BOSS_KEPT_TICKETS"));
    add(AvatarInfo::Current().TotalAvatarUnlock());
    add(FrameInfo::Current().TotalFrame());
    auto count = [&](const auto& inventory, auto last) {
      // Goes from 0 up to the enumerator passed in, so a kind added after that one isn't counted
      // until the argument changes.
      for (int kind = 0; kind <= static_cast<int>(last); ++kind)
        add(inventory.GetQuantity(static_cast<decltype(last)>(kind)));
    };
    count(player.scrollInventory, EScroll::Battery);
    count(player.itemInventory, EItem::EVASION_BOOSTER);
    count(player.coinBonusCampaign, EBonusCoinCampaign::X3_120);
    count(player.itemEventGeneralityInventory, EItemEventGenerality::Item_Event_Gen_Template);
    for (const auto& item : player.equipmentInventory.GetListEquipments()) all.insert(item->Id);
    for (const auto& tank : player.tankInventory.GetListTankInfo()) all.insert(tank->BaseId);
    for (const InfoSkinVehicle& skins : player.tankInventory.Skins()) all.insert(engine::ToJson(skins));
    // Compared as stored text, so a change shows without the test knowing the format.
    for (const char* key :
         {"PREF_REWARDS_KEPT", "RE_CAP", "INFO_CAP", "CAP_PIECE", "PREF_LUCKY_CHEST_INVENTORY_CURRENT"})
      all.insert(engine::Store::Current().GetText(key));
    for (const engine::EnumName& captain : engine::ENUM_NAMES<ECaptain>)
      all.insert(engine::Store::Current().GetText("CAP_SKIN_" + std::string(captain.name)));
    return all;
  }
};

TEST_F(PlayerTest, NoRewardOfTheVocabularyIsLost) {
  engine::SeedRandom(7);
  std::vector<std::string_view> names = LoadPackage::Names();
  // Adding or removing a reward name fails here, and the number has to follow.
  EXPECT_EQ(names.size(), 316u);
  std::ranges::sort(names);  // the order of a run must not decide what is drawn
  // Shuffled from the fixed seed, so a failure comes back in the same order. The player isn't
  // reset between rewards: each is received on top of the ones before.
  engine::RandomShuffle(names);
  for (std::string_view name : names) {
    const Package package = Package::FromText("{" + std::string(name) + ":2}");
    for (const auto& reward : package.GetAvaiablePackages()) EXPECT_NE(Utils::LookOf(*reward).name, "") << name;
    if (name == "Allies Point") continue;  // the escort gives them itself
    const auto before = Belongings();
    package.Receive(PlacementLog::Mail);
    // A change anywhere is enough; the amount of 2 isn't checked.
    EXPECT_TRUE(Belongings() != before) << name;
  }
  const auto before = Belongings();
  Load();
  EXPECT_TRUE(Belongings() == before) << "after a restart";
}

TEST_F(PlayerTest, MoneyNeverGoesBelowNothingOrAboveWhatFits) {
  Messages::Coin.Listen(this, &PlayerTest::OnCoin);
  player.AddCoin(300, PlacementLog::Mail);
  // 300 - 500 would be -200, but the balance stops at 0 and the message tells 0 too.
  player.AddCoin(-500, PlacementLog::Shop_Coin);
  EXPECT_EQ(player.Coin(), 0);
  EXPECT_EQ(told, 0);
  player.AddCoin(INT32_MAX, PlacementLog::Mail);
  // The sum doesn't fit in 32 bits, so the balance has to stay at the highest value instead of
  // wrapping round.
  player.AddCoin(INT32_MAX, PlacementLog::Mail);
  EXPECT_EQ(player.Coin(), INT32_MAX);

  // Holds back one message: the balance drops to 0 while told keeps its last value. The next
  // change is told again, though the test doesn't reset the flag.
  player.IsHideUpdateUICoinNow = true;
  player.AddCoin(-INT32_MAX, PlacementLog::Mail);
  EXPECT_EQ(told, INT32_MAX) << "the effect will tell it";
  player.AddCoin(5, PlacementLog::Mail);
  EXPECT_EQ(told, 5);
}

TEST_F(PlayerTest, ExperienceRaisesTheLevelAndPaysForIt) {
  Messages::LevelUp.Listen(this, &PlayerTest::OnLevelUp);
  const float need = DataSystem::GetExpNeeded(2);
  // The price of level 2 holds for both levels gained in this call, so twice that and 1 more leads
  // from level 1 to 3 with 1 left over.
  player.SetExp(2 * need + 1);
  EXPECT_EQ(player.Level(), 3);
  EXPECT_EQ(player.Exp(), 1);
  EXPECT_EQ(levelUp, "LEVEL_UP_2");
  EXPECT_EQ(player.Cash(), 2 * 5);
  // Gas comes on top of the 100 that the player starts with.
  EXPECT_EQ(player.Gas(), 100 + 2 * 5);
  Load();
  EXPECT_EQ(player.Level(), 3);
}

TEST_F(PlayerTest, EquipmentIsWornWhereItFitsAndCounts) {
  const float bare = player.TotalAtk;
  auto give = [&](const char* id) {
    auto item = EquipmentResource::GetEquipment(id, ERarity::Common);
    player.ReceiveEquipment(item);
    player.EquipEquipment(item);
    return item;
  };
  auto gun = give("Stapler");
  EXPECT_GT(player.TotalAtk, bare);
  // Chips have slots 2 and 3. The first takes 2, the second 3, and the third finds neither empty
  // and falls back to 2.
  auto first = give("MusicBox"), second = give("Abacus"), third = give("CuckooClock");
  EXPECT_FALSE(first->IsWearing) << "the third chip took the first one's place";
  EXPECT_EQ(player.GetEquipmentWearing(2), third);
  EXPECT_EQ(player.GetEquipmentWearing(3), second);
  const float dressed = player.TotalAtk;
  Load();
  // Worn pieces have to be matched with their slots again on loading, or the total would drop.
  EXPECT_EQ(player.TotalAtk, dressed);
  EXPECT_EQ(player.GetEquipmentWearing(0)->Id, gun->Id);
  // Removes a piece that is still worn, so its slot has to be emptied and the totals recomputed as
  // well.
  player.RemoveEquipment(gun->Id);
  EXPECT_EQ(player.GetEquipmentWearing(0), nullptr);
  EXPECT_LT(player.TotalAtk, dressed);
}

TEST_F(PlayerTest, SubstatsOfWornThingsAndOfAllVehiclesCount) {
  const float bare = player.TotalAtk;
  auto chip = EquipmentResource::GetEquipment("MusicBox", ERarity::Great);  // attack +3 %
  player.ReceiveEquipment(chip);
  player.EquipEquipment(chip);
  // The percentage applies to the whole sum, not just to the chip: with 100 bare and 20 from the
  // chip it would be 120 * 1.03 = 123.6.
  EXPECT_NEAR(player.TotalAtk, (bare + chip->GetStats()) * 1.03f, 0.01f);
  player.UnEquip(chip->Id);
  // With the chip off, its share is gone, and what remains is the skin's 8, though the player
  // drives another vehicle.
  Package::FromText("{TANK_575:1}{TANK_575_Skin_1:1}").Receive(PlacementLog::Mail);
  EXPECT_EQ(player.TotalAtk, bare + 8) << "another vehicle's skin";
}

TEST_F(PlayerTest, APieceTellsWhatBecomesOfIt) {
  auto gun = EquipmentResource::GetEquipment("Stapler");
  player.ReceiveEquipment(gun);
  std::string heard;
  // The three handlers write into one text, so the check at the end covers their order as well.
  gun->EventEquip.Add(this, std::function([&](EquipmentResource*, bool isOn) { heard += isOn ? "on " : "off "; }));
  gun->OnRemove.Add(this, std::function([&](UserResources*) { heard += "going "; }));
  gun->EventRemoveEquipmet.Add(this, std::function([&](EquipmentResource*) { heard += "gone"; }));
  EXPECT_FALSE(player.UpgradeLevelEquipment(*gun)) << "without coins";
  gun->Equip();
  // A second gun can't go on without taking the first off, as there is only one slot for guns.
  EXPECT_FALSE(EquipmentResource::GetEquipment("Stapler")->CanEquip());
  // Removing a worn piece raises OnRemove, then takes it off, and raises the last event once it
  // has left the inventory.
  gun->Remove();
  EXPECT_EQ(heard, "on going off gone");
  EXPECT_EQ(player.equipmentInventory.TotalSameEquipment(*gun), 0);
}

TEST_F(PlayerTest, ASkinWaitsForItsVehicle) {
  TankInventory& garage = player.tankInventory;
  const float bare = player.TotalAtk;
  garage.AddSkin(EVehicleId::TANK_575, ESkinVehicle::Skin_1);
  EXPECT_TRUE(garage.HasOnlySkin(EVehicleId::TANK_575, ESkinVehicle::Skin_1));
  EXPECT_EQ(player.TotalAtk, bare);
  player.AddTank(EVehicleId::TANK_575);
  // Getting the vehicle makes the waiting skin the current one, and only now does its 8 count.
  EXPECT_EQ(garage.GetCurrentSkinVehicle(EVehicleId::TANK_575), ESkinVehicle::Skin_1);
  EXPECT_EQ(player.TotalAtk, bare + 8);

  const auto tank = garage.GetTankInfo(EVehicleId::TANK_575);
  // The green plus is there below the highest level and has to be gone once that is reached.
  EXPECT_NE(tank->DescCurrentHp().find(" <color=#00FF53>+"), std::string::npos);
  EXPECT_FALSE(player.UpdateLevel_Tank(EVehicleId::TANK_575, tank->MaxLevel() + 1));
  EXPECT_TRUE(player.UpdateLevel_Tank(EVehicleId::TANK_575, tank->MaxLevel()));
  EXPECT_EQ(tank->DescCurrentHp().find('+'), std::string::npos);
}

TEST_F(PlayerTest, ACoinBonusIsSpentOnlyWhenItWorks) {
  // Plays the running buff: -1 means none, and using an item sets its class.
  struct Buff final : CoinBuff {
    int running = -1;
    int RunningClass() const override { return running; }
    void UseItem(EBonusCoinCampaign item) override { running = CoinBonus::ClassOf(item); }
  } buff;
  using enum EBonusCoinCampaign;
  for (EBonusCoinCampaign item : {X2_30, X2_120, X3_60}) player.coinBonusCampaign.AddQuantity(item, 1);
  // One of each is owned. The first X2_30 starts its class, the second fails because none is left,
  // X3_60 fails because another class is running, and X2_120 works because it is of the running
  // class.
  for (auto [item, works] : {std::pair(X2_30, true), {X2_30, false}, {X3_60, false}, {X2_120, true}})
    EXPECT_EQ(player.coinBonusCampaign.UseItem(item, buff), works);
  // A refused item isn't used up.
  EXPECT_EQ(player.coinBonusCampaign.GetQuantity(X3_60), 1);
}

TEST_F(PlayerTest, OwnedCoinBonusesShowTheirClass) {
  // The two items differ only in class, so the background has to come from that.
  EXPECT_EQ(Utils::LookOf(*player.coinBonusCampaign.GetItem(EBonusCoinCampaign::X2_60)).background, 0);
  EXPECT_EQ(Utils::LookOf(*player.coinBonusCampaign.GetItem(EBonusCoinCampaign::X3_60)).background, 1);
}

TEST_F(PlayerTest, EveryTalentHasItsTexts) {
  for (const engine::EnumName& talent : engine::ENUM_NAMES<ETalentType>) {
    const auto type = static_cast<ETalentType>(talent.value);
    EXPECT_FALSE(TalentService::GetNameTalent(type).starts_with("name_"));
    EXPECT_NE(TalentService::GetDescTalent(type).find("{0}"), std::string::npos);
  }
}

TEST_F(PlayerTest, ALoadedProfileBeginsOnEasy) {
  player.SelectMode(EModeCampaign::HARD);
  Load();
  EXPECT_EQ(player.CurrentMode, EModeCampaign::EASY);
}

TEST_F(PlayerTest, WinningGoesOnThroughTheCampaign) {
  // In order: the next new level is won; an old one is played again and the maximum stays; the end
  // of zone 3 opens zone 4 with no level won there; the end of zone 7 moves on while 8 is already
  // open; and at the end of zone 26 nothing moves.
  struct {
    int zone, level, maxZone, maxLevel;                // before
    int nextZone, nextLevel, newMaxZone, newMaxLevel;  // after
  } cases[] = {
      {1, 1, 1, 0, 1, 2, 1, 1},  {2, 2, 3, 4, 2, 3, 3, 4},  // played again
      {3, 10, 3, 9, 4, 1, 4, 0}, {7, 10, 8, 3, 8, 1, 8, 3}, {26, 10, 26, 9, 26, 10, 26, 9},
  };
  for (const auto& c : cases) {
    player.CurrentZone = c.zone;
    player.CurrentLevel = c.level;
    player.MaxUnlockedZone = c.maxZone;
    player.MaxUnlockedLevel = c.maxLevel;
    player.CompleteLevel();
    EXPECT_EQ(player.CurrentZone, c.nextZone);
    EXPECT_EQ(player.CurrentLevel, c.nextLevel);
    EXPECT_EQ(UserInfo::GetMaxZone(), c.newMaxZone);
    EXPECT_EQ(UserInfo::GetMaxLevel(), c.newMaxLevel);
  }
}

TEST_F(PlayerTest, TheFirstVersionIsKept) {
  engine::Store& store = engine::Store::Current();
  EXPECT_EQ(store.GetText("1st_version"), std::to_string(GameConfigManager::VERSION_CODE));
  // An older version in the store has to survive Load and not be replaced by the present
  // VERSION_CODE.
  store.Set("1st_version", std::string("101400"));  // as after updates
  Load();
  EXPECT_EQ(GameConfigManager::FirstVersionInstall(), 101400);
}

TEST_F(PlayerTest, LongNamesAreCut) {
  // Exactly 20 characters, which still pass whole.
  UserInfo::SaveName("twenty letters long!");
  EXPECT_EQ(player.GetPlayerName(), "twenty letters long!");
  // These 21 letters are one too many, so 17 stay and three dots make it 20. Each takes two bytes
  // in UTF-8, so a limit counted in bytes would cut sooner or split a letter.
  UserInfo::SaveName("ÄÖÜäöüßÄÖÜäöüßÄÖÜäöüß");
  EXPECT_EQ(player.GetPlayerName(), "ÄÖÜäöüßÄÖÜäöüßÄÖÜ...");
  UserInfo::SaveName("");
  EXPECT_EQ(player.GetPlayerName(), UserInfo::GetNameDefault()) << "a guest keeps the name";
}

}  // namespace
}  // namespace ZD
