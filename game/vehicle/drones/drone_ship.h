// A drone that the player wears: it circles the vehicle and shoots at what comes into the vehicle's range. Its strength
// is its own, not the vehicle's. Where it flies is up to its DroneAI.
#pragma once

#include <string>
#include <vector>

#include "game/data/ids/skill_ids.h"
#include "game/units/game_unit.h"
#include "game/vehicle/drones/drone_ai.h"
#include "game/vehicle/range_circle.h"
#include "game/vehicle/stats/bullet_stats.h"
#include "game/vehicle/stats/tank_stats.h"

namespace ZD {

class BaseTank;
class DroneWeapon;
class EquipmentResource;

// A faint circle around the drone.
class DroneShipRange : public RangeCircle {
 public:
  void SetRadius(float radius) { CreatePoints(radius); }
};

class DroneShip : public GameUnit {
 public:
  // In this order, before a battle.
  void InitDroneShip(BaseTank& vehicle, bool isLeft, const EquipmentResource& item);
  void LoadSubStatsDrone(const std::vector<std::string>& texts);
  void LoadSubstatsAfterInit();  // from here on percentages are those of the battle
  void FlyIn(float seconds);     // from below the screen; then it begins its work
  void InitState(EAIState state);

  void AddSkill(IDSkill skill);  // those for drones; others do nothing
  void ResetState() { Angle = 0; }

  DroneStats droneStats;
  DroneBulletStats bulletStats;
  std::vector<engine::Ref<DroneWeapon>> weapons;
  float Damage() const { return unitAttribute.Damage.Value(); }
  float TimeInverval() const { return 1 / droneStats.AttackSpeed.Value(); }  // between shots
  float RadiusRange() const;                                                 // the vehicle's
  static float GetMinDistance() { return 2; }                                // beside the vehicle, as it flies in
  BaseTank& Owner() const;
  float Side() const { return isLeftOwner ? -1.0f : 1.0f; }

  void Attack(GameUnit* target);  // if it is ready; without a target where it aimed last

  bool DuplicatePositionWithDrone() const;    // the other drone is too near
  engine::Vec2 SetPositionWithDrone() const;  // a place out of the other drone's way

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  const DroneShip* Partner() const;
  void ApplySubstat(const std::string& text);

  engine::Ref<DroneAI> dronesAI;
  engine::Ref<DroneShipRange> shipRange;
  float minDistanceWithDrone = 0.5f;

  engine::Ref<BaseTank> owner;
  bool isLeftOwner = false;
  std::vector<std::string> listSubstatsAfterInit;
  float Angle = 0;
  double nextShot = 0;  // game time
};

}  // namespace ZD
