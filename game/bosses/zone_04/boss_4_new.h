// A fortress with two rocket launchers, two guns, an aimed main gun, a door for its guards and a turret on top, which
// fall in three stages. All the while soldiers slide out of two chutes, which can't be hit.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class AimingController;
class SpawnBaseEnemy;
class SpawnEnemySkill;
class Weapon;
class WeaponSkill;

class Boss_4_new : public TimedBoss {
 public:
  static constexpr int ROCKETS = 0, GUNS = 1, MAIN_GUN = 2, DOOR = 3, TOP = 4;  // attacks and their groups
  static constexpr int CHUTES = 5;                                              // a group that nobody asks for

  engine::Ref<engine::Animator> AnimGunLeft, AnimGunRight, AnimRocketLeft, AnimRocketRight, AnimDoor, AnimTop;
  int AttackDoorMaxEnemiesAtOnce = 6;
  engine::Ref<SpawnBaseEnemy> AttackDoor;
  engine::Ref<SpawnEnemySkill> spawnDoorLeft, spawnDoorRight;  // each adds one to a volley of the door
  engine::Ref<WeaponSkill> SkillTop;                           // its weapons take turns, one an attack
  engine::Ref<AimingController> Aiming;
  engine::Ref<engine::Object> glowWarning;  // while the main gun aims
  float timeDie = 2;
  int MaxEnemies2SlideAtOnce = 10;
  engine::Ref<SpawnEnemySkill> diverLeft, diverRight;  // the chutes

  Boss_4_new() { DeathCount = CHUTES; }
  void StartBehaviour();  // the chutes begin
  bool CanAttack4Spawn() const;
  bool CanAttackSoldier() const;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  std::vector<Choice> Choices() const override;
  engine::Routine Perform(int attack) override;
  engine::Routine Dying() override;

 private:
  using Lids = std::vector<engine::Ref<engine::Animator>>;

  engine::Routine Open(int group, Lids lids, float seconds);
  engine::Routine FireRockets();
  engine::Routine FireFromUnder(int group, Lids lids, float lidSeconds);
  engine::Routine FireFromTop();
  engine::Routine FireMainGun();
  engine::Routine SendGuards();
  engine::Routine SlideSoldiers();

  engine::RoutineHandle sliding;
  std::vector<engine::Ref<Weapon>> topWeapons;
  size_t topTurn = 0;
};

}  // namespace ZD
