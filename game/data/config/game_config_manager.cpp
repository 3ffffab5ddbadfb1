/*
 * Gives the game its settings: from remote services where they have a usable value, else from
 * defaults written here. Settings reach callers as plain values, as filled records, or as JSON
 * text that the caller reads itself. Records go through ConfigRecord and most texts through
 * JsonOr, and both put the built-in text in place of an empty or broken one. Some settings are
 * fixed here, and a few add what the VIP programme grants. Values are read anew on each call, so
 * callers shouldn't expect two calls to agree after the settings change.
 */
#include "game/data/config/game_config_manager.h"

#include "engine/store/store.h"
#include "engine/time/format.h"
#include "game/data/config/config_record.h"
#include "game/data/config/remote_config.h"
#include "game/shop/vip/vip_benefit.h"

namespace ZD::GameConfigManager {

using namespace PembrinRemoteConfig;

namespace {

// Texts whose owners read them as JSON: in place of a broken one comes the built-in one.
std::string JsonOr(std::string text, std::string builtIn) {
  // Just the success of reading matters, the data is thrown away. Valid JSON with the wrong
  // members passes, and its reader has to cope with that.
  engine::Data ignored;
  return !text.empty() && engine::ParseJson(text, ignored) ? text : builtIn;
}
std::string ServiceJson(const std::string& key, const std::string& builtIn) {
  // The built-in text is given twice: once for a key that has no value, once for a value that is
  // no JSON.
  return JsonOr(GetStringConfig(key, builtIn), builtIn);
}
std::string DictionaryJson(const std::string& key, const std::string& builtIn) {
  // The same for settings kept at PlayFab; a key has to be asked for at the service that holds it.
  return JsonOr(PlayfabStringConfig(key, builtIn), builtIn);
}

// Of products, in the order given.
std::string ProductList(std::initializer_list<const char*> suffixes) {
  std::string list = "[";
  // A length above 1 means that something follows the opening bracket, so a comma goes before the
  // second and later names. No names at all give [].
  for (const char* suffix : suffixes) list += (list.size() > 1 ? ",\"" : "\"") + Product(suffix) + "\"";
  return list + "]";
}

std::string EventPack(const char* suffix, const char* rewards) {
  // The rewards go in as they are, so they must already be quoted and separated by commas.
  return "{\"packID\":\"" + Product(suffix) + "\",\"rewards\":[" + rewards + "],\"maxCount\":1}";
}
// Here the rewards are one plain text without quotes, unlike those of EventPack; ItemPacks adds
// the quotes.
struct ItemPack {
  const char* suffix;
  int type;
  const char* rewards;
  int bonus;
};
std::string ItemPacks(std::initializer_list<ItemPack> packs) {
  std::string list = "[";
  for (const ItemPack& pack : packs) {
    if (list.size() > 1) list += ",";
    // Nothing is escaped, so a quote or backslash in a suffix or reward would break the JSON. The
    // first pack of CONFIG_PACK_IAP_EVENT_ITEM_1 ends in
    // "type":0,"rewards":"{Item_1:30}","bonus":0.
    list += "{\"packID\":\"" + Product(pack.suffix) + "\",\"type\":" + std::to_string(pack.type) + ",\"rewards\":\"" +
            pack.rewards + "\",\"bonus\":" + std::to_string(pack.bonus) + "}";
  }
  return list + "]";
}

}  // namespace

int FirstVersionInstall() {
  // The store keeps the version as text. Where it is missing or no number, the player counts as
  // one who began with the present version, and so falls under the rules for new players.
  return static_cast<int>(engine::ParseInt(engine::Store::Current().GetText("1st_version")).value_or(VERSION_CODE));
}

ConfigRangeDropSkill ConfigRangeSuckSkill() {
  // The built-in text goes to ConfigRecord rather than to GetStringConfig, so it also replaces
  // broken JSON. It doesn't fill gaps: a valid text with rangeMapWater alone leaves the other
  // range at 0.
  return ConfigRecord<ConfigRangeDropSkill>(
      GetStringConfig("CONFIG_RANGE_SUCK_SKILL", ""),
      R"({"rangeMapWater":5.0,"rangeMapNormal":2.5,"canIncreaseByTalent":false})");
}
int AB_TEST_ZONE_1_2_REWARD() { return GetIntConfig("AB_TEST_ZONE_1_2_REWARD", 0); }

int TIME_RECOVERY_GAS() { return GetIntConfig("TIME_RECOVERY_GAS", 180); }
int CASH_RECEIVE_NEW_LEVEL() {
  const auto config = ConfigRecord<ConfigCashLevelUp>(PlayfabStringConfig("CONFIG_CASH_LEVEL_UP", ""),
                                                      R"({"IsActive":true,"Version":101465,"Cash":5})");
  // The version itself still belongs to the old players: with the built-in values 101465 gets 10
  // and 101466 gets 5. Switching the record off gives everyone 10.
  return config.IsActive && config.Version < FirstVersionInstall() ? config.Cash : 10;
}

// One revival for everybody, and those of the VIP programme on top.
int MaxRevivalByCash() { return 1 + VipBenefits::GetCountRevial(); }

bool IS_ADS_DAILY_LOGIN() { return GetBoolConfig("IS_ADS_DAILY_LOGIN", true); }
bool IS_ADS_DESERT_PATROL() { return GetBoolConfig("IS_ADS_DESERT_PATROL", true); }
bool ACTIVE_QUEST_7_DAYS() { return GetBoolConfig("ACTIVE_QUEST_7_DAYS", true); }
DataNewSurvival NewConfigDailyQuestRewards() {
  // Both values have to be weighed by the caller; nothing here compares VersionCheck with the
  // player's first version.
  return ConfigRecord<DataNewSurvival>(PlayfabStringConfig("NewConfigDailyQuestRewards", ""),
                                       R"({"Active":true,"VersionCheck":101464})");
}

int MAX_ENEMY_IN_MAP_SURVIVAL() { return GetIntConfig("MAX_ENEMY_IN_MAP_SURVIVAL", 70); }
// The setting is a switch, not the number itself: on means 200, off means 100.
float Constant_Point_Survival() { return GetBoolConfig("UPDATE_BLANCE_SURVIVAL", false) ? 200 : 100; }
DataNewSurvival NewDataSurvival() {
  return ConfigRecord<DataNewSurvival>(PlayfabStringConfig("NEW_DATA_SURVIVAL", ""),
                                       R"({"Active":true,"VersionCheck":101447})");
}

CampaignAdsSkillConfig ADS_SKILL_CAMPAIGN_CONFIG() {
  // A chance of 0.5 is one half, as percentRate is a fraction despite its name.
  return ConfigRecord<CampaignAdsSkillConfig>(PlayfabStringConfig("ADS_SKILL_CAMPAIGN_CONFIG", ""),
                                              R"({"IsActive":true,"percentRate":0.5,"timeWaitShowPopup":3,
                                                  "timeRollSkill":2,"timeImmortal":2,"timeWatchAds":1})");
}

