#include "game/vehicle/turrets/free_fire_action.h"

#include <algorithm>

#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/units/battle_targets.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/weapons/rocket_laucher_weapon.h"

namespace ZD {

static const engine::Registered<FreeFireAction> registered;

void FreeFireAction::Fields(engine::FieldList& f) {
  ObjectOwnsSensor::Fields(f);
  f("numTarget", numTarget)("lstWeapon", lstWeapon)("bulletSpeed", bulletSpeed)("damageStack", damageStack);
}

void FreeFireAction::Init(BaseTank& tank) {
  ObjectOwnsSensor::Init(tank);
  for (const auto& launcher : lstWeapon) {
    launcher->SetDamage(tank.Damage() * damageStack);
    launcher->SetSpeed(bulletSpeed);
  }
  if (BattleTargets::IsRunning()) Run(Salvo());
}

engine::Routine FreeFireAction::Salvo() {
  co_await engine::NextFrame();  // until the sensor has told who is inside
  co_await engine::NextFrame();
  const std::vector<GameUnit*>& targets = GetSortedNearestUnit();
  const size_t shared = std::min(targets.size(), static_cast<size_t>(numTarget));
  for (size_t i = 0; i < lstWeapon.size(); ++i)
    shared > 0 ? FireAt(*lstWeapon[i], *targets[i % shared])
               : FireTowards(*lstWeapon[i], static_cast<float>(360 * i / lstWeapon.size()));
  Utils::Despawn(object);
}

// It leaves to one side and curves in.
void FreeFireAction::FireAt(RocketLaucherWeapon& launcher, GameUnit& target) const {
  const float angle = AngleFrom(transform, target);
  const int aside = engine::RandomInt(5, 60) * (engine::RandomInt(0, 2) ? 1 : -1);
  launcher.transform.SetLocalAngle(angle);
  launcher.Angle = angle + static_cast<float>(aside);
  launcher.SetDestination(target);
  launcher.Shot();
}

void FreeFireAction::FireTowards(RocketLaucherWeapon& launcher, float angle) {
  constexpr float REACH = 7;
  launcher.transform.SetLocalAngle(angle);
  launcher.Angle = angle;
  launcher.SetDestination(engine::Vec2(launcher.transform.Position()) + launcher.transform.Up() * REACH);
  launcher.Shot();
}

}  // namespace ZD
