// Where the captain of the tin soldiers goes: from flank to flank of the vehicle while he shoots, then behind cover
// while the troops that he called fight.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "game/units/ground_enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

class Weapon;

class CaptainSummonerAimingController : public engine::Component {
 public:
  engine::Ref<engine::Object> gunTransform;  // holds both guns
  std::vector<engine::Ref<Weapon>> guns;
  float moveSpeedOnFire = 4;
  float warningTime = 2, timeAttack = 3;  // seconds before the shots, and of shooting
  float deltaX = 2, deltaY = 3;           // from the target to the flanks
  std::vector<engine::Vec3> lsHidePos;    // hiding places
  engine::LayerMask maskBlock;            // what one can hide behind
  engine::Ref<engine::Animator> Anim;
  std::string startRest = "Rest", endRest = "Idle";
  std::string S_DIRECTION = "Direction";
  float spawnTime = 1;     // seconds that his call for troops takes
  bool spawnDone = false;  // they have come

  bool attackDone = false;  // the shooting is over
  bool hideDone = false;    // he has reached his cover; cleared, he gets up
  engine::Vec3 posToGo, hidePos;

  void StartAttack();
  void StartHide();
  engine::Vec3 GetPosToMove() const;  // the farther flank
  engine::Vec3 GetHidePos() const;    // the nearest place out of the target's sight
  engine::Vec3 GetClosetPos(const std::vector<engine::Vec3>& places) const;
  void SetFront();
  void SetBack();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  engine::Routine Attack();
  engine::Routine Rest();
  void ChangeFlank() { posToGo = GetPosToMove(); }
  void EndAttack();
  void OnHidden();

  engine::Ref<GroundEnemy> unit;
  engine::Ref<BaseMover> mover;
  engine::RoutineHandle window;
  std::optional<float> savedSpeed;  // while he attacks
};

}  // namespace ZD
