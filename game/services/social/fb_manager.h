// The player's account in a social network: login, picture, friends, invitations and sharing. Who asks sets the
// actions for the answer first. A desktop has no such network, and every request fails.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/services/social/facebook_wrapper.h"

namespace ZD {

// The linked social profile, as the game server reports it.
struct DataManagerIO {
  std::string FacebookID, FbName, AvatarLink;
};

class FBManager : public engine::Referable {
 public:
  using Result = const engine::SocialAnswer&;
  using Subscription = FacebookWrapper::Subscription;

  explicit FBManager(engine::World&) {}
  static FBManager& Current();

  void FirstInit();
  engine::Event<> OnInitSuccess;
  bool IsInit() const { return isInit; }
  bool IsLogin() const;
  std::string UserId() const;  // these two are empty while nobody is logged in
  std::string AccessToken() const;
  bool CheckPermisssion(const std::string& permission) const;
  DataManagerIO linked;

  void FirstLogin();  // for the buttons that link an account: tells the player when it can't
  Subscription Login(FacebookWrapper::OnNext<LoginEvent> onLogin, FacebookWrapper::OnError onError = {});
  void Logout();
  void OnLoginFBObservable();  // the game server has linked the account

  Subscription LoginObservable(FacebookWrapper::OnNext<LoginEvent> onLogin, FacebookWrapper::OnError onError = {});
  Subscription LoginFBObservable(engine::Reply<> onLinked);
  Subscription LogoutObservable(engine::Reply<> onLogout);
  void Unsubscribe(const Subscription& subscription) { facebookWrapper.Unsubscribe(subscription); }

  using OnText = engine::Reply<const std::string&>;
  using OnList = engine::Reply<const engine::Data::List&>;

  void GetAvatarLink();  // the profile keeps it
  OnText GetAvatarLinkSuccessAction, GetAvatarLinkFailAction;

  void GetAllFriends();
  OnList GetAllFriendsSuccessAction;
  OnText GetAllFriendsFailAction;

  void GetInvitableFriends();  // the next fifty with each call, then from the beginning
  OnList GetInvitableFriendsSuccessAction;
  OnText GetInvitableFriendsFailAction;

  void SendInvite(const std::string& data, std::vector<std::string> recipients = {});  // to the first fifty
  engine::Reply<> SendInviteSuccessAction, SendInviteCancelledAction;
  OnText SendInviteFailAction;

  void CheckAppLink();  // collects the invitations when one of them has opened the game
  OnList AppRequestSuccessAction;
  OnText AppRequestFailAction;
  static std::map<std::string, std::string> GetParams(const std::string& url);

  void ShareFacebook();
  engine::Reply<Result> GetShareResult;

  void CheckUserLikes(engine::Reply<bool> likes);  // the game's page

 private:
  engine::Social::Answer To(void (FBManager::*handler)(Result));
  void AuthCallback(Result result);
  void RequestFriendsIfAllowed(Result);
  void HandleAllFriendsRequest(Result result);
  void HandleFriendInvite(Result result);
  void HandleAvatarQuery(Result result);
  void HandleSendInvite(Result result);
  void GetRequestInvite(Result link);
  void HandleAppRequest(Result result);

  FacebookWrapper facebookWrapper;
  bool isInit = false;
};

}  // namespace ZD
