/*
 * Runs minibosses whose attack is one group, started and then waited out with its Rest. IEAttack
 * takes the group from SelectSkill when level is below 0, and from level itself otherwise; only a
 * pick of its own lets JoinAttack add to it. The kinds differ in how they pick, in the list they
 * draw from and in what joins the attack.
 */
#include "game/bosses/resting_miniboss.h"

namespace ZD {

static const engine::Registered<Miniboss16> registeredGiant;
static const engine::Registered<Miniboss18> registeredKeep;
static const engine::Registered<Miniboss17> registeredFrog;

void RestingMiniboss::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f("debugSkils", debugSkils)("TestId", TestId)("ComboFxDie", &RestingMiniboss::ComboFxDie);
}

void RestingMiniboss::OnFrame() {
  BossFrame::OnFrame();
  if (transform.Angle() != 0) transform.SetAngle(0);
}

engine::Routine RestingMiniboss::IEAttack(int level) {
  if (level < 0) SelectSkill();
  // A level that is asked for leaves AttackIndex as it was. A group below 0 means no attack, and
  // must not reach Attackers.
  const int group = level < 0 ? AttackIndex : level;
  if (group < 0) co_return;
  Attackers.at(group).Attack();
  if (level < 0) JoinAttack();
  co_await Rest(group);
}

void RestingMiniboss::Stop() {
  StopSkills();
  BossFrame::Stop();
}

void RestingMiniboss::ComboFxDie() {
  if (comboFx) FallApart();
}

int Miniboss16::Pick() {
  // It flips before it is read and starts false, so the picks run 1, 2, 1, 2.
  checkPart = !checkPart;
  return checkPart ? 1 : 2;
}

void Miniboss17::Fields(engine::FieldList& f) {
  RestingMiniboss::Fields(f);
  f("NumSkill", NumSkill)("ConfigNumPartDie", DeathCount);
}

std::vector<int> Miniboss17::PossibleAttacks() const {
  std::vector<int> groups;
  for (int group = 0; group < NumSkill; ++group) groups.push_back(group);
  return groups;
}

void Miniboss18::Fields(engine::FieldList& f) {
  Miniboss17::Fields(f);
  f("ConfigHPPercent", ConfigHPPercent)("SkillIndependence", SkillIndependence);
}

std::vector<int> Miniboss18::PossibleAttacks() const {
  std::vector<int> groups = Miniboss17::PossibleAttacks();
  // With the defaults the list is 0, 1, 2 and holds no 4; this counts once NumSkill is greater
  // than SkillIndependence.
  std::erase(groups, SkillIndependence);
  return groups;
}

void Miniboss18::JoinAttack() {
  // The count runs in phase 1 too. Wounded at a count of 7, the boss has the group join at 10.
  if (currentPhase == 2 && checkPlay % 5 == 0) Attackers.at(SkillIndependence).Attack();
  checkPlay = (checkPlay + 1) % 101;
}

void Miniboss18::OnBossPartHpChanged(float hp, GameUnit& unit) {
  Miniboss17::OnBossPartHpChanged(hp, unit);
  // Nothing here sets the phase back, so regained hit points don't end it.
  if (BossCurrentHp() < BossHp() * ConfigHPPercent) currentPhase = 2;
}

}  // namespace ZD
