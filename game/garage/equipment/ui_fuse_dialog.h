// The press in which three pieces of equipment become one of the next rarity: picked by hand, or all at once. Each
// trade is made and saved before the press moves.
#pragma once

#include <vector>

#include "game/core/sound/sound_manager.h"
#include "game/garage/equipment/fuse_choice.h"
#include "game/profile/merge/merge_equipment_manager.h"
#include "game/ui/ui_base.h"

namespace engine {
class List;
class Skeleton;
}  // namespace engine

namespace ZD {

class ElementFuseDialog;
class UIResourceItem;

void ShowUIFuseEquipment();  // behind the login gate

class UIFuseDialog : public UIBase {
 public:
  void Show() override;
  void Hide() override;  // not while the press works: its result and what comes back are still to be shown
  void ActiveScroll(bool isActive);

  void Fields(engine::FieldList& f) override;

 private:
  enum class EBusy { Idle, Fuse, QuickMerge };

  void LoadData();
  void Fill(ElementFuseDialog& cell, const FuseChoice::Item& item);
  void ShowChoice();
  void SelectEquipmentFuse(const FuseChoice::Item& equipment);
  void SelectEquipmentTop(int index) { SelectEquipmentFuse(FuseChoice::Item(choice.At(index))); }
  void TellWhatFits() const;
  void ShowInfo();
  void CheckTutorials();

  void FuseEquipment();  // asks first when something worn would go
  void LogInAndFuse();
  void StartFuse();
  engine::Routine IEFuseEquipment(PackageList refund);
  void QuickMergeOnclick();
  engine::Routine PlayQuickMerge();

  Clip audioFusing;
  engine::Ref<engine::List> contentEquipment;
  engine::Ref<engine::Object> prefasbElement, originalNoSlot;
  engine::Ref<engine::Button> buttonFuse, quickMerge;
  std::vector<engine::Ref<UIResourceItem>> iconTop;
  std::vector<engine::Ref<engine::Object>> backgroundShadow;
  engine::Ref<engine::Skeleton> skelGraphic;
  engine::Ref<engine::Object> goFxMergeDone, goFxBreakItem1, goFxBreakItem2, fxQuickMerge, waitingBG, hint;
  ERarity maxRarity{};  // that a quick merge makes
  float timeDelayFxQuickMerge = 1;

  std::vector<FuseChoice::Item> listEquipment;
  FuseChoice choice;
  MergeEquipmentManager NewControllerMerge;
  EBusy busy = EBusy::Idle;
};

}  // namespace ZD
