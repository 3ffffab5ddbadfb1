/*
 * Turns trigger contacts into damage: entering strikes through HitEntering, and staying strikes
 * from a clock advanced each frame through HitStaying. Derived zones replace these steps and keep
 * the contact and timing logic. OnEnter notes the target, OnFrame strikes it and OnExit forgets
 * it.
 */
#include "game/enemy/zones/kill_zone.h"

#include "engine/core/layers.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/core/utils/constant.h"
#include "game/enemy/looks/common_fx_action.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BossKillZone> registered;
static const engine::Registered<NewBossKillZone> registeredNew;

void BossKillZone::Fields(engine::FieldList& f) {
  f("OnCollisionPlayer", OnCollisionPlayer)("Owner", Owner)("EnableTriggerStay", EnableTriggerStay);
  f("HitInterval", HitInterval)("FxHitTarget", FxHitTarget)("playFxIfStay", playFxIfStay)("damage", damage);
}

bool BossKillZone::IsPlayer(const engine::Collider& collider) {
  return collider.object.HasTag(Constant::TAG_PLAYER) && collider.object.Layer() == engine::LayerNumber("PLAYER");
}

void BossKillZone::OnEnter(engine::Collider& other) {
  if (!IsPlayer(other)) return;
  target = GameUnit::Of(other);
  if (!target || !target->IsAlive()) return;
  // Raised before the hit, because a hit that ends the player makes it leave, and OnExit must have
  // the last word on this flag.
  isHitPlayer = true;
  HitEntering(*target);
  PlayFx(other.object);
  OnCollisionPlayer.Raise();
}

void BossKillZone::OnExit(engine::Collider& other) {
  if (!IsPlayer(other)) return;
  target = nullptr;
  isHitPlayer = false;
}

void BossKillZone::OnFrame() {
  if (!EnableTriggerStay) return;
  timer += engine::DeltaTime();
  // With HitInterval 1 the strike falls in the first frame where more than one second has
  // gathered. The excess is dropped when timer goes back to 0.
  if (!isHitPlayer || timer <= HitInterval || !target) return;
  GameUnit& player = *target;  // a hit that ends it makes it leave
  timer = 0;
  HitStaying(player);
  if (playFxIfStay) PlayFx(player.object);
}

void BossKillZone::HitEntering(GameUnit& player) {
  // Restarts the clock, so the first staying hit comes a full interval after entry and not from
  // time gathered while the zone was empty.
  timer = 0;
  player.TakeDamage(damage, Owner.Get());
}

void BossKillZone::HitStaying(GameUnit& player) { player.TakeDamage(damage, true); }

void BossKillZone::PlayFx(engine::Object& hit) {
  if (FxHitTarget) FxHitTarget->PlayOn(hit);
}

void NewBossKillZone::HitStaying(GameUnit& player) { player.TakeDamage(damage, Owner.Get()); }

}  // namespace ZD
