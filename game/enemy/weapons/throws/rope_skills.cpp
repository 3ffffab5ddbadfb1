/*
 * Spawns ropes toward given points and remembers them until ClearRopes despawns them, on call or
 * when the weapon is disabled. Each rope gets its speed, damage and reach from the weapon right
 * after the spawn. The two skills only choose the points: one beyond the target, or several around
 * the weapon.
 */
#include "game/enemy/weapons/throws/rope_skills.h"

#include <utility>

#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/lines/rope_bullet.h"
#include "game/enemy/bullets/lines/shock_matrix_bullet.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<RopeGoreSkill> registered;
static const engine::Registered<RopeShockSkill> registeredShock;

void RopeWeapon::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  f.Required("RopeBulletPrefab", RopeBulletPrefab)("ClearRopes", &RopeWeapon::ClearRopes);
}

void RopeWeapon::Throw(const engine::Vec3& destination) {
  RopeBullet& rope = Utils::Spawn(*RopeBulletPrefab, transform.Position());
  rope.SetWeapon(*this);
  rope.SetMaxDistace(MaxDistance);
  rope.damage = damage;
  rope.SetDestination(destination);
  rope.SetDirection(destination - transform.Position());
  rope.bulletSpeed = bulletSpeed;
  currentRopes.emplace_back(rope);
}

void RopeWeapon::ClearRopes() {
  // The list is emptied before the first Despawn, so a call back into here would find nothing left
  // to do. Ropes that are already gone are skipped.
  for (const auto& rope : std::exchange(currentRopes, {}))
    if (rope) rope->Despawn();
}

void RopeWeapon::OnDisabled() {
  ThrowWeapon::OnDisabled();
  ClearRopes();
}

// Without a target its owner stays where it is.
void RopeGoreSkill::Attack() {
  // With neither target nor owner the point still comes from BeyondTarget.
  lastTarget = OwnerTarget() || !Owner ? engine::Vec3(BeyondTarget(1)) : Owner->transform.Position();
  Throw(lastTarget);
}

void RopeShockSkill::Fields(engine::FieldList& f) {
  RopeWeapon::Fields(f);
  f("radius", radius)("numRope", numRope);
}

void RopeShockSkill::Attack() {
  for (const engine::Vec3& point : NPointAroundPlayer(numRope, transform.Position(), radius)) Throw(point);
}

}  // namespace ZD
