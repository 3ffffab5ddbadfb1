/*
 * Drives the profile window, the friendship and report buttons and the change of name through the
 * interface, against a test server whose state is read and altered by scripts. The fixture taps,
 * goes back and visits, and lets frames pass after each so that windows and answers have time to
 * arrive. Other tests skip the server and hand made-up saves straight to the readers or to the
 * window, to pin how broken or excessive values are cut down.
 */
#include <gtest/gtest.h>

#include "game/app/test_online.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/tables/captain_tables.h"
#include "game/core/game_manager.h"
#include "game/data/data_system.h"
#include "game/data/tables/vehicles.h"
#include "game/garage/others/other_user_info_context.h"
#include "game/garage/others/ui_other_user_info.h"
#include "game/online/name/change_name_controller.h"
#include "game/online/name/ui_change_name.h"
#include "game/profile/inventory/equipment_resource.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

using engine::Translate;

struct Profiles : testing::Test, OnlineApp {
  void Tap(std::string_view widget) {
    player.Tap(widget);
    world.Frames(30);
  }
  void Back() {
    player.Back();
    world.Frames(30);
  }
  void Visit(const std::string& id) {
    OtherUserInfoContext::Current().GetOtherUserInfo(id);
    world.Frames(30);
  }
  // The save is pasted into the script as source, so it must be a valid object literal. The new
  // player stays in kept.ada, where later scripts of the same test find her.
  std::string Meet(const std::string& save = "{}") {
    return server.Run("kept.ada = await server.player(" + save + "); return kept.ada.id").AsText();
  }
  bool Toasts(std::string_view text) {
    return Wait(4, [&] { return player.Shows("Toast") && player.Text("Toast") == text; });
  }
};

TEST_F(Profiles, OthersSeeWhatThePlayerDrivesAndWhoRidesAlong) {
  const auto gun =
      EquipmentResource::GetEquipment(DataSystem::GetListEquipment(EEquipment::Weapon).at(0), ERarity::Rare, 7);
  Player::Instance->equipmentInventory.AddEquip(gun);
  gun->Equip();
  CaptainInventory::Current().AddCaptain(ECaptain::Iskra_Penn);
  // The profile comes back from the server, even the player's own, so the gun and the captain must
  // be uploaded before the visit.
  world.Frames(60 * 12);  // until it is uploaded

  Visit(UserInfo::GetUserId());
  EXPECT_EQ(player.Text("Head/Name"), Player::Instance->GetPlayerName());
  EXPECT_EQ(player.Text("Vehicles/Caption"), "Mail Car - Lv.1");
  // On one's own profile there is nobody to befriend, and blocking is for testers.
  EXPECT_FALSE(player.Shows("Block") || player.Shows("AddFriend"));
  Tap("Vehicles/Weapon");
  EXPECT_EQ(player.Text("Panel/Level"), engine::Format("Lvl 7/{0}", gun->MaxLevel()));
  Back();
  Tap("VehicleCell");
  EXPECT_EQ(player.Text("Sheet/Name"), "Mail Car");
  Back();
  Tap("CaptainTab");
  Tap("CaptainCell");
  EXPECT_EQ(player.Text("View/Name"), CaptainInventory::GetBaseCaptain(ECaptain::Iskra_Penn).Name());
}

