// The chat with one friend.
#pragma once

#include "game/online/friends/friend_protocol.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
class TextInput;
}  // namespace engine

namespace ZD {

class ChatLog;
class NotifyDot;

class UIPopupChatFriend : public UIBase {
 public:
  void Show(const FriendUser& partner);
  void RenderMessage(const DataChatFriend& history);

  void Hide() override;
  void Fields(engine::FieldList& f) override;

 private:
  void LoadHistory();
  void RenderOneChatMsg(const MsgData& msg);
  void SendMessageEmit(const MsgData& msg);
  void SetUnfriend(const RequestFriend& request);
  void SetNoti(bool isUnread);
  engine::Routine ReadMsg();
  void ReadMessageCurrentFriend();

  void SendMessage();
  void SendSticker(int index);
  void ShowAllChat();

  engine::Ref<engine::Label> title;
  engine::Ref<ChatLog> AllChatCurrentFriend;
  engine::Ref<engine::TextInput> InputMessage;
  engine::Ref<NotifyDot> iconNotiNewMsg;  // of other friends
  float TimeReadMessage = 3;
  FriendUser CurrentFriend;
  bool isReading = false;  // a receipt is about to go
};

}  // namespace ZD
