// The attacks in which a swimmer dives or leaps.
#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/render/sorting.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/bosses/zone_21/boss_21.h"
#include "game/bosses/zone_21/swimmer_skill.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/geometry.h"
#include "game/enemy/ai/movers/bomb_mover.h"
#include "game/enemy/bullets/explosives/time_bullet.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/mark.h"
#include "game/units/looks/moving_animation.h"

namespace ZD {

using engine::Routine;
using engine::Vec2;

// Whoever puts the swimmer under must also bring it up when the attack is cut short; a missing
// group is simply skipped.
static void Submerge(const engine::Ref<engine::SortingGroup>& group, bool under) {
  if (group) group->sorting.layer = under ? "Obstacle" : "Objects";
}

// Chases the target and comes down on it, several times.
class Boss21HeroJump : public SwimmerSkill {
 public:
  void Fields(engine::FieldList& f) override {
    SwimmerSkill::Fields(f);
    f.Required("aimimngController", aimimngController)("exploseFx", exploseFx)("fxWatterSmall", fxWatterSmall);
    f("fxScale", fxScale)("offsetWatterSmall", offsetWatterSmall)("JumpTrigger", JumpTrigger)("actionNumb", actionNumb);
    f("warningObjPrf", warningObjPrf)("offsetAngle", offsetAngle)("chaseSpeed", chaseSpeed);
    f("distanceJump", distanceJump)("JumpForce", JumpForce)("jumpTime", jumpTime)("delayBigfx", delayBigfx);
    f("jumpCurve", jumpCurve)("damageRadius", damageRadius);
  }

 private:
  static constexpr float PATIENCE = 8;  // seconds of a chase, which a wall between them could make endless

  // Each round marks the target, chases it, leaps and hurts what is near the landing place. At
  // least one round is played, even if actionNumb is 0.
  Routine IEAttack() override {
    for (int action = 0; action < std::max(actionNumb, 1); ++action) {
      // Only the repeats pull the trigger here; the first is left to SwimmerSkill.
      if (action > 0) Anim->Trigger(AttackTrigger);
      // The mark is 1 across, so twice the radius shows the exact reach of the blow: 6 across for
      // a damageRadius of 3.
      warningObj = Mark(warningObjPrf, TargetPosition(), 2 * damageRadius);
      Swimmer().trailSlide->SetActive(true);
      // Counted frame by frame instead of in one wait, so that the mark keeps up with the target.
      for (float left = startDelay; left > 0; left -= engine::DeltaTime()) co_await Warn();
      co_await Chase();
      co_await Jump();
      co_await Wait(delayBigfx);
      // Measured from where the swimmer has landed, delayBigfx after the landing, so a vehicle can
      // still get out in that time.
      HurtVehicleWithin(Place(), damageRadius, Damage, Owner.Get());
    }
  }
  // Lets one frame pass, then moves the mark. The loops that call it have no other wait and would
  // never yield without it.
  Routine Warn() {
    co_await Wait(0);
    warningObj.MoveTo(TargetPosition());
  }
  // Ends within distanceJump of the target, or when PATIENCE runs out, and then the leap follows
  // from wherever it is. The distance is taken before the step, so a swimmer that is already near
  // still makes one step.
  Routine Chase() {
    for (float left = PATIENCE; left > 0; left -= engine::DeltaTime()) {
      const Vec2 way = ToTarget();
      Owner->transform.SetAngle(engine::AngleOf(way) + offsetAngle);
      StepAhead(way.Normalized(), chaseSpeed);
      co_await Warn();
      if (way.Length() < distanceJump) break;
    }
  }
  Routine Jump() {
    Swimmer().trailSlide->SetActive(false);
    Anim->Trigger(JumpTrigger);
    PlayScaled(fxWatterSmall, Place() + offsetWatterSmall, fxScale);
    const Vec2 end = Swimmer().ShortOfWalls(Place(), TargetPosition());
    // Until now the mark followed the target. From here it shows the real landing place, which may
    // lie short of a wall, and stays there for the whole leap.
    warningObj.MoveTo(end);
    TakeOff(*aimimngController, end, JumpForce, jumpTime, jumpCurve);
    co_await Landing();
    warningObj.Hide();
    PlayScaled(exploseFx, Place(), 2 * damageRadius);
  }
  void Relax() override {
    SwimmerSkill::Relax();
    // A leap that is cut off never gets to hide the mark itself.
    warningObj.Hide();
  }

