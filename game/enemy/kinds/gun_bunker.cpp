/*
 * Adds an attack animation and remains after death to a DynamicEnemy. Both are set off before the
 * base class does its own part.
 */
#include "game/enemy/kinds/gun_bunker.h"

#include "engine/anim/animator.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<GunBunker> registered;

void GunBunker::Fields(engine::FieldList& f) {
  DynamicEnemy::Fields(f);
  f("RotationAngle", RotationAngle)("RotationSpeed", RotationSpeed)("RotationWait", RotationWait);
  f("animator", animator)("fxExplosionDie", fxExplosionDie)("scaleExplosionDie", scaleExplosionDie);
  f("spriteDie", spriteDie)("scaleSpriteDie", scaleSpriteDie)("offsetY", offsetY);
}

void GunBunker::Attack() {
  if (animator) animator->Trigger("attack");
  DynamicEnemy::Attack();
}

void GunBunker::Die() {
  // Tested before the base Die runs, so a call on a bunker already dead leaves no second wreck.
  if (!died) {
    Leave(fxExplosionDie, scaleExplosionDie);
    Leave(spriteDie, scaleSpriteDie);
  }
  DynamicEnemy::Die();
}

void GunBunker::Leave(const engine::Ref<engine::Object>& what, const engine::Vec3& scale) {
  // The scale goes to the spawned copy, not to the original.
  if (what) Utils::Spawn(*what, transform.Position() + engine::Vec3(0, offsetY)).transform.SetLocalScale(scale);
}

}  // namespace ZD
