/*
 * Fills a small notice with a person's name and avatar, shows it and hides it again after
 * TimeWaitHide.
 */
#include "game/online/friends/ui_popup_friend_online.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/online/friends/friend_protocol.h"
#include "game/online/net_work_helper.h"
#include "game/online/player_text.h"
#include "game/ui/window.h"

namespace ZD {

// The name mixes Latin, Japanese and Arabic letters, and with no avatar the sample starts no
// download.
static void Sample() { GetUI<UIPopupFriendOnline>()->SetupShowFriendOnline({.name = "Ada ゆうびん ساعي"}); }
static const RegisteredWindow<UIPopupFriendOnline> registered{"UI/Friend Feature/UI Popup Friend Online",
                                                              {.sample = Sample}};

void UIPopupFriendOnline::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("TimeWaitHide", TimeWaitHide)("_avatar", _avatar)("_name", _name);
}

void UIPopupFriendOnline::SetupShowFriendOnline(const Person& person) {
  _name->SetText(PlayerText::Name(person.name));
  // The picture may arrive after the popup is shown; the name doesn't wait for it.
  if (!person.avatar.empty())
    NetWorkHelper::DownloadOrCache(person.avatar, {this, [this](const auto& picture) { _avatar->picture = picture; }});
  engine::After(TimeWaitHide, {this, [this] { Hide(); }});
  Show();
}

}  // namespace ZD
