// A gunner behind a window. It opens when the target comes before it, and only then he shoots and can be hit; it closes
// when the target has been away for a while.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace engine {
class Collider;
}

namespace ZD {

class WindowEnemyAttackSkill : public CommonWeaponSkill {
 public:
  engine::Ref<engine::Collider> attackCollider;
  engine::Ref<engine::Object> Gun;    // seen while it is open
  std::string animActiveBoolTrigger;  // the number of `Anim` that opens it
  float animActiveDelay = 0.5f;       // seconds to open and to close
  engine::Ref<engine::Animator> gunAnim;
  std::string gunAnimAttackTrigger;
  float animAttackDelay = 0.2f;             // from there to the shot
  float aliveDelay = 2;                     // without a target, until it closes
  bool canDeactive = true;                  // else it stays open
  float detectRange = 3, detectAngle = 15;  // to both sides
  float angleDynamic = 0;                   // where it looks, clockwise from up
  float attackDelay = 2;

  void GoActive();       // opens it
  void Play() override;  // from now on he watches
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  virtual bool IsOnFireCondition() const;

 private:
  engine::Routine Swing(bool open);
  engine::Routine Shoot();
  void Settle();

  struct Life {
    bool started = false, actived = false;  // the second: open, or opening
    float t = 0, tAlive = 0;                // since the last shot, and since he last saw the target
    engine::RoutineHandle busy;             // with a swing or a shot
  };
  Life life;
};

}  // namespace ZD
