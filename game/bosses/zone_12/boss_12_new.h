// A drift car with a crossbow on its roof. It slides past with its side guns firing, spins on the spot, swings round a
// hook, or backs away and shoots fire. Only its body can be hit.
#pragma once

#include "game/bosses/spot_spin.h"
#include "game/bosses/timed_boss.h"

namespace engine {
class Animator;
}

namespace ZD {

class Boss12FireArrowWeapon;
class CircleDriftSkill;
class GoreDriftSkill;

class Boss_12_new : public TimedBoss {
 public:
  static constexpr int ATTACK_DRIFT = 0, ATTACK_ROTATE = 1, ATTACK_FIRE_DRIFT = 2, ATTACK_ARROW = 3;
  static constexpr int BODY = 0, DRIFT_GUNS = 1, SPIN_GUNS = 2, HOOK = 3, BOW = 4;  // groups

  engine::Ref<engine::Object> MainGun;  // its bottom fires
  engine::Ref<engine::Animator> BodyAnim;
  engine::Ref<GoreDriftSkill> goreSkill;
  engine::Ref<CircleDriftSkill> circleSkill;
  engine::Ref<Boss12FireArrowWeapon> fireArrow;

  SpotSpin spin;

  Boss_12_new() { DeathCount = 1; }
  void StartAttackGunDrift();
  void EndAttackGunDrift();
  void CantShotBoss(bool status) { Attackers.at(BODY).SetCanHit(status); }  // true lets it be hit
  void StopAttackCoroutine();
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  std::vector<Choice> Choices() const override;
  engine::Routine IEAttack(int level) override;
  engine::Routine Perform(int attack) override;
  void ReallyDie() override;

  engine::Routine PlayGroup(int group, std::function<bool()> isOver);
  engine::Routine QuayVong();
  engine::Routine FireBeside(int group);

  engine::RoutineHandle gunDrift;
  engine::Tween turn;  // of the spin
};

}  // namespace ZD
