// The fort's reinforcements: soldiers on foot, and a ferry that fetches a new crew whenever the last has fallen.
#pragma once

#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/bosses/posting_skill.h"

namespace ZD {

class GameUnit;

enum class CarrierState { In, Out, MovingIn, MovingOut };

// Docks along y and then x, comes out the same way back, and cruises from side to side out there. Its places lie around
// its own object, which carries the first mover, and that the second.
class CarrierMovingBoss15 : public engine::Component {
 public:
  CarrierState carrierState = CarrierState::Out;
  engine::Ref<engine::Object> upDownTransposter, leftRightTransposter;
  engine::Vec3 moveInPos, outMoveLeftPos, outMoveRightPos;
  float moveSpeed = 1;
  bool moveLeft = false;

  void MoveIn();
  void MoveOut();
  void MoveInDone() { carrierState = CarrierState::In; }
  void MoveOutDone() { carrierState = CarrierState::Out; }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  engine::Routine Dock();
  engine::Routine Leave();
  engine::Routine SailAlongX(float x);
  engine::Routine SailAlongY(float y);
  void Halt();
  engine::Vec2 moveOutPos;  // where it began
};

class SpawnSkillBoss15 : public PostingSkill {
 public:
  std::vector<WaveData> Data;  // those on foot, and the riders

  // A wave is one soldier from each beginning. It starts unless more than so many live, or have ever come.
  int maxEnemyInMapWave1 = 5, maxEnemyInMapWave2 = 12, maxEnemyToSpawn = 200;
  float spawnWaveDelayPhase1 = 5, spawnWaveDelayPhase2 = 5;  // after each soldier
  std::vector<engine::Vec3> BeginPosition;                   // these places lie around the skill
  engine::Vec3 EndPosition;
  engine::Box PatrolBox{{0, 0}, {1, 1}};

  engine::Ref<CarrierMovingBoss15> carrier;
  std::vector<engine::Ref<engine::Object>> staticPos;  // its seats
  engine::Ref<engine::SortingGroup> thisSortingGroup;  // riders are drawn just above

  int currentEnemy = 0, currentEnemyCarrier = 0, totalEnemySpawned = 0;

  void Play() override;  // also takes it back to the first phase
  void GoPhase2();
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine _SpawnGround();
  engine::Routine _SpawnOnCarrier();
  void SpawnGround(const WaveData& data, const engine::Vec3& startPos);
  void SpawnCarrier(const WaveData& data, const engine::Vec3& seat);
  Enemy& Bring(const WaveData& data, const engine::Vec3& start, engine::Object* ferry);
  void OnEnemyDie(GameUnit& unit);
  void OnEnemyCarrierDie(GameUnit& unit);

  int maxEnemyInMap = 0;
  float spawnWaveDelay = 0;
  bool actived = false;
};

}  // namespace ZD
