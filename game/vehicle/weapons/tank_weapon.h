// The vehicle's gun. Its numbers are the vehicle's own.
#pragma once

#include "game/vehicle/weapons/base_weapon.h"

namespace engine {
class ParticleSystem;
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
  engine::Ref<engine::ParticleSystem> fxShot;     // at the muzzle

  virtual void Init(float bulletSpeed, BaseTank& vehicle);
  virtual void UpdateStatsWeapon(const std::string& /*dataWeapon*/) {}  // more numbers of its own, as a brace text
  // The vehicle goes on shooting at the target, or has left it.
  virtual void ExcuteStatsWeapon_SameTarget(GameUnit& /*target*/) {}
  virtual void ResetStatsWeapon_SameTarget(GameUnit* /*target*/) {}

  // Fans of other bullets around where it aims now. For half a second after that it does nothing.
  void Shot_N_Wave(float between, int count, float damage, float speed, int waves = 1);

  float Damage() const override;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;
  engine::Ref<BaseTank> tank;

 private:
  engine::Routine ShootWaves(float between, int count, float damage, float speed, int waves);
  double nextWave = 0;  // game time
};

}  // namespace ZD
