/*
 * Runs the matchmaking window on a timer that ticks each real second. While isMatchingSuccess is
 * false a tick goes to Search, afterwards to AwaitMap; both count in _timewait, which ShowFound
 * resets whenever the phase changes. The opponent's card starts the second phase, and
 * WaitForBattle stops the ticking altogether.
 */
#include "game/pvp/match/ui_matching_pvp.h"

#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/garage/others/other_user_info_context.h"
#include "game/profile/user_info.h"
#include "game/pvp/match/player_cards.h"
#include "game/pvp/match/pvp_manager.h"
#include "game/pvp/match/pvp_matching_controller.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD {

static constexpr int SECONDS_FOR_MAP = 10;  // after the opponent's card

static void Sample() { Open<UIMatchingPVP>()->FillDataPlayer(PVPMatchingController::CreateDataJoin()); }
static const RegisteredWindow<UIMatchingPVP> registered{"Versus/Matching", {.sample = Sample}};

void UIMatchingPVP::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("player", player)("otherPlayer", otherPlayer)("_gFind", _gFind)("_gFound", _gFound)("txtTime", txtTime);
  f("buttonOtherUser", buttonOtherUser);
  f("ShowUserInfo", &UIMatchingPVP::ShowUserInfo)("ShowOtherUserInfo", &UIMatchingPVP::ShowOtherUserInfo);
}

void UIMatchingPVP::Show() {
  UIBase::Show();
  ShowFound(false);
  // If the room is joined only after this, Search can't notice its loss, and only the time limit
  // ends the search.
  wasInRoom = PVPManager::Instance().InRoom();
  txtTime->SetKey("lb_time_wait_find_Player", MAX_TIME);
  countdown = engine::Every(engine::RealSeconds(1), {this, [this] { isMatchingSuccess ? AwaitMap() : Search(); }});
}

void UIMatchingPVP::ShowFound(bool isFound) {
  isMatchingSuccess = isFound;
  _timewait = 0;
  buttonOtherUser->SetInteractable(isFound);
  ButtonClose()->object.SetActive(!isFound);
  _gFind->SetActive(!isFound);
  _gFound->SetActive(isFound);
  UIManager::Current()->allowBackKey = !isFound;
}

void UIMatchingPVP::Search() {
  if (wasInRoom && !PVPManager::Instance().InRoom()) {  // with it, the place among those who wait is lost
    ToastManager::ShowKey("lb_check_network");
    return Hide();
  }
  // The first tick shows 34 and the 34th shows 1; the 35th reaches the limit and falls through.
  if (++_timewait < MAX_TIME) return txtTime->SetKey("lb_time_wait_find_Player", MAX_TIME - _timewait);
  ++PVPManager::Instance().CountMatching;
  ToastManager::ShowKey("lb_pvp_nobody");
  Hide();
}

// Nothing else could close the window now.
void UIMatchingPVP::AwaitMap() {
  PVPRoomController& room = PVPManager::Instance().Room();
  // Nine ticks may pass while the room holds and the opponent stays; the tenth gives up.
  if (++_timewait < SECONDS_FOR_MAP && room.InRoom() && !room.OtherPlayerLeft()) return;
  // Has to come before Hide, which leaves the room only when this is false.
  isMatchingSuccess = false;
  Hide();
}

void UIMatchingPVP::WaitForBattle() {
  countdown.Stop();
  // Sets the flag again, so that the Hide which follows doesn't leave the room of a match that is
  // about to begin.
  ShowFound(true);
}

void UIMatchingPVP::Hide() {
  countdown.Stop();
  if (!isMatchingSuccess) PVPManager::Instance().Room().LeaveRoom(false, false);
  UIBase::Hide();
  UIManager::Current()->allowBackKey = UIManager::IsAtHome();
}

void UIMatchingPVP::FillDataPlayer(const ReadyPVPMessage& card) { player->LoadInfo(card); }

void UIMatchingPVP::FillDataOtherPlayer(const ReadyPVPMessage& card) {
  otherUserId = card.PembrinId;
  ShowFound(true);
  otherPlayer->LoadInfo(card);
}

void UIMatchingPVP::ShowUserInfo() { OtherUserInfoContext::Current().GetOtherUserInfo(UserInfo::GetUserId()); }

void UIMatchingPVP::ShowOtherUserInfo() {
  if (!otherUserId.empty()) OtherUserInfoContext::Current().GetOtherUserInfo(otherUserId);
}

}  // namespace ZD
