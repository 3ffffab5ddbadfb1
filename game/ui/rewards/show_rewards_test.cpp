/*
 * Runs the reward functions in a test app and checks what the player then owns, which cells and
 * windows are open and how many icons fly. The fixture starts at home, because the captain windows
 * open only there. Cells and icons are counted in the live world, so results include whatever
 * earlier steps of the same test left open. Waiting is done by advancing frames.
 */
#include "game/ui/rewards/show_rewards.h"

#include <ranges>

#include "engine/ui/rect.h"
#include "game/app/test_app.h"
#include "game/data/rewards/package.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_type.h"
#include "game/profile/player.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/earn_effect.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/rewards/ui_show_reward.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct ShowRewards : testing::Test, TestApp {
  ShowRewards() { GoHome(); }
  std::vector<UIResourceItem*> Cells() { return world.FindAll<UIResourceItem>(); }
  // One child of the effect is there without any flight and is taken off.
  int Flying() { return static_cast<int>(UIManager::Current()->earnEffect->object.Children().size()) - 1; }
};

TEST_F(ShowRewards, RandomOnesShowWhatTheyCameTo) {
  auto piece = std::make_shared<EquipmentPacakge>();
  piece->randomAll = true;
  piece->startRarity = ERarity::Transcended_2;
  // The null entry checks that giving and showing both pass over it.
  Utils::ReceiveAndShowRewardBasePackage({piece, nullptr, std::make_shared<ScrollPackage>(true, false, 30)},
                                         PlacementLog::None);
  const auto cells = Cells();
  // The piece just given is expected at the end of the inventory.
  const auto owned = Player::Instance->equipmentInventory.GetListEquipments().back();
  // One cell is the equipment's, so at least two are left for the 30 scrolls: they were split by
  // kind.
  ASSERT_GT(cells.size(), 2u);
  EXPECT_EQ(cells[0]->GetName(), owned->Name());
  EXPECT_EQ(cells[0]->Look().thumb, Utils::GetIconThumbEquipment(owned->Type()));
  // Transcended_2 lies two steps above Transcended_0, which gives the digit 2.
  EXPECT_EQ(player.Text("Resource/Step"), "2");
  int scrolls = 0;
  for (const UIResourceItem* cell : cells | std::views::drop(1)) {
    const auto& shown = dynamic_cast<const ScrollPackage&>(*cell->Reward());
    // Holds because the player starts without scrolls of the kinds drawn; any owned before would
    // add to the inventory's side.
    EXPECT_EQ(Player::Instance->scrollInventory.GetQuantity(shown.scroll), shown.quantity);
    scrolls += shown.quantity;
  }
  EXPECT_EQ(scrolls, 30);

  // The popup asks for the drawn result, while Init by default shows a random reward as an offer.
  cells[0]->Init(*piece);
  EXPECT_EQ(cells[0]->GetName(), "Any Equipment") << "as an offer it is random again";
}

TEST_F(ShowRewards, BlueprintsOfOneDrawnKindShowThatKind) {
  // The draw is random, so repeating it gives both outcomes of the last check a chance.
  for (int i = 0; i < 8; ++i) {
    const auto before = Player::Instance->scrollInventory.GetQuantity(EScroll::Weapon);
    Utils::ReceiveAndShowRewardBasePackage({std::make_shared<ScrollPackage>(true, true, 5)}, PlacementLog::None);
    // Popups of earlier rounds aren't closed, so the last cell is taken as this round's.
    const auto& shown = dynamic_cast<const ScrollPackage&>(*Cells().back()->Reward());
    EXPECT_FALSE(shown.random);
    // Compares two truths: the Weapon count grows exactly when the cell shows Weapon.
    EXPECT_EQ(shown.scroll == EScroll::Weapon, Player::Instance->scrollInventory.GetQuantity(EScroll::Weapon) > before);
  }
}

