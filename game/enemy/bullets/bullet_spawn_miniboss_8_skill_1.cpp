#include "engine/core/object.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/enemy/weapons/patterns/spread_random_weapon.h"

namespace ZD {

// Beside a bullet: sends a cluster of others off from it, when an event of that bullet calls Attack.
class BulletSpawnMiniboss8Skill1 : public engine::Component {
 public:
  BulletCluster cluster{.ChildBulletUnifyRotation = true};
  engine::Ref<engine::Object> ChildBulletPrefab;
  float ChildBulletDamageMultiplier = 1, ChildBulletSpeedMultiplier = 1;
  float ChildBulletMaxDistance = 0;
  float OffsetRotateWithParent = 180;  // they fly back

  void Attack() {
    const Bullet* parentBullet = Get<Bullet>();
    if (!parentBullet || !parentBullet->weapon || !object.IsActiveInScene()) return;
    for (const BulletCluster::Child& child : cluster.Draw()) Send(*parentBullet, child);
  }

  void Fields(engine::FieldList& f) override {
    cluster.Fields(f);
    f.Required("ChildBulletPrefab", ChildBulletPrefab)("ChildBulletMaxDistance", ChildBulletMaxDistance);
    f("ChildBulletDamageMultiplier", ChildBulletDamageMultiplier);
    f("ChildBulletSpeedMultiplier", ChildBulletSpeedMultiplier)("OffsetRotateWithParent", OffsetRotateWithParent);
    f("Attack", &BulletSpawnMiniboss8Skill1::Attack);
  }

 private:
  void Send(const Bullet& parent, const BulletCluster::Child& child) const {
    const engine::Vec3 start = engine::Vec2(transform.Position()) + child.offset;
    Bullet& bullet = Utils::Spawn(*ChildBulletPrefab, start).Need<Bullet>();
    bullet.canImpactObstacle = cluster.ChildBulletCanImpactObstacle;
    bullet.Setup(*parent.weapon, ChildBulletMaxDistance, start);
    const float speed = parent.bulletSpeed * ChildBulletSpeedMultiplier + child.speed;
    const float direction = transform.Angle() + child.turn + OffsetRotateWithParent;
    BulletService::ShotBullet(bullet, parent.damage * ChildBulletDamageMultiplier,
                              parent.weapon->MakeFlight(speed, direction));
  }
};

static const engine::Registered<BulletSpawnMiniboss8Skill1> registered;

}  // namespace ZD
