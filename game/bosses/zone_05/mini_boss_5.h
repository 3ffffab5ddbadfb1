// The mountain rescue helicopter. It flies to a new place before each attack: a salvo of rockets, a landing with
// soldiers and sweeping guns, and once it is half broken a repair among small helicopters.
#pragma once

#include "game/bosses/boss_frame.h"

namespace engine {
class Animator;
}

namespace ZD {

class AimingController;
class FlyingMover;
class RocketLauncher;
class SingleShotWeapon;
class Weapon;

class MiniBoss5 : public BossFrame {
 public:
  static constexpr int ATTACK_1 = 0, ATTACK_2 = 1, ATTACK_3 = 2;  // repair, landing, salvo

  engine::Ref<engine::Animator> Anim;
  engine::Ref<BossPart> Body;
  engine::Ref<engine::Animator> RecoverGlow;  // told "Fade"
  engine::Ref<AimingController> aiming;
  engine::Ref<engine::Object> FxDiePrefab;

  float Attack1_ActiveHpRecoverPercents = 0.5f;  // of its hit points, from where on it may repair itself
  float Attack1_HpRecoverPercents = 0.01f;       // a second
  float Attack1_HpRecoverTime = 6;
  engine::Ref<Enemy> Attack1_HelicopterPrefab;  // with a flying mover and a homing one
  int Attack1_NumHelicopters = 9;
  float Attack1_HelicopterRadius = 2, Attack1_HelicopterHp = 400;
  float Attack1_HelicopterMoveSpeed = 2, Attack1_HelicopterDamage = 15;

  engine::Ref<Enemy> Attack2_SoldierPrefab;
  float Attack2_SpawnRate = 1;
  int Attack2_NumSoldiers = 4, Attack2_MaxSoldiersInMap = 8;
  engine::Ref<SingleShotWeapon> Attack2_Gun_1, Attack2_Gun_2;
  int Attack2_GunLoops = 20;
  float Attack2_Gun_Damage = 20, Attack2_Gun_Rate = 0.1f;
  float Attack2_GunAngle = 45, Attack2_GunRotateSpeed = 90;
  float landingScale = 0.8f;
  engine::Ref<Weapon> stamp;  // fires with each soldier whom it sets down, if it has one

  engine::Ref<engine::Object> Attack3_RocketPrefab;  // waits at a launcher until that fires
  std::vector<engine::Ref<RocketLauncher>> Attack3_Weapons;
  float Attack3_RocketSpeed = 5, Attack3_RocketDamage = 30, Attack3_Rate = 0.5f;

  std::vector<int> PossibleAttacks() const override;
  void Init() override;
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  engine::Routine IEAttack(int level) override;
  bool FallsFirst() const override { return true; }
  engine::Routine Dying() override;
  bool IsHalfBroken() const;
  int Choose() const;
  engine::Routine MoveToAttackPosition();

  engine::Routine Repair();
  Enemy& CreateAttack1_Helicopter(engine::Vec2 place);
  void OnHelicopterDie();
  engine::Routine HideRecoverGlow();
  engine::Routine ChaseTarget();
  void EndDive(GameUnit& helicopter);

  engine::Routine Landing();
  engine::Routine SetDownSoldiers();
  void SendSoldier();
  bool HasRoomForSoldier();
  engine::Routine TakeAim();
  engine::Routine Sweep();

  engine::Routine Salvo();

  engine::Ref<FlyingMover> flyingMover;
  std::vector<engine::LifeRef<Enemy>> helicopters;  // of the last repair
  std::vector<engine::LifeRef<Enemy>> soldiers;
  int attack1_NumHelicopters = 0;  // alive, of all repairs
  bool canRecover = false;         // at the last choice
  bool isRepairing = false;
};

}  // namespace ZD