TEST_F(Profiles, ListsAreReadInAllTheirFormsAndKeptWithinTheTables) {
  const int most = DataSystem::GetBaseTank("JEEP")->maxLevel;
  // Each row holds the old list, the new list and the level sums expected. In the first the new
  // list counts: 80 + 20 gives 100 where the table reaches 120, else 80. In the second the unknown
  // UFO, the entry cut short and the level "x" are dropped, and the huge one is cut to the table.
  // A missing or broken old list gives a mail car of level 1, even beside a good new list, but two
  // empty texts give no vehicles at all.
  const std::tuple<std::optional<std::string>, std::string, std::vector<int>> vehicles[] = {
      {R"([["a","JEEP","80"]])", R"([["a","JEEP","80","20"]])", {most >= 120 ? 100 : 80}},
      {"",
       R"([["a","JEEP","999999","999999"],["b","UFO","1","0"],["c"],["d","JEEP","x","0"]])",
       {most >= 120 ? most : 80}},
      {std::nullopt, R"([["a","JEEP","9","0"]])", {1}},
      {"{broken", "", {1}},
      {"", "", {}}};
  for (const auto& [old, fresh, expected] : vehicles) {
    std::vector<int> levels;
    for (const auto& vehicle : OtherUserInfo{.OwnedVehicles = old, .OwnedVehiclesNew = fresh}.GetCharacter())
      levels.push_back(vehicle.LevelSum());
    EXPECT_EQ(levels, expected) << fresh;
  }

  // Captain 77 isn't in the tables, so it is dropped although it is named as the current one.
  // Captain 0, the first known in the list, is then in use, but comes second because its rank 1 is
  // below the other's 3.
  const auto captains =
      OtherUserInfo{.InfoCaptain = R"({"CurrCap":77,"LsCap":[[77,1,1,1],[0,1,1,1],[1,3,1,1]]})"}.GetCaptains();
  ASSERT_EQ(captains.size(), 2);
  EXPECT_TRUE(captains[0].rankCap == 3 && captains[1].isInUse) << "the first known one stands in, and ranks fall";

  // Zone 5 without a level reads as 4 - 10, zone 2 without one as 2 - 10, an untouched campaign as
  // 1 - 1, and zone 30 is cut to 26 - 10.
  for (const auto& [zone, level, shownZone, shownLevel] :
       {std::array{5, 0, 4, 10}, {2, 0, 2, 10}, {0, 0, 1, 1}, {30, 3, 26, 10}})
    EXPECT_EQ((OtherUserInfo{.MaxUnlockZone = zone, .MaxUnlockLevel = level}.ZoneAndLevel()),
              std::pair(shownZone, shownLevel));
}

TEST_F(Profiles, AHostileOneOpensWithAllItsWindows) {
  const std::string gun = DataSystem::GetListEquipment(EEquipment::Weapon).at(0);
  // The name mixes markup, a format placeholder, bytes that aren't UTF-8 and a million letters.
  // Two levels of 2000000000 would overflow an int when LevelSum adds them, so they have to be cut
  // while the list is read.
  const OtherUserInfo hostile{
      .UserID = "short",
      .DisplayName = "<color=#f00>{0}\xff\xfe" + std::string(1'000'000, 'x'),
      .Avatar = "../../icons/coin",
      .Exp = -1e30f,
      .PlayerLevel = -5,
      .TotalATK = 3e38f,
      .OwnedVehicles = R"([["a","JEEP","2000000000"]])",
      .OwnedVehiclesNew = R"([["a","JEEP","2000000000","2000000000"]])",
      .CurrentVehicleID = "a",
      .VehicleSkins = R"({"JEEP":{"currentSkins":"skin_3"}})",
      .EquipWearing2023 =
          R"([["a",")" + gun + R"(","99999","99999"],[],["b","UFO","1","1"],[],["c",")" + gun + R"(","0","0"]])",
      .InfoCaptainNew =
          R"({"CurrCap":0,"LsCap":[[0,999,2000000000,-4],[1]],"DataSkinAllCap":[{"currentSkins":"Skin_8"}]})"};
  OtherUserInfoContext::ShowOtherUserInfo(hostile);
  // Shown again on the open window, to prove that filling it twice leaves nothing over.
  FindOpen<UIOtherUserInfo>()->Show(hostile);
  world.Frames(30);
  EXPECT_EQ(player.Text("Head/Id"), "ID: short");
  // One vehicle and seven fillers; cells left from the first showing would make it more.
  EXPECT_EQ(player.Find("Vehicles/Cells/Content").Children().size(), 8) << "a second showing replaces the first";
  for (const char* cell : {"Vehicles/Weapon", "VehicleCell"}) {
    Tap(cell);
    Back();
  }
  // Nothing is compared from here on: the captain's windows only have to open.
  Tap("CaptainTab");
  Tap("CaptainCell");
}

TEST_F(Profiles, AnAnswerAfterTheTimeOutOpensNothing) {
  // The server's handler is wrapped so that its answer waits for a promise, which kept.answer()
  // settles later.
  server.Run(R"(
    const route = server.routes.get('msg GET_OTHER_USER_INFO'), { handle } = route;
    const later = new Promise((done) => (kept.answer = done));
    route.handle = (...request) => later.then(() => handle(...request));
  )");
  LockStep::Current().isOn = false;
  OtherUserInfoContext::Current().GetOtherUserInfo(UserInfo::GetUserId());
  // One frame more than the five seconds a fetch may take, at 60 frames a second.
  world.Frames(60 * 5 + 1);
  EXPECT_TRUE(Toasts(Translate("lb_check_network")));
  server.Run("kept.answer()");
  LockStep::Current().isOn = true;
  world.Frames(30);
  // The late answer must be dropped; its success handler would have opened the window.
  EXPECT_FALSE(FindOpen<UIOtherUserInfo>());
}

