// Skills that give the gun more bullets, or give the bullets of the vehicle or its drones an effect. A second take of
// an effect sets the same numbers again; only the vehicle's ice and shock add up.
#include "game/battle/skills/base_skill.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/drones/drone_ship.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

// --- More bullets

// Another volley after each.
class Skill_Multishot : public BaseSkill {
  // The extra volley is paid for with speed and damage. The shares are negated because the update
  // calls take a gain: a "ReduceDamage" of 20 becomes -0.2.
  void Apply(BaseTank& tank) override {
    tank.mainWeapon->UpdateBulletMultishot(1);
    tank.tankStats.AttackSpeed.UpdateValuePercent(-Share("ReduceAttackSpeed"));
    AddAttack(tank, -Share("ReduceDamage"));
  }
};

// Another bullet side by side.
class Skill_FrontCanon : public BaseSkill {
  // Costs damage only; the speed of attack stays as it is.
  void Apply(BaseTank& tank) override {
    tank.mainWeapon->UpdateBulletFrontBullet(1);
    AddAttack(tank, -Share("ReduceDamage"));
  }
};

// Left and right have their own reductions, handed to the weapon. AddAttack isn't called, so the
// vehicle's attack as a whole isn't lowered.
class Skill_DiagonalCanon : public BaseSkill {
  void Apply(BaseTank& tank) override {
    tank.mainWeapon->SetReduceDamage_Diagonal(Share("ReduceDamageLeft"), Share("ReduceDamageRight"));
    tank.mainWeapon->UpdateBulletDiagonalBullet(1);
  }
};

// --- What the vehicle's bullets do

class Skill_PiercingShot : public BaseSkill {
  // Count cuts off a fraction, so 2.9 enemies in the table would be 2.
  void Apply(BaseTank& tank) override {
    tank.bulletStats.stats_piercing_shot.SetValue(Count("NumberEnemy"), Share("PercentDamage"));
  }
};

// Chance and damage are percentages in the table and go in as fractions, 30 as 0.3. The two times
// go in as they stand, so using Share for them would make them a hundred times shorter.
class Skill_PoisonStrike : public BaseSkill {
  void Apply(BaseTank& tank) override {
    tank.bulletStats.stats_poison_strike.SetValue(Share("PercentRate"), Share("PercentDamage"), Number("TimeInterval"),
                                                  Number("TimeExcute"));
  }
};

// Reads the same four keys in the same order as the poison, but from its own row, so the two can
// be tuned apart.
class Skill_FlameStrike : public BaseSkill {
  void Apply(BaseTank& tank) override {
    tank.bulletStats.stats_flame_strike.SetValue(Share("PercentRate"), Share("PercentDamage"), Number("TimeInterval"),
                                                 Number("TimeExcute"));
  }
};

// The area is a plain number and the targets a whole count; only chance and damage are shares.
class Skill_ThunderStrike : public BaseSkill {
  void Apply(BaseTank& tank) override {
    tank.bulletStats.stats_thunder_strike.SetValue(Share("PercentRate"), Share("PercentDamage"), Number("DamageArea"),
                                                   Count("MaxTarget"));
  }
};

// Fallen enemies burst.
class Skill_Terrorist : public BaseSkill {
  void Apply(BaseTank& tank) override {
    tank.bulletStats.stats_terrorist.SetValue(Share("PercentRate"), Share("PercentDamage"), Number("DamageArea"));
  }
};

// Calls Update where the strikes above call SetValue, and that is what lets takes add up. Bosses
// are slowed by a share of their own.
class Skill_IceStrike : public BaseSkill {
  void Apply(BaseTank& tank) override {
    tank.bulletStats.iceSkill_Stats.Update(Share("PercentRate"), Share("ReduceMoveEnemy"), Share("ReduceMoveBoss"),
                                           Number("TimeExcute"));
  }
};

// Here the chance itself differs between enemies and bosses, and no damage is passed.
class Skill_ShockStrike : public BaseSkill {
  void Apply(BaseTank& tank) override {
    tank.bulletStats.shockStrike_Stats.Update(Share("PercentRateEnemy"), Share("PercentRateBoss"),
                                              Number("TimeExcute"));
  }
};

// --- What the drones' bullets do

class DroneSkill : public BaseSkill {
  // Gives the effect to each drone that is there at this moment; an empty side is skipped. The
  // loop copies only the references, so Give changes the drones' own numbers. The vehicle's
  // bullets are left alone.
  void Apply(BaseTank& tank) override {
    for (const auto& drone : {tank.droneShipLeft, tank.droneShipRight})
      if (drone) Give(drone->bulletStats);
  }
  // Called once for each drone, up to twice in one take, so it should only write to the `bullets`
  // it is given.
  virtual void Give(DroneBulletStats& bullets) = 0;
};

// The times are under "Interval" and "TimeExits" here, not "TimeInterval" and "TimeExcute" as for
// the vehicle. The keys have to match those of the row.
class Skill_DronePoison : public DroneSkill {
  void Give(DroneBulletStats& bullets) override {
    bullets.stats_poison_strike.SetValue(Share("PercentRate"), Share("PercentDamage"), Number("Interval"),
                                         Number("TimeExits"));
  }
};

// Shares its keys with the drones' poison, not with the vehicle's flames.
class Skill_DroneFlame : public DroneSkill {
  void Give(DroneBulletStats& bullets) override {
    bullets.stats_flame_strike.SetValue(Share("PercentRate"), Share("PercentDamage"), Number("Interval"),
                                        Number("TimeExits"));
  }
};

// Setup replaces the numbers where the vehicle's ice uses Update. Its time is under "TimeExcute",
// unlike that of the drones' poison and flames.
class Skill_DroneIceStrike : public DroneSkill {
  void Give(DroneBulletStats& bullets) override {
    bullets.iceSkill_Stats.Setup(Share("PercentRate"), Share("ReduceMoveEnemy"), Share("ReduceMoveBoss"),
                                 Number("TimeExcute"));
  }
};

// No battle drops it; equipment gives it.
class Skill_DroneTerrorist : public DroneSkill {
  void Give(DroneBulletStats& bullets) override {
    bullets.stats_terrorist.SetValue(Share("PercentRate"), Share("PercentDamage"), Number("DamageArea"));
  }
};

// These classes are visible in no header, so a new skill needs a line here to be found. The
// objects are never used by name; constructing them at the start of the program is their whole
// work. DroneSkill has no line, being abstract.
static const engine::Registered<Skill_Multishot> registeredMultishot;
static const engine::Registered<Skill_FrontCanon> registeredFront;
static const engine::Registered<Skill_DiagonalCanon> registeredDiagonal;
static const engine::Registered<Skill_PiercingShot> registeredPiercing;
static const engine::Registered<Skill_PoisonStrike> registeredPoison;
static const engine::Registered<Skill_FlameStrike> registeredFlame;
static const engine::Registered<Skill_ThunderStrike> registeredThunder;
static const engine::Registered<Skill_Terrorist> registeredTerrorist;
static const engine::Registered<Skill_IceStrike> registeredIce;
static const engine::Registered<Skill_ShockStrike> registeredShock;
static const engine::Registered<Skill_DronePoison> registeredDronePoison;
static const engine::Registered<Skill_DroneFlame> registeredDroneFlame;
static const engine::Registered<Skill_DroneIceStrike> registeredDroneIce;
static const engine::Registered<Skill_DroneTerrorist> registeredDroneTerrorist;

}  // namespace ZD
