#include "engine/language/language.h"
#include "game/app/test_online.h"
#include "game/online/chat/chat_channel.h"
#include "game/online/cloud/user_data_services.h"
#include "game/online/friends/friend_pushes.h"
#include "game/online/pembrin_io.h"
#include "game/profile/player.h"

namespace ZD {
namespace {

void Push(OnlineApp& app, const std::string& values) {
  app.server.Run("server.sessions.pushAll(" + values + ")");
  app.world.Frames(1);
}

struct Ear {
  Ear() {
    Messages::EVENT_CHAT_GLOBAL.Listen(this, &Ear::OnGlobal);
    Messages::EVENT_CHAT_COUNTRY.Listen(this, &Ear::OnCountry);
    Messages::FriendRelationChanged.Listen(this, &Ear::OnRelation);
    Messages::FriendRequestWithdrawn.Listen(this, &Ear::OnWithdrawn);
    Messages::FriendListFull.Listen(this, &Ear::OnFull);
    Messages::FriendWrote.Listen(this, &Ear::OnWrote);
  }
  void OnGlobal(const DataChat& line) { heard += "world " + line.msg; }
  void OnCountry(const DataChat& line) { heard += "country " + line.msg; }
  void OnRelation(const RequestFriend& change) { heard += "from " + change.uid1; }
  void OnWithdrawn() { heard += " withdrawn"; }
  void OnFull(const ErrorFriendAccept& full) { heard += "full " + full.error; }
  void OnWrote(const MsgData& message) { heard += "wrote " + message.msg; }
  std::string heard;
};

TEST(Pushes, ChatAndFriendsReachTheirListeners) {
  OnlineApp app;
  Ear ear;
  const std::pair<const char*, const char*> CASES[] = {
      {"'global-chat', { msg: 'a' }", "world a"},
      {"'global-chat', JSON.stringify({ msg: 'b' })", "world b"},
      {"'set-country', 'country-XX'", ""},
      {"'country-XX', { msg: 'c' }", ""},
      {"'country-UN', { msg: 'd' }", "country d"},
      {"'friend', 0, '6002', { uid1: 'ada' }", "from ada"},
      {"'friend', 0, 6003, { uid1: 'ada' }", "from ada withdrawn"},
      {"'friend', 0, '6004', JSON.stringify({ error: '4004' })", "full 4004"},
      {"'friend', 0, '6008', { uid1: 'ada', msg: 'e' }", "wrote e"},
  };
  for (const auto& [values, expected] : CASES) {
    Push(app, values);
    EXPECT_EQ(std::exchange(ear.heard, ""), expected) << values;
  }
}

TEST(Pushes, HomeAnnouncesWhatOthersHaveWon) {
  OnlineApp app;
  Push(app, "'newflash', 'JACKPOT', '" + Player::Instance->GetPlayerName() + "'");
  EXPECT_FALSE(app.player.Shows("PopupMessage/Text"));
  const std::pair<const char*, std::string> CASES[] = {
      {"'JACKPOT', 'Ada'", engine::Translate("lb_noti_jp_all", "Ada")},
      {"'WORLDBOSS', { DisplayName: 'Ada', PercentBoss: '0' }", engine::Translate("lb_noti_wb_die_all", "Ada")},
      {"'WORLDBOSS', JSON.stringify({ PercentBoss: '35' })", engine::Translate("lb_noti_wb_hp_all", 35)},
  };
  for (const auto& [values, text] : CASES) {
    Push(app, "'newflash', " + std::string(values));
    app.world.Frames(30);
    EXPECT_EQ(app.player.Text("PopupMessage/Text"), text);
    app.world.Frames(300);
  }
}

TEST(Pushes, TenThousandSpoiledOnesDoNoHarm) {
  OnlineApp app({.save = {{"mine", 7}}});
  engine::Complaints complaints;
  app.server.Run(R"(
    let seed = 1;
    const pick = (list) => list[(seed = (seed * 48271) % 2147483647) % list.length];
    const deep = JSON.parse('['.repeat(300) + ']'.repeat(300));
    const odd = () => pick([null, true, -1, 1e308, 2 ** 40, '', '{', '[]', '{0}', '\ud800', '6008', '4003', 'WORLDBOSS',
      'REMOTECONFIG_RESPONSE', 'DATA_CHANGED_RESPONSE', 'ON_USER_LOGIN', [], [[1]], {}, { mine: [] }, deep]);
    const record = (...names) => Object.fromEntries(names.map((name) => [name, odd()]));
    const body = () => ({ ...record('Data', 'AllKey', 'msg', 'type', 'uid1', 'error'), DataVersion: pick([odd(), 1e6]) });
    const value = () => pick([odd, body, () => ({ ...record('Name', 'Status', 'Error'), Body: body() })])();
    const events = ['msgAsync', 'msgAsync', 'newflash', 'global-chat', 'set-country', 'friend', 'reconnecting', 'x'];
    for (let sent = 0; sent < 10000; ++sent) server.sessions.pushAll(pick(events), value(), value(), value());
  )");
  app.world.Frames(5);
  EXPECT_TRUE(PembrinIO::IsLogined());
  EXPECT_EQ(app.store.GetInt("mine"), 7);
  EXPECT_EQ(complaints.text.find("a socket's handler"), std::string::npos);
}

}  // namespace
}  // namespace ZD
