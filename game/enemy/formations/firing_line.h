// A line of soldiers who fire straight on, the way they marched in, whoever stands there: their shots stay abreast, as
// far apart as the men, and one who has fallen leaves a gap in every volley.
#pragma once

#include "game/units/aiming/gun_aiming.h"

namespace ZD {

class LineAiming : public SoldierGunAimingController {
 public:
  virtual bool IsInLine() const;  // who was set down, or only stepped out of a door, aims as others do
  engine::Vec2 Front() const;     // of the line: up, down, left or right; down for who was set down

  void OnEnabled() override { cameFrom = transform.Position(); }

 protected:
  engine::Vec2 WayToTarget() const override;

 private:
  engine::Vec2 MarchedIn() const { return engine::Vec2(unit->StartPosition) - cameFrom; }
  engine::Vec2 cameFrom;
};

// On parade: straight on from his place, and once he has left it, at whom he sees.
class ParadeAiming : public LineAiming {
 public:
  bool IsInLine() const override;
};

}  // namespace ZD
