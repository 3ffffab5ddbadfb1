// One edition of the seasonal event, and the server's schedule that says which edition runs when.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/map.h"
#include "engine/render/picture.h"
#include "engine/time/date.h"
#include "game/data/ids/item_ids.h"
#include "game/data/rewards/base_package.h"
#include "game/data/tables/table.h"

namespace ZD {

// What an edition pays and asks. ItemEvent_1 and ItemEvent_2 are found in the campaign, and outlast a season.
inline constexpr EItemEventGenerality SEASON_ITEM = EItemEventGenerality::Item_Event_Gen_Template;

// Of "{Cash:50}": its first entry. None for a name that is no reward.
std::shared_ptr<BasePackage> RewardOfText(std::string_view text, int bonus = 0);
PackageList RewardsOfTexts(const std::vector<std::string>& texts);

struct DataConfigEventGen {
  int64_t StartDate = 0, EndDate = 0, EndDateExchange = 0;  // in seconds since 1970
  int Version = 10437;                                      // of the oldest game that can play it
  int Season = 1;
  int ZoneBoss = 20, LevelBoss = 20;
  std::string EventName;

  engine::Date StartEvent() const { return engine::Date::FromUnix(StartDate); }
  engine::Date EndEvent() const { return engine::Date::FromUnix(EndDate); }
  engine::Date EndEventExchange() const { return engine::Date::FromUnix(EndDateExchange); }
  void Fields(engine::FieldList& f);
};

struct DatExchangeReward {
  int index = 0;
  int counterExchage = 0;  // times a season
  std::string itemRequire_1, itemRequire_2, itemRequire_3, itemRequire_4, rewardsExchange;

  PackageList GetPackageRequire() const;
  std::shared_ptr<BasePackage> GetRewardsExchange() const { return RewardOfText(rewardsExchange); }
  bool CanExchangeRewards() const;  // the player has all that it costs
  std::string DebugToString() const;
  void Fields(engine::FieldList& f);
};

struct DataQuestEvent {
  int idQuest = 0;
  std::string quest;  // "{Type:Spend_Gas}{Value:100}"
  int quantityItemRewards = 0;
  void Fields(engine::FieldList& f);
};

struct DataEventShop {
  int index = 0;     // its place in its list, from 1
  std::string type;  // "{Type:IAP}{MaxCount:3}{PackID:...}"; of any other Type it is had for a video
  std::vector<std::string> itemRewards;
  float percentBonus = 0;

  bool IsIAP() const;
  int GetMaxCountBuy() const;
  std::string ProductID() const;
  PackageList GetAllRewards() const { return RewardsOfTexts(itemRewards); }
  void Fields(engine::FieldList& f);
};

struct RewardsLoginEvent {
  int days = 0;
  std::vector<std::string> rewards;  // the free one, then two of the paid track

  PackageList GetAllRewards() const { return RewardsOfTexts(rewards); }
  PackageList PaidRewards() const;
  void Fields(engine::FieldList& f);
};

struct DataEventQuestBoss {
  int idQuest = 0, quantityBossKill = 0;
  std::vector<std::string> rewards;  // the first is given

  PackageList GetAllRewards() const { return RewardsOfTexts(rewards); }
  void Fields(engine::FieldList& f);
};

struct ShopPackTicket {
  int index = 0;
  bool isInapp = false;
  std::string idPack, itemRewards;
  int quantityBuy = 0;  // videos a day

  std::shared_ptr<BasePackage> GetRewards() const { return RewardOfText(itemRewards); }
  int Quantity() const;
  void Fields(engine::FieldList& f);
};

struct MultiplyNumberWithDay {
  int Day = 0;  // bosses beaten today
  float numberMultiplyAtk = 1, numberMultiplyHP = 1;
  void Fields(engine::FieldList& f);
};

struct PercentBossHP {
  float PercentHPBoss = 0;
  int quantityItem = 0;
  void Fields(engine::FieldList& f);
};

// The edition's texts, as keys, and its pictures. All pictures but the item's may be left out.
struct ItemConfigData {
  using Picture = engine::Asset<engine::Picture>;

