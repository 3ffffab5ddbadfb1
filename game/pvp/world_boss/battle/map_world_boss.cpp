/*
 * Links the battle, the boss and the room while the arena is up. Damage dealt here goes to the
 * in-game controller as score and doesn't lower the hit points kept here; those follow what the
 * room reports.
 */
#include "game/pvp/world_boss/battle/map_world_boss.h"

#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/core/clock/timer_system.h"
#include "game/data/tables/game_multiplier.h"
#include "game/pvp/world_boss/battle/wb_room_controller.h"
#include "game/pvp/world_boss/battle/world_boss_ingame_controller.h"
#include "game/pvp/world_boss/boss/world_boss.h"
#include "game/pvp/world_boss/season/world_boss_controller.h"
#include "game/pvp/world_boss/ui/ui_end_battle_world_boss.h"

namespace ZD {

static const engine::Registered<MapWorldBoss> registered;

void MapWorldBoss::Fields(engine::FieldList& f) {
  f.Required("worldBoss", worldBoss)("camSize", camSize)("Win", &MapWorldBoss::Win)("Lose", &MapWorldBoss::Lose);
}

void MapWorldBoss::OnStarted() {
  // Done before the early return, so the bosses are put to sleep in a tool as well.
  object.Need<Map>().GoDisableAllBosses();
  if (!WorldBossIngameController::Instance) return;  // a tool looks at it
  GameplayManager& director = *GameplayManager::Instance;
  // Only the maximum is known so far. The current value stays at its initial 1e9 until the room
  // first reports.
  bossMaxHp = WorldBossController::Current().MaxHP();
  if (camSize > 0) director.ChangeCamSize(camSize);
  CountSeconds();
  // GameplayMode_WorldBoss::InitMap activates all bosses, so this one is put back to sleep until
  // Wake.
  director.EventCompleteInitMap.Add(this, [this] { worldBoss->GoDisable(); });
  director.OnStartBattle.Add(this, &MapWorldBoss::Wake);
  WorldBossController::CurrentRoom()->OnChangeHP.Add(this, &MapWorldBoss::OnChangeHpServer);
}

void MapWorldBoss::OnDisabled() {
  disposables.Clear();
  if (TimerSystem::Instance) TimerSystem::Instance->OnChangeValueTimer.RemoveAll(this);
  if (WBRoomController* room = WorldBossController::CurrentRoom()) room->OnChangeHP.RemoveAll(this);
  if (GameplayManager::Instance) GameplayManager::Instance->EventCompleteInitMap.RemoveAll(this);
  if (worldBoss) worldBoss->OnTakeDamage.RemoveAll(this);
  GameMultiplier::Dispose();
}

void MapWorldBoss::Wake() {
  // Unsubscribes first, so a second start can't add the damage handler twice and double the score.
  GameplayManager::Instance->OnStartBattle.RemoveAll(this);
  worldBoss->GoActive();
  worldBoss->OnTakeDamage.Add(this, &MapWorldBoss::OnBossTakeDamage);
  isActived = true;
}

void MapWorldBoss::OnBossTakeDamage(float value, GameUnit& /*boss*/) {
  WorldBossIngameController::Instance->AddScore(value);
}

void MapWorldBoss::OnChangeHpServer(float currentHp, float maxHp) {
  bossMaxHp = maxHp;
  bossCurrentHp = currentHp;
  // Raised after both values are stored, so a listener that reads them back gets the new ones.
  worldBoss->OnHpBossChanged.Raise();
}

void MapWorldBoss::Win() { End(GameState::Win, 3); }
void MapWorldBoss::Lose() { End(GameState::GameOver, 1); }

void MapWorldBoss::End(GameState state, float delay) {
  GameplayManager::Instance->SetState(state);
  // The state changes at once, the end follows 3 after a win or 1 after a loss. Kept in the group
  // so that OnDisabled cancels it.
  disposables.Add(engine::After(delay, &EndWorldBoss));
}

}  // namespace ZD
