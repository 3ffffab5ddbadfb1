// Mushrooms have no hit points, and nobody aims at them: they count the shots that stray into them, and burst.
// Their own collider is an ear, tagged DamageObstacle: a shot that strikes is gone before it is heard of.
#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"
#include "game/units/set_pieces/obstacle.h"

namespace ZD {

// What a mushroom leaves hurts as much as the mushroom's table says.
static void Leave(const engine::Object& original, engine::Vec3 place, float damage) {
  if (auto* cloud = Utils::Spawn(original, place).Get<Bullet>()) cloud->damage = damage;
}

class Mushroom : public Obstacle {
 public:
  engine::Ref<engine::Animator> Anim;
  engine::LayerMask mask;  // what counts as a hit
  int hitCheck = 30;
  engine::Ref<engine::Object> dameArena;

  void SpawnPosition() { Leave(*dameArena, transform.Position(), StatsDamage(1)); }

  using Obstacle::TakeDamage;
  void Init() override {}
  void TakeDamage(float /*value*/, bool /*needCalculateReduceDamage*/) override {}

  void Fields(engine::FieldList& f) override {
    Obstacle::Fields(f);
    f.Required("Anim", Anim)("mask", mask)("hitCheck", hitCheck).Required("dameArena", dameArena);
    f("SpawnPosition", &Mushroom::SpawnPosition);
  }
  void OnEnter(engine::Collider& other) override {
    if (!mask.Has(other.object.Layer())) return;
    TakeHit();
    if (++totalHitCheck == hitCheck) Die();
  }

 protected:
  virtual void TakeHit() { Anim->Play("MushroomTakeDame"); }

 private:
  int totalHitCheck = 0;
};

// With each hit it swells, lobs a spore and lights one more fuse, which all burn the same countdown.
class BigMushroom : public Mushroom {
 public:
  float timeWaitMushroomExplose = 15, timeSubtraction = 1;
  float indexScale = 0.01f;  // what it grows by, and its icon again
  engine::Ref<engine::Object> IconNam, gunTransform;
  engine::Ref<engine::Object> positionBulletPrefabs, positionPrefabs;  // a spore, and what it leaves
  float randomAngle = 30, distanceDrop = 3, radiusRandomPosition = 2, bulletSpeed = 1;
  engine::Curve moveCurve = engine::EEase::Linear;

  void Fields(engine::FieldList& f) override {
    Mushroom::Fields(f);
    f("timeWaitMushroomExplose", timeWaitMushroomExplose)("timeSubtraction", timeSubtraction);
    f("indexScale", indexScale).Required("IconNam", IconNam).Required("gunTransform", gunTransform);
    f.Required("positionBulletPrefabs", positionBulletPrefabs).Required("positionPrefabs", positionPrefabs);
    f("randomAngle", randomAngle)("distanceDrop", distanceDrop)("radiusRandomPosition", radiusRandomPosition);
    f("bulletSpeed", bulletSpeed)("moveCurve", moveCurve);
  }

 protected:
  void TakeHit() override {
    Anim->Play("TakeDame");
    Run(LobSpore());
    for (engine::Transform* grown : {&transform, &IconNam->transform})
      grown->SetLocalScale(grown->LocalScale() + engine::Vec3(indexScale, indexScale, indexScale));
    timeWaitMushroomExplose -= timeSubtraction;
    Run(CountDown());
  }

 private:
  engine::Routine CountDown() {
    for (; timeWaitMushroomExplose >= 0; --timeWaitMushroomExplose) co_await engine::Seconds(1.5f);
    Die();
  }

  engine::Routine LobSpore() {
    Anim->Trigger("Attack");
    co_await engine::NextFrame();
    const float up = engine::RandomFloat(90 - randomAngle / 2, 90 + randomAngle / 2);
    const engine::Vec2 start = gunTransform->transform.Position();
    const engine::Vec2 end = engine::Vec2(transform.Position()) + engine::RandomInCircle(radiusRandomPosition);
    const engine::Waypoints arc{start + engine::Direction(up) * distanceDrop, end + engine::Vec2(0, distanceDrop), end};
    engine::Object& spore = Utils::Spawn(*positionBulletPrefabs, start, up);
    engine::MoveAlong(spore.transform, arc, engine::EPath::Bezier, engine::AtSpeed(bulletSpeed))
        .Ease(moveCurve)
        .Facing()
        .OnComplete({&spore, [&spore, cloud = positionPrefabs, damage = StatsDamage(1)] {
                       Leave(*cloud, spore.transform.Position(), damage);
                       Utils::Despawn(spore);
                     }});
  }
};

static const engine::Registered<Mushroom> registered;
static const engine::Registered<BigMushroom> registeredBig;

}  // namespace ZD
