/*
 * Runs two things side by side: the attacks, in which roots and sapling start each other in turn,
 * and an endless cycle of opening and closing begun by LetStart. The cycle also starts the first
 * roots; from then on each skill, as it ends, raises the flag that lets PlaySkill start the other.
 */
#include "game/bosses/zone_23/mini_boss_23.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "game/bosses/zone_23/mini_boss_23_skills.h"

namespace ZD {

static const engine::Registered<MiniBoss23> registered;

void MiniBoss23::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f("useSkill2", useSkill2)("useSkill3", useSkill3)("timeOpen", timeOpen)("timeClose", timeClose);
  f("delaySkill1", delaySkill1)("numbUseSkill4", numbUseSkill4)("intervalSkill4", intervalSkill4);
  f.Required("Anim", Anim).Required("AnimShadow", AnimShadow).Required("skill2", skill2).Required("skill3", skill3);
  f.Required("colliderHpPart", colliderHpPart)("LetStart", &MiniBoss23::LetStart);
}

engine::Routine MiniBoss23::FirstAttack() {
  co_await SkillBoss::FirstAttack();
  co_await engine::Seconds(delaySkill1);
}

engine::Routine MiniBoss23::PlaySkill() {
  // This may start nothing, when neither skill is due; the attack then just waits for the next
  // report.
  if (!debugSkills) StartWhatIsDue();
  co_await UntilDone();
}

void MiniBoss23::StartWhatIsDue() {
  // Both conditions matter: the skill has to be due and the other one finished. The flag is
  // cleared before the start, so one request gives one attack.
  if (useSkill2 && skill3->attackDone) {
    useSkill2 = false;
    Attackers.at(ROOTS).Attack();
  } else if (useSkill3 && skill2->attackDone) {
    useSkill3 = false;
    Attackers.at(SAPLING).Attack();
  }
}

// --- Open and closed

engine::Routine MiniBoss23::IEChance() {
  co_await engine::Seconds(7);
  Attackers.at(ROOTS).Attack();
  while (true) {
    // Runs beside the open time and doesn't lengthen it. By default its three volleys are out
    // within the first half second.
    Run(IEAttack4());
    co_await engine::Seconds(timeOpen);
    Move("Close");
    Attackers.at(SEEDS).Attack();
    co_await engine::Seconds(0.5f);
    // Half a second after the closing starts, and it comes back one second after the opening
    // starts. By default the boss can be hit for 6.5 seconds and not for the next 7.
    colliderHpPart->SetEnabled(false);
    // With half of its hit points gone, 3 * 0.5 is cut to 1, which makes 3 + 2 = 5 rays.
    skill2->SendRays(RaysWhenShut());
    co_await engine::Seconds(timeClose);
    Move("Open");
    co_await engine::Seconds(1);
    colliderHpPart->SetEnabled(true);
  }
}

engine::Routine MiniBoss23::IEAttack4() {
  for (int volley = 0; volley < numbUseSkill4; ++volley) {
    Attackers.at(SEEDS).Attack();
    co_await engine::Seconds(intervalSkill4);
  }
}

void MiniBoss23::Move(const char* trigger) {
  Anim->Trigger(trigger);
  AnimShadow->Trigger(trigger);
}

}  // namespace ZD
