/*
 * Runs a boss built of cabins stacked on a shaft. As each of the first three groups falls, attacks
 * stop, the shaft hops and comes down so that the next cabin takes the fallen one's place, and the
 * next collider opens after a delay. The third fall leads into phase 2, where falling health wakes
 * the shock towers.
 */
#include "game/bosses/zone_20/boss_20.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

static const engine::Registered<Boss20> registered;

constexpr int CABINS = 3;  // that fall before the last one opens

void ActiveShockTower::Fields(engine::FieldList& f) { f("activeHpPercent", activeHpPercent).Required("tower", tower); }

void Boss20::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f.Required("trucChinh", trucChinh).Required("cabin1", cabin1);
  f.Required("cabin2", cabin2).Required("cabin3", cabin3).Required("cabin4", cabin4);
  f("timeMoveDown", timeMoveDown)("distanceJump", distanceJump);
  f("jumpCurve", jumpCurve)("timeDelayCollider", timeDelayCollider);
  f.Required("part2Collider", part2Collider).Required("part3Collider", part3Collider);
  f.Required("part4Collider", part4Collider).Required("part5Collider", part5Collider);
  f.Required("lazerGunRenderer", lazerGunRenderer).Required("coverAnim", coverAnim);
  f("openTrigger", openTrigger)("activeShockTowers", activeShockTowers);
}

// A tree that begins anew doesn't wait for its last attack.
bool Boss20::TakeRequest() {
  EndAttack();
  return true;
}

void Boss20::Stop() {
  // Skills of both phases are stopped, whichever is running. A request is closed and the boss
  // paused only if one is open; IEAactivePart or GoPhase2 resumes it.
  for (const int phase : {1, 2})
    for (const int group : SkillsOf(phase))
      for (const auto& part : Attackers.at(group).Parts)
        if (part->Skill) part->Skill->Stop();
  if (!IsAsked()) return;
  EndAttack();
  Pause();
}

void Boss20::OnGroupFell(int count) {
  if (count > CABINS) return part5Collider->SetEnabled(true);
  Stop();
  Run(IEAactivePart(count));
}

engine::Routine Boss20::IEAactivePart(int fallen) {
  engine::Object& next = *(fallen == 1 ? cabin2 : fallen == 2 ? cabin3 : cabin4);
  engine::Transform& shaft = trucChinh->transform;
  cabin1->SetActive(false);
  const engine::Vec3 top = shaft.Position() + engine::Vec3(0, distanceJump);
  // Shifts the shaft by the gap between the two cabins: with cabin1 at height 0 and the next at 3,
  // it lands 3 lower.
  const engine::Vec3 landing = shaft.Position() + cabin1->transform.Position() - next.transform.Position();
  co_await MoveAlong(shaft, {top, landing}, engine::EPath::Straight, timeMoveDown).Ease(jumpCurve);
  if (fallen < CABINS) {
    cabin1->SetActive(true);
    next.SetActive(false);
    // Attacks go on from the landing, while the new part stays covered for timeDelayCollider.
    Resume();
  }
  co_await engine::Seconds(timeDelayCollider);
  (fallen == 1 ? part2Collider : fallen == 2 ? part3Collider : part4Collider)->SetEnabled(true);
  if (fallen == CABINS) GoPhase2();
}

void Boss20::GoPhase2() {
  GoPhase(2);
  lastPartHp = BossCurrentHp();
  lazerGunRenderer->sorting.layer = engine::SortingLayer("Bullet");
  coverAnim->Trigger(openTrigger);
  Resume();
}

void Boss20::OnBossPartHpChanged(float hp, GameUnit& unit) {
  SkillBoss::OnBossPartHpChanged(hp, unit);
  if (currentPhase != 2) return;
  // The percent is a fraction of the health at the start of phase 2: 0.5 of 1000 wakes a tower at
  // 500 or less. One tower wakes for each change of health, so a blow that passes two marks leaves
  // the second for the next change.
  const auto due = std::ranges::find_if(activeShockTowers, [this](const ActiveShockTower& waiting) {
    return BossCurrentHp() <= lastPartHp * waiting.activeHpPercent;
  });
  if (due == activeShockTowers.end()) return;
  due->tower->SetActive(true);
  activeShockTowers.erase(due);
}

}  // namespace ZD
