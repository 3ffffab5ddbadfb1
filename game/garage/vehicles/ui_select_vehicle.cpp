/*
 * Runs the garage page on which the player looks through the vehicles. Choosing a card sets
 * selectingVehicle and selectingData together, and ShowInfor redraws the sheet, the tooltip and
 * the buttons from these two. Which buttons show follows from a VehicleOffer that is worked out
 * afresh on every redraw. Messages about an added vehicle, a raised level or a changed skin call
 * ShowInfor again, so the unlock handlers don't redraw anything themselves.
 */
#include "game/garage/vehicles/ui_select_vehicle.h"

#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/language/upper_case.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/battle_ui/skills/icon_skill.h"
#include "game/captains/ui/ui_select_skin.h"
#include "game/data/data_system.h"
#include "game/data/tables/daily_quests.h"
#include "game/data/tables/vehicle_skins.h"
#include "game/data/tables/vehicles.h"
#include "game/garage/vehicles/select_vehicle_item.h"
#include "game/garage/vehicles/ui_upgrade_vehicle.h"
#include "game/garage/vehicles/vehicle_levels.h"
#include "game/garage/vehicles/vehicle_offer.h"
#include "game/garage/vehicles/vehicle_sheet.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/profile/upgrade_sale.h"
#include "game/shop/store/iap_manager.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/affordable.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/widgets/sale_badge.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;
using enum VehicleOffer::EWay;

static const RegisteredWindow<UISelectVehicle> registered{"Garage/Vehicles/Select"};
// The home screen's way into this page; its waiting mark asks whether the vehicle now driven can
// be raised, not whether some other one can.
static const HomeEntry entry{{.name = "Vehicle",
                              .place = EHomePlace::LeftOfPlay,
                              .order = 10,
                              .icon = "garage/vehicles",
                              .title = "title_vehicles",
                              .open = [] { Open<UISelectVehicle>(); },
                              .isWaiting = VehicleLevels::CanRaiseCurrent}};

void UISelectVehicle::Fields(engine::FieldList& f) {
  using Self = UISelectVehicle;
  UIBase::Fields(f);
  f("sheet", sheet)("cards", cards)("btnEquip", btnEquip)("btnUpgrade", btnUpgrade)("btnUnlock", btnUnlock);
  f("btnPlayUnlock", btnPlayUnlock)("txtUnlockMsg", txtUnlockMsg)("btnUnlockAds", btnUnlockAds);
  f("buttonUnlockVehicleEvent", buttonUnlockVehicleEvent)("btnSkinTank", btnSkinTank)("tooltip", tooltip);
  f("gNotiUpgrade", gNotiUpgrade)("objSale", objSale)("soundSelectVehicle", soundSelectVehicle);
  f("BtnUnlockClicked", &Self::BtnUnlockClicked)("BtnEquipClicked", &Self::BtnEquipClicked);
  f("BtnUpgradeClicked", &Self::BtnUpgradeClicked)("BtnPlayUnlockClicked", &Self::BtnPlayUnlockClicked);
  f("OpenPopupSkinTank", &Self::OpenPopupSkinTank)("ShowDescInfoVehicle", &Self::ShowDescInfoVehicle);
  f("HideToolTip", &Self::HideToolTip);
}

void UISelectVehicle::Show() {
  UIBase::Show();
  for (engine::Object* child : cards->Children()) {
    // The reference is kept in listVehicles because OnItemSelected has to reach every card, not
    // only the one that was pressed.
    SelectVehicleItem& card = *listVehicles.emplace_back(child->Need<SelectVehicleItem>());
    card.InitData();
    card.OnSelectItemCallback.Add(this, &UISelectVehicle::OnItemSelected);
  }
  // Opens on the vehicle that the player drives. This has to follow the loop, since it marks the
  // chosen card in listVehicles, and it has to come before the listeners, whose ShowInfor
  // dereferences selectingData, null until now.
  OnItemSelected(Player::Instance->GetCurrentTank()->GetVehicleId());
  Messages::Event_AddTank.Listen(this, &UISelectVehicle::ShowInfor);
  Messages::Event_UpgradeLevel_Tank.Listen(this, &UISelectVehicle::ShowInfor);
  Messages::EVENT_CHANGE_SKIN_TANK.Listen(this, &UISelectVehicle::ShowInfor);
  ShowSale();
  // A sale can start or end while the page is open, so the badge is shown once above and again at
  // each change.
  UpgradeSale::Current().OnChange.Add(this, &UISelectVehicle::ShowSale);
  CheckTutorials();
}

void UISelectVehicle::ShowSale() { objSale->Show(EUpgrade::Tank); }

void UISelectVehicle::CheckTutorials() {
  TutorialController::Current().RunIfActive(TutStep::UPGRADE_TANK, btnUpgrade->transform);
}

void UISelectVehicle::OnItemSelected(EVehicleId id) {
  selectingVehicle = id;
  selectingData = DataSystem::GetBaseTank(id);
  // Goes through all cards, so the one chosen before loses its mark without being remembered.
  for (const auto& card : listVehicles) card->vehicleId == id ? card->OnSelect() : card->OnDeselect();
  ShowInfor();
}

