// The Black Friday shop: packs at a discount, each sold once a season.
#pragma once

#include <vector>

#include "game/data/tables/table.h"
#include "game/shop/sales/base_timer_event.h"

namespace ZD {

struct DataElementEventBlackFriday {
  std::string PackID;
  int Type = 0;      // 0 for a small cell, of which two share a row
  std::string Sale;  // percent
  void Fields(engine::FieldList& f);
};

struct DataEventShopBlackFriday {
  std::vector<DataElementEventBlackFriday> ListElement;
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataEventShopBlackFriday> dataEventShopBlackFriday;
}

class EventShopBlackfridayController : public BaseTimerEvent {
 public:
  bool IsShownIntro = false;  // in this run

  EventShopBlackfridayController() : BaseTimerEvent("Config_Event_Black_Friday") {}
  static EventShopBlackfridayController& Current();

  static bool GetPurchasePack(const std::string& productId);
  void SavePurchasePack(const std::string& productId, bool isBought);
  static bool IsPurchaseAll();
  bool CanShowIcon() const { return IsOpen() && !IsPurchaseAll(); }

  static bool GetAutoShowIntroBlackFriday();
  static void SetAutoShowIntroBlackFriday(bool isOn);
  bool CanShowIntro() const;

 private:
  void ResetEvent() override;
};

}  // namespace ZD
