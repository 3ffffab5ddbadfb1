/*
 * A single routine carries the whole skill. It sets the owner's own speed to zero, fires the
 * animation trigger, waits, sets chaseSpeed and calls Complete before the first heal. The ticks
 * follow in that same routine, so completing doesn't end them, while Stop does.
 */
#include "game/enemy/ai/skills/tetoris_skill.h"

#include "engine/anim/animator.h"
#include "game/battle/effects/pool_manager.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"
#include "game/units/strikes/slowdown.h"

namespace ZD {

static const engine::Registered<TetorisSkill> registered;

void TetorisSkill::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("anim", anim)("animTrigger", animTrigger)("animDelay", animDelay)("chaseSpeed", chaseSpeed);
  f("healingValue", healingValue)("totalTimeHeal", totalTimeHeal)("healInterval", healInterval);
  f("healFx", healFx)("showText", showText);
}

engine::Routine TetorisSkill::IEHealing() {
  Slowdown::SetOwnSpeed(*Owner->Mover, 0);
  anim->Trigger(animTrigger);
  co_await engine::Seconds(animDelay);
  Slowdown::SetOwnSpeed(*Owner->Mover, chaseSpeed);
  Complete();
  for (int i = 0; i < totalTimeHeal; ++i) {
    // The total is split evenly: 0.5 over 5 ticks gives a tenth of HP() each time.
    Heal(healingValue / static_cast<float>(totalTimeHeal) * Owner->HP());
    co_await engine::Seconds(healInterval);
  }
}

void TetorisSkill::Heal(float amount) {
  if (showText && PoolManager::Instance) PoolManager::Instance->ShowTextBattleEnemy(amount, true, transform.Position());
  if (healFx) Utils::Spawn(*healFx, transform.Position());
  Owner->AddCurrentHp(amount);
}

void TetorisSkill::Stop() {
  // Without this the routine could still set chaseSpeed or heal once the table's speed is back.
  StopRoutines();
  Slowdown::SetOwnSpeed(*Owner->Mover, Owner->stats->MoveSpeed);
}

}  // namespace ZD
