// Stands behind a gate, and lets nobody out by itself: it places whom it is given, out of harm's way, and later sends
// them after the vehicle.
#pragma once

#include "game/battle/spawners/base_spawner.h"

namespace ZD {

class SurvivalSpawner : public BaseSpawner {
 public:
  engine::Vec3 BeginPosition{-1, -1}, StartOffset;  // where they appear, around the spawner
  engine::Vec3 EndPosition{-2, -2}, FinishOffset;   // their home
  engine::Vec3 Scale{1, 1, 1};
  float StartRotation = 0;
  engine::Box PatrolBox{{0, 0}, {1, 1}};
  float MoveSpeedMultiplier = 1;
  float HoldRegionRadius = 10, ValuesRatio = 100;  // maps may say them; nothing reads them

  Enemy& SpanwEnemy(const Enemy& kind);
  void ActiveEnemy(Enemy& enemy);

  void Fields(engine::FieldList& f) override;

 protected:
  void InitEnemyStats(Enemy& enemy) override;  // by its name's row in dataSurvivalMode, and the wave

 private:
  void MoveDone(GameUnit& unit);
};

// In a bonus level: its enemies have their own numbers, times the spawner's.
class BonusLevelSpawner : public SurvivalSpawner {
 public:
  bool IsSpecial = false;  // it doesn't start with the others, but when enough enemies have come
  float HpMultiplier = 1;

  void Fields(engine::FieldList& f) override;

 protected:
  void InitEnemyStats(Enemy& enemy) override;
};

}  // namespace ZD
