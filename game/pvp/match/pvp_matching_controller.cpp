/*
 * Leads a search from the button to the battle. Matching logs in, Begin starts a new state
 * machine, and that calls back into InitRoom, which asks for a room and passes its name to
 * JoinRoom. Once seated, the player's card is sent and the window opened; the opponent's card and
 * the chosen map then arrive as events of the room. The state that outlives this component, such
 * as both cards and the map, is kept in PVPManager.
 */
#include "game/pvp/match/pvp_matching_controller.h"

#include "engine/language/language.h"
#include "engine/time/clock.h"
#include "game/core/game_manager.h"
#include "game/data/ids/daily_quest_ids.h"
#include "game/data/items/avatars.h"
#include "game/garage/others/ui_other_user_info.h"
#include "game/home/vehicle_preview.h"
#include "game/online/pembrin_io.h"
#include "game/online/pembrin_services.h"
#include "game/profile/player.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/user_info.h"
#include "game/pvp/match/pvp_context.h"
#include "game/pvp/match/pvp_manager.h"
#include "game/pvp/match/ui_matching_pvp.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

static const engine::Registered<PVPMatchingController> registered;

static constexpr float LONGEST_WAIT = 30;

static PVPManager& Match() { return PVPManager::Instance(); }
static void TellNoNetwork() { ToastManager::ShowKey("lb_check_network"); }

static void OnErroInitRoom(const ErrorMatching& error) {
  WaitingCanvas::Instance()->Hide();
  GameManager::Instance->ShowDialog(engine::Translate("title_warning"), error.Message);
}

void PVPMatchingController::Matching() {
  if (!PembrinIO::IntenetAvaiable()) return TellNoNetwork();
  PembrinServices::LoginSequence(true, {this, [this] { Begin(); }}, [](const PembrinError&) { TellNoNetwork(); });
}

void PVPMatchingController::Begin() {
  // While still seated, a press only leaves the room and begins no search. Without a wish to
  // reconnect, the loss of the room stops the old machine's timers.
  if (Match().InRoom()) return Match().Room().LeaveRoom(false, false);
  Match().InitStateMachine();
  // Has to be set before the machine starts, because entering INIT_ROOM calls it.
  Match().StateMachine().OnInitRoom = [this] { InitRoom(); };
  Match().StateMachine().ActiveFSM();
}

void PVPMatchingController::InitRoom() {
  WaitingCanvas::Instance()->Show(LONGEST_WAIT);
  // The cover is taken away quietly when the search fails; only a failed join shows a dialog.
  Match().MatchMaking({this, [this](const MatchMakingPVPResponse& where) { JoinRoom(where); }},
                      [](const std::string&) { WaitingCanvas::Instance()->Hide(); });
}

void PVPMatchingController::JoinRoom(const MatchMakingPVPResponse& where) {
  // The new room comes first, since handlers added to the old one would vanish with it. They are
  // added before joining, so that a message right after it finds them.
  Match().InitClient();
  Match().Room().OnReadyPVP.Add(this, &PVPMatchingController::OnReadyPVP);
  Match().Room().OnPreparePVP.Add(this, &PVPMatchingController::OnPreparePVP);
  WaitingCanvas::Instance()->Show(LONGEST_WAIT);
  Match().JoinRoom(where.type, where.roomName, CreateDataJoin(), {this, [this] { OnJoined(); }}, OnErroInitRoom);
}

// SessionId stays empty here, as there is no seat yet; PVPManager::JoinRoom fills it in on its
// stored copy.
ReadyPVPMessage PVPMatchingController::CreateDataJoin() {
  const Player& player = *Player::Instance;
  return {.DisplayName = player.GetPlayerName(),
          .AvatarUrl = Helper::ConvertAvatarToServer(),
          .PembrinId = UserInfo::GetUserId(),
          .Status = 1,
          .Atk = player.TotalAtk,
          .Level = static_cast<float>(player.Level()),
          .TankId = std::string(engine::NameOf(player.GetCurrentTank()->GetVehicleId())),
          .LeftDroneID = WornIn(4),
          .RightDroneID = WornIn(5),
          .WeaponID = WornIn(0),
          .Elo = PvpContext::Instance().GetBattlePoint(),
          .CountMatching = Match().CountMatching};
}

void PVPMatchingController::OnJoined() {
  WaitingCanvas::Instance()->Hide();
  screen = Open<UIMatchingPVP>();
  // Once the window begins to close, no card or match from this room is taken any more, so a late
  // one can't start a battle.
  screen->OnStartAnimationClose.Add(this, &PVPMatchingController::RemoveHandle);
  screen->FillDataPlayer(Match().DataPlayer);
  // The stored card is sent, not a new one, because it has the seat's SessionId by now.
  Match().Room().SendReadyPVP(Match().DataPlayer);
}

void PVPMatchingController::RemoveHandle() {
  // Clear empties the whole event, whoever added the handlers.
  Match().Room().OnReadyPVP.Clear();
  Match().Room().OnPreparePVP.Clear();
}

void PVPMatchingController::OnReadyPVP(const ReadyPVPMessage& opponent) {
  // Kept even without a window: the room finds the opponent's score by this card's SessionId.
  Match().DataOtherPlayer = opponent;
  if (screen) screen->FillDataOtherPlayer(opponent);
  Match().StateMachine().TriggerPrepare();
}

// After both have seen each other. The curtain closes all windows, also the one that this began on.
static engine::Routine EnterBattle() {
  // Real seconds, so that a paused or slowed game doesn't lengthen the wait.
  co_await engine::RealSeconds(2);
  if (engine::TimeScale() < 1) engine::SetTimeScale(1);
  GameManager::Instance->CurrentModeGameplay = EModeGamePlay::PVP;
  PvpContext::Instance().PlayPvpNormal();
  GameManager::Instance->PlayBattle();
  DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::PLAY_PVP_5_TIME, 1);
}

void PVPMatchingController::OnPreparePVP(const PreparePVPMessage& match) {
  RemoveHandle();  // one battle, however often it is told
  if (auto* profile = FindOpen<UIOtherUserInfo>()) profile->Hide();
  if (screen) screen->WaitForBattle();
  Match().StateMachine().TriggerPrepare();  // also when the opponent's card could not be read
  Match().DataMap = match;
  // The values are already within this game's ranges, since the room passes on what Playable
  // gives.
  PvpContext::Instance().Select(match);
  // The card with the old count has been sent by now, so the next search starts from 0.
  Match().CountMatching = 0;
  // Apart from this component, which goes with its window while the routine still has work to do.
  engine::RunApart(EnterBattle());
}

}  // namespace ZD
