#include "game/online/friends/ui_popup_all_chat.h"

#include "game/online/friends/friend_element.h"
#include "game/online/friends/friend_manager.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { Open<UIPopupAllChat>()->ShowDataInfor(FriendElement::Samples()); }
static const RegisteredWindow<UIPopupAllChat> registered{"UI/Friend Feature/UI Popup Multi Chat", {.sample = Sample}};

void UIPopupAllChat::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("rows", rows);
}

void UIPopupAllChat::Show() {
  UIBase::Show();
  FriendManager::Instance().GetChatPartners({this, [this](const FriendUsers& partners) { ShowDataInfor(partners); }});
  FriendManager::Instance().NewMessageReceiver.Add(this, &UIPopupAllChat::SendMessageEmit);
}

void UIPopupAllChat::Hide() {
  FriendManager::Instance().NewMessageReceiver.RemoveAll(this);
  UIBase::Hide();
}

void UIPopupAllChat::ShowDataInfor(const FriendUsers& partners) {
  rows->Show(partners, "lb_friend_no_chats",
             [](FriendElement& row, const FriendUser& partner) { row.Setup(partner, ETypeFriend::FriendToChat); });
}

void UIPopupAllChat::SendMessageEmit(const MsgData& msg) { rows->SetNotiMsg(msg.uid1, true); }

}  // namespace ZD
