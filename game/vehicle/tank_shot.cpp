#include "game/vehicle/tank_shot.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "game/units/battle_targets.h"
#include "game/units/target_choice.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/map_manager.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

static const engine::Registered<TankShot> registered;

void TankShot::Fields(engine::FieldList& f) { f("gunRotate", gunRotate)("bodyRotate", bodyRotate); }

void TankShot::Init(BaseTank& tank) {
  baseTank = tank;
  wait = 0;
}

void TankShot::OnDisabled() {
  baseTank = nullptr;
  hasTarget = false;
}

void TankShot::OnFrame() {
  if (!baseTank) return;
  wait -= engine::DeltaTime();
  if (BattleTargets::IsRunning() && wait <= 0) {
    Shot();
    // The rest of the frame counts for the next shot, so that the rate doesn't hang on the frames.
    wait = std::max(wait, -engine::DeltaTime()) + baseTank->AttackDelay();
  }
  // The gun follows its target between the shots, too, and the body turns below it.
  if (!hasTarget)
    Aim(bodyRotate->transform.Angle());
  else
    Aim(targetUnit ? AngleTo(*targetUnit) : baseTank->mainWeapon->Angle);
}

void TankShot::Shot() {
  GameUnit* target = nullptr;
  if (const auto& map = MapManager::Instance)
    target = Helper::GetNearestUnitPirority(map->availableUnit, transform, baseTank->RangeAttack());
  hasTarget = target != nullptr;
  target ? ShootAt(*target) : Rest();
}

void TankShot::ShootAt(GameUnit& target) {
  BaseTank& tank = *baseTank;
  if (targetUnit == &target) {
    tank.percentDamageOveride = tank.bulletStats.increase_damage_overide_enemy.Value();
    tank.StartShootUnitSameTarget.Raise(&target);
    tank.mainWeapon->ExcuteStatsWeapon_SameTarget(target);
  } else {
    tank.ResetEventShootUnitSameTarget.Raise(targetUnit.Get());
    tank.mainWeapon->ResetStatsWeapon_SameTarget(targetUnit.Get());
    targetUnit = target;
    tank.percentDamageOveride = tank.percentDamageOveridePerShot = 0;
  }
  Aim(AngleTo(target));
  tank.Shot();
}

void TankShot::Rest() {
  baseTank->ResetEventShootUnitSameTarget.Raise(nullptr);
  baseTank->mainWeapon->ResetStatsWeapon_SameTarget(nullptr);
}

float TankShot::AngleTo(const GameUnit& target) const {
  const engine::Vec2 way = target.HitCenter() - gunRotate->transform.Position();
  return way.Length() > 0.00001f ? engine::AngleOf(way) - 90 : -90;
}

void TankShot::Aim(float angle) {
  gunRotate->transform.SetAngle(angle);
  baseTank->mainWeapon->Angle = gunRotate->transform.Angle();
}

}  // namespace ZD
