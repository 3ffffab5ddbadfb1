/*
 * Runs the window that raises one vehicle's level. Show keeps a pointer to the vehicle and makes
 * one line for each substat; ShowData then fills the sheet and the lines, and UpdateButtonState
 * the prices. Both buttons go through Raise, which checks the cost of the next level and leaves
 * the payment to VehicleLevels. The message about a raised level brings control back to ShowData,
 * so the handlers don't redraw the prices themselves.
 */
#include "game/garage/vehicles/ui_upgrade_vehicle.h"

#include "engine/anim/skeleton.h"
#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/core/utils/amount_text.h"
#include "game/data/data_system.h"
#include "game/data/tables/vehicles.h"
#include "game/garage/vehicles/substat_upgrade_item.h"
#include "game/garage/vehicles/vehicle_levels.h"
#include "game/garage/vehicles/vehicle_sheet.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/profile/upgrade_sale.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/widgets/affordable.h"
#include "game/ui/widgets/click_and_hold.h"
#include "game/ui/widgets/sale_badge.h"
#include "game/ui/window.h"

namespace ZD {

// Show needs a vehicle, so the sample opening supplies one.
static void Sample() { Open<UIUpgradeVehicle>(*DataSystem::GetBaseTank(EVehicleId::JEEP)); }
static const RegisteredWindow<UIUpgradeVehicle> registered{"Garage/Vehicles/Upgrade", {.sample = Sample}};

void UIUpgradeVehicle::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("sheet", sheet)("substatsHolder", substatsHolder)("prfSubstat", prfSubstat)("containButton", containButton);
  f("txtMaxlevel", txtMaxlevel)("txtMaterial", txtMaterial)("txtUpgrade", txtUpgrade)("objSale", objSale);
  f("btnUpgrade", btnUpgrade)("btnQuickUpgrade", btnQuickUpgrade)("defaultPosition", defaultPosition);
  f("allCoins", allCoins)("allTitanium", allTitanium);
  f("BtnUpgradeCliked", &UIUpgradeVehicle::BtnUpgradeCliked);
  f("BtnQuickUpgradeCliked", &UIUpgradeVehicle::BtnQuickUpgradeCliked);
}

void UIUpgradeVehicle::Show(const Data::BaseTank& vehicle) {
  // Only the pointer is kept, so the vehicle must outlive the window. ShowData and the methods it
  // calls read it.
  data = &vehicle;
  UIBase::Show();
  // Starts at 1 because the first attribute has no line here. Four attributes give three lines,
  // and lines[0] belongs to attribute 1.
  for (size_t i = 1; i < vehicle.attributes.size(); ++i)
    lines.emplace_back(object.world.Copy(*prfSubstat, substatsHolder.Get()).Need<SubstatUpgradeItem>());
  // Looks up the price at every call, so the answer follows the level and the sale. At the highest
  // level there is no price and the answer is false.
  auto canPay = [id = vehicle.VehicleId] {
    const auto price = VehicleLevels::PriceOfNext(id);
    return price && Player::Instance->Coin() >= price->coin && Player::Instance->TitaniumMaterial() >= price->titanium;
  };
  btnUpgrade->object.Need<Affordable>().Watch(canPay);
  // The quick upgrade needs the same as the single one: it can do something as soon as one level
  // is affordable.
  btnQuickUpgrade->Need<Affordable>().Watch(canPay);
  UpdatePositionSpine();
  ShowData();
  Messages::Event_UpgradeLevel_Tank.Listen(this, &UIUpgradeVehicle::ShowData);
  // Coins and sales alter only what the buttons say, so these skip the sheet and the lines.
  Messages::Coin.Listen(this, &UIUpgradeVehicle::UpdateButtonState);
  UpgradeSale::Current().OnChange.Add(this, &UIUpgradeVehicle::UpdateButtonState);
  TutorialController::Current().RunIfActive(TutStep::UPGRADE_TANK, btnUpgrade->transform);
}

