// Draws itself straight to its target, wherever that goes.
#pragma once

#include "game/enemy/bullets/bullet.h"

namespace ZD {

class LockOnBullet : public Bullet {
 public:
  void OnFrame() override;
  void OnFar() override {}
};

}  // namespace ZD
