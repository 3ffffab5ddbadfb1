#include "game/online/friends/ui_popup_chat_friend.h"

#include "engine/ui/label.h"
#include "engine/ui/text_input.h"
#include "game/core/clock/timer_system.h"
#include "game/online/chat/chat_log.h"
#include "game/online/chat/chat_manager.h"
#include "game/online/context.h"
#include "game/online/friends/friend_element.h"
#include "game/online/friends/friend_manager.h"
#include "game/online/friends/ui_popup_all_chat.h"
#include "game/online/player_text.h"
#include "game/profile/user_info.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

using namespace Friends;

static void Sample() {
  const FriendUser ada = FriendElement::Samples()[0];
  auto line = [](const std::string& sender, MessageDataFriend said) {
    return MsgData{sender, "", engine::ToJson(said)};
  };
  Open<UIPopupChatFriend>(ada)->RenderMessage({{
      line(ada.id, {STICKER, "1"}),
      line(UserInfo::GetUserId(), {MESSAGE, "こんにちは！今日は一緒に郵便を届けに行きませんか？"}),
      line(ada.id, {MESSAGE, "مرحبا! هل وصلت إلى المنطقة 3 بعد؟ أنا أنتظرك عند محطة الصواريخ"}),
      line(ada.id, {MESSAGE, "Hello <b>{0}</b>!"}),
  }});
}
static const RegisteredWindow<UIPopupChatFriend> registered{"UI/Friend Feature/UI Popup CHAT FRIEND",
                                                            {.sample = Sample}};

static FriendManager& Manager() { return FriendManager::Instance(); }

void UIPopupChatFriend::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("title", title)("AllChatCurrentFriend", AllChatCurrentFriend)("InputMessage", InputMessage);
  f("iconNotiNewMsg", iconNotiNewMsg)("TimeReadMessage", TimeReadMessage);
  f("SendMessage", &UIPopupChatFriend::SendMessage)("SendSticker", &UIPopupChatFriend::SendSticker);
  f("ShowAllChat", &UIPopupChatFriend::ShowAllChat);
}

void UIPopupChatFriend::Show(const FriendUser& partner) {
  UIBase::Show();
  CurrentFriend = partner;
  title->SetText(PlayerText::Name(partner.DisplayName));
  AllChatCurrentFriend->limit = FriendManager::LimitChatMsg;
  FriendManager& manager = Manager();
  manager.NewMessageReceiver.Add(this, &UIPopupChatFriend::SendMessageEmit);
  manager.CheckAllMessage.Add(this, &UIPopupChatFriend::SetNoti);
  manager.RequestAddFriend.Add(this, &UIPopupChatFriend::SetUnfriend);
  TimerSystem::Instance->OnLoginSuccess.Add(this, &UIPopupChatFriend::LoadHistory);  // lines may have been missed
  LoadHistory();
  manager.ReadOrReceiverMsg();
}

void UIPopupChatFriend::LoadHistory() {
  Manager().GetChatHistory({this, [this](const DataChatFriend& history) { RenderMessage(history); }}, CurrentFriend.id);
}

// What the player has seen is read, also before its receipt was due.
void UIPopupChatFriend::Hide() {
  TimerSystem::Instance->OnLoginSuccess.RemoveAll(this);
  Manager().NewMessageReceiver.RemoveAll(this);
  Manager().CheckAllMessage.RemoveAll(this);
  Manager().RequestAddFriend.RemoveAll(this);
  if (isReading && Context::CheckNetwork()) ReadMessageCurrentFriend();
  UIBase::Hide();
}

void UIPopupChatFriend::RenderMessage(const DataChatFriend& history) {
  ReadMessageCurrentFriend();
  AllChatCurrentFriend->Clear();
  for (auto msg = history.chatHistory.rbegin(); msg != history.chatHistory.rend(); ++msg) RenderOneChatMsg(*msg);
}

void UIPopupChatFriend::RenderOneChatMsg(const MsgData& msg) {
  if (MessageDataFriend said; ReadMessage(msg.msg, said))
    AllChatCurrentFriend->Add(
        {msg.uid1, CurrentFriend.DisplayName, CurrentFriend.AvatarUrl, said.msg, said.typeMessage});
}

void UIPopupChatFriend::SendMessageEmit(const MsgData& msg) {
  if (msg.uid1 != CurrentFriend.id && msg.uid2 != CurrentFriend.id) return SetNoti(true);
  StopWaiting();
  RenderOneChatMsg(msg);
  if (!std::exchange(isReading, true)) Run(ReadMsg());
}

engine::Routine UIPopupChatFriend::ReadMsg() {
  co_await engine::Seconds(TimeReadMessage);
  ReadMessageCurrentFriend();
}

void UIPopupChatFriend::ReadMessageCurrentFriend() {
  isReading = false;
  Manager().ReadMessageFriendId(CurrentFriend.id);
}

void UIPopupChatFriend::SetUnfriend(const RequestFriend& request) {
  if (request.Name == Unfriend::NAME && request.uid1 == CurrentFriend.id) Hide();
}

void UIPopupChatFriend::SetNoti(bool isUnread) { iconNotiNewMsg->Set(isUnread); }

void UIPopupChatFriend::SendMessage() {
  using namespace ProfanityFilter;
  const std::string line = PlayerText::Line(InputMessage->Text());
  if (line.empty()) return;
  if (Manager().SendMessage(CurrentFriend.id, {MESSAGE, ReplaceAll(line, BadwordManager, ChatManager::Sources())}))
    InputMessage->SetText("");
}

void UIPopupChatFriend::SendSticker(int index) {
  Manager().SendMessage(CurrentFriend.id, {STICKER, std::to_string(index)});
}

void UIPopupChatFriend::ShowAllChat() {
  Hide();
  Open<UIPopupAllChat>();
}

}  // namespace ZD
