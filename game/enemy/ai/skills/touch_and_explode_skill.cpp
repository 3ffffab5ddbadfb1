/*
 * Hurts the player on contact and then deals the bomb all the hit points it has left. The bomb is
 * the owner unless EnemyCallEvent names another enemy. The burst's effect is not spawned on
 * contact but by SpawnFX, which is registered by name.
 */
#include "game/enemy/ai/skills/touch_and_explode_skill.h"

#include "game/core/pool/spawn.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<SkillTouchAndExplodeQuorr> registered;

void SkillTouchAndExplodeQuorr::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("playerDamageRatio", playerDamageRatio)("EnemyCallEvent", EnemyCallEvent)("fxExplosion", fxExplosion);
  f("fxExplosionOffset", fxExplosionOffset)("scaleFxExplosion", scaleFxExplosion);
  f("SpawnFX", &SkillTouchAndExplodeQuorr::SpawnFX);
}

void SkillTouchAndExplodeQuorr::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  BaseSkillAction::Init(stats, multiplier);
  // Any value set in DamageSkill before Init is overwritten here.
  DamageSkill = Damage;
}

void SkillTouchAndExplodeQuorr::SpawnFX() {
  if (fxExplosion)
    Utils::Spawn(*fxExplosion, transform.ToWorld(fxExplosionOffset)).transform.SetScale(scaleFxExplosion);
}

void SkillTouchAndExplodeQuorr::OnEnter(engine::Collider& other) {
  GameUnit* player = BossKillZone::IsPlayer(other) ? GameUnit::Of(other) : nullptr;
  Enemy& bomb = EnemyCallEvent ? *EnemyCallEvent : *Owner;
  // A dead bomb does no harm, so touching it again after the burst has no effect.
  if (!player || !player->IsAlive() || !bomb.IsAlive()) return;
  player->TakeDamage(DamageSkill * playerDamageRatio, Owner.Get());
  if (bomb.IsAlive()) bomb.TakeDamage(bomb.CurrentHp(), true);  // unless reflected damage felled it
}

}  // namespace ZD
