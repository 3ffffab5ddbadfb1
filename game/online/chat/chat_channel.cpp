#include "game/online/chat/chat_channel.h"

#include "game/online/client/connection.h"
#include "game/online/pembrin_io.h"

namespace ZD {

namespace {

constexpr const char *HISTORY = "7002", *SEND = "7003", *SUBSCRIBE = "7004", *UNSUBSCRIBE = "7005";

struct ChatMessageData {
  std::string Name, Chanel, Body;
  bool Log = false;
  void Fields(engine::FieldList& f) { f("Name", Name)("Log", Log)("Chanel", Chanel)("Body", Body); }
};

void SendLoggedIn(const ChatMessageData& message, engine::Reply<> success) {
  if (PembrinIO::IsLogined())
    Connection::Current().Emit("chat", engine::WriteValue(message), [success](const engine::Data&) { success(); });
}

engine::SocketIo::Handler TellAs(const engine::Message<DataChat>& message) {
  return [&message](const engine::Data::List& values) {
    if (DataChat line; ReadMessage(engine::SocketIo::Nth(values, 0), line)) message.Send(line);
  };
}

}  // namespace

void DataChat::Fields(engine::FieldList& f) {
  f("id", id)("name", name)("avatar", avatar)("msg", msg)("type", type)("code", code);
}

void ChatChannel::Listen(Connection& connection) {
  connection.On(GLOBAL, TellAs(Messages::EVENT_CHAT_GLOBAL));
  connection.On("set-country", [this, &connection](const engine::Data::List& values) {
    SetCountryChat(connection, engine::SocketIo::Nth(values, 0).AsText());
  });
}

// The name becomes that of an event, so it must not be one that means something else.
void ChatChannel::SetCountryChat(Connection& connection, const std::string& channel) {
  if (!nationalChannel.empty() || !channel.starts_with("country-")) return;
  nationalChannel = channel;
  connection.On(channel, TellAs(Messages::EVENT_CHAT_COUNTRY));
}

void ChatChannel::SendMessageGetHistoryChat(const std::string& channel, engine::Reply<const engine::Data&> history) {
  Connection::Current().Emit("chat", engine::WriteValue(ChatMessageData{HISTORY, channel}), history);
}

void ChatChannel::SendMessageChat(const DataChat& line, const std::string& channel, engine::Reply<> success) {
  SendLoggedIn({SEND, channel, engine::ToJson(line)}, success);
}

void ChatChannel::SendSubcribeChat(engine::Reply<> success) { SendLoggedIn({SUBSCRIBE}, success); }
void ChatChannel::SendUnSubcribeChat(engine::Reply<> success) { SendLoggedIn({UNSUBSCRIBE}, success); }

}  // namespace ZD
