// The vehicle's gun. Its numbers are the vehicle's own, and its bullets are TankBullets.
#pragma once

#include "game/vehicle/weapons/base_weapon.h"

namespace engine {
class Picture;
class SkeletonData;
}  // namespace engine

namespace ZD {

class BaseTank;
class GameUnit;

class TankWeapon : public BaseWeapon {
 public:
  engine::Asset<engine::SkeletonData> dataAsset;  // how the gun moves
  engine::Asset<engine::Picture> picture;         // how it looks
  float kick = 1;                                 // how hard a shot rocks the vehicle; 1 as the mail car's own gun

  virtual void Init(float bulletSpeed, BaseTank& vehicle);
  virtual void UpdateStatsWeapon(const std::string& /*dataWeapon*/) {}  // more numbers of its own, as a brace text
  // The vehicle goes on shooting at the target, or has left it.
  virtual void ExcuteStatsWeapon_SameTarget(GameUnit& /*target*/) {}
  virtual void ResetStatsWeapon_SameTarget(GameUnit* /*target*/) {}

  // A fan of plain bullets around where it aims now, or several one after another. For half a second after either
  // both do nothing.
  virtual void Shot_N_Wave(float between, int count, float damage, float speed);
  void Shot_N_Wave_1(float between, int count, float damage, float speed, int waves);

  float Damage() const override;
  void Attack() override { ShootAll(); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;
  void CopyBulletStats(BaseBullet& bullet) override;
  bool ShowsFlash() const override;  // not for the captain on foot
  void ShootWaves(const engine::Object& original, float between, int count, float damage, float speed, int waves);
  engine::Ref<BaseTank> tank;

 private:
  void ShootWave(const engine::Object& original, const Fan& fan, float damage, float speed);
  bool isShootingNWave = false;
};

// Their bullets make the difference.
class NormalGun : public TankWeapon {};
class Saw_Blade_Gun : public TankWeapon {};
class LaserGun_1 : public TankWeapon {};
class LaserGun_2 : public TankWeapon {};

// A single wave is of other bullets than its own.
class FlamingGun : public TankWeapon {
 public:
  void Shot_N_Wave(float between, int count, float damage, float speed) override;
};

}  // namespace ZD
