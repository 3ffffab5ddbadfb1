// A rocket base. It takes turns between a volley from its rails and a rain from its pod; once it is badly hurt it calls
// soldiers instead of the rain, and an engineer who mends it.
#pragma once

#include "game/bosses/boss_frame.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class CommonWeaponSkill;
class Rocket;
class RocketLauncher;

class MiniBoss7 : public BossFrame {
 public:
  static constexpr int ATTACK_1 = 0, ATTACK_2 = 1, ATTACK_3 = 2;  // volley, rain, call for help

  engine::Ref<BossPart> Body;
  engine::Ref<engine::Object> FxDiePrefab;
  engine::Ref<engine::ParticleSystem> FxRecoverHp;

  engine::Ref<CommonWeaponSkill> Attack1_Skill;  // the first child of each weapon is its loaded rocket
  float Attack1_Time = 3, Attack1_Rate = 0.1f, Attack1_RocketDamage = 15;
  float Attack1_RocketStartSpeed = 5, Attack1_RocketIncreaseSpeed = 0.5f;

  engine::Ref<engine::Animator> Attack2_Anim;  // the pod, with a collider and a sorting group
  engine::Ref<engine::Object> Attack2_Glow;
  engine::Ref<Rocket> Attack2_RocketPrefab;
  engine::Ref<RocketLauncher> Attack2_Weapon;
  float Attack2_Time = 5, Attack2_Rate = 0.3f, Attack2_RocketSpeed = 5, Attack2_RocketDamage = 30;
  engine::Box Attack2_Area{{-3, -3}, {3, 3}};  // around the target

  float Attack3_ActiveHealthPercents = 0.5f, Attack3_HealthRate = 0.01f;  // shares of the body's hit points
  std::vector<engine::Ref<Enemy>> Attack3_EnemyPrefabs;
  int Attack3_NumEnemies = 10;
  engine::Ref<Enemy> Attack3_EngineerPrefab;  // its animator knows "Fix" and "Idle"
  float Attack3_EngineerHP = 1000, Attack3_EngineerMoveSpeed = 3;
  engine::Vec2 Attack3_FixPosition;  // from the base
  engine::Ref<engine::Object> Attack3_Left, Attack3_Right, Attack3_Top, Attack3_Bottom;

  std::vector<int> PossibleAttacks() const override { return {ATTACK_1, ATTACK_2, ATTACK_3}; }
  int NextAttack() const;
  void Init() override;
  void Die() override;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine IEAttack(int level) override;
  engine::Routine Dying() override;

 private:
  engine::Routine Volley();
  engine::Routine Rain();
  void OpenPod(bool open);
  void DropRocket();

  engine::Routine CallForHelp();
  engine::Routine CallSoldiers(int count, engine::Vec3 goal);
  void CallEngineer();
  Enemy& CreateEnemy(const Enemy& original);
  engine::Routine Repair(engine::LifeRef<Enemy> engineer);
  void OnEngineerDie();

  bool activeSkill3 = false;  // it wants mending
  int numEngineers = 0;
};

}  // namespace ZD
