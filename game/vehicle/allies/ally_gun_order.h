// A helper's gun is drawn in front of him while it points down the screen, else behind him.
#pragma once

#include "engine/core/component.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

struct AllyGunOrder {
  engine::Ref<engine::SpriteRenderer> gunRenderer;
  engine::Ref<engine::Object> directionGun;  // a point before the muzzle
  int GunSortingOrderFront = 1, GunSortingOrderBack = -1;

  bool PointsDown(const engine::Transform& gun) const;
  void SetWeapon(bool inFront) const;
  void ListIn(engine::FieldList& f);  // among the settings of what turns the gun
};

}  // namespace ZD
