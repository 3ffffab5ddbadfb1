/*
 * Subscribes to the world and national channels, keeps the latest lines of each and slides the
 * panel in and out. History and live lines both pass through SaveToDict into one queue per
 * channel, and LoadChat fills the list from the queue of the room on show. The first opening logs
 * in, subscribes and asks for both histories before the panel moves; while _isGetHistory holds,
 * later openings use the queues at once. Losing the connection or being disabled clears that flag,
 * so the next click fetches again.
 */
#include "game/online/chat/chat_manager.h"

#include "engine/ui/group.h"
#include "engine/ui/text_input.h"
#include "game/core/game_manager.h"
#include "game/data/config/remote_config.h"
#include "game/data/items/avatars.h"
#include "game/garage/others/other_user_info_context.h"
#include "game/online/chat/chat_log.h"
#include "game/online/chat/chat_stickers.h"
#include "game/online/context.h"
#include "game/online/pembrin_io.h"
#include "game/online/player_text.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/openers.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/affordable.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

static const engine::Registered<ChatManager> registered;
static const Binding back{Openers::ChatBack, [] { return ChatManager::Instance && ChatManager::Instance->Back(); }};

constexpr size_t KEPT_LINES = 100;
constexpr float COOLDOWN = 3, SLIDE = 0.5f, PATIENCE = 5;
constexpr int OVER_COUNTERS = 112, BATTLE_PAGE = 2;
constexpr const char* SWITCH = "active_chat";

static void StopWaiting() { WaitingCanvas::Instance()->Hide(); }
static const std::string& NationalChannel() { return ChatChannel::Current().NationalChannel(); }

ProfanityFilter::Sources ChatManager::Sources() { return Instance ? Instance->sources : ProfanityFilter::Sources{}; }

void ChatManager::Fields(engine::FieldList& f) {
  f("panel", panel)("sheet", sheet)("backdrop", backdrop)("btnShowHide", btnShowHide)("listChat", listChat);
  f("input", input)("send", send)("stickers", stickers)("option", option)("bubble", bubble);
  f("offsetOption", offsetOption);
  f("_gNoti", _gNoti)("_gNotiGlobal", _gNotiGlobal)("_gNotiNational", _gNotiNational)("Sources", sources);
  f("OnClickShowHide", &ChatManager::OnClickShowHide)("OnChangeTab", &ChatManager::OnChangeTab);
  f("OnClickSendMessage", &ChatManager::OnClickSendMessage)("OnClickSendSticker", &ChatManager::OnClickSendSticker);
  f("HideOption", &ChatManager::HideOption)("OnShowInfo", &ChatManager::OnShowInfo);
}

void ChatManager::OnCreated() {
  Instance = this;
  // The same test as in the two send methods, so the button is grey for just as long as they
  // refuse.
  send->Watch([this] { return engine::GameTime() >= nextLineAt; });
  // The settings may come after the panel is made, so the switch is read now and again whenever
  // they load.
  Messages::EVENT_LOAD_CONFIG_SUCCESS.Listen(this, &ChatManager::CheckActiveChat);
  CheckActiveChat();
}

void ChatManager::OnEnabled() {
  Messages::EVENT_CHAT_GLOBAL.Listen(this, &ChatManager::OnMessageGlobal);
  Messages::EVENT_CHAT_COUNTRY.Listen(this, &ChatManager::OnMessageCountry);
  Messages::EVENT_DISCONNECTED_SERVER.Listen(this, &ChatManager::OnDisconnected);
}

void ChatManager::OnDisabled() {
  Messages::EVENT_CHAT_GLOBAL.Unlisten(this, &ChatManager::OnMessageGlobal);
  Messages::EVENT_CHAT_COUNTRY.Unlisten(this, &ChatManager::OnMessageCountry);
  Messages::EVENT_DISCONNECTED_SERVER.Unlisten(this, &ChatManager::OnDisconnected);
  // No lines are heard while disabled, so the queues may have gaps and must be fetched anew.
  _isGetHistory = false;
  if (!object.world.HasQuit()) ChatChannel::SendUnSubcribeChat();
}

// The other pages need their edges.
void ChatManager::OnFrame() {
  // An open panel keeps its handle on every page, or it could not be closed with it.
  const bool hasRoom = !hide || GameManager::Instance->CurrentPageMainUI == BATTLE_PAGE;
  btnShowHide->SetActive(isActiveChat && hasRoom);
}

void ChatManager::CheckActiveChat() {
  isActiveChat = GameManager::IsTesterVarlok() || PembrinRemoteConfig::PlayfabBoolConfig(SWITCH, false);
}

// --- Opening and closing

