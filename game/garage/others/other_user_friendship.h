// The buttons of a profile that ask its player for friendship, and take that back.
#pragma once

#include <string>

#include "engine/core/component.h"

namespace ZD {

struct RequestFriend;
struct TypeRelationGet;

class OtherUserFriendship : public engine::Component {
 public:
  void Show(const std::string& userId);  // none on the player's own profile
  void StopListening();
  void Fields(engine::FieldList& f) override;

 private:
  void SetRelationship(const TypeRelationGet& relation);
  void RequestSucced(const RequestFriend& request);
  void AddFriend();
  void DeleteRequestFriend();

  engine::Ref<engine::Object> btnAddFriend, btnRejectFriend;
  std::string shownId;
};

}  // namespace ZD
