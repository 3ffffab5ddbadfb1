// The lucky chest: a board of rewards, of which each opening wins one for one key more than the last. A chest buys a
// new board, and a new season takes keys and chests away.
#pragma once

#include <optional>

#include "engine/core/event.h"
#include "engine/core/map.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/offer_states.h"
#include "game/events/lucky_chest/data_event_lucky_chest.h"

namespace ZD {

struct InfoUserLuckyChest {
  ChestPlaces dataUserOwn;
  void Fields(engine::FieldList& f);
};

struct ChestCurrentOnLuckyChest {
  int chest = 0, key = 0;
  void Fields(engine::FieldList& f);
};

struct InfoAdsPack {
  int countAdsOnDay = 0;
  int countAds = 0;                  // toward the next pack
  int64_t nextAds = 0, nextDay = 0;  // unix seconds

  void ResetAll();
  void Fields(engine::FieldList& f);
};

struct DataConfigEventLuckyChest {
  int64_t StartDate = 0, EndDate = 0;  // unix seconds
  int Season = 1;                      // 0: none is known
  void Fields(engine::FieldList& f);
};

struct ChestOpening {
  ChestOwnSearson place;
  PackageList given;
};

class LuckyChestController : public TimedController {
 public:
  static constexpr int OPENINGS = 8;  // of one board

  static LuckyChestController& Current();

  engine::Event<> ChangeKeyOrChest;

  void LoadData() override;
  void SaveData() override;

  ETimeType StatusEvent() const;  // never WAITING
  bool IsOpen() const { return StatusEvent() == ETimeType::OPEN; }
  std::string CountDown() const;

  // Rewards bring these also before any load.
  static ChestCurrentOnLuckyChest Inventory();
  void AddKey(int quantity);
  void AddChest(int quantity);

  const ChestPlaces& Board() const { return InforChestCurrent.dataUserOwn; }
  const ChestPlaces& Won() const { return dataUserOwned; }  // in the order of winning
  bool IsBoardFull() const { return std::ssize(dataUserOwned) >= OPENINGS; }
  int KeyRequire() const { return CountOpenChestCurrentSeason + 1; }
  bool CanOpenChest() const { return Inventory().key >= KeyRequire() && !IsBoardFull(); }
  bool CanReset() const { return Inventory().chest > 0; }
  engine::Map<int, float> TierWeights() const;  // of the next opening

  // Each of these takes, gives and saves in one step, or does nothing.
  std::optional<ChestOpening> ChoiceReward();
  bool ResetRewardChest();
  PackageList BuyByCash(const ShopPackLuckyChest& pack);
  PackageList WatchAdsPack(const ShopPackLuckyChest& pack);  // a video was watched; the fifth brings the pack

  bool IsMaxAds() const;
  bool CanBuyAdsPack() const;  // the wait after the last video is over
  std::string CountDownAds() const;
  int CurrentAdsDay() const { return adsController.countAds; }

  // For testers.
  std::string TestRate() const;
  void HackRate();

 private:
  void GetDataExist();
  void RestoreBoard();
  void ResetTierData(int reason);
  void NewBoard();
  ChestOwnSearson& Draw();
  void ReceiveReward(ChestOwnSearson& place);

  InfoUserLuckyChest InforChestCurrent;
  ChestPlaces dataUserOwned;
  InfoAdsPack adsController;
  DataConfigEventLuckyChest eventConfig;
  int CountOpenChest = 0;               // since the top tier came
  int CountOpenChestCurrentSeason = 0;  // on this board
};

}  // namespace ZD
