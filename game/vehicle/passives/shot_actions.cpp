// Passives that fire something of their own, with a share of the vehicle's attack: with some luck after a hit, a kill
// or a wound, or every so many seconds.
#include "engine/time/clock.h"
#include "game/captains/skills/devour.h"
#include "game/vehicle/bullets/bazoka_bullet.h"
#include "game/vehicle/bullets/slowing_bullets.h"
#include "game/vehicle/passives/base_tank_action.h"
#include "game/vehicle/passives/installers.h"
#include "game/vehicle/summon.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {
namespace {

using Record = Helper::SubStats;
using SubstatsHelper::Count;
using SubstatsHelper::Number;
using SubstatsHelper::Share;

// Spreads the shots evenly over a full circle: eight of them go at 0, 45, 90 and so on up to 315
// degrees. The count must not be 0, which holds because the callers' loops don't run then.
float RingAngle(int index, int count) { return 360.0f / static_cast<float>(count) * static_cast<float>(index); }

// --- Rockets

void FireRocket(std::string_view path, const BaseTank& tank, float damage, float speed) {
  Summon<BaseBullet>(path, tank.transform.Position()).Init(damage, speed);
}

// The trigger says when, the class derived from this says whether, and Fire() sends the rocket.
// Damage is worked out at each shot, so a bonus to attack that the vehicle has at that moment
// counts.
template <class Trigger>
class HomingRocket : public Trigger {
 public:
  void Setup(const Record& r) {
    Trigger::Setup(r);
    percentDamageTank = Share(r, "DamagePercent");
    rocketSpeed = Number(r, "BulletSpeed");
  }

 protected:
  void Fire() const {
    const BaseTank& vehicle = *this->tank;
    FireRocket("Bullet/Player/Rocket_Homing_Bullet_WithScreen", vehicle, vehicle.Damage() * percentDamageTank,
               rocketSpeed);
  }

 private:
  float percentDamageTank = 0, rocketSpeed = 0;
};

// The hit unit only decides whether to fire; the rocket itself is not told of it.
class FireRocket_Conditional_AttackEnemy : public HomingRocket<ConditionalAttackUnit> {
  void ExecuteOn(GameUnit* unit) override {
    if (IsFoe(unit)) Fire();
  }
};

class FireRocket_Conditional_ReceiveDamage : public HomingRocket<ConditionalReceiveDamage> {
  void ExecuteOn(GameUnit* /*unit*/) override { Fire(); }
};

// One at once, and so many after it.
class FireRocket_Conditional_KillEnemy : public HomingRocket<ConditionalKillEnemy> {
 public:
  void Setup(const Record& r) {
    HomingRocket::Setup(r);
    numberBullet = Count(r, "NumberBullet");
    attackSpeed = Number(r, "AttackSpeed");
  }

 private:
  void ExecuteOn(GameUnit* unit) override {
    if (unit->IsEnemy()) Run(Volley());
  }
  // The first rocket leaves before any wait. The count runs down to 0 inclusive, so a NumberBullet
  // of 2 gives three rockets, and an AttackSpeed of 5 puts 0.2 seconds between them.
  engine::Routine Volley() {
    for (int left = numberBullet; left >= 0; --left) {
      Fire();
      co_await engine::Seconds(1 / attackSpeed);
    }
  }
  int numberBullet = 0;
  float attackSpeed = 0;
};

// Needs no hit: the timer of its base class calls Excute() at the interval set in Setup().
class BulletRocket_Conditional_Time : public ConditionalSkillTime {
 public:
  void Setup(const Record& r) {
    percentDamageTank = Share(r, "DamagePercent");
    rocketSpeed = Number(r, "BulletSpeed");
    quantityBullet = Count(r, "NumberBullet");
    SetupTimeExcute(Number(r, "TimeInterval"));
  }

