// A gun of the player's side. It turns the order to shoot into bullets: how many, where to, how strong. Skills and
// equipment raise the counts during a battle.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"

namespace ZD {

class BaseBullet;

class BaseWeapon : public engine::Component {
 public:
  float Angle = 0;                                         // where it fires; 0 is up, counter-clockwise
  int frontBullet = 1;                                     // side by side
  int diagonalBullet = 0;                                  // in the fan on either side
  int multiBullet = 1;                                     // volleys of an attack
  float reduceDiagonal_left = 0, reduceDiagona_right = 0;  // of the fans' damage

  void Init(float bulletSpeed);
  virtual float Damage() const = 0;

  virtual void Shot() { Attack(); }
  virtual void Attack() = 0;

  void Fields(engine::FieldList& f) override;

 protected:
  void PlaySound() const;
  void ShootAll();  // the volleys to the front one after another, both fans at once
  virtual BaseBullet& GetBullet(const engine::Vec3& place, float angle) = 0;  // on its way
  BaseBullet& Launch(const engine::Vec3& place, float angle, float range);
  // Where the bullets of a fan fly: the middle one first, then ever farther out on both sides.
  static float FanAngle(float middle, float between, int count, int index);
  // Bullets side by side, and the fans on both sides.
  virtual void CreateBullet_Front(float damage);
  virtual void CreateBullets_Diagonal(float left, float right);
  static void CopyBulletStats(BaseBullet& bullet);  // what bullets to the front do besides their damage
  virtual float GetDamageFront() const { return Damage(); }
  virtual float GetDamageDiagonal(bool isLeft) const;

  engine::Ref<BaseBullet> prefBullet;
  engine::Asset<engine::Sound> audioShoot;
  float timePerAttack = 0.05f;        // between volleys
  float distanceFrontBullet = 0.25f;  // between bullets side by side

 private:
  engine::Routine ShootFront(int volleys);
  float bulletSpeed = 0;
};

}  // namespace ZD