  engine::Ref<Boss21AnimDirectionController> aimimngController;
  engine::Ref<engine::Object> exploseFx, warningObjPrf;  // both 1 across
  engine::Ref<engine::Object> fxWatterSmall;
  float fxScale = 1;
  Vec2 offsetWatterSmall{0, -0.5f};
  std::string JumpTrigger = "Jump";
  int actionNumb = 3;
  float offsetAngle = 0, chaseSpeed = 5, distanceJump = 5;
  float JumpForce = 2, jumpTime = 1.5f, delayBigfx = 0.3f, damageRadius = 3;
  engine::Curve jumpCurve;
  Mark warningObj;
};

// Wanders under water, comes up near the target and fires in mid-leap.
class Boss21Skill3DivingRocket : public SwimmerSkill {
 public:
  Boss21Skill3DivingRocket() { AttackTrigger = "Attack3"; }
  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override {
    SwimmerSkill::Init(stats, multiplier);
    // Drawn once for each gun, not for each shot: a speed of 10 becomes 8 to 12 and stays so,
    // which pulls the bullets of one volley apart. It follows the base Init so that the speeds set
    // there can't replace it.
    for (const auto& weapon : Weapons) weapon->bulletSpeed *= engine::RandomFloat(0.8f, 1.2f);
  }
  void Fields(engine::FieldList& f) override {
    SwimmerSkill::Fields(f);
    f.Required("aimimngController", aimimngController).Required("Transformer", Transformer);
    f("sortingGroup", sortingGroup)("JumpupTrigger", JumpupTrigger)("jumpAnimDelay", jumpAnimDelay);
    f("jumpDownDelay", jumpDownDelay)("divingSpeed", divingSpeed)("minDetectDistance", minDetectDistance);
    f("detectDistance", detectDistance)("jumpDistance", jumpDistance)("jumpForce", jumpForce)("timeJump", timeJump);
    f("jumpCurve", jumpCurve)("watterEffect", watterEffect)("waterImpact", waterImpact)("fxScale", fxScale);
    f("offsetJumDown", offsetJumDown)("offsetJumUp", offsetJumUp)("offsetImpact", offsetImpact);
    f("timeMoveRandom", timeMoveRandom)("topRight", topRight)("bottomLeft", bottomLeft);
    f("shotwave", shotwave)("timeIntervalWave", timeIntervalWave);
  }

 private:
  Routine IEAttack() override {
    Swimmer().legWave->SetActive(false);
    co_await Wait(jumpDownDelay);
    PlayScaled(watterEffect, Place() + offsetJumDown, fxScale);
    co_await Wait(startDelay);
    // From here until Leap the swimmer can't be hit; during the two waits before, it still can.
    Owner->HitCollider2D->SetEnabled(false);
    co_await MoveRandom();

    const bool isNear = ToTarget().Length() < minDetectDistance;
    // Near the target it keeps to its own side, to avoid passing beneath it. From (4, 0) with the
    // target at (0, 0), side is (1, 0): it comes up at (6, 0) and lands at (2, 0). The target's
    // place is kept for both points, even if it moves on during the swim.
    const Vec2 target = TargetPosition(), side = isNear ? -ToTarget().Normalized() : FreeWayFromTarget(detectDistance);
    const Vec2 jumpEnd = Swimmer().ShortOfWalls(Place(), target + side * jumpDistance);
    Submerge(sortingGroup, true);
    co_await Swim(Swimmer().ShortOfWalls(Place(), target + side * detectDistance), divingSpeed);
    co_await Leap(jumpEnd);
  }
  // Swims to random places until the time is used up, and the last way is cut to what is left. At
  // speed 30, a place 45 away needs 1.5 s; with 1 s left it swims 30 of it. The default time of 0
  // leaves the wandering out.
  Routine MoveRandom() {
    for (float left = timeMoveRandom; left > 0 && divingSpeed > 0;) {
      const Vec2 way = Utils::RandomPlace({bottomLeft, topRight}) - Place();
      const float seconds = std::min(way.Length() / divingSpeed, left);
      // At least one frame is taken off, or places right where it is could keep the loop going
      // without end.
      left -= std::max(seconds, engine::DeltaTime());
      co_await Swim(Place() + way.Normalized() * (seconds * divingSpeed), divingSpeed);
    }
  }
  Routine Leap(Vec2 end) {
    Submerge(sortingGroup, false);
    Owner->HitCollider2D->SetEnabled(true);
    PlayScaled(watterEffect, Place() + offsetJumUp, fxScale);
    Anim->Trigger(JumpupTrigger);
    co_await Wait(0);
    // Not waited for, so the guns can fire during the flight. By the defaults the volleys leave 1,
    // 1.2 and 1.4 s after take-off, and the landing comes at 2 s.
    TakeOff(*aimimngController, end, jumpForce, timeJump, jumpCurve);
    co_await Wait(jumpAnimDelay);
    // Aimed once, before the first volley; the later ones don't follow the target.
    Transformer->transform.SetRight(ToTarget());
    for (int wave = 0; wave < shotwave; ++wave) {
      FireWeapons(Weapons.size());
      co_await Wait(timeIntervalWave);
    }
    co_await Landing();
    PlayScaled(waterImpact, Place() + offsetImpact, 1);
    Swimmer().legWave->SetActive(true);
  }
  // Brings it back to the surface if it is cut off while under. The hit collider is not restored
  // here but in Boss21::Stop.
  void Relax() override {
    SwimmerSkill::Relax();
    Submerge(sortingGroup, false);
  }