 private:
  void Excute() override {
    // Life and damage are looked at once, as the volley starts. All its rockets then carry the
    // same damage, even if the attack changes between them.
    if (tank->IsAlive()) Run(Volley(tank->Damage() * percentDamageTank));
  }
  engine::Routine Volley(float damage) {
    for (int i = 0; i < quantityBullet; ++i) {
      FireRocket("Bullet/Player/Bullet Rocket_Conditional_AttackEnemy", *tank, damage, rocketSpeed);
      co_await engine::Seconds(0.2);
    }
  }
  float percentDamageTank = 0, rocketSpeed = 0;
  int quantityBullet = 0;
};

// --- Rings

// Shells from the vehicle. They burst at the end of their way too, and know nothing of what the vehicle has learned.
class ShootCircleBullet_Conditiona_AttackEnemy : public ConditionalAttackUnit {
 public:
  void Setup(const Record& r) {
    ConditionalAttackUnit::Setup(r);
    percentDamage = Share(r, "PercentDamage");
    percentDamageRange = Share(r, "PercentDamageRange");
    maxDistance = Number(r, "MaxDistance");
    bulletSpeed = Number(r, "BulletSpeed");
    numberBullet = Count(r, "NumberBullet");
  }

 private:
  // One hit by luck sends the whole ring, centred on the vehicle and not on the unit that was hit.
  void ExecuteOn(GameUnit* unit) override {
    if (!IsFoe(unit) || !tank->IsAlive()) return;
    for (int i = 0; i < numberBullet; ++i) Fire(RingAngle(i, numberBullet));
  }
  void Fire(float angle) const {
    // Plain stats in place of the vehicle's. They are shared by all shells and last as long as the
    // program, so no shell can outlive them.
    static const BulletStats fresh;
    auto& shell = Summon<BazokaBullet>("Bullet/Player/Bazoka bullet", tank->transform.Position(), angle);
    shell.SetMaxDistance(maxDistance);
    shell.Init(tank->Damage() * percentDamage, bulletSpeed);
    shell.SetBulletStats(fresh);
    shell.CanPlayFxMaxDistance(true);
    // The burst has a share of its own, apart from the damage of a direct hit that Init() was
    // given.
    shell.UpdateValuePercentDamageExpolision(percentDamageRange);
  }
  float percentDamage = 0, percentDamageRange = 0, maxDistance = 0, bulletSpeed = 0;
  int numberBullet = 0;
};

// Needles from the fallen.
class BulletPiercing_Conditional_AttackEnemy : public TwiceLuckyKill {
 public:
  void Setup(const Record& r) {
    TwiceLuckyKill::Setup(r);
    percentDamageTank = Share(r, "DamagePercent");
    bulletSpeed = Number(r, "BulletSpeed");
    quantityBullet = Count(r, "NumberBullet");
  }

 private:
  // The ring starts where the fallen unit stood, but the damage is a share of the vehicle's attack
  // at the moment of the kill.
  void ExecuteOn(GameUnit* unit) override {
    if (!IsFoe(unit)) return;
    for (int i = 0; i < quantityBullet; ++i) {
      auto& needle = Summon<BulletPiercingEngine>("Bullet/Player/Bullet Piercing_Conditional_AttackEnemy",
                                                  unit->transform.Position(), RingAngle(i, quantityBullet));
      needle.InitBullet();
      needle.Init(tank->Damage() * percentDamageTank, bulletSpeed);
    }
  }
  float percentDamageTank = 0, bulletSpeed = 0;
  int quantityBullet = 0;
};

// --- Blades and waves

class ShootSawBlade_Conditional_AttackEnemy : public ConditionalAttackUnit {
 public:
  void Setup(const Record& r) {
    ConditionalAttackUnit::Setup(r);
    percentDamage = Share(r, "PercentDamage");
    numberBlade = Count(r, "NumberBlade");
    timeExits = Number(r, "TimeExits");
  }