void ChatManager::OnClickShowHide() {
  // Only opening is refused here; a panel that is already open can still be closed.
  if (hide && PembrinRemoteConfig::PlayfabIntConfig(SWITCH, 1) != 1 && !GameManager::IsTesterVarlok())
    return TellWarning("lb_coming_soon");
  if (!hide || _isGetHistory) return ActiveChat();
  WaitingCanvas::Instance()->Show(PATIENCE);
  Context::LoginServer({this, [this] { Subscribe(); }}, StopWaiting);
}

// Each request waits for the answer to the one before. Subscribing comes first, so that a line
// sent while the histories are being read is not lost between them and the live feed. The panel
// opens even if a history fails, but _isGetHistory then stays false and the next opening tries
// again.
void ChatManager::Subscribe() {
  auto open = [this](bool areBothRead) {
    isOpening = false;
    _isGetHistory = areBothRead;
    LoadChat(ChannelOfTab());
    StopWaiting();
    // ActiveChat toggles. If two clicks led to two answers, the second would otherwise slide the
    // panel out again.
    if (hide) ActiveChat();
  };
  auto getCountry = [this, open](bool isWorldRead) {
    GetHistory(NationalChannel(), {this, [=](bool isRead) { open(isWorldRead && isRead); }});
  };
  // Set before the request, because a world line may arrive ahead of the answer and
  // OnMessageGlobal would end the new subscription.
  isOpening = true;
  ChatChannel::SendSubcribeChat({this, [this, getCountry] { GetHistory(ChatChannel::GLOBAL, {this, getCountry}); }});
}

// Calls `read` with false and leaves the queue alone when the answer is an object or can't be
// read. Otherwise the queue is replaced, not extended, so fetching twice doubles no line. Of 130
// lines, SaveToDict leaves the last 100.
void ChatManager::GetHistory(const std::string& channel, engine::Reply<bool> read) {
  auto take = [this, channel, read](const engine::Data& answer) {
    std::vector<DataChat> history;
    if (answer.IsObject() || !ReadMessage(answer, history)) return read(false);
    dictDataChat[channel].clear();
    for (const DataChat& dataChat : history) SaveToDict(dataChat, channel);
    read(true);
  };
  ChatChannel::SendMessageGetHistoryChat(channel, {this, take});
}

void ChatManager::ActiveChat() {
  hide = !hide;
  // A closing slide still under way would end in PutAway and hide a panel that has just been
  // reopened.
  slide.Kill();
  slide = engine::MoveTo(*panel, engine::Vec2{hide ? -panel->Width() : 0, 0}, SLIDE).InRealTime();
  _gNoti->Set(hasNews = false);
  if (hide) {
    // The sheet and backdrop stay on until the slide is over; on opening they are switched on at
    // once, so that the slide is seen.
    slide.OnComplete({this, [this] { PutAway(); }});
    return;
  }
  engine::Group::On(object).Lift(engine::SortingLayer("UI"), OVER_COUNTERS);
  backdrop->SetActive(true);
  sheet->SetActive(true);
}

// The final state of a closed panel. OnDisconnected comes here without a slide, so the flag and
// the position are set here too.
void ChatManager::PutAway() {
  hide = true;
  slide.Kill();
  panel->SetPosition({-panel->Width(), 0});
  HideOption();
  stickers->ActivePanel(false);
  backdrop->SetActive(false);
  sheet->SetActive(false);
  engine::Group::On(object).Lower();
}

// The subscription has gone with the connection.
void ChatManager::OnDisconnected() {
  // Cleared for a hidden panel as well, or its next opening would show old queues and receive
  // nothing new.
  _isGetHistory = isOpening = false;
  if (hide) return;
  PutAway();
  ToastManager::ShowKey("lb_check_network");
}

// Changes only visibility and touch. The object stays active, so OnDisabled doesn't run and the
// subscription goes on.
void ChatManager::AcitveCanvas(bool isActive) {
  engine::Group& canvas = engine::Group::On(object);
  canvas.alpha = isActive ? 1 : 0;
  canvas.takesTouches = isActive;
}

// A window that was opened from the panel goes before the panel does.
bool ChatManager::Back() {
  // One press closes one thing, the innermost first. False leaves the key to others.
  if (hide) return false;
  if (option->IsActive())
    HideOption();
  else if (stickers->IsOpen())
    stickers->ActivePanel(false);
  else if (!UIManager::Current()->OpenPopups().empty())
    return false;
  else
    ActiveChat();
  return true;
}

// --- The two rooms

std::string ChatManager::ChannelOfTab() const { return currentTab == 0 ? ChatChannel::GLOBAL : NationalChannel(); }

void ChatManager::OnChangeTab(int index) {
  // Stores the new tab and compares it with the old one: from 0 to 1 goes on, a tap on the tab
  // already chosen stops here.
  if (index == std::exchange(currentTab, index)) return;
  input->Edit();
  WaitingCanvas::Instance()->Show(PATIENCE);
  Context::LoginServer({this, [this] { ShowTab(); }}, StopWaiting);
}

