// A giant porter. In turns he strolls about and shoots, or fetches boxes from the trucks of his arena and throws
// burning barrels: three at a time once he is hurt. Bubbles over his head tell what he is up to.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class AOEBomb;
class EnemyHitPlayer;
class TakableContainerUnit;

class MiniBoss4 : public TimedBoss {
 public:
  static constexpr int SHOOT = 0, THROW = 1;  // attacks
  static constexpr int PHASE_1 = 0, PHASE_2 = 1;

  engine::Ref<engine::Animator> Anim;
  engine::Ref<EnemyHitPlayer> DamagableBody;
  engine::Ref<engine::Object> GunIcon, CloudChatIcon, AngryIcon;  // the gun's has an animator on its first child
  engine::Ref<engine::Object> DieFxPrefab, FxDiePrefab;           // from the pool, and what stays
  float HpPercentToPhase2 = 0.5f;
  int Attack1_Min_Loops = 2, Attack1_Max_Loops = 4;  // places to shoot from
  std::vector<engine::Ref<TakableContainerUnit>> Trucks;
  engine::Ref<engine::Object> Attack2_Position;  // where barrels leave his hands
  engine::Ref<AOEBomb> Barrel_Prefab;
  float BarrelDamage = 100, BarrelSpeed = 3, BarrelFlameDamage = 30, BarrelFlameTime = 20;
  engine::Ref<engine::Object> landingMark;

  MiniBoss4() { DeathCount = 1; }
  bool CanAttack2() const { return !LoadedTrucks().empty(); }
  void FindAttackIndex() override;
  void Init() override;
  void Die() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  std::vector<Choice> Choices() const override;
  engine::Routine Perform(int attack) override { return attack == THROW ? FetchAndThrow() : StrollAndShoot(); }
  engine::Routine Dying() override;

 private:
  engine::Routine StrollAndShoot();
  engine::Routine FetchAndThrow();
  engine::Routine Curse(float time);
  engine::Routine FetchBox();
  engine::Routine ThrowBarrels();
  AOEBomb& ThrowBarrel();

  std::vector<engine::Ref<TakableContainerUnit>> LoadedTrucks() const;
  engine::Vec2 TargetPlace() const;
  void Trample(Enemy* self, engine::Collider& touched);
  void OnBodyHurt(float hp, float fullHp);

  engine::Ref<engine::Animator> gunAnim;
  float Direction = 0;  // how far above the last box he stood when he set off for it
};

}  // namespace ZD
