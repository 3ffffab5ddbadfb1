// Rolls a bomb along a short path. Then it rolls straight on, takes the path again, or bursts.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

class MovingBomb;

enum class EBombMoveType { LoopMoving, ContinuousMoving };

class BombMover : public engine::Component {
 public:
  engine::Ref<MovingBomb> Owner;  // on the same object unless said
  float moveSpeed = 0;
  EBombMoveType bombMoveType = EBombMoveType::ContinuousMoving;
  std::vector<engine::Vec3> Paths;  // from where it sets off
  bool destroyOnPathEnd = false;
  bool inTeam = false;  // its leader sets it off
  bool rotate = false;

  void Active();  // sets off unless it is in a team
  void RunPath();
  void Drift(engine::Vec2 way, float speed) {
    moveSpeed = speed;
    Paths = {way};
    RunPath();
  }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;
  void OnDisabled() override;

 private:
  void EndPath(engine::Vec3 lastLeg);
  engine::Vec2 dirVector;  // none until it rolls straight on
};

// Sets a group of bombs off on its leader's path. Each takes it from where it lies, so they keep their formation.
class BombMoverLeader : public engine::Component {
 public:
  engine::Ref<BombMover> thisMover;
  std::vector<engine::Ref<BombMover>> memberBomb;

  void Active();

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
