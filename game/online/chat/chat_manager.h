// The chat of the world and of the player's country: a panel that slides in over the home screen.
#pragma once

#include <deque>
#include <map>
#include <string>

#include "engine/core/answer.h"
#include "engine/core/component.h"
#include "engine/time/tween.h"
#include "game/core/sole.h"
#include "game/online/chat/chat_channel.h"
#include "game/online/chat/profanity_filter.h"

namespace engine {
class Rect;
class TextInput;
}  // namespace engine

namespace ZD {

class Affordable;
class ChatLog;
class ChatManagerSticker;
class NotifyDot;

class ChatManager : public engine::Component {
 public:
  static inline Sole<ChatManager> Instance;
  static ProfanityFilter::Sources Sources();  // also for private lines and names

  void OnClickShowHide();
  void AcitveCanvas(bool isActive);  // off while a profile stands in its place
  void ShowOption(const std::string& id, engine::Vec3 position);
  bool Back();  // true when it has used the key

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void CheckActiveChat();
  void Subscribe();
  void GetHistory(const std::string& channel, engine::Reply<bool> read);
  void ActiveChat();
  void PutAway();
  void OnDisconnected();

  std::string ChannelOfTab() const;
  void OnChangeTab(int index);
  void ShowTab();
  void LoadChat(const std::string& channel);

  void OnMessageGlobal(const DataChat& dataChat);
  void OnMessageCountry(const DataChat& dataChat);
  void OnMessage(const DataChat& dataChat, const std::string& channel, NotifyDot& marker);
  void SaveToDict(const DataChat& dataChat, const std::string& channel);

  void OnClickSendMessage();
  void OnClickSendSticker(int index);
  void SendMessage(const std::string& msg, int type);

  void HideOption();
  void OnShowInfo();

  engine::Ref<engine::Rect> panel;
  engine::Ref<engine::Object> sheet, backdrop, btnShowHide, option, bubble;
  engine::Ref<ChatLog> listChat;
  engine::Ref<engine::TextInput> input;
  engine::Ref<Affordable> send;  // grey until the next line may go
  engine::Ref<ChatManagerSticker> stickers;
  engine::Ref<NotifyDot> _gNoti, _gNotiGlobal, _gNotiNational;
  ProfanityFilter::Sources sources;
  float offsetOption = 100;

  std::map<std::string, std::deque<DataChat>> dictDataChat;
  std::string currentChannel = ChatChannel::GLOBAL, optionID;
  int currentTab = 0;
  double nextLineAt = 0;  // game time
  bool hide = true, hasNews = false, isActiveChat = false;
  bool _isGetHistory = false;  // subscribed, and nothing has been missed since both histories came
  bool isOpening = false;      // subscribed, and still hidden until the histories have come
  engine::Tween slide;
};

}  // namespace ZD
