// Passives that fire something of their own: with some luck after a hit, a kill or a wound, or every so many seconds.
#pragma once

#include <string>

#include "engine/time/routine.h"
#include "game/vehicle/actions/bonus_actions.h"

namespace ZD {

class GameUnit;

// Rockets from the vehicle that find their targets.
class FireRockets : public BaseTankAction {
 public:
  ETankEvent trigger = ETankEvent::AttackEnemy;
  std::string rocket = "Bullet/Player/Rocket_Homing_Bullet_WithScreen";
  float percentRate = 0, percentDamageTank = 0, rocketSpeed = 0;
  int numberBullet = 1;
  float timeBetween = 0.2f;
  float timeInterval = 0;  // above 0: by the clock, not by the event
  void OnInit() override;
  void OnUpdate() override;

 private:
  void OnEvent();
  void Fire(int count);
  float passed = 0;
};

// Bullets to all sides: from the vehicle after a hit, from the fallen after a kill.
class FireRing : public BaseTankAction {
 public:
  bool fromFallen = false;
  std::string bullet;
  float percentRate = 0, percentDamageTank = 0, bulletSpeed = 0;
  float maxDistance = 0;  // as the bullet has it at 0
  int numberBullet = 0;
  void OnInit() override;

 private:
  void OnEvent(GameUnit& unit);
};

// Waves from the vehicle's gun.
class FireWaves : public BaseTankAction {
 public:
  float percentRate = 0, percentDamage = 0, angleBetweenBullet = 0, bulletSpeed = 0;
  int numberBullet = 0, countShoot = 1;
  void OnInit() override;

 private:
  void OnHit();
};

}  // namespace ZD
