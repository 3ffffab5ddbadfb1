/*
 * Checks the designers' tables against each other and against the code that reads them. Many tests
 * walk over whole enums, zones or lists, so new data is checked without a new test; others pin a
 * few known numbers, texts or map paths. Some also ask for what lies just outside the tables and
 * expect a neutral answer, such as 0, 1, null or an empty list. Complaints that a test provokes on
 * purpose are announced at its start with ExpectComplaint. The tables are shared by all tests and
 * load at first use, while the player and the world come with the fixture.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/core/test_complaints.h"
#include "engine/language/language.h"
#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/core/game_manager.h"
#include "game/data/config/chest_luck.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/config/remote_config.h"
#include "game/data/data_system.h"
#include "game/data/items/substat_texts.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/campaign_tables.h"
#include "game/data/tables/chests.h"
#include "game/data/tables/daily_quests.h"
#include "game/data/tables/data_zone.h"
#include "game/data/tables/equipment.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/level_tables.h"
#include "game/data/tables/map_multiplier.h"
#include "game/data/tables/products.h"
#include "game/data/tables/rankings.h"
#include "game/data/tables/skills.h"
#include "game/data/tables/talents.h"
#include "game/data/tables/vehicle_skins.h"
#include "game/data/tables/vehicles.h"
#include "game/profile/test_player.h"

namespace ZD {
namespace {

struct TablesTest : testing::Test, TestPlayer {};

// The three paths are loaded as assets and must each draw something. The complaint announced here
// belongs to the box without content at the end.
TEST_F(TablesTest, WoodenBoxesHoldSomething) {
  engine::ExpectComplaint("a wooden box holds nothing");
  for (const char* path : {"Data/Wooden Box/Data Shop Chest Wooden_Box_Material",
                           "Data/Wooden Box/Data Shop Chest Wooden_Box_Material_X_10",
                           "Data/Wooden Box/Data Shop Chest Wooden_Box_Material_X_10_Pack"}) {
    engine::Asset<DataChestWoodenBox> box(path);
    ASSERT_TRUE(box);
    EXPECT_FALSE(box->GetRandomChest().empty());
  }
  // A box that was never filled gives an empty chest, so callers must be ready for one.
  EXPECT_TRUE(DataChestWoodenBox().GetRandomChest().empty());
}

// Walks over every zone, level, mode and mission, and gathers on the way which equipment the
// rewards contain. The loops must run before the check of the gathered ids, as that relies on the
// full set.
TEST_F(TablesTest, EveryLevelOfTheCampaignIsCovered) {
  engine::ExpectComplaint("no multiplier for zone 1, level 11");
  engine::ExpectComplaint("no drops for zone 0");
  std::set<std::string> worn;
  // Demands a package with content and notes the equipment in it. A failed ASSERT leaves only this
  // lambda, so the loops around it go on to the next mission.
  auto check = [&](const Package* package) {
    ASSERT_TRUE(package && !package->IsEmpty());
    for (const auto& reward : package->GetAvaiablePackages())
      if (const auto* equipment = dynamic_cast<EquipmentPacakge*>(reward.get())) worn.insert(equipment->baseEquipment);
  };
  for (int zone = 1; zone <= GameConfigManager::MAX_ZONE; ++zone)
    for (int level = 1; level <= GameConfigManager::MAX_LEVEL_ZONE; ++level)
      for (EModeCampaign mode : {EModeCampaign::EASY, EModeCampaign::NORMAL, EModeCampaign::HARD}) {
        // A multiplier below 1 would make enemies weaker than their base numbers. As 1 is also the
        // answer for a missing row, a gap shows by its complaint rather than here.
        EXPECT_GE(Tables::dataHpMultiplier->GetMultiplier(level, zone, mode), 1);
        EXPECT_GE(Tables::dataDanageMultiplier->GetMultiplier(level, zone, mode), 1);
        EXPECT_GT(Tables::dataDropResource_Campaign->GetZoneResource(zone).GetQuantityCoin(level, mode), 0);
        for (int mission = 0; mission < 3; ++mission)
          check(DataSystem::GetRewardsMission_Campaign(zone, level, mode, mission));
      }
  // The other direction: each piece of equipment that exists must be a reward of at least one
  // mission, or players could not get it from the campaign.
  for (const engine::EnumName& kind : engine::ENUM_NAMES<EEquipment>)
    for (const std::string& id : DataSystem::GetListEquipment(static_cast<EEquipment>(kind.value)))
      EXPECT_TRUE(worn.contains(id)) << "no level gives " << id;
  // This table covers only some zones. It has a package for zone 2, level 10, but must answer null
  // for zone 3, which tells the caller to take the usual table.
  const DataReward_Campaign& other = *Tables::dataRewardMission_Campaign_AB_Test_ZONE_1_2;
  check(other.GetPackage(2, 10, EModeCampaign::HARD, 2));
  EXPECT_EQ(other.GetPackage(3, 1, EModeCampaign::EASY, 0), nullptr) << "there the usual ones hold";
  // Beyond them everything has a neutral answer.
  EXPECT_EQ(Tables::dataHpMultiplier->GetMultiplier(11, 1, EModeCampaign::EASY), 1);
  // Zone 0 lies before the first one, and its drops count as 0 coins. This is where the complaint
  // about its drops comes from.
  EXPECT_EQ(Tables::dataDropResource_Campaign->GetZoneResource(0).GetQuantityCoin(1, EModeCampaign::EASY), 0);
  // Missions count from 0 to 2, so 3 is the first that has no reward.
  EXPECT_EQ(DataSystem::GetRewardsMission_Campaign(1, 1, EModeCampaign::EASY, 3), nullptr);
}

// Compares the enemies' multiplier with the table's number for the player's zone, level and mode,
// and shows that only the campaign mode, not survival, uses it.
TEST_F(TablesTest, EnemiesAreAsStrongAsTheModeSays) {
  EXPECT_EQ(GameMultiplier::GetInstance().HP, 1) << "without the application";

  engine::Object& root = world.Create("GameManager");
  root.SetActive(false);
  auto& manager = root.Add<GameManager>();
  manager.OnCreated();  // it is the instance, and starts nothing
  // Zone, level and mode must be set before the first call of hp below, since the multipliers are
  // worked out from them.
  player.CurrentZone = 7;
  player.CurrentLevel = 4;
  player.CurrentMode = EModeCampaign::HARD;
  // The multipliers live in one shared instance. It is disposed after the mode changes, so that
  // the next GetInstance works them out for the new mode instead of returning the old ones.
  const auto hp = [&](EModeGamePlay mode) {
    manager.CurrentModeGameplay = mode;
    GameMultiplier::Dispose();
    return GameMultiplier::GetInstance().HP;
  };
  EXPECT_EQ(hp(EModeGamePlay::CAMPAIGN), Tables::dataHpMultiplier->GetMultiplier(4, 7, EModeCampaign::HARD));
  // No Dispose in between, so this is still the campaign's instance from the line above. The same
  // holds for the survival check at the end.
  EXPECT_GT(GameMultiplier::GetInstance().Damage, 1);
  EXPECT_EQ(hp(EModeGamePlay::SURVIVAL), 1);
  EXPECT_EQ(GameMultiplier::GetInstance().Damage, 1);
}

// Asks for every name and description once. Many results are dropped on purpose: asking is enough
// for the language to note a key without a text, and the loop over MissingKeys then reports them
// all together.
TEST_F(TablesTest, WhatPlayersReadHasATextAndItsNumbers) {
  for (IDSkill skill : Tables::dataSkills->GetAllSkill()) {
    const std::string description = Tables::dataSkills->GetSkillInfo(skill).Desc();
    // A brace left in the text is a placeholder that got no number, and a plus sign followed by a
    // space and the percent sign is one whose number came out empty.
    EXPECT_EQ(description.find_first_of("{}"), std::string::npos) << description;
    EXPECT_EQ(description.find("+ %"), std::string::npos) << description;
    Tables::dataSkills->GetSkillInfo(skill).Name();
  }
  for (const engine::EnumName& talent : engine::ENUM_NAMES<ETalentType>) {
    const DataTalentInfo* info = Tables::talentConfig->GetTalentConfig(static_cast<ETalentType>(talent.value));
    ASSERT_TRUE(info);
    info->Name();
    info->Desc(0);
  }
  // An empty text means that the code knows no wording for this substat. The entry None stands for
  // no substat and has none.
  auto checkSubstats = [](const std::vector<std::string>& substats, const std::string& of) {
    for (const std::string& substat : substats)
      if (substat != "None" &&
          !substat.starts_with("{Type:REDUCE_ENEMY_DEBUFF_EFFECT}"))  // its item's description tells
        EXPECT_NE(SubstatsHelper::GetLocalizationSubstats(substat), "") << of << ": " << substat;
  };
  for (EEquipment kind : {EEquipment::Weapon, EEquipment::Armor, EEquipment::ModuleChip, EEquipment::DroneChip,
                          EEquipment::Captain, EEquipment::Engine, EEquipment::Battery})
    for (const std::string& id : DataSystem::GetListEquipment(kind)) {
      const Data::BaseEquipment& base = *DataSystem::GetBaseEquipment(id);
      base.Name(), base.Desc();
      checkSubstats(base.subStats, id);
    }
  for (const Data::BaseTank& tank : Tables::Tanks->All()) {
    tank.Name(), tank.Desc();
    checkSubstats(tank.attributes, tank.Id);
  }
  for (const engine::EnumName& rank : engine::ENUM_NAMES<ERankPVP>)
    DataRewardsPVPMode::GetRankName(static_cast<ERankPVP>(rank.value));
  for (const DataZone::ZoneConfig& zone : Tables::zone->GetListZoneConfig()) zone.Name(), zone.Desc();
  for (const DailyQuestItemConfig& quest : Tables::dailyQuestconfig->quests) quest.GetTitle();
  // Must stay behind all the loops above, as it sees only the keys that were asked for until now.
  for (const std::string& key : world.Part<engine::Language>().MissingKeys()) ADD_FAILURE() << "no text for " << key;

  // Place 0 holds a fraction of about 0.005. Agile is shown as a percentage, so it is multiplied
  // by 100 and written as 0.5 with the sign.
  EXPECT_EQ(Tables::talentConfig->GetTalentConfig(ETalentType::Agile)->Desc(0), "Attack speed +0.5%");
  const Data::BaseEquipment& gun = *DataSystem::GetBaseEquipment("Stapler");
  // At level 1 the text adds in green what the next level gains.
  EXPECT_EQ(gun.DescAttributeEquipment(1, ERarity::Common, true, EEquipment::Weapon),
            "Attack: 20 <color=#00ff00ff>(+1)</color>");
  // At the highest level there is no next one, so the bracket is absent.
  EXPECT_EQ(gun.DescAttributeEquipment(gun.MaxLevel(ERarity::Common), ERarity::Common, true, EEquipment::Weapon),
            "Attack: 39");
}

// Tries each piece of equipment at each of the 11 rarities, always at the highest level that the
// rarity allows.
TEST_F(TablesTest, EveryPieceCanClimbToItsLastLevelAndRarity) {
  std::set<std::string> ids;
  for (const engine::EnumName& kind : engine::ENUM_NAMES<EEquipment>) {
    EXPECT_GE(DataSystem::Total(static_cast<EEquipment>(kind.value)), kind.name == "Captain" ? 1 : 2) << kind.name;
    for (const std::string& id : DataSystem::GetListEquipment(static_cast<EEquipment>(kind.value))) {
      // The set takes an id only once, so a second insertion returns false. Ids must be unique
      // across kinds because GetBaseEquipment looks a piece up by its id alone.
      EXPECT_TRUE(ids.insert(id).second) << id << " stands in two tables";
      const Data::BaseEquipment& base = *DataSystem::GetBaseEquipment(id);
      // One substat for each rarity, 0 to 10, which the loop below runs through.
      EXPECT_EQ(base.subStats.size(), 11u) << id;
      for (int step = 0; step < 11; ++step) {
        const ERarity rarity = static_cast<ERarity>(step);
        EXPECT_GT(base.GetStatsValue(base.MaxLevel(rarity), rarity), 0) << id;
        EXPECT_TRUE(Tables::costUpgradeEquipment->GetCostUpgrade(base.MaxLevel(rarity))) << id;
      }
    }
  }
}

// Looks for vehicles that would be free by mistake, and for vehicles and skins sold for money
// whose product isn't in the shop's table.
TEST_F(TablesTest, EveryVehicleAndSkinCanBeHadButNoneForNothing) {
  for (const Data::BaseTank& tank : Tables::Tanks->All()) {
    // Whole division: a vehicle with 60 levels needs at least 60 / 20 + 1 = 4 attributes, and one
    // with 59 needs 3.
    EXPECT_GE(static_cast<int>(tank.attributes.size()), tank.maxLevel / 20 + 1) << tank.Id;
    EXPECT_GT(DataSystem::Getcoin_UpgradeLevelTank(tank.maxLevel), 0) << tank.Id;
    const UnlockVehicleCondition& unlock = tank.unlockConditions;
    EXPECT_EQ(unlock.zoneCondition > 0, tank.VehicleId == EVehicleId::TANK_575) << "the garage asks only this one's";
    // The ways to get a vehicle are tried in turn: a product for money must exist; failing that, a
    // vehicle without a zone condition must have a price above 0. Only the jeep may have neither.
    if (!unlock.purchaseMoney.empty())
      EXPECT_TRUE(Tables::dataInappProducts->Find(unlock.purchaseMoney)) << tank.Id;
    else if (unlock.zoneCondition == 0 && tank.VehicleId != EVehicleId::JEEP)
      EXPECT_GT(unlock.currency.quantity, 0) << tank.Id;
  }
  for (const SkinVehicle& vehicle : Tables::dataTankSkin->All())
    for (const SkinVehicle::DataInfoSkin& skin : vehicle.infoSkins) {
      const Helper::SubStats condition = Helper::GetSubStats(skin.conditional);
      // Checked first, and leaving the test on failure, because Value is read below as the id of a
      // product.
      ASSERT_TRUE(condition.Has("Value")) << skin.conditional;
      if (condition.At("Type") == "IAP")
        EXPECT_TRUE(Tables::dataInappProducts->Find(condition.At("Value"))) << skin.conditional;
    }
}

// Follows the order of upgrades from the fixed list, through the random draw, to the point where
// nothing is left to raise.
TEST_F(TablesTest, TalentsAreDrawnUntilAllAreFinished) {
  EXPECT_EQ(Tables::talentUpgradeOrderLifetime->GetTalentUpgrade(1, player.talents.All()), ETalentType::Power);
  // With every other talent finished, Glory is the only one that can be drawn, so the random
  // result is certain. Number 1000 must lie beyond the fixed list for a draw to happen at all.
  for (const engine::EnumName& talent : engine::ENUM_NAMES<ETalentType>)
    if (talent.value != static_cast<int>(ETalentType::Glory))
      player.talents.AddTalent(static_cast<ETalentType>(talent.value), 20);
  EXPECT_EQ(Tables::talentUpgradeOrderLifetime->GetTalentUpgrade(1000, player.talents.All()), ETalentType::Glory);
  player.talents.AddTalent(ETalentType::Glory, 20);
  EXPECT_EQ(Tables::talentUpgradeOrderLifetime->GetTalentUpgrade(1000, player.talents.All()), std::nullopt);
}

TEST_F(TablesTest, EveryModeFindsItsMaps) {
  for (const char* path : {"zone_4/level_boss", "zone_2/zone_2_level_5", "zone_2/zone_2_level_1", "MapSurvival/surv_2"})
    world.DefineTemplate("Maps/" + std::string(path), "{}");
  engine::Object* loaded = nullptr;
  // Runs one loading routine for at most 100 frames of 0.02 seconds, thus 2 seconds of game time.
  // The result is cleared first, so that a mode that delivers no map gives none and not the map of
  // the call before.
  auto load = [&](engine::Routine routine) {
    loaded = nullptr;
    engine::RoutineHandle loading = engine::RunApart(std::move(routine));
    for (int i = 0; i < 100 && !loading.IsDone(); ++i) world.Frame(0.02);
    return loaded ? world.PathOf(*loaded).substr(5) : "none";  // below Maps/
  };
  auto keep = [&](engine::Object* map) { loaded = map; };
  EXPECT_EQ(load(Tables::zone->GetMap(4, 10, keep)), "zone_4/level_boss");
  EXPECT_EQ(load(Tables::zone->GetMapModeBoss(3, keep)), "zone_2/zone_2_level_5");
  EXPECT_EQ(load(Tables::zone->GetMapModeEventBoss(4, 7, keep)), "zone_4/level_boss");
  EXPECT_EQ(load(Tables::zone->GetMapSurvival(2, keep)), "MapSurvival/surv_2");
  EXPECT_EQ(load(Tables::zone->GetMapWorldBoss(9, keep)), "none");
  DataZone gaps;
  engine::FromJson(R"({"defaultMaps":[{"totalAttack":600,"map":"zone_4/level_boss"},{"totalAttack":400,"map":"nowhere"},
                                      {"totalAttack":200,"map":"zone_2/zone_2_level_1"}]})",
                   gaps);
  // With an attack of 500 the row for 600 asks too much. The one for 400 fits, but its map doesn't
  // exist, so the search goes on to the row for 200.
  EXPECT_EQ(world.PathOf(*gaps.LoadMapDefaultWhenNull(500)), "Maps/zone_2/zone_2_level_1");
  EXPECT_EQ(Tables::zone->GetWaveCountTotal(3, 4), 24);
}

// The bands get 1, 2 and 3 rewards, so the size of the answer tells which band was chosen. Place 2
// is past rankMax 1 and within 10, hence the second.
TEST_F(TablesTest, PlacesOfARankingFindTheirBand) {
  engine::ExpectComplaint("a ranking without rewards");
  std::vector<RewardsTopPVP> bands(3);
  for (int i = 0; i < 3; ++i) bands[i].rewards.resize(i + 1);
  bands[0].rankMax = 1;
  bands[1].rankMax = 10;
  bands[2].rankMax = 50;
  EXPECT_EQ(RewardsOfPlace(bands, 2).size(), 2u);
  EXPECT_EQ(RewardsOfPlace(bands, 500).size(), 3u) << "the last one's";
  EXPECT_TRUE(RewardsOfPlace({}, 1).empty());
  // Points below 0 still give the lowest rank.
  EXPECT_EQ(Tables::dataRewardsPVPMode->GetRankPvp(-5), ERankPVP::Recruit);
  EXPECT_EQ(Tables::dataRewardsPVPMode->GetRankPvp(120), ERankPVP::Private);
}

// Opens single chests until one is lucky, which must take 10 to 25 openings. The fixed seed makes
// the run repeatable.
TEST_F(TablesTest, GoldenChestsKeepTheirPromise) {
  engine::ExpectComplaint("INFO_OPEN_CHEST_LUCKY can't be read");
  engine::SeedRandom(3);
  int openings = 0;
  for (; !InfoOpenChest_X10::GetData().IsLucky(false); ++openings) InfoOpenChest_X10::GetData().UpdateCounter(false);
  EXPECT_GE(openings, 10);
  EXPECT_LE(openings, 25);
  EXPECT_EQ(InfoOpenChest_X10::GetData().GetMaxEpic(false), 1);
  EXPECT_EQ(InfoOpenChest_X10::GetData().GetMaxEpic(true), 2) << "ten at once count apart";
  // The opening after the lucky one starts the count again, so the epic item is no longer granted.
  InfoOpenChest_X10::GetData().UpdateCounter(false);
  EXPECT_EQ(InfoOpenChest_X10::GetData().GetMaxEpic(false), 0);
  // GetData reads the stored text anew, so damage to it shows at once. It must end in a complaint
  // and a counter that isn't lucky.
  engine::Store::Current().Set("INFO_OPEN_CHEST_LUCKY", "{broken");
  EXPECT_FALSE(InfoOpenChest_X10::GetData().IsLucky(false));
}

// Pushes a configuration with good, broken, empty and unknown entries, and checks that each bad
// one leaves the built-in value in force without spoiling the others.
TEST_F(TablesTest, ServersChangeNumbersButCannotBreakThem) {
  engine::ExpectComplaint("configuration that is no JSON");
  using namespace PembrinRemoteConfig;
  EXPECT_EQ(GameConfigManager::LUCKY_WHEEL_TOTAL_SPIN(), 8);
  // The field named later is unknown to the reader and must not keep maxAdsSpin from being taken.
  Dictionary pushed{{"LUCKY_WHEEL_REMOTE_CONFIG", R"({"maxAdsSpin":12,"later":[]})"},
                    {"CONFIG_CASH_LEVEL_UP", "broken"},
                    {"EVENT_KEY_EVENT_BOSS", ""},
                    {"a", "true"},
                    {"b", "1"},
                    {"c", "12.5"}};
  OnLoadConfig(&pushed);
  // A null configuration must not undo what was pushed just before.
  OnLoadConfig(nullptr);
  EXPECT_EQ(GameConfigManager::LUCKY_WHEEL_TOTAL_SPIN(), 12);
  // The push doesn't name this number, so it keeps its default.
  EXPECT_EQ(GameConfigManager::LUCKY_WHEEL_ADS_TIME_CONFIG(), 5);
  EXPECT_EQ(GameConfigManager::CASH_RECEIVE_NEW_LEVEL(), 5);
  // The empty text pushed for the event counts as none, and the built-in JSON is used.
  EXPECT_TRUE(GameConfigManager::CONFIG_EVENT_GEN().starts_with("{"));
  EXPECT_FALSE(PlayfabBoolConfig("a", false)) << "only numbers are";
  EXPECT_TRUE(PlayfabBoolConfig("b", false));
  // 12.5 is no whole number, so the fallback 7 is returned instead of a rounded 12; read as a
  // float, the same entry is valid.
  EXPECT_EQ(PlayfabIntConfig("c", 7), 7);
  EXPECT_EQ(PlayfabFloatConfig("c", 7), 12.5f);
}

}  // namespace
}  // namespace ZD
