// Several fans, one after another, each bullet by bullet if wanted.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/weapons/n_way_simple.h"

namespace ZD {

class NWayProjectile : public NWaySimple {
 public:
  bool UseParentRotation = true;  // looks where the skill's object does; else up
  int rowWay = 1;                 // fans
  float timeBetweenWay = 0.1f, timeBetweenBullet = 0;

  NWayProjectile() { numBullet = 0; }

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine FireRow(float delay);
};

}  // namespace ZD
