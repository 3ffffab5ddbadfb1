// The garage: the vehicle with what it wears, and what else the player owns.
#pragma once

#include <memory>
#include <vector>

#include "game/core/sole.h"
#include "game/home/main_scroll_page.h"

namespace ZD {

class EquipmentResource;
class SelectDuplicateEquipment;

class PageTankInfo : public MainScrollPage {
 public:
  static inline Sole<PageTankInfo> Instance;  // from when the page is first seen

  // Both slots for such a piece are taken: lets the player choose which of the two it replaces.
  void ActiveDuplicate(const std::shared_ptr<EquipmentResource>& equipment);
  void DisableActiveDuplicate();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnScrollPageHide() override;

 private:
  std::vector<engine::Ref<SelectDuplicateEquipment>> duplicates;  // one on each slot that has a twin
  engine::Ref<engine::Object> question;
};

}  // namespace ZD
