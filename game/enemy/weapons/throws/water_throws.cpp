// Throws that rise steeply and come down from above.
#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/weapons/throws/throw_weapon.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Vec2;

// The flight that both throws share: a subclass spawns its object turned by DrawAngle, Lob sends
// it off along that heading, and the subclass adds to the returned tween what happens on landing.
class SteepThrow : public ThrowWeapon {
 public:
  SteepThrow() { bulletSpeed = 1; }
  void SetBulletSpeed(float /*speed*/) override {}
  void Fields(engine::FieldList& f) override {
    ThrowWeapon::Fields(f);
    f.Required("Anim", Anim)("randomAngle", randomAngle)("distanceDrop", distanceDrop)("moveCurve", moveCurve);
  }

 protected:
  // Straight up is 90, and half of randomAngle goes to either side: 30 gives 75 to 105.
  float DrawAngle() const { return 90 + engine::RandomFloat(-randomAngle / 2, randomAngle / 2); }
  // It leaves the way that its right axis looks.
  engine::Tween Lob(engine::Object& thrown, Vec2 place) const {
    const Vec2 start = thrown.transform.Position();
    // The first point lies distanceDrop along the right axis, so the object must be turned before
    // Lob is called. The second is straight above the place, which makes the last stretch come
    // down from above.
    const engine::Waypoints way{start + thrown.transform.Right() * distanceDrop, place + Vec2(0, distanceDrop), place};
    // The time follows from the length of the curve; the floor of 0.1 keeps a zero speed from
    // dividing by zero.
    const float seconds = engine::Path(start, way, engine::EPath::Bezier).Length() / std::max(bulletSpeed, 0.1f);
    MarkLanding(*thrown.Components().front(), place, seconds);
    return engine::MoveAlong(thrown.transform, way, engine::EPath::Bezier, seconds).Ease(moveCurve);
  }

  engine::Ref<engine::Animator> Anim;

 private:
  float randomAngle = 30;  // around straight up
  float distanceDrop = 3;  // how far it rises, and falls
  engine::Curve moveCurve;
};

// A bullet onto the target, which leaves ink where it lands.
class SquidWeapon : public SteepThrow {
 public:
  using SteepThrow::Attack;
  void Attack() override { Run(Throw()); }
  void Fields(engine::FieldList& f) override {
    SteepThrow::Fields(f);
    f.Required("SquidPrefab", SquidPrefab);
  }

 private:
  engine::Routine Throw() {
    if (Owner) Owner->IsAlert = true;
    Anim->Trigger("Attack");
    co_await engine::NextFrame();
    Bullet& bullet = SpawnBullet(transform.Position(), DrawAngle());
    // The target's place is read once, so the bullet does not follow a target that moves on. The
    // callback holds its own copy of the prefab reference and needs no weapon. Ink comes before
    // Despawn, as it reads the bullet's position.
    Lob(bullet.object, TargetPosition()).OnComplete([&bullet, ink = SquidPrefab] {
      Utils::Spawn(*ink, bullet.transform.Position(), engine::RandomFloat(0, 360));
      bullet.Despawn();
    });
  }

  engine::Ref<engine::Object> SquidPrefab;
};

// A harmless drop to somewhere near itself, where its bullet then lies.
class PositionWaterSkill : public SteepThrow {
 public:
  using SteepThrow::Attack;
  void Attack() override {
    Anim->Trigger("Attack");
    engine::Object& drop = Utils::Spawn(*positionBulletPrefabs, gunTransform->transform.Position(), DrawAngle());
    Lob(drop, Vec2(transform.Position()) + engine::RandomInCircle(radiusRandomPosition))
        .Facing()
        .OnComplete([&drop, weapon = engine::Ref<Weapon>(this)] {
          // The weapon may be gone when the drop lands, hence the checked Ref; then the drop
          // vanishes and leaves no bullet.
          if (weapon) weapon->SpawnBullet(drop.transform.Position());
          Utils::Despawn(drop);
        });
  }
  void Fields(engine::FieldList& f) override {
    SteepThrow::Fields(f);
    f.Required("gunTransform", gunTransform).Required("positionBulletPrefabs", positionBulletPrefabs);
    f("radiusRandomPosition", radiusRandomPosition);
  }

 private:
  engine::Ref<engine::Object> gunTransform, positionBulletPrefabs;
  float radiusRandomPosition = 2;
};

static const engine::Registered<SquidWeapon> registeredSquid;
static const engine::Registered<PositionWaterSkill> registeredWater;

}  // namespace ZD