TEST_F(Profiles, FriendshipIsAskedForWithdrawnAndAccepted) {
  Visit(Meet());
  Tap("AddFriend");
  Tap("Withdraw");
  Tap("AddFriend");
  // Sent in Ada's name with this player's id, so the friendship is settled from her side while the
  // profile is open. Neither button has a use after that.
  server.Run("await kept.ada.emit('friend', { Name: '6004', uid: '" + UserInfo::GetUserId() + "' })");
  world.Frames(30);
  EXPECT_FALSE(player.Shows("AddFriend") || player.Shows("Withdraw"));
}

TEST_F(Profiles, AReportReachesTheServerAndATesterBlocks) {
  const std::string ada = Meet("{ PREF_USER_INFO_CASH: 70 }");
  Visit(ada);
  Tap("Report");
  player.Type("Input", "rude");
  Tap("Submit");
  EXPECT_TRUE(Toasts("Report user successfully!"));
  EXPECT_EQ(server.Run("return server.db.get('SELECT * FROM reports').reason").AsText(), "rude");
  Back();

  // The role is part of the login settings, so the server goes down and comes up again to make the
  // client log in anew before the next visit.
  server.Run("server.settings.login.roles['" + UserInfo::GetUserId() + "'] = 'Tester'");
  SetServerDown(true);
  SetServerDown(false);
  Visit(ada);
  EXPECT_EQ(player.Text("Figures/Cash"), "Cash: 70");
  Tap("Block");
  // The ban is sent only once the warning has been confirmed.
  Tap("Buttons/Ok");
  EXPECT_FALSE(server.Run("return server.accounts.find(kept.ada.id).ban").IsNull());
}

TEST_F(Profiles, ANameIsAskedForOnceKeepsTheRulesAndThenCostsMoreEachTime) {
  const auto rename = [&](const char* name) {
    player.Type("Input", name);
    Tap("Change");
  };
  int modesOpened = 0;
  const auto countMode = [&] { ++modesOpened; };
  // True means that the popup has opened and the mode is held back; countMode runs when a name has
  // been accepted.
  ASSERT_TRUE(ChangeNameController::ShowPopupChangeNameBeforeOpenModeOnline({countMode}));
  world.Frames(30);
  // Spaces around a name don't break the rule on spaces, so the first fails for its letters alone.
  // The last shows that capitals don't hide a forbidden word.
  for (const auto& [name, rule] : {std::pair{" ゆうびんや ", "lb_change_name_fail"},
                                   {"two words", "lb_change_name_fail_space"},
                                   {"shit_99", "lb_change_name_sensitive"},
                                   {"TheAdMin", "lb_admin_change_name"}}) {
    rename(name);
    EXPECT_EQ(player.Text("Warning"), Translate(rule));
  }
  // Brings the cash to exactly 4000, whatever the player started with, so that the sums below
  // hold.
  Player::Instance->AddCash(4000 - Player::Instance->Cash(), PlacementLog::Mail);
  rename(" Postie ");
  EXPECT_EQ(Player::Instance->GetPlayerName(), "Postie");
  EXPECT_EQ(modesOpened, 1) << "with the name, the mode that wanted it goes on";
  EXPECT_FALSE(ChangeNameController::ShowPopupChangeNameBeforeOpenModeOnline({}));

  // The cash left after each change. From 3800 the steps are 400, 600, 800, 1000 and 1000, so the
  // price climbs and then stays.
  for (int left : {3800, 3400, 2800, 2000, 1000, 0}) {
    Open<UIChangeName>();
    world.Frames(30);
    const std::string name = "Courier" + std::to_string(left);
    rename(name.c_str());
    // The same name asked for twice must be paid for once, or the cash would fall below the
    // expected sum.
    ChangeNameController::RequestChangeNameServer(name, {});  // by a second tap, while the first answer was late
    world.Frames(3);
    EXPECT_EQ(Player::Instance->Cash(), left);
  }
  Open<UIChangeName>();
  world.Frames(30);
  rename("Penniless");
  // With no cash left the server refuses, and the last name paid for stays.
  EXPECT_EQ(server.Run("return server.accounts.find('" + UserInfo::GetUserId() + "').name").AsText(), "Courier0");
}

}  // namespace
}  // namespace ZD
