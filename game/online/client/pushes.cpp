/*
 * Receives what the server sends unasked and hands it to the part of the game concerned.
 * ListenToPushes registers the handlers on a connection: "msgAsync" carries named messages for
 * configuration, cloud data and logins, "newflash" carries news shown to players at home. Messages
 * that can't be read or have an unknown name are dropped without a word.
 */
#include "game/online/client/pushes.h"

#include "engine/language/language.h"
#include "engine/render/text.h"
#include "game/data/config/remote_config.h"
#include "game/events/jackpot/jackpot_controller.h"
#include "game/online/chat/chat_channel.h"
#include "game/online/client/connection.h"
#include "game/online/cloud/user_data_services.h"
#include "game/online/friends/friend_pushes.h"
#include "game/online/pembrin_io.h"
#include "game/online/pembrin_observable.h"
#include "game/online/player_text.h"
#include "game/profile/player.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"

namespace ZD {

using engine::SocketIo;

namespace {

struct RemoteConfigResponse {
  // Optional, so that an answer without Data leaves the configuration as it is.
  std::optional<PembrinRemoteConfig::Dictionary> Data;
  void Fields(engine::FieldList& f) { f("Data", Data); }
};

struct DataChangedResponse : CloudCopy {
  void Fields(engine::FieldList& f) {
    // The server's ProtectedKey is read into ListKey, the name that CloudCopy uses.
    f("DataVersion", DataVersion)("Data", Data)("AllKey", AllKey)("ProtectedKey", ListKey);
  }
};

struct MessageKillBoss {
  std::string DisplayName, PercentBoss;
  void Fields(engine::FieldList& f) { f("DisplayName", DisplayName)("PercentBoss", PercentBoss); }
};

void OnMessageAsyn(const engine::Data::List& values) {
  MessageResponse push;
  if (!ReadMessage(SocketIo::Nth(values, 0), push)) return;
  if (push.Name == "REMOTECONFIG_RESPONSE") {
    if (RemoteConfigResponse config; ReadMessage(push.Body, config) && config.Data)
      PembrinRemoteConfig::OnLoadConfig(&*config.Data);
  } else if (push.Name == "DATA_CHANGED_RESPONSE") {
    DataChangedResponse copy;
    // A copy that isn't newer is ignored, so a late push can't replace fresher data.
    if (PembrinIO::IsLogined() && ReadMessage(push.Body, copy) && copy.HasData() && UserDataServices::IsNewer(copy))
      UserDataServices::Current().HandlePrivateData(copy);
  } else if (push.Name == "ON_USER_LOGIN") {
    PembrinObservable::Current().OnUserLogin.Raise({push.Body["FirstLoginToDay"].AsBool()});
  }
}

// Turns a name into markup before it is put into a translated text.
std::string Shown(const std::string& name) { return engine::MarkupOf(PlayerText::Name(name)); }

void Announce(const std::string& text) {
  PopupMessage::ShowMessage(text, ToastManager::YELLOW, 200, 240, 30, 4);
  if (JackpotController::Instance) JackpotController::Instance->SpawnFXMoney({0, 4});
}

void OnNewFlash(const engine::Data::List& values) {
  // News that arrives elsewhere is lost, not saved up for the return home.
  if (!UIManager::IsAtHome()) return;
  const std::string& kind = SocketIo::Nth(values, 0).AsText();
  const engine::Data& payload = SocketIo::Nth(values, 1);
  // The payload is the winner's bare name; players don't get their own win announced.
  if (kind == "JACKPOT" && payload.AsText() != Player::Instance->GetPlayerName())
    Announce(engine::Translate("lb_noti_jp_all", Shown(payload.AsText())));
  if (MessageKillBoss boss; kind == "WORLDBOSS" && ReadMessage(payload, boss))
    Announce(boss.PercentBoss == "0" ? engine::Translate("lb_noti_wb_die_all", Shown(boss.DisplayName))
                                     : engine::Translate("lb_noti_wb_hp_all", Shown(boss.PercentBoss)));
}

}  // namespace

void ListenToPushes(Connection& connection) {
  connection.On("msgAsync", OnMessageAsyn);
  connection.On("newflash", OnNewFlash);
  ChatChannel::Current().Listen(connection);
  ListenToFriends(connection);
}

}  // namespace ZD
