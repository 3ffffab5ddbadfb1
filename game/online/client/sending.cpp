// The ways of pembrin_io.h to send a request.
#include <memory>
#include <utility>

#include "engine/time/timer.h"
#include "game/online/client/connection.h"
#include "game/online/client/guaranteed_queue.h"
#include "game/online/client/login.h"
#include "game/online/pembrin_io.h"
#include "game/online/waiting_canvas_network.h"

namespace ZD::PembrinIO {

void SendMsg(Exchange exchange) {
  const engine::Data envelope = engine::WriteValue(exchange.envelope);
  Connection::Current().Emit("msg", envelope, [success = exchange.success, error = exchange.error](const auto& sent) {
    MessageResponse response;
    if (!ReadMessage(sent, response)) return error({});
    response.IsSuccess() ? success(response) : error(response.Error);
  });
}

void SendMessageP(Exchange exchange) {
  IntenetAvaiable() ? SendMsg(std::move(exchange)) : exchange.error(PembrinError::NoNetwork());
}

void SendMessage(Exchange exchange) {
  IsLogined() ? SendMessageP(std::move(exchange)) : exchange.error({PembrinErrorCode::NotLogin});
}

// Each outcome asks `goesOn` first.
static Exchange Guarded(Exchange exchange, const std::function<bool()>& goesOn) {
  auto guarded = [&goesOn](auto action) {
    return [goesOn, action](const auto& outcome) {
      if (goesOn()) action(outcome);
    };
  };
  return {std::move(exchange.envelope), guarded(exchange.success), guarded(exchange.error)};
}

void SendMessageT(Exchange exchange, float timeout, engine::Reply<> timedOut) {
  engine::Timer limit = engine::After(engine::RealSeconds(timeout), [timedOut] { timedOut(); });
  SendMessage(Guarded(std::move(exchange), [limit]() mutable { return limit.Stop(), true; }));
}

void SendMessageP(Exchange exchange, float timeout, bool showWaiting) {
  if (showWaiting) WaitingCanvasNetwork::Show(timeout);
  Exchange once = Guarded(std::move(exchange), [showWaiting, isOver = std::make_shared<bool>()] {
    if (std::exchange(*isOver, true)) return false;
    if (showWaiting) WaitingCanvasNetwork::Hide();
    return true;
  });
  engine::After(engine::RealSeconds(timeout), [error = once.error] {
    error({PembrinErrorCode::ServerDown, "TimeOut"});
  });
  SendMsg(std::move(once));
}

void SendMessage(Exchange exchange, float timeout, bool showWaiting) {
  Login::Current().SendLoginRequest(
      showWaiting, [=] { SendMessageP(exchange, timeout, showWaiting); }, exchange.error);
}

void SendMessageG(Exchange exchange) { GuaranteedQueue::Current().Add(std::move(exchange)); }

void SendMsgFriend(Exchange exchange) {
  if (!IsLogined()) return exchange.error({PembrinErrorCode::NotLogin});
  Connection::Current().Emit("friend", exchange.envelope.Body, [exchange](const engine::Data& answer) {
    if (!answer.Find("Error")) return answer.IsNull() ? exchange.error({}) : exchange.success({.Body = answer});
    engine::LogInfo("the server has not taken the friend request " + exchange.envelope.Name);
    PembrinError refusal;
    ReadMessage(answer["Error"], refusal);
    exchange.error(refusal);
  });
}

void SendRequestFriendFeature(const MessageData& envelope, engine::Reply<> success, OnError error) {
  if (!IsLogined()) return GuaranteedQueue::Current().AddForFriends(envelope);
  SendMsgFriend({envelope, [success](const MessageResponse&) { success(); }, error});
}

void SendMessageAsync(const MessageData& envelope) {
  if (IsLogined()) Connection::Current().Emit("msgAsync", engine::WriteValue(envelope));
}

}  // namespace ZD::PembrinIO
