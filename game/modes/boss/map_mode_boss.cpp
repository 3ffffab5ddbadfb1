/*
 * Turns a campaign map into a boss arena and runs the fight to its end. Getconfig moves the start,
 * collects the bosses and clears the rest away; StartBattle then wakes the bosses and listens for
 * deaths. Each boss's death lowers totalBoss, and both that count and the vehicle's death lead to
 * End, where the first result stands. The derived arenas add what is paid and which window shows.
 */
#include "game/modes/boss/map_mode_boss.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/time/timer.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/vertical_map_loader.h"
#include "game/battle/skills/free_skill_house.h"
#include "game/battle/spawners/base_spawner.h"
#include "game/modes/boss/boss_end_popups.h"
#include "game/modes/boss/mode_boss_controller.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/units/boss/boss.h"
#include "game/units/set_pieces/gate_warning.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<MapModeBoss> registered;
static const engine::Registered<MapModeEventBoss> registeredEvent;

// --- The arena

void BossArena::Getconfig() {
  Map& map = object.Need<Map>();
  map.camColider = map.camBattleBoss;
  // The campaign's own start is kept in FirstPlayerPosition while playerPosition becomes the one
  // at the boss.
  map.FirstPlayerPosition = std::exchange(map.playerPosition, map.positionStartBattleBoss);
  boss.assign(map.Bosses.begin(), map.Bosses.end());
  totalBoss = static_cast<int>(boss.size());
  SendOthersAway(map);
  if (GateWarning::Instance) GateWarning::Instance->SetEnabled(false);  // it stays shut

  GameplayManager& director = *GameplayManager::Instance;
  map.GoDisableAllBosses();
  // Bosses are put to sleep again here because the mode's InitMap wakes them after Getconfig
  // returns.
  director.EventCompleteInitMap.Add(&map, &Map::GoDisableAllBosses);
  director.OnStartBattle.Add(this, &BossArena::StartBattle);
  CountSeconds();
}

// Enemies, what brings more of them, and what waits on the way for a vehicle that is already past it.
void BossArena::SendOthersAway(Map& map) {
  const engine::Box arena = map.camBattleBoss->Bounds();
  // The order of the tests matters: the map's listed bosses stay whatever else they carry, then
  // other enemies go unless they are bosses too. Spawners and skill houses go wherever they stand,
  // activators only when they lie outside the arena's box.
  const auto isOther = [&](engine::Object& thing) {
    if (std::ranges::count(map.Bosses, &thing, [](const auto& one) { return &one->object; })) return false;
    if (thing.Get<Enemy>()) return !thing.Get<Boss>();
    if (thing.GetInChildren<BaseSpawner>(true) || thing.Get<FreeSkillHouse>()) return true;
    return thing.Get<BaseActivator>() && !arena.Contains(thing.transform.Position());
  };
  for (const auto& loader : map.verticalMaps)
    for (engine::Object* thing : loader->object.Children())
      if (isOther(*thing)) loader->HideForGood(*thing);
}

bool BossArena::ContainisUnit(const GameUnit& unit) const {
  return std::ranges::any_of(boss, [&](const auto& one) { return one == &unit; });
}

// --- The fight

void BossArena::StartBattle() {
  GameplayManager& director = *GameplayManager::Instance;
  director.OnStartBattle.Remove(this, &BossArena::StartBattle);
  director.CurrenTank()->OnUnitDie.Add(this, [this](GameUnit&) {
    // If the last boss dies within this tenth of a second, End(true) runs first and the late
    // End(false) stops at IsEndGame.
    engine::After(0.1, {this, [this] { End(false); }});  // who falls together with a boss that burns has won
  });
  for (const auto& one : boss) {
    one->GoActive();
    one->OnUnitDie.Add(this, &BossArena::OnBossDie);
  }
  isActived = true;
}

void BossArena::OnBossDie(GameUnit& unit) {
  // Unsubscribing keeps one boss from being counted twice. With two bosses, totalBoss goes 2, 1,
  // 0, and only the second death wins.
  unit.OnUnitDie.Remove(this, &BossArena::OnBossDie);
  if (--totalBoss == 0) End(true);
}

void BossArena::End(bool isWin) {
  isActived = false;
  GameplayManager& director = *GameplayManager::Instance;
  if (director.IsEndGame()) return;
  // The state is set before OnWin and the wait, so that a later call of End finds the game over
  // and returns.
  director.SetState(isWin ? GameState::Win : GameState::GameOver);
  if (isWin) OnWin();
  Run(ShowEndLater(isWin));
}

engine::Routine BossArena::ShowEndLater(bool isWin) {
  // OnWin has already run by now; the wait delays only the window.
  co_await engine::Seconds(isWin ? 3 : 1);
  ShowEnd(isWin);
}

BossWin MapModeBoss::Result() const {
  return {ModeBossController::Current().PlayCurrentLevel, SecondsPlay(), MiliSecondsPlay()};
}

void MapModeBoss::StartBattle() {
  BossArena::StartBattle();
  ModeBossController& mode = ModeBossController::Current();
  mode.Earned.clear();
  // The play is counted at the start, so a battle that is left early has still used it.
  mode.SetCounterPlayBossMode();
}

void MapModeBoss::OnWin() {
  DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::PLAY_ROUND_MODE_BOSS_1, 1);
  const BossWin win = Result();
  // A win that does not beat the saved best time is not sent from here.
  if (ModeBossController::CanSendRequestTopScore(win.level, win.miliseconds))
    ModeBossController::Current().SendWin(win, {}, {});  // the end's window tries again
}

void MapModeBoss::ShowEnd(bool isWin) { EndModeBoss(isWin); }
void MapModeEventBoss::ShowEnd(bool isWin) { EndModeEventBoss(isWin); }

}  // namespace ZD