ConfigModeEscort ConfigEscortMode() {
  // The free plays in this record are without the VIP bonus; GetCounterFreeInDays adds it.
  return ConfigRecord<ConfigModeEscort>(
      GetStringConfig("ESCORT_CONFIG", ""),
      R"({"isActive":true,"requireZoneUnlock":7,"timeBattle":300,"counterFreePlayInDays":3,"gasRequire":5,
          "hpPercentRequireNextMap":0.5})");
}
int SeasonUpdateSpawnEnemyEscort() { return PlayfabIntConfig("SeasonUpdateSpawnEnemyEscort", 9); }
// Three plays for everybody, more with the VIP programme.
int MAX_FREE_PLAY_MODE_BOSS() { return 3 + VipBenefits::GetCountPlayBossMode(); }
bool IS_ADS_MODE_BOSS() { return GetBoolConfig("IS_ADS_MODE_BOSS", true); }

WorldBossConfig GET_WORLD_BOSS_CONFIG() {
  return ConfigRecord<WorldBossConfig>(PlayfabStringConfig("PLAYFAB_WORLD_BOSS", ""),
                                       R"({"HpMultiplier":1,"DamageMultiplier":1,"maxTimePlay":260})");
}

// Filled by position, so the order of the members in OpenGoldenChest_X10 matters. Ten at once hold
// up to 2 epic pieces, or 3 when lucky, with a goal from 5 to 20; for single chests the goal is 10
// to 25.
OpenGoldenChest_X10 CONFIG_OPEN_CHEST_LUCKY_X10() { return {2, 5, 20, 3, 10, 25}; }

bool NewJoyStick() { return GetBoolConfig("NEW_JOY_STICK", false); }

