/*
 * Keeps one line effect between Play and EndSkill and hurts what lies along it. UpdateSkill stores
 * the two ends and moves the effect, while OnFrame casts between the stored ends, so the damage
 * follows a turn only after UpdateSkill has been called. EndSkill also serves Stop and disabling,
 * and may be called repeatedly.
 */
#include "game/enemy/ai/skills/laser_flame_skill.h"

#include <utility>

#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<LaserFlameSkill> registered;

void LaserFlameSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("laserLinePrefab", laserLinePrefab)("LineLength", LineLength)("radiusLine", radiusLine);
  f("timeDPS", timeDPS)("layerDealDamage", layerDealDamage);
}

void LaserFlameSkill::Init(const SkillStats& stats, const GameMultiplier& /*multiplier*/) {
  Damage = stats.BulletDamage;
}

void LaserFlameSkill::Play() {
  if (!fxLight) fxLight = Utils::Spawn(*laserLinePrefab, {});
  isAttack = true;
  UpdateSkill();
}

void LaserFlameSkill::UpdateSkill() {
  if (!fxLight) return;
  pos1 = transform.Position();
  pos2 = pos1 + transform.Up() * LineLength;
  fxLight->transform.SetPosition((pos1 + pos2) / 2);
  fxLight->ShowLine(pos1, pos2);
}

void LaserFlameSkill::EndSkill() {
  isAttack = false;
  // Lets the next Play strike in its first frame.
  timer = 0;
  // The reference is emptied as the line is hidden, so a second call finds nothing and the next
  // Play spawns a new line.
  if (LightningFXRaylight* line = std::exchange(fxLight, nullptr).Get()) line->HideLine();
}

// It hurts only the first on its way from the far end.
void LaserFlameSkill::OnFrame() {
  if (!isAttack) return;
  const engine::Vec2 way = pos1 - pos2;
  if (const auto hit = timer <= 0 ? CastCircle(pos2, radiusLine, way, way.Length(), layerDealDamage) : engine::Hit()) {
    GameUnit* unit = GameUnit::Of(*hit.collider);
    // Returns before the timer is set, so a hit on something that is not a living unit costs no
    // wait and the cast is repeated in the next frame.
    if (!unit || !unit->IsAlive()) return;
    timer = timeDPS;
    BattleTargets::Current().Vehicle == unit ? unit->TakeDamage(Damage, Owner.Get()) : unit->TakeDamage(Damage, true);
  }
  // Falls below zero while nothing is hit, so the beam casts in each frame until it finds someone,
  // then waits timeDPS.
  timer -= engine::DeltaTime();
}

}  // namespace ZD
