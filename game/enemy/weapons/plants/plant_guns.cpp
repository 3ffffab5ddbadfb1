// What plants shoot with.
#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/thorn_bullets.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/enemy/weapons/patterns/single_shot_weapon.h"
#include "game/units/game_unit.h"

namespace ZD {

// It swells for two seconds, and sends a ring of thorns.
class ThornShotWeapon : public Weapon {
 public:
  int bulletNumb = 7;
  float distance = 8;
  engine::Curve tweenCurve = engine::EEase::Linear;
  engine::Ref<engine::Animator> animThorn;

  ThornShotWeapon() { bulletSpeed = 3; }
  // Ignores the speed it is given, so a caller can't change the 3 set above through this method.
  void SetBulletSpeed(float /*speed*/) override {}
  void Attack() override { Run(Ring()); }
  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f("bulletNumb", bulletNumb)("distance", distance)("tweenCurve", tweenCurve).Required("animThorn", animThorn);
  }

 private:
  engine::Routine Ring() {
    animThorn->Trigger("Attack");
    co_await engine::Seconds(2.15f);
    // With no bullets the loop is skipped, and so is the division by bulletNumb.
    for (int i = 0; i < bulletNumb; ++i) {
      // The step is cut to an integer: 360 / 7 gives 51, so seven thorns fly at 0, 51 and on to
      // 306, and the last gap is 54.
      const auto way = static_cast<float>(360 / bulletNumb * i);  // whole degrees apart
      Glide(SpawnBullet(transform.Position(), way), engine::Direction(way) * distance, bulletSpeed, tweenCurve);
    }
  }
};

// Strings of weaving thorns along its right axis.
class ShotWaveWeapon : public GunWeapon {
 public:
  int numbWave = 3, numbBulletMin = 2, numbBulletMax = 5;
  float timeDelayWave = 2, timeInterval = 0.1f;
  float sinStep = 2, sinDistance = 2;

  void Attack() override { Run(Waves()); }
  void Fields(engine::FieldList& f) override {
    GunWeapon::Fields(f);
    f("numbWave", numbWave)("numbBulletMin", numbBulletMin)("numbBulletMax", numbBulletMax);
    f("timeDelayWave", timeDelayWave)("timeInterval", timeInterval)("sinStep", sinStep)("sinDistance", sinDistance);
  }

 private:
  engine::Routine Waves() {
    for (int wave = 0; wave < numbWave; ++wave) {
      // RandomInt leaves out its upper bound, so the + 1 lets numbBulletMax itself be drawn: 2 to
      // 5 by default.
      for (int left = engine::RandomInt(numbBulletMin, numbBulletMax + 1); left > 0; --left) {
        // The axis is read again for each thorn, so a string bends if the plant turns meanwhile.
        BulletThornGate::Send(*this, transform.Right(), sinStep, sinDistance);
        PlayFx();
        co_await engine::Seconds(timeInterval);
        // Raised after the pause that follows each thorn, and not once for the whole attack.
        OnEndAttack.Raise(*this);
      }
      // Comes after the last wave too. A wave of three thorns takes 0.3 seconds and this pause 2
      // more.
      co_await engine::Seconds(timeDelayWave);
    }
  }
};

// One straight shot.
class ThornGateSkill : public SingleShotWeapon {};

// Its owner turns to the vehicle, and three shots fan out.
class DogThreeShotWeapon : public Weapon {
 public:
  float angleCan = 30;
  engine::Ref<engine::Animator> Anim;

  void Attack() override {
    if (OwnerTarget()) Run(TurnAndFire());
  }
  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f("angleCan", angleCan).Required("Anim", Anim);
  }

 private:
  engine::Routine TurnAndFire() {
    // The direction from the vehicle to the owner, plus 90, points the owner's up axis at the
    // vehicle. For one straight to the right that is 180 + 90 = 270. It is taken before the turn,
    // so a vehicle that moves on is not followed.
    const float away = engine::AngleOf(Owner->transform.Position() - OwnerTarget()->transform.Position());
    // Awaited, because the headings below are read from the angle after the turn.
    co_await engine::TurnTo(Owner->transform, away + 90, 0.5f, engine::ETurn::Shortest);
    Anim->Trigger("Attack");
    // With the default 30, an owner that faces 270 fires at 300, 270 and 240.
    for (const float aside : {angleCan, 0.f, -angleCan}) {
      const float heading = transform.Angle() + aside;
      BulletService::ShotBullet(*this, SpawnBullet(transform.Position(), heading), bulletSpeed, heading);
    }
  }
};

// A root that runs below the ground, and raises spikes on its way.
class UnderGroundWeapon : public Weapon {
 public:
  bool useParentRotation = true;
  float timeStartSpawn = 0.2f, spawnDelay = 2;

