/*
 * Runs a boss whose parts can be seen and hit only while its mover rests. OnFrame sets this anew
 * each frame for every group, while the two attack routines pace their shots by their group's
 * Loops and Rate.
 */
#include "game/bosses/zone_03/miniboss_submarine.h"

#include "engine/anim/animator.h"
#include "game/units/base_mover.h"

namespace ZD {

static const engine::Registered<MinibossSubmarine> registered;

void MinibossSubmarine::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("groundMover", groundMover);
  f("OwnerAnim", OwnerAnim);
}

void MinibossSubmarine::OnFrame() {
  const bool isUp = !groundMover->IsMoving();
  for (BossAttacker& group : Attackers) {
    group.Show(isUp);
    group.SetCanHit(isUp);
  }
}

engine::Routine MinibossSubmarine::FireRockets() {
  co_await engine::Seconds(0.5f);
  BossAttacker& rockets = Attackers.at(ROCKETS);
  for (int i = 0; i < rockets.Loops; ++i) {
    // A fallen group ends the attack at once, without the rest that follows a full series.
    if (!rockets.CanAttack()) co_return;
    rockets.Warning(true);
    rockets.Attack();
    co_await engine::Seconds(rockets.Rate);
    rockets.Warning(false);
  }
  co_await Rest(ROCKETS);
}

engine::Routine MinibossSubmarine::FireGuns() {
  OwnerAnim->Trigger("GunOpen");
  co_await engine::Seconds(0.5f);
  BossAttacker& guns = Attackers.at(GUNS);
  for (int i = 0; i < guns.Loops; ++i) {
    guns.Attack();
    co_await engine::Seconds(guns.Rate);
  }
  co_await Rest(GUNS);
  OwnerAnim->Trigger("GunClose");
  co_await Rest(GUNS);
}

}  // namespace ZD
