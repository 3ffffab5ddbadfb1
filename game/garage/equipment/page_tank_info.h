// The garage: the vehicle with what it wears, and what else the player owns.
#pragma once

#include <memory>
#include <vector>

#include "game/core/sole.h"
#include "game/home/main_scroll_page.h"

namespace engine {
class Scroll;
class TabBar;
}  // namespace engine

namespace ZD {

class EquipmentResource;
class NotifyDot;
class PanelSortingEquipment;
class SelectDuplicateEquipment;

namespace CharacterUI {
class EquipmentInventory;
}

class PageTankInfo : public MainScrollPage {
 public:
  static inline Sole<PageTankInfo> Instance;  // from when the page is first seen

  // Both slots for such a piece are taken: lets the player choose which of the two it replaces.
  void ActiveDuplicate(const std::shared_ptr<EquipmentResource>& equipment);
  void DisableActiveDuplicate();
  bool Back();  // the back key takes that question away

  void ShowFuseDialog();
  void ShowSelectVehiclePopup();
  void OpenUISelectCaptain();
  void SortEquipment();
  void ResetScroll();

  void CheckTutorials() override;
  void ActiveSroll(bool isActive);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnScrollPageHide() override;

 private:
  engine::Ref<engine::TabBar> drawers;
  engine::Ref<CharacterUI::EquipmentInventory> equipmentInventory;
  std::vector<engine::Ref<SelectDuplicateEquipment>> duplicates;  // one for each slot that has a twin
  engine::Ref<engine::Object> question, btnFuse, captainsLock;
  engine::Ref<NotifyDot> gNotiUpgrade;
  std::vector<engine::Ref<engine::Scroll>> scrolls;
  engine::Ref<PanelSortingEquipment> panelSortingEquipment;
  bool isCanCheckUnNewAll = false;  // the page has been left once
};

}  // namespace ZD
