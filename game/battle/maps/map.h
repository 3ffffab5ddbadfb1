// A battle's map: where the vehicle starts, what the camera may show, whose death wins the level, and the loaders that
// show its things as the vehicle comes near.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace engine {
class PolygonCollider;
}

namespace ZD {

class DynamicEnemy;
class Enemy;
class VerticalMapLoader;

enum class EMapType { Ground, Water, Ice };

class Map : public engine::Component {
 public:
  engine::Ref<engine::Object> playerPosition, positionStartBattleBoss;
  engine::Ref<engine::Object> FirstPlayerPosition;                 // kept by modes that move the start to the boss
  engine::Ref<engine::PolygonCollider> camColider, camBattleBoss;  // what the camera may show
  EMapType mapType = EMapType::Ground;
  std::vector<engine::Ref<VerticalMapLoader>> verticalMaps;
  std::vector<engine::Ref<Enemy>> conditionals;  // the first one is the goal
  std::vector<engine::Ref<DynamicEnemy>> Bosses;

  engine::Routine Init();  // once for each battle
  engine::PolygonCollider* GetCollider(bool isCamDefault);
  void GoActiveAllBosses();
  void GoDisableAllBosses();
  void ChangePositionBattleBoss(engine::Object& target);
  // The camera may show all of the map again, and with it an exit behind the arena. Nobody comes there any more.
  void LeaveArena();

  // How far a place lies between the start and where the goal stood when the map was made: 0 to 1, and more beyond.
  float GetLenghtConditionalToPlayerPosition() const;
  float GetPercentDistancePlayerToCondition(float currentPosition) const;

  void GetLength();  // measures the map
  float MapLength() const { return bounds.Size().y; }
  engine::Vec2 VectorMin() const { return bounds.min; }
  engine::Vec2 VectorMax() const { return bounds.max; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void ScanAsyncGraphs();  // step by step, for the loading bar
  void ScanGraphs();       // in one go, should that fail
  engine::Box bounds;
  float goalHeight = 0;
};

}  // namespace ZD
