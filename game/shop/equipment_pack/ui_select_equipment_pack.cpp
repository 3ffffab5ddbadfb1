/*
 * Builds a grid of pieces, tracks the selected one and reports its index on Confirm. Show adds the
 * packages first and empty cells after them, so an index in listItem is also the index in the
 * caller's list. Taps go through each cell's actionClick to SetSelected, which moves the single
 * marker and sets the name.
 */
#include "game/shop/equipment_pack/ui_select_equipment_pack.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/shop/equipment_pack/element_select_item_op.h"
#include "game/shop/equipment_pack/equipment_pack_controller.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

// Opens the window with piece 1 picked and piece 3 taken, and with no callback.
static void Sample() {
  Open<UISelectEquipmentPack>(1, EquipmentPackController::GetAllListReward(ERarity::Epic), nullptr, std::vector{3});
}
static const RegisteredWindow<UISelectEquipmentPack> registered{"UI/02 UIEquipmentPack/UISelectEquipmentPack",
                                                                {.sample = Sample}};

void UISelectEquipmentPack::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("cellTemplate", cellTemplate)("grid", grid)("gSelect", gSelect)("txtName", txtName)("leastCells", leastCells);
  f("Confirm", &UISelectEquipmentPack::Confirm);
}

void UISelectEquipmentPack::Show(int picked, const PackageList& lstPackage, std::function<void(int)> confirm,
                                 const std::vector<int>& listIdIgnore) {
  UIBase::Show();
  Action_Confirm = std::move(confirm);
  // A pick beyond the list becomes -1, and the loop then selects the first free piece instead.
  slotSelected = picked < std::ssize(lstPackage) ? picked : -1;
  // Ends up as the rarity of the last piece, which the empty cells take for their background.
  ERarity cacheERarity = ERarity::Common;
  for (int i = 0; i < std::ssize(lstPackage); ++i) {
    ElementSelectItemOP& cell = AddCell();
    cell.item->Init(*lstPackage[i]);
    if (const auto* piece = dynamic_cast<const EquipmentPacakge*>(lstPackage[i].get()))
      cacheERarity = piece->startRarity;
    // The player's own pick is never taken: with picked 3 and {3, 5} ignored, 3 can be tapped and
    // 5 cannot.
    const bool isTaken = i != picked && std::ranges::count(listIdIgnore, i) > 0;
    cell.SetStatus(i == picked, isTaken);
    if (isTaken) continue;
    cell.actionClick = [this, i] { SetSelected(i); };
    if (slotSelected < 0) slotSelected = i;
  }
  while (std::ssize(listItem) < leastCells) AddCell().SetEmpty(cacheERarity);
  if (slotSelected >= 0) SetSelected(slotSelected);
}

ElementSelectItemOP& UISelectEquipmentPack::AddCell() {
  auto& cell = object.world.Copy(cellTemplate->object, grid.Get()).Need<ElementSelectItemOP>();
  // The size is read before the cell is added, so names start at Choice0.
  cell.object.SetName(engine::Format("Choice{0}", listItem.size()));
  cell.item->ActiveButton(false);
  listItem.emplace_back(cell);
  return cell;
}

void UISelectEquipmentPack::SetSelected(int index) {
  slotSelected = index;
  gSelect->SetParent(&listItem.at(index)->object, false);
  gSelect->Need<engine::Rect>().SetPosition({});
  gSelect->SetActive(true);
  txtName->SetText(listItem[index]->item->GetName());
}

void UISelectEquipmentPack::Confirm() {
  Hide();
  // Nothing is reported if the list was empty or every piece was taken.
  if (Action_Confirm && slotSelected >= 0) Action_Confirm(slotSelected);
}

}  // namespace ZD
