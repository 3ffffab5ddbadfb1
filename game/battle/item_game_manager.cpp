/*
 * Takes a battle item from the player and applies it to the running battle. ExcuteItem checks for
 * a battle and for enough items before it changes anything, then revives the tank or turns the
 * booster into a stat bonus. The items listed for support go the same way, one after the other.
 */
#include "game/battle/item_game_manager.h"

#include <utility>

#include "game/battle/gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/profile/player.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/drones/drone_ship.h"
#include "game/vehicle/passives/stat_bonus.h"

namespace ZD {

using namespace ItemGameManager;

// Evasion is given as a flat amount in the second place; the other boosters leave that at 0 and
// give a percentage in the third.
static StatBonus BonusOf(EItem booster) {
  switch (booster) {
    case EItem::ATTACK_BOOSTER:
      return {EStatsTank::Attack, 0, VALUE_PERCENT_ATTACK_BOOSTER};
    case EItem::ATK_SPEED_BOOSTER:
      return {EStatsTank::AttackSpeed, 0, VALUE_PERCENT_ATK_SPEED_BOOSTER};
    case EItem::HP_BOOSTER:
      return {EStatsTank::Hp, 0, VALUE_PERCENT_HP_BOOSTER};
    case EItem::EVASION_BOOSTER:
      return {EStatsTank::Evasion, VALUE_EVASION_BOOSTER};
    case EItem::Reviral:
      break;
  }
  return {};
}

// Drones carry their own damage and attack speed, so the tank's bonus doesn't reach them by
// itself. Health and evasion stay with the tank.
static void Boost(BaseTank& tank, const StatBonus& bonus) {
  bonus.Give(tank);
  for (const auto& drone : {tank.droneShipLeft, tank.droneShipRight}) {
    if (!drone) continue;
    if (bonus.stat == EStatsTank::Attack) drone->unitAttribute.Damage.UpdateValuePercent(bonus.percent);
    if (bonus.stat == EStatsTank::AttackSpeed) drone->droneStats.AttackSpeed.UpdateValuePercent(bonus.percent);
  }
}

int ItemGameManager::RevivalPrice() { return GameplayManager::Instance->QuantityRevivalByItem > 0 ? 3 : 1; }

bool ItemGameManager::ExcuteItem(EItem item) {
  if (!GameplayManager::Instance) return false;
  GameplayManager& director = *GameplayManager::Instance;
  // The price is read before AddItem, since that counts a revival and would raise it from 1 to 3.
  const int price = item == EItem::Reviral ? RevivalPrice() : 1;
  if (Player::Instance->GetQuantityItem(item) < price) return false;
  Player::Instance->AddItem(item, -1, PlacementLog::Revival);  // which counts a revival, and takes its price
  if (item == EItem::Reviral)
    director.RevivalTank(1);
  else
    Boost(*director.CurrenTank(), BonusOf(item));
  return true;
}

void GameManager::ExcuteItemSupportBattle() {
  // The list is emptied before the first item is used, so a second call finds nothing. An item
  // that is refused is dropped.
  for (EItem item : std::exchange(lstItemSupportBattle, {})) ItemGameManager::ExcuteItem(item);
}

}  // namespace ZD
