/*
 * Shows one of two fighters at a time: the turret as long as it can attack, and after that the
 * soldier in the hatch. Choices offers a single attack, and Perform hides the other group and bars
 * hits on it before the attack's routine is returned. The turret sweeps there and back, while the
 * soldier rises, fires after a warning and sinks again.
 */
#include "game/bosses/zone_02/miniboss_bunker.h"

#include "engine/anim/animator.h"
#include "engine/time/tween.h"

namespace ZD {

static const engine::Registered<MinibossBunker> registered;

constexpr float RISE = 0.37f, RISE_TIME = 0.4f;

void MinibossBunker::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f("OwnerAnim", OwnerAnim)("BotTopAnim", BotTopAnim)("attack2Transform", attack2Transform);
  f("soldierTransform", soldierTransform)("gunOfSolider", gunOfSolider)("rotateSpeed", rotateSpeed);
}

void MinibossBunker::OnStarted() {
  TimedBoss::OnStarted();
  // Raise counts both its heights from this one, so it has to be read while he is still down.
  lowY = soldierTransform->transform.LocalPosition().y;
  Present(SOLDIER, false);
  gunOfSolider->SetActive(false);
}

std::vector<TimedBoss::Choice> MinibossBunker::Choices() const {
  const int group = CanAttack(TURRET) ? TURRET : SOLDIER;
  return {{group, {group}}};
}

engine::Routine MinibossBunker::Perform(int attack) {
  Present(attack == TURRET ? SOLDIER : TURRET, false);
  Present(attack, true);
  return attack == TURRET ? SweepAndBack() : FireFromHatch();
}

void MinibossBunker::Present(int group, bool shown) {
  Attackers.at(group).Show(shown);
  Attackers.at(group).SetCanHit(shown);
}

engine::Routine MinibossBunker::SweepAndBack() {
  co_await engine::Seconds(1);
  for (const float degrees : {-rotateSpeed, rotateSpeed}) {
    // Each sweep is split evenly over the volleys: a rotateSpeed of 90 and 9 loops give steps of
    // -10, then of 10, so the second undoes the first. Loops must not be 0.
    const float step = degrees / static_cast<float>(Attackers.at(TURRET).Loops);
    if (!co_await TurningVolleys(TURRET, attack2Transform, step)) co_return;
    co_await engine::Seconds(0.5f);
  }
  co_await Rest(TURRET);
}

void MinibossBunker::Raise(bool up) {
  engine::MoveLocalYTo(soldierTransform->transform, lowY + (up ? RISE : 0), RISE_TIME).Ease(engine::EEase::Linear);
}

engine::Routine MinibossBunker::FireFromHatch() {
  BossAttacker& soldier = Attackers.at(SOLDIER);
  BotTopAnim->Trigger("Open");
  soldierTransform->SetActive(true);
  co_await engine::Seconds(0.1f);
  Raise(true);
  co_await engine::Seconds(RISE_TIME);
  gunOfSolider->SetActive(true);
  co_await engine::Seconds(0.5f);
  // The warning lasts a second before each shot, and Rate is added after it: 3 loops at a Rate of
  // 0.5 take 4.5 seconds.
  for (int i = 0; i < soldier.Loops; ++i) {
    soldier.Warning(true);
    co_await engine::Seconds(1);
    soldier.Warning(false);
    soldier.Attack();
    co_await engine::Seconds(soldier.Rate);
  }
  co_await Rest(SOLDIER);
  gunOfSolider->SetActive(false);
  Raise(false);
  BotTopAnim->Trigger("Close");
}

}  // namespace ZD
