// Mind the Fuse: for a while the vehicle drops bombs where it drives.
#include "game/captains/skills/set_boom.h"

#include "game/captains/skills/base_active_skill.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/base_bullet.h"
#include "game/vehicle/summon.h"

namespace ZD {

// An empty type of its own, so that a template can name the splinter and prefBullet accepts
// nothing else; all it does comes from BaseBullet.
class BulletFlySetBoom : public BaseBullet {};

void SetBoomBullet::Fields(engine::FieldList& f) {
  f("percentDamage", percentDamage).Required("prefBullet", prefBullet)("effectHit", effectHit);
}

// Has to be called on each bomb after it is spawned, since nothing else starts the fuse. The
// charge is copied first because the routine reads its delay from the member.
void SetBoomBullet::Init(const Charge& given) {
  charge = given;
  Run(IEWaitForDelay());
}

engine::Routine SetBoomBullet::IEWaitForDelay() {
  co_await engine::Seconds(charge.timeDelay);
  Explode();
}

void SetBoomBullet::OnEnter(engine::Collider& other) {
  if (const GameUnit* unit = GameUnit::Of(other); unit && IsFoe(*unit)) Explode();
}

// Both the fuse and a touch end here. With damge 500 and percentDamage 0.2 the blast hurts for 500
// and each splinter for 100. The effect is scaled by the radius, so a radius of 3 shows it three
// times as large.
void SetBoomBullet::Explode() {
  const engine::Vec2 here = transform.Position();
  Skills::BlastUntilCover(here, charge.radius, charge.damge);
  Skills::Ring{charge.counterBullet, charge.damge * percentDamage, charge.flySpeed, charge.flyMaxDistance}.Throw(
      *prefBullet, here);
  ShowBlast(effectHit, here, {charge.radius, charge.radius, 1});
  Utils::Despawn(object);
}

class SkillSetBoom : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    // The place is asked for again at each drop, which lays the bombs along the way driven instead
    // of in one heap.
    ShootFor(timeExit, attackSpeed,
             [this] { Utils::Spawn(*prefBullet, Skills::Vehicle()->transform.Position()).Init(charge); });
  }

  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("prefBullet", prefBullet);
  }

 protected:
  // Must run before ShootFor, because each bomb is lit with the charge that is filled in here.
  void Init() override {
    timeExit = Number("TimeExits");
    attackSpeed = Number("AttackSpeed");
    charge = {.damge = Attack(),
              .radius = Number("Radius"),
              .timeDelay = Number("TimeBoom"),
              .counterBullet = Count("CountBulletFly"),
              .flySpeed = Number("BulletFlySpeed"),
              .flyMaxDistance = Number("BulletFlyMaxDistance")};
  }

 private:
  engine::Ref<SetBoomBullet> prefBullet;
  float timeExit = 0, attackSpeed = 0;
  SetBoomBullet::Charge charge;
};

static const engine::Registered<BulletFlySetBoom> registeredSplinter;
static const engine::Registered<SetBoomBullet> registeredBomb;
static const engine::Registered<SkillSetBoom> registered;

}  // namespace ZD
