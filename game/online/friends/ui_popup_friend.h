// The player's friends, those who are online first, and the ways to more of them.
#pragma once

#include "game/online/friends/friend_protocol.h"
#include "game/ui/ui_base.h"

namespace engine {
class DropDown;
class Image;
class Label;
}  // namespace engine

namespace ZD {

class FriendElement;
class FriendRows;
class NotifyDot;

class UIPopupFriend : public UIBase {
 public:
  void ShowPopup(const FriendUsers& friends);
  void ShowOptionExtend(FriendElement& row);

  void Hide() override;
  void Fields(engine::FieldList& f) override;

 private:
  enum Filter { ALL, ONLINE, OFFLINE };

  void ShowDataInfor(FriendUsers friends);
  void ShowFilterOnline();
  void SetNoti(const ChatList& chats);
  void SetNotiId(const std::string& uid);
  void SetNotiNewRequest(bool isWaiting);
  void SendMessageEmit(const MsgData& msg);
  void RequestEmitEvent(const RequestFriend& request);

  void ShowAddFriend();
  void ShowShareLink();
  void ShowInforFriendFeature();
  void ShowUIChat();
  void UnfriendCurrent();
  void FollowFriendCurrent();
  void InviteGuild();

  engine::Ref<FriendRows> rows;
  engine::Ref<engine::Label> CounterFriend;
  engine::Ref<engine::DropDown> filterOnline;
  engine::Ref<NotifyDot> NotiAddfriend, NotiShareLink;
  engine::Ref<engine::Object> OptionExtendBG, OptionExtend;
  engine::Ref<engine::Image> followButtonBG;
  engine::Asset<engine::Picture> BGFollow, BGUnFollow;
  FriendUser friendCurrentChoice;  // not the row, which a push may give to another friend
};

void GetDataFriendToShowPopup();  // fetches the friends, and opens it with them

}  // namespace ZD
