#include "game/battle/pickups/truck_treasure_controller.h"

#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/pickups/coin_drop_battle.h"
#include "game/battle/skills/skill_service.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<Truck_Treasure_Controller> registered;

void Truck_Treasure_Controller::Fields(engine::FieldList& f) {
  using Self = Truck_Treasure_Controller;
  BaseSkillAction::Fields(f);
  f("ratioHpDropCoin", ratioHpDropCoin);
  f("OnChangeHp", &Self::OnChangeHp)("DropCoin", &Self::DropCoin)("DropSkill", &Self::DropSkill);
}

void Truck_Treasure_Controller::Play() {
  if (Owner->HitCollider2D) Owner->HitCollider2D->SetEnabled(false);
  engine::ScaleTo(transform, 0, 1).OnComplete({this, [this] { object.Destroy(); }});
}

void Truck_Treasure_Controller::OnChangeHp(float current, float full) {
  if (full <= 0 || ratioHpDropCoin <= 0) return;
  const int due = static_cast<int>((1 - current / full) * 100 / ratioHpDropCoin);
  while (countDrop < due) DropCoin();
}

void Truck_Treasure_Controller::DropCoin() {
  ++countDrop;
  if (PoolManager::Instance)
    PoolManager::Instance->GetCoinDrop_Campaign(1, RandomPosCoin(transform.Position())).InitCoin(1);
}

engine::Vec2 Truck_Treasure_Controller::RandomPosCoin(engine::Vec2 start) {
  return start + engine::Vec2(engine::RandomFloat(-0.5f, 0.5f), engine::RandomFloat(-0.5f, 0.5f));
}

void Truck_Treasure_Controller::DropSkill() {
  if (SkillService::Instance && SkillService::Instance->skill_Campaign())
    SkillService::Instance->DropSkill(transform.Position());
}

}  // namespace ZD
