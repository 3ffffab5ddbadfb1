/*
 * Plays a chest that holds boxes of rewards. When the lid opens, several boxes are shown one at a
 * time through ActiveChild and NextRewards, while a single box goes straight to ShowItems, which
 * is also where the last tap and a skip end up. clampNumb is the cursor they share: Show resets
 * it, ActiveChild advances it and NextRewards compares it with the number of boxes. A paid offer
 * at the end starts over at Show.
 */
#include "game/shop/chests/ui_open_boxes.h"

#include <algorithm>

#include "game/data/rewards/join.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

using engine::RealSeconds;

static const engine::Registered<BoxesPopup> base;
static const RegisteredWindow<UIOpenWoodenBox> wooden{
    "Shop/Chests/WoodenBox",
    {.sample = [] { Open<UIOpenWoodenBox>(Chests::Roll(EShopChest::Wooden_Box_Material_X_10)); }}};
static const RegisteredWindow<UIOpenCaptainChest> captains{
    "UI/UI NEW/UIOpenCaptainChest",
    {.sample = [] { Open<UIOpenCaptainChest>(Chests::Roll(EShopChest::Captain_Chest_X_10)); }}};

void BoxesPopup::Fields(engine::FieldList& f) {
  ChestPopup::Fields(f);
  f("skinBoxVehicle", skinBoxVehicle)("skinBoxBlueprint", skinBoxBlueprint);
}

void BoxesPopup::Show(ChestContents opened) {
  // Read before the contents are moved into Begin.
  const bool isSingleBox = opened.chest == EShopChest::Wooden_Box_Material;
  clampNumb = 0;
  Begin(std::move(opened), isSingleBox ? skinBoxBlueprint : skinBoxVehicle);
}

void BoxesPopup::OnLidOpen() {
  Burst();
  Play(contents.boxes.size() > 1 ? ActiveChild() : ShowItems(AllRewards()));
}

engine::Routine BoxesPopup::ActiveChild() {
  constexpr int SKIP_FROM = 4;
  // The cursor moves on before the first wait, and index keeps this box. The flag for WaitForTap
  // is true from index 4, the fifth box.
  const int index = clampNumb++;
  FillItemResources(contents.boxes.at(index).listRewards, true);
  co_await RealSeconds(0.5);
  WaitForTap(index >= SKIP_FROM);
}

engine::Routine BoxesPopup::NextRewards() {
  ClearCells();
  co_await RealSeconds(0.2);
  Burst();
  // With ten boxes the cursor stands at 10 after the last one, and the summary follows.
  co_await (clampNumb < std::ssize(contents.boxes) ? ActiveChild() : ShowItems(AllRewards()));
}

// The list is taken by value because callers pass temporaries, which would be gone after the first
// wait.
engine::Routine BoxesPopup::ShowItems(PackageList rewards) {
  ClearCells();
  co_await RealSeconds(0.2);
  const bool isOne = contents.boxes.size() == 1;
  FillItemResources(rewards, isOne);
  co_await RealSeconds(0.2);
  if (!isOne) FadeChest();  // the grid needs its room
  co_await AllowClosing();
  if (contents.chest == EShopChest::Wooden_Box_Material_X_10_Pack) co_return;
  co_await OfferMore({.chest = contents.chest,
                      .price = static_cast<int>(Chests::Config(contents.chest).Price),
                      .placement = PlacementLog::Open_Box,
                      .paid = [this](EOpenType) { Show(Chests::Receive(contents.chest)); },
                      .lacksCash = [] { ShowPopupNotEnoughCurrency(true); }});
}

void BoxesPopup::FillItemResources(const PackageList& rewards, bool isOverChest) {
  // The loop is bounded by the cells, so there must not be more of them than rewards.
  const auto cells = MakeCells(std::ssize(rewards), isOverChest);
  for (size_t i = 0; i < cells.size(); ++i) cells[i]->Init(*rewards[i], false);
}

PackageList BoxesPopup::AllRewards() const {
  PackageList all;
  for (const WoodenBoxReward& box : contents.boxes)
    all.insert(all.end(), box.listRewards.begin(), box.listRewards.end());
  return all;
}

PackageList UIOpenCaptainChest::AfterSkip() const {
  PackageList summary;
  for (const auto& reward : AllRewards()) Join(summary, *reward);
  // The sort is stable: rewards of one kind keep the order in which they were joined.
  std::ranges::stable_sort(summary, {}, &BasePackage::Kind);
  return summary;
}

}  // namespace ZD
