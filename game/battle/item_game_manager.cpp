#include "game/battle/item_game_manager.h"

#include "game/battle/gameplay_manager.h"
#include "game/profile/player.h"
#include "game/vehicle/actions/stat_bonus.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/drones/drone_ship.h"

namespace ZD {

static StatBonus BonusOf(EItem booster) {
  switch (booster) {
    case EItem::ATTACK_BOOSTER:
      return {EStatsTank::Attack, 0, 0.12f};
    case EItem::ATK_SPEED_BOOSTER:
      return {EStatsTank::AttackSpeed, 0, 0.11f};
    case EItem::HP_BOOSTER:
      return {EStatsTank::Hp, 0, 0.12f};
    case EItem::EVASION_BOOSTER:
      return {EStatsTank::Evasion, 0.11f};
    case EItem::Reviral:
      break;
  }
  return {};
}

static void Boost(BaseTank& tank, const StatBonus& bonus) {
  bonus.Give(tank);
  for (const auto& drone : {tank.droneShipLeft, tank.droneShipRight}) {
    if (!drone) continue;
    if (bonus.stat == EStatsTank::Attack) drone->unitAttribute.Damage.UpdateValuePercent(bonus.percent);
    if (bonus.stat == EStatsTank::AttackSpeed) drone->droneStats.AttackSpeed.UpdateValuePercent(bonus.percent);
  }
}

void ItemGameManager::ExcuteItem(EItem item) {
  if (!GameplayManager::Instance) return;
  if (item == EItem::Reviral)
    GameplayManager::Instance->RevivalTank(1);
  else
    Boost(*GameplayManager::Instance->CurrenTank(), BonusOf(item));
  Player::Instance->AddItem(item, -1, PlacementLog::Revival);
}

}  // namespace ZD
