// A player as a row, and the list of such rows that all screens of the friends have.
#pragma once

#include <functional>

#include "engine/core/component.h"
#include "game/online/friends/friend_protocol.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class NotifyDot;

enum class ETypeFriend { Friend, FriendToChat, FriendToAdd, FriendRequest };  // which controls a row has

class FriendElement : public engine::Component {
 public:
  FriendUser friendCurrent;
  engine::Ref<engine::Object> AnchorOptionButton;

  // With `checkRelationship` the controls follow what the server says of the two.
  void Setup(const FriendUser& player, ETypeFriend type, bool checkRelationship = false);
  void SetupShareFriend(const FriendUser& player);  // without controls
  void Setup(const Person& person);
  void SetNotiMsg(bool isUnread);

  static std::string LastSeenText(const FriendUser& player);  // with its colour
  static FriendUsers Samples();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void Fill(const FriendUser& player, const std::string& status);
  void ShowGroup(std::optional<ETypeFriend> type);
  void CheckRelationship();
  void SetRelationship(const TypeRelationGet& relation);
  void RequestSucced(const RequestFriend& request);

  void AddFriend();
  void AcceptRequestFriend();
  void DeleteRequestFriend();
  void CancelRequestFriend();
  void ShowOptionClick();
  void ShowUIInforUser();
  void ShowUIChatFriend();

  engine::Ref<engine::Image> _avatar, _frame, _iconOnline;
  engine::Ref<engine::Label> _name, _sttOnline;
  engine::Ref<engine::Object> sttRelationShip, addFriendButton, cancelFriendButton;
  engine::Asset<engine::Picture> Online, Offline;
  std::vector<engine::Ref<engine::Object>> TypeOption;  // by ETypeFriend
  std::vector<engine::Ref<NotifyDot>> notiMsg;
  bool checkRelationshipTmp = false;
};

class FriendRows : public engine::Component {
 public:
  using SetUp = std::function<void(FriendElement&, const FriendUser&)>;

  // `emptyKey` is the text that stands in place of no rows.
  void Show(const FriendUsers& players, std::string_view emptyKey, const SetUp& setUp);
  void Say(std::string_view key);  // in place of all rows
  void ClearData();
  void SetNotiMsg(const std::string& uid, bool isUnread);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<FriendElement> ElementFriend;  // the template
  engine::Ref<engine::Object> LoadElement, note;
  engine::Ref<engine::Label> noteText;
  std::vector<engine::Ref<FriendElement>> lstFriendElement;
};

}  // namespace ZD
