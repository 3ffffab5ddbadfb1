/*
 * Runs a boss that lets one group of skills attack at a time and moves through phases with other
 * lists of groups. IEAttack makes the first attack's preparations once, sets AttackIndex by choice
 * or by request, and hands over to PlaySkill, which waits in UntilDone. Loss of hit points leads
 * to GoPhase, and the next choice then reads the new phase's list. Stop ends an attack in
 * progress, and StartOver sets the boss going again.
 */
#include "game/bosses/skill_boss.h"

#include <algorithm>
#include <utility>

#include "engine/ai/behaviour_tree.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<SkillBoss> registered;

void SkillBoss::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f("currentPhase", currentPhase)("phase1AttackSkillIndex", phase1AttackSkillIndex);
  f("phase2AttackSkillIndex", phase2AttackSkillIndex)("phase3AttackSkillIndex", phase3AttackSkillIndex);
  f("spawnSkillIndex", spawnSkillIndex)("percent", percent)("debugSkills", debugSkills)("TestId", TestId);
}

// --- Attacks

engine::Routine SkillBoss::IEAttack(int level) {
  // The flag is set before FirstAttack runs, so even an interrupted first attack doesn't start the
  // spawn groups twice.
  if (!std::exchange(actived, true)) co_await FirstAttack();
  // A report left over from earlier would end the new attack at once.
  attackDone = false;
  if (level < 0)
    SelectSkill();
  else
    AttackIndex = level;
  if (AttackIndex >= 0) co_await PlaySkill();
  attackDone = false;
}

engine::Routine SkillBoss::FirstAttack() {
  for (const int group : spawnSkillIndex) Attackers.at(group).Attack();
  co_return;
}

engine::Routine SkillBoss::PlaySkill() {
  Attackers.at(AttackIndex).Attack();
  co_await UntilDone(AttackIndex);
}

engine::Routine SkillBoss::UntilDone(int group) {
  // Without a group only a report ends the wait. With one, its fall does too, since a fallen group
  // may never report.
  co_await engine::Until([this, group] { return attackDone || (group >= 0 && !CanAttack(group)); });
}

void SkillBoss::Stop() {
  // Spawn groups are passed over, because they start only once and nothing here would start them
  // again.
  for (int group = 0; group < static_cast<int>(Attackers.size()); ++group)
    if (std::ranges::count(spawnSkillIndex, group) == 0) Attackers[group].StopSkills();
  if (!IsAsked()) return;
  EndAttack();
  if (PausesWhenStopped()) Pause();
}

void SkillBoss::StartOver() {
  if (HasFallen()) return;
  BossFrame::Resume();
  if (engine::BehaviourTree* mind = Mind()) mind->Restart();
}

// --- The choice

void SkillBoss::SelectSkill() { AttackIndex = debugSkills ? TestId : Choose(); }

const std::vector<int>& SkillBoss::SkillsOf(int phase) const {
  if (phase >= 3 && !phase3AttackSkillIndex.empty()) return phase3AttackSkillIndex;
  if (phase >= 2 && !phase2AttackSkillIndex.empty()) return phase2AttackSkillIndex;
  return phase1AttackSkillIndex;
}

int SkillBoss::DrawAnother(std::vector<int> groups) {
  if (groups.empty()) return -1;
  // If the last group was the only one, lastIndex stays and is drawn again. It begins at 0, so a
  // first draw from 0 and 1 gives 1.
  std::erase(groups, lastIndex);
  if (!groups.empty()) lastIndex = Utils::Random(groups);
  return lastIndex;
}

// --- Phases

void SkillBoss::GoPhase(int phase) {
  // Phases only go up, so OnPhase runs once for a phase however often hits ask for it. A jump from
  // 1 to 3 tells of 3 alone.
  if (phase <= currentPhase) return;
  currentPhase = phase;
  OnPhase(phase);
}

void SkillBoss::OnBossPartHpChanged(float hp, GameUnit& unit) {
  BossFrame::OnBossPartHpChanged(hp, unit);
  if (percent > 0 && HpShare() <= percent) GoPhase(2);
}

}  // namespace ZD
