/*
 * Sends a bomb on one straight dash and controls who may disturb it meanwhile. Play starts the
 * Roll routine, which takes push-back away, stands for a moment, moves by a tween and then gives
 * push-back back. With SetImmortal it also switches the hit collider off until the dash is over
 * and speeds the owner up afterwards. Stop only halts the routine and the tween; after a roll that
 * was cut short, it is OnEnabled that restores both switches.
 */
#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/hits/push_back.h"
#include "game/units/enemy.h"

namespace ZD {

// A bomb holds still and rolls toward its target, short of any wall. Shots don't push it meanwhile. One that can't be
// hit either runs on afterwards, faster and faster.
class Bomber3SkillRoll : public BaseSkillAction {
 public:
  void Play() override {
    // A roll still under way has to end first, or two routines would move the same transform.
    Stop();
    Run(Roll());
  }
  void Stop() override {
    StopRoutines();
    tweenerMove.Kill();
  }

  void Fields(engine::FieldList& f) override {
    BaseSkillAction::Fields(f);
    f("TimeWait", TimeWait)("DistanceRoll", DistanceRoll)("TimeRoll", TimeRoll)("CurveRoll", CurveRoll);
    f("layerCheck", layerCheck).Required("pushBackControl", pushBackControl).Required("colliderSetup", colliderSetup);
    f.Required("Anim", Anim)("StringRunAway", StringRunAway)("SetImmortal", SetImmortal);
    f("speedSlow", speedSlow)("speedFast", speedFast)("TimeChangeSpeed", TimeChangeSpeed);
  }
  void OnEnabled() override {
    colliderSetup->SetEnabled(true);
    pushBackControl->controller = true;
  }
  void OnDisabled() override { Stop(); }

 private:
  engine::Routine Roll() {
    pushBackControl->controller = false;
    pushBackControl->StopPushBack();
    Anim->Play("WaitingRoll");
    if (SetImmortal) colliderSetup->SetEnabled(false);
    co_await Stand();
    // The way is worked out after the wait, so the target's place at that moment counts. Once the
    // tween has started, the bomb no longer follows the target.
    tweenerMove = engine::MoveTo(transform, RollWay() + transform.Position(), TimeRoll).Ease(CurveRoll);
    co_await tweenerMove;
    pushBackControl->controller = true;
    if (!SetImmortal) co_return;
    colliderSetup->SetEnabled(true);
    Anim->Trigger(StringRunAway);
    co_await ChangeSpeed();
  }

  engine::Routine Stand() {
    const engine::Vec3 place = transform.Position();
    for (float time = 0; time < TimeWait; time += engine::DeltaTime()) {
      co_await engine::NextFrame();
      // Put back after each frame, which undoes whatever moved the bomb in between.
      transform.SetPosition(place);
    }
  }

  // Backward, when a wall is nearer than the room that it keeps.
  engine::Vec2 RollWay() const {
    if (!OwnerTarget()) return {};
    const engine::Vec2 direction =
        engine::Vec2(OwnerTarget()->transform.Position() - transform.Position()).Normalized();
    const engine::Hit wall = engine::CastRay(transform.Position(), direction, DistanceRoll, layerCheck, &object);
    // The 0.5 is the room kept before the wall: one found at 1.2 gives a roll of 0.7, one at 0.3
    // gives -0.2. A wall beyond DistanceRoll isn't found by the ray and changes nothing.
    return direction * (wall ? wall.distance - 0.5f : DistanceRoll);
  }

  engine::Routine ChangeSpeed() {
    float share = 0;
    for (float time = 0; share < 1;) {
      co_await engine::NextFrame();
      time += engine::DeltaTime();
      // Ends on exactly 1, so the last speed set is speedFast itself. A TimeChangeSpeed of 0 gets
      // there in the first frame without a division. With speeds 1 and 3 over one second, half a
      // second gives 2.
      share = time < TimeChangeSpeed ? time / TimeChangeSpeed : 1;
      Owner->MoveSpeed = engine::Lerp(speedSlow, speedFast, share);
      Owner->ChangeMoveSpeed(Owner->MoveSpeed);
    }
  }

  float TimeWait = 0.3f, DistanceRoll = 2, TimeRoll = 0.3f;
  engine::Curve CurveRoll;
  engine::LayerMask layerCheck;
  engine::Ref<EnemyPushBackQuorr> pushBackControl;
  engine::Ref<engine::Collider> colliderSetup;
  engine::Ref<engine::Animator> Anim;
  std::string StringRunAway = "RunContinute";
  bool SetImmortal = false;
  float speedSlow = 1, speedFast = 3, TimeChangeSpeed = 1;
  engine::Tween tweenerMove;
};

static const engine::Registered<Bomber3SkillRoll> registered;

}  // namespace ZD
