// The world's and the country's chat on the wire: its four requests, and the lines that the server pushes.
#pragma once

#include <string>

#include "engine/core/answer.h"
#include "engine/core/bus.h"
#include "engine/core/fields.h"
#include "engine/core/world.h"

namespace ZD {

class Connection;

enum ChatType { MESSAGE, STICKER };

struct DataChat {
  std::string id, name;
  std::string avatar;  // "avatar|frame"
  std::string msg;
  int type = ChatType::MESSAGE;  // of a sticker, `msg` is the number
  std::string code;
  void Fields(engine::FieldList& f);
};

namespace Messages {
inline constexpr engine::Message<DataChat> EVENT_CHAT_GLOBAL{"EVENT_CHAT_GLOBAL"};
inline constexpr engine::Message<DataChat> EVENT_CHAT_COUNTRY{"EVENT_CHAT_COUNTRY"};
}  // namespace Messages

class ChatChannel {
 public:
  static constexpr const char* GLOBAL = "global-chat";

  explicit ChatChannel(engine::World&) {}
  static ChatChannel& Current() { return engine::World::Current().Part<ChatChannel>(); }

  void Listen(Connection& connection);
  const std::string& NationalChannel() const { return nationalChannel; }  // empty until the server has named it

  // The actions run at the acknowledgement, whatever it holds. All but the first do nothing while logged out.
  static void SendMessageGetHistoryChat(const std::string& channel, engine::Reply<const engine::Data&> history);
  static void SendMessageChat(const DataChat& line, const std::string& channel, engine::Reply<> success = {});
  static void SendSubcribeChat(engine::Reply<> success = {});
  static void SendUnSubcribeChat(engine::Reply<> success = {});

 private:
  void SetCountryChat(Connection& connection, const std::string& channel);
  std::string nationalChannel;
};

}  // namespace ZD
