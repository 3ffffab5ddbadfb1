#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/modes/escort/mode_escort_controller.h"
#include "game/modes/escort/ui_escort_leadboard.h"
#include "game/modes/escort/ui_escort_select.h"
#include "game/modes/ranking/icon_mode.h"
#include "game/online/context.h"
#include "game/online/name/change_name_controller.h"
#include "game/shop/vip/vip_controller.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static ModeEscortController& Escort() { return ModeEscortController::Current(); }

// The card of the escort: the season's time, the day's rides, and the ways to its roads and to the leaderboard.
class IconModeEscort : public IconMode {
 public:
  void Fields(engine::FieldList& f) override {
    IconMode::Fields(f);
    f("txtTime", txtTime)("txtTimeSeason", txtTimeSeason)("nNotiReward", nNotiReward)("nNotiPlay", nNotiPlay);
    f("lbQuantityGas", lbQuantityGas)("btnResetCounter", btnResetCounter);
    f("GoToEscortSelect", &IconModeEscort::GoToEscortSelect)("ShowRank", &IconModeEscort::ShowRank);
    f("ResetCounterPlay", &IconModeEscort::ResetCounterPlay);
  }

  void OnCreated() override {
    IconMode::OnCreated();
    using namespace Messages;
    for (const auto* change : {&EVENT_END_SEASON_ESCORT_MODE, &EVENT_RESET_SEASON_ESCORT, &EVENT_RESET_DAILY_ESCORT,
                               &EVENT_ESCORT_RECEIVE_REWARDS_RANKING})
      change->Listen(this, &IconModeEscort::LoadData);
    VipController::Current().ActionChangeVipLevel.Add(this, &IconModeEscort::LoadData);
  }

  void OnEnabled() override {
    IconMode::OnEnabled();
    btnResetCounter->SetActive(GameManager::IsTesterVarlok());
    LoadData();
  }

 private:
  std::string WhyLocked() const override { return Escort().IsUnlockedMode() ? "" : Escort().GetTitleStringUnlock(); }
  void OnSecond() override { LoadData(); }
  void OnChangeLanguage() override { LoadData(); }

  void LoadData() {
    Escort().IsActived() ? ShowTextInfo() : OnWaitingMode();
    CheckNotify();
  }

  void OnWaitingMode() {
    txtTime->SetText(std::string(Translate("lb_play_boss_mode_free")) + " --/--");
    txtTimeSeason->SetText("-------");
    lbQuantityGas->SetText("---");
  }

  void ShowTextInfo() {
    txtTime->SetText(PlaysText("lb_play_boss_mode_free", Escort().CountPlay(), Escort().GetMaxEscortPerday()));
    txtTimeSeason->SetText(Escort().GetStringCooldown());
    lbQuantityGas->SetText(std::to_string(Escort().GetGasPlayMode()));
  }

  void CheckNotify() {
    nNotiReward->Set(Escort().CanReceiveRewardsRanking());
    nNotiPlay->Set(Escort().IsUnlockedMode() && Escort().IsWaiting());
  }

  // Tells why not.
  static bool Checked(bool checkPlay) {
    if (!HasNetworkOrTell()) return false;
    if (!Escort().IsUnlockedMode()) {
      TellLocked(Escort().GetTitleStringUnlock());
      return false;
    }
    if (checkPlay && !UIEscortSelect::HasRideOrTell()) return false;
    if (!Escort().IsActived()) ShowNotify(Translate("notice_escort_comming soon"));
    return Escort().IsActived();
  }

  void GoToEscortSelect() {
    Context::LoginServer({this, [this] { EscortSelectSuccess(); }});
  }

  void EscortSelectSuccess() {
    if (!Checked(true)) return;
    if (ChangeNameController::ShowPopupChangeNameBeforeOpenModeOnline({this, [this] { GoToEscortSelect(); }})) return;
    if (!FindOpen<UIEscortSelect>()) Open<UIEscortSelect>();
  }

  void ShowRank() {
    if (Checked(false)) Context::LoginServer({this, [this] { ShowRankSuccess(); }});
  }

  void ShowRankSuccess() {
    RequestRanking({.client = &Escort(),
                    .ask = [](Reply done, Reply fail) { Escort().GetTopScoreEscort(done, fail); },
                    .open =
                        [] {
                          if (!FindOpen<UIEscortLeadboard>()) Open<UIEscortLeadboard>();
                        },
                    .retry = [this] { ShowRank(); }});
  }

  void ResetCounterPlay() { Escort().ResetDaily(); }

  engine::Ref<engine::Label> txtTime, txtTimeSeason, lbQuantityGas;
  engine::Ref<NotifyDot> nNotiReward, nNotiPlay;
  engine::Ref<engine::Object> btnResetCounter;  // for testers
};

static const engine::Registered<IconModeEscort> registered;

}  // namespace ZD
