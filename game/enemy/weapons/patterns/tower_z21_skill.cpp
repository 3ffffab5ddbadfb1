/*
 * Turns Gun to an angle 45 degrees on from this object's own, and afterwards fires a bullet from
 * up to four muzzles. Attack just starts the routine, so the shots come later and take the
 * muzzles' places and angles as they are by then. FireFrom hands a bullet its values for splitting
 * before BulletService sends it off.
 */
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/tower_z21_bullets.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

// Turns by an eighth, and fires a splitting bullet from each of four muzzles.
class TowerZ21_Skill : public GunWeapon {
 public:
  using GunWeapon::Attack;
  void Attack() override { Run(IERotate()); }
  void PlayFx() override {}  // with the volley instead

  void Fields(engine::FieldList& f) override {
    GunWeapon::Fields(f);
    f.Required("shootPoint", shootPoint).Required("Gun", Gun)("timeRotate", timeRotate);
    f("_miniBulletDamageMultiple", _miniBulletDamageMultiple)("bullNumber", bullNumber)("step_angle", step_angle);
    f("distanceTurn", distanceTurn)("speedTurn", speedTurn)("CurveTurn", CurveTurn);
    f("distanceParent", distanceParent)("speedParent", speedParent);
  }

 private:
  static constexpr size_t MUZZLES = 4;

  engine::Routine IERotate() {
    // The tween is not awaited, so it runs beside the pause below. Its goal counts from this
    // object: at 90, Gun turns to 135.
    engine::TurnTo(Gun->transform, transform.Angle() + 45, timeRotate).Ease(engine::EEase::Linear);
    // With timeRotate at 2 the volley comes after 3 seconds, one second after the turn has ended.
    co_await engine::Seconds(timeRotate + 1);
    engine::PlayOnce(gunSfx);
    // A shorter list fires fewer bullets, and entries past the fourth are ignored.
    for (size_t i = 0; i < MUZZLES && i < shootPoint.size(); ++i) FireFrom(shootPoint[i]->transform);
  }

  void FireFrom(const engine::Transform& muzzle) {
    if (effectGun)
      Utils::Spawn(*effectGun, muzzle.Position(), muzzle.Angle() + angle + rotateFx).transform.SetLocalScale(scale);
    auto& bullet = Spawn<TowerZ21_BulletFarent>(muzzle.Position());
    bullet.Setup(*this, distanceParent, muzzle.Position());
    // Taken from the muzzle's up axis, without the angle that the flight below adds.
    bullet.middle_angle = engine::AngleOf(muzzle.Up());
    bullet.miniBulletDamageMultiple = _miniBulletDamageMultiple;
    bullet.directionNumb = bullNumber;
    bullet.step_angle = step_angle;
    bullet.distance = distanceTurn;
    bullet.speedBullet = speedTurn;
    bullet.bulletChildCurve = CurveTurn;
    BulletService::ShotBullet(*this, bullet, speedParent, muzzle.Angle() + angle);
  }

  std::vector<engine::Ref<engine::Object>> shootPoint;
  engine::Ref<engine::Object> Gun;
  float timeRotate = 2;
  float distanceParent = 1.5f, speedParent = 4;  // until a bullet splits
  // Of its pieces.
  int bullNumber = 3;
  float _miniBulletDamageMultiple = 0.08f, step_angle = 45, distanceTurn = 6, speedTurn = 4;
  engine::Curve CurveTurn;
};

static const engine::Registered<TowerZ21_Skill> registered;

}  // namespace ZD
