// The attacks in which a swimmer stays on the water and fires.
#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/bosses/zone_21/boss_21.h"
#include "game/bosses/zone_21/swimmer_skill.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

using engine::Routine;
using engine::Vec2;

// Slides off, and follows the target with two guns.
class Boss21Skill1AimingAttack : public SwimmerSkill {
 public:
  // Both delays are set to 2 here in place of the base's 1, so the boss pauses longer after its
  // slide and again before the end is reported.
  Boss21Skill1AimingAttack() {
    AttackTrigger = "Attack1";
    startDelay = endDelay = 2;
  }
  void Fields(engine::FieldList& f) override {
    SwimmerSkill::Fields(f);
    f("slideSpeed", slideSpeed)("timeAttack", timeAttack)("OffsetRotation", OffsetRotation);
    f("RotationSpeed", RotationSpeed)("moveSpeedWhileAiming", moveSpeedWhileAiming)("detectDistance", detectDistance);
  }

 private:
  // The slide and startDelay come before timeAttack begins to count. The guns are started once and
  // left to fire, while the loop turns and moves the boss frame by frame.
  Routine IEAttack() override {
    co_await MoveAwayPlayer(detectDistance, slideSpeed);
    co_await Wait(startDelay);
    // The up axis starts out pointing straight away from the target, and Aim turns that same axis
    // toward it. At the default 45 degrees a second the half turn takes about 4 of the 10 seconds,
    // which gives the target time to get out of the way.
    Owner->transform.SetUp(-ToTarget());
    FireWeapons(2);
    for (float left = timeAttack; left > 0; left -= engine::DeltaTime()) {
      // Gives the frame back before each Aim; without it the whole countdown would run through at
      // once.
      co_await Wait(0);
      Aim();
    }
    StopWeapons();
    // Aim leaves the body at whatever angle it reached, so it is set upright again before the
    // closing animation.
    Owner->transform.SetAngle(0);
    Anim->Trigger(AttackTrigger);
  }

  void Aim() {
    engine::Transform& body = Owner->transform;
    const float off = engine::AngleBetween(body.Angle() + 90 + OffsetRotation, engine::AngleOf(ToTarget()));
    const float step = RotationSpeed * engine::DeltaTime();
    // Turns only when the error is larger than one frame's step, so it can't swing past the target
    // and tremble around it. At 60 frames a second a step is 45 / 60 = 0.75 degrees, and a smaller
    // error is left as it is.
    if (std::abs(off) > step) body.Turn(std::copysign(step, off));
    if (ToTarget().Length() < detectDistance) StepAhead(body.Up(), moveSpeedWhileAiming);
  }

  float slideSpeed = 4, timeAttack = 10;
  float OffsetRotation = 2;  // from its up axis to where it aims
  float RotationSpeed = 45;
  float moveSpeedWhileAiming = 1, detectDistance = 4;  // it creeps while the target is nearer
};

// Spins a mount while two guns fire. Any boss can.
class Boss21SeftRotateRandomShot : public SwimmerSkill {
 public:
  void Fields(engine::FieldList& f) override {
    SwimmerSkill::Fields(f);
    f.Required("Transformer", Transformer).Required("watterFx", watterFx);
    f("timeAttack", timeAttack)("rotateSpeed", rotateSpeed)("rotateCurve", rotateCurve);
  }

 private:
  Routine IEAttack() override {
    watterFx->SetActive(true);
    Transformer->transform.SetAngle(0);
    // The turn is given as a total angle: 10 s at 360 degrees a second makes 3600, ten full turns.
    // The curve shapes the speed within that time but not the total.
    spin = engine::TurnBy(Transformer->transform, timeAttack * rotateSpeed, timeAttack).Ease(rotateCurve);
    // The mount is already turning during this wait, so the guns get timeAttack less startDelay: 9
    // of the 10 seconds by default.
    co_await Wait(startDelay);
    FireWeapons(2);
    co_await engine::Until([this] { return spin.IsDone(); });
    // The normal end cleans up through the same method as an interrupted attack, so both leave the
    // guns, the water effect and the mount in the same state.
    Relax();
  }
  void Relax() override {
    SwimmerSkill::Relax();
    if (watterFx) watterFx->SetActive(false);
    spin.Complete();
  }

