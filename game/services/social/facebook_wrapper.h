// What happens to the player's social account, as streams of one kind of event each.
#pragma once

#include <memory>
#include <stdexcept>

#include "engine/core/answer.h"
#include "engine/device/social.h"

namespace ZD {

struct IFacebookEvent {
  explicit IFacebookEvent(engine::SocialAnswer result = {}, bool isSuccess = true)
      : Result(std::move(result)), IsSuccess(isSuccess) {}
  virtual ~IFacebookEvent() = default;

  engine::SocialAnswer Result;
  bool IsSuccess;
};
struct LoginEvent : IFacebookEvent {
  using IFacebookEvent::IFacebookEvent;
};
struct LoginFBEvent : IFacebookEvent {};  // the game server has linked the account
struct LogoutEvent : IFacebookEvent {};

struct FacebookException : std::runtime_error {
  using std::runtime_error::runtime_error;
};

class FacebookWrapper {
 public:
  template <class T>
  using OnNext = engine::Reply<const T&>;
  using OnError = engine::Reply<const FacebookException&>;
  using Subscription = std::shared_ptr<const void>;  // one that has ended never stands for a later one

  // Hears events of kind T. A failed one goes to `onError` and ends the subscription: who wants more subscribes again.
  template <class T>
  Subscription EventStream(OnNext<T> onNext, OnError onError = {}) {
    const auto token = std::make_shared<Token>();
    eventStream.Add(token.get(), [=, this](const IFacebookEvent& event) {
      const auto* wanted = dynamic_cast<const T*>(&event);
      if (!wanted) return;
      if (event.IsSuccess) return onNext(*wanted);
      Unsubscribe(token);
      onError(FacebookException(event.Result.error));
    });
    return token;
  }
  void Unsubscribe(const Subscription& subscription) { eventStream.RemoveAll(subscription.get()); }
  void OnEventStream(const IFacebookEvent& event) const { eventStream.Raise(event); }

 private:
  struct Token {};
  engine::Event<const IFacebookEvent&> eventStream;
};

}  // namespace ZD
