/*
 * Plays one attack of the launcher or its racks: a lid opens, the group fires up to Loops times,
 * the lid shuts and a rest follows.
 */
#include "game/bosses/zone_07/miniboss_zone_7.h"

#include "engine/anim/animator.h"

namespace ZD {

static const engine::Registered<MinibossZone7> registered;

constexpr float LID_TIME = 0.5f;

void MinibossZone7::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("OwnerAnim", OwnerAnim)("KillBossPart1_2", &MinibossZone7::KillBossPart1_2);
}

void MinibossZone7::KillBossPart1_2() { Attackers.at(LAUNCHER).Parts.at(1)->Die(); }

engine::Routine MinibossZone7::Perform(int attack) {
  const bool isLauncher = attack == LAUNCHER;
  BossAttacker& group = Attackers.at(attack);
  OwnerAnim->Trigger(isLauncher ? "OpenLaucher" : "RocketOpen");
  co_await engine::Seconds(LID_TIME);
  for (int i = 0; i < group.Loops; ++i) {
    // Checked before each volley. A group that can't attack ends the routine here, so the closing
    // trigger and Rest are skipped.
    if (!group.CanAttack()) co_return;
    if (isLauncher) group.Warning(true);
    group.Attack();
    co_await engine::Seconds(group.Rate);
  }
  co_await engine::Seconds(LID_TIME);
  OwnerAnim->Trigger(isLauncher ? "CloseLaucher" : "RocketClose");
  co_await Rest(attack);
}

}  // namespace ZD
