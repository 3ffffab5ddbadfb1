// How the ship's crew climbs, and how it goes overboard.
#pragma once

#include "engine/time/tween.h"
#include "game/units/enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

// Climbs to another rung, with the gun put away.
class MovingRandomInPathQuorr : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Object>> PatrolPath;  // the ladder's two ends
  int RangeRandom = 10;                                 // rungs; none lies at the second end
  float timeMove = 0, SpeedMoving = 2;
  engine::Ref<engine::Animator> anim;
  engine::Ref<engine::Object> Gun;

  void MoveRandom();
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Move();
  engine::Vec3 Rung() const;  // it sails with the ship
  int tempPos = 0;
};

class MiniBoss15LadderChild;

// A rope ladder whose pieces trail behind the ship.
class MiniBoss15LadderController : public engine::Component {
 public:
  engine::Ref<engine::Object> Target, TargetHidden;
  std::vector<engine::Ref<MiniBoss15LadderChild>> ChildLadder;
  float speedTemp = 1, speed = 0.1f;  // shares of the way in a frame: its own, and its pieces'
  float speedHide = 1, timeHidden = 1;

  void SetUpHidden();  // hauls it in
  void Despawn();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { object.SetParent(nullptr); }
  void OnFrame() override;

 private:
  engine::Routine Hide();
};

class MiniBoss15LadderChild : public engine::Component {
 public:
  engine::Ref<engine::Object> Target;
  engine::Ref<MiniBoss15LadderController> controller;
  float speed = 0.4f, speedMax = 1;  // without a controller; more than a unit behind
  bool controllerSet = true;         // it follows

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { object.SetParent(nullptr); }
  void OnFrame() override;
};

// What is left of a fallen one slides toward the target, or away from it.
class MiniBoss15Die : public engine::Component {
 public:
  engine::Ref<GameUnit> Owner;
  engine::Ref<engine::Object> XacEnemy, fxJump;  // what flies, and its splash
  float MinDistanceJump = 1, MaxDistanceJump = 3;
  float _BulletSpeed = 3;
  engine::Curve animationCurve;
  bool BackJump = false;

  void JumpToSea();
  void Fields(engine::FieldList& f) override;

 protected:
  virtual engine::Tween Send(engine::Transform& remains, engine::Vec2 toTarget, engine::Vec2 end);
};

// The same in an arc.
class MiniBoss15EnemyDie : public MiniBoss15Die {
 public:
  float _powerUnit = 0.3f;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Tween Send(engine::Transform& remains, engine::Vec2 toTarget, engine::Vec2 end) override;
};

// He leaps along a curve himself.
class MiniBoss15DiePath : public engine::Component {
 public:
  std::vector<engine::Vec3> PathsSet;  // from where he stands
  float SpeedDie = 7;

  void DieJump();
  void Fields(engine::FieldList& f) override;
};

// Runs its path once, and is gone.
class MiniBoss15_Clone : public Enemy {
 public:
  void MovePath();
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
