// The cab fires two chains into the walls, left and right of its target. Lightning runs across between them, at
// every other rung in turn, with a volley of rockets each time. Chain 0 is the right one.
#pragma once

#include <array>

#include "engine/core/layers.h"
#include "game/bosses/zone_25/wax_works.h"
#include "game/enemy/zones/mark.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class LightningFXRaylight;
class Skill3_RoketChase;

class Skill4_ChainElectric : public WaxBossSkill {
 public:
  // Two of each: the axle, from which the chain hangs down, its head, and what shows where that sticks.
  std::vector<engine::Ref<engine::Object>> TrucQuay, DauXich, Dat;
  std::vector<engine::Ref<engine::SpriteRenderer>> xich;
  std::vector<float> distanceShoot;  // as long as they were when they last met a wall
  float timeRotate = 3;
  engine::LayerMask layerRayCast;                                    // the walls
  engine::Ref<engine::Object> Block;                                 // keeps the vehicle from crossing a chain
  engine::LayerMask layerRayTakeDame;                                // what lightning strikes
  int numbPointElectric = 10;                                        // rungs along 30 units
  engine::Ref<LightningFXRaylight> prfFXLightning, prfFXLightning2;  // across, and along a chain
  engine::Ref<engine::Object> warning;                               // of a rung: one unit long, upward
  float timeAttack = 10, timeSet = 5;                                // of all strikes, and of each
  engine::Ref<Skill3_RoketChase> skillRoketChase;

  void Stop() override;
  void Fields(engine::FieldList& f) override;

 private:
  struct Rung {
    engine::Vec2 start, end;
  };

  engine::Routine IEAttack() override;
  engine::Routine IEShoot();
  engine::Vec2 AimChain(int side);  // where it meets the wall
  std::vector<Rung> Rungs(bool odd) const;
  engine::Routine Announce(std::vector<Rung> rungs, float seconds);
  engine::Routine TurnOffSet(Rung rung);
  engine::Routine IETakeDame(Rung rung);

  engine::Routine Extend(int side);
  engine::Routine Retract(int side);
  void SetLength(int side, float length);
  void Stow(int side);

  std::array<engine::RoutineHandle, 2> winding;
  bool isAttackTakeDmg = false;
};

}  // namespace ZD
