/*
 * Carries an enemy arrow from wall to wall in straight legs. Contact with a wall or an obstacle
 * leads to Bounce, which takes the next direction from the guide and starts a new leg. The flight
 * ends when the bounces are used up or a leg runs out.
 */
#include "engine/physics/collider.h"
#include "game/core/utils/walls.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/raycast_reflection.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

// Glances off walls a few times. Its guide draws a line to the next one, and knows where it goes from there.
class Miniboss18Arrow : public EnemyBullet {
 public:
  engine::Ref<RaycastReflection> guide;
  int SumPush = 3;  // bounces
  engine::Curve animationCurve = engine::EEase::Linear;

  void Setup(Weapon& firedBy, float maxDistance, const engine::Vec3& startPosition) override {
    EnemyBullet::Setup(firedBy, maxDistance, startPosition);
    speed = firedBy.bulletSpeed;
  }
  void Hit(GameUnit& unit) override { Bullet::Hit(unit); }  // it spares nobody
  void ImpactObstacle(engine::Collider& /*obstacle*/) override {
    if (canImpactObstacle) PlayFx();
    Bounce();
  }

  void Fields(engine::FieldList& f) override {
    EnemyBullet::Fields(f);
    f.Required("guide", guide)("SumPush", SumPush)("animationCurve", animationCurve);
  }
  void OnEnabled() override {
    EnemyBullet::OnEnabled();
    SumPushTemp = 0;
    // A direction left from an earlier flight could otherwise steer the first bounce.
    guide->inDirection = {};
  }
  void OnEnter(engine::Collider& other) override {
    if (!Walls().Has(other.object.Layer())) return EnemyBullet::OnEnter(other);
    PositionImpact = transform.Position();
    PlayFx();
    Bounce();
  }

 private:
  void Bounce() {
    // The next contact has to come within this length, since the arrow despawns at the end of a
    // leg.
    constexpr float LEG = 10;
    // Compared before it is raised: with SumPush at 3, three contacts turn the arrow and the
    // fourth despawns it.
    if (SumPushTemp++ >= SumPush) return Despawn();
    Halt();
    const engine::Vec2 way = guide->inDirection * LEG;
    SetAngle(engine::AngleOf(way) - 90);
    engine::MoveTo(transform, transform.Position() + way, FlightTime(way.Length(), speed))
        .Ease(animationCurve)
        .OnComplete({this, [this] { Despawn(); }});
  }

  int SumPushTemp = 0;
  float speed = 0;
};

static const engine::Registered<Miniboss18Arrow> registered;

}  // namespace ZD