  std::vector<std::string> NameItem, Desc;  // of ItemEvent_1 and ItemEvent_2
  std::vector<Picture> SpriteItem;
  std::string NameEventKey = "lb_event_", DescInforEvent = "desc_event_";
  std::string nameItemEvent = "item_name_", descItemEvent = "item_desc_";
  std::string enoughItemEvent = "notify_not_enough_item_pumpkin";
  Picture IconItem, IconItemMini, BannerExchange, BannerShop, IconNameEvent, IconBGNameEvent, IconFxBannerEvent;
  Picture leftBar, rightBar, bgDecor1, bgDecor2, bgBtnHome, IconButtonPack, IconButtonEvent;
  bool CheckAnimation = false;  // the bars sway

  // A kind without a look of its own has that of the season's item.
  std::string ItemName(EItemEventGenerality kind = SEASON_ITEM) const;
  std::string DescriptionItem(EItemEventGenerality kind = SEASON_ITEM) const;
  Picture Icon(EItemEventGenerality kind = SEASON_ITEM) const;
  std::string NotEnoughItem(EItemEventGenerality kind = SEASON_ITEM) const;
  std::string DescriptionEvent() const;
  void Fields(engine::FieldList& f);
};

struct DataEventGenerality {
  static constexpr int PACK_LISTS = 3;

  std::vector<DatExchangeReward> dataExchangeRewards;
  std::vector<DataQuestEvent> dataQuest;
  std::vector<DataEventShop> pack_1, pack_2, pack_3;
  std::vector<RewardsLoginEvent> rewardsLogin;
  ItemConfigData itemConfig;
  std::string keyExchangeRewardYear = "PREF_EVENT_PROGRESS_EXCHANGE_REWARDS";
  std::string keyLoginEvent = "PREF_EVENT_LOGIN_KEY";
  std::string PREF_PROGRESS_QUEST_EVENT = "PREF_EVENT_PROGRESS_QUEST";
  std::string PREF_BUY_IAP = "PREF_EVENT_BUY_IAP_SHOP";
  std::string PREF_RECEIVE_LOGIN_REWARDS_EVENT = "PREF_EVENT_RECEIVE_LOGIN_REWARDS";
  std::string EVENT_QUEST_KILL_BOSS = "EVENT_QUEST_KILL_BOSS";
  std::string EVENT_BOSS_SAVE_TICKET = "EVENT_BOSS_SAVE_TICKET";
  std::string TURN_PLAY_ON_DAY = "TURN_PLAY_ON_DAY";
  std::vector<DataEventQuestBoss> lstQuestBossKill;
  std::vector<ShopPackTicket> lstPack;
  int TurnEventBoss = 15, TicketEventBoss = 10;  // a day
  std::vector<MultiplyNumberWithDay> lstMultiply;
  std::vector<PercentBossHP> percentHPBossConfig;
  std::vector<std::string> dropCampaign;  // for each level of a zone: see DataDropCampaignEventGenerality
  std::string NameEvent;                  // as the schedule calls it

  // What is looked up and not there is none.
  const DatExchangeReward* GetDataExchangeRewards(int index) const;
  const DataEventQuestBoss* GetQuestInfo(int id) const;
  const ShopPackTicket& GetPackShop(int place) const;  // beyond the list, the first
  const ShopPackTicket* GetPackShop(const std::string& productId) const;
  const MultiplyNumberWithDay& GetMultiplier(int kills) const;

  static std::string GetDataIDPack(int list, int index);  // "pack_2_3"
  const std::vector<DataEventShop>& GetListAllShopPack(int list) const;
  const DataEventShop* GetDataPack(const std::string& packId) const { return dictDataShop.Find(packId); }
  const DataEventShop* GetBaseDataPack(const std::string& productId) const { return GetDataPack(GetPackID(productId)); }
  std::string GetPackID(const std::string& productId) const;
  const engine::Map<std::string, DataEventShop>& Packs() const { return dictDataShop; }

  void Init() { InitDataShop(); }
  void Fields(engine::FieldList& f);

 private:
  void InitDataShop();

  engine::Map<std::string, DataEventShop> dictDataShop;
};

namespace Tables {
extern Table<DataEventGenerality> dataEvent_1, dataEvent_2;
}

// The edition that the schedule names; while that can't be read, the one before.
const DataEventGenerality& GetDataEventGenerality();

}  // namespace ZD
