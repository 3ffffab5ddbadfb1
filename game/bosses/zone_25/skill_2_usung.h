// The cab lobs three turrets onto a square around its target: a corner, and the two sides across from that.
#pragma once

#include <array>

#include "engine/core/layers.h"
#include "game/bosses/zone_25/wax_works.h"

namespace ZD {

class USung_MB25;

class Skill2_USung : public WaxBossSkill {
 public:
  // A grid of points, of which the first four are the corners. When another one is drawn, nothing is launched.
  engine::Vec3 gridOffset;  // from the target
  int row = 3, column = 4;
  float offset = 0, objectDistance = 1;

  engine::Ref<USung_MB25> USungPrefab;
  engine::Ref<engine::Object> Sung, pointShoot;  // the gun, and its muzzle
  float timeRotate = 1.5f, speedUSung = 5;
  engine::LayerMask layerRayCast;  // what draws a turret to it

  std::array<engine::Vec2, 3> LandingPoints(engine::Vec2 target, int corner) const;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  USung_MB25& Launch(engine::Vec2 place, float searchAngle);
};

}  // namespace ZD
