// A locomotive, and carriages that follow it along its track at fixed lags. The enemies who stand on those are its hit
// points. Its boss says when it runs, stops and fires.
#pragma once

#include "game/units/boss/boss.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class DotweenPathMover;
class DoTweenPathX;
class EnemyHitPlayer;
class MiniBoss10;

class TrainCarriage : public GameUnit {
 public:
  engine::Ref<DotweenPathMover> Mover;
  std::vector<engine::Ref<engine::Object>> Objects;  // that stand on it

  void Fields(engine::FieldList& f) override;
};

// Shows its soldiers as figures, one less for each who gets off.
class MiniBoss10TrainSoldierContainer : public Enemy {
 public:
  using ItemTakenEvent = engine::Event<MiniBoss10TrainSoldierContainer&>;

  engine::Ref<Enemy> SoldierPrefab;
  std::vector<engine::Vec3> spawnPositions;  // in its own frame
  float SpawnDelay = 1, SpawnRate = 1;
  int NumEnemy = 7;
  std::vector<engine::Ref<engine::Object>> TakenItems;
  engine::Ref<engine::Object> lastTakenItem;
  ItemTakenEvent OnItemTaken;

  int Count() const { return count; }
  int Capacity() const { return static_cast<int>(TakenItems.size()); }
  bool IsEmpty() const { return count == 0; }

  void DropSoldiers(MiniBoss10& boss);
  virtual void Take();
  virtual void Fill();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Drop(engine::Ref<MiniBoss10> boss);
  int count = 0;
};

class MiniBoss10Train : public Boss {
 public:
  std::vector<engine::Ref<DoTweenPathX>> PathList;  // for Go: the first, or any
  bool MoveInRandomTrack = false;
  std::vector<engine::Ref<TrainCarriage>> Carriages;      // from the front
  float FirstCarriageDelay = 0.5f, CarriageDelay = 0.5f;  // divided by its speed, and so distances
  bool MoveDoneWhenAllDone = true;                        // else each arrival is told
  bool HideWhenNotMoving = true;                          // the carriages, at the ends of the track
  engine::Ref<engine::ParticleSystem> smoke;
  engine::Ref<engine::Object> fxLeave;  // hides a carriage that is called to a new run in the middle of its last
  engine::Ref<engine::Object> fxBreak;  // what is left behind by one without anybody on it
  std::vector<engine::Ref<EnemyHitPlayer>> HitPlayers;
  engine::Event<MiniBoss10Train&> OnMoveStart, OnMoveDone;

  // Its boss says these before Init.
  engine::Ref<MiniBoss10> Boss;
  float SpawnDelay = 0, SpawnRate = 0.5f;
  int NumEnemyPerContainer = 7;
  float SoldierContainerHp = 1000, CarriageObjectsHpMultiplier = 10;
  float HitPlayerDamageInterval = 1;

  void Move(DoTweenPathX& path, float delay, bool reverse);
  void Go(float delay);
  void DropSoldiers();
  float MiddleTrackTime() const { return middleTrackTime; }  // a measure of this run, in seconds
  const std::vector<engine::Ref<Enemy>>& Enemies() const { return enemies; }

  using Enemy::Attack, Enemy::StopAttack, GameUnit::Pause;
  bool IsAlive() const override;
  void Init() override;
  void Pause() override;
  void Resume() override;
  void GoActive(float delay = 0) override;
  void GoDisable(float /*delay*/ = 0) override {}  // only its boss stops it
  void Attack(std::function<void()> done, int level) override;
  void StopAttack() override { WakeEnemies(false); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  virtual void OnEnemyConditionHpChanged(float hp, GameUnit& unit);

 private:
  static void CopyTo(const DotweenPathMover& fromMover, DotweenPathMover& mover);
  DotweenPathMover& Locomotive() const;
  void Couple(TrainCarriage& carriage);
  void Board(Enemy& enemy);
  void WakeEnemies(bool on);
  void OnEnemyDie(GameUnit& unit);
  void Break(engine::Object& vehicle) const;
  void OnDeparture(GameUnit& carriage);
  void OnArrival(GameUnit& unit);
  void OnContact(Enemy* owner, engine::Collider& other);

  std::vector<engine::Ref<Enemy>> enemies;
  std::vector<engine::Ref<MiniBoss10TrainSoldierContainer>> SoldierContainers;
  float middleTrackTime = 0;
  int moveDoneRemain = 0, enemyDie = 0;
};

}  // namespace ZD
