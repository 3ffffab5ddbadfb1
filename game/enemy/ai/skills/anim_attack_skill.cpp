/*
 * Runs the attack as two routines side by side. IEAttack sets the captain moving and ends
 * everything after timeAttack, while IEWaitShot waits for a free line and then triggers the attack
 * animation.
 */
#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/formations/captain_summoner.h"

namespace ZD {

// The captain's attack: he makes for a flank, and once nothing is in the way his animation begins, which fires.
class AnimAttackSkill : public WeaponSkill {
 public:
  engine::Ref<CaptainSummonerAimingController> animController;
  engine::Ref<engine::Animator> anim;
  std::string attackTrigger, stopTrigger;

  void Play() override { Run(IEAttack()); }
  void Stop() override {
    // This ends a wait for a free line too, so the animation can't begin once the attack is over.
    StopRoutines();
    WeaponSkill::Stop();
  }

  void Fields(engine::FieldList& f) override {
    WeaponSkill::Fields(f);
    f.Required("animController", animController).Required("anim", anim);
    f("attackTrigger", attackTrigger)("stopTrigger", stopTrigger);
  }

 private:
  engine::Routine IEAttack() {
    // A stop trigger still set from the last attack could otherwise cut this one short.
    anim->ResetTrigger(stopTrigger);
    animController->StartAttack();
    waitShot.Stop();
    waitShot = Run(IEWaitShot());
    co_await engine::Seconds(animController->timeAttack);
    anim->Trigger(stopTrigger);
    Stop();
  }
  engine::Routine IEWaitShot() {
    co_await engine::NextFrame();
    co_await engine::Until([this] { return IsLineFree(); });
    anim->Trigger(attackTrigger);
  }
  bool IsLineFree() const {
    constexpr float SIGHT = 5;
    const engine::Object* target = OwnerTarget();
    const engine::Vec3 here = transform.Position();
    // Without a target the line counts as blocked, so the wait goes on until one turns up or the
    // attack ends.
    return target && !engine::CastRay(here, target->transform.Position() - here, SIGHT, animController->maskBlock);
  }

  engine::RoutineHandle waitShot;
};

static const engine::Registered<AnimAttackSkill> registered;

}  // namespace ZD
