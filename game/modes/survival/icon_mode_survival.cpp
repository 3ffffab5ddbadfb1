#include "game/modes/survival/icon_mode_survival.h"

#include "engine/input/keys.h"
#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/core/network_checker.h"
#include "game/core/utils/amount_text.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/survival/mode_survival_controller.h"
#include "game/modes/survival/ui_rewards_season_survival.h"
#include "game/modes/survival/ui_survival_leadboard.h"
#include "game/online/context.h"
#include "game/online/name/change_name_controller.h"
#include "game/profile/trade.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static const engine::Registered<IconModeSurvival> registered;

static ModeSurvivalController& Survival() { return ModeSurvivalController::Current(); }

void IconModeSurvival::Fields(engine::FieldList& f) {
  IconMode::Fields(f);
  f("labelTimeRemain", labelTimeRemain)("objectNotify", objectNotify)("iconNotifyPlay", iconNotifyPlay);
  f("labelBestScore", labelBestScore)("labelBestTime", labelBestTime)("labelGas", labelGas);
  f("buttonSelectMap", buttonSelectMap);
  f("PlayModeSurvival", &IconModeSurvival::PlayModeSurvival)("ShowRank", &IconModeSurvival::ShowRank);
  f("SelecTestMap", &IconModeSurvival::SelecTestMap);
}

// --- What it shows

void IconModeSurvival::OnEnabled() {
  IconMode::OnEnabled();
  Survival().UpdateScoreSurvival.Add(this, &IconModeSurvival::ListenerUpdateScoreSurvival);
  // Each new season also begins a day: by then the bests are those of that season.
  Messages::EVENT_RESET_DAILY_REWARDS_SURVIVAL.Listen(this, &IconModeSurvival::ListenerUpdateScoreSurvival);
  Messages::RECEIVE_REWARDS_SURVIVAL.Listen(this, &IconModeSurvival::ActiveNotify_Survival);
  for (const auto& button : buttonSelectMap) button->SetActive(false);
  labelGas->SetText(std::to_string(ModeSurvivalController::GetGasPlayMode()));
  CheckNotifyUISurvival();
  ShowTimeRemain();
  ListenerUpdateScoreSurvival();
}

void IconModeSurvival::OnDisabled() {
  IconMode::OnDisabled();
  Survival().UpdateScoreSurvival.Remove(this, &IconModeSurvival::ListenerUpdateScoreSurvival);
  Messages::EVENT_RESET_DAILY_REWARDS_SURVIVAL.Unlisten(this, &IconModeSurvival::ListenerUpdateScoreSurvival);
  Messages::RECEIVE_REWARDS_SURVIVAL.Unlisten(this, &IconModeSurvival::ActiveNotify_Survival);
}

std::string IconModeSurvival::WhyLocked() const {
  return MapController::Current().WhyLocked(GameConfigManager::ZONE_UNLOCK_SURVIVAL);
}

void IconModeSurvival::ShowTimeRemain() {
  const bool isKnown = Survival().IsConnected() && Survival().IsActived();
  labelTimeRemain->SetText(isKnown ? Helper::ConvertTimeRemain(Survival().TimeRemain_Survival()) : "--:--");
}

void IconModeSurvival::ListenerUpdateScoreSurvival() {
  showingBests.Stop();
  showingBests = Run(InitInfoModeSurvival());
}

engine::Routine IconModeSurvival::InitInfoModeSurvival() {
  labelBestTime->SetText("00:00");
  labelBestScore->SetText("0");
  co_await engine::Until([] { return Survival().IsActived() || Survival().IsConnected(); });
  ShowBestTime(false);
  labelBestScore->SetText(AmountText(Survival().GetBestScore()));
  CheckNotifyUISurvival();
}

void IconModeSurvival::OnChangeLanguage() {
  if (Survival().IsActived() || Survival().IsConnected()) ShowBestTime(true);
}

