// Offers the link that invites others, and lists who came by it.
#pragma once

#include "game/online/friends/friend_protocol.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class FriendRows;
class UIResourceItem;

// Filled anew at each Show, before the base class shows it.
class UIPopupShareFriend : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  void ShareFriend();
  void ShowListFriendShared();

  engine::Ref<engine::Label> txtDescFriendTrade, txtDescShareSuccess;
  engine::Ref<UIResourceItem> rewardFake1, rewardFake2;
  // Active only while referrals are paid.
  engine::Ref<engine::Object> gRewards;
};

// Sends no request: whoever opens it brings the joined friends along.
class UIPopupFriendFromShare : public UIBase {
 public:
  void Show(const FriendUsers& joined);
  void Fields(engine::FieldList& f) override;

 private:
  // Show fills it before the popup appears.
  engine::Ref<FriendRows> rows;
};

}  // namespace ZD
