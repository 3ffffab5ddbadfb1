// What the sparks of vehicle and drones share: how they find the next unit and jump to it, gathering speed from rest.
#pragma once

#include "engine/core/object.h"
#include "engine/time/curve.h"

namespace ZD {

class BaseBullet;
class GameUnit;

// What the gun says for each flight.
struct ZigzagStats {
  int maxCounterJump = 0;  // after the first hit
  float radiusRange = 0, speedJump = 0;
  float firstDamage = 1, nextDamage = 1;                     // times the damage before
  float reduceRangeAfterJump = 0, percentIncreaseSpeed = 0;  // at each jump but the first
};

class ZigzagJumps {
 public:
  enum class EOrder { NearestGroupFirst, HighestPriorityFirst };  // among the units of one class
  ZigzagJumps(BaseBullet& bullet, EOrder order, float scale) : bullet(bullet), order(order), ScaleBullet(scale) {}

  void SetStats(const ZigzagStats& stats);  // a new flight
  void Forget() { SetStats({}); }
  bool HasJumpsLeft() const { return flight.stats.maxCounterJump > 0; }
  bool Strike(GameUnit& unit);  // false for the one that it struck last
  bool HasStruck() const { return flight.hasStruck; }
  bool JumpZigZag(engine::Vec2 impact);  // false when nobody is in reach
  void Update();                         // each frame

  void ListIn(engine::FieldList& f);  // its settings, among those of the bullet

 private:
  GameUnit* GetNearestUnit(engine::Vec2 impact) const;
  std::vector<GameUnit*> Candidates(engine::Vec2 impact) const;
  GameUnit* GetNearestEnemy(std::vector<GameUnit*> units, engine::Vec2 impact) const;
  int UnitsOnLine(engine::Vec2 impact, const GameUnit& goal) const;

  BaseBullet& bullet;
  EOrder order;
  engine::Ref<engine::Object> iconBullet;  // pops up at each jump
  float ScaleBullet;
  int maxUnitRandom = 3;  // it draws from one more than so many
  float durationMoveJump = 0.5f, durationScale = 0.5f;
  engine::Curve animationCurveMove, animationCurveScaleTime;

  struct Flight {
    ZigzagStats stats;
    engine::LifeRef<GameUnit> tmpImpactUnit;  // struck last
    engine::LifeRef<GameUnit> nearesUnit;     // aimed at once more, in the frame after the first jump
    bool hasStruck = false, isFirstJump = false;
    float sinceJump = 0;
  };
  Flight flight;
};

}  // namespace ZD
