// Once fired it never stops: pairs of timed barrels roll from a left and a right chute to places that mirror each
// other.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class TimeBullet;

enum class MoveDoneDirection { KeepDirection, MoveDown, MoveToPlayer };  // of a barrel, from its landing place on

class Boss13SpawnBarrelWeaponSkill : public Weapon {
 public:
  engine::Ref<TimeBullet> barrelPrefabs;  // without a BombMover it stays at its chute
  engine::Ref<engine::Object> leftSpawnPos, rightSpawnPos;
  // The right landing zone: its size, and how far and where it lies from its chute, in degrees from +x of the world.
  float randomRadius = 2.5f, randomCircleDistance = 2.5f, dynamicAngle = -75;
  MoveDoneDirection moveDoneDirection = MoveDoneDirection::MoveDown;
  float startDelay = 5;                      // before each run of pairs,
  float minDelay = 5, maxDelay = 5;          // or this, once `attacked` is set
  float minRate = 0.5f, maxRate = 1.5f;      // after each pair
  int minBarrelNumb = 3, maxBarrelNumb = 5;  // pairs of a run; never the most
  float delayExplose = 10, timeAppear = 1, barrelMovingSpeed = 0.5f;
  bool attacked = false;  // an attack begins nothing

  using Weapon::Attack;
  void Attack() override;
  void SpawnBarrel(bool isLeft);
  std::vector<engine::Vec3> GetPath(bool isLeft) const;  // from that chute

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine DropBarrels();
  engine::Vec2 Chute(bool isLeft) const;

  engine::RoutineHandle dropping;
};

}  // namespace ZD
