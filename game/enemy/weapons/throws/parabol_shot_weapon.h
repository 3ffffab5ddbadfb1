// Lobs over what stands in the way, to somewhere near the target.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "game/enemy/weapons/throws/throw_weapon.h"

namespace ZD {

class LobWeapon : public ThrowWeapon {
 public:
  engine::LayerMask LayersIgnor;  // where nothing may land
  engine::Curve animationCurve;
  float powerUnit = 0.3f;                // height for each unit of the way
  float OffSetX = 1.1f, OffSetY = 1.1f;  // how far it may miss
  float OffSetDistanceTarget = 1;        // beyond the target

  void Fields(engine::FieldList& f) override;

 protected:
  static constexpr float LONGEST_WAY = 4;  // a longer one takes no more time, and goes no higher
  float FlightTime(float way) const;
  engine::Tween Lob(engine::Component& thrown, engine::Vec2 landing, float way) const;
  engine::Vec2 FreeOrTarget(engine::Vec2 place) const;
};

// One bullet.
class ParabolShotWeapon : public LobWeapon {
 public:
  using Weapon::Attack;
  void Attack() override;
};

class LightningConnectBullet;

// Two nodes, to opposite sides of the target, with lightning between them.
class NParabolShotWeapon : public LobWeapon {
 public:
  std::vector<engine::Ref<engine::Object>> posShot;  // where each leaves
  engine::LayerMask LayersDealDamage;
  // With a wall between them the second takes a cell so many away from the first.
  int Floor = 2;
  float CellSize = 0.7f;
  engine::Callback<> OnCompleteThrow;  // after each landing

  NParabolShotWeapon() { OffSetX = OffSetY = 2; }

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  std::vector<engine::Vec2> DrawLandings() const;
  engine::Vec2 DrawOnSide(int side) const;
  bool IsClear(engine::Vec2 from, engine::Vec2 to) const;
  LightningConnectBullet& ThrowNode(engine::Vec2 start, engine::Vec2 landing);
};

}  // namespace ZD
