/*
 * Runs a skill's attack as one routine and completes it when that returns, with helpers for aiming
 * and for reading the boss's phase. Stop kills the tweens kept in move and turn, and reaches no
 * others.
 */
#include "game/bosses/zone_25/wax_works.h"

#include "game/bosses/skill_boss.h"

namespace ZD {

using engine::Vec3;

engine::Routine TurnOffIcon(engine::Ref<engine::Component> icon, float seconds) {
  icon->SetEnabled(false);
  co_await engine::Seconds(seconds);
  icon->SetEnabled(true);
}

engine::Routine WaxBossSkill::Perform() {
  co_await IEAttack();
  Complete();
}

void WaxBossSkill::Stop() {
  move.Kill();
  turn.Kill();
}

// So is whoever has no phases.
bool WaxBossSkill::InFirstPhase() const {
  const auto* boss = dynamic_cast<const SkillBoss*>(Owner.Get());
  return !boss || boss->currentPhase == 1;
}

Vec3 WaxBossSkill::TargetPosition() const {
  const engine::Object* target = OwnerTarget();
  return (target ? *target : Owner->object).transform.Position();
}

engine::Pace WaxBossSkill::AtOwnSpeed() const { return engine::AtSpeed(BulletSpeed); }

engine::Tween WaxBossSkill::TurnToTarget(engine::Transform& turned, float seconds) {
  // Angles count from the right, but a transform's top points up: a target due right has bearing 0
  // and needs -90.
  const float bearing = engine::AngleOf(TargetPosition() - transform.Position());
  return turn = engine::TurnTo(turned, bearing - 90, seconds, engine::ETurn::Shortest);
}

}  // namespace ZD
