// A fortress that rides a rail up and down the side of its arena, and takes its place on it before each attack. When
// its first group falls the wreck rolls away and a longer body comes down; three more groups end it.
#pragma once

#include "engine/time/tween.h"
#include "game/bosses/timed_boss.h"

namespace engine {
class Animator;
}

namespace ZD {

class AimingController;
class DamageOverTimeEffect;
class FlameGun;
class LaserFlameSkill;
class PressureWave;
class SoldierStandBoss10;
class SpawnBaseEnemy;
class Weapon;

class Boss_10_new : public TimedBoss {
 public:
  // Its groups. That of the spiral towers is only a target.
  static constexpr int ATTACK_ROCKET_LINE_FLAME = 0, ATTACK_BAZOKA = 1, ATTACK_ROCKET_TOWER_MOVE = 2,
                       ATTACK_TOWER_SPIRAL = 3, ATTACK_YZ = 4, ATTACK_X = 5, ATTACK_LASER = 6, ATTACK_ROCKET_SPLIT = 7,
                       ATTACK_ENERGY = 8;
  enum EAttack { FlameLines, Bazooka, MovingTowers, SpiralTowers, CrossGuns, Lasers, SplitRockets, EnergyPress };

  engine::Ref<engine::Object> BodyPhase1, BodyPhase2;
  engine::Ref<engine::Object> XacPhase1, BlockAreaOfXac;  // the first body's wreck, and what is solid of that
  engine::Ref<ComboFx> comboFxPhase, comboFxDie;
  float minY = 0, maxY = 8;  // the rail: templates say it from where the boss appears, then it lies in the world
  std::vector<engine::Ref<DamageOverTimeEffect>> fireEffectPrefabs;

  std::vector<engine::Ref<PressureWave>> pressureWave;
  std::vector<engine::Ref<SoldierStandBoss10>> soldierStandLeft, soldierStandRight;
  float timeAttackFire = 5;  // also how long its lines burn

  std::vector<engine::Ref<SpawnBaseEnemy>> spawnSoldier;
  int maxEnemySpawn = 8;
  float intervalSpawnSoldierBazoko = 0.3f;
  engine::Ref<AimingController> bazokaController;

  engine::Ref<engine::Animator> AnimRocketLeft, AnimRocketRight;
  engine::Ref<Enemy> towerMovePrefab;
  std::vector<engine::Vec3> positionSpawnTowerMove;  // from the boss
  float delaySkillRocket = 0, timeAttackTowerMove = 10;

  std::vector<engine::Ref<FlameGun>> flameGun;
  engine::Ref<Enemy> towerSpiralPrefab;
  engine::Vec3 positionSpawnTowerSpiral;
  float intervalSpawn = 1, timeAttack = 10;
  std::vector<engine::Ref<Weapon>> circleGuns;  // each fires one ring from where a spiral tower stood

  engine::Ref<engine::Object> laserContrainer, laserWarning;
  std::vector<engine::Ref<LaserFlameSkill>> laserFlameSkill;
  float timeActiveLaser = 3, timeSpawnFire = 0.5f, rotateSpeed = 30;

  engine::Ref<engine::Animator> Rocket2Anim, energyAnim;
  engine::Ref<engine::Object> GlowPress, PressContainer;
  float timeAccumulation = 1.5f;

  std::vector<engine::LifeRef<Enemy>> towerMoveEnemies, towerSpiralEnemies;  // those that stand

  Boss_10_new() { DeathCount = 4; }

  void FindAttackIndex() override;
  float FindPosAttack(bool isInMid) const;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  std::vector<Choice> Choices() const override;
  bool TakeRequest() override { return !isChanging; }
  engine::Routine Perform(int attack) override;
  void OnGroupFell(int count) override;
  engine::Routine Dying() override;

 private:
  engine::Attempt Move(float target);  // along the rail; fails when the first body bursts on the way
  engine::Routine Ride(float target, bool& arrived);
  float MiddleY() const { return (minY + maxY) / 2; }
  float TargetY() const;
  float BulletDamage(int group) const;
  void SpawnLineFire(engine::Vec3 pos);
  void SpawnFire(engine::Vec3 position, float damage, float time);

  void ChangePhase();
  engine::Routine ChangeBodies();
  engine::Routine CheckColisionXac();
  void StartPhase2();

  // boss_10_new_attacks.cpp
  engine::Routine AttackRocketLineFlame();
  engine::Routine EnableEnemy();
  engine::Routine AttackBazoka();
  engine::Routine SpawnSoldierBazoka();
  engine::Routine AttackTowerMove();
  engine::Routine AttackTowerSpiral();
  engine::Routine PlayAttackTowerSpiral_Spawn();
  engine::Routine AttackXYZ();
  engine::Routine PlayCrossGuns(int group);
  engine::Routine AttackLaser();
  engine::Routine AttackRocketSplit();
  engine::Routine AttackEnergy();
  void MoveStands(int index, void (SoldierStandBoss10::*move)(int));
  void TriggerPods(std::string_view trigger);
  void RemoveTowerMove(GameUnit& unit);
  void RemoveTowerSpiral(GameUnit& unit);
  void KillMovingTowers();
  void BurstSpiralTowers();

  engine::Tween moveTweener;
  engine::RoutineHandle bazookaReturn;
  bool isChanging = false, isAttackTowerSpiralSpawn = false;
};

}  // namespace ZD
