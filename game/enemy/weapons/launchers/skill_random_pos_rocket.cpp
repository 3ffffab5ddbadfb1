#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "engine/time/routine.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rockets/rocket_kinds.h"
#include "game/enemy/weapons/boss_gun_controller.h"
#include "game/enemy/weapons/step_spread.h"

namespace ZD {

// A burst of rockets, spread by chance. Each flies straight for a while, and then turns to a point near the vehicle.
class SkillRandomPosRocket : public BossGunController {
 public:
  float TimeDelayAiming = 0;
  float TimeShot = 2, QuantityBullet = 10;  // of the whole burst
  float offSetAngleRandom = 30;             // its width, in so many steps
  int StepRandom = 10;
  float TimeMinRandom = 1, TimeMaxRandom = 2;  // until a rocket steers
  float TimeOfChase = 1, speedRocket = 2, RadiusRandom = 1;
  engine::Ref<engine::Animator> anim;
  engine::Ref<engine::Object> FxShot;

  using Weapon::Attack;
  using Weapon::Shot;
  void Shot() override { Weapon::Shot(); }
  void Attack() override { Run(Burst()); }
  void Stop() override {}  // a burst is fired to its end
  void PlayFx() override {
    if (FxShot) Utils::Spawn(*FxShot, HeadWeapon ? HeadWeapon->transform.Position() : Muzzle());
  }

  void Fields(engine::FieldList& f) override {
    BossGunController::Fields(f);
    f("TimeDelayAiming", TimeDelayAiming)("TimeShot", TimeShot)("QuantityBullet", QuantityBullet);
    f("offSetAngleRandom", offSetAngleRandom)("StepRandom", StepRandom)("anim", anim)("FxShot", FxShot);
    f("TimeMinRandom", TimeMinRandom)("TimeMaxRandom", TimeMaxRandom);
    f("TimeOfChase", TimeOfChase)("speedRocket", speedRocket)("RadiusRandom", RadiusRandom);
  }

 private:
  engine::Routine Burst() {
    co_await engine::Seconds(TimeDelayAiming);
    for (int i = 0; static_cast<float>(i) < QuantityBullet; ++i) {
      co_await engine::Seconds(TimeShot / QuantityBullet);
      PlayFx();
      AttackNew();
      if (anim) anim->Play("Attack");
    }
  }
  float DrawAside() const { return useParentRotation ? DrawStepSpread(offSetAngleRandom, StepRandom) : 0; }
  void AttackNew() {
    OnStartAttack.Raise(*this);
    auto& rocket = Fire(Muzzle(), bulletSpeed, FiringAngle() + DrawAside()).object.Need<RocketToTargetPos>();
    rocket.FollowTarget = rocket.CanRotate = rocket.UseAttackWarning = false;
    rocket.FollowTime = TimeOfChase;
    rocket.HideAttackWarningTime = -1;
    rocket.Run(Steer(&rocket, this, engine::RandomFloat(TimeMinRandom, TimeMaxRandom)));
  }
  // A routine of the rocket's: the gun may fall meanwhile.
  static engine::Routine Steer(RocketToTargetPos* rocket, engine::Ref<SkillRandomPosRocket> gun, float seconds) {
    co_await engine::Seconds(seconds);
    rocket->target = gun ? gun->OwnerTarget() : nullptr;
    if (rocket->target) {
      rocket->targetPos = rocket->target->transform.Position() + engine::RandomInCircle(gun->RadiusRandom);
      rocket->FollowTarget = rocket->CanRotate = rocket->UseAttackWarning = true;
      rocket->bulletSpeed = gun->speedRocket;
    }
    rocket->Init();
  }
};

static const engine::Registered<SkillRandomPosRocket> registered;

}  // namespace ZD
