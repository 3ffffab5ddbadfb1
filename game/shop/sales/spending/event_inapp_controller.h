// The spending event: what the player pays while it is open adds up, and unlocks one gift after the other.
#pragma once

#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"
#include "game/shop/sales/base_timer_event.h"

namespace ZD {

struct DataElementEventInapp {
  int index = 0;  // its place in the list
  Package ListResources;
  float InappRequire = 0;  // US dollars
  void Fields(engine::FieldList& f);
};

struct DataEventInapp {
  std::vector<DataElementEventInapp> ListElement;
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataEventInapp> dataEventInapp;
}

class EventInappController : public BaseTimerEvent {
 public:
  engine::Event<> OnChangeInapp;

  EventInappController();
  static EventInappController& Current();

  static float GetInappEvent();     // US dollars spent
  void SetInappEvent(float bonus);  // adds, while it is open
  static std::string GetPriceUSD(float amount);

  static bool IsClaimEvent(int index);
  static EClaimState StateOf(const DataElementEventInapp& pack);
  void Claim(const DataElementEventInapp& pack);  // gives and shows it, if it is due
  static bool CheckIsClaimedAll();
  static int NumPackCanClaim();

 private:
  void ResetEvent() override;
  void SetClaim(int index, bool isClaimed);
};

}  // namespace ZD
