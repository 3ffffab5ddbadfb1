/*
 * Starts a mover when its enemy is activated, stops or despawns the unit when it is switched off,
 * and lets shadows copy a parent's place. The enemy keeps its pending start in one timer, which a
 * new start, a switch-off or a disable stops first. A shadow follows only after InitShadown.
 */
#include "game/enemy/kinds/arrivals.h"

#include "game/core/pool/spawn.h"
#include "game/units/base_mover.h"

namespace ZD {

static const engine::Registered<AutoMoveEnemy> registered;
static const engine::Registered<AutoMoveHitableaEnemy> registeredHitable;
static const engine::Registered<ShadowEnemy> registeredShadow;

void AutoMoveEnemy::Fields(engine::FieldList& f) {
  Enemy::Fields(f);
  f("DestroyWhenGoDisable", DestroyWhenGoDisable);
}

void AutoMoveEnemy::OnEnabled() {
  Enemy::OnEnabled();
  if (AutoActive)
    GoActive();
  else
    Enemy::GoDisable();
}

void AutoMoveEnemy::OnDisabled() {
  activation.Stop();
  Enemy::OnDisabled();
}

void AutoMoveEnemy::GoActive(float delay) {
  activation.Stop();
  activation = engine::After(delay, {this, [this, delay] {
                                       Enemy::GoActive(delay);
                                       if (Mover) Mover->Go({});
                                     }});
}

void AutoMoveEnemy::GoDisable(float delay) {
  activation.Stop();
  // With the flag set the unit is despawned after the delay, and neither the base GoDisable nor
  // the mover's stop runs.
  if (DestroyWhenGoDisable) return GameUnit::Despawn(delay);
  Enemy::GoDisable(delay);
  if (Mover) Mover->Stop();
}

void ShadowEnemy::InitShadown(engine::Object& parent, engine::Vec2 offset) {
  cachedParent = parent;
  followOffset = offset;
  follows = true;
  Follow();
}

void ShadowEnemy::OnLateFrame() {
  if (!follows) return;
  if (cachedParent && cachedParent->IsActiveInScene())
    Follow();
  else
    Utils::Despawn(object);
}

void ShadowEnemy::Follow() {
  // The inner cast drops the parent's z before the offset is added.
  transform.SetPosition(engine::Vec3(engine::Vec2(cachedParent->transform.Position()) + followOffset));
  transform.SetAngle(cachedParent->transform.Angle());
}

}  // namespace ZD