void UISelectVehicle::ShowInfor() {
  sheet->Show(*selectingData);
  tooltip->SetLabelTooltips(selectingData->Name(), selectingData->Desc());
  // A tooltip opened for the previous vehicle would otherwise stay up with the new text in it.
  HideToolTip();
  UpdateStateUnlockButton();
}

// Each way of the offer turns on its own button and turns off those of the others. With Ahead, for
// example, the player sees the button to battle and the zone to clear, while the equip, upgrade,
// event, video and unlock buttons are off.
void UISelectVehicle::UpdateStateUnlockButton() {
  const VehicleOffer offer = VehicleOffer::Of(*selectingData);
  btnEquip->object.SetActive(offer.way == Owned);
  // The vehicle already driven can't be chosen again, so its button stays visible but dead.
  btnEquip->SetInteractable(Player::Instance->GetCurrentTank()->GetVehicleId() != selectingVehicle);
  btnUpgrade->SetActive(offer.way == Owned);
  // Depends on the table of skins alone, so a vehicle that the player lacks can show this button
  // too.
  btnSkinTank->SetActive(Tables::dataTankSkin->HasSkinTank(selectingVehicle));
  buttonUnlockVehicleEvent->SetActive(offer.way == Event);
  btnUnlockAds->SetActive(offer.way == Videos);
  btnPlayUnlock->SetActive(offer.way == Ahead);
  txtUnlockMsg->object.SetActive(offer.way == Ahead);
  txtUnlockMsg->SetKey("desc_clear_zone_to_unlock", selectingData->unlockConditions.zoneCondition);
  LoadButtonUnlockCondition(offer);
  // The id is copied into the lambda, so the dot keeps asking about this vehicle until the next
  // call replaces the question.
  gNotiUpgrade->Watch([id = selectingVehicle] { return VehicleLevels::CanRaise(id); });
}

// One button serves three ways: a free fetch, a price in coins or cash, and a shop product with
// the store's own price text. The other ways hide it.
void UISelectVehicle::LoadButtonUnlockCondition(const VehicleOffer& offer) {
  btnUnlock->object.SetActive(offer.way == Reached || offer.way == Price || offer.way == Product);
  if (offer.way == Reached) btnUnlock->SetText(Translate("lb_unlock_now"));
  if (offer.way == Price) btnUnlock->SetPrice(offer.money, offer.price);
  if (offer.way == Product) btnUnlock->SetText(IAPManager::GetPrice(selectingData->unlockConditions.purchaseMoney));
  // The offer is captured by value because the caller's local is gone when the check runs later.
  // Reached and Product leave the price at 0 and the money at Coin, so for them the check is just
  // whether the coins are at least 0.
  btnUnlock->object.Need<Affordable>().Watch([offer] {
    return (offer.money == EMoney::Coin ? Player::Instance->Coin() : Player::Instance->Cash()) >= offer.price;
  });
}

void UISelectVehicle::BtnUnlockClicked() {
  // The offer is worked out again at the press instead of being kept from the last redraw, so it
  // matches the profile as it is now.
  const VehicleOffer offer = VehicleOffer::Of(*selectingData);
  // A product is settled later by the shop, so its success comes through the callback. The id is
  // copied, since another card may be chosen by then. The other ways are settled at once, and Take
  // runs only after the check of money has passed.
  if (offer.way == Product)
    IAPManager::PurchaseNew(selectingData->unlockConditions.purchaseMoney,
                            {this, [id = offer.id] { UnlockSuccess(id); }});
  else if (HasEnoughOrOffer(offer.money, offer.price) && offer.Take())
    UnlockSuccess(offer.id);
}

// Static, as is UnlockSuccess, so it works without an open garage page.
void UISelectVehicle::AddTank(EVehicleId id) {
  Player::Instance->AddTank(id);
  UnlockSuccess(id);
}

void UISelectVehicle::UnlockSuccess(EVehicleId id) {
  ToastManager::ShowMessage(Translate("title_unlocked", engine::CapitalsToRead(DataSystem::GetBaseTank(id)->Name())));
  Openers::ShowPopupNewCar(id);
}

void UISelectVehicle::BtnEquipClicked() {
  SoundManager::PlaySoundFx(soundSelectVehicle);
  ToastManager::ShowMessage(Translate("lb_Equiped_vehicle", selectingData->Name()));
  // Must come before the redraw below, which compares the driven vehicle with the selected one to
  // disable the equip button.
  Player::Instance->SelectTank(selectingVehicle);
  UpdateStateUnlockButton();
  sheet->Celebrate();
}

void UISelectVehicle::BtnUpgradeClicked() { Open<UIUpgradeVehicle>(*selectingData); }

void UISelectVehicle::BtnPlayUnlockClicked() {
  Hide();
  OpenMainPage(EQuestLinkOpen::MAIN_PAGE);
}

void UISelectVehicle::OpenPopupSkinTank() { Open<UISelectSkinTank>(selectingVehicle); }

void UISelectVehicle::ShowDescInfoVehicle() {
  // The same button opens and closes the tooltip.
  tooltip->ActiveToolTip(!tooltip->object.IsActive());
  tooltip->RefreshSizeDelta();
}

void UISelectVehicle::HideToolTip() {
  if (tooltip->object.IsActive()) tooltip->ActiveToolTip(false);
}

}  // namespace ZD
