/*
 * An obstacle that can or can't be hit according to dieActive, read at each enabling; SpawnDie
 * puts the remains where it stands.
 */
#include "game/battle/hazards/hidden_zombie.h"

#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<HiddenZombie> registered;

void HiddenZombie::Fields(engine::FieldList& f) {
  Obstacle::Fields(f);
  f("dieActive", dieActive).Required("Die", remains)("SpawnDie", &HiddenZombie::SpawnDie);
}

void HiddenZombie::OnEnabled() {
  // The base goes first, so that the settings below have the last word.
  Obstacle::OnEnabled();
  if (HitCollider2D) HitCollider2D->SetEnabled(dieActive);
  CanBeAttacked = TakeDamageByPlayerBullet = dieActive;
}

void HiddenZombie::SpawnDie() { Utils::Spawn(*remains, transform.Position()); }

}  // namespace ZD
