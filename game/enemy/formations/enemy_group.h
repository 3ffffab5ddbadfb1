// Brings ground enemies into ranks, one by one, and then leads them on patrol: its own place is their anchor, and each
// keeps a slot around that. Its operations are wired to what happens on a map.
#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "game/enemy/formations/group_patrol.h"
#include "game/units/ground_enemy.h"

namespace ZD {

class AIEnemyGroup : public engine::Component {
 public:
  engine::Ref<GroundEnemy> EnemyPrefab;
  bool UseStartPosition = true;  // they come in there and walk to their slots
  engine::Vec2 StartPosition;
  float StartDelay = 0, StartInterval = 2;
  int Columns = 2, Rows = 2;
  float SpaceX = 0.5f, SpaceY = 0.5f;

  ZD::PatrolType PatrolType = ZD::PatrolType::Path;
  std::vector<engine::Vec3> PatrolPath;  // every patrol begins at its first point
  engine::Box PatrolBox{{-2, -2}, {2, 2}};
  float PatrolSpeed = 5, PatrolRestTime = 1;
  bool IsClosedPatrol = true;  // else it turns back at the ends
  bool isRelative = false;     // entry, path and box lie around the place where it is put

  std::vector<engine::Vec2> Positions;                // the slots
  std::vector<engine::LifeRef<GroundEnemy>> Enemies;  // and who holds them
  engine::Event<Enemy&> OnEnemySpawn;

  void CreateFormation();  // fills the slots with a grid
  void Spawn();
  void Patrol();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Enter();
  void OnArrived(DynamicEnemy& member);
  void OnMemberDie(GameUnit& member);
  engine::Routine Lead();
  void OnUpdate();
  engine::Vec3 Slot(size_t index) const { return engine::Vec2(transform.Position()) + Positions.at(index); }

  engine::Vec3 origin;
  engine::RoutineHandle leading;
  PatrolCourse course;
  float updateTime = 0;
  int arrivals = 0;
};

}  // namespace ZD
