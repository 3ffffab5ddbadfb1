// A battle of the campaign: plays the chosen level's map, ends it when all that must fall has fallen, and decides what
// follows the vehicle's death. Whoever drives through the open gate has won; on levels 5 and 10 the last boss ends the
// battle.
#pragma once

#include <array>

#include "engine/core/event.h"
#include "engine/time/timer.h"
#include "game/battle/gameplay_mode.h"

namespace ZD {

class WaveCampaign;
struct CampaignPayout;

class GameplayMode_Campaign : public GameplayMode {
 public:
  engine::Ref<WaveCampaign> waveCampaign;  // of the map
  engine::Event<> EventKillBoss;           // a boss level is won; the end popup follows later

  bool IsRevival() const;                         // no revival is left
  static std::array<bool, 3> GetStatusMission();  // which of the level's missions this battle meets now

  void Init() override;
  engine::Routine InitMap() override;
  void InitRewards() override;
  void ShowPartOfScreen(UIGamePlay& screen) override;
  engine::Routine WaitForRevival(float time) override;
  void ConditionalNextWave_MissileStationDie(GameUnit& unit) override;
  void CompleteZone() override;
  std::string_view EndWindow() const override;
  void GiveUp() override;
  ExitQuestion AskToExit() const override { return {"title_notice_exit_battle_campaign"}; }

  void OnCreated() override;
  void OnDisabled() override { disposables.Clear(); }

 protected:
  engine::Routine BuildMap(int zone, int level, bool orAnother = false);  // in place of a missing one

 private:
  void KeepLastCoins();
  void SweepMap();
  engine::Routine ShowEndLater(CampaignPayout paid);
  engine::TimerGroup disposables;
};

}  // namespace ZD
