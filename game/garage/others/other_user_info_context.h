// The way to any player's profile, at home or in a battle, from a ranking, the chat or a list of friends:
//   OtherUserInfoContext::Current().GetOtherUserInfo(row.UserId);
#pragma once

#include <map>
#include <string>

#include "engine/core/answer.h"
#include "engine/core/world.h"
#include "game/garage/others/other_user_info.h"

namespace ZD {

class OtherUserInfoContext {
 public:
  explicit OtherUserInfoContext(engine::World&) {}
  static OtherUserInfoContext& Current() { return engine::World::Current().Part<OtherUserInfoContext>(); }

  // Asks the server, behind the login gate, and tells the player of a failure. `showSuccess` runs once it is open.
  void GetOtherUserInfo(const std::string& otherUserId, engine::Ref<engine::Object> parent = {},
                        engine::Reply<> showSuccess = {});
  void GetOtherUserInfoInCache(const std::string& otherUserId);  // asks only for one that hasn't been seen
  void ClearOtherUserInfoCache() { cacheOtherUser.clear(); }
  static void ShowOtherUserInfo(const OtherUserInfo& info, engine::Object* parent = nullptr);

  static void BlockOtherUserRequest(const std::string& otherUserId);  // locks the account; for testers
  static void ReportOtherUserRequest(const std::string& otherUserId, const std::string& reason);

 private:
  void GetOtherUserInfoRequest(const std::string& otherUserId, engine::Ref<engine::Object> parent,
                               engine::Reply<> showSuccess);

  std::map<std::string, OtherUserInfo> cacheOtherUser;
};

}  // namespace ZD
