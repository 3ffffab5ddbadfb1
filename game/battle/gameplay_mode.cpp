/*
 * Keeps the table that leads from a kind of battle to the component that drives it, along with
 * defaults for the modes. Constructing a ModeType fills in an entry; AddTo looks it up later and
 * adds that component to an object.
 */
#include "game/battle/gameplay_mode.h"

#include <map>

#include "engine/core/object.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/game_mode.h"
#include "game/core/sound/sound_manager.h"
#include "game/profile/player.h"

namespace ZD {

// Created at the first call, so that static registrations in other .cpp files find it whatever
// order they are initialised in.
static std::map<EModeGamePlay, const engine::ComponentType*>& Types() {
  static std::map<EModeGamePlay, const engine::ComponentType*> types;
  return types;
}

ModeType::ModeType(EModeGamePlay mode, const engine::ComponentType& type) { Types()[mode] = &type; }

GameplayMode* ModeType::AddTo(engine::Object& object, EModeGamePlay mode) {
  const auto found = Types().find(mode);
  return found == Types().end() ? nullptr : dynamic_cast<GameplayMode*>(&object.Add(*found->second));
}

GameplayMode* GameplayMode::Current() {
  return GameplayManager::Instance ? GameplayManager::Instance->mode.Get() : nullptr;
}

// Level 10 leaves no remainder and counts, level 7 leaves 2 and doesn't.
bool GameplayMode::IsBossLevel() { return Player::Instance && Player::Instance->CurrentLevel % 5 == 0; }

void GameplayMode::PlayMusic() { SoundManager::PlayMusic(GameplayManager::Instance->audioBattleCampaign); }

engine::Routine GameplayMode::WaitForRevival(float) { co_return; }

}  // namespace ZD
