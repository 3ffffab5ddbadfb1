// Rough Cut: blades fly out to a ring, and then each saws back and forth through an enemy on the screen.
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/seeking_bullet.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/screen_edges.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// Init sets the numbers and clears the state, then Fly starts the one routine that carries the
// blade from the ring through its hunt to its end. Cutting runs beside that, in the two contact
// handlers.
class ChainsawBladeBullet : public BaseBullet {
 public:
  // Tweens move it.
  void Init(float damage, float speed) override {
    SetDamage(damage);
    SetSpeed(speed);
    // Drops the target, tweens, side and timer that an earlier flight of the same object may have
    // left.
    hunt = {};
  }
  void Fly(engine::Tween toRing, float seconds) { Run(IEAttack(toRing, seconds)); }

  // The cut on entering comes at once and leaves the timer alone, so the next one may follow
  // sooner than HitInterval.
  void OnEnter(engine::Collider& other) override {
    GameUnit* unit = UnitStruckBySeeker(other);
    if (!unit) return;
    PlayFx(ImpactPoint(other));
    unit->TakeDamage(Damage, true);
  }

  // All whom it touches run the same timer.
  void OnStay(engine::Collider& other) override {
    GameUnit* unit = UnitStruckBySeeker(other);
    if (!unit) return;
    PlayFx(ImpactPoint(other));
    // The time is added once for each unit in touch. With a HitInterval of 1, two units fill it in
    // about half a second, and the one whose call fills it takes the cut. It isn't cleared when a
    // unit leaves, so touches add up.
    hunt.timer += engine::DeltaTime();
    if (hunt.timer < HitInterval) return;
    hunt.timer = 0;
    unit->TakeDamage(Damage, true);
  }

  void Fields(engine::FieldList& f) override {
    BaseBullet::Fields(f);
    f("HitInterval", HitInterval)("speedBulletAttack", speedBulletAttack)("curve", curve);
  }

 private:
  engine::Routine IEAttack(engine::Tween toRing, float seconds) {
    co_await toRing;
    co_await engine::Seconds(0.4);
    // Only the hunt counts towards this time; the flight to the ring and the pause come on top.
    // With zero seconds the blade goes straight after the pause.
    for (float timeCurrent = 0; timeCurrent < seconds; timeCurrent += engine::DeltaTime()) {
      Hunt();
      co_await engine::NextFrame();
    }
    PlayFx(transform.Position());
    Despawn();
  }

  // Runs once a frame: first it settles whom to hunt, then it starts a new leg if the last one is
  // done.
  void Hunt() {
    const BaseTank* vehicle = Skills::Vehicle();
    // Without a vehicle on the screen the target is dropped and the blade wanders. Otherwise it
    // keeps its unit until that dies, and then picks another around the vehicle, not around
    // itself.
    if (!vehicle || !Utils::IsPointInScreen(vehicle->transform.Position()))
      hunt.cachedUnit = nullptr;
    else if (!hunt.cachedUnit || !hunt.cachedUnit->IsAlive())
      hunt.cachedUnit = Skills::RandomFoeAround(vehicle->transform.Position());

    // The unit's place is read once for each leg, so a moving unit is followed from leg to leg and
    // not within one.
    if (hunt.cachedUnit && hunt.toTarget.IsDone()) MoveToTarget(hunt.cachedUnit->transform.Position());
    if (!hunt.cachedUnit && hunt.toAnywhere.IsDone()) hunt.toAnywhere = MoveTo(Skills::RandomPointInView());
  }

  // By turns to just before it, and through it.
  void MoveToTarget(engine::Vec2 target) {
    // This points from the target back to the blade. A blade at (0, 0) with a target at (10, 0)
    // gets (-1.5, 0): the first leg ends at (8.5, 0), and the next passes through to (11.5, 0).
    const engine::Vec2 before = (engine::Vec2(transform.Position()) - target).Normalized() * 1.5f;
    hunt.toTarget = MoveTo(hunt.moveFornt ? target + before : target - before);
    hunt.moveFornt = !hunt.moveFornt;
  }

  engine::Tween MoveTo(engine::Vec2 point) {
    return engine::MoveTo(transform, point, engine::AtSpeed(MoveSpeed() + speedBulletAttack)).Ease(curve);
  }

  float HitInterval = 1;        // seconds of touching between two cuts
  float speedBulletAttack = 2;  // so much faster while it hunts
  engine::Curve curve;
  // What belongs to one flight is kept together, so that Init can reset it in one assignment
  // without touching the tuned fields above.
  struct Life {
    engine::LifeRef<GameUnit> cachedUnit;
    engine::Tween toTarget, toAnywhere;
    bool moveFornt = true;
    float timer = 0;
  };
  Life hunt;
};

class SkillChainsawBlade : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    for (int i = 0; i < numRocket; ++i) GetBaseBullet(Skills::StarAngle(i, numRocket));
    object.DestroyAfter(0.5f);
  }

  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("bulletSkillChase", bulletSkillChase)("distanceSort", distanceSort)("animationCurve", animationCurve);
  }

 protected:
  void Init() override {
    bulletSpeed = Number("BulletSpeed");
    timeExist = Number("TimeExist");
    numRocket = Count("NumRocket");
    damage = Attack();
  }

 private:
  void GetBaseBullet(float angle) {
    const engine::Vec2 here = transform.Position(), onRing = here + engine::Direction(angle) * distanceSort;
    ChainsawBladeBullet& blade = Utils::Spawn(*bulletSkillChase, here);
    blade.Init(damage, bulletSpeed);
    // This leg uses the plain bulletSpeed, without the hunting bonus. By speed, its length sets
    // its time: a ring of 3 at a speed of 6 takes half a second.
    blade.Fly(engine::MoveTo(blade.transform, onRing, engine::AtSpeed(bulletSpeed)).Ease(animationCurve), timeExist);
  }

  engine::Ref<ChainsawBladeBullet> bulletSkillChase;
  float distanceSort = 3;  // the ring's radius
  engine::Curve animationCurve;
  float bulletSpeed = 0, timeExist = 0, damage = 0;
  int numRocket = 4;
};

static const engine::Registered<ChainsawBladeBullet> registeredBlade;
static const engine::Registered<SkillChainsawBlade> registered;

}  // namespace ZD
