// A drone that the player wears: it circles the vehicle and shoots at what comes into the vehicle's range. Its strength
// is its own, not the vehicle's.
#pragma once

#include <vector>

#include "game/units/game_unit.h"
#include "game/units/stats/bullet_stats.h"
#include "game/units/stats/tank_stats.h"

namespace ZD {

class BaseTank;
class DroneWeapon;
class EquipmentResource;

class DroneShip : public GameUnit {
 public:
  void InitDroneShip(BaseTank& vehicle, bool isLeft, const EquipmentResource& item);
  void FlyIn(float seconds);  // from below the screen; then it begins its work

  DroneStats droneStats;
  DroneBulletStats bulletStats;
  float Damage() const { return unitAttribute.Damage.Value(); }
  float RadiusRange() const;  // the vehicle's
  std::vector<engine::Ref<DroneWeapon>> weapons;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  enum class EAIState { None, Idle, Attack };
  void LoadSubStatsDrone(const std::vector<std::string>& texts);
  void Circle();
  void Fight();
  void Attack(GameUnit& target);
  void FlyTo(engine::Vec2 destination, float speed);
  bool ChooseTarget();
  DroneShip* Partner() const;
  float Side() const { return isLeftOwner ? -1.0f : 1.0f; }

  engine::Ref<BaseTank> owner;
  engine::LifeRef<GameUnit> targetUnit;
  EAIState state = EAIState::None;
  bool isLeftOwner = false;
  float moveSpeed = 5;
  float minDistanceWithDrone = 0.5f;
  float orbit = 0;  // the way around the vehicle, in degrees
  float wait = 0;   // until the next shot, in seconds
};

}  // namespace ZD
