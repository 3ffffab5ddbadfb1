#include "engine/bullets/shot.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/no_weapon_enemy_bullet.h"
#include "game/units/enemy.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

// A mirror. Each of the vehicle's bullets that enters it is answered by one of the same look, damage and speed, which
// flies back a short way. What came in is left to its own rules.
class ParryCollider : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f.Required("owner", owner).Required("answer", answer)("randomAngle", randomAngle)("damageShare", damageShare);
  }

  void OnEnter(engine::Collider& other) override {
    const auto* shot = other.Get<TankBullet>();
    if (!shot || !owner->Target) return;
    const engine::Vec3 here = transform.Position();
    NoWeaponEnemyBullet& back = Utils::Spawn(*answer, here);
    if (const auto* look = other.Get<engine::SpriteRenderer>())
      back.object.Need<engine::SpriteRenderer>().picture = look->picture;
    back.Setup(owner.Get(), RANGE, here, shot->Damage * damageShare, shot->MoveSpeed());
    const float aim = engine::AngleTo(here, owner->Target->transform.Position());
    back.Launch({.speed = shot->MoveSpeed(), .angle = aim + engine::RandomFloat(-randomAngle / 2, randomAngle / 2)});
  }

 private:
  static constexpr float RANGE = 5;

  engine::Ref<Enemy> owner;
  engine::Ref<NoWeaponEnemyBullet> answer;  // takes the picture of what came in
  float randomAngle = 60;                   // from side to side
  float damageShare = 1;                    // the vehicle deals far more than it can take
};
static const engine::Registered<ParryCollider> registered;

}  // namespace ZD
