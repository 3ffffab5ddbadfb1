#include "engine/language/language.h"
#include "engine/ui/scroll.h"
#include "game/app/test_online.h"
#include "game/garage/equipment/fuse_choice.h"
#include "game/garage/equipment/ui_fuse_dialog.h"
#include "game/garage/equipment/ui_fuse_success.h"
#include "game/garage/test_garage.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/rewards/ui_show_reward.h"

namespace ZD {
namespace {

using enum ERarity;

struct Fusing : TestGarage<OnlineApp> {
  Player& profile = *Player::Instance;

  void OpenPress() {
    Press("Tabs/Garage");
    Press("Equipment/Fuse");
  }
  void PickThree() {
    for (int cell : {0, 1, 2}) PressCell("Drawer/Pieces", cell);
  }
  const auto& Pieces() const { return profile.equipmentInventory.GetListEquipments(); }
};

TEST_F(Fusing, WhatFitsDependsOnTheTopPiecesRarity) {
  const struct {
    ERarity top;
    const char* baseId;
    ERarity rarity;
    bool fits;
  } CASES[] = {{Epic, "Stapler", Epic, true},
               {Epic, "Stapler", Rare, false},
               {PerfectEpic, "BarnDoor", PerfectEpic, false},
               {Legendary, "BarnDoor", Legendary, true},
               {Mythical, "Stapler", Legendary, false},
               {Transcended_3, "Stapler", Transcended_3, false}};
  for (const auto& test : CASES) {
    FuseChoice choice;
    choice.Select(Give("Stapler", test.top));
    const auto material = Give(test.baseId, test.rarity);
    choice.Select(material);
    EXPECT_EQ(choice.Has(material), test.fits) << static_cast<int>(test.top) << test.baseId;
  }
}

TEST_F(Fusing, AFourthIsRefusedAndTheTopPiecePutsAllBack) {
  FuseChoice choice;
  const FuseChoice::Item pieces[] = {Give("Stapler"), Give("Stapler"), Give("Stapler"), Give("Stapler")};
  for (const auto& piece : pieces) choice.Select(piece);
  EXPECT_TRUE(choice.IsLocked(pieces[3]));
  choice.Select(pieces[1]);
  choice.Select(pieces[3]);
  EXPECT_EQ(choice.At(1), pieces[3]);
  pieces[0]->Remove();
  EXPECT_FALSE(choice.Fuse());
  EXPECT_EQ(Pieces().size(), 3u) << "the materials stay when the top piece is gone";
  choice.Select(pieces[0]);
  EXPECT_FALSE(choice.At(2));
}

TEST_F(Fusing, ThreeBecomeOneAndTheMaterialsLevelsComeBack) {
  const auto top = Give("BarnDoor", Rare, 7);
  const LevelCost spent = Give("BarnDoor", Rare, 5)->SpentOnLevels();
  Give("BarnDoor", Rare);
  top->Equip();
  const float hp = profile.TotalHp;
  OpenPress();
  PickThree();
  player.Tap("Actions/Fuse");
  player.Tap("Actions/Fuse");
  EXPECT_EQ(Pieces().size(), 1u) << "before the press has moved";
  Back();
  Press("Press/Top");
  ASSERT_TRUE(Wait(4, FindOpen<UIFuseSuccess>));
  world.Frames(30);
  Press("Panel/Ok");
  EXPECT_TRUE(FindOpen<UIShowReward>());

  Restart();
  ASSERT_EQ(Pieces().size(), 1u);
  EXPECT_EQ(profile.GetEquipmentWearing(1)->Rarity, Epic);
  EXPECT_EQ(profile.GetEquipmentWearing(1)->Level, 7);
  EXPECT_EQ(profile.Coin(), spent.gold);
  EXPECT_EQ(profile.ScrollQuanity(EScroll::Armor), spent.scroll);
  EXPECT_GT(NextBattle().HP(), hp);
}

TEST_F(Fusing, WhatDoesNotGoSaysWhy) {
  for (const ERarity rarity : {PerfectEpic, Epic}) Give("Stapler", rarity);
  OpenPress();
  Press("Actions/QuickMerge");
  EXPECT_TRUE(FindOpen<UIGameModeInfoPopup>());
  Back();
  for (int cell : {0, 1}) PressCell("Drawer/Pieces", cell);
  EXPECT_NE(player.Text("Toast").find(engine::Translate("rarity_PerfectEpic")), std::string::npos);
}

TEST_F(Fusing, WhatIsWornGoesOnlyAfterAQuestionAndTheResultTakesItsPlace) {
  Give("Stapler");
  Give("Stapler");
  const auto worn = Give("Stapler");
  worn->Equip();
  FuseChoice choice;
  choice.Select(Pieces()[0]);
  EXPECT_FALSE(choice.WornMaterial());
  OpenPress();
  for (int cell : {1, 2, 0}) PressCell("Drawer/Pieces", cell);
  Press("Actions/Fuse");
  EXPECT_EQ(Pieces().size(), 3u);
  Press("Buttons/Ok");
  ASSERT_EQ(Pieces().size(), 1u);
  EXPECT_NE(Pieces()[0], worn);
  EXPECT_EQ(profile.GetEquipmentWearing(0), Pieces()[0]);
}

TEST_F(Fusing, NoIconInTheGarageAsksForWhatWasUsedUp) {
  Give("Light  Gun Drone ship")->Equip();  // a second one could be worn
  for (int spare = 0; spare < 2; ++spare) Give("Light  Gun Drone ship");
  OpenPress();
  PickThree();
  Press("Actions/Fuse");
  EXPECT_EQ(Pieces().size(), 1u);
}

TEST_F(Fusing, AFailedLoginTakesNothingAndLeavesThePressReady) {
  for (int i = 0; i < 3; ++i) Give("Stapler");
  OpenPress();
  PickThree();
  SetServerDown(true);
  GameManager::Instance->HideDialog();
  world.Frames(30);
  Press("Actions/Fuse");
  world.Frames(600);
  EXPECT_EQ(Pieces().size(), 3u);
  EXPECT_TRUE(player.Find("Drawer/Pieces").Need<engine::Scroll>().canDrag);
  SetServerDown(false);
  GameManager::Instance->HideDialog();
  world.Frames(30);
  Press("Actions/Fuse");
  EXPECT_EQ(Pieces().size(), 1u);
}

TEST_F(Fusing, WhoLeavesDuringAQuickMergeHasItsResultAndNotWhatWentIn) {
  for (int i = 0; i < 10; ++i) Give("Stapler");
  OpenPress();
  player.Tap("Actions/QuickMerge");
  Back();
  EXPECT_FALSE(FindOpen<UIFuseDialog>());
  EXPECT_EQ(CellAt("Equipment/Pieces", 2).Name(), "NoSlot");
  Restart();
  const auto pieces = profile.equipmentInventory.SortFollowRarity();
  ASSERT_EQ(pieces.size(), 2u);
  EXPECT_EQ(pieces[0]->Rarity, Rare);
}

}  // namespace
}  // namespace ZD
