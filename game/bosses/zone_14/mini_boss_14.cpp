/*
 * Passes each change of a part's hit points to the base, then starts phase two once the total is
 * below the configured share.
 */
#include "game/bosses/zone_14/mini_boss_14.h"

namespace ZD {

static const engine::Registered<MiniBoss14> registered;

void MiniBoss14::Fields(engine::FieldList& f) {
  TwoPartBoss::Fields(f);
  f("selectSkill", selectSkill)("phaseHpConfig", phaseHpConfig);
}

void MiniBoss14::OnBossPartHpChanged(float hp, GameUnit& unit) {
  TwoPartBoss::OnBossPartHpChanged(hp, unit);
  if (BossCurrentHp() < BossHp() * phaseHpConfig) GoPhase(2);
}

}  // namespace ZD
