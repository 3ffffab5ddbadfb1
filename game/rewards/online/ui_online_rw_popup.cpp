#include "game/rewards/online/ui_online_rw_popup.h"

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/core/utils/time_texts.h"
#include "game/online/context.h"
#include "game/rewards/login/gift_cells.h"
#include "game/rewards/online/online_time_reward_controller.h"
#include "game/rewards/online/online_time_reward_data.h"
#include "game/services/ads/ads_manager.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home/icon_notify.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/window.h"

namespace ZD {

static OnlineTimeRewardController& Breaks() { return OnlineTimeRewardController::Current(); }

struct BtnOnlineRw : IconNotify<BtnOnlineRw> {
  static bool IsWaiting() { return Breaks().MainUINoti(); }
};

static const engine::Registered<OnlineRwItem> registeredRow;
static const RegisteredWindow<UiOnlineRwPopup> registered{"UI/OnlineRewards", {.opener = OpenOnlineRwPopup}};
static const HomeEntry besideTheYard{{.name = "TeaBreaks",
                                      .place = EHomePlace::Activities,
                                      .order = 50,
                                      .icon = "rewards/tea",
                                      .title = "btn_online_reward",
                                      .open = OpenOnlineRwPopup,
                                      .isWaiting = BtnOnlineRw::IsWaiting}};
static const HomeEntry inTheMenu{besideTheYard.AlsoIn(EHomePlace::Menu, 14, "OnlineRewards")};

void OpenOnlineRwPopup() {
  Context::LoginServer([] {
    if (Breaks().IsLoaded()) Open<UiOnlineRwPopup>();
  });
}

void OnlineRwItem::Fields(engine::FieldList& f) {
  f("normalCells", normalCells)("adsCells", adsCells)("txtTitle", txtTitle)("txtTime", txtTime)("btnClaim", btnClaim);
  f("btnClaimInAds", btnClaimInAds)("btnAds", btnAds)("btnCooldown", btnCooldown)("highlight", highlight);
  f("lbWaiting", lbWaiting)("lbClaimed", lbClaimed)("markClaimedNormal", markClaimedNormal);
  f("Claim", &OnlineRwItem::Claim)("ClaimForVideo", &OnlineRwItem::ClaimForVideo);
}

void OnlineRwItem::ShowItem(const OnlineRewardConfig& config) {
  id = config.id;
  isAds = !config.AdsPart().empty();
  txtTitle->SetKey(config.title);
  normalCells->Show(config.NormalPart());
  adsCells->Show(config.AdsPart());
  adsCells->object.SetActive(isAds);
}

OnlineRwItem::Estate OnlineRwItem::State() const {
  using enum Estate;
  const bool hasVideo = isAds && Breaks().CanWatchAds(id);
  if (Breaks().GetCurrentId() < id) return Waiting;
  if (Breaks().GetCurrentId() > id) return hasVideo ? ClaimedNormalInAds : Claimed;
  if (!Breaks().IsReady(id)) return Cooldown;
  return hasVideo ? CanClaimAds : CanClaim;
}

void OnlineRwItem::LoadState() {
  using enum Estate;
  const Estate state = State();
  const bool isAhead = state == Waiting || state == Cooldown;
  const engine::TimeSpan wait(0, 0, OnlineTimeRewardController::Config(id).minutes);
  txtTime->SetText(state == Cooldown ? Breaks().ConvertCooldown() : isAhead ? Helper::TimeToString_HMS(wait) : "");
  lbWaiting->SetActive(isAhead);
  highlight->SetActive(id == Breaks().GetCurrentId());
  btnCooldown->SetActive(state == Cooldown);
  btnClaim->SetActive(state == CanClaim);
  btnClaimInAds->SetActive(state == CanClaimAds);
  btnAds->SetActive(state == CanClaimAds || state == ClaimedNormalInAds);
  markClaimedNormal->SetActive(state == ClaimedNormalInAds);
  lbClaimed->SetActive(state == Claimed);
  TickGifts(*normalCells, state == Claimed || state == ClaimedNormalInAds);
  TickGifts(*adsCells, state == Claimed);
}

void OnlineRwItem::Claim() { Utils::ShowRewardBasePackage(Breaks().Claim(id)); }

void OnlineRwItem::ClaimForVideo() {
  AdsManager::ShowVideoOrTell([id = id] { Utils::ShowRewardBasePackage(Breaks().ClaimAds(id)); },
                              Breaks().PlacementOf(id));
}

void UiOnlineRwPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("rowTemplate", rowTemplate)("list", list)("testerButtons", testerButtons)("txtNextDay", txtNextDay);
  f("SkipTenMinutes", &UiOnlineRwPopup::SkipTenMinutes)("ResetDay", &UiOnlineRwPopup::ResetDay);
}

void UiOnlineRwPopup::Show() {
  UIBase::Show();
  for (int id = 0; id < OnlineTimeRewardController::REWARDS; ++id) {
    engine::Object& row = object.world.Copy(rowTemplate->object, list.Get());
    row.SetName(engine::Format("Break{0}", id));
    rows.emplace_back(row.Need<OnlineRwItem>())->ShowItem(OnlineTimeRewardController::Config(id));
  }
  testerButtons->SetActive(GameManager::IsTesterVarlok());
  Breaks().OnChangeNotify.Add(this, &UiOnlineRwPopup::Refresh);
  Breaks().OnValueChangeTimer.Add(this, &UiOnlineRwPopup::Refresh);
  Refresh();
}

void UiOnlineRwPopup::Refresh() {
  for (const auto& row : rows) row->LoadState();
  txtNextDay->SetKey("lb_online_reward_next_day", Breaks().ConvertDailyCoolDown());
}

void UiOnlineRwPopup::SkipTenMinutes() { Breaks().MinusTimeOnline(600); }
void UiOnlineRwPopup::ResetDay() { Breaks().ResetDaily(); }

}  // namespace ZD
