/*
 * Prices, checks and carries out a change of the player's name. The saved count of changes sets
 * the price and helps decide whether a first name is still wanted. A request covers the screen
 * until the server answers; success takes the cash, raises the count and saves the name before the
 * caller is told, while an error only lifts the cover and shows a toast.
 */
#include "game/online/name/change_name_controller.h"

#include <algorithm>
#include <cctype>

#include "engine/core/utf8.h"
#include "game/core/saved.h"
#include "game/online/chat/chat_manager.h"
#include "game/online/client/login_request.h"
#include "game/online/name/ui_change_name.h"
#include "game/online/pembrin_io.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD::ChangeNameController {

namespace {

constexpr int PRICE_CHANGE_NAME = 200, MOST_TURNS = 5, FEWEST_LETTERS = 6;
constexpr float WAIT_SECONDS = 15;
const Saved<int> TURN_CHANGE_NAME("TURN_CHANGE_NAME");

// A saved count out of range is pulled back: -1 reads as 0 and 9 as 5, so a price stays between 0
// and 1000.
int TurnChangeName() { return std::clamp(TURN_CHANGE_NAME.Get(), 0, MOST_TURNS); }

void EndWaiting(const char* toastKey) {
  WaitingCanvas::Instance()->Hide();
  ToastManager::ShowKey(toastKey);
}

// A name that the player has already was asked for again while the first answer was late: it is paid for once.
void ChangeNameSucess(const std::string& name) {
  if (name != UserInfo::GetName()) {
    // Paid before the count goes up, because Price() is worked out from it: at count 1 this takes
    // 200, and the next change costs 400. The other way round, the free first change would cost
    // 200.
    if (Price() > 0) Player::Instance->AddCash(-Price(), PlacementLog::Change_Name);
    TURN_CHANGE_NAME.Set(std::min(TurnChangeName() + 1, MOST_TURNS));
    UserInfo::SaveName(name);
  }
  EndWaiting("lb_change_name_success");
}

void ChangeNameError(const PembrinError&) { EndWaiting("lb_maintenance"); }

}  // namespace

bool CheckOnlineMode() { return !PembrinIO::IsLinkedFB() && TurnChangeName() == 0; }

bool ShowPopupChangeNameBeforeOpenModeOnline(engine::Reply<> goOn) {
  if (!CheckOnlineMode()) return false;
  if (auto* window = GetUI<UIChangeName>()) window->ShowForceRename(std::move(goOn));
  return true;
}

int Price() { return TurnChangeName() * PRICE_CHANGE_NAME; }

const char* BrokenRule(const std::string& name) {
  const auto isSame = [](unsigned char letter, char lower) { return std::tolower(letter) == lower; };
  // Letters are counted, not bytes: five letters of three bytes each are still too few.
  if (std::ranges::count_if(name, engine::BeginsLetter) < FEWEST_LETTERS) return "lb_change_name_fail";
  if (name.find(' ') != name.npos) return "lb_change_name_fail_space";
  if (ProfanityFilter::ContainsBadWord(name, ChatManager::Sources())) return "lb_change_name_sensitive";
  if (!std::ranges::search(name, std::string_view("admin"), isSame).empty()) return "lb_admin_change_name";
  return nullptr;
}

// Never among the guaranteed requests: the server would take the name at a later login, with nobody here to hear of it.
void RequestChangeNameServer(const std::string& name, engine::Reply<> changed) {
  const auto success = [name, changed](const MessageResponse&) {
    ChangeNameSucess(name);
    changed();
  };
  // The cover goes up before the send, since NotLogin and CheckInternet reach ChangeNameError
  // inside that call; shown afterwards, it would outlast a request that had already ended.
  WaitingCanvas::Instance()->Show(WAIT_SECONDS, [] { ToastManager::ShowKey("lb_check_network"); });
  PembrinIO::SendMessage(SetNameRequest{name}, success, ChangeNameError);
}

}  // namespace ZD::ChangeNameController
