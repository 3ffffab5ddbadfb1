// The game at home and logged in, with a player who pays and watches videos.
#pragma once

#include "game/app/test_online.h"
#include "game/profile/player.h"
#include "game/services/test_services.h"
#include "game/ui/openers.h"
#include "game/ui/ui_manager.h"

namespace ZD {

struct TestShop : OnlineApp {
  TestServices device;

  explicit TestShop(OnlineOptions options = {}) : OnlineApp((options.starts = false, options)) { LogIn(); }

  static int Has(ECurrency kind) { return Player::Instance->Amount(kind); }
  static void Give(ECurrency kind, int amount) { Player::Instance->AddCurrency(kind, amount, PlacementLog::IAP); }
  static int Equipment() { return std::ssize(Player::Instance->equipmentInventory.GetListEquipments()); }

  // As soon as it shows and has come to rest.
  void Tap(std::string_view widget) {
    EXPECT_TRUE(Wait(4, [&] { return player.Shows(widget); })) << widget;
    world.Frames(25);
    player.Tap(widget);
    world.Frames(2);
  }
  void CloseAll() {
    UIManager::Current()->CloseAllPopup();
    world.Frames(20);
  }
  void GoToShop(EShopArea area = EShopArea::Chest) {
    Tap("Tabs/Shop");
    Openers::SnapShopTo(area, false);
    world.Frames(30);
  }
};

}  // namespace ZD
