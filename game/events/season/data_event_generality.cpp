/*
 * Answers which edition of the seasonal event is on, and what that edition asks and pays.
 * GetDataEventGenerality picks one of two tables by the event name in the server's schedule, and
 * the rest reads rows of the table picked. Rewards, costs and shop types stay texts in the rows
 * and are parsed at each call, so a bad text shows when it is used, not when it is loaded. Init
 * has to run before packs are looked up by id or product, because those lookups read dictDataShop,
 * which it fills. The Fields methods at the end tie each member to its key in the data.
 */
#include "game/events/season/data_event_generality.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/time/format.h"
#include "game/core/utils/brace_text.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/load_package.h"
#include "game/events/season/exchange_costs.h"

namespace ZD {

using engine::Translate;

Table<DataEventGenerality> Tables::dataEvent_1("events/lantern_festival");
Table<DataEventGenerality> Tables::dataEvent_2("events/egg_hunt");

namespace {

// Event names that play with the second table. The match is exact, and a name that isn't here gets
// the first table, so a new event for the second one has to be added.
constexpr std::string_view SECOND_EDITIONS[] = {
    "EVENT_FATHER_DAY_2023", "EVENT_KILLBOSS_2023",       "EVENT_EASTER_2023", "EVENT_LUNAR_NEW_YEAR_2023",
    "EVENT_CHILDREN_2023",   "EVENT_HAPPY_NEW_YEAR_2023", "EVENT_FAMILY_2023"};

// Kept as a part of the World, so the choice belongs to that world. It starts on the first table,
// which serves until a schedule has been read.
struct ChosenEdition {
  explicit ChosenEdition(engine::World&) {}
  std::string schedule;
  Table<DataEventGenerality>* tmpCacheEvent = &Tables::dataEvent_1;
};

// Goes through the rows in order, so of two rows with the same key the first wins. The pointer
// leads into the vector itself and is good only while that isn't changed.
template <class Row, class Key>
const Row* FindRow(const std::vector<Row>& rows, Key Row::*member, const Key& key) {
  const auto found = std::ranges::find(rows, key, member);
  return found == rows.end() ? nullptr : &*found;
}

// The kind's number is its place in the list, so the lists in the data must follow the order of
// the enum. With two entries, kinds 0 and 1 have their own and kind 2 gets the season's. An entry
// that is there but blank still counts as its own.
template <class T>
const T& OwnOr(const std::vector<T>& own, EItemEventGenerality kind, const T& seasons) {
  const auto place = static_cast<size_t>(kind);
  return place < own.size() ? own[place] : seasons;
}

}  // namespace

const DataEventGenerality& GetDataEventGenerality() {
  auto& chosen = engine::World::Current().Part<ChosenEdition>();
  // The schedule is parsed only when its text differs from the last one seen, which keeps this
  // cheap enough to call for every lookup.
  if (std::string text = GameConfigManager::CONFIG_EVENT_GEN(); text != chosen.schedule) {
    DataConfigEventGen config;
    if (engine::FromJson(text, config))
      chosen.tmpCacheEvent =
          std::ranges::count(SECOND_EDITIONS, config.EventName) ? &Tables::dataEvent_2 : &Tables::dataEvent_1;
    // Remembered even when parsing failed: a broken text is tried once, not at each call, and the
    // table chosen before stays. It comes last because the move empties the text.
    chosen.schedule = std::move(text);
  }
  // The first star follows the pointer to the table, the second reaches the edition that the table
  // holds.
  return **chosen.tmpCacheEvent;
}

std::shared_ptr<BasePackage> RewardOfText(std::string_view text, int bonus) {
  const Helper::SubStats entries = Helper::GetSubStats(text);
  if (entries.Empty()) return nullptr;
  return LoadPackage::LoadBasePackage(entries.begin()->first, entries.begin()->second, bonus);
}

// Blank texts and those that give no reward are left out, so the result can be shorter than the
// list and places needn't agree: of "" and "{Cash:50}", the package of the second comes at place
// 0.
PackageList RewardsOfTexts(const std::vector<std::string>& texts) {
  PackageList rewards;
  for (const std::string& text : texts)
    if (auto reward = text.empty() ? nullptr : RewardOfText(text)) rewards.push_back(std::move(reward));
  return rewards;
}

// --- Rows

PackageList DatExchangeReward::GetPackageRequire() const {
  // A row may ask for fewer than four things; the texts it leaves blank drop out here.
  return RewardsOfTexts({itemRequire_1, itemRequire_2, itemRequire_3, itemRequire_4});
}
bool DatExchangeReward::CanExchangeRewards() const {
  return !LoadPackage::GetPackageRequireNotEnoughExchange(GetPackageRequire());
}
std::string DatExchangeReward::DebugToString() const {
  return engine::Format("{0} - {1} - {2} - {3} - {4} - {5}", index, counterExchage, itemRequire_1, itemRequire_2,
                        itemRequire_3, itemRequire_4);
}

bool DataEventShop::IsIAP() const { return Helper::GetSubStats(type).At("Type") == "IAP"; }
int DataEventShop::GetMaxCountBuy() const {
  // There is no fallback for a MaxCount that isn't a number, so each shop row must have one:
  // "{Type:IAP}{MaxCount:3}" gives 3.
  return static_cast<int>(engine::ParseInt(Helper::GetSubStats(type).At("MaxCount")).value());
}
std::string DataEventShop::ProductID() const { return IsIAP() ? Helper::GetSubStats(type).At("PackID") : ""; }

PackageList RewardsLoginEvent::PaidRewards() const {
  // The check for an empty list comes first because begin() + 1 would already be past its end. Of
  // three rewards, the second and third are returned.
  return rewards.empty() ? PackageList() : RewardsOfTexts({rewards.begin() + 1, rewards.end()});
}

int ShopPackTicket::Quantity() const {
  // Takes the amount from the text without building the package: "{Name:5}" gives 5. The text must
  // have an entry, and its value must be a number.
  return static_cast<int>(engine::ParseInt(Helper::GetSubStats(itemRewards).begin()->second).value());
}

std::string ItemConfigData::ItemName(EItemEventGenerality kind) const {
  return Translate(OwnOr(NameItem, kind, nameItemEvent));
}
std::string ItemConfigData::DescriptionItem(EItemEventGenerality kind) const {
  return Translate(OwnOr(Desc, kind, descItemEvent));
}
ItemConfigData::Picture ItemConfigData::Icon(EItemEventGenerality kind) const {
  return OwnOr(SpriteItem, kind, IconItem);
}
std::string ItemConfigData::NotEnoughItem(EItemEventGenerality kind) const {
  // Only the season's item has a message set by the edition; the kinds found in the campaign share
  // this one.
  return Translate(kind == SEASON_ITEM ? enoughItemEvent : "notify_not_enough_lost_post");
}
std::string ItemConfigData::DescriptionEvent() const { return Translate(DescInforEvent); }

// --- The edition

const DatExchangeReward* DataEventGenerality::GetDataExchangeRewards(int index) const {
  // The index is the number written in the row, not its place in the list.
  return FindRow(dataExchangeRewards, &DatExchangeReward::index, index);
}
const DataEventQuestBoss* DataEventGenerality::GetQuestInfo(int id) const {
  return FindRow(lstQuestBossKill, &DataEventQuestBoss::idQuest, id);
}
const ShopPackTicket& DataEventGenerality::GetPackShop(int place) const {
  // With three packs, place 2 gives the last and place 3 the first again. An empty list or a
  // negative place makes at() throw.
  return lstPack.at(place < std::ssize(lstPack) ? place : 0);
}
const ShopPackTicket* DataEventGenerality::GetPackShop(const std::string& productId) const {
  return FindRow(lstPack, &ShopPackTicket::idPack, productId);
}

// Day is matched exactly, and a count without a row gets the last one. With rows for 0, 1 and 2,
// one kill gives the second row and seven give the third. A gap in the days would jump to the last
// row as well, so they should follow each other. An empty list throws.
const MultiplyNumberWithDay& DataEventGenerality::GetMultiplier(int kills) const {
  if (kills < 0) return lstMultiply.at(0);
  const auto* row = FindRow(lstMultiply, &MultiplyNumberWithDay::Day, kills);
  return row ? *row : lstMultiply.at(lstMultiply.size() - 1);
}

std::string DataEventGenerality::GetDataIDPack(int list, int index) {
  // A list outside 1 to 3 gives the bare index, so list 0 with index 7 is "7".
  return list >= 1 && list <= PACK_LISTS ? engine::Format("pack_{0}_{1}", list, index) : std::to_string(index);
}

const std::vector<DataEventShop>& DataEventGenerality::GetListAllShopPack(int list) const {
  // Lists count from 1, and at() throws for a number outside 1 to 3. The array holds pointers, so
  // no list is copied and the reference returned is to the member.
  return *std::array{&pack_1, &pack_2, &pack_3}.at(list - 1);
}

// Parses the type of pack after pack until one fits. An unknown product gives an empty id, which
// no pack has, so GetBaseDataPack then answers null.
std::string DataEventGenerality::GetPackID(const std::string& productId) const {
  for (const auto& [id, pack] : dictDataShop)
    if (pack.ProductID() == productId) return id;
  return {};
}

void DataEventGenerality::InitDataShop() {
  // Emptied first, so that a second Init doesn't report each pack as a duplicate of itself.
  dictDataShop.Clear();
  for (int list = 1; list <= PACK_LISTS; ++list) {
    for (const DataEventShop& pack : GetListAllShopPack(list)) {
      const std::string id = GetDataIDPack(list, pack.index);
      // The list's number is part of the id, so index 3 may stand in two lists, as pack_1_3 and
      // pack_2_3. Only a repeat within one list is reported, and loading goes on after it.
      if (dictDataShop.Has(id)) engine::LogError(NameEvent + " has two of " + id);
      dictDataShop.Set(id, pack);
    }
  }
}

// --- Fields

void DataConfigEventGen::Fields(engine::FieldList& f) {
  // The quoted names are the keys of the schedule's JSON, so a member can be renamed freely but
  // its key can't.
  f("StartDate", StartDate)("EndDate", EndDate)("EndDateExchange", EndDateExchange)("Version", Version);
  f("Season", Season)("ZoneBoss", ZoneBoss)("LevelBoss", LevelBoss)("EventName", EventName);
}
void DatExchangeReward::Fields(engine::FieldList& f) {
  f("index", index)("counterExchage", counterExchage)("itemRequire_1", itemRequire_1)("itemRequire_2", itemRequire_2);
  // The costs may be missing from a row, but what it pays may not. The spelling of
  // "counterExchage" is part of the data's format.
  f("itemRequire_3", itemRequire_3)("itemRequire_4", itemRequire_4).Required("rewardsExchange", rewardsExchange);
}
void DataQuestEvent::Fields(engine::FieldList& f) {
  f("idQuest", idQuest).Required("quest", quest)("quantityItemRewards", quantityItemRewards);
}
void DataEventShop::Fields(engine::FieldList& f) {
  f("index", index).Required("type", type)("itemRewards", itemRewards)("percentBonus", percentBonus);
}
void RewardsLoginEvent::Fields(engine::FieldList& f) { f("days", days).Required("rewards", rewards); }
void DataEventQuestBoss::Fields(engine::FieldList& f) {
  f("idQuest", idQuest)("quantityBossKill", quantityBossKill).Required("rewards", rewards);
}
void ShopPackTicket::Fields(engine::FieldList& f) {
  f("index", index)("isInapp", isInapp)("idPack", idPack).Required("itemRewards", itemRewards);
  f("quantityBuy", quantityBuy);
}
void MultiplyNumberWithDay::Fields(engine::FieldList& f) {
  f("Day", Day)("numberMultiplyAtk", numberMultiplyAtk)("numberMultiplyHP", numberMultiplyHP);
}
void PercentBossHP::Fields(engine::FieldList& f) { f("PercentHPBoss", PercentHPBoss)("quantityItem", quantityItem); }

void ItemConfigData::Fields(engine::FieldList& f) {
  f("NameItem", NameItem)("Desc", Desc)("SpriteItem", SpriteItem)("NameEventKey", NameEventKey);
  f("DescInforEvent", DescInforEvent)("nameItemEvent", nameItemEvent)("descItemEvent", descItemEvent);
  f("enoughItemEvent", enoughItemEvent).Required("IconItem", IconItem).Required("IconItemMini", IconItemMini);
  f("BannerExchange", BannerExchange)("BannerShop", BannerShop)("IconNameEvent", IconNameEvent);
  f("IconBGNameEvent", IconBGNameEvent)("IconFxBannerEvent", IconFxBannerEvent)("leftBar", leftBar);
  f("rightBar", rightBar)("bgDecor1", bgDecor1)("bgDecor2", bgDecor2)("bgBtnHome", bgBtnHome);
  f("IconButtonPack", IconButtonPack)("IconButtonEvent", IconButtonEvent)("CheckAnimation", CheckAnimation);
}

// dictDataShop has no key here, since InitDataShop builds it from the three pack lists.
void DataEventGenerality::Fields(engine::FieldList& f) {
  f("dataExchangeRewards", dataExchangeRewards)("dataQuest", dataQuest)("pack_1", pack_1)("pack_2", pack_2);
  f("pack_3", pack_3)("rewardsLogin", rewardsLogin)("itemConfig", itemConfig);
  f("keyExchangeRewardYear", keyExchangeRewardYear)("keyLoginEvent", keyLoginEvent);
  f("PREF_PROGRESS_QUEST_EVENT", PREF_PROGRESS_QUEST_EVENT)("PREF_BUY_IAP", PREF_BUY_IAP);
  f("PREF_RECEIVE_LOGIN_REWARDS_EVENT", PREF_RECEIVE_LOGIN_REWARDS_EVENT);
  f("EVENT_QUEST_KILL_BOSS", EVENT_QUEST_KILL_BOSS)("EVENT_BOSS_SAVE_TICKET", EVENT_BOSS_SAVE_TICKET);
  f("TURN_PLAY_ON_DAY", TURN_PLAY_ON_DAY)("lstQuestBossKill", lstQuestBossKill)("lstPack", lstPack);
  // GetMultiplier has no row to fall back on when lstMultiply is empty, so the key is a required
  // one.
  f("TurnEventBoss", TurnEventBoss)("TicketEventBoss", TicketEventBoss).Required("lstMultiply", lstMultiply);
  f("percentHPBossConfig", percentHPBossConfig)("dropCampaign", dropCampaign).Required("NameEvent", NameEvent);
}

}  // namespace ZD
