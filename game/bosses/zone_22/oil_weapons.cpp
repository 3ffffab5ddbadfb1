// The weapons of the oil tower: one lays the oil, and the others light it.
#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/line.h"
#include "engine/time/random.h"
#include "game/battle/hazards/oil.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/fire_bursts.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/weapons/patterns/single_shot_weapon.h"
#include "game/enemy/weapons/throws/throw_weapon.h"
#include "game/enemy/zones/mark.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

namespace {

// Points on the ground: `row` of them along x, `column` along y.
struct GroundGrid {
  engine::Vec2 gridOffset;  // of its origin from the weapon, where that stands at the start
  int row = 3, column = 4;
  float objectDistance = 1, offset = 0;

  // The offset is added on both axes, also at point 0: with a distance of 2 and an offset of 0.5,
  // Step(1, 3) is (2.5, 6.5).
  engine::Vec2 Step(int x, int y) const {
    return {static_cast<float>(x) * objectDistance + offset, static_cast<float>(y) * objectDistance + offset};
  }
  void Fields(engine::FieldList& f) {
    f("gridOffset", gridOffset)("row", row)("column", column)("objectDistance", objectDistance)("offset", offset);
  }
};

}  // namespace

// Lobs oil onto one point of its grid after the other, round and round while its owner lives.
class DropOilWeapon : public GunWeapon {
 public:
  engine::Ref<BigOilZ22> BigOil;
  GroundGrid grid;
  float timer = 1;  // seconds after each drop
  engine::Curve Curve;
  engine::Ref<engine::Object> gunTrans, FxExplose;
  engine::Ref<engine::Animator> Anim;

  using Weapon::Attack;
  void Attack() override {
    // A second Attack starts again from the first point and doesn't add a second loop.
    Stop();
    Run(IEAttack());
  }
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override {
    GunWeapon::Fields(f);
    grid.Fields(f);
    f.Required("BigOil", BigOil).Required("gunTrans", gunTrans).Required("Anim", Anim).Required("FxExplose", FxExplose);
    f("timer", timer)("Curve", Curve);
  }
  // Fixed once, so the grid stays put if the weapon moves later. Drop measures its way from the
  // current position and still reaches the same points.
  void OnStarted() override { startPos = transform.Position() + grid.gridOffset; }

 private:
  engine::Routine IEAttack() {
    // The size is checked because a grid without points would never reach the wait below, and this
    // loop would spin without end. The owner is looked at once a round, not before each drop; Stop
    // ends it sooner.
    while (Owner && Owner->IsAlive() && grid.row > 0 && grid.column > 0) {
      for (int point = 0; point < grid.row * grid.column; ++point) {
        // Goes through y first. With 4 in a column, points 0 to 3 have x = 0, and point 4 is (1,
        // 0).
        Drop(startPos + grid.Step(point / grid.column, point % grid.column));
        co_await engine::Seconds(timer);
      }
    }
  }

  // It lands also when the gun is gone.
  void Drop(engine::Vec2 place) {
    const engine::Vec2 way = place - transform.Position();
    Anim->Trigger("Attack");
    // Turns the gun's upper side away from the place: for a drop straight below, the reversed way
    // points to 90 degrees and the gun gets 0; for one to the right it gets 90.
    gunTrans->transform.SetAngle(engine::AngleOf(way * -1) - 90);
    Bullet& bullet = SpawnBullet(transform.Position());
    // Copies the prefabs and the offset and doesn't capture the weapon, so the callback needs
    // nothing from it when the bullet comes down.
    bullet.OnMaxDistanceReached = [splash = FxExplose, aside = offsetFx, pool = BigOil](Bullet& landed) {
      Utils::Spawn(*splash, landed.transform.Position() + aside);
      Utils::Spawn(*pool, landed.transform.Position(), static_cast<float>(engine::RandomInt(0, 360)));
    };
    Glide(bullet, way, bulletSpeed, Curve);
  }

  engine::Vec2 startPos;
};

// A few fireballs, each through the target and a little beyond. They shrink as they come down.
class Skill2_ShotBallFireWeapon : public ThrowWeapon {
 public:
  float timeUseSkill = 4;  // balls
  float timeAttackInterval = 3, distanceDrop = 0.8f;
  engine::Curve tweenCurve;

  using Weapon::Attack;
  void Attack() override { Run(IEAttack()); }

  void Fields(engine::FieldList& f) override {
    ThrowWeapon::Fields(f);
    f("timeUseSkill", timeUseSkill)("timeAttackInterval", timeAttackInterval)("distanceDrop", distanceDrop);
    f("tweenCurve", tweenCurve);
  }

 private:
  engine::Routine IEAttack() {
    // The count is a float: 4 gives four balls, 2.5 gives three. The wait follows the last ball
    // too.
    for (float thrown = 0; thrown < timeUseSkill; ++thrown) {
      // Taken anew for each ball, so a target that moves between throws is followed, but a ball in
      // the air keeps its course.
      const engine::Vec2 from = transform.Position(), end = BeyondTarget(distanceDrop);
      Bullet& ball = SpawnBullet(from, engine::AngleOf(end - from));
      ball.transform.SetScale(2);
      // Timed to the target and not to the end of the flight, so the ball is down to its normal
      // size as it passes the target. With the target 8 away and the end 0.8 behind it, this runs
      // over 8 and the landing mark over 8.8.
      engine::ScaleTo(ball.transform, 1, FlightTime((TargetPosition() - from).Length(), bulletSpeed));
      MarkLanding(ball, end, FlightTime((end - from).Length(), bulletSpeed));
      Glide(ball, end - from, bulletSpeed, tweenCurve);
      co_await engine::Seconds(timeAttackInterval);
    }
  }
};

