// Raises a vehicle that the player has, level by level or as far as they can pay, and lists what its levels bring.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

namespace Data {
class BaseTank;
}
class ClickAndHold;
class SaleBadge;
class SubstatUpgradeItem;
class VehicleSheet;

class UIUpgradeVehicle : public UIBase {
 public:
  void Show(const Data::BaseTank& vehicle);

  void Fields(engine::FieldList& f) override;

 private:
  void ShowData();
  void UpdatePositionSpine();
  void UpdateButtonState();
  void SetTextTitanium(int titanium);

  void BtnUpgradeCliked();
  void BtnQuickUpgradeCliked();
  bool Raise(int mostLevels);  // else it tells what is lacking

  engine::Ref<VehicleSheet> sheet;
  engine::Ref<engine::Object> substatsHolder, prfSubstat, containButton, txtMaxlevel;
  engine::Ref<engine::Label> txtMaterial, txtUpgrade;
  engine::Ref<engine::Label> allCoins, allTitanium;  // what the quick upgrade takes
  engine::Ref<ClickAndHold> btnUpgrade;
  engine::Ref<engine::Object> btnQuickUpgrade;
  engine::Ref<SaleBadge> objSale;
  engine::Vec2 defaultPosition{-170, 127};

  const Data::BaseTank* data = nullptr;
  std::vector<engine::Ref<SubstatUpgradeItem>> lines;
  bool isJustUpgrade = false;
};

}  // namespace ZD
