// Makes an arena of a campaign's map: the vehicle lands behind the boss's gate, and only the bosses are left. It wakes
// them when the battle starts, takes the time, and decides the battle.
#pragma once

#include <cmath>
#include <vector>

#include "engine/core/component.h"
#include "engine/time/date.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace ZD {

class GameUnit;
class Map;

class BossArena : public engine::Component {
 public:
  void Getconfig();  // on a map that has just been made
  const std::vector<engine::Ref<GameUnit>>& GetAllBoss() const { return boss; }
  bool ContainisUnit(const GameUnit& unit) const;

  // Whole seconds, by the game's clock; the milliseconds are summed from the frames.
  float SecondsPlay() const { return totalSeconds; }
  float MinutesPlay() const { return totalSeconds / 60; }
  engine::TimeSpan TimePlay() const { return engine::TimeSpan::FromSeconds(totalSeconds); }
  float MiliSecondsPlay() const { return static_cast<float>(std::round(totalMiliseconds * 1000)); }

  void OnFrame() override;

 protected:
  virtual void StartBattle();
  virtual void ShowEnd(bool isWin) = 0;

 private:
  static void SendOthersAway(Map& map);
  void OnSecond();
  void OnBossDie(GameUnit& unit);
  void End(bool isWin);
  engine::Routine ShowEndLater(bool isWin);

  std::vector<engine::Ref<GameUnit>> boss;
  int totalBoss = 0;  // alive
  bool isActived = false;
  float totalSeconds = 0;
  double totalMiliseconds = 0;  // in seconds
};

class MapModeBoss : public BossArena {
 public:
  static inline Sole<MapModeBoss> Instance;
  void OnCreated() override { Instance = this; }

 private:
  void StartBattle() override;  // takes one of the day's plays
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