  engine::Ref<Boss21AnimDirectionController> aimimngController;
  engine::Ref<engine::SortingGroup> sortingGroup;
  engine::Ref<engine::Object> Transformer;  // of the guns; its right axis is turned to the target
  std::string JumpupTrigger = "Jump";
  float jumpAnimDelay = 1, jumpDownDelay = 0.7f, divingSpeed = 30;
  float minDetectDistance = 10;                // from nearer it keeps to its side of the target
  float detectDistance = 6, jumpDistance = 2;  // from the target, where it comes up and where it lands
  float jumpForce = 2, timeJump = 2;
  engine::Curve jumpCurve;
  engine::Ref<engine::Object> watterEffect, waterImpact;
  float fxScale = 1;
  Vec2 offsetJumDown, offsetJumUp, offsetImpact;
  float timeMoveRandom = 0;
  Vec2 topRight, bottomLeft;  // of where it wanders, in the world
  int shotwave = 3;
  float timeIntervalWave = 0.2f;
};

// Swims under the target again and again, out of reach, and leaves bombs to both sides until it is stopped.
class Boss21DivingSetBomb : public Weapon {
 public:
  using Weapon::Attack;
  void Attack() override {
    // A second call starts afresh; otherwise two routines would steer the same body.
    Stop();
    attack = Run(IEAttack());
  }
  // The bombs, the series of swims and the swim under way each run on their own, so ending one
  // would leave the others going.
  void Stop() override {
    attack.Stop();
    swims.Stop();
    swim.Kill();
    Submerge(sortingGroup, false);
  }
  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f.Required("Anim", Anim).Required("bombPrefabs", bombPrefabs)("sortingGroup", sortingGroup);
    f("AttackTrigger", AttackTrigger)("startDelay", startDelay)("swimSpeed", swimSpeed)("swimDistance", swimDistance);
    f("wallOffset", wallOffset)("bombMoving", bombMoving)("bombMovingSpeed", bombMovingSpeed);
    f("delayExplose", delayExplose)("timeAppear", timeAppear)("spawnDelay", spawnDelay);
  }
  void OnDisabled() override {
    Weapon::OnDisabled();
    Stop();
  }

 private:
  Boss21& Swimmer() const { return dynamic_cast<Boss21&>(*Owner); }

  Routine IEAttack() {
    Anim->Trigger(AttackTrigger);
    Submerge(sortingGroup, true);
    // Nothing in this class turns the collider or the leg wave on again; Boss21::Stop does both.
    Owner->HitCollider2D->SetEnabled(false);
    Swimmer().legWave->SetActive(false);
    co_await engine::Seconds(startDelay);
    // Runs beside the loop below, so the bombs keep their own rhythm wherever the swimmer is on
    // its way.
    swims = Run(DoMove());
    while (!Swimmer().HasFallen()) {
      // One bomb drifts to each side of the body, whose turn comes from DoMove.
      for (const float side : {1.0f, -1.0f}) SpawnBomb(Owner->transform.Position(), Owner->transform.Right() * side);
      co_await engine::Seconds(spawnDelay);
      co_await engine::Until([this] { return !Owner->IsPausing; });
    }
  }
  Routine DoMove() {
    for (;;) {
      // Without a target it waits here between two swims. A pause is also looked at only here, not
      // during a swim.
      co_await engine::Until([this] { return OwnerTarget() && !Owner->IsPausing; });
      const Vec2 place = transform.Position(), target = OwnerTarget()->transform.Position();
      // From 0 with the target at 5 and swimDistance 8, it heads for 13; a wall at 10 makes that
      // 8.5. The next swim starts from there and leads back under the target.
      const Vec2 end = Swimmer().ShortOfWalls(place, target + (target - place).Normalized() * swimDistance, wallOffset);
      // The up axis points away from the target, so it swims with its lower end ahead.
      Owner->transform.SetUp(place - target);
      // Kept in a member so that Stop can end it in mid-way.
      swim = engine::MoveTo(Owner->transform, end, engine::AtSpeed(swimSpeed)).Ease(engine::EEase::Linear);
      co_await engine::Until([this] { return swim.IsDone(); });
    }
  }
  void SpawnBomb(Vec2 place, Vec2 drift) {
    TimeBullet& bomb = Utils::Spawn(*bombPrefabs, place);
    bomb.Lay(*this, timeAppear, delayExplose);
    // A bomb without a BombMover is allowed and stays where it was laid.
    if (auto* mover = bomb.Get<BombMover>(); mover && bombMoving) mover->Drift(drift, bombMovingSpeed);
  }

  engine::Ref<engine::SortingGroup> sortingGroup;
  engine::Ref<engine::Animator> Anim;
  std::string AttackTrigger = "Attack5";
  float startDelay = 1, swimSpeed = 3;
  float swimDistance = 8, wallOffset = 1.5f;  // beyond the target, and short of a wall
  engine::Ref<TimeBullet> bombPrefabs;
  bool bombMoving = true;
  float bombMovingSpeed = 1, delayExplose = 0, timeAppear = 0, spawnDelay = 0;
  engine::RoutineHandle attack, swims;
  engine::Tween swim;
};

static const engine::Registered<Boss21HeroJump> registeredJump;
static const engine::Registered<Boss21Skill3DivingRocket> registeredDive;
static const engine::Registered<Boss21DivingSetBomb> registeredBombs;

}  // namespace ZD
