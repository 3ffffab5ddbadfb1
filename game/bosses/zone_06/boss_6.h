// A harvester. At first it sweeps its main gun across the vehicle, and charges. Once that gun is gone it brings out a
// circle gun and four saws, and mows a round of fire about the vehicle. Its reel is thrown once, when its template asks
// for that.
#pragma once

#include "engine/time/tween.h"
#include "game/bosses/timed_boss.h"

namespace ZD {

class CommonWeaponSkill;
class GorePositionSkill;
class SpawnFlameSkill;

class Boss6 : public TimedBoss {
 public:
  static constexpr int SWEEP = 0, CIRCLE = 1, SAWS = 2, CHARGE = 3, REEL = 4, FIRE_RUN = 5;  // attacks and their groups

  engine::Ref<engine::Animator> BossAnim, CircleGunAnim, RollShortAnim;
  engine::Ref<GorePositionSkill> goreSkill;
  engine::Ref<SpawnFlameSkill> moveSkill;
  engine::Ref<engine::Object> field;     // its rounds of fire lie about this, which goes up and down with the target
  engine::Ref<CommonWeaponSkill> chaff;  // flies out to both sides of a charge
  std::vector<engine::Ref<engine::Object>> listSawAnim;  // their mounts, which slide out along x
  engine::Ref<engine::Object> MainGun;                   // its barrel points down
  bool attack2or3delay1time = true;                      // the first of the new weapons sits out one draw
  bool attack4shoot1time = false;                        // the reel is next
  float angleRotate = 180;                               // of a sweep
  int numOfWave = 3;                                     // sweeps
  float rateBetweenSaw = 0.5f;

  // For the events of its template. Each charge must end in EndGore.
  void BlowChaff() { Run(Blow()); }
  void EndGore() { slam = Run(Slam()); }
  void Skill_4_and_5_activate_trigger() { attack4shoot1time = true; }
  void Phase1Die() { Attackers.at(CHARGE).Parts.at(0)->Die(); }
  void StopAttackCoroutine();

  void FindAttackIndex() override;
  std::vector<int> PossibleAttacks() const override;
  void Init() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  engine::Routine Perform(int attack) override;
  void OnGroupFell(int count) override;
  engine::Routine Dying() override;

 private:
  std::vector<int> Candidates();
  engine::Routine FaceTarget();
  engine::Routine Sweep();
  void MainGunReturnDirection();
  engine::Routine FireCircleGun();
  engine::Routine ThrowSaws();
  engine::Routine ThrowPair(int first, int second);
  engine::Routine Charge();
  engine::Routine Blow();
  engine::Routine Slam();
  void Reach(bool far);
  engine::Routine ThrowReel();
  engine::Routine LayFire();

  engine::RoutineHandle slam, gunReturn;
  engine::Tween sweep;
  engine::Vec2 home;
};

}  // namespace ZD
