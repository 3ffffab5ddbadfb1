/*
 * Swims a shark in along its entrance, then in short legs around its target, and now and then
 * sends it leaping across. The state lives in life: the end of the entrance sets actived, OnFrame
 * then runs the timers and picks the next leg or a leap, and while attacking is set the Leap
 * routine alone moves it. Nothing begins before Go, and after being disabled it needs Go again.
 */
#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/render/sorting.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Vec2;

// A shark that circles the vehicle within a box, draws closer and leaps through it. Only then can it be hit.
class BabySharkMoverController : public engine::Component {
 public:
  void Go() {
    const Vec2 start = transform.Position();
    engine::KillTweens(object);
    // Box and entrance both hang on where the shark is now: from (10, 5), corners of (-4, -3) and
    // (4, 3) give a box from (6, 2) to (14, 8). The assignment also clears the flags and timers of
    // an earlier run.
    life = {.box = {start + bottomLeft, start + topRight}, .lastPos = start};
    Show(false);
    std::vector<Vec2> way;
    for (const Vec2 point : startPos) way.push_back(start + point);
    engine::MoveAlong(transform, way, engine::EPath::CatmullRom, engine::AtSpeed(moveSpeed))
        .Ease(engine::EEase::Linear)
        .OnComplete([this] { life.actived = true; });
  }

  void Fields(engine::FieldList& f) override {
    f.Required("Owner", Owner).Required("startPos", startPos).Required("icon", icon).Required("anim", anim);
    f("directionX", directionX)("directionY", directionY)("attackTrigger", attackTrigger);
    f("topRight", topRight)("bottomLeft", bottomLeft)("moveSpeed", moveSpeed)("timeJump", timeJump);
    f("jumpCurve", jumpCurve)("aroundRadius", aroundRadius)("aroundRadiusBeforeJump", aroundRadiusBeforeJump);
    f("attackDelay", attackDelay)("timeCheck", timeCheck)("attackAnimDelay", attackAnimDelay);
    f("Go", &BabySharkMoverController::Go);
  }

  void OnFrame() override {
    if (!Owner->LivingTarget() || Owner->IsPausing || !life.actived || life.attacking) return;
    // A leg is over when its time runs out or when its tween arrives and sets tCheck to 0,
    // whichever comes first.
    if ((life.tCheck -= engine::DeltaTime()) <= 0) SwimLeg();
    if (!life.canAttack) life.canAttack = (life.tCheckAttack += engine::DeltaTime()) >= attackDelay;
    if (life.canAttack && FromTarget().Length() <= aroundRadiusBeforeJump) Run(Leap());
  }
  void OnLateFrame() override {
    if (life.attacking) return;
    const Vec2 move = (Vec2(transform.Position()) - life.lastPos).Normalized();
    // Rounds each share to -1, 0 or 1, for eight ways to look: (0.6, 0.8) becomes (1, 1), and
    // (0.3, 0.95) becomes (0, 1).
    const auto snap = [](float share) { return std::abs(share) > 0.5f ? std::copysign(1.0f, share) : 0; };
    if (snap(move.x) == 0 && snap(move.y) == 0) return;
    Face({snap(move.x), snap(move.y)});
    life.lastPos = transform.Position();
  }
  void OnEnter(engine::Collider& other) override {
    // tCheckAttack stays full during a leap and is emptied by a hit, so one leap hurts the vehicle
    // once at most.
    if (life.tCheckAttack < attackDelay || !BossKillZone::IsPlayer(other)) return;
    life.tCheckAttack = 0;
    HurtVehicle(&other, Owner->Damage, Owner.Get());
  }
  void OnDisabled() override { life = {}; }

 private:
  Vec2 FromTarget() const { return transform.Position() - Owner->Target->transform.Position(); }

  // To the circle, and one unit on along it. Where the box stops it, it turns round.
  Vec2 GetNextPos() {
    const float bearing = engine::AngleOf(FromTarget());
    // Once ready to leap it aims for half the leaping distance: with 2, the place is 1 out and 1
    // aside, about 1.41 from the target, near enough for OnFrame to start the leap.
    const float radius = life.canAttack ? aroundRadiusBeforeJump / 2 : aroundRadius;
    const Vec2 place = Vec2(Owner->Target->transform.Position()) + engine::Direction(bearing) * radius +
                       engine::Direction(bearing + (life.clockWise ? -90.0f : 90.0f));
    // The turn shows from the next leg on; this one still goes to the old place, held inside the
    // box.
    if (!life.box.Contains(place)) life.clockWise = !life.clockWise;
    return {std::clamp(place.x, life.box.min.x, life.box.max.x), std::clamp(place.y, life.box.min.y, life.box.max.y)};
  }
  void SwimLeg() {
    engine::KillTweens(object);
    life.tCheck = timeCheck;
    engine::MoveTo(transform, GetNextPos(), engine::AtSpeed(moveSpeed)).Ease(engine::EEase::Linear).OnComplete([this] {
      life.tCheck = 0;
    });
  }

  engine::Routine Leap() {
    // Ends the running leg, which would otherwise pull against the leap.
    engine::KillTweens(object);
    life.canAttack = false;
    life.attacking = true;
    // Fixed before the wait, so the leap does not follow a target that moves on. From (-2, 0) past
    // a target at (0, 0), with radius 3, it ends at (3, 0).
    const Vec2 way = -FromTarget().Normalized(), end = Vec2(Owner->Target->transform.Position()) + way * aroundRadius;
    Face(way);
    icon->sorting.layer = "Bullet";
    anim->Trigger(attackTrigger);
    co_await engine::Seconds(attackAnimDelay);
    Show(true);
    co_await engine::MoveTo(transform, end, timeJump).Ease(jumpCurve);
    Show(false);
    co_await engine::Seconds(attackAnimDelay);
    // With no time left, the next OnFrame starts a new leg at once, while the wait for another
    // leap begins from nothing.
    life.tCheck = life.tCheckAttack = 0;
    life.attacking = false;
  }
  void Show(bool leaping) {
    Owner->HitCollider2D->SetEnabled(leaping);
    icon->sorting.layer = leaping ? "Bullet" : "Objects";
  }
  void Face(Vec2 way) {
    anim->Set(directionX, way.x);
    anim->Set(directionY, way.y);
  }

  engine::Ref<Enemy> Owner;
  std::vector<Vec2> startPos;  // its entrance, from where it begins
  Vec2 topRight, bottomLeft;   // of its box, too
  engine::Ref<engine::SortingGroup> icon;
  engine::Ref<engine::Animator> anim;
  std::string directionX, directionY, attackTrigger;
  float moveSpeed = 2, timeJump = 3;
  engine::Curve jumpCurve;
  float aroundRadius = 3, aroundRadiusBeforeJump = 2;
  float attackDelay = 3, timeCheck = 1, attackAnimDelay = 1;  // between leaps, of a leg at most, and around a leap

  // What one run has to forget, kept together so that a single assignment resets it.
  struct Life {
    engine::Box box;
    Vec2 lastPos;
    float tCheck = 0, tCheckAttack = 0;  // left of the leg, and gathered toward the next leap
    bool actived = false, clockWise = false, canAttack = false, attacking = false;
  };
  Life life;
};

static const engine::Registered<BabySharkMoverController> registered;

}  // namespace ZD
