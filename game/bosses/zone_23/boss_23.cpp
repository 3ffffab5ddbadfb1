/*
 * Decides which skills the boss starts in each of its three phases and how they overlap. PlaySkill
 * launches the phase's routine beside itself and waits only for a report, so a routine may still
 * run when the next attack launches it again. The flags sowsBulbs, isFanning, firesCorn and
 * Skill4's attackDone keep such a second run from doubling what is under way.
 */
#include "game/bosses/zone_23/boss_23.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/bosses/zone_23/boss_23_crops.h"
#include "game/bosses/zone_23/boss_23_hands.h"

namespace ZD {

static const engine::Registered<Boss23> registered;

void Boss23::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f.Required("AnimHandLeft", AnimHandLeft).Required("AnimHandRight", AnimHandRight).Required("AnimHoa", AnimHoa);
  f.Required("Skill1", Skill1).Required("Skill2", Skill2).Required("Skill3", Skill3).Required("Skill4", Skill4);
  f("intervalPhase2", intervalPhase2)("intervalThorn", intervalThorn);
}

// --- Attacks

engine::Routine Boss23::PlaySkill() {
  if (debugSkills)
    Start(TestId);
  else
    Run(currentPhase == 1 ? IEPhase1() : currentPhase == 2 ? IEPhase2() : IEPhase3());
  co_await UntilDone();
}

engine::Routine Boss23::IEPhase1() {
  Start(THROW);
  co_await engine::Seconds(2.5f);
  Start(FAN);
}

engine::Routine Boss23::IEPhase2() {
  if (!std::exchange(sowsBulbs, true)) Start(BULBS);
  if (std::exchange(isFanning, true)) co_return;
  // The upper bound is excluded: 3, 4 or 5 fans. At the default interval one takes 1 + 0.6 + 1 =
  // 2.6 seconds.
  for (int fans = engine::RandomInt(3, 6); fans > 0; --fans) {
    co_await engine::Seconds(intervalPhase2);
    (Skill2->handLeft ? AnimHandLeft : AnimHandRight)->Play("Attack_2");
    co_await engine::Seconds(0.6f);
    Start(FAN);
    co_await engine::Seconds(intervalPhase2);
  }
  Start(THROW);
  co_await engine::Seconds(1);
  isFanning = false;
}

engine::Routine Boss23::IEPhase3() {
  if (!firesCorn) {
    co_await engine::Seconds(2);
    // Asked again after the pause, because two attacks may both have been waiting here and only
    // one may start the corn.
    if (!std::exchange(firesCorn, true)) Start(CORN);
  }
  if (std::exchange(Skill4->attackDone, true)) co_return;
  Start(THORNS);
  // Throws come from the hand that isn't in the ground. Skill4 changes its own hand only at the
  // end of its attack.
  Skill1->handLeft = !Skill4->handLeft;
  // With the default 25 seconds the throws come at 6.25 and 18.75, and the round is over at 25.
  for (const float share : {0.25f, 0.5f}) {
    co_await engine::Seconds(intervalThorn * share);
    Start(THROW);
  }
  co_await engine::Seconds(intervalThorn * 0.25f);
  Skill4->attackDone = false;
}

// --- Phases

// What its skills have begun goes on: only its death ends that.
void Boss23::Stop() {
  if (!IsAsked()) return;
  EndAttack();
  Pause();
}

void Boss23::OnGroupFell(int count) {
  Stop();
  GoPhase(count + 1);
}

void Boss23::OnPhase(int phase) {
  Skill1->phase2 = phase == 2;
  if (phase == 2) {
    // Nothing here sets it back, so no more cars are thrown in the last phase either.
    Skill1->randomPrefabsMin = DropCarSkill::MOTORBIKE;
    Skill2->numbSpace = 15;
  } else {
    // The seedbed reads this only between rounds, so an open one still sends out its remaining
    // bulbs.
    Skill3->canUseSkill = false;
    AnimHoa->Trigger("Open");
  }
  Resume();
}

}  // namespace ZD
