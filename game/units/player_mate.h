// A fighter on the player's side. It lives and fights like an enemy; IsEnemy and AsEnemy tell them apart.
#pragma once

#include "game/units/enemy.h"

namespace ZD {

class PlayerMate : public Enemy {
 public:
  bool IsEnemy() const override { return false; }

 protected:
  void CheckPayload() override {}
};

}  // namespace ZD
