// Where the captain of the tin soldiers goes: from flank to flank of the vehicle while he shoots, then behind cover
// while the troops that he called fight.
#pragma once

#include <vector>

#include "engine/physics/layers.h"
#include "game/units/ground_enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

class CaptainSummonerAimingController : public engine::Component {
 public:
  float moveSpeedOnFire = 4;
  float warningTime = 2, timeAttack = 3;  // seconds before the shots, and of shooting
  float deltaX = 2, deltaY = 3;           // from the target to the flanks
  std::vector<engine::Vec3> lsHidePos;    // hiding places
  engine::LayerMask maskBlock;            // what one can hide behind
  engine::Ref<engine::Animator> Anim;
  std::string startRest = "Rest", endRest = "Idle";

  bool attackDone = false;  // the shooting is over
  bool hideDone = false;    // he has reached his cover; cleared, he gets up
  engine::Vec3 posToGo, hidePos;

  void StartAttack();
  void StartHide();
  engine::Vec3 GetPosToMove() const;  // the farther flank
  engine::Vec3 GetHidePos() const;    // the nearest place out of the target's sight

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  engine::Routine Attack();
  engine::Routine Rest();
  void ChangeFlank() { posToGo = GetPosToMove(); }
  void OnHidden();

  engine::Ref<GroundEnemy> unit;
  engine::Ref<BaseMover> mover;
};

}  // namespace ZD