// Holds a harmless beam on the target, then sends one shell to where that is.
class Skill3_LazerSkill : public SingleShotWeapon {
 public:
  engine::Ref<engine::Object> StarTransform, Glow;
  engine::Ref<engine::LineRenderer> LaserRenderer;
  float timeAttack = 1;
  engine::Curve tweenCurve;
  engine::Ref<engine::Object> landingMark;
  float landingRadius = 1;

  using Weapon::Attack;
  void Attack() override { Run(IEAttack()); }

  void Fields(engine::FieldList& f) override {
    SingleShotWeapon::Fields(f);
    f.Required("StarTransform", StarTransform).Required("Glow", Glow).Required("LaserRenderer", LaserRenderer);
    f("timeAttack", timeAttack)("tweenCurve", tweenCurve)("landingMark", landingMark)("landingRadius", landingRadius);
  }
  // Comes up dark, even if it was switched off in the middle of aiming.
  void OnEnabled() override { ShowAim(false); }
  void OnFrame() override {
    const engine::Object* target = OwnerTarget();
    // Without a target the beam keeps its last points, and while it is hidden there is nothing to
    // update.
    if (!target || !LaserRenderer->object.IsActive()) return;
    LaserRenderer->points.assign({StarTransform->transform.Position(), target->transform.Position()});
  }

 private:
  void ShowAim(bool show) {
    LaserRenderer->object.SetActive(show);
    Glow->SetActive(show);
    // Sets the points at once, so a beam just switched on doesn't show where the target was the
    // last time.
    OnFrame();
  }

  engine::Routine IEAttack() {
    ShowAim(true);
    co_await engine::Seconds(timeAttack);
    ShowAim(false);
    // The target may have gone while the beam was on it; then no shell is sent.
    if (!OwnerTarget()) co_return;
    // Read after the aiming and then fixed, so a target that moves on can get away. The shell
    // starts at the weapon itself, while the beam starts at StarTransform.
    const engine::Vec2 place = OwnerTarget()->transform.Position(), way = place - transform.Position();
    const float seconds = FlightTime(way.Length(), bulletSpeed);
    Bullet& shell = SpawnBullet(transform.Position(), engine::AngleOf(way));
    Mark(landingMark, place, landingRadius, seconds).LeaveTo(shell, seconds);
    Glide(shell, way, bulletSpeed, tweenCurve);
  }
};

// Sets off a big fire on each point of its grid, which runs left and down. The vehicle can't evade one that it is in.
class Skill4_AllFire : public GunWeapon {
 public:
  GroundGrid grid;
  BigFire fire;

  using Weapon::Attack;
  void Attack() override {
    PlayFx();
    Run(IEAttack());
  }
  // Ends the blasts that still wait for their frame as well as the grid, since both are routines
  // of this weapon.
  void Stop() override { StopRoutines(); }
  void SpawnFxFireBig(engine::Vec2 place) {
    // Where Show refuses the place, there is no blast either.
    if (fire.Show(place)) Run(Blast(place));
  }

  void Fields(engine::FieldList& f) override {
    GunWeapon::Fields(f);
    grid.Fields(f);
    fire.Fields(f);
  }
  void OnStarted() override { startPos = transform.Position() + grid.gridOffset; }

 private:
  bool FiresBullets() const override { return false; }

  // One point a frame, so a grid of 3 by 4 takes 12 frames and the fires don't appear all in one.
  // It goes along x first, unlike the oil.
  engine::Routine IEAttack() {
    for (int y = 0; y < grid.column; ++y) {
      for (int x = 0; x < grid.row; ++x) {
        SpawnFxFireBig(startPos - grid.Step(x, y));
        co_await engine::NextFrame();
      }
    }
  }

  // Looks for the vehicle a frame after the fire shows, at the place it was given. Each point has
  // its own blast, so a vehicle within reach of two fires is struck twice.
  engine::Routine Blast(engine::Vec2 place) {
    co_await engine::NextFrame();
    const engine::Collider* first = engine::FirstInCircle(place, fire.damageRadiusBigFX, fire.layerTakeDamage);
    // Just the first collider found counts, and the BaseTank must be on that same object;
    // otherwise nothing is hit.
    if (auto* vehicle = first ? first->object.Get<BaseTank>() : nullptr) vehicle->TakeTrueStrike(damage, Owner.Get());
  }

  engine::Vec2 startPos;
};

static const engine::Registered<DropOilWeapon> registeredOil;
static const engine::Registered<Skill2_ShotBallFireWeapon> registeredBalls;
static const engine::Registered<Skill3_LazerSkill> registeredSight;
static const engine::Registered<Skill4_AllFire> registeredFires;

}  // namespace ZD
