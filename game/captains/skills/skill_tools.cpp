/*
 * Free functions and small structs that the skills call to find the vehicle, pick a target, send
 * bullets off and deal area damage. They keep no state of their own: the vehicle is looked up at
 * each call, and Ring and Explosion work from the values their owner has set.
 */
#include "game/captains/skills/skill_tools.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/screen_edges.h"
#include "game/effects/base_effect.h"
#include "game/units/not_attacked_by_drone.h"
#include "game/units/target_choice.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/area_damage.h"
#include "game/vehicle/bullets/base_bullet.h"
#include "game/vehicle/summon.h"

namespace ZD::Skills {

using engine::Vec2;

BaseTank* Vehicle() { return GameplayManager::Instance ? GameplayManager::Instance->CurrenTank().Get() : nullptr; }

BaseTank* LivingVehicle() {
  BaseTank* vehicle = Vehicle();
  return vehicle && vehicle->IsAlive() ? vehicle : nullptr;
}

// A null pointer counts as no foe, so the result of GameUnit::Of can be passed in unchecked.
bool IsFoe(const GameUnit* unit) {
  return unit && unit->IsAlive() && ZD::IsFoe(*unit) && !unit->Get<NotAttackedByDrone>();
}

GameUnit* RandomFoeAround(Vec2 center) {
  auto found = engine::InBox(center, Utils::ScreenBox().Size(), 0, Helper::GetLayerMaskEnemy());
  // Everyone unfit is struck out before the draw, so one draw is enough and it can't land on a
  // dead unit.
  std::erase_if(found.items, [](const engine::Collider* one) { return !IsFoe(GameUnit::Of(*one)); });
  return found.empty() ? nullptr : GameUnit::Of(*found[engine::RandomInt(0, static_cast<int>(found.size()))]);
}

Vec2 RandomPointInView() { return Utils::RandomPlace(Utils::ScreenBox()); }

BaseBullet& Shoot(const BaseBullet& original, Vec2 place, float angle, float damage, float speed, float range) {
  BaseBullet& bullet = Utils::Spawn(original, place, angle);
  bullet.SetMaxDistance(range);
  bullet.Init(damage, speed);
  return bullet;
}

// Every bullet carries the full damage; it isn't shared out. A count of 4 with turn 0 gives 0, 90,
// 180 and 270 degrees, and a count of 0 throws nothing and never reaches the division.
void Ring::Throw(const BaseBullet& original, Vec2 place) const {
  for (int i = 0; i < count; ++i) Shoot(original, place, AngleOf(i), damage, speed, range);
}

// Relies on the query giving the nearest collider first. The first contact that isn't a target
// ends the whole blast, so it also spares units farther off in other directions.
void BlastUntilCover(Vec2 center, float radius, float damage) {
  for (engine::Collider* near : engine::InCircle(center, radius, Helper::GetLayerMaskEnemy())) {
    if (BaseBullet::KindOfContact(*near) != BaseBullet::EStruck::Target) return;
    if (GameUnit* unit = GameUnit::Of(*near); Helper::CanAttackUnit(unit)) unit->TakeDamage(damage, true);
  }
}

// The position offset moves only the picture; the damage stays centred on the place.
void Explosion::Burst(Vec2 place, float damage) const {
  DamageArea(place, radiusTakeDmg, layer, damage);
  ShowBlast(fxExplode, place + offsetFxPos, offsetFx);
}

void Explosion::ListIn(engine::FieldList& f) {
  f("radiusTakeDmg", radiusTakeDmg).Required("layer", layer);
  f("fxExplode", fxExplode)("offsetFx", offsetFx)("offsetFxPos", offsetFxPos);
}

}  // namespace ZD::Skills
