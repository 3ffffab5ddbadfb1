#include "engine/core/object.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/weapons/patterns/spread_random_weapon.h"

namespace ZD {

// Beside a bullet: sends a cluster of others off from it, when an event of that bullet calls Attack.
class BulletSpawnMiniboss8Skill1 : public engine::Component {
 public:
  BulletPieces pieces{{.ChildBulletUnifyRotation = true}};
  float OffsetRotateWithParent = 180;  // they fly back

  void Attack() {
    const Bullet* parentBullet = Get<Bullet>();
    if (!parentBullet || !parentBullet->weapon || !object.IsActiveInScene()) return;
    for (const BulletCluster::Child& piece : pieces.cluster.Draw())
      pieces.Send(*parentBullet, piece, OffsetRotateWithParent);
  }

  void Fields(engine::FieldList& f) override {
    pieces.Fields(f);
    f("OffsetRotateWithParent", OffsetRotateWithParent)("Attack", &BulletSpawnMiniboss8Skill1::Attack);
  }
};

static const engine::Registered<BulletSpawnMiniboss8Skill1> registered;

}  // namespace ZD
