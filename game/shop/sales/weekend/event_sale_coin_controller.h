// The coin sale: a few packs of coins, each sold once a season. It ends early when all are bought.
#pragma once

#include <vector>

#include "game/shop/sales/weekend/weekend_sale.h"

namespace ZD {

struct PackEventCoinInfo {
  std::string packID;
  int valueCoin = 0;
  void Fields(engine::FieldList& f);
};

struct EventSaleCoinInfo {
  bool IsOn = false;
  std::string Title;
  int Season = 0;
  int64_t StartDate = 0, EndDate = 0;
  std::vector<PackEventCoinInfo> packInfo;
  void Fields(engine::FieldList& f);
};

struct DataEventSaleCoin {
  int LastSeason = -1;
  std::vector<std::string> packBought;
  std::vector<PackEventCoinInfo> packInEvent;
  void Fields(engine::FieldList& f);
};

class EventSaleCoinController : public WeekendSale {
 public:
  static EventSaleCoinController& Current();
  void LoadData() override;
  void MinusTime(float seconds) override;

  std::vector<PackEventCoinInfo> PacksLeft() const;
  static std::optional<PackEventCoinInfo> GetPackSale(const std::string& productId);  // as saved, else as configured
  bool CanBuyPack(const std::string& productId) const;
  void BuyPack(const std::string& productId);  // also before any load

  void UpdateConditionShowPopup() { counterDieToShowPopup += IsOn(); }  // a campaign battle was lost
  bool CanOpenShowPopup() const override;
  void AutoShowPopup() override;

 private:
  void Start();
  bool IsEndEvent() const;

  EventSaleCoinInfo config;
  DataEventSaleCoin dataSave;
  int counterDieToShowPopup = 0;
};

}  // namespace ZD
