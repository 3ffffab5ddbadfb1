/*
 * Attack starts a routine that shoots three arrows at intervals, shows a glow, and then shoots a
 * fourth made from its own template. All of them go through ShotToSky, which works out the mark at
 * the moment of each shot, so a moving target draws them to different places.
 */
#include "engine/anim/animator.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/sky_drop.h"
#include "game/enemy/formations/line_up.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/mark.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Vec2;

// An archer's three arrows and a burning fourth. Each goes up out of sight, and comes down on its mark.
class ArrowSoldierSkill : public Weapon {
 public:
  engine::Ref<Enemy> archer;
  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::Object> warningObj, glowFire;
  engine::Ref<Bullet> bulletTurn2;
  float timeIntervalTurn1 = 1, timeWaitTurn2 = 2;
  SkyDrop way{.AnimationCurveSky = engine::EEase::Linear, .AnimationCurveDrop = engine::EEase::Linear};

  void Attack() override { Run(IEPhase1()); }
  void ShotToSky(Bullet& bullet) {
    const engine::Object* target = OwnerTarget();
    // An arrow without a target is despawned and OnShot isn't raised for it, but the routine
    // carries on with the next.
    if (!target) return bullet.Despawn();
    archer->IsAlert = true;
    const Vec2 from = archer->transform.Position();
    Vec2 targetPos = target->transform.Position();
    // With a range of 6, the mark for a target farther off is set 6 units from the archer, on the
    // line to the target.
    if ((targetPos - transform.Position()).Length() > archer->AttackRange)
      targetPos = from + (targetPos - from).Normalized() * archer->AttackRange;
    // Added after the range is applied, so an archer's place in the rank can carry the mark beyond
    // AttackRange.
    targetPos += InFormation(from);
    way.Send(bullet, targetPos, Mark(warningObj, targetPos, 1, way.Seconds()));
    OnShot.Raise(bullet);
  }

  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f.Required("archer", archer).Required("Anim", Anim).Required("bulletTurn2", bulletTurn2);
    f("warningObj", warningObj)("glowFire", glowFire);
    f("timeIntervalTurn1", timeIntervalTurn1)("timeWaitTurn2", timeWaitTurn2);
    way.Fields(f);
  }

 private:
  // A rank's arrows come down as its archers stand; the nearest to their leader hit what he looks at.
  Vec2 InFormation(Vec2 from) const {
    constexpr float NEAREST = 1.2f;
    const auto* line = archer->Get<EnemyLineUp>();
    if (!line || !line->IsLed()) return {};
    const Vec2 offset = from - Vec2(line->leader->transform.Position());
    // An archer 3 units from the leader shifts his mark by 1.8, one at 1.2 not at all, and one at
    // 0.7 by 0.5 the opposite way.
    return offset - offset.Normalized() * NEAREST;
  }
  // With the default times, arrows leave at 1, 2 and 3 seconds, the second animation starts at 4,
  // the glow shows from 5 to 7, and then the fourth arrow goes.
  engine::Routine IEPhase1() {
    Anim->Trigger("Attack1");
    co_await engine::Seconds(1);
    for (int i = 0; i < 3; ++i) {
      ShotToSky(SpawnBullet(transform.Position()));
      co_await engine::Seconds(timeIntervalTurn1);
    }
    Anim->Trigger("Attack2");
    co_await engine::Seconds(1);
    Mark glow(glowFire, transform.Position());
    co_await engine::Seconds(timeWaitTurn2);
    glow.Hide();
    co_await IEPhase2();
  }
  engine::Routine IEPhase2() {
    Bullet& charged = Utils::Spawn(*bulletTurn2, transform.Position());
    // This arrow doesn't come from SpawnBullet as the first three do, so it gets its damage and
    // setup here, before it is sent.
    charged.damage = damage;
    charged.Setup(*this, 0, transform.Position());
    ShotToSky(charged);
    co_await engine::NextFrame();
    Anim->Trigger("Run");
  }
};

static const engine::Registered<ArrowSoldierSkill> registered;

}  // namespace ZD
