#include "game/rewards/gas/ui_buy_gas_popup.h"

#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_type.h"
#include "game/online/context.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/trade.h"
#include "game/services/ads/ab_test_ads_controller.h"
#include "game/services/ads/ads_manager.h"
#include "game/services/offers/gas_ads_item.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace ZD {

using GameConfigManager::PRICE_BUY_GAS_BY_GEM;
using GameConfigManager::QUNATITY_BUY_GAS_BY_GEM;

static void OpenAfterLogin() {
  Context::LoginServer([] {
    if (!FindOpen<UIBuyGasPopup>()) Open<UIBuyGasPopup>();
  });
}
static const RegisteredWindow<UIBuyGasPopup> registered{"UI/Gas/Buy", {.opener = OpenAfterLogin}};
static const Binding binding{Openers::OpenUIPopupBuyMoreGas, OpenAfterLogin};

static Trade GasForCash() {
  Trade trade(PlacementLog::Shop_Gas);
  trade.Take(ECurrency::Cash, PRICE_BUY_GAS_BY_GEM).Give(EnegyPackage(QUNATITY_BUY_GAS_BY_GEM));
  trade.Then([] { DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::BUY_OR_WATCH_VID_GAS, 1); });
  return trade;
}

void UIBuyGasPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("btnBuyByGem", btnBuyByGem)("btnWatchAd", btnWatchAd)("txtRemainingCount", txtRemainingCount)("objAds", objAds);
  f("txtByGemQuantity", txtByGemQuantity)("txtByWatchAdQuantity", txtByWatchAdQuantity);
  f("BtnBuyByGemClicked", &UIBuyGasPopup::BtnBuyByGemClicked)("BtnWatchAdClicked", &UIBuyGasPopup::BtnWatchAdClicked);
}

void UIBuyGasPopup::Show() {
  btnBuyByGem->SetPrice(EMoney::Cash, PRICE_BUY_GAS_BY_GEM);
  txtByGemQuantity->SetText(engine::Format("x{0}", QUNATITY_BUY_GAS_BY_GEM));
  txtByWatchAdQuantity->SetText(engine::Format("x{0}", GameConfigManager::QUANTITY_BUY_GAS_BY_WATCH_AD));
  objAds->SetActive(!ABTestAdsController::Current().IsUserNewActive);
  UpdateButton();
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &UIBuyGasPopup::UpdateButton);  // the videos begin anew each day
  UIBase::Show();
}

void UIBuyGasPopup::UpdateButton() {
  const int remaining = GasAdsItem::GetRemainingToday();
  txtRemainingCount->SetKey("title_remaining_today", remaining);
  btnWatchAd->SetInteractable(remaining > 0);
}

void UIBuyGasPopup::BtnBuyByGemClicked() {
  Trade trade = GasForCash();
  if (MakeOrOffer(trade)) Utils::ShowFXReward(ERewardType::Gas, btnBuyByGem->transform.Position());
}

void UIBuyGasPopup::BtnWatchAdClicked() {
  if (GasAdsItem::GetRemainingToday() < 1) return ToastManager::ShowKey("msg_comeback_tomorrow");
  auto pay = [popup = engine::Ref(this), from = engine::Vec2(btnWatchAd->transform.Position())] {
    GasAdsItem::Receive(PlacementLog::Shop_Gas, from);
    if (popup) popup->UpdateButton();
  };
  AdsManager::ShowVideo(pay, "video_shop_gas");
}

}  // namespace ZD
