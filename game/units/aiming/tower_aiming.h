// Point the gun of an emplacement straight at its owner's target, all the time.
#pragma once

#include "game/units/enemy.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class TowerGunAimingController : public engine::Component {
 public:
  engine::Ref<Enemy> Owner;                  // the nearest above unless said
  engine::Ref<engine::Object> GunContainer;  // its own object unless said

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;

 protected:
  virtual void Aim(engine::Vec2 way) { GunContainer->transform.SetUp(way); }
};

// Its body shows the side that the gun is on: "Front" or "Back".
class BunkerGunAimingController : public TowerGunAimingController {
 public:
  engine::Ref<engine::Object> GunRenderer;
  int GunSortingOrderFront = 1, GunSortingOrderBack = 0;
  engine::Ref<engine::Animator> UnitAnim;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  void Aim(engine::Vec2 way) override;

 private:
  bool isFont = true;
};

// Turns the gun inside its parent, and the other way round: its down axis points at the target.
class BounceAim : public TowerGunAimingController {
 protected:
  void Aim(engine::Vec2 way) override { GunContainer->transform.SetLocalAngle(engine::AngleOf(way) + 90); }
};

}  // namespace ZD