// The player must have the vehicle, since its TankInfo is used without a check.
void UIUpgradeVehicle::ShowData() {
  sheet->Show(*data);
  const auto tank = Player::Instance->tankInventory.GetTankInfo(data->VehicleId);
  const std::vector<std::string> substats = tank->DescSubstatsAttribute();  // the first is its skill
  for (int i = 1; i < std::ssize(substats); ++i) {
    // Line i opens at level 20 * i: the first at 20, the second at 40. At level 25 the first is
    // unlocked and the second still locked.
    const int required = SubstatUpgradeItem::LEVELS_A_SUBSTAT * i;
    // There must be a line for every substat after the first; at() throws if the description has
    // more of them than the vehicle had attributes.
    lines.at(i - 1)->UpdateState(tank->Level() >= required, required, substats[i]);
    if (tank->Level() == required && isJustUpgrade) lines[i - 1]->PlayFXUnlock();
  }
  UpdateButtonState();
}

// One vehicle's figure stands 34 units further right than the default of -170, at the same height.
void UIUpgradeVehicle::UpdatePositionSpine() {
  const bool isVan = data->VehicleId == EVehicleId::FROSTBITE;
  sheet->vehicleAnimation->object.Need<engine::Rect>().SetPosition(isVan ? engine::Vec2{-136, 127} : defaultPosition);
}

void UIUpgradeVehicle::UpdateButtonState() {
  const std::optional<VehicleLevels::Price> price = VehicleLevels::PriceOfNext(data->VehicleId);
  containButton->SetActive(price.has_value());
  txtMaxlevel->SetActive(!price);
  // At the highest level the label takes the place of the buttons, and there is no price to read
  // below.
  if (!price) return;
  txtUpgrade->SetText("x" + AmountText(price->coin));
  SetTextTitanium(price->titanium);
  const VehicleLevels::Levels all = VehicleLevels::Affordable(data->VehicleId, data->maxLevel);
  // When not even one level can be paid, the quick upgrade shows the price of the next one instead
  // of zeros.
  const auto [coin, titanium] = all.count > 0 ? all.price : *price;
  allCoins->SetText(AmountText(coin));
  allTitanium->SetText(AmountText(titanium));
  // The parent holds the icon along with the number, so levels that take no titanium show neither.
  allTitanium->object.Parent()->SetActive(titanium > 0);
  objSale->Show(EUpgrade::Tank);
}

void UIUpgradeVehicle::SetTextTitanium(int titanium) {
  txtMaterial->object.Parent()->SetActive(titanium > 0);
  txtMaterial->SetMarkup(
      engine::Translate("lb_titanium_upgrade_tank", OwnedText(Player::Instance->TitaniumMaterial(), titanium)) +
      SaleBadge::Note(EUpgrade::Tank));
}

bool UIUpgradeVehicle::Raise(int mostLevels) {
  const std::optional<VehicleLevels::Price> price = VehicleLevels::PriceOfNext(data->VehicleId);
  if (!price) return false;
  // Titanium is checked before coins, so a player who lacks both hears about titanium first. With
  // a price of 12 and 5 in hand, the notice says 7.
  if (const int lacking = price->titanium - Player::Instance->TitaniumMaterial(); lacking > 0) {
    ShowPopupNotEnoughMaterial(engine::Translate("lb_not_enough_titanium", lacking));
    return false;
  }
  if (!HasEnoughOrOffer(EMoney::Coin, price->coin)) return false;
  // Up only during the call below, so that a ShowData run within it may play the unlock effect,
  // while opening the window at level 20 stays quiet.
  isJustUpgrade = true;
  VehicleLevels::Raise(data->VehicleId, mostLevels);
  isJustUpgrade = false;
  TutorialController::Current().Finish(TutStep::UPGRADE_TANK);
  return true;
}

// A failed raise lets go of the held button, which ends the repeating; otherwise the notice would
// come again and again.
void UIUpgradeVehicle::BtnUpgradeCliked() { Raise(1) ? sheet->Celebrate() : btnUpgrade->OnPointUp(); }

// The highest level is simply a limit that can't be reached: the levels or the money end first.
void UIUpgradeVehicle::BtnQuickUpgradeCliked() { Raise(data->maxLevel); }

}  // namespace ZD
