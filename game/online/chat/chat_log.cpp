#include "game/online/chat/chat_log.h"

#include "engine/ui/list.h"
#include "engine/ui/scroll.h"
#include "game/data/items/avatars.h"
#include "game/online/chat/chat_message.h"
#include "game/online/player_text.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"

namespace ZD {

static const engine::Registered<ChatLog> registered;

void ChatLog::Fields(engine::FieldList& f) {
  f("chatOther", chatOther)("chatMe", chatMe)("empty", empty)("limit", limit);
}

void ChatLog::OnCreated() {
  engine::List& list = object.Need<engine::List>();
  list.templateOf = [this](int index) { return &ViewOf(index).object; };
  list.sizeOf = [this](int index) { return HeightOf(index); };
  list.Show<ChatMessage>(0, [this](ChatMessage& view, int index) { view.Init(listed.at(index), *this); });
}

ChatMessage& ChatLog::ViewOf(int index) const { return listed.at(index)->me ? *chatMe : *chatOther; }

float ChatLog::HeightOf(int index) const {
  ChatLine& line = *listed.at(index);
  if (line.height == 0) line.height = ViewOf(index).HeightOf(line, object.Need<engine::Rect>().Width());
  return line.height;
}

void ChatLog::Clear() {
  lines.clear();
  hasChanged = goesToEnd = true;
}

void ChatLog::Add(DataChat said) {
  const bool me = said.id == UserInfo::GetUserId();
  const bool continueChat = !lines.empty() && lines.back()->dataChat.id == said.id;
  said.name = me ? Player::Instance->GetPlayerName() : PlayerText::Name(said.name);
  said.msg = PlayerText::Line(said.msg);
  if (me) said.avatar = Helper::ConvertAvatarToServer();
  lines.push_back(std::make_shared<ChatLine>(ChatLine{std::move(said), me, continueChat}));
  if (std::ssize(lines) > limit) DropOldest();
  hasChanged = true;
  goesToEnd |= me;
}

// The next one then tells who speaks.
void ChatLog::DropOldest() {
  dropped += lines.front()->height;
  lines.pop_front();
  if (std::exchange(lines.front()->continueChat, false)) lines.front()->height = 0;
}

// Who reads older lines stays with them; who is at the end follows the new ones.
void ChatLog::OnLateFrame() {
  constexpr float NEAR_END = 40;
  if (!std::exchange(hasChanged, false)) return;
  engine::Scroll& scroll = object.Need<engine::Scroll>();
  engine::List& list = object.Need<engine::List>();
  const float offset = scroll.Offset().y;
  goesToEnd |= offset > scroll.Range().y - NEAR_END;
  listed = lines;
  scroll.SetOffset({0, std::max(offset - std::exchange(dropped, 0), 0.0f)});
  list.SetCount(static_cast<int>(listed.size()));
  if (listed.empty()) scroll.SetOffset({});
  if (std::exchange(goesToEnd, false)) list.JumpTo(list.Count() - 1);
  empty->SetActive(listed.empty());
}

}  // namespace ZD