void ChatManager::ShowTab() {
  const std::string channel = ChannelOfTab();
  // The national channel can be empty. Nothing is asked then, so no answer would end the waiting.
  if (channel.empty()) {
    StopWaiting();
    return ToastManager::ShowKey("lb_check_network");
  }
  auto show = [this, channel](bool isRead) {
    if (!isRead) return;
    LoadChat(channel);
    StopWaiting();
  };
  GetHistory(channel, {this, show});
}

void ChatManager::LoadChat(const std::string& channel) {
  // Follows the list on screen, while currentTab changes at the click, before the history has
  // come.
  currentChannel = channel;
  (channel == ChatChannel::GLOBAL ? _gNotiGlobal : _gNotiNational)->Set(false);
  listChat->Clear();
  for (const DataChat& dataChat : dictDataChat[channel]) listChat->Add(dataChat);
}

// --- Lines that come

// One line of the world is news enough for a hidden panel.
void ChatManager::OnMessageGlobal(const DataChat& dataChat) {
  // One line lights the dot, so the subscription is dropped and the next opening fetches what was
  // missed. This must run before OnMessage, which sets hasNews. If a country line has set it
  // already, the subscription stays and the lines go on being kept.
  if (hide && !hasNews && !isOpening) {
    _isGetHistory = false;
    ChatChannel::SendUnSubcribeChat();
  }
  OnMessage(dataChat, ChatChannel::GLOBAL, *_gNotiGlobal);
}

void ChatManager::OnMessageCountry(const DataChat& dataChat) {
  OnMessage(dataChat, NationalChannel(), *_gNotiNational);
}

// Every line is offered to its queue, but listed only if its room is on show. A hidden panel marks
// the handle; an open one marks the tab of the other room.
void ChatManager::OnMessage(const DataChat& dataChat, const std::string& channel, NotifyDot& marker) {
  SaveToDict(dataChat, channel);
  if (channel == currentChannel) listChat->Add(dataChat);
  if (hide)
    _gNoti->Set(hasNews = true);
  else if (channel != currentChannel)
    marker.Set(true);
}

void ChatManager::SaveToDict(const DataChat& dataChat, const std::string& channel) {
  if (channel.empty()) return;
  std::deque<DataChat>& history = dictDataChat[channel];
  history.push_back(dataChat);
  // Lines are added one at a time, so dropping one is enough: the 101st pushes out the first.
  if (history.size() > KEPT_LINES) history.pop_front();
}

// --- Lines that go. They are shown when the server sends them back.

void ChatManager::OnClickSendMessage() {
  // A blank line stops here and costs no pause.
  if (engine::GameTime() < nextLineAt || PlayerText::Line(input->Text()).empty()) return;
  // Set before the login, so that a second click during it sends nothing.
  nextLineAt = engine::GameTime() + COOLDOWN;
  auto send = [this] {
    // Read after the login, so changes made meanwhile count, and the text stays in the field if
    // the login never comes.
    const std::string line = PlayerText::Line(input->Text());
    SendMessage(ProfanityFilter::ReplaceAll(line, ProfanityFilter::All, sources), ChatType::MESSAGE);
    input->SetText("");
  };
  Context::LoginServer({this, send});
}

void ChatManager::OnClickSendSticker(int index) {
  // Shares its pause with text lines, but needs a login that already stands instead of starting
  // one.
  if (engine::GameTime() < nextLineAt || !PembrinIO::IsLogined()) return;
  nextLineAt = engine::GameTime() + COOLDOWN;
  SendMessage(std::to_string(index), ChatType::STICKER);
}

void ChatManager::SendMessage(const std::string& msg, int type) {
  const DataChat line{UserInfo::GetUserId(), Player::Instance->GetPlayerName(), Helper::ConvertAvatarToServer(), msg,
                      type};
  ChatChannel::SendMessageChat(line, ChannelOfTab());
}

// --- What can be done with a sender

void ChatManager::ShowOption(const std::string& id, engine::Vec3 position) {
  optionID = id;
  option->SetActive(true);
  bubble->transform.SetPosition(position);
  // Starts from the face and shifts sideways: with an offset of 100, by -100 for the player's own
  // face and by 100 for another's.
  bubble->Need<engine::Rect>().Move({id == UserInfo::GetUserId() ? -offsetOption : offsetOption, 0});
}

void ChatManager::HideOption() { option->SetActive(false); }

void ChatManager::OnShowInfo() {
  if (!optionID.empty())
    OtherUserInfoContext::Current().GetOtherUserInfo(optionID, {}, {this, [this] { AcitveCanvas(false); }});
  HideOption();
}

}  // namespace ZD
