// The friends with whom the player has written, the latest first.
#pragma once

#include "game/online/friends/friend_protocol.h"
#include "game/ui/ui_base.h"

namespace ZD {

class FriendRows;

class UIPopupAllChat : public UIBase {
 public:
  void Show() override;
  void ShowDataInfor(const FriendUsers& partners);

  void Hide() override;
  void Fields(engine::FieldList& f) override;

 private:
  void SendMessageEmit(const MsgData& msg);

  engine::Ref<FriendRows> rows;
};

}  // namespace ZD
