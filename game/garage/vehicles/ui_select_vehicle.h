// All vehicles of the game: the player drives or raises those that they have, and sees how to come by the others.
#pragma once

#include <vector>

#include "game/core/sound/sound_manager.h"
#include "game/data/ids/vehicle_ids.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

namespace Data {
class BaseTank;
}
class NotifyDot;
class PriceButton;
class SaleBadge;
class SelectVehicleItem;
class TooltipDescribeSkill;
class VehicleSheet;
struct VehicleOffer;

class UISelectVehicle : public UIBase {
 public:
  void Show() override;
  void OnItemSelected(EVehicleId id);
  static void AddTank(EVehicleId id);  // that videos have paid for

  void Fields(engine::FieldList& f) override;

 private:
  void ShowInfor();
  void UpdateStateUnlockButton();
  void ShowSale();
  void LoadButtonUnlockCondition(const VehicleOffer& offer);
  static void UnlockSuccess(EVehicleId id);
  void CheckTutorials();

  void BtnUnlockClicked();
  void BtnEquipClicked();
  void BtnUpgradeClicked();
  void BtnPlayUnlockClicked();
  void OpenPopupSkinTank();
  void ShowDescInfoVehicle();
  void HideToolTip();

  engine::Ref<VehicleSheet> sheet;
  engine::Ref<engine::Object> cards;  // in the order in which they are shown
  engine::Ref<engine::Button> btnEquip;
  engine::Ref<engine::Object> btnUpgrade, btnPlayUnlock, btnUnlockAds, buttonUnlockVehicleEvent, btnSkinTank;
  engine::Ref<PriceButton> btnUnlock;
  engine::Ref<engine::Label> txtUnlockMsg;
  engine::Ref<TooltipDescribeSkill> tooltip;
  engine::Ref<NotifyDot> gNotiUpgrade;
  engine::Ref<SaleBadge> objSale;
  Clip soundSelectVehicle;

  std::vector<engine::Ref<SelectVehicleItem>> listVehicles;
  EVehicleId selectingVehicle = EVehicleId::JEEP;
  const Data::BaseTank* selectingData = nullptr;
};

}  // namespace ZD
