#include "game/bosses/zone_14/mini_boss_14.h"

#include "game/battle/effects/combo_fx.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<MiniBoss14> registered;

void MiniBoss14::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f("backPartComboFx", backPartComboFx)("selectSkill", selectSkill)("phaseHpConfig", phaseHpConfig);
  f("phase1AttackIndex", phase1AttackIndex)("phase2AttackIndex", phase2AttackIndex);
}

std::vector<int> MiniBoss14::PossibleAttacks() const {
  return currentPhase == 1 ? phase1AttackIndex : phase2AttackIndex;
}

int MiniBoss14::Choose() {
  const std::vector<int> groups = PossibleAttacks();
  return groups.empty() || (!selectSkill && AttackIndex >= 0) ? AttackIndex : Utils::Random(groups);
}

engine::Routine MiniBoss14::PlaySkill() {
  Attackers.at(AttackIndex).Attack();
  co_await Rest(AttackIndex);
}

void MiniBoss14::OnBossPartHpChanged(float hp, GameUnit& unit) {
  SkillBoss::OnBossPartHpChanged(hp, unit);
  if (BossCurrentHp() < BossHp() * phaseHpConfig) GoPhase(2);
}

void MiniBoss14::Stop() {
  StopSkills();
  Idle();
}

engine::Routine MiniBoss14::Dying() {
  if (backPartComboFx) backPartComboFx->PlayAnimationEffects();
  return SkillBoss::Dying();
}

}  // namespace ZD
