// The lines of a chat, the newest at the bottom. Only those in sight have a view. It stands beside an engine::List.
#pragma once

#include <deque>
#include <memory>
#include <string>

#include "engine/core/component.h"
#include "game/online/chat/chat_channel.h"

namespace ZD {

class ChatMessage;

struct ChatLine {
  DataChat dataChat;
  bool me = false;
  bool continueChat = false;  // the line before is of the same sender
  bool isTranslate = false;
  std::string translation;
  float height = 0;  // 0 until it is measured

  const std::string& ShownText() const { return isTranslate && !translation.empty() ? translation : dataChat.msg; }
};

class ChatLog : public engine::Component {
 public:
  int limit = 50;  // beyond it the oldest line goes

  void Clear();
  void Add(DataChat said);
  void ResizeMsg() { hasChanged = true; }  // a line must be measured again
  const std::deque<std::shared_ptr<ChatLine>>& Lines() const { return lines; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;

 private:
  ChatMessage& ViewOf(int index) const;
  float HeightOf(int index) const;
  void DropOldest();

  engine::Ref<ChatMessage> chatOther, chatMe;  // templates
  engine::Ref<engine::Object> empty;           // seen while there is no line
  std::deque<std::shared_ptr<ChatLine>> lines;
  std::deque<std::shared_ptr<ChatLine>> listed;  // the lines as the list knows them
  float dropped = 0;                             // the height of those that have gone since
  bool hasChanged = true, goesToEnd = true;
};

}  // namespace ZD
