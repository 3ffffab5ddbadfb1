// A lurker. Once started it comes up when the target is near, bites at it again and again, and may hide when it has
// gone. Only while it is up can it be hit.
#pragma once

#include <string>

#include "engine/time/routine.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
class Collider;
}  // namespace engine

namespace ZD {

class SnakeBite : public GunWeapon {
 public:
  engine::Ref<engine::Animator> anim;
  std::string activeTrigger, deactiveTrigger, attackTrigger;
  std::string activeBool, deltaXFloatSet, deltaYFloatSet;  // numbers of it: whether it is up, and the way to the target
  float startDelay = 0;                                    // from coming up until it can be hit
  float attackDelay = 1, attackRange = 2;                  // between two bites, and how far they reach
  float damageDealDelay = 0, animDelay = 0;                // of a bite: before its bullet, and after
  bool canDeactive = false;
  float deactiveDistance = 4;
  engine::Ref<engine::Object> icon;  // turned to each bite
  engine::Ref<engine::Collider> attackCollider;
  bool spawnObstacl = true;
  engine::Ref<engine::Object> obstaclePrf;  // its animation sets it down, and takes it away

  using Weapon::Attack;
  void Attack() override;
  void PlayFx() override {}  // with each bite
  void Deactive();
  void DealDamage();
  void BiteDone();
  void SpawnObstacle();
  void DespawnObstacle();

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;
  void OnDisabled() override;

 private:
  engine::Routine ComeUp();
  engine::Routine Bite(engine::Vec2 way);
  void SetHittable(bool on);

  struct Lurking {  // of one life
    bool started = false, actived = false;
    float sinceBite = 0;
    engine::LifeRef<engine::Object> currentObstacle;
  };
  Lurking life;
};

}  // namespace ZD
