/*
 * Plays one scene of a monkey: StartMove sends it to the gun, the end of that run calls PickGun,
 * and Play then times the attack, the victory and the run away before it switches the unit off.
 * Meanwhile OnFrame tells the animator which way it moves. A tween does the running and a routine
 * the waiting, so OnDisabled has to end both.
 */
#include "engine/anim/animator.h"
#include "engine/audio/sound.h"
#include "engine/physics/collider.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/units/enemy.h"

namespace ZD {

// A monkey that nobody can hit. It runs to a gun that lies about, fires that for a while, cheers and makes off. The
// shots are its animation's.
class AkMonkeyController : public engine::Component {
 public:
  engine::Ref<Enemy> monkey;
  engine::Ref<engine::Animator> anim;
  std::string startRunTrigger = "Run", startAttackTrigger = "Attack", victoryTrigger = "Victory";
  std::string animDirectionString = "Direction";  // how far it went to the right in the last frame
  float pickGunDelay = 1, attackTime = 4, victoryDelay = 1;
  engine::Asset<engine::Sound> monkeySfx;
  std::vector<engine::Vec3> pickGunPos, runDirection;  // to the gun and away, around where it sets off
  float moveSpeed = 2;

  // Shifts both paths in place, so a second call would add the position again. Both count from
  // where it stands now: setting off at x 10, a runDirection point of 5 lies at 15, wherever the
  // gun is.
  void StartMove() {
    anim->Trigger(startRunTrigger);
    for (engine::Vec3& point : pickGunPos) point += transform.Position();
    for (engine::Vec3& point : runDirection) point += transform.Position();
    RunAlong(pickGunPos).OnComplete({this, [this] { PickGun(); }});
  }
  void PickGun() { Run(Play()); }

  void Fields(engine::FieldList& f) override {
    f.Required("monkey", monkey).Required("anim", anim)("animDirectionString", animDirectionString);
    f("startRunTrigger", startRunTrigger)("startAttackTrigger", startAttackTrigger)("victoryTrigger", victoryTrigger);
    f("pickGunDelay", pickGunDelay)("attackTime", attackTime)("victoryDelay", victoryDelay)("monkeySfx", monkeySfx);
    f("pickGunPos", pickGunPos)("runDirection", runDirection)("moveSpeed", moveSpeed);
    f("StartMove", &AkMonkeyController::StartMove)("PickGun", &AkMonkeyController::PickGun);
  }
  void OnEnabled() override {
    monkey->CanBeAttacked = monkey->TakeDamageByPlayerBullet = false;
    if (monkey->HitCollider2D) monkey->HitCollider2D->SetEnabled(false);
  }
  // Keeps the first frame from reporting the whole way from an unset lastPos.
  void OnStarted() override { lastPos = transform.Position(); }
  void OnFrame() override {
    anim->Set(animDirectionString, transform.Position().x - lastPos.x);
    lastPos = transform.Position();
  }
  void OnDisabled() override {
    StopRoutines();
    engine::KillTweens(object);
  }

 private:
  // The time follows from the length: 6 units at a moveSpeed of 2 take 3 s.
  engine::Tween RunAlong(const std::vector<engine::Vec3>& path) {
    return engine::MoveAlong(transform, path, engine::EPath::Straight, engine::AtSpeed(moveSpeed))
        .Ease(engine::EEase::Linear);
  }
  // With the default delays victory comes after 5 s and the run away after 6. Awaiting that run
  // keeps the unit active until it has arrived.
  engine::Routine Play() {
    anim->Trigger(startAttackTrigger);
    engine::PlayOnce(monkeySfx);
    co_await engine::Seconds(pickGunDelay);
    engine::PlayOnce(monkeySfx);
    co_await engine::Seconds(attackTime);
    anim->Trigger(victoryTrigger);
    co_await engine::Seconds(victoryDelay);
    co_await RunAlong(runDirection);
    monkey->object.SetActive(false);
  }

  engine::Vec3 lastPos;
};

static const engine::Registered<AkMonkeyController> registered;

}  // namespace ZD