void IconModeSurvival::ShowBestTime(bool isUpperCase) {
  labelBestTime->upperCase = isUpperCase;
  labelBestTime->SetMarkup("<color=#F1E821FF>" + std::string(Translate("label_best_timer")) + "</color> " +
                           Helper::TimeToString(engine::TimeSpan::FromSeconds(Survival().GetBestimer())));
}

void IconModeSurvival::ActiveNotify_Survival() {
  objectNotify->Set(ModeSurvivalController::IsUnlockedMode() && Survival().CanReveiveRewards());
}

void IconModeSurvival::CheckNotifyUISurvival() {
  ActiveNotify_Survival();
  iconNotifyPlay->Set(ModeSurvivalController::IsUnlockedMode() && !Survival().IsPlayNewSession);
}

void IconModeSurvival::DisableObjectNotify() { objectNotify->Set(false); }

void IconModeSurvival::OnFrame() {
  if (!engine::Keys::Current().WentDown(engine::EKey::Q) || !GameManager::IsTesterVarlok()) return;
  if (auto* popup = Open<UIRewardsSeasonSurvival>()) {
    popup->ShowTextRank(1);
    popup->ShowTextSeason(1);
    popup->ShowRewards();
  }
}

// --- Playing

static void TellClosed() { ShowNotify(Translate("notice_survival_comming soon")); }

void IconModeSurvival::PlayModeSurvival() {
  Context::LoginServer({this, [this] { PlaySurvivalSuccess(); }});
}

void IconModeSurvival::PlaySurvivalSuccess() {
  if (!CanPlayOrTell()) return;
  if (ChangeNameController::ShowPopupChangeNameBeforeOpenModeOnline({this, [this] { PlayModeSurvival(); }})) return;
  SelectMap(ModeSurvivalController::MapOfSeason(Survival().GetResponseInfoSurvival()->Season));
  PayAndPlay();
}

void IconModeSurvival::SelecTestMap(int index) {
  SelectMap(index >= 0 && index <= 2 ? index + 1 : 1);
  PlayTestMapSurvival();
}

void IconModeSurvival::PlayTestMapSurvival() {
  if (CanPlayOrTell()) PayAndPlay();
}

void IconModeSurvival::SelectMap(int index) { Survival().SetMap(indexMapSurvival = index); }

static Trade Fare() {
  Trade trade(PlacementLog::None);
  trade.Take(ECurrency::Gas, ModeSurvivalController::GetGasPlayMode());
  return trade;
}

bool IconModeSurvival::CanPlayOrTell() {
  ModeSurvivalController& survival = Survival();
  survival.IsPlayNewSession = true;
  if (!ModeSurvivalController::IsUnlockedMode())
    TellLocked(WhyLocked());
  else if (isPaid || !HasNetworkOrTell())
    return false;
  else if (!survival.IsConnected() || !survival.IsActived())
    TellClosed();
  else if (!Fare().CanMake())
    OpenAlertDialog_MoreGas();
  else if (survival.CanReceiveRewardsRanking())
    survival.ReceiveRewardsLeaderboard();
  else
    return true;
  CheckNotifyUISurvival();
  return false;
}

void IconModeSurvival::PayAndPlay() {
  isPaid = Fare().Make();
  if (isPaid) StartBattle();
}

// --- The leaderboard

void IconModeSurvival::ShowRank() {
  Context::LoginServer({this, [this] { ShowRankSuccess(); }});
}

void IconModeSurvival::ShowRankSuccess() {
  ModeSurvivalController& survival = Survival();
  if (!ModeSurvivalController::IsUnlockedMode()) return TellLocked(WhyLocked());
  if (!survival.IsConnected() && !HasNetworkOrTell()) return;
  if (!survival.IsConnected() || !survival.IsActived()) return TellClosed();
  RequestRanking({.client = &survival,
                  .ask = [](Reply done, Reply fail) { Survival().GetTopScoreSurvival(done, fail); },
                  .open =
                      [this] {
                        if (!FindOpen<UISurvivalLeadboard>()) Open<UISurvivalLeadboard>();
                        CheckNotifyUISurvival();
                      },
                  .retry = [this] { ShowRank(); }});
}

}  // namespace ZD
