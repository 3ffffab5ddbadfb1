// A shell that breaks where its reach ends, and scatters bombs around that place.
#pragma once

#include "game/enemy/bullets/explosives/explode_bullet.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

class FireworkBomb : public GunWeapon {
 public:
  bool useParentRotation = true;  // fires where the weapon looks; else from up
  engine::Ref<ExplodeBullet> explodeBullet;
  int numberOfBomb = 4;
  ExplodeBullet::Throw scatter{.scaleRation = 1.2f, .radiusMin = 2, .radiusMax = 3.5f, .time2MaxScale = 0.4f};
  engine::Ref<engine::Object> subAttackExplosion;  // where each bomb ends
  float dameSubAttack = 0.5f;                      // its share of the damage
  engine::Asset<engine::Sound> soundBreak;

  using Weapon::Attack;
  void Attack() override;
  void SubAttack(engine::Vec2 position);

  void Fields(engine::FieldList& f) override;

 private:
  void Break(engine::Vec2 place);
};

}  // namespace ZD
