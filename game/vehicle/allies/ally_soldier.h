// A neighbour with a rifle. He keeps to some spot near whom he follows, and stops to shoot at what he sees.
#pragma once

#include <vector>

#include "engine/physics/layers.h"
#include "engine/time/tween.h"
#include "game/vehicle/allies/ally.h"

namespace ZD {

class BaseWeapon;

// His arms.
class AllyAttack : public engine::Component {
 public:
  void Init(float damage);
  GameUnit* EnemyInSight() const;
  bool Attack(const GameUnit& enemy);  // false while he reloads

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { readyAt = 0; }

 private:
  std::vector<engine::Ref<BaseWeapon>> weapon;
  float attackRange = 4, timeIntervalBullet = 0.5f, bulletSpeed = 9;
  engine::LayerMask layer;  // that he can't see through
  double readyAt = 0;       // game time
};

class AllySoldier : public Ally {
 public:
  void SetTarget(engine::Object& followed);  // from now on he acts
  void InitData(float damage) { attackWeapon->Init(damage); }
  void StopAll();
  engine::Tween MarchTo(engine::Vec2 place, float seconds);  // when he is stopped; through all that is in the way

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void ResetSetup();  // another spot
  void Follow();
  void Attack(const GameUnit& enemy);

  float StopRange = 2;                                 // of his spot from whom he follows
  float MaxRangeReset = 2;                             // from farther off he catches up before he shoots again
  float minTimeWaitRandom = 3, maxTimeWaitRandom = 8;  // at one spot
  float distanceMaxCheck = 0.5f;                       // a spot that lies deeper in a wall is given up
  engine::Ref<AllyAttack> attackWeapon;

  struct Duty {
    engine::Ref<engine::Object> TargetMove;
    engine::Vec2 offSetPlayer;
    float timeWaitPatrol = 0;  // until the next spot
    bool isBehind = false;
  };
  Duty duty;
};

}  // namespace ZD
