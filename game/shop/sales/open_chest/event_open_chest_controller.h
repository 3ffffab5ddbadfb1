// The event's chests: golden ones with two promises. Ten in a row hold an epic piece, and each fiftieth a perfect epic
// one, which may be one that the player has picked.
#pragma once

#include <memory>
#include <vector>

#include "game/data/ids/shop_ids.h"
#include "game/data/tables/chests.h"
#include "game/shop/sales/base_timer_event.h"

namespace ZD {

class BasePackage;
class EquipmentResource;

class EventOpenChestController : public BaseTimerEvent {
 public:
  static constexpr int CashOpenChestX1 = 300, CashOpenChestX10 = 2600;
  static constexpr int MaxOpenChest10 = 10, MaxOpenChest50 = 50, MaxSlotSelect = 6;

  engine::Event<> OnChangeData;  // a counter

  EventOpenChestController();
  static EventOpenChestController& Current();
  static int PriceOf(EShopChest chest) { return chest == EShopChest::Event_Chest ? CashOpenChestX1 : CashOpenChestX10; }

  static int GetCountOpenChest10();  // openings since the last epic piece
  static int GetCountOpenChest50();  // since the last perfect one
  void SetCountOpenChest10(int count);
  void SetCountOpenChest50(int count);

  static int GetIdRewardSelected(int slot);  // in the equipment pack's list; -1 for none
  static void SetIdRewardSelected(int slot, int id);
  static std::shared_ptr<BasePackage> GetRewardSelected(int slot);

  std::vector<std::shared_ptr<EquipmentResource>> GetRandomRewards(EShopChest chest);  // draws and counts

 private:
  void ResetEvent() override;
  static std::shared_ptr<EquipmentResource> RandomPerfectEpic();
};

}  // namespace ZD
