#include "game/online/context.h"
#include "game/online/friends/friend_manager.h"
#include "game/online/friends/ui_popup_friend.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/openers.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

// The way from home to the friends. Its dot also shows until the player has seen that friends can be invited.
class BtnFriend : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("iconNotify", iconNotify)("BtnFriendClicked", &BtnFriend::BtnFriendClicked);
  }

  void OnStarted() override {
    FriendManager::Instance().ShowIconNoti.Add(this, &BtnFriend::SetNoti);
    SetNoti(FriendManager::Instance().CheckNotiButtonFriend());
  }

 private:
  void SetNoti(bool isWaiting) { iconNotify->Set(isWaiting || FriendManager::checkFirstShareLink()); }

  void BtnFriendClicked() {
    if (Openers::IsShowTutorials()) return;
    if (!Context::CheckNetwork()) return ToastManager::ShowKey("lb_check_network");
    Context::LoginServer(GetDataFriendToShowPopup);
  }

  engine::Ref<NotifyDot> iconNotify;
};

static const engine::Registered<BtnFriend> registered;
static const HomeEntry entry{
    {.name = "Friends", .place = EHomePlace::RightOfPlay, .order = 20, .look = "UI/Friend Feature/Parts/HomeButton"}};

}  // namespace ZD
