// Two trains that cross the arena again and again, each time on another pair of tracks, and stop half-way to let
// soldiers off. They keep their own time: no tree asks this boss for attacks.
#pragma once

#include "game/bosses/boss_frame.h"

namespace ZD {

class DoTweenPathX;
class MiniBoss10Train;

class MiniBoss10 : public BossFrame {
 public:
  struct TrackGroup {
    engine::Ref<DoTweenPathX> PathA, PathB;
    float DelayA = 0, DelayB = 0;
    bool ReverseA = false, ReverseB = false;
    void Fields(engine::FieldList& f);
  };

  engine::Ref<MiniBoss10Train> TrainA, TrainB;           // each is hidden and shown with its parent
  float TrainAStopPoint = 0.5f, TrainBStopPoint = 0.5f;  // shares of its MiddleTrackTime
  std::vector<TrackGroup> TrackGroups;
  float StoppingTime = 5, MoveDelay = 0;
  bool AttackWhileMoving = true;  // else only at the stop
  bool FlipMoveDirection = true;  // of a group, each time it is used
  int MaxEnemyOnMap = 20, CurrentNumEnemyOnMap = 0;

  // For both trains.
  float SoldierContainerHp = 1000, CarriageObjectsHpMultiplier = 10;
  float SpawnDelay = 0, SpawnRate = 0.5f;
  int NumEnemyPerContainer = 7;
  float HitPlayerDamage = 100, HitPlayerDamageInterval = 1, TrainMoveSpeed = 3;

  void MoveTrains();
  static bool IsTrainAlive(const MiniBoss10Train* train);
  void PauseTrain(MiniBoss10Train& train);
  void ResumeTrain(MiniBoss10Train& train);
  void CountSoldier(Enemy& soldier);  // among those on the map, until he falls

  std::vector<int> PossibleAttacks() const override { return {}; }
  void Init() override;
  void GoActive(float delay = 0) override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  engine::Routine IEAttack(int /*level*/) override { co_return; }
  engine::Routine Dying() override { return DieAsWreck(); }
  engine::Vec2 Middle() const override { return lastStand; }

 private:
  void Equip(MiniBoss10Train& train);
  void ShowTrains(bool show);
  engine::Routine CalculateBossHP();
  engine::Routine BeginLater();
  engine::Routine StopOnce(engine::Ref<MiniBoss10Train> train);
  engine::RoutineHandle& StopOf(const MiniBoss10Train& train);
  void OnMoveStart(MiniBoss10Train& train);
  void OnMoveDone(MiniBoss10Train& train);
  void OnTrainDie(GameUnit& unit);
  void OnHPTrainChange();

  engine::RoutineHandle doCoroutineA, doCoroutineB;
  int trainMoveDone = 0, trainMoveDoneMax = 2;
  bool hasBegun = false;
  engine::Vec2 lastStand;  // where the last train fell
};

}  // namespace ZD
