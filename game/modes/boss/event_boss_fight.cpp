#include "game/modes/boss/event_boss_fight.h"

#include "game/core/saved.h"

namespace ZD {

static const Saved<int> EARNED("EVENT_BOSS_EARNED");

void EventBossFight::Earn(int quantity) {
  packTmp.AddQuantity(quantity);
  EARNED.Set(packTmp.quantity);
}

void EventBossFight::Pay() {
  packTmp.quantity = EARNED.Get();
  EARNED.Set(0);
  if (packTmp.quantity > 0) packTmp.Receive(PlacementLog::Event);
  packTmp.quantity = 0;
}

}  // namespace ZD
