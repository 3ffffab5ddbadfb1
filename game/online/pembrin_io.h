// The game's one client of its server: whether it is logged in, and the ways to send a request (see messages.h).
//
//   PembrinIO::SendMessageT(GiftcodeRequest{.GiftCode = code}, {this, [this](const GiftcodeResponse& gift) { ... }},
//                           {this, [this](const PembrinError& error) { ... }}, 15, {this, [this] { ... }});
//
// Answers come with the input of a later frame; only the errors NotLogin and CheckInternet come inside the call. When
// the connection is lost under a request, nothing comes but its time-out.
#pragma once

#include <functional>
#include <string>

#include "engine/core/bus.h"
#include "game/online/messages.h"

namespace ZD::Messages {
inline constexpr engine::Message<> EVENT_DISCONNECTED_SERVER{"EVENT_DISCONNECTED_SERVER"};
}

namespace ZD::PembrinIO {

enum class ELoginState { LOGINED, LOGOUT, BANNED };

void Init();  // connects, and logs in at every connect
ELoginState LoginState();
bool IsLogined();
bool IsLoadDataSuccess();  // the save here and the server's have been compared
bool IntenetAvaiable();    // a server on this computer counts as a network
bool IsLinkedFB();
bool IsPlaying();  // in a battle

std::string GetTextError(PembrinErrorCode code);  // for the player
void CheckForceUpdate();                          // shows an update that is demanded or recommended
// On the devices whose systems take that for a crash, `error` runs in its place.
void ExitGame(const std::function<void()>& error = nullptr);
void LeaveForStore();  // quits, and opens the page from which the game is updated

// --- Sending. Each has a form for any Exchange, and one for a request type.

// As it is, without a check.
void SendMsg(Exchange exchange);

// Needs a network, but no login.
void SendMessageP(Exchange exchange);
template <MessageRequest R>
void SendMessageP(const R& request, OnAnswer<R> success = {}, OnError error = {}) {
  SendMessageP(Exchange::Of(request, success, error));
}

// Needs a login.
void SendMessage(Exchange exchange);
template <MessageRequest R>
void SendMessage(const R& request, OnAnswer<R> success = {}, OnError error = {}) {
  SendMessage(Exchange::Of(request, success, error));
}

// The same with a time-out, in real seconds. An answer after it still runs its action.
void SendMessageT(Exchange exchange, float timeout, engine::Reply<> timedOut);
template <MessageRequest R>
void SendMessageT(const R& request, OnAnswer<R> success, OnError error, float timeout, engine::Reply<> timedOut) {
  SendMessageT(Exchange::Of(request, success, error), timeout, timedOut);
}

// Ends in exactly one of its actions: the time-out is the error ServerDown, and a later answer is dropped. With
// `showWaiting` the screen is covered meanwhile.
void SendMessageP(Exchange exchange, float timeout, bool showWaiting);
// The same after a login, which it asks for.
void SendMessage(Exchange exchange, float timeout, bool showWaiting);
template <MessageRequest R>
void SendMessage(const R& request, float timeout, bool showWaiting, OnAnswer<R> success, OnError error = {}) {
  SendMessage(Exchange::Of(request, success, error), timeout, showWaiting);
}

// Guaranteed: it is saved, and sent in its order after each login until the server has answered. So the server may get
// it twice. The actions of one that is made while logged out never run.
void SendMessageG(Exchange exchange);
template <MessageRequest R>
void SendMessageG(const R& request, OnAnswer<R> success = {}, OnError error = {}) {
  SendMessageG(Exchange::Of(request, success, error));
}

// On the event "friend", whose answers have no envelope: the whole answer is the Body. Needs a login.
void SendMsgFriend(Exchange exchange);
template <MessageRequest R>
void SendRequestFriend(const R& request, OnAnswer<R> success, OnError error = {}) {
  SendMsgFriend(Exchange::Of(request, success, error));
}
// The same for what comes back as a push. While logged out it waits among the guaranteed ones, and no action runs.
void SendRequestFriendFeature(const MessageData& envelope, engine::Reply<> success = {}, OnError error = {});

// Gets no answer, and is dropped while logged out.
void SendMessageAsync(const MessageData& envelope);
template <MessageRequest R>
void SendMessageAsync(const R& request) {
  SendMessageAsync(MessageData::Of(request));
}

}  // namespace ZD::PembrinIO
