/*
 * Shows how a match ended and offers the search for another. Show decides between win, loss and
 * draw, lets InitInfo fill two frames, and then presents the popup; ShowFrameDisconnect is the way
 * in when there is no result, and builds its one frame from the local profile. Both have the
 * game's time stopped once the opening animation has finished.
 */
#include "game/pvp/match/battle/ui_end_game_pvp.h"

#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/items/avatars.h"
#include "game/profile/player.h"
#include "game/pvp/match/battle/pvp_mode.h"
#include "game/pvp/match/battle/result_frames.h"
#include "game/pvp/match/pvp_context.h"
#include "game/pvp/match/pvp_manager.h"
#include "game/pvp/match/pvp_matching_controller.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() {
  // A made-up result for trying out the window: a loser who drops from 330 to 320 and a winner who
  // rises from 140 to 160 with one reward.
  Open<UIEndGamePVP>(EndGameMessage{
      .LoserData = {.DisplayName = "Ada", .SessionId = "hers", .Level = 12, .Score = 96, .eloPre = 330, .eloCur = 320},
      .WinnerData = {.DisplayName = "Bob", .Score = 10134, .eloPre = 140, .eloCur = 160, .Rewards = {{"Gold", "200"}}},
      .WinType = static_cast<int>(EWinTypePVP::SCORE)});
}
static const RegisteredWindow<UIEndGamePVP> registered{"Versus/End", {.sample = Sample, .inBattle = true}};

void UIEndGamePVP::Fields(engine::FieldList& f) {
  EndPopup::Fields(f);
  f("frameWiner", frameWiner)("frameLoser", frameLoser)("frameEqual", frameEqual);
  f("frameDisconnectPVP", frameDisconnectPVP)("iconSpine", iconSpine)("buttonFindOpponents", buttonFindOpponents);
  f("_pvpMatchingController", _pvpMatchingController)("FindOpponents", &UIEndGamePVP::FindOpponents);
}

// The profile knows better than the server how its player looks.
static EndGameData AsOwn(EndGameData player) {
  // The parameter is a copy, so the message's own data keeps the server's values.
  player.AvatarUrl = Helper::ConvertAvatarToServer();
  player.Level = static_cast<float>(Player::Instance->Level());
  return player;
}

void UIEndGamePVP::Show(const EndGameMessage& result) {
  using enum EResultPVP;
  const bool isWinner = PVPManager::Instance().IsOwnSeat(result.WinnerData.SessionId);
  // A draw is tested first, as the message still has a WinnerData and a LoserData then, and the
  // seat says nothing about the outcome.
  const EResultPVP eResult = result.IsDraw ? Equal : isWinner ? Win : Loser;
  // Offered only if another match is allowed and the gas covers it; exactly the price is enough.
  buttonFindOpponents->SetActive(PvpContext::Instance().CanPlayPvp_Normal() &&
                                 Player::Instance->Gas() >= GameConfigManager::PVP_MODE_GAS_PLAY);
  InitInfo(result, eResult);
  // Hooked up before the popup is presented, so that the end of the animation cannot be missed.
  StopTimeOnceOpen();
  // A draw is presented like a win. Its own title is set afterwards, so that it has the last word.
  Present(eResult != Loser);
  if (eResult == Equal) labelTitlePopup->SetKey("lb_equal");
}

void UIEndGamePVP::InitInfo(const EndGameMessage& result, EResultPVP eResult) {
  // In a draw this only tells which half of the message is the player's own.
  const bool isWinner = PVPManager::Instance().IsOwnSeat(result.WinnerData.SessionId);
  EndGameData own = AsOwn(isWinner ? result.WinnerData : result.LoserData);
  const EndGameData& other = isWinner ? result.LoserData : result.WinnerData;
  const EWinTypePVP how{result.WinType};
  // The last report may have come too late to count.
  if (PVPMode::Instance && (eResult == EResultPVP::Win || (eResult == EResultPVP::Loser && how == EWinTypePVP::DIE)))
    own.Score = PVPMode::Instance->PlayerScore();

  // The player's score comes from PVPMode on a win or after a death; in other cases the server's
  // number stands.
  switch (eResult) {
    case EResultPVP::Win:
      frameWiner->ShowInfo(own, "lb_you_win", false);
      frameLoser->ShowInfo(other, "lb_lose", false);
      return frameLoser->SetTitleLose(result.Reason(true));
    case EResultPVP::Loser:
      frameLoser->ShowInfo(own, "lb_you_lose", false);
      frameWiner->ShowInfo(other, "lb_win", false);
      // Moves the loser's frame to the front of its siblings, so that the player's own side comes
      // first after a loss too.
      frameLoser->object.SetSiblingIndex(0);
      // A loss by disconnecting gets no reason text, while the empty string clears what the label
      // held.
      return frameLoser->SetTitleLose(how == EWinTypePVP::DISCONNECT ? "" : result.Reason(false));
    case EResultPVP::Equal:
      // There is one frame for a draw, so the other player borrows the loser's, with a neutral
      // title and no reason.
      frameEqual->ShowInfo(own, "lb_you_equal", true);
      return frameLoser->ShowInfo(other, "lb_equal", true);
  }
}

void UIEndGamePVP::ShowFrameDisconnect() {
  // With no result there is nothing to celebrate and no further search from here; only the
  // player's name, looks and present battle points are shown.
  iconSpine->SetActive(false);
  buttonFindOpponents->SetActive(false);
  labelTitlePopup->SetKey("lb_pvp_cut_off");
  frameDisconnectPVP->ShowPlayerOnly(
      AsOwn({.DisplayName = Player::Instance->GetPlayerName(), .eloCur = PvpContext::Instance().GetBattlePoint()}));
  StopTimeOnceOpen();
  // Named with its class, because the Show declared here hides the inherited one.
  UIBase::Show();
}

void UIEndGamePVP::StopTimeOnceOpen() {
  // Waits for the animation's end, since a time scale of 0 set earlier could hold up the opening
  // itself.
  OnFinishAnimationShow.Add(this, [] { engine::SetTimeScale(0); });
}

void UIEndGamePVP::FindOpponents() { _pvpMatchingController->Matching(); }

}  // namespace ZD
