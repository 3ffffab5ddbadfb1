/*
 * Draws an attack group for the current phase and plays it. Tail fire goes through the base class,
 * while both kinds of bomb attack go through BombRun, which starts the skill and waits for it to
 * end.
 */
#include "game/bosses/zone_12/mini_boss_12.h"

#include <utility>

#include "engine/anim/animator.h"
#include "game/enemy/ai/skills/runs/bomb_run_skills.h"

namespace ZD {

static const engine::Registered<MiniBoss12> registered;

MiniBoss12::MiniBoss12() {
  phase1AttackSkillIndex = {BOMB_PATH, TAIL_FIRE, BOMB_RUSH};
  phase2AttackSkillIndex = {BOMB_PATH + 1, TAIL_FIRE + 1, BOMB_RUSH + 1};
  phase3HpConfig = 0;
  lastIndex = -1;
}

void MiniBoss12::Fields(engine::FieldList& f) {
  HpPhaseBoss::Fields(f);
  f.Required("anim", anim);
}

// Neither of the last two, as long as there is a third.
int MiniBoss12::DrawGroup() {
  std::vector<int> groups = PhaseSkills();
  // Takes the older index out and moves lastIndex into its place. After 0 and then 2, it bars 0
  // here and leaves 2 to DrawAnother.
  const int barred = std::exchange(beforeLast, lastIndex);
  if (groups.size() > 2) std::erase(groups, barred);
  return DrawAnother(std::move(groups));
}

engine::Routine MiniBoss12::PlaySkill() {
  return AttackIndex == TAIL_FIRE || AttackIndex == TAIL_FIRE + 1 ? HpPhaseBoss::PlaySkill() : BombRun(AttackIndex);
}

engine::Routine MiniBoss12::BombRun(int group) {
  BossAttacker& bombs = Attackers.at(group);
  const engine::Ref<BombRunSkill> run = dynamic_cast<BombRunSkill*>(bombs.Parts.at(0)->Skill.Get());
  anim->Trigger(group < TAIL_FIRE ? "Skill1" : "Skill3");
  bombs.Active(true);
  if (!bombs.CanAttack() || !run) co_return;
  bombs.Attack();
  // Reading the flag also clears it, so that it cannot end the next run at once. A skill that
  // stops without raising it ends the wait too.
  co_await engine::Until([run] { return std::exchange(run->bombPathEnd, false) || !run->IsPlaying(); });
  anim->Trigger("SkillEnd");
  bombs.Active(false);
  co_await Rest(group);
  anim->Trigger("SkillEnd");
}

}  // namespace ZD