  engine::Ref<engine::Object> Transformer, watterFx;
  float timeAttack = 10, rotateSpeed = 360;
  engine::Curve rotateCurve;
  engine::Tween spin;
};

// Spins behind a shield and lunges at the target; then it is dizzy.
class MiniBoss21Skill2SeftRotate : public SwimmerSkill {
 public:
  MiniBoss21Skill2SeftRotate() {
    AttackTrigger = "Attack2";
    endDelay = 0;
  }
  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override {
    // Has to come before the base Init, which hands owner, damage and bullet speed to whatever is
    // in Weapons at that moment. It also replaces a list that came from the template.
    Weapons = {Weapon};
    SwimmerSkill::Init(stats, multiplier);
  }
  void Fields(engine::FieldList& f) override {
    SwimmerSkill::Fields(f);
    f.Required("Weapon", Weapon)
        .Required("Shield", Shield)
        .Required("watterFx", watterFx)
        .Required("rotateFx", rotateFx);
    f.Required("colliderBoss", colliderBoss)("timeStartShot", timeStartShot)("timeTurnOnShield", timeTurnOnShield);
    f("timeCC", timeCC)("speedUp", speedUp)("distanceGo", distanceGo);
  }

 private:
  static constexpr float WALL_GAP = 1.5f;

  // The boss can't be hit through colliderBoss from the first Guard until Relax. Relax then drops
  // the shield in the middle of the routine, so timeCC is the opening in which the player can
  // strike back. As endDelay is 0, the end is reported right after it.
  Routine IEAttack() override {
    Guard(true);
    co_await Wait(timeStartShot);
    rotateFx->SetActive(true);
    FireWeapons(1);
    // Lunge never returns, so it runs beside this routine instead of being awaited; its handle is
    // kept for Relax to stop it.
    lunges = Run(Lunge());
    co_await Wait(timeTurnOnShield);
    Relax();
    Anim->Trigger("Attack2Done");
    co_await Wait(timeCC);
    Anim->Trigger("Idle");
  }
  Routine Lunge() {
    for (;;) {
      // A pause holds back only the next lunge; one that is under way is not checked here.
      co_await engine::Until([this] { return !Owner->IsPausing; });
      // The target is read anew for each lunge, so the boss corrects its course in short legs. By
      // default a leg is 2 units at 4.5 a second, about 0.44 s, and less where a wall is in the
      // way.
      const Vec2 end = Swimmer().ShortOfWalls(Place(), Place() + ToTarget().Normalized() * distanceGo, WALL_GAP);
      lunge = engine::MoveTo(Owner->transform, end, engine::AtSpeed(speedUp)).Ease(engine::EEase::Linear);
      co_await engine::Until([this] { return lunge.IsDone(); });
    }
  }
  // Shield and collider are switched together and always opposite, so the shield seen on screen
  // tells whether the body can be hit.
  void Guard(bool on) {
    watterFx->SetActive(on);
    Shield->SetActive(on);
    colliderBoss->SetEnabled(!on);
  }
  void Relax() override {
    SwimmerSkill::Relax();
    // Stopping the routine prevents further lunges, and killing the tween ends the one in
    // progress; the boss would drift on if either were left out.
    lunges.Stop();
    lunge.Kill();
    if (!Shield || !watterFx || !rotateFx || !colliderBoss) return;  // the boss is being destroyed
    Guard(false);
    rotateFx->SetActive(false);
  }

  engine::Ref<ZD::Weapon> Weapon;
  engine::Ref<engine::Object> Shield, watterFx, rotateFx;
  engine::Ref<engine::Collider> colliderBoss;
  float timeStartShot = 0, timeTurnOnShield = 0, timeCC = 2;  // before the spin, of it, and after it
  float speedUp = 4.5f, distanceGo = 2;                       // of a lunge
  engine::RoutineHandle lunges;
  engine::Tween lunge;
};

