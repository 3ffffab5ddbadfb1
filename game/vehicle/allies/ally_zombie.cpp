#include "game/vehicle/allies/ally_zombie.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/modes/skills/strikes.h"
#include "game/units/target_choice.h"
#include "game/vehicle/bullets/area_damage.h"

namespace ZD {

static const engine::Registered<AllyZombie> registered;

void AllyZombie::Fields(engine::FieldList& f) {
  Ally::Fields(f);
  f("timeIntervalBullet", timeIntervalBullet)("radiusTakeDmg", radiusTakeDmg);
}

AllyZombie& AllyZombie::Raise(const engine::Ref<AllyZombie>& original, const engine::Vec3& place,
                              const ZombieOrders& orders) {
  AllyZombie& zombie = Utils::Spawn(*original, place);
  zombie.hunt.original = original;
  zombie.InitData(orders);
  return zombie;
}

void AllyZombie::InitData(const ZombieOrders& given) {
  hunt.orders = given;
  hunt.orders.canToxic = given.canToxic && Utils::Chance(given.percentInfection);
  hunt.excuting = true;
  Run(RunDown());
}

void AllyZombie::OnDisabled() {
  Ally::OnDisabled();
  hunt = {};
}

engine::Routine AllyZombie::RunDown() {
  co_await engine::Seconds(hunt.orders.timeExist);
  DamageArea(Place(), hunt.orders.rangeExplode, Helper::GetLayerMaskEnemy(), hunt.orders.damage);
  Hide();
}

void AllyZombie::OnFrame() {
  constexpr float NEAR = 0.45f;  // to the prey's outline
  if (!hunt.excuting) return;
  if (!Helper::CanAttackUnit(hunt.prey.Get())) hunt.prey = GetNearlestTarget();
  if (!hunt.prey) return Stand();
  const GameUnit& prey = *hunt.prey;
  const engine::Vec2 point = prey.HitCollider2D ? prey.HitCollider2D->ClosestPoint(Place()) : prey.HitCenter();
  if ((point - Place()).Length() > NEAR) return WalkTo(point);
  Stand();
  Face(prey.HitCenter());
  hunt.timeTmp += engine::DeltaTime();
  if (hunt.timeTmp > timeIntervalBullet) TakeDmgEnemy();
}

GameUnit* AllyZombie::GetNearlestTarget() {
  constexpr float FARTHEST = 50;
  for (engine::Collider* near : engine::InCircle(Place(), hunt.reach, Helper::GetLayerMaskEnemy()))
    if (GameUnit* unit = GameUnit::Of(*near); Helper::CanAttackUnit(unit) && Strikes::CanCarry(*unit)) return unit;
  hunt.reach = std::min(hunt.reach + 1, FARTHEST);
  return nullptr;
}

// Those whom he wins over win over nobody.
void AllyZombie::TakeDmgEnemy() {
  hunt.timeTmp = 0;
  anim->Trigger("Attack");
  ZombieOrders passedOn = hunt.orders;
  passedOn.canToxic = false;
  for (engine::Collider* near : engine::InCircle(Place(), radiusTakeDmg, Helper::GetLayerMaskEnemy())) {
    GameUnit* unit = GameUnit::Of(*near);
    if (!Helper::CanAttackUnit(unit)) continue;
    unit->TakeDamage(hunt.orders.damage, true);
    if (!unit->IsAlive() && hunt.orders.canToxic) Raise(hunt.original, unit->transform.Position(), passedOn);
  }
}

}  // namespace ZD
