/*
 * Turns a soldier's death into an explosion. The skill holds the blast damage and, on Die, spawns
 * a separate barrel that carries on without him. If Play caused the death, the barrel blows up on
 * the spot; otherwise it plays its death animation, throws its bomb and explodes where that lands.
 * Both ways end in Explode, which hurts everyone round the bomb and despawns the barrel.
 */
#include "game/enemy/ai/skills/barrel_skill.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/zones/hazard_zone.h"
#include "game/units/dynamic_enemy.h"

namespace ZD {

using engine::Vec3;

static const engine::Registered<Soldier_AOE_Barrel_Skill> registered;
static const engine::Registered<Soldier_AOE_Barrel_Die> registeredDie;

static constexpr float LEAST_DELAY = 0.05f;

void Soldier_AOE_Barrel_Skill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("prefabFxDie", prefabFxDie);
  f("Die", &Soldier_AOE_Barrel_Skill::Die);
}

void Soldier_AOE_Barrel_Skill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  // Cleared for each new life, or a soldier who once blew himself up would skip the throw at his
  // next death.
  isAutoDie = false;
  BaseSkillAction::Init(stats, multiplier);
  damageBlast = Damage;
}

void Soldier_AOE_Barrel_Skill::Play() {
  // Set before the owner dies, as Die reads it and may be called in the course of that.
  isAutoDie = true;
  if (auto* walker = dynamic_cast<DynamicEnemy*>(Owner.Get())) walker->Stop();
  Owner->Die();
}

void Soldier_AOE_Barrel_Skill::Die() {
  Soldier_AOE_Barrel_Die& fallen = Utils::Spawn(*prefabFxDie, transform.Position());
  // Handed over first, since DieNow(0) explodes before it returns.
  fallen.dmgAOE = damageBlast;
  if (isAutoDie) return fallen.DieNow(0);
  // With no target the soldier's own place stands in. SetTarget has to precede SetAnimDie, whose
  // throw uses the positions it stores.
  fallen.SetTarget((OwnerTarget() ? *OwnerTarget() : object).transform.Position());
  fallen.SetAnimDie();
}

// --- The barrel

void Soldier_AOE_Barrel_Die::Fields(engine::FieldList& f) {
  f.Required("bomb", bomb);
  f("OnStartExplosion", OnStartExplosion)("anim", anim)("delayActiveBomb", delayActiveBomb);
  f("distanceThrow", distanceThrow)("speedThrow", speedThrow)("powerUnit", powerUnit)("animationCurve", animationCurve);
  f("posActiveBombFront", posActiveBombFront)("posActiveBombBack", posActiveBombBack)("DamageRadius", DamageRadius);
  f("LayerDamageBlast", LayerDamageBlast)("LayerDamageBlastPlayer", LayerDamageBlastPlayer);
  f("ratioDamagePlayer", ratioDamagePlayer)("subAttackEffect", subAttackEffect)("damageEffect", damageEffect);
}

void Soldier_AOE_Barrel_Die::SetTarget(const Vec3& position) {
  posTarget = position;
  // A target below gives 1 and the front position; one above or level gives -1 and the back.
  SetDirection(position.y < transform.Position().y ? 1 : -1);
}

void Soldier_AOE_Barrel_Die::SetDirection(float direction) {
  posActiveBomb = transform.ToWorld(direction < 0 ? posActiveBombBack : posActiveBombFront);
  if (!anim) return;
  anim->object.SetActive(true);
  anim->Set("Direction", direction);
}

void Soldier_AOE_Barrel_Die::SetAnimDie() {
  if (anim) {
    anim->object.SetActive(true);
    anim->Trigger("Die");
  }
  Run(Throw());
}

engine::Routine Soldier_AOE_Barrel_Die::Throw() {
  // This points away from the target: with the barrel at (0, 0), the target at (3, 0) and a
  // distanceThrow of 2, the bomb goes by (-2, 0).
  const Vec3 way = (transform.Position() - posTarget).Normalized() * distanceThrow;
  co_await engine::Seconds(delayActiveBomb);
  bomb->SetActive(true);
  const float length = engine::Vec2(way).Length();
  // A length of 2 at a speedThrow of 4 takes half a second; a speed of 0 gives no flight time
  // instead of a division by zero.
  const float seconds = speedThrow > 0 ? length / speedThrow : 0;
  co_await engine::JumpTo(bomb->transform, posActiveBomb + way, length * powerUnit, seconds).Ease(animationCurve);
  Explode();
}

void Soldier_AOE_Barrel_Die::DieNow(float delay) {
  // The blast is measured from the bomb, which was not thrown here and so must be brought to the
  // barrel first.
  bomb->transform.SetPosition(transform.Position());
  if (delay <= LEAST_DELAY) return Explode();
  engine::After(delay, {this, [this] { Explode(); }});
}

void Soldier_AOE_Barrel_Die::Explode() {
  OnStartExplosion.Raise();
  Hurt(LayerDamageBlast, dmgAOE);
  // The player's layers get their own share: a ratio of 0.5 turns a blast of 40 into 20.
  Hurt(LayerDamageBlastPlayer, ratioDamagePlayer * dmgAOE);
  if (subAttackEffect)
    Utils::Spawn(*subAttackEffect, bomb->transform.Position()).Damage =
        damageEffect * GameMultiplier::GetInstance().Damage;
  // Last, because the damage and the effect above still need the bomb's place.
  Utils::Despawn(object);
}

void Soldier_AOE_Barrel_Die::Hurt(engine::LayerMask layers, float damage) const {
  for (engine::Collider* found : engine::InCircle(bomb->transform.Position(), DamageRadius, layers, &object))
    if (auto* unit = found->Get<GameUnit>(); unit && unit->IsAlive()) unit->TakeDamage(damage, true);
}

// A barrel that is used again must start with both parts hidden, until SetDirection or SetAnimDie
// shows the figure and Throw the bomb.
void Soldier_AOE_Barrel_Die::OnDisabled() {
  if (anim) anim->object.SetActive(false);
  if (bomb) bomb->SetActive(false);
}

}  // namespace ZD