// Slides off, and sends rockets into the sky that come down where the target was.
class Boss21ShotToSkyRocket : public SwimmerSkill {
 public:
  void Fields(engine::FieldList& f) override {
    SwimmerSkill::Fields(f);
    f.Required("gunTransform", gunTransform).Required("rocketPrefabs", rocketPrefabs);
    f("exploseFx", exploseFx)("fxScale", fxScale)("warningObj", warningObj)("warningScale", warningScale);
    f("moveCurve", moveCurve)("randomAngle", randomAngle)("timeAttack", timeAttack)("damageRadius", damageRadius);
    f("minAttackInterval", minAttackInterval)("maxAttackInterval", maxAttackInterval);
    f("slideSpeed", slideSpeed)("awayDistance", awayDistance);
  }

 private:
  static constexpr float SKY = 15;

  Routine IEAttack() override {
    co_await MoveAwayPlayer(awayDistance, slideSpeed);
    co_await Wait(startDelay);
    // The wait is only for the next launch, not for a landing, so many rockets are in the air
    // together and the last ones may still be flying when the attack ends.
    for (const float pause : Utils::PausesFor(timeAttack, minAttackInterval, maxAttackInterval)) {
      ShotRocket();
      co_await Wait(pause);
    }
  }

  // The rocket lands whatever becomes of the boss, but hurts only while that is there.
  void ShotRocket() {
    // With the default 30 the launch angle lies between 75 and 105 degrees, 90 being straight up.
    const float angle = 90 + engine::RandomFloat(-randomAngle / 2, randomAngle / 2);
    const Vec2 gun = gunTransform->transform.Position(), place = TargetPosition();
    // Climbs 15 units along the launch angle, bends over to a point 15 above the target, and drops
    // onto it. The place is fixed at launch, so a target that keeps moving is missed.
    const engine::Waypoints way{gun + engine::Direction(angle) * SKY, place + Vec2(0, SKY), place};
    // Flight time is the length of the curve over the speed: 40 units at 10 a second take 4 s. The
    // floor of 1 keeps a zero speed from dividing. The warning mark gets the same time, so it
    // lasts as long as the flight.
    const float seconds = engine::Path(gun, way, engine::EPath::Bezier).Length() / std::max(BulletSpeed, 1.0f);
    engine::Object& rocket = Utils::Spawn(*rocketPrefabs, gun, angle);
    Mark(warningObj, place, warningScale, seconds).LeaveTo(*rocket.Components().front(), seconds);
    engine::MoveAlong(rocket.transform, way, engine::EPath::Bezier, seconds)
        .Ease(moveCurve)
        .Facing()
        .OnComplete([skill = engine::Ref<Boss21ShotToSkyRocket>(this), &rocket, place] {
          // The skill may be destroyed during the flight. Then there is neither blast nor damage,
          // but the rocket still has to be despawned.
          if (skill) skill->Explose(place);
          Utils::Despawn(rocket);
        });
  }
  void Explose(Vec2 place) {
    PlayScaled(exploseFx, place, fxScale);
    if (object.IsActiveInScene()) HurtVehicleWithin(place, damageRadius, Damage, Owner.Get());
  }

  engine::Ref<engine::Object> gunTransform, rocketPrefabs, exploseFx, warningObj;
  float fxScale = 1, warningScale = 1, damageRadius = 0;
  engine::Curve moveCurve;
  float randomAngle = 30;  // around straight up
  float timeAttack = 8, minAttackInterval = 0.01f, maxAttackInterval = 0.3f;
  float slideSpeed = 4, awayDistance = 7;
};

static const engine::Registered<Boss21Skill1AimingAttack> registeredAiming;
static const engine::Registered<Boss21SeftRotateRandomShot> registeredSpin;
static const engine::Registered<MiniBoss21Skill2SeftRotate> registeredShieldSpin;
static const engine::Registered<Boss21ShotToSkyRocket> registeredRockets;

}  // namespace ZD
