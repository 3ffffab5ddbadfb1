#include "game/vehicle/allies/ally_zombie.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/battle/effects/base_effect.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/modes/skills/strikes.h"
#include "game/units/target_choice.h"
#include "game/vehicle/bullets/area_damage.h"
#include "game/vehicle/summon.h"

namespace ZD {

static const engine::Registered<AllyZombieAttack> registeredTeeth;
static const engine::Registered<AllyZombie> registered;

void AllyZombieAttack::Fields(engine::FieldList& f) {
  f("timeIntervalBullet", timeIntervalBullet)("radiusTakeDmg", radiusTakeDmg);
}

GameUnit* AllyZombieAttack::GetNearlestTarget() {
  constexpr float FARTHEST = 50;
  for (engine::Collider* near : engine::InCircle(transform.Position(), life.reach, Helper::GetLayerMaskEnemy()))
    if (GameUnit* unit = GameUnit::Of(*near); Helper::CanAttackUnit(unit) && Strikes::CanCarry(*unit)) return unit;
  life.reach = std::min(life.reach + 1, FARTHEST);
  return nullptr;
}

bool AllyZombieAttack::Chew() {
  life.timeTmp += engine::DeltaTime();
  if (life.timeTmp <= timeIntervalBullet) return false;
  life.timeTmp = 0;
  TakeDmgEnemy();
  return true;
}

void AllyZombieAttack::TakeDmgEnemy() {
  for (engine::Collider* near : engine::InCircle(transform.Position(), radiusTakeDmg, Helper::GetLayerMaskEnemy())) {
    GameUnit* unit = GameUnit::Of(*near);
    if (!Helper::CanAttackUnit(unit)) continue;
    unit->TakeDamage(life.dmgAttack, true);
    if (!unit->IsAlive()) toxicZomnbie.Raise(*unit);
  }
}

void AllyZombie::Fields(engine::FieldList& f) {
  Ally::Fields(f);
  f.Required("attackWeapon", attackWeapon)("effectHit2", effectHit2);
}

void AllyZombie::OnCreated() { attackWeapon->toxicZomnbie.Add(this, &AllyZombie::SpawnNew); }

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
  attackWeapon->Setup(given.damage);
  Run(RunDown());
}

void AllyZombie::OnDisabled() {
  Ally::OnDisabled();
  hunt = {};
}

engine::Routine AllyZombie::RunDown() {
  co_await engine::Seconds(hunt.orders.timeExist);
  DamageArea(Place(), hunt.orders.rangeExplode, Helper::GetLayerMaskEnemy(), hunt.orders.damage);
  PlayHitEffect(effectHit2, Place());
  Hide();
}

void AllyZombie::OnFrame() {
  constexpr float NEAR = 0.45f;  // to the prey's outline
  if (!hunt.excuting) return;
  if (!Helper::CanAttackUnit(hunt.prey.Get())) hunt.prey = attackWeapon->GetNearlestTarget();
  if (!hunt.prey) return Stand();
  const GameUnit& prey = *hunt.prey;
  const engine::Vec2 point = prey.HitCollider2D ? prey.HitCollider2D->ClosestPoint(Place()) : prey.HitCenter();
  if ((point - Place()).Length() > NEAR) return WalkTo(point);
  Stand();
  Face(prey.HitCenter());
  if (attackWeapon->Chew()) anim->Trigger("Attack");
}

// Those whom he wins over win over nobody.
void AllyZombie::SpawnNew(GameUnit& fallen) {
  if (!hunt.orders.canToxic) return;
  ZombieOrders passedOn = hunt.orders;
  passedOn.canToxic = false;
  Raise(hunt.original, fallen.transform.Position(), passedOn);
}

}  // namespace ZD