  void Attack() override {
    // Without the parent's rotation the heading is fixed at minus angle, however the plant stands.
    const float heading = (useParentRotation ? transform.Angle() : 0) - angle;
    auto& root = Spawn<BulletGroundParent>(transform.Position(), heading);
    // Both times are filled in before Go and before the shot, so the root has them when it sets
    // out.
    root.startDelay = timeStartSpawn;
    root.spawnInterval = spawnDelay;
    root.Go();
    BulletService::ShotBullet(*this, root, bulletSpeed, heading);
  }
  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f("useParentRotation", useParentRotation)("timeStartSpawn", timeStartSpawn)("spawnDelay", spawnDelay);
  }
};

// Four times it picks one of its gates, never twice running; they swell, and then each leaves a bullet.
class MushroomInGateSkill : public Weapon {
 public:
  std::vector<engine::Ref<engine::Object>> pointShoot;
  std::vector<engine::Ref<engine::Animator>> Anim;  // one for each
  float delayAttack = 2;

  void Attack() override {
    // The shorter list sets the limit, so a pick is valid in both. If either is empty, the loop
    // doesn't run and nothing is divided by zero.
    const int gates = static_cast<int>(std::min(pointShoot.size(), Anim.size()));
    for (int pick = 0; pick < 4 && gates > 0; ++pick) {
      // The step is at least 1 and less than the number of gates, so with two or more it can't
      // come back to the same gate. Of three gates, after gate 2 it picks 0 or 1.
      check = (check + engine::RandomInt(1, gates)) % gates;
      Anim[check]->Trigger("Attack");
      // The four picks are made in one go, so their gates swell together. A gate picked twice
      // leaves two bullets.
      Run(IEAttack(pointShoot[check]));
    }
  }
  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f("pointShoot", pointShoot)("Anim", Anim)("delayAttack", delayAttack);
  }

 private:
  // The gate is handed over, because check has moved on to later picks before the wait ends.
  engine::Routine IEAttack(engine::Ref<engine::Object> gate) {
    co_await engine::Seconds(delayAttack);
    SpawnBullet(gate->transform.Position(), gate->transform.Angle());
  }

  // Kept between attacks, so a new attack doesn't begin with the gate that the one before ended
  // on.
  int check = 0;  // the last pick
};

// Lobs something harmless at the vehicle, on a bow that points up the screen. Its bullet appears where that lands.
class BigMushroomShotWeapon : public Weapon {
 public:
  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::Object> gunTransform, positionBulletPrefabs;
  float deltaY = 0;  // the bow's height
  engine::Curve moveCurve = engine::EEase::Linear;

  BigMushroomShotWeapon() { bulletSpeed = 1; }
  void SetBulletSpeed(float /*speed*/) override {}
  void Attack() override {
    if (!OwnerTarget()) return;
    // The goal is where the vehicle stands at the throw; the lob doesn't follow it.
    const engine::Vec2 from = gunTransform->transform.Position(), to = OwnerTarget()->transform.Position();
    const engine::Vec2 way = to - engine::Vec2(Owner->transform.Position()), d = way.Normalized();
    // The sideways vector (-d.y, d.x) is scaled by d.x, so its height is d.x squared times deltaY.
    // To the right or to the left the bow therefore rises by the full deltaY, and straight up or
    // down the screen there is none.
    const engine::Vec2 middle = from + way / 2 + engine::Vec2(-d.y, d.x) * (d.x * deltaY);
    Anim->Trigger("Attack");
    engine::Object& lob = Utils::Spawn(*positionBulletPrefabs, from);
    // The path holds just the middle and the end, since the lob already stands at the start.
    engine::MoveAlong(lob.transform, {middle, to}, engine::EPath::CatmullRom, engine::AtSpeed(bulletSpeed))
        .Ease(moveCurve)
        .Facing()
        .OnComplete({&lob, [&lob, self = engine::Ref<Weapon>(*this)] {
                       // The weapon may be gone before the lob lands, and then no bullet appears.
                       if (self) self->SpawnBullet(lob.transform.Position());
                       // Comes after the bullet, which takes its place from the lob, and also runs
                       // when the weapon is gone.
                       Utils::Despawn(lob);
                     }});
  }
  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f.Required("Anim", Anim).Required("gunTransform", gunTransform);
    f.Required("positionBulletPrefabs", positionBulletPrefabs)("deltaY", deltaY)("moveCurve", moveCurve);
  }
};

static const engine::Registered<ThornShotWeapon> registeredRing;
static const engine::Registered<ShotWaveWeapon> registeredWaves;
static const engine::Registered<ThornGateSkill> registeredSingle;
static const engine::Registered<DogThreeShotWeapon> registeredThree;
static const engine::Registered<UnderGroundWeapon> registeredRoot;
static const engine::Registered<MushroomInGateSkill> registeredGates;
static const engine::Registered<BigMushroomShotWeapon> registeredLob;

}  // namespace ZD
