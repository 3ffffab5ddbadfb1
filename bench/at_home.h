// The game started and at home, where benchmarks of its pages and windows begin.
#pragma once

#include "engine/core/world.h"
#include "engine/store/store.h"
#include "game/app/start.h"
#include "game/core/game_manager.h"
#include "game/home/main_ui.h"

inline void StartAtHome(engine::World& world) {
  engine::Store::Current().Set("POLICY_SHOW_CHECK", true);
  ZD::StartGame();
  while (!ZD::MainUI::Instance || ZD::GameManager::Instance->IsFading()) world.Frame(1.0 / 60);
}
