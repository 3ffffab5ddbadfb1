// Quests and achievements count what the player really does. A feature that reports one adds its row here.
#include <gtest/gtest.h>

#include "engine/ui/button.h"
#include "game/app/test_online.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/robot/robot_player.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/daily_quests.h"
#include "game/modes/boss/map_mode_boss.h"
#include "game/modes/campaign/campaign_payout.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/escort/map_escort.h"
#include "game/modes/escort/payload.h"
#include "game/modes/ranking/test_ranked.h"
#include "game/profile/merge/merge_equipment_manager.h"
#include "game/profile/player.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/rewards/achievements/achievement_manager.h"
#include "game/rewards/week/quest_7_days_controller.h"
#include "game/rewards/week/quest_7_days_data.h"
#include "game/rewards/zones/zone_reward_manager.h"
#include "game/services/test_services.h"
#include "game/shop/store/iap_manager.h"
#include "game/ui/openers.h"
#include "game/ui/ui_manager.h"

namespace ZD {
namespace {

using enum EModeCampaign;

Player& Me() { return *Player::Instance; }
Quest7DaysController& Week() { return Quest7DaysController::Current(); }

struct QuestActions : testing::Test, RankedApp {
  void Press(std::string_view button) {
    player.Tap(button);
    world.Frames(40);
  }
  void CloseAll() {
    UIManager::Current()->CloseAllPopup();
    world.Frames(40);
  }
  // The quest's own link, and on from there.
  void Follow(EDailyQuestId quest, std::initializer_list<const char*> buttons) {
    Tables::dailyQuestconfig->Find(quest)->OpenLink();
    world.Frames(60);
    for (const char* button : buttons) Press(button);
  }
  // From its card on the page of modes, wherever the last battle has left the player.
  void Enter(std::initializer_list<const char*> buttons) {
    ASSERT_TRUE(Reach("MainUI", 5));
    ASSERT_TRUE(Wait(10, [] { return !GameManager::Instance->IsFading(); }));
    Pass(2);
    CloseAll();
    for (int zone = 1; zone <= 7; ++zone) CompleteZone(zone);
    Me().SetGas(20);
    Press("Tabs/Modes");
    for (const char* button : buttons) Click(button);
    ASSERT_TRUE(Wait(20, GameplayManager::IsRunning));
  }
  void LoseSurvival() {
    ASSERT_NO_FATAL_FAILURE(Enter({"Survival/Play"}));
    Wreck();
    Pass(3);
  }
  void BeatBoss() {
    ASSERT_NO_FATAL_FAILURE(Enter({"BossMode/Play", "Stage1/Medal", "Fight"}));
    Pass(1);
    for (const auto& boss : MapModeBoss::Instance->GetAllBoss()) boss->OnUnitDie.Raise(*boss);
    Pass(6);
  }
  void BringTruck() {
    ASSERT_NO_FATAL_FAILURE(Enter({"Escort/Play", "Ride"}));
    Payload::Instance->transform.SetPosition(MapEscort::Current()->targetParking->transform.Position());
    Pass(5);
  }
  static void GetRich() {
    Me().AddCoin(5'000'000, PlacementLog::None);
    Me().AddCash(5'000, PlacementLog::None);
    for (const engine::EnumName& kind : engine::ENUM_NAMES<EScroll>)
      Me().AddScroll(static_cast<EScroll>(kind.value), 500, PlacementLog::None);
  }
  static Player::Equipment Find(const char* baseId, ERarity rarity = ERarity::Common) {
    auto piece = EquipmentResource::GetEquipment(baseId, rarity);
    Me().ReceiveEquipment(piece);
    return piece;
  }
  static void WearSix(ERarity rarity) {
    for (const char* id : {"Stapler", "BarnDoor", "MusicBox", "Abacus", "MopedEngine", "JamJarBattery"})
      Me().EquipEquipment(Find(id, rarity));
  }
  static void RaiseWorn(int level) {
    for (const auto& piece : Me().GetListEquipmentWearing())
      while (piece && piece->Level < level) ASSERT_TRUE(Me().UpgradeLevelEquipment(*piece));
  }
  static void WinFirstZone(EModeCampaign mode, int levels, int missions = 1) {
    Me().SelectMode(mode);
    for (int level = 1; level <= levels; ++level) {
      Me().SelectZone(1);
      Me().SelectLevel(level);
      for (int mission = 0; mission < missions; ++mission) MapController::Current().SaveSuccessMission(mission);
      Me().CompleteLevel();
    }
  }
  static void LevelUp() {
    while (Me().Level() < 10) Me().SetExp(Me().Exp() + 500);
  }

  template <class Id>
  struct Row {
    Id id;
    std::function<void()> action;
  };
  // What nothing reports can never be done. `elsewhere`: what other tests do.
  template <class Id, size_t COUNT>
  static void ExpectARowForEach(const Row<Id> (&rows)[COUNT], const std::vector<Id>& elsewhere = {}) {
    for (const engine::EnumName& kind : engine::ENUM_NAMES<Id>)
      EXPECT_TRUE(std::ranges::count(rows, Id{kind.value}, &Row<Id>::id) ||
                  std::ranges::count(elsewhere, Id{kind.value}))
          << kind.name << " needs a row that does what it asks for";
  }
};

TEST_F(QuestActions, DailyQuests) {
  using enum EDailyQuestId;
  GetRich();
  const Row<EDailyQuestId> ROWS[] = {
      {PAY_CASH_200, [] { Me().AddCash(-200, PlacementLog::Shop_Coin); }},
      {BUY_OR_WATCH_VID_GAS,
       [&] {
         Me().SetGas(0);
         Openers::OpenUIPopupBuyMoreGas();
         world.Frames(40);
         Press("ForCash/Buy");
         player.Back();
       }},
      {UPGRADE_EQUIPMENT_1,
       [&] {
         Me().EquipEquipment(Find("BarnDoor"));
         for (const char* button : {"Tabs/Garage", "Armor", "Buttons/LevelUp"}) Press(button);
         player.Back();
       }},
      {MERGE_EQUIPMENT,
       [] {
         for (int i = 0; i < 3; ++i) Find("Stapler");
         MergeEquipmentManager merger;
         merger.LoadData(Me().equipmentInventory.SortFollowSlot(), ERarity::Epic);
         merger.QuickMergeOnclick();
       }},
      {UPGRADE_VEHICLE_1,
       [&] {
         Me().AddTitaniumMaterial(50, PlacementLog::None);
         Follow(UPGRADE_VEHICLE_1, {"Actions/Upgrade", "Offer/LevelUp"});
       }},
      {OPEN_SILVER_CHEST, [&] { Follow(OPEN_SILVER_CHEST, {"Silver/Buttons/Cash"}); }},
      {OPEN_GOLDEN_CHEST, [&] { Follow(OPEN_GOLDEN_CHEST, {"Golden/Buttons/Cash"}); }},
      // After the chests, as it may hold a key.
      {CLAIM_OR_BUY_DAILY_PACK,
       [&] {
         Follow(CLAIM_OR_BUY_DAILY_PACK, {"Support/Watch"});
         TestServices::WatchAd();
       }},
      {CLAIM_TIME_REWARD,
       [&] {
         Skip(engine::TimeSpan(0, 1, 0));
         Follow(CLAIM_TIME_REWARD, {"Panel/Claim"});
       }},
      {ROLL_LUCKY_WHEEL_2_TIME,
       [&] {
         Follow(ROLL_LUCKY_WHEEL_2_TIME, {"Free/Spin"});
         world.Frames(160, 0.05);
         CloseAll();
         for (const char* button : {"Tabs/Battle", "Videos"}) Press(button);
         player.Find("LuckyWheelAdsItem/Watch").Need<engine::Button>().Click();
         TestServices::WatchAd();
       }},
      {PURCHASE_INAPP_1,
       [] {
         IAPManager::PurchaseNew(GameConfigManager::Product("starter_pack"), [] {});
         TestServices::Pay();
       }},
      {PLAY_ROUND_SURVIVAL_1, [&] { LoseSurvival(); }},
      {PLAY_ROUND_MODE_BOSS_1, [&] { BeatBoss(); }},
      {PLAY_ESCORT_1_TIME, [&] { BringTruck(); }},
  };
  ExpectARowForEach(ROWS, {LOGIN_GAME, PLAY_CAMPAIGN_COUNTER_2, PLAY_PVP_5_TIME});
  for (const auto& [id, action] : ROWS) {
    SCOPED_TRACE(engine::NameOf(id));
    EXPECT_EQ(DailyQuestManager::QuestState(id), EClaimState::Unavaiable);
    action();
    world.Frames(40);
    EXPECT_EQ(DailyQuestManager::QuestState(id), EClaimState::Avaiable);
    CloseAll();
  }
}

TEST_F(QuestActions, ABattleCountsAlsoOverMidnight) {
  Skip(engine::TimeSpan(0, 11, 59, 30));
  StartLevel();
  ASSERT_TRUE(Wait(20, GameplayManager::IsRunning));
  RobotPlayer robot;
  auto won = [] { return DailyQuestManager::GetDailyRecord(EDailyQuestId::PLAY_CAMPAIGN_COUNTER_2).progress; };
  ASSERT_TRUE(Wait(200, [&] { return robot.Play(), won() == 1; }));
  EXPECT_EQ(Week().Config().CurrentDay(), 2);
  EXPECT_GT(Week().Config().totalKill, 0);
  EXPECT_EQ(Week().Config().totalKill, BattleRewards_Campaign::Instance->TotalKillEnemy());
}

TEST_F(QuestActions, QuestsOfTheFirstWeek) {
  using enum E7DaysQuestType;
  auto finished = [](E7DaysQuestType kind) {
    return std::ranges::count_if(Week().Quests(), [=](const Quest7DaysConfigElement& quest) {
      return quest.completed && quest.configBase->questType == kind;
    });
  };
  const Row<E7DaysQuestType> ROWS[] = {
      {Revice_Total_Cash, [] { Me().AddCash(300, PlacementLog::Mail); }},
      {Revice_Total_Coin, GetRich},
      {Talent_Level, [] { Me().AddTalent(ETalentType{}, 3); }},
      {Equip_FullSet_Rarity, [] { WearSix(ERarity::Common); }},
      {Equip_FullSet_Level, [] { RaiseWorn(2); }},
      {Own_1_Equip_Level, [] { RaiseWorn(15); }},
      {Own_1_Equip_Rarity, [] { Find("Stapler", ERarity::Great); }},
      {Own_3_Equip_Rarity, [] { Find("Stapler", ERarity::Great), Find("Abacus", ERarity::Rare); }},
      {Equip_Rare_Count, [] { WearSix(ERarity::Rare); }},
      {Level_Reach, LevelUp},
      {Open_Golden_Chest_Count,
       [&] {
         CloseAll(), Follow(EDailyQuestId::OPEN_GOLDEN_CHEST, {"GoldenTen/Buttons/Cash"}), CloseAll(),
             Press("Tabs/Battle");
       }},
      {Login_Count, [&] { Skip(engine::TimeSpan(1, 0, 0)); }},
      {Zone_Pass,
       [&] {
         WinFirstZone(EASY, 9);
         StartLevel(10);
         ASSERT_TRUE(Wait(20, GameplayManager::IsRunning));
         MapController::Current().SaveSuccessMission(0);
         CampaignPayout::GoOn(true);
       }},
  };
  ExpectARowForEach(ROWS, {Kill_Total_Enemy});
  for (const auto& [kind, action] : ROWS) {
    const auto before = finished(kind);
    action();
    EXPECT_GT(finished(kind), before) << engine::NameOf(kind);
  }
  for (int i = 0; i < std::ssize(Week().Quests()); ++i)
    if (Week().Quests()[i].configBase->dayId > 2) EXPECT_TRUE(Week().ReciveQuestReward(i).empty()) << "before its day";
}

TEST_F(QuestActions, TheLastPrizesAreOnePieceOfThePlayersChoice) {
  Week().ReciveExp(1000);
  for (const auto& [button, rarity] : {std::pair{"Bar/Chest6", ERarity::Rare}, {"Last/Choose", ERarity::Epic}}) {
    const size_t owned = Me().equipmentInventory.GetListEquipments().size();
    for (const char* next : {"FirstWeek", button, "Choice2", "Panel/Confirm"}) Press(next);
    ASSERT_EQ(Me().equipmentInventory.GetListEquipments().size(), owned + 1);
    EXPECT_EQ(Me().equipmentInventory.GetListEquipments().back()->Rarity, rarity);
    for (int i = 0; i < 6 && player.Shows("UI Quest 7 Days"); ++i) player.Back(), world.Frames(60);
  }
  EXPECT_EQ(Week().MileStones().back().State(), EClaimState::Claimed);
}

TEST_F(QuestActions, AchievementsPayEachStepOnceAlsoAfterALoad) {
  using enum EAchievementId;
  GetRich();
  const Row<EAchievementId> ROWS[] = {
      {FINISH_WAVE_ZONE_EASY, [] { WinFirstZone(EASY, 5); }},
      {FINISH_ZONE_EASY, [] { WinFirstZone(EASY, 10); }},
      {FINISH_WAVE_ZONE_NORMAL, [] { WinFirstZone(NORMAL, 5); }},
      {FINISH_ZONE_NORMAL, [] { WinFirstZone(NORMAL, 10); }},
      {FINISH_WAVE_ZONE_HARD, [] { WinFirstZone(HARD, 5); }},
      {FINISH_ZONE_HARD, [] { WinFirstZone(HARD, 10); }},
      {UPGRADE_TALENT_COUNTER, [] { Me().AddTalent(ETalentType{}, 10); }},
      {UPGRADE_EQUIPMENT_LEVEL, [] { WearSix(ERarity::Common), RaiseWorn(15); }},
      {OBTAIN_CHARACTER_NUMBER, [] { Me().AddTank(EVehicleId::BASHER); }},
      {UPGRADE_CHARACTER_LEVEL, [] { Me().UpdateLevel_Tank(EVehicleId::JEEP, 5); }},
      {OBTAIN_AVATAR, [] { Package::FromText("{AvatarEvent_01:1}{AvatarEvent_02:1}").Receive(PlacementLog::Mail); }},
      {OBTAIN_FRAME, [] { Package::FromText("{FrameEvent_01:1}{FrameEvent_02:1}").Receive(PlacementLog::Mail); }},
      {PLAYER_LEVEL, LevelUp},
  };
  ExpectARowForEach(ROWS);
  for (const auto& [id, action] : ROWS) {
    SCOPED_TRACE(engine::NameOf(id));
    EXPECT_FALSE(AchievementManager::Current().ClaimAchievement(id));
    action();
    EXPECT_TRUE(AchievementManager::Current().ClaimAchievement(id));
    while (AchievementManager::Current().ClaimAchievement(id)) continue;
  }
  Me().InitData();
  EXPECT_FALSE(AchievementManager::Current().CanShowNotify());
  EXPECT_EQ(AchievementManager::Current().GetRecord(UPGRADE_EQUIPMENT_LEVEL).indexPending, 3);
}

TEST_F(QuestActions, AnAchievementThatCanBeClaimedStandsFirst) {
  Me().AddTank(EVehicleId::BASHER);
  for (const char* button : {"Quests", "AchievementsTab"}) Press(button);
  auto first = [&] { return player.Find("Achievements/List/Content").Children()[0]->Name(); };
  EXPECT_EQ(first(), "OBTAIN_CHARACTER_NUMBER");
  const int cash = Me().Cash();
  Press("OBTAIN_CHARACTER_NUMBER/Claim/Claim");
  EXPECT_EQ(Me().Cash(), cash + 50);
  EXPECT_EQ(player.Text("OBTAIN_CHARACTER_NUMBER/Progress"), "2/3");
}

TEST_F(QuestActions, ThirtyMedalsOpenAZonesFirstChestOnce) {
  for (EModeCampaign mode : {EASY, NORMAL}) WinFirstZone(mode, 5, 3);
  Press("Play");
  const int keys = Me().Amount(ECurrency::SilverKey);
  Press("Zone1/Page/Safe/Medals/Chest60");
  EXPECT_TRUE(player.Shows("ToolTipReward"));
  player.Find("ToolTipReward/Outside").Need<engine::Button>().Click();
  Press("Zone1/Page/Safe/Medals/Chest30");
  EXPECT_EQ(Me().Amount(ECurrency::SilverKey), keys + 2);
  ZoneRewardManager::Current().LoadData();
  EXPECT_TRUE(ZoneRewardManager::Current().UpdateMilestoneProgress(0, 30).empty());
}

}  // namespace
}  // namespace ZD
