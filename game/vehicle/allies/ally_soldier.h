// A neighbour with a rifle. He keeps to some spot near whom he follows, and stops to shoot at what he sees.
#pragma once

#include "engine/physics/layers.h"
#include "game/vehicle/allies/ally.h"

namespace ZD {

class BaseWeapon;

class AllySoldier : public Ally {
 public:
  void SetTarget(engine::Object& followed);  // from now on he acts
  void InitData(float damage);
  void StopAll();

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void ResetSetup();  // another spot
  void Follow();
  GameUnit* EnemyInSight() const;
  void Attack(const GameUnit& enemy);

  float StopRange = 2;                                 // of his spot from whom he follows
  float MaxRangeReset = 2;                             // from farther off he catches up before he shoots again
  float minTimeWaitRandom = 3, maxTimeWaitRandom = 8;  // at one spot
  engine::Ref<BaseWeapon> weapon;
  float attackRange = 4, timeIntervalBullet = 0.5f, bulletSpeed = 9;
  engine::LayerMask layer;  // that he can't see through

  struct Duty {
    engine::Ref<engine::Object> TargetMove;
    engine::Vec2 offSetPlayer;
    float timeWaitPatrol = 0, timer = 0;  // until the next spot, and the next shot
    bool isBehind = false;
  };
  Duty duty;
};

}  // namespace ZD