bool SHOW_POPUP_POLICY() { return GetBoolConfig("SHOW_POPUP_POLICY", true); }
bool SHOW_TUT_EQUIP_EQUIPMENT() { return GetBoolConfig("SHOW_TUT_EQUIP_EQUIPMENT", false); }
bool CAN_OPEN_RATE_POPUP() { return GetBoolConfig("CAN_OPEN_RATE_POPUP", false); }
// A number serves as the switch, and 1 alone means on: 0 or 2 turns it off.
bool ACTIVE_POPUP_CONFIG_BY_CASH() { return PlayfabIntConfig("ACTIVE_POPUP_CONFIG_BY_CASH", 1) == 1; }
int MAX_SHOW_PACK_JSON_DAILY() { return PlayfabIntConfig("MAX_SHOW_PACK_JSON_DAILY", 5); }
bool IS_SHOW_FULL_NOTI_ADS_REWARD() { return GetBoolConfig("IS_SHOW_FULL_NOTI_ADS_REWARD", true); }
// The key has another name than the function, so search for both when changing it.
bool CONFIG_COUNTRY_ADS() { return GetBoolConfig("Tier_Ads", false); }
std::string AB_TEST_ADS_NEW_USER() {
  // Handed on as text; the built-in one has the test switched off with a 0.
  return ServiceJson("AB_TEST_ADS_NEW_USER", R"({ "isActiveTest":0, "version":101485})");
}
DataNewUserAds NewDataUserAdsVip() {
  return ConfigRecord<DataNewUserAds>(PlayfabStringConfig("NEW_DATA_USER_ADS", ""),
                                      R"({"Active":true,"VersionCheck":101485})");
}
int AB_TEST_PROGRESS_UI() { return GetIntConfig("AB_TEST_PROGRESS_UI", 0); }

std::string JSON_SALE_PACK_VEHICLE_1() {
  // The compiler joins the two literals without a gap, so no line break gets into the text. Each
  // reward is a name, a hyphen and an amount, and names may contain blanks.
  return ServiceJson("JSON_SALE_PACK_VEHICLE_1",
                     R"({"totalDays":3,"salePercent":33,"dictRewards":["COMBAT_AGRIMOTOR-1","Reviral-3",)"
                     R"("GoldenKey-2","Gold-20000","Cash-100"]})");
}
std::string JSON_SALE_PACK_VEHICLE_2() {
  return ServiceJson("JSON_SALE_PACK_VEHICLE_2",
                     R"({"totalDays":5,"salePercent":33,"dictRewards":["Container Auto Bot-1","Reviral-6",)"
                     R"("GoldenKey-3","Gold-50000","Cash-500"]})");
}
std::string JSON_SALE_PACK_VEHICLE_3() {
  return ServiceJson("JSON_SALE_PACK_VEHICLE_3",
                     R"({"totalDays":7,"salePercent":40,"dictRewards":["Armored Car-1","Reviral-10","Titanium-50",)"
                     R"("Blueprint-50","Cash-1000"]})");
}
std::string CONFIG_IAP_PACK_VEHICLE_FIXED() {
  // Fixed here, so no service can change it.
  return R"({"IsOnSale":true,"ConditionLevelPlayerPass":8,"ConditionLevelPlayerDie":6})";
}
std::string CONFIG_EVENT_SALE_UPGRADE() {
  // Switched on, yet the four sales are false and the type is REDUCE_0, so by itself the built-in
  // text puts nothing on sale.
  return ServiceJson("CONFIG_EVENT_SALE_UPGRADE",
                     R"({"isOn":true,"Season":0,"SaleEquipment":false,"SaleTank":false,"SaleCaptain":false,)"
                     R"("SaleTalent":false,"startDate":0,"endDate":0,"TypeSale":"REDUCE_0"})");
}
std::string EVENT_SALE_CASH_CONFIG() {
  // The literal stops right after the colon of packEvent, ProductList supplies the array, and the
  // last brace closes the object. The products are listed in the order written here, not by price.
  return ServiceJson(
      "EVENT_SALE_CASH_CONFIG",
      R"({"isOn":true,"titleEvent":"HappyWeekend","eventCash":"X3","startDate":0,"endDate":0,"packEvent":)" +
          ProductList({"cash_20usd", "cash_50usd", "cash_100usd", "cash_10usd", "cash_5usd", "cash_1usd"}) + "}");
}
std::string EVENT_SALE_INGREDIENT_CONFIG() {
  // Built like the cash sale above. ProductList puts the full product names into the array, so the
  // literal itself holds none.
  return ServiceJson(
      "EVENT_SALE_INGREDIENT_CONFIG",
      R"({"isOn":true,"Season":0,"titleEvent":"Weekend","eventIngredient":"X2_5","startDate":0,"endDate":0,"packEvent":)" +
          ProductList({"blueprint_pack_1",     "blueprint_pack_2",     "blueprint_pack_3",
                       "titan_pack_1",         "titan_pack_2",         "titan_pack_3",
                       "medal_pack_1",         "medal_pack_2",         "medal_pack_3",
                       "dog_tag_pack_1",       "dog_tag_pack_2",       "dog_tag_pack_3",
                       "captain_piece_pack_1", "captain_piece_pack_2", "captain_piece_pack_3",
                       "revival_pack_1",       "revival_pack_2",       "revival_pack_3",
                       "adn_pack_1",           "adn_pack_2",           "adn_pack_3"}) +
          "}");
}
std::vector<std::string> BestSaleCash() {
  // The pointer from c_str() belongs to a temporary string, which lives until the end of this
  // statement. ConfigRecord has read it by then and returns the list by value.
  return ConfigRecord<std::vector<std::string>>(GetStringConfig("EVENT_SHOP_CASH_BEST_SELL", ""),
                                                ProductList({"cash_50usd", "cash_10usd"}).c_str());
}
std::string CONFIG_SALE_COIN() {
  // The key has an EVENT that the function's name lacks. The product names are set between pieces
  // of the literal, whose own quotes enclose them.
  return ServiceJson(
      "CONFIG_EVENT_SALE_COIN",
      R"({"IsOn":true,"Title":"HappyWekeend","Season":4,"StartDate":1649231100,"EndDate":1649231160,"packInfo":[)"
      R"({"packID":")" +
          Product("event_sale_coin_1") + R"(","valueCoin":350000},{"packID":")" + Product("event_sale_coin_2") +
          R"(","valueCoin":600000}]})");
}
std::string CONFIG_EVENT_DICE() {
  return ServiceJson("CONFIG_EVENT_DICE", R"({"IsOn":true,"StartDate":946684800,"EndDate":947289600,"Season":1})");
}
std::string CONFIG_EVENT_LUCKY_CHEST() {
  return DictionaryJson("CONFIG_EVENT_LUCKY_CHEST",
                        R"({"Season":0,"StartDate":0,"EndDate":0,"EndDateExchange":0,"Version":10437})");
}
std::string CONFIG_EVENT_GEN() {
  // The key differs from the function's name, as it does for the next event.
  return DictionaryJson(
      "EVENT_KEY_EVENT_BOSS",
      R"({"Season":0,"StartDate":0,"EndDate":0,"EndDateExchange":0,"ZoneBoss":0,"LevelBoss":0,"Version":10437})");
}
std::string CONFIG_EVENT_GEN_2() {
  return DictionaryJson("EVENT_HAPPY_NEW_YEAR_2023_CONFIG",
                        R"({"StartDate":0,"EndDate":0,"EndDateExchange":0,"Version":10437})");
}

