// The game's numbers as shipped, and the levers that servers can move: those are functions, read anew with each call.
// Times are in seconds and rates fractions of one unless a line says otherwise.
// For .cpp files only. A new feature keeps its numbers in its own folder, and its levers too: see lever.h.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/data/config/ads_config_manager.h"
#include "game/data/config/config_records.h"
#include "game/data/ids/equipment_ids.h"
#include "game/data/ids/skill_ids.h"

namespace ZD::GameConfigManager {

// The application
inline constexpr int VERSION_CODE = 101517;
inline constexpr const char* PACKAGE_NAME = "com.pembrin.varlok.zaroz";  // products of the shop begin with it
int FirstVersionInstall();                                               // with which this player began
inline std::string Product(const std::string& suffix) { return std::string(PACKAGE_NAME) + "_" + suffix; }

// Campaign
inline constexpr int MAX_ZONE = 26;
inline constexpr int MAX_LEVEL_ZONE = 10;                                       // level 10 is the zone's boss
inline constexpr float TIME_DELAY_END_CAMPAIGN_LEVEL_BOSS = 10;                 // from the boss's end to the battle's
inline constexpr float PERCENT_QUANTITY_COIN_BOSS_LEVEL_BOSS_CAMPAIGN = 0.6f;   // of the level's coins, by its bosses
inline constexpr float PERCENT_QUANTITY_COIN_ENEMY_LEVEL_BOSS_CAMPAIGN = 0.4f;  // by all others
inline constexpr int MAX_TITANIUM_CHECK = 5000;  // who has so much finds none in the campaign
inline constexpr float RANGE_SUCK_REWARDS_BATTLE = 3;
ConfigRangeDropSkill ConfigRangeSuckSkill();
int AB_TEST_ZONE_1_2_REWARD();

// Gas, level-ups, revivals
inline constexpr int QUANTITY_GAS_PLAY_BATTLE = 5;
inline constexpr int QUANTITY_GAS_PLAY_MOD_SURVIVAL = 5;
inline constexpr int PVP_MODE_GAS_PLAY = 5;
inline constexpr int DEFAULT_MAX_GAS = 100;  // and QUANTITY_GAS_INCREASE_PER_10_LEVEL more for each ten levels
inline constexpr int QUANTITY_GAS_INCREASE_PER_10_LEVEL = 10;
int TIME_RECOVERY_GAS();  // for one
inline constexpr int PRICE_BUY_GAS_BY_GEM = 50;
inline constexpr int QUNATITY_BUY_GAS_BY_GEM = 20;
inline constexpr int QUANTITY_BUY_GAS_BY_WATCH_AD = 5;
using AdsConfigManager::LIMIT_BUY_GAS_BY_WATCH_AD;
inline constexpr int GAS_RECEIVE_NEW_LEVEL = 5;
int CASH_RECEIVE_NEW_LEVEL();
inline int CASH_REVIVAL(int count) { return count == 1 ? 100 : 30; }  // after so many bought in this battle
int MaxRevivalByCash();                                               // in a battle, with those of the VIP programme
inline constexpr int CashLikeFB = 100;
inline constexpr int VERSION_GC = 1;  // of gift codes

// Timed rewards and daily features
inline constexpr int MAX_DAILY_LOGIN_REWARDS = 15;
bool IS_ADS_DAILY_LOGIN();
inline constexpr float TIME_REWARDS_ONLINE_DEFAULT_COIN = 3;  // a minute
inline constexpr int TIME_REWARD_BLUEPRINT_RATE = 500;        // coins for which one more blueprint comes
inline constexpr int TIME_REWARD_COOLDOWN_CLAIM_COUNTER_TIME = 3600;
inline constexpr int TIME_REWARD_MAX_COUNTER_TIME = 43200;
using AdsConfigManager::MAX_SHOP_COIN_FREE_WATCH_ADS;
using AdsConfigManager::MAX_TIME_RECEIVE_TIME_REWARDS_BY_VIDEO_ADS;
using AdsConfigManager::TIME_REWADS_COOLDOWN_VIDEO_ADS;
inline constexpr int LUCKY_WHEEL_FREE_TIME_CONFIG = 360;  // minutes
inline int LUCKY_WHEEL_ADS_TIME_CONFIG() { return AdsConfigManager::LUCKY_WHEEL_REMOTE_CONFIG().adsCooldown; }
inline int LUCKY_WHEEL_TOTAL_SPIN() { return AdsConfigManager::LUCKY_WHEEL_REMOTE_CONFIG().maxAdsSpin; }
inline int DAILY_PACK_MAX_ADS() { return AdsConfigManager::DAILY_PACK_REMOTE_CONFIG().maxAds; }
inline int DAILY_PACK_ADS_COOLDOWN() { return AdsConfigManager::DAILY_PACK_REMOTE_CONFIG().adsCooldown; }
inline int SMUGGLE_SHOP_TIME_RESET_PER_DAY() { return AdsConfigManager::SMUGGLE_SHOP_REMOTE_CONFIG().timeResetPerDay; }
inline int SMUGGLE_SHOP_ADS_TIME_CONFIG() { return AdsConfigManager::SMUGGLE_SHOP_REMOTE_CONFIG().adsCooldown; }
inline int SMUGGLE_SHOP_TOTAL_ADS() { return AdsConfigManager::SMUGGLE_SHOP_REMOTE_CONFIG().totalAdsPack; }
inline int SMUGGLE_SHOP_RESET_PRICE() { return AdsConfigManager::SMUGGLE_SHOP_RESET_COST(); }
bool IS_ADS_DESERT_PATROL();
using AdsConfigManager::MAXIMUM_ADS_UNLOCK_VEHICLE_DESERT_PATROL_VEHICLE;
using AdsConfigManager::MAXIMUM_OPEN_ADS_VEHICLE_DESERT_PATROL_VEHICLE;
using AdsConfigManager::TIME_DELAY_ADS_UNLOCK_DESERT_PATROL_VEHICLE;
bool ACTIVE_QUEST_7_DAYS();
inline constexpr int CurrentEquipmentMaxSlot = 6;
DataNewSurvival NewConfigDailyQuestRewards();

// Survival
inline constexpr int ZONE_UNLOCK_SURVIVAL = 2;
int MAX_ENEMY_IN_MAP_SURVIVAL();
inline constexpr int SURVIVAL_MAX_TIME_DAILY_REWARDS = 24;     // hours
inline constexpr int MAX_SEASON_RECEIVE_REWARDS_SURVIVAL = 4;  // seasons back
float Constant_Point_Survival();
inline constexpr float SURVIVAL_RATE_SKILL_GROUP_A = 0.03f, SURVIVAL_RATE_SKILL_GROUP_B = 0.03f,
                       SURVIVAL_RATE_SKILL_GROUP_C = 0.03f, SURVVIAL_RATE_SKILL_GROUP_STATS_UP = 0.06f,
                       SURVIVAL_RATE_SKILL_GROUP_HEALING = 0.06f;
inline constexpr int SURVIVAL_MAX_SKILL_GROUP_STATSUP = 5, SURVIVAL_MAX_SKILL_GROUP_HEALING = 7;
inline constexpr float SURVIVAL_TIME_DROP_SKILL = 10;
DataNewSurvival NewDataSurvival();

// Skills found in battles of the campaign, of survival and, with a group C of its own, of the escort
inline constexpr std::array SKILL_CAMPAIGN_GROUP_A{IDSkill::Multishot, IDSkill::Front_Canon, IDSkill::Diagonal_Canon,
                                                   IDSkill::Piercing_Shot};
inline constexpr std::array SKILL_CAMPAIGN_GROUP_B{IDSkill::Poison_Strike, IDSkill::Thunder_Strike,
                                                   IDSkill::Flame_Strike, IDSkill::IceStrike, IDSkill::ShockStrike};
inline constexpr std::array SKILL_CAMPAIGN_GROUP_C{IDSkill::Terrorist, IDSkill::Guardian,     IDSkill::Berserker,
                                                   IDSkill::Rage,      IDSkill::Drone_Poison, IDSkill::Drone_Flame};
inline constexpr std::array SKILL_ESCORT_MODE_GROUP_C{IDSkill::Terrorist, IDSkill::Guardian, IDSkill::Berserker,
                                                      IDSkill::Rage};
inline constexpr std::array SKILL_CAMPAIGN_GROUP_STATS_UP{
    IDSkill::Attack_Boost_Minor, IDSkill::Attack_Spped_Boost_Minor, IDSkill::Crit_Master_Minor, IDSkill::HP_Boost};
inline constexpr std::array SKILL_CAMPAIGN_GROUP_STATS_HEALING{IDSkill::HP_Recover, IDSkill::Healing};
inline constexpr int MIN_SKILL_CAMPAIGN = 4, MAX_SKILL_CAMPAIGN = 8;  // in a level, both included
inline constexpr float PERCENT_RATE_SKILL_CAMPAIGN_GROUP_A = 0.1f, PERCENT_RATE_SKILL_CAMPAIGN_GROUP_B = 0.2f,
                       PERCENT_RATE_SKILL_CAMPAIGN_GROUP_C = 0.1f, PERCENT_RATE_SKILL_CAMPAIGN_GROUP_STATS_UP = 0.4f,
                       PERCENT_RATE_SKILL_CAMPAIGN_GROUP_HEALING = 0.25f;
inline constexpr int MAX_SKILL_STATUP_CAMPAIGN = 5, MAX_SKILL_HEALING_CAMPAIGN = 2;  // in a battle
CampaignAdsSkillConfig ADS_SKILL_CAMPAIGN_CONFIG();

// Escort and boss mode
ConfigModeEscort ConfigEscortMode();
inline constexpr int MAX_SEASON_RECEIVE_REWARDS_ESCORT = 4;
int SeasonUpdateSpawnEnemyEscort();
inline constexpr int ZONE_UNLOCK_MODE_BOSS = 4;
int MAX_FREE_PLAY_MODE_BOSS();  // a day, with those of the VIP programme
using AdsConfigManager::MAX_ADS_PLAY_MODE_BOSS;
bool IS_ADS_MODE_BOSS();

// One against one, and the world boss
inline constexpr int PVP_MODE_UNLOCK_ZONE = 3;
inline constexpr int PVP_MODE_MAX_TIME_PLAY_IN_DAYS = 15;
inline constexpr int PVP_POINT_KILL_ENEMY = 2, PVP_POINT_DESTROY_HOUSE_UNIT = 1, PVP_POINT_HELPER_PRISONER = 15,
                     PVP_POINT_DESTROY_GATE = 10000;
inline constexpr int ZONE_UNLOCK_WB = 9;
WorldBossConfig GET_WORLD_BOSS_CONFIG();

// Chances of chests for each kind of equipment
struct ChestRate {
  EEquipment kind;
  float silverCommon, silverGreat, goldenGreat, goldenRare, goldenEpic;
};
inline constexpr std::array CHEST_RATES{
    ChestRate{EEquipment::Weapon, 0.65f, 0.18f, 0.75f, 0.22f, 0.019f},
    ChestRate{EEquipment::Armor, 0.85f, 0.22f, 0.76f, 0.22f, 0.019f},
    ChestRate{EEquipment::ModuleChip, 0.95f, 0.24f, 0.87f, 0.26f, 0.045f},
    ChestRate{EEquipment::DroneChip, 0.95f, 0.24f, 0.87f, 0.26f, 0.045f},
    ChestRate{EEquipment::Engine, 0.3f, 0.06f, 0.25f, 0.08f, 0.008f},
    ChestRate{EEquipment::Battery, 0.3f, 0.06f, 0.25f, 0.08f, 0.008f},
};
// What an owned piece counts by its rarity, when a chest favours what the player has least of
inline constexpr std::array COLLECTION_POINT_RARITY{1, 3, 9, 27, 81, 243, 729};
OpenGoldenChest_X10 CONFIG_OPEN_CHEST_LUCKY_X10();

// Equipment, and when features open
inline constexpr ERarity MAX_RARITY_EQUIPMENT = ERarity::Transcended_3;
inline constexpr ERarity MAX_OLD_RARITY_EQUIPMENT = ERarity::Mythical;
inline constexpr ERarity MAX_RARITY_FUSE = ERarity::Mythical;
inline constexpr int ZONE_UNLOCK_FEATURE_CAPTAIN = 2, LEVEL_UNLOCK_FEATURE_CAPTAIN = 1;
inline constexpr int ZONE_UNLOCK_FEATURE_MONTHLY_PACK = 8, LEVEL_UNLOCK_FEATURE_MONTHLY_PACK = 1;
inline constexpr int ZONE_UNLOCK_INTER = 1, ZLEVEL_UNLOCK_INTER = 3;
inline constexpr int LEVEL_CONDITIONAL_UNLOCK_EVENT_SALE_COIN = 3;

// Controls
inline constexpr float TIME_COUNT_DOWN_SWITCH_TANK = 3;  // between vehicle and captain on foot
inline constexpr int TIME_COUNT_SWITCH_TANK = 999;       // in a battle
inline constexpr float Default_Scale_Joystick = 1.2f, Default_Alpha_Joystick = 0.6f;
bool NewJoyStick();

// Windows, ads and tests
bool SHOW_POPUP_POLICY();
bool SHOW_TUT_EQUIP_EQUIPMENT();
bool CAN_OPEN_RATE_POPUP();
inline constexpr int OPEN_POPUP_RATE_TIME_1 = 5, OPEN_POPUP_RATE_TIME_2 = 10;
bool ACTIVE_POPUP_CONFIG_BY_CASH();
int MAX_SHOW_PACK_JSON_DAILY();
bool IS_SHOW_FULL_NOTI_ADS_REWARD();
bool CONFIG_COUNTRY_ADS();
std::string AB_TEST_ADS_NEW_USER();
DataNewUserAds NewDataUserAdsVip();
int AB_TEST_PROGRESS_UI();

// Sales, packs and events, as JSON that their owners read
std::string JSON_SALE_PACK_VEHICLE_1();
std::string JSON_SALE_PACK_VEHICLE_2();
std::string JSON_SALE_PACK_VEHICLE_3();
std::string CONFIG_IAP_PACK_VEHICLE_FIXED();
std::string CONFIG_EVENT_SALE_UPGRADE();
std::string EVENT_SALE_CASH_CONFIG();
std::string EVENT_SALE_INGREDIENT_CONFIG();
std::vector<std::string> BestSaleCash();
std::string CONFIG_SALE_COIN();
std::string CONFIG_EVENT_DICE();
std::string CONFIG_EVENT_LUCKY_CHEST();
std::string CONFIG_EVENT_GEN();
std::string CONFIG_EVENT_GEN_2();
inline constexpr int CONFIG_TIME_WARNING_END_EVENT_EXCHANGE_REWARDS = 3600;
std::string CONFIG_PACK_IAP_EVENT_ITEM_1();
std::string CONFIG_PACK_IAP_EVENT_ITEM_2();
std::string CONFIG_PACK_IAP_EVENT_1();
std::string CONFIG_PACK_IAP_EVENT_2();
std::string CONFIG_PACK_IAP_EVENT_3();
std::string CONFIG_PACK_IAP_EVENT_4();
std::string CONFIG_PACK_IAP_EVENT_5();

}  // namespace ZD::GameConfigManager
