/*
 * Fits the jumps of ZigzagJumps into the hit chain of TankBullet. OnEnter notes the point of
 * impact, HitUnit refuses the unit struck last, and AfterTarget jumps on from that point or ends
 * the flight. The spark record holds what must last from one hit to the next, and OnDisabled
 * clears it along with the jumps.
 */
#include "game/vehicle/bullets/zigzag_bullet.h"

#include <utility>

#include "game/data/tables/skills.h"
#include "game/units/game_unit.h"
#include "game/vehicle/stats/bullet_stats.h"

namespace ZD {

static const engine::Registered<ZigzagBullet> registered;

void ZigzagBullet::Fields(engine::FieldList& f) {
  TankBullet::Fields(f);
  jumps.ListIn(f);
}

void ZigzagBullet::OnDisabled() {
  TankBullet::OnDisabled();
  jumps.Forget();
  spark = {};
}

void ZigzagBullet::OnEnter(engine::Collider& other) {
  // Must be set first: the base call reaches AfterTarget, which jumps from this point.
  spark.impact = ImpactPoint(other);
  TankBullet::OnEnter(other);
}

void ZigzagBullet::HitUnit(const engine::Collider& struck) {
  if (GameUnit* unit = Victim(struck); unit && jumps.Strike(*unit)) TankBullet::HitUnit(struck);
}

void ZigzagBullet::AfterTarget() {
  if (!jumps.HasJumpsLeft())
    Despawn();
  else if (!jumps.JumpZigZag(spark.impact))
    EndUnlessThrough();
}

bool ZigzagBullet::IsCritical() {
  const bool isCritical = spark.allJumpCritDamage || TankBullet::IsCritical();
  // With the equipment on, one critical hit keeps this true for the rest of the flight; without it
  // each hit draws anew.
  spark.allJumpCritDamage = isCritical && spark.canCritDamageAllJump;
  return isCritical;
}

// The first hit has a chance of its own: on top of the skill's, or without that for as long as the skill would stun.
void ZigzagBullet::Execute_ShockStrike(GameUnit& unit, const BulletStats& stats) {
  const ShockStrike_Stats& shock = stats.shockStrike_Stats;
  const float chance = stats.zigzagFirstBullet_shockstrike;
  // The exchange uses up the first hit even when the chance is 0.
  if (std::exchange(spark.isFirstBullet, true) || chance <= 0) return shock.Excute(unit);
  if (shock.percentRateEnemy > 0) return shock.ExcuteAddBonus(unit, chance, 0);
  const Helper::SubStats skill = Tables::dataSkills->GetSkillInfo(IDSkill::ShockStrike).GetDictionaryStats();
  ShockStrike_Stats::ExcuteEnemy(unit, chance, Helper::ParseFloat(skill.At("TimeExcute")));
}

}  // namespace ZD
