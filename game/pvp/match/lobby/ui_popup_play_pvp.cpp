#include "game/pvp/match/lobby/ui_popup_play_pvp.h"

#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/rankings.h"
#include "game/modes/survival/ui_rewards_season_survival.h"
#include "game/online/context.h"
#include "game/online/name/change_name_controller.h"
#include "game/online/pembrin_io.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/pvp/match/lobby/element_ranking_pvp.h"
#include "game/pvp/match/lobby/rank_windows.h"
#include "game/pvp/match/pvp_context.h"
#include "game/pvp/match/pvp_manager.h"
#include "game/pvp/match/pvp_matching_controller.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static constexpr float REFRESH_SECONDS = 30, SECONDS_AFTER_SEASON = 5;

static PvpContext& Progress() { return PvpContext::Instance(); }

// --- The way in

static void GetLeaderboardPVPSuccess(const DataPVPRanking& ranking) {
  if (UIManager::IsAtHome() && !FindOpen<UIPopupPlayPVP>()) Open<UIPopupPlayPVP>(ranking);
}

static void GetLeaderboardPVPFalse(const PembrinError& error) {
  GameManager::Instance->ShowDialog(Translate("title_warning"), PembrinIO::GetTextError(error.Error));
}

void PlayPVP() {
  if (PVPManager::GetStatusModePVP(true) != StatusModePVP::ACTIVE) return;
  Context::LoginServer([] { Progress().GetLeaderBoard(GetLeaderboardPVPSuccess, GetLeaderboardPVPFalse); });
}

static void Sample() {
  DataPVPRanking ranking{
      .YourScore = {140, 12}, .EndTime = "2026-03-09T00:00:00", .CurrentTime = "2026-03-04T12:00:00"};
  for (int place = 1; const char* name : {"Ada", "Bob", "Wilhelmina of the North", "Cy", "Dot", "Eve", "Flo"})
    ranking.TopUser.push_back({place, name, 4000 / place, {{name, engine::Format("a{0}|f1", place)}}}), ++place;
  Open<UIPopupPlayPVP>(ranking);
}

static const RegisteredWindow<UIPopupPlayPVP> registered{"Versus/Lobby", {.opener = PlayPVP, .sample = Sample}};
static const HomeEntry entry{{.name = "Versus",
                              .place = EHomePlace::RightOfPlay,
                              .order = 10,
                              .icon = "versus/flags",
                              .title = "title_versus",
                              .open = PlayPVP,
                              .isLocked = [] { return !PvpContext::IsUnlockMode(); }}};

void UIPopupPlayPVP::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("lbBattlePoint", lbBattlePoint)("lbRank", lbRank)("iconRank", iconRank)("_txtRemainTime", _txtRemainTime);
  f("currentRankingPvp", currentRankingPvp)("list", list)("notifyNotUserInLeaderboard", notifyNotUserInLeaderboard);
  f("notifyUserNotPlayPvp", notifyUserNotPlayPvp)("contentPlayNormal", contentPlayNormal);
  f("labelQuantityFreePlay", labelQuantityFreePlay)("buttonMaxTimesPlayPVP", buttonMaxTimesPlayPVP);
  f("buttonClosed", buttonClosed)("season", season)("_pvpMatchingController", _pvpMatchingController);
  f("PlayPVPNormal", &UIPopupPlayPVP::PlayPVPNormal)("OpenInfoModePVP", &UIPopupPlayPVP::OpenInfoModePVP);
}

// --- The season

static void ShowLastSeason(const LastSeasonMyPVPRanking& season, const PackageList& given) {
  auto* popup = given.empty() ? nullptr : Open<UIRewardsSeasonSurvival>();
  if (!popup) return;
  popup->ShowTextRank(season.LastRank);
  popup->ShowTextSeason(season.LastSeason);
  for (const auto& reward : given) popup->Append(*reward);
  popup->ShowRewards();
}

void UIPopupPlayPVP::Show(const DataPVPRanking& ranking) {
  Progress().RefundUnplayed();
  if (const std::optional<PackageList> given = Progress().ChangeSeason(ranking))
    OnFinishAnimationShow.Add(this, [season = *ranking.PVPRewards, given] { ShowLastSeason(season, *given); });
  PVPManager::Instance().OnResetSeasonPVP.Add(this, &UIPopupPlayPVP::Instance_OnResetSeasonPVP);
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &UIPopupPlayPVP::OnChange_TimeRemain);
  Progress().OnResetDayPvp.Add(this, &UIPopupPlayPVP::LoadButtonPlayPVP);
  UIBase::Show();
  LoadDataRanking(ranking);
  RefreshOften();
}

void UIPopupPlayPVP::RefreshOften() {
  requestPVP = engine::Every(REFRESH_SECONDS, {this, [this] { Refresh(); }});
}

void UIPopupPlayPVP::Refresh() {
  PvpContext::GetLeaderBoardUI({this, [this](const DataPVPRanking& ranking) { RequestLeaderboardAgain(ranking); }});
}

// Twice, for the server's clock may be a little behind.
void UIPopupPlayPVP::Instance_OnResetSeasonPVP() {
  requestPVP.Stop();
  Refresh();
  auto again = [this] {
    Refresh();
    RefreshOften();
  };
  requestPVP = engine::After(SECONDS_AFTER_SEASON, {this, again});
}

