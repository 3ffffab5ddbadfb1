/*
 * Draws one offer in a row of the popup. Init ties the row to its offer and fills in what stays
 * the same; OnchangeTime draws what varies, and runs from the popup's timer, from two messages and
 * after a reward.
 */
#include "game/services/offers/ads_rw_row.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/profile/messages.h"
#include "game/services/offers/ads_rw_item.h"

namespace ZD {

static const engine::Registered<AdsRwRow> registered;

static void ShowUnlessEmpty(engine::Label& label, const std::string& text) {
  label.object.SetActive(!text.empty());
  label.SetText(text);
}

void AdsRwRow::Fields(engine::FieldList& f) {
  f("icon", icon)("title", title)("descAds", descAds)("cooldownTxt", cooldownTxt)("countTxt", countTxt);
  f("btnAds", btnAds)("btnOff", btnOff)("gAdsFree_Ads", gAdsFree_Ads)("gAdsFree_RMAds", gAdsFree_RMAds);
  f("AdsRevice", &AdsRwRow::AdsRevice);
}

void AdsRwRow::Init(AdsRwItem& item) {
  // Set before anything else, because OnchangeTime, called at the end, reads the offer through it.
  offer = &item;
  object.SetName(item.info->name);
  item.SetUI();
  icon->Show(item.info->picture);
  title->SetKey(item.info->title);
  descAds->SetKey(item.info->description, item.Amount());
  Messages::EVENT_RM_ADS_OPEN_CHEST.Listen(this, &AdsRwRow::OnchangeTime);
  Messages::EVENT_RM_ADS_LUCKEYWHELL.Listen(this, &AdsRwRow::OnchangeTime);
  OnchangeTime();
}

void AdsRwRow::OnchangeTime() {
  // This can only hide the row; nothing in this class switches it on again.
  if (!offer->IsListed()) return object.SetActive(false);
  const bool noti = offer->Noti();
  btnAds->SetActive(noti);
  btnOff->SetActive(!noti);
  gAdsFree_Ads->SetActive(!offer->IsFree());
  gAdsFree_RMAds->SetActive(offer->IsFree());
  ShowUnlessEmpty(*cooldownTxt, offer->CoolDown());
  ShowUnlessEmpty(*countTxt, offer->Count());
}

void AdsRwRow::AdsRevice() {
  const engine::Vec3 from = btnAds->transform.Position();
  // Redrawing after the payment shows the new state at once, without waiting for the timer.
  offer->AdsRevice({from.x, from.y}, {this, [this] { OnchangeTime(); }});
}

}  // namespace ZD
