// Points a gun straight at its owner's target. A soldier does so once he has noticed it, body and gun together, and
// carries the gun at rest before.
#pragma once

#include "game/units/enemy.h"

namespace ZD {

class SoldierGunAimingController : public engine::Component {
 public:
  engine::Ref<Enemy> unit;                    // the nearest above unless said
  engine::Ref<engine::Object> rootTransform;  // the gun; its own object unless said
  float angleOffset = 0;                      // of the muzzle from the gun's up axis
  bool onlyAlert = true;                      // off for emplacements, which always aim
  bool turnsBody = true;                      // the unit's Transformer too
  bool hidesAtRest = false;

  void Neutral();  // at rest

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;

 private:
  void Show(bool gun);
};

}  // namespace ZD
