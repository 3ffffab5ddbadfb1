// A gun of the player's side. It turns the order to shoot into bullets: how many, where to, how strong. As it is, it
// fires one bullet an attack, for turrets, allies and captains' skills; those of vehicle and drones fire volleys.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/timer.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class BaseBullet;

class BaseWeapon : public engine::Component {
 public:
  float Angle = 0;         // where it fires; 0 is up, counter-clockwise
  int frontBullet = 1;     // side by side
  int diagonalBullet = 0;  // in the fan on either side
  int multiBullet = 1;     // volleys of an attack

  void Init(float speed);  // of its bullets; the counts begin anew
  virtual float Damage() const { return damage; }
  float BulletSpeed() const { return bulletSpeed; }
  void SetDamage(float value) { damage = value; }
  void SetSpeed(float value) { bulletSpeed = value; }

  // For skills and equipment.
  void UpdateBulletMultishot(int more) { multiBullet += more; }
  void UpdateBulletFrontBullet(int more) { frontBullet += more; }
  virtual void UpdateBulletDiagonalBullet(int more) { diagonalBullet += more; }
  void SetReduceDamage_Diagonal(float left, float right);  // shares of the fans' damage

  // Bullets from the muzzle around an angle: the middle one first, then ever farther out on both sides.
  struct Fan {
    float middle = 0, between = 0;
    int count = 1;
    float AngleOf(int index) const;
    static float Centered(float angle, float between, int count);  // the middle that makes an even fan symmetrical
  };

  virtual void Shot() { Attack(); }
  virtual void Attack();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { disposables.Clear(); }

 protected:
  virtual BaseBullet& GetBullet(const engine::Vec3& place, float angle);  // on its way
  virtual void CopyBulletStats(BaseBullet& /*bullet*/) {}  // what bullets to the front do besides their damage

  void ShowShot();  // its sound and its flash
  virtual bool ShowsFlash() const { return true; }
  void ShootAll();  // the volleys to the front one after another, both fans at once
  virtual void CreateBullet_Front(float damage);
  virtual void CreateBullets_Diagonal(float left, float right);
  virtual void CreateBullet_Diagonal(float angle, float damage);
  virtual float GetDamageFront() const { return Damage(); }
  virtual float GetDamageDiagonal(bool isLeft) const;

  void ShootFan(const Fan& fan, float damage, bool withStats);

  engine::Ref<BaseBullet> prefBullet;
  engine::TimerGroup disposables;  // volleys to come

 private:
  engine::Asset<engine::Sound> audioShoot;
  engine::Ref<engine::ParticleSystem> fxShot;  // at the muzzle
  float timePerAttack = 0.05f;                 // between volleys
  float distanceFrontBullet = 0.25f;           // between bullets side by side
  float damage = 0, bulletSpeed = 0;
  float reduceDiagonal_left = 0, reduceDiagona_right = 0;
};

// A turret's.
class SubWeapon : public BaseWeapon {};

}  // namespace ZD
