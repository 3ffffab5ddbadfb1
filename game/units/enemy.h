// A hostile unit: a mover, a behaviour tree, and skills that the tree plays by their number. Its numbers come from a
// table and the battle's multipliers. When it dies it goes back to its pool, and begins anew in its next life.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/math.h"
#include "game/units/game_unit.h"

namespace engine {
class BehaviourTree;
}

namespace ZD {

class BaseMover;
class BaseSkillAction;
struct EnemyStats;

struct StatFactors {
  float HP = 1, BulletDamage = 1, MoveSpeed = 1;
};

// Where it goes while nothing else is to be done.
enum class PatrolType { RandomInBox, RandomInPath, Path };

class Enemy : public GameUnit {
 public:
  engine::Asset<EnemyStats> stats;
  std::vector<engine::Ref<BaseSkillAction>> Skills;
  engine::Ref<BaseMover> Mover;
  engine::Ref<engine::BehaviourTree> BehaviourTreeOwner;  // its own, unless the template names one

  engine::Ref<engine::Object> Transformer;  // the part that turns, and moves those that fly; its own object unless said

  float Damage = 0, MoveSpeed = 0;  // the table's times the multipliers
  float RotateSpeed = 5;
  float DetectRange = 7, AttackRange = 5, ChaseRange = 7;  // from where it sees, attacks and follows its target
  float HoldRegionRadius = 5;                              // around its home
  int Level = 0, SkillLevel = 0;                           // the skill to play next

  // Templates say these around the place where it appears; from then on they lie in the world.
  engine::Vec3 StartPosition;
  PatrolType patrolType = PatrolType::RandomInBox;
  engine::Box PatrolBox{{-2, -2}, {2, 2}};
  std::vector<engine::Vec3> PatrolPath;
  bool IsClosedPath = true;

  bool IsMoving = false, IsRotating = false, IsAttacking = false;
  bool Attacked = false;  // it was hit in this life
  bool Hit = false;
  bool InGroup = false;
  bool IsReady = false, AutoReady = true;  // to act; moving kinds are by themselves
  bool FoundTarget = false;                // its mind chose one
  bool canScanInMapCampagin = true;

  engine::Event<> OnStart, OnDie, OnNeutral;
  UnitHpChangedEvent OnHpChanged;

  // What its behaviour tree asks for.
  virtual void Attack();
  virtual void Attack(int skill);  // below 0: the one to play next
  // For kinds whose attack runs by itself and says when it is over.
  virtual void Attack(std::function<void()> /*done*/, int /*level*/ = -1) { IsAttacking = true; }
  virtual void AttackWarning(bool show) { AttackWarning(SkillLevel, show); }
  virtual void AttackWarning(int skill, bool show);
  virtual void StopAttack() { StopAttack(SkillLevel); }
  virtual void StopAttack(int skill);
  virtual float GetTimeExecuteSkill(int skill) const;  // 0 without a duration
  virtual bool IsSkillAvailable(int index) const;
  virtual void Ready() { IsReady = true; }
  virtual void Neutral();
  virtual void Idle() {}
  virtual void ChangeMoveSpeed(float /*newMoveSpeed*/) {}

  // While escorting, the truck may be the better target.
  virtual void CheckPayload();

  engine::BehaviourTree* Mind();  // none for one that doesn't think

  // Spawners give their own numbers, or the table's times some factors.
  void InitWithStats(const EnemyStats& record);
  void InitWithFactors(const StatFactors& factors = {});
  void SetNeedInitStats(bool need) { needInitStats = need; }

  void LeftGroup();
  void JoinGroup() { InGroup = wasInGroup; }
  virtual void SavePositionsData();
  void SetupPositions();
  void ResetStartPosition() { StartPosition = {}; }
  void ResetPatrolBox();

  using GameUnit::Pause;
  using GameUnit::TakeDamage;
  void Init() override;
  void TakeDamage(float value, bool needCalculateReduceDamage = true) override;
  void AddCurrentHp(float addHp) override;
  void Die() override;
  void Despawn(float delay = 0) override;
  void Pause() override;
  void Resume() override;
  void GoActive(float delay = 0) override { SwitchMind(true, delay); }
  void GoDisable(float delay = 0) override { SwitchMind(false, delay); }
  bool IsEnemy() const override { return unitType != EEnemyType::None && unitType != EEnemyType::Animal; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnTaken(const engine::Component& original) override;
  void OnEnabled() override;
  void OnStarted() override;
  void OnDisabled() override;

 protected:
  bool died = false;

 private:
  engine::Routine TargetVehicle();
  void SwitchMind(bool on, float delay);

  struct Positions {
    engine::Vec3 start;
    engine::Box box;
    std::vector<engine::Vec3> path;
  };
  Positions authored;  // around the place where it appears
  bool positionsSaved = false, needInitStats = true, wasInGroup = false;
};

// One that may stay where it fell, hidden.
class StaticEnemy : public Enemy {
 public:
  bool DestroyWhenDie = true;
  void Despawn(float delay = 0) override;
  void Fields(engine::FieldList& f) override;
};
class ConditionalEnemy : public StaticEnemy {};

}  // namespace ZD
