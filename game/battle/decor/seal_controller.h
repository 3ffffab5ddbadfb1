// A seal that dashes to the water, once, when something comes near.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
}

namespace ZD {

class BaseMover;
class GameUnit;
class GroundEnemy;

struct PosJumpSeal {
  engine::Vec3 posWorld;
  bool isJumpLeft = true;
  void Fields(engine::FieldList& f);
};

class SealController : public engine::Component {
 public:
  engine::Ref<GroundEnemy> unit;  // jumps from who is in its attack range
  engine::Ref<BaseMover> mover;
  engine::Ref<engine::Animator> anim;  // "MoveX", "MoveY", "JumpLeft", "JumpRight"
  engine::LayerMask layerDetect;
  std::vector<PosJumpSeal> listPosJump;
  float speedRun = 2, speedRunAnim = 2;  // times its own, while it dashes
  float speedBaseAnim = 1;
  bool isJumping = false;
  engine::Event<> OnJump;  // at the jump's start

  void Jump();
  void SetAnimationJump();
  void DestroySeal(float timeDestroy) { Run(Vanish(timeDestroy)); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { isJumping = false; }
  void OnStarted() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void JumpDone(GameUnit&);
  engine::Routine Vanish(float seconds);

  float time = 0;  // since it last looked round
  bool isJumpLeft = false;
};

}  // namespace ZD
