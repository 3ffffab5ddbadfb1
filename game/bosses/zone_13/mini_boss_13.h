// The rowing galley. It keeps each group for two attacks, and changes its phase the moment that it is hurt enough. In
// the last one its roof is blown off and shows the rowers, who abandon it when it falls.
#pragma once

#include "engine/time/tween.h"
#include "game/bosses/hp_phase_boss.h"

namespace ZD {

// A rower who jumps overboard and dives away, for good. One who faces left does so mirrored.
class MiniBoss13DiverJump : public engine::Component {
 public:
  std::vector<engine::Vec3> PatrolPath;  // of the jump, from where he sits
  engine::Curve jumpSpeedCurve;
  float timeWait = 1, timeJump = 1;
  engine::Vec2 divingMoveDir{1, 0};
  float divingMoveSpeed = 1;
  engine::Ref<engine::Animator> Anim;
  std::string idleStringTrigger = "Idle", jumpStringTrigger;

  void Play();

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  void ReversePath();
  engine::Waypoints GetPath() const;
  engine::Routine Jump(engine::Waypoints path);
  void JumpDone();

  bool moving = false;  // under water
};

class MiniBoss13 : public HpPhaseBoss {
 public:
  engine::Ref<engine::Animator> anim;
  std::string statusAnimString = "Status";  // its number that holds the phase
  engine::Ref<ComboFx> changePhaseComboFx;
  engine::Ref<engine::Object> FireGunGO;             // is lost in the last phase,
  engine::Ref<engine::Object> canoGaneObjectAction;  // and this drifts off
  std::vector<engine::Ref<MiniBoss13DiverJump>> rowingMans;

  MiniBoss13();
  void ChangePhase(int phase);
  void Stop() override;  // it can't be hit any more

  void Fields(engine::FieldList& f) override;

 private:
  int PhaseByHp() const override;
  void OnBossPartHpChanged(float hp, GameUnit& unit) override;
  void GoPhase3();
  void GetIndex();
  int Choose() override;
  engine::Routine PlaySkill() override;
  engine::Routine Dying() override;

  int served = 0;  // attacks since it last chose
};

}  // namespace ZD
