// A player in the garage, for tests: over a TestApp, or an OnlineApp where a login is needed.
#pragma once

#include <gtest/gtest.h>

#include "engine/core/object.h"
#include "engine/ui/list.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/profile/player.h"
#include "game/ui/dialog/ui_notify.h"
#include "game/ui/window.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

template <class App>
struct TestGarage : testing::Test, App {
  static std::shared_ptr<EquipmentResource> Give(const char* baseId, ERarity rarity = ERarity::Common, int level = 1) {
    auto item = EquipmentResource::GetEquipment(baseId, rarity, level);
    Player::Instance->ReceiveEquipment(item);
    return item;
  }

  void Press(std::string_view button) {
    App::player.Tap(button);
    App::world.Frames(40);
  }
  void Back() {
    App::player.Back();
    App::world.Frames(40);
  }
  bool DismissNotice() {  // false when there was none
    if (!FindOpen<UINotify>()) return false;
    Back();
    return !FindOpen<UINotify>();
  }

  engine::Object& CellAt(std::string_view list, int index) {
    return *App::player.Find(list).template Need<engine::List>().CellAt(index);
  }
  void PressCell(std::string_view list, int index) {
    engine::Object& cell = CellAt(list, index);
    const std::string name = cell.Name();
    cell.SetName("Wanted");
    Press("Wanted");
    cell.SetName(name);
  }

  // The profile forgets all that isn't in the save.
  void Restart() { Player::Instance->InitData(); }
  BaseTank& NextBattle() {
    GameManager::Instance->CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
    GameManager::Instance->PlayBattle();
    if (!App::Wait(20, [] { return GameplayManager::IsRunning(); })) throw std::runtime_error("no battle began");
    return *GameplayManager::Instance->CurrenTank();
  }
};

}  // namespace ZD