TEST_F(ShowRewards, EverythingIsGivenAndKeptAlsoWhatHasNoCell) {
  const Package all = Package::FromText("{Gold:500}{Gas:20}");
  PackageList rewards = all.GetAvaiablePackages();
  rewards.push_back(std::make_shared<TankPackage>(EVehicleId::TRUCK_137));
  const int coins = Player::Instance->Coin();
  Utils::ReceiveAndShowRewardBasePackage(rewards, PlacementLog::None, engine::Vec2{0, 0});
  // Gold and gas have a cell each, the vehicle none.
  EXPECT_EQ(Cells().size(), 2u);
  // Both currencies have set off without the popup being closed.
  EXPECT_EQ(Flying(), 2 * EarnEffect::ICONS);

  // Initialising the data again shows that the rewards were saved and not just held in memory.
  Player::Instance->InitData();
  EXPECT_EQ(Player::Instance->Coin(), coins + 500);
  EXPECT_TRUE(Player::Instance->tankInventory.HasTank(EVehicleId::TRUCK_137));
  world.Frames(180);
  EXPECT_EQ(player.Find("Safe/Gas").transform.LocalScale().x, 1) << "after all its pulses";
}

TEST_F(ShowRewards, ManyComeInTheirTimeAndFlyOnceOnClosing) {
  // Sixty entries, twice the thirty that come one by one. Titanium has no flight, so the single
  // cash entry accounts for all the icons.
  PackageList rewards(59, std::make_shared<TitaniumPackage>(1));
  rewards.push_back(std::make_shared<CurrencyPackage>(EMoney::Cash, 5));
  int closed = 0;
  Utils::ShowRewardBasePackage(rewards, {.timeOn = 3, .actionClosePopup = [&] { ++closed; }});
  // Thirty steps of 3 / 30 = 0.1 seconds aren't over yet, so the last cell still has scale 0 and
  // closing is locked.
  world.Frames(170);
  EXPECT_FALSE(player.Shows("Tap"));
  EXPECT_EQ(Cells().back()->transform.LocalScale().x, 0);
  ASSERT_TRUE(Wait(1, [&] { return player.Shows("Tap"); }));
  EXPECT_LT(player.Find("ShowReward/Panel").Need<engine::Rect>().Height(), 1000) << "the rest scrolls";

  UIShowReward& popup = *FindOpen<UIShowReward>();
  popup.Hide();
  // The second call must neither send the icons again nor run the closing action twice.
  popup.Hide();
  EXPECT_EQ(Flying(), EarnEffect::ICONS);
  world.Frames(20);
  EXPECT_EQ(closed, 1);
}

TEST_F(ShowRewards, ATapOnACellTellsWhatItIs) {
  Utils::ShowRewardBasePackage({GetBasePackage(ERewardType::Golden_Key, 2)});
  world.Frames(40);
  player.Tap("Cells/Resource");
  world.Frames(20);
  EXPECT_EQ(player.Text("UI Info Items/Panel/Header"), "Golden Key");
  EXPECT_EQ(player.Text("Item/Count"), "x2");
  player.Tap("UI Info Items/Panel/Close");
  // Closing the info window must leave the popup under it open.
  EXPECT_TRUE(FindOpen<UIShowReward>());
}

TEST_F(ShowRewards, OneRewardGetsTheWindowThatFitsIt) {
  static int windows;
  // A static keeps its value between runs of the test, so it is set back.
  windows = 0;
  const Binding car{Openers::ShowPopupNewCar, [](EVehicleId) { windows += 1; }};
  const Binding captain{Openers::ShowUINewCaptain, [](ECaptain) { windows += 10; }};
  const TankPackage tank(EVehicleId::TRUCK_137);
  const CaptainPackage newcomer;
  Utils::GetUIReceiveBasePackage(&tank);
  Utils::GetUIReceiveBasePackage(&newcomer);
  Utils::GetUIReceiveBasePackage(nullptr);
  Utils::ShowRewardBasePackage(PackageList());  // of a claim that was refused
  // One vehicle adds 1 and one captain adds 10, so 11 means each opened once and the null and the
  // empty list opened nothing.
  EXPECT_EQ(windows, 11);
  EXPECT_FALSE(FindOpen<UIShowReward>());
  EXPECT_TRUE(Utils::FakeReward());
}

}  // namespace
}  // namespace ZD