std::string CONFIG_PACK_IAP_EVENT_ITEM_1() {
  // Rewards are written as pairs in braces, a name and an amount; the bonus is a number of its own
  // and isn't part of that amount: 150 with 30 beside it.
  return ItemPacks({{"event_noel_goldring_1", 0, "{Item_1:30}", 0},
                    {"event_noel_goldring_2", 0, "{Item_1:150}", 30},
                    {"event_noel_goldring_3", 1, "{Item_1:600}", 180}});
}
std::string CONFIG_PACK_IAP_EVENT_ITEM_2() {
  return ItemPacks({{"event_noel_gingerpie_1", 1, "{Item_2:200}", 0},
                    {"event_noel_gingerpie_2", 1, "{Item_2:1000}", 200},
                    {"event_noel_gingerpie_3", 1, "{Item_2:4000}", 1200}});
}
std::string CONFIG_PACK_IAP_EVENT_1() {
  // The quotes inside the raw literal belong to the JSON: they make three texts of the array, each
  // with one pair in braces.
  return EventPack("shop_event_1", R"("{Titanium:35}","{Cash:500}","{Dog_Tag:120}")");
}
std::string CONFIG_PACK_IAP_EVENT_2() {
  return EventPack("shop_event_2", R"("{Item_Event_Halloween_2022:500}","{Cash:1200}","{Gold:50000}")");
}
std::string CONFIG_PACK_IAP_EVENT_3() {
  return EventPack("shop_event_3", R"("{Equipment Epic:1}","{Cash:500}","{Medal:50}")");
}
std::string CONFIG_PACK_IAP_EVENT_4() {
  return EventPack("shop_event_4", R"("{Item_Event_Halloween_2022:1500}","{Cash:3750}","{Gold:150000}")");
}
std::string CONFIG_PACK_IAP_EVENT_5() {
  // Four rewards instead of three; EventPack doesn't care how many there are, as long as commas
  // part them.
  return EventPack("shop_event_5",
                   R"("{Item_Event_Halloween_2022:500}","{Cash:3000}","{GoldenKey:10}","{Piece_of_Soul:15}")");
}

}  // namespace ZD::GameConfigManager
