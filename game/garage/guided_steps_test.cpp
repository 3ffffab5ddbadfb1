/*
 * Follows the tutorial hand through the garage with taps on the controls it uncovers. Both tests
 * switch teaching on, reload the steps and mark earlier ones as done, so that the guide begins
 * where the test needs it.
 */
#include "game/app/test_online.h"
#include "game/garage/test_garage.h"
#include "game/home/tutorial/tutorial_controller.h"

namespace ZD {
namespace {

using GuidedGarage = TestGarage<OnlineApp>;

// While a step shows, all but its control is covered: each tap here also says that the hand pointed there.
TEST_F(GuidedGarage, TheHandLeadsFromPuttingOnToFusing) {
  TutorialController& guide = TutorialController::Current();
  StartOptions::Current().teaches = true;
  guide.ReloadTutorials();
  guide.SetDoneStep(TutStep::SELECTMAP_LEVEL_1, true);
  Give("Stapler");
  for (int i = 0; i < 3; ++i) Give("BarnDoor");
  Player::Instance->AddCoin(1000, PlacementLog::None);
  auto follow = [&](std::initializer_list<const char*> controls) {
    // Each control is tapped only once a step shows. A failed ASSERT leaves just this lambda, not
    // the whole test.
    for (const char* control : controls) {
      ASSERT_TRUE(Wait(3, [&] { return guide.IsShowTutorials(); })) << "no hand before " << control;
      Press(control);
    }
  };

  Press("Tabs/Garage");
  follow({"Content/Cell", "Buttons/Equip", "Tabs/Talents", "Upgrade/Learn", "Tabs/Battle", "LeftOfPlay/Vehicle",
          "Actions/Upgrade", "Offer/LevelUp"});
  Back();
  Back();
  Press("Tabs/Garage");
  follow({"Equipment/Fuse"});
  // QuickMerge is covered while the hand points elsewhere, and a tap on a covered control throws.
  EXPECT_THROW(player.Tap("Actions/QuickMerge"), std::runtime_error);
  for (int cell : {1, 2, 3}) PressCell("Drawer/Pieces", cell);
  follow({"Actions/Fuse"});
  EXPECT_FALSE(guide.IsShowTutorials());
  // The finished steps have to outlast another reload.
  guide.ReloadTutorials();
  EXPECT_TRUE(guide.IsDoneAllTutorials);
}

TEST_F(GuidedGarage, TheHandLeavesBothDronesOnTheVehicle) {
  TutorialController& guide = TutorialController::Current();
  StartOptions::Current().teaches = true;
  guide.ReloadTutorials();
  // Marks each step before FUSE_EQUIPMENT as done and leaves that one open.
  for (int step = 0; step < static_cast<int>(TutStep::FUSE_EQUIPMENT); ++step)
    guide.SetDoneStep(static_cast<TutStep>(step), true);
  const auto stays = Give("PaperPigeon", ERarity::Common, 4), other = Give("PaperPigeon");
  stays->Equip();
  other->Equip();
  Give("PaperPigeon");
  // Three equal drones would do for fusing, but two of them are worn. The fourth makes it possible
  // with one worn and two spare.
  EXPECT_FALSE(guide.IsActiveStep(TutStep::FUSE_EQUIPMENT)) << "it would take one off";
  Give("PaperPigeon");
  Press("Tabs/Garage");
  Press("Equipment/Fuse");
  for (int cell : {0, 2, 3}) PressCell("Drawer/Pieces", cell);
  Press("Actions/Fuse");
  EXPECT_TRUE(stays->IsWearing && other->IsWearing);
  // Three of four go in and one comes out: 4 - 3 + 1 = 2.
  EXPECT_EQ(Player::Instance->equipmentInventory.GetListEquipments().size(), 2u);
}

}  // namespace
}  // namespace ZD
