#include "game/vehicle/turrets/turret.h"

#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/units/battle_targets.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/summon.h"
#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

static const engine::Registered<LoCot_Range> registeredRange;
static const engine::Registered<Substats_Locot> registeredLocot;
static const engine::Registered<MiniTower> registeredTower;
static const engine::Registered<Dont_ExcuteSubstats_InitTower> registeredMarker;

void LoCot_Range::UpdateRadius(float more) { circleCollider->SetRadius(circleCollider->Radius() + more); }

void Substats_Locot::Fields(engine::FieldList& f) {
  ObjectOwnsSensor::Fields(f);
  f.Required("gunIcon", gunIcon)("lstWeapon", lstWeapon)("effectDespawn", effectDespawn)("OnAttack", OnAttack);
}

void Substats_Locot::Init(BaseTank& tank) {
  constexpr float BULLET_SPEED = 3;
  const KillEnemy_Init_MachineGun& numbers = tank.bulletStats.killEnemy_init_machineGun;
  Arm(tank, numbers.percentDamage, BULLET_SPEED, numbers.timeDespawn);
}

void Substats_Locot::Arm(BaseTank& tank, float share, float bulletSpeed, float seconds) {
  ObjectOwnsSensor::Init(tank);
  for (const auto& weapon : lstWeapon) {
    weapon->SetDamage(tank.Damage() * share);
    weapon->SetSpeed(bulletSpeed);
  }
  StopRoutines();
  Run(EndAfter(seconds));
  Run(Fight());
}

engine::Routine Substats_Locot::Fight() {
  while (true) {
    co_await engine::Until(BattleTargets::IsRunning);
    Attack();
    co_await engine::Seconds(1 / bulletPerSecond);
  }
}

void Substats_Locot::Attack() {
  const GameUnit* target = GetNearestUnit();
  if (!target) return;
  const float angle = AngleFrom(gunIcon->transform, *target);
  gunIcon->transform.SetAngle(angle);
  for (const auto& weapon : lstWeapon) {
    weapon->Angle = angle;
    weapon->Shot();
  }
  OnAttack.Raise();
}

engine::Routine Substats_Locot::EndAfter(float seconds) {
  co_await engine::Seconds(seconds);
  PlayHitEffect(effectDespawn, transform.Position());
  Utils::Despawn(object);
}

void MiniTower::Fields(engine::FieldList& f) {
  Substats_Locot::Fields(f);
  f("countDown2Despawn", countDown2Despawn)("bulletSpeed", bulletSpeed);
  f("bulletPerSecond", bulletPerSecond)("damageMultiplier", damageMultiplier);
}

void MiniTower::SetUp(float seconds, float speed, float shotsPerSecond, float damageFactor) {
  countDown2Despawn = seconds;
  bulletSpeed = speed;
  bulletPerSecond = shotsPerSecond;
  damageMultiplier = damageFactor;
}

}  // namespace ZD
