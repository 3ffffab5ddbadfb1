/*
 * Plays through the garage as a player would, by pressing its buttons, and checks the profile and
 * the screen afterwards. Every test starts on the vehicles page through SetUp. Money is handed out
 * in exact amounts, so that an empty purse or a reached level proves what was charged.
 */
#include "game/data/tables/vehicles.h"
#include "engine/anim/skeleton.h"
#include "engine/input/pointer.h"
#include "engine/ui/canvas.h"
#include "game/app/test_app.h"
#include "game/core/utils/amount_text.h"
#include "game/data/data_system.h"
#include "game/data/tables/skills.h"
#include "game/garage/test_garage.h"
#include "game/garage/vehicles/ui_select_vehicle.h"
#include "game/garage/vehicles/vehicle_levels.h"
#include "game/garage/vehicles/vehicle_offer.h"
#include "game/home/popups/ui_popup_new_car.h"
#include "game/profile/upgrade_sale.h"
#include "game/services/test_services.h"

namespace ZD {
namespace {

using enum EVehicleId;

struct Vehicles : TestGarage<TestApp> {
  TestServices device;

  void SetUp() override {
    GoHome();
    Press("Tabs/Garage");
    Press("Vehicle/Vehicles");
  }
  static int Level(EVehicleId id) { return Player::Instance->tankInventory.GetTankInfo(id)->Level(); }
  // Adds the full price of every level from the first to the last, both included. For a vehicle at
  // level 1, (2, 20) pays for 19 raises.
  static void GiveLevels(int from, int to) {
    for (int level = from; level <= to; ++level) {
      Player::Instance->AddCoin(DataSystem::Getcoin_UpgradeLevelTank(level), PlacementLog::None);
      Player::Instance->AddTitaniumMaterial(DataSystem::GetTitanium_UpgradeLevelTank(level), PlacementLog::None);
    }
  }
};

TEST_F(Vehicles, OneThatIsBoughtDrivenAndRaisedFightsTheNextBattle) {
  Player& profile = *Player::Instance;
  const Data::BaseTank& van = *DataSystem::GetBaseTank(TRUCK_137);
  Press("Content/TRUCK_137");
  Press("Actions/Unlock");
  // The first press comes without enough coins, so it must bring a notice and no vehicle.
  EXPECT_TRUE(DismissNotice());
  profile.AddCoin(van.unlockConditions.currency.quantity, PlacementLog::None);
  Press("Actions/Unlock");
  // Exactly the price was added, so nothing may be left.
  EXPECT_EQ(profile.Coin(), 0);
  EXPECT_TRUE(FindOpen<UIPopupNewCar>());
  Back();
  Press("Actions/Equip");
  EXPECT_TRUE(player.Shows("TRUCK_137/Driven"));

  GiveLevels(2, 20);
  Press("Actions/Upgrade");
  Press("Offer/LevelUp");
  EXPECT_EQ(Level(TRUCK_137), 2);
  // After the raise to level 2 the rest covers levels 3 to 20 exactly, so the quick upgrade must
  // quote the whole purse.
  EXPECT_EQ(player.Text("Max/Price/Coins/Text"), AmountText(profile.Coin())) << "all of it";
  Press("Offer/Max");
  EXPECT_TRUE(player.Shows("Substat/Sparks")) << "level 20 brings a substat";
  Restart();
  // Checked after a restart, so the level must have been saved and not only held in memory.
  EXPECT_EQ(Level(TRUCK_137), 20);
  EXPECT_EQ(profile.Coin() + profile.TitaniumMaterial(), 0);
  EXPECT_GT(NextBattle().HP(), van.GetHp(20));
}

TEST_F(Vehicles, AHeldButtonRaisesUntilTheCoinsEndAndSaysSoOnce) {
  // Pays for four raises, from level 1 to 5; the attempt after them fails and brings the notice.
  GiveLevels(2, 5);
  Press("Actions/Upgrade");
  player.Hold("Offer/LevelUp", 3);
  EXPECT_EQ(Level(JEEP), 5);
  EXPECT_TRUE(DismissNotice());
}

TEST_F(Vehicles, AHeldButtonStopsWhenItsWindowIsLeft) {
  GiveLevels(2, 50);
  Press("Actions/Upgrade");
  // Pressed and never released, unlike Hold above, so that the finger is still down when the
  // window is left.
  engine::Pointers::Current().Press(0, engine::WorldToScreen(player.Find("Offer/LevelUp").transform.Position()));
  world.Frames(100);
  const int level = Level(JEEP);
  // More than one raise shows that the button was repeating before Back.
  EXPECT_GT(level, 2);
  Back();
  EXPECT_EQ(Level(JEEP), level);
}

TEST_F(Vehicles, LevelsEndAtTheHighestAndASaleCountsForEach) {
  Player& profile = *Player::Instance;
  const int highest = DataSystem::GetBaseTank(JEEP)->maxLevel;
  // Leaves two levels to go, so that a request for 10 has to be cut to 2.
  profile.UpdateLevel_Tank(JEEP, highest - 2);
  GiveLevels(highest - 1, highest);
  const int coins = profile.Coin();
  // Takes three quarters off. The purse got the full price of both levels, so a quarter of it is
  // spent and three quarters stay.
  UpgradeSale::Current().reductionOf = [](EUpgrade kind) { return kind == EUpgrade::Tank ? 0.75f : 0; };
  EXPECT_EQ(VehicleLevels::Raise(JEEP, 10), 2);
  EXPECT_EQ(profile.Coin(), coins * 3 / 4);
  EXPECT_EQ(VehicleLevels::Raise(JEEP, 1), 0);
  EXPECT_FALSE(VehicleLevels::CanRaise(JEEP));
}

TEST_F(Vehicles, EachHasAFigureAndOneWayToIt) {
  // Vehicles with a way of their own; all others must offer Unlock. The first is already owned,
  // hence its upgrade button.
  const engine::Map<EVehicleId, std::string> BUTTONS = {
      {JEEP, "Upgrade"}, {TANK_575, "ToBattle"}, {FROSTBITE, "Event"}, {DESERT_PATROL_VEHICLE, "Videos"}};
  for (const Data::BaseTank& vehicle : Tables::Tanks->All()) {
    EXPECT_TRUE(player.Shows("Content/" + vehicle.Id));
    FindOpen<UISelectVehicle>()->OnItemSelected(vehicle.VehicleId);
    world.Frames(2);
    EXPECT_EQ(player.Find("Sheet/Figure").Need<engine::Skeleton>().Data().Path(), vehicle.dataAsset34.Path());
    const std::string* wanted = BUTTONS.Find(vehicle.VehicleId);
    // Compares all five buttons, so a second one showing beside the right one fails too.
    for (const std::string button : {"Upgrade", "ToBattle", "Event", "Videos", "Unlock"})
      EXPECT_EQ(player.Shows("Actions/" + button), button == (wanted ? *wanted : "Unlock")) << vehicle.Id << button;
  }
}

TEST_F(Vehicles, AClearedZoneGivesTheMilkFloatForTheFragmentsThatThereAre) {
  Player& profile = *Player::Instance;
  // One above the condition, because the zone itself has to be cleared and not just unlocked.
  profile.MaxUnlockedZone = DataSystem::GetBaseTank(TANK_575)->unlockConditions.zoneCondition + 1;
  profile.AddVehicleFragment(TANK_575, 4);
  Press("Content/TANK_575");
  Press("Actions/Unlock");
  EXPECT_TRUE(profile.HasTank(TANK_575));
  // All 4 fragments were taken, since the vehicle asks for at least that many.
  EXPECT_EQ(profile.VehicleFragmentQuanity(TANK_575), 0);
}

TEST_F(Vehicles, WhatWasPaidInTheShopComes) {
  Press("Content/BATMOBILE");
  Press("Actions/Unlock");
  // A cancelled purchase must leave no vehicle, and the button must work again afterwards.
  device.CancelPurchase();
  EXPECT_FALSE(Player::Instance->HasTank(BATMOBILE));
  world.Frames(40);
  Press("Actions/Unlock");
  // Closes the page while the purchase is open: the vehicle and its popup must come without the
  // window that asked for them.
  FindOpen<UISelectVehicle>()->Hide();
  world.Frames(40);  // the shop answers when the garage has closed
  device.Pay();
  EXPECT_TRUE(Player::Instance->HasTank(BATMOBILE));
  EXPECT_TRUE(FindOpen<UIPopupNewCar>());
}

}  // namespace
}  // namespace ZD
