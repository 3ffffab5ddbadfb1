// Makes an arena of a campaign's map: the vehicle lands behind the boss's gate, and only the bosses are left. It wakes
// them when the battle starts, and decides the battle.
#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "game/core/sole.h"
#include "game/modes/boss/timed_arena.h"

namespace ZD {

class GameUnit;
class Map;
struct BossWin;

class BossArena : public TimedArena {
 public:
  void Getconfig();  // on a map that has just been made
  const std::vector<engine::Ref<GameUnit>>& GetAllBoss() const { return boss; }
  bool ContainisUnit(const GameUnit& unit) const;

 protected:
  virtual void StartBattle();
  virtual void OnWin() {}  // the last boss has fallen; the end shows later
  virtual void ShowEnd(bool isWin) = 0;

 private:
  static void SendOthersAway(Map& map);
  void OnBossDie(GameUnit& unit);
  void End(bool isWin);
  engine::Routine ShowEndLater(bool isWin);

  std::vector<engine::Ref<GameUnit>> boss;
  int totalBoss = 0;  // alive
};

class MapModeBoss : public BossArena {
 public:
  static inline Sole<MapModeBoss> Instance;
  void OnCreated() override { Instance = this; }
  BossWin Result() const;

 private:
  void StartBattle() override;  // takes one of the day's plays
  void OnWin() override;        // pays, lest a game killed before its window lose it
  void ShowEnd(bool isWin) override;
};

class MapModeEventBoss : public BossArena {
 public:
  static inline Sole<MapModeEventBoss> Instance;
  void OnCreated() override { Instance = this; }

 private:
  void ShowEnd(bool isWin) override;
};

}  // namespace ZD
