// Lifts that bring whole squads out of a shaft, and those that only go up and down for the look of it.
#pragma once

#include "game/battle/spawners/campaign_enemy_spawner.h"

namespace ZD {

class ElevatorEnemySpriteController;

// Each wave comes up together and walks off behind its leader; then the platform goes down for the next one, as soon as
// nobody stands on it. After the last wave it stays up and tells of no end: wait for their deaths.
class ElevatorController : public CampaignEnemySpawner {
 public:
  engine::Ref<ElevatorEnemySpriteController> spriteController;
  engine::Ref<engine::SortingGroup> elevatorPanelSoringGroup;
  std::string moveDoneStringTrigger, movingStringTrigger;  // of `anim`: it is up; it sets off down
  float panelHighStart = 0, panelMoveSpeed = 0;
  bool instanceSpawn = false;  // they stand on the platform already
  float maxUnitDistance = 0;
  std::vector<engine::Vec3> waveEnd;  // where each wave's leader walks to, around the lift; the last serves all others
  std::string savedSortingName;       // their layer up there; their own unless said

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnDisabled() override;

 protected:
  engine::Routine SpawnRun() override;
  engine::Routine SpawnWave(WaveData wave) override;
  void OnUnitDieHandler(GameUnit& unit) override;

 private:
  struct Rider {
    engine::LifeRef<Enemy> enemy;
    engine::Vec3 place;  // around the lift, when it is up
    engine::Sorting own;
  };

  std::vector<engine::Vec3> StartPositionSetUp(int count) const;
  void Board(const WaveData& wave);
  void SetInShaft(const Rider& rider, bool inside) const;
  void SortPanel(int aboveFloor);
  engine::Routine Ride();
  engine::Routine LeaderWalksTo(engine::Vec3 place, bool stopsAtOnce = false);
  engine::Routine ElevatorMoveUp();
  void ElevatorMoveUpDone();
  engine::Routine ElevatorMoveDown();
  bool IsShaftTaken() const;
  engine::Vec3 Exit() const;   // of the running wave
  engine::Vec3 Depth() const;  // of the platform below its top

  std::vector<Rider> riders;  // while they are in the shaft
  engine::LifeRef<Enemy> leader;
  size_t dataIndex = 0;
  bool waveReady = false, leaderMoveDone = false;
};

// Rests for a while, then moves: from its first rest up or down, from its second one up.
class DecorElevatorController : public engine::Component {
 public:
  float minIdleTime = 2, maxIdleTime = 7;
  engine::Ref<engine::Animator> anim;
  std::string upTrigger, downTrigger, idleClipName, idle2ClipName;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { Rest(); }
  void OnFrame() override;

 private:
  void Rest();
  float waitTime = 0;  // what is left of it
};

}  // namespace ZD
