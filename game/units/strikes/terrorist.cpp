/*
 * Bursts a fallen enemy into particles that hurt others. The effect spawns the explosion where it
 * stands, hands it the damage and goes away shortly after, while the explosion lives on by itself.
 * In each late frame the explosion looks for an enemy at every particle that is still alive.
 */
#include "game/units/strikes/terrorist.h"

#include "engine/physics/query.h"
#include "engine/render/particles.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"
#include "game/units/target_choice.h"
#include "game/units/unit_kind.h"

namespace ZD {

static const engine::Registered<FxSkillTerroist> registeredPieces;
static const engine::Registered<EffectSkill_Terrorist> registered;

void FxSkillTerroist::Fields(engine::FieldList& f) {
  AnimationEffect::Fields(f);
  f.Require("particles");
  f("radiusCollider", radiusCollider);
}

// Gives the first enemy found that can be attacked, not the nearest. Mates of the player come out
// of AsEnemy as null, which CanAttackUnit turns down.
static Enemy* EnemyAt(engine::Vec2 place, float radius) {
  for (engine::Collider* near : engine::InCircle(place, radius, Helper::GetLayerMaskEnemy()))
    if (auto* enemy = AsEnemy(GameUnit::Of(*near)); Helper::CanAttackUnit(enemy)) return enemy;
  return nullptr;
}

void FxSkillTerroist::OnLateFrame() {
  for (engine::ParticleSystem::Particle& piece : particles->Particles()) {
    if (piece.age > piece.lifetime) continue;
    // Particles may be kept relative to their system, but the search needs a place in the world.
    const engine::Vec2 place = particles->inWorld ? piece.at : engine::Vec2(particles->transform.ToWorld(piece.at));
    Enemy* enemy = EnemyAt(place, radiusCollider);
    if (!enemy) continue;
    // Ages the piece past its life, so the check above skips it from now on. It is spent even when
    // the battle isn't running and no damage is done.
    piece.age = piece.lifetime + 1;
    if (BattleTargets::IsRunning()) enemy->TakeDamage(cachedDamage, true);
  }
}

void EffectSkill_Terrorist::Fields(engine::FieldList& f) {
  EffectSkill::Fields(f);
  f.Required("explosion", explosion);
}

void EffectSkill_Terrorist::ExcuteEffect(GameUnit& /*unit*/) {
  // Init has to follow every spawn, because a pooled explosion would still hold the damage of its
  // last use.
  Utils::Spawn(*explosion, transform.Position()).Init(damage);
  engine::After(0.1, {this, [this] { Despawn(); }});
}

}  // namespace ZD
