/*
 * Fills one window for either battle pass: the track given to Show picks the icon, the texts and
 * the product on the buy button, and buying hides the window again.
 */
#include "game/shop/battle_pass/ui_purchase_battle_pass.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/tables/battle_pass.h"
#include "game/shop/battle_pass/battle_pass.h"
#include "game/shop/offers/product_button.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { Open<UIPurchaseBattlePass>(EPassTrack::Vip); }
static const RegisteredWindow<UIPurchaseBattlePass> registered{"UI/BattlePass/Purchase", {.sample = Sample}};

void UIPurchaseBattlePass::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("imgIcon", imgIcon)("txtTitle", txtTitle)("txtDesc", txtDesc)("btnBuy", btnBuy);
}

void UIPurchaseBattlePass::Show(EPassTrack track) {
  // One word selects all three assets: Vip gives packs/pass_vip, title_battlepass_vip and
  // desc_battlepass_vip, while any other track falls to normal.
  const std::string kind = track == EPassTrack::Vip ? "vip" : "normal";
  UIBase::Show();
  imgIcon->Show("packs/pass_" + kind);
  txtTitle->SetKey("title_battlepass_" + kind);
  txtDesc->SetKey("desc_battlepass_" + kind, Tables::dataBattlePass->CountReward());
  btnBuy->Sell(BattlePass::ProductOf(track));
  btnBuy->OnBought.Add(this, &UIBase::Hide);
}

}  // namespace ZD