void UIPopupPlayPVP::RequestLeaderboardAgain(const DataPVPRanking& ranking) {
  const std::optional<PackageList> given = Progress().ChangeSeason(ranking);
  LoadDataRanking(ranking);
  if (given) ShowLastSeason(*ranking.PVPRewards, *given);
}

void UIPopupPlayPVP::OnChange_TimeRemain() {
  _txtRemainTime->SetText(Helper::TimeToString_HMS(PVPManager::Instance().TimeRemain()));
}

// --- The ranking

void UIPopupPlayPVP::LoadDataRanking(const DataPVPRanking& ranking) {
  PVPManager::Instance().InitTimeRemain(ranking.EndTime, ranking.CurrentTime);
  OnChange_TimeRemain();
  LoadOwnPlace(ranking.YourScore);
  LoadButtonPlayPVP();

  const bool isFirst = rows.empty();
  rows = ranking.TopUser;
  notifyNotUserInLeaderboard->SetActive(rows.empty());
  auto fill = [this](ElementRankingPVP& cell, int index) {
    cell.SetInfo(rows.at(index));
    cell.SetColorRank(rows[index].RankNumber);
  };
  const int count = static_cast<int>(rows.size());
  isFirst ? list->Show<ElementRankingPVP>(count, fill) : list->SetCount(count);
  list->Refresh();
  CanUpgradeRank();
}

void UIPopupPlayPVP::LoadOwnPlace(const InfoMyPVPRanking& own) {
  Progress().SetBattlePoint(own.Score);
  const ERankPVP rank = Progress().GetPlayerRank();
  lbBattlePoint->SetText(AmountText(own.Score));
  lbRank->SetText(DataRewardsPVPMode::GetRankName(rank));
  iconRank->picture = Utils::GetSpriteRankingPVP(rank);
  notifyUserNotPlayPvp->SetActive(own.RankNumber < 0);
  notifyUserNotPlayPvp->Need<engine::Label>().SetKey(
      PvpContext::IsUnlockMode() ? "rank_not_played" : "lb_pvp_place_waits", GameConfigManager::PVP_MODE_UNLOCK_ZONE);
  currentRankingPvp->object.SetActive(own.RankNumber >= 0);
  if (own.RankNumber < 0) return;
  currentRankingPvp->SetInfo({own.RankNumber, UserInfo::GetUserId(), own.Score, {{Player::Instance->GetPlayerName()}}});
  Progress().LoadDataRewardsRank(rank);
}

// One rank after the other: each window's closing brings the next.
void UIPopupPlayPVP::CanUpgradeRank() {
  if (FindOpen<UIUpgradeRewardsRankPVP>()) return;
  const ERankPVP rank = Progress().GetPlayerRank();
  const std::vector<ERankPVP> due = Progress().GetListRankRewardsAvaiable(rank);
  if (!Progress().CanUpgradeRank(rank) || due.empty() || CurrentState() == States::Closing) return;
  Progress().ReceiveUpgradeRanking(due.front());
  GetUI<UIUpgradeRewardsRankPVP>()->ShowRewardsRank(due.front(), [self = engine::Ref(this)] {
    if (self && self->IsRunning()) self->CanUpgradeRank();
  });
}

// --- Its buttons

void UIPopupPlayPVP::LoadButtonPlayPVP() {
  constexpr int MOST = GameConfigManager::PVP_MODE_MAX_TIME_PLAY_IN_DAYS;
  for (const auto& part : contentPlayNormal) part->SetActive(Progress().CanPlayPvp_Normal());
  buttonMaxTimesPlayPVP->SetActive(!Progress().CanPlayPvp_Normal());
  buttonClosed->object.SetActive(!PvpContext::IsUnlockMode());
  for (const auto& part : season) part->SetActive(PvpContext::IsUnlockMode());
  buttonClosed->SetText(Translate("lb_pvp_closed", GameConfigManager::PVP_MODE_UNLOCK_ZONE));
  labelQuantityFreePlay->SetText(engine::Format("{0}/{1}", MOST - Progress().QuantityPlayPVP_Normal(), MOST));
}

void UIPopupPlayPVP::PlayPVPNormal() {
  if (!PvpContext::IsUnlockMode()) {
    TellAndLead(Translate("lb_condition_unlock_zone", GameConfigManager::PVP_MODE_UNLOCK_ZONE),
                engine::Reply<>(this, [this] { OpenMapProgress(); }));
    return;
  }
  if (ChangeNameController::ShowPopupChangeNameBeforeOpenModeOnline({this, [this] { PlayPVPNormal(); }})) return;
  if (Player::Instance->Gas() < GameConfigManager::PVP_MODE_GAS_PLAY) return OpenAlertDialog_MoreGas();
  _pvpMatchingController->Matching();
}

void UIPopupPlayPVP::OpenMapProgress() {
  Hide();
  Openers::OpenUIProgresstionMap();
}

void UIPopupPlayPVP::OpenInfoModePVP() { ShowUI_GameModeInfo(EModeGamePlay::PVP); }

}  // namespace ZD
