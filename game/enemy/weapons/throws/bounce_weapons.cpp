/*
 * Fires a bouncing ball from an offset muzzle at the place where the target stands. The tower
 * variant puts a delay before the same shot and shows a flash meanwhile. Flash and shot are two
 * separate routines, joined just by the checkFX flag, which keeps a second flash from starting
 * while one shows.
 */
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bounce_bullet.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/weapons/throws/throw_weapon.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

// Bounces a ball to where the target stands.
class BounceShotWindow : public ThrowWeapon {
 public:
  using Weapon::Attack;
  void Attack() override {
    OnStartAttack.Raise(*this);
    Bullet& ball = SpawnBullet(transform.ToWorld(Offset));
    BounceBullet& bounce = ball.object.Need<BounceBullet>();
    bounce.ResetPos(TargetPosition());
    // The ball is given the target itself as well as the position that it was aimed at.
    bounce.Quarry = OwnerTarget();
    bounce.RotateBullet(TargetPosition());
    TellWhenFar(ball);
    OnShot.Raise(ball);
    OnEndAttack.Raise(*this);
  }

  void Fields(engine::FieldList& f) override {
    ThrowWeapon::Fields(f);
    f("Offset", Offset);
  }

 private:
  engine::Vec3 Offset;  // the muzzle
};

// The same a moment after a flash, of which it shows one at a time.
class TowerBounceWeapon : public BounceShotWindow {
 public:
  using Weapon::Attack;
  void Attack() override {
    // The flag holds back the flash, not the shot. With the default times, a second attack after
    // 0.5 seconds fires at 0.6 without a new flash.
    if (!checkFX) Run(Flash());
    Run(FireLater());
  }

  void Fields(engine::FieldList& f) override {
    BounceShotWindow::Fields(f);
    f("FxShot", FxShot)("TimeFxSpawn", TimeFxSpawn)("TimeWaitFx", TimeWaitFx)("fxSpawnPos", fxSpawnPos);
    f("Angle1", Angle1)("scale1", scale1);
  }
  // A flash cut short would leave the flag set, and no later attack could show one.
  void OnEnabled() override { checkFX = false; }

 private:
  engine::Routine Flash() {
    const Mark flash(FxShot, (fxSpawnPos ? fxSpawnPos->transform : transform).Position());
    // Leaves before the flag is set, since nothing shows that could block a later flash.
    if (!flash) co_return;
    checkFX = true;
    flash.Get()->transform.SetAngle(SkillFacing() + angle - Angle1);
    flash.Get()->transform.SetLocalScale(scale1);
    co_await engine::Seconds(TimeFxSpawn);
    checkFX = false;
  }
  engine::Routine FireLater() {
    co_await engine::Seconds(TimeWaitFx);
    // Names the base class, because the override would start another flash and another delayed
    // shot, without end.
    BounceShotWindow::Attack();
  }

  engine::Ref<engine::Object> FxShot, fxSpawnPos;
  float TimeFxSpawn = 1, TimeWaitFx = 0.1f, Angle1 = 0;
  engine::Vec3 scale1{1, 1, 1};
  bool checkFX = false;  // a flash shows
};

static const engine::Registered<BounceShotWindow> registered;
static const engine::Registered<TowerBounceWeapon> registeredTower;

}  // namespace ZD
