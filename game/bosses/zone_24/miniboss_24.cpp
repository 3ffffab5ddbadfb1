#include "game/bosses/zone_24/miniboss_24.h"

#include "game/bosses/zone_24/miniboss_24_skills.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<Miniboss24> registered;

Miniboss24::Miniboss24() {
  percent = 0.6f;
  DeathCount = 1;
}

void Miniboss24::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f("spamSkill", spamSkill)("timeShootPhase1", timeShootPhase1)("timeShootPhase2", timeShootPhase2);
  f.Required("skill1", skill1).Required("skill2", skill2).Required("skill3", skill3).Required("Xac", Xac);
  f("numberAddZombiePhase2", numberAddZombiePhase2)("AddTimeAttackSkill3Phase2", AddTimeAttackSkill3Phase2);
  f("SunIntervalSkill2Phase2", SunIntervalSkill2Phase2)("speedBulletSkill3Phase2", speedBulletSkill3Phase2);
}

engine::Routine Miniboss24::FirstAttack() {
  constexpr int TRAINS = 4;
  for (const int group : spamSkill) Attackers.at(group).Attack();
  Attackers.at(TRAINS).Attack();
  co_return;
}

// When the phase changes during the first pause, the group starts twice.
engine::Routine Miniboss24::PlaySkill() {
  if (currentPhase == 1) {
    co_await engine::Seconds(timeShootPhase1);
    Attackers.at(AttackIndex).Attack();
  }
  if (currentPhase == 2) {
    co_await engine::Seconds(timeShootPhase2);
    Attackers.at(AttackIndex).Attack();
  }
  co_await UntilDone();
}

void Miniboss24::OnPhase(int /*phase*/) {
  skill1->gates.numbZombie += numberAddZombiePhase2;
  skill2->interval -= SunIntervalSkill2Phase2;
  skill3->timeAttack += static_cast<float>(AddTimeAttackSkill3Phase2);
  skill3->bulletTimeAlive += 2;
  skill3->BulletSpeed += speedBulletSkill3Phase2;
}

void Miniboss24::Die() {
  if (died) return;
  SkillBoss::Die();
  for (const auto& shown : setNullObject) shown->SetActive(false);
  Utils::Spawn(*Xac, transform.Position());
}

}  // namespace ZD