 private:
  // Hits that come within 1.5 seconds of the last blades are dropped, not saved for later. Since
  // readyAt starts at 0, the first lucky hit isn't held back by a rest. Each passive counts its
  // own rest, so two of them don't block one another.
  void ExecuteOn(GameUnit* unit) override {
    constexpr double REST = 1.5;
    if (!IsFoe(unit) || !tank->IsAlive() || engine::GameTime() < readyAt) return;
    // Counted in game time from the moment of firing, not from the end of the blades.
    readyAt = engine::GameTime() + REST;
    Summon<CapSkillDevour>("UI/Captain/Devour SawBlade Gun", tank->transform.Position())
        .ExcuteBlade(timeExits, tank->Damage() * percentDamage, numberBlade);
  }
  float percentDamage = 0, timeExits = 0;
  int numberBlade = 0;
  double readyAt = 0;  // game time
};

// From the vehicle's gun, a frame after the hit.
class Shoot_N_Wave_Conditional_AttackEnemy : public ConditionalAttackUnit {
 public:
  void Setup(const Record& r) {
    ConditionalAttackUnit::Setup(r);
    percentDamage = Share(r, "PercentDamage");
    angleBetweenBullet = Number(r, "AngleBettwenBullet");
    numberBullet = Count(r, "NumberBullet");
    bulletSpeed = Number(r, "BulletSpeed");
    countShoot = Count(r, "Count");
  }

 private:
  void ExecuteOn(GameUnit* /*unit*/) override { Run(Shoot()); }
  // The gun and its damage are looked up after the wait, so a weapon changed in between would be
  // the one to fire. The damage is a share of the gun's, where the other passives here take the
  // vehicle's.
  engine::Routine Shoot() {
    co_await engine::NextFrame();
    TankWeapon& gun = *tank->mainWeapon;
    gun.Shot_N_Wave_1(angleBetweenBullet, numberBullet, gun.Damage() * percentDamage, bulletSpeed, countShoot);
  }
  float percentDamage = 0, angleBetweenBullet = 0, bulletSpeed = 0;
  int numberBullet = 0, countShoot = 0;
};

// The types with OnlyPassive exist once on a vehicle: a second substat runs Setup() again on the
// same passive and overwrites its numbers. Those with NewPassive add up, so two such substats fire
// two rings or two sets of blades, each with its own luck. Because Setup() can run twice, it must
// set its fields and not add to them.
const SubstatEffect SUBSTATS[] = {
    {{"FIRE_ROCKET_CONDITIONAL_ATTACK_ENEMY"}, OnlyPassive<FireRocket_Conditional_AttackEnemy>},
    {{"FIRE_ROCKET_TO_ENEMY_CONDITIONAL_KILL_ENEMY"}, OnlyPassive<FireRocket_Conditional_KillEnemy>},
    {{"FIRE_ROCKET_TO_ENEMY_CONDITIONAL_RECEIVEAMAGE"}, OnlyPassive<FireRocket_Conditional_ReceiveDamage>},
    {{"FIRE_ROCKET_BATTERY_CONDITIONAL_ATTACK_ENEMY"}, OnlyPassive<BulletRocket_Conditional_Time>},
    {{"FIRE_PIERCING_CONDITIONAL_ATTACK_ENEMY"}, OnlyPassive<BulletPiercing_Conditional_AttackEnemy>},
    {{"SHOOT_N_WAVE_BULLET_CONDITIONAL_ATTACK_ENEMY_1"}, OnlyPassive<Shoot_N_Wave_Conditional_AttackEnemy>},
    {{"SHOOT_CIRCLE_BULLET_CONDITIONAL_ATTACK_ENEMY"}, NewPassive<ShootCircleBullet_Conditiona_AttackEnemy>},
    {{"SHOOT_SAWBLADE_BULLET_CONDITIONAL_ATTACK_ENEMY"}, NewPassive<ShootSawBlade_Conditional_AttackEnemy>},
};

}  // namespace
}  // namespace ZD
