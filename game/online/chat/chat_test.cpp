/*
 * Plays the chat through the whole app against a scripted server, where a second player, ada, does
 * the talking. The fixture's helpers run server scripts, tap widgets and let frames pass; most
 * checks then compare Said, a short transcript of the log, with the expected lines. The filter and
 * text rules are tested first, without the fixture.
 */
#include <gtest/gtest.h>

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/scroll.h"
#include "engine/ui/text_input.h"
#include "game/app/test_online.h"
#include "game/data/config/remote_config.h"
#include "game/online/chat/chat_log.h"
#include "game/online/chat/chat_manager.h"
#include "game/online/chat/data_emoji.h"
#include "game/online/player_text.h"

namespace ZD {
namespace {

TEST(ChatTexts, TheFilterMasksWhatItShouldAndNoMore) {
  TestApp app;
  app.GoHome();
  // Several cases are near misses that must stay whole: a bad word inside a longer one, a dot
  // followed by more letters than a domain, and a row of three capitals.
  const std::pair<const char*, const char*> CASES[] = {
      {"Oh Shit!", "Oh ****!"},
      {"a classic from Scunthorpe", "a classic from Scunthorpe"},
      {"你是傻逼吗", "你是**吗"},
      {"ну ХУЙ там", "ну *** там"},
      {"see cheats.com/gold now", "see *************** now"},
      {"wait.come back v1.2", "wait.come back v1.2"},
      {"HELLO, PVP anyone?!?!?!", "hello, PVP anyone?!?"},
  };
  for (const auto& [written, shown] : CASES)
    EXPECT_EQ(ProfanityFilter::ReplaceAll(written, ProfanityFilter::All), shown);
  // Digits do not extend a word, letters do.
  EXPECT_TRUE(ProfanityFilter::ContainsBadWord("shit99"));
  EXPECT_FALSE(ProfanityFilter::ContainsBadWord("ASSISTANT"));

  // The line break becomes a space, the direction mark goes, the broken byte becomes U+FFFD and
  // the ends are trimmed.
  EXPECT_EQ(PlayerText::Line(" a\n\u202eb\xff "), "a b\ufffd");
  EXPECT_TRUE(Tables::dataEmoji->IsAnyCharacterRightToLeft("abc ש"));
}

struct Chat : testing::Test, OnlineApp {
  // No pause on the server, so ada can send several lines in a row.
  Chat() : OnlineApp({.settings = R"({ "chat": { "secondsBetweenLines": 0 } })"}) {
    server.Run(R"(
      kept.ada = await server.player();
      kept.say = (msg, Chanel = 'global-chat') =>
        kept.ada.emit('chat', { Name: '7003', Chanel, Body: JSON.stringify({ msg, type: 0 }) }))");
    // The condition never holds, so this simply lets the time pass.
    Wait(1, [] { return false; });
  }
  void Do(const std::string& script) {
    server.Run(script);
    world.Frames(3);
  }
  void Tap(const char* widget) {
    player.Tap(widget);
    // Long enough for the panel's slide of half a second at 60 frames a second.
    world.Frames(40);
  }
  void Send(const std::string& text) {
    player.Type("Talk/Input", text);
    Tap("Talk/Send");
  }
  const auto& Lines() { return player.Find("Talk/Lines").Need<ChatLog>().Lines(); }
  // Writes "+" for a line that continues its sender's row, else who spoke: " other:one+two" is two
  // lines from one sender.
  std::string Said() {
    std::string all;
    for (const auto& line : Lines())
      all += (line->continueChat ? "+" : line->me ? " me:" : " other:") + line->ShownText();
    return all;
  }
};

TEST_F(Chat, AProfileTakesThePanelsPlaceUntilItIsClosed) {
  Tap("Handle");
  // Ada has said nothing here, so there is no face to tap and the bubble is opened directly.
  ChatManager::Instance->ShowOption(server.Run("return kept.ada.id").AsText(), {});
  world.Frames(3);
  Tap("Profile");
  EXPECT_TRUE(player.Shows("AddFriend"));
  Tap("Profile/Panel/Close");
  Send("back again");
  EXPECT_EQ(Said(), " me:back again");
  EXPECT_TRUE(player.Find("Talk/Input").Need<engine::TextInput>().IsEditing()) << "the next line needs no click";
  player.Back();
  world.Frames(40);
  EXPECT_FALSE(player.Shows("Talk/Lines"));
}

TEST_F(Chat, TwoPlayersTalkInTwoRooms) {
  // Said before the panel opens, so these lines can only come from the histories.
  Do("await kept.say('one'); await kept.say('two'); await kept.say('home', 'country-UN')");
  Tap("Handle");
  // The blank line starts no pause, so the next one goes out at once; the third falls within the
  // pause that the second began.
  Send("   ");
  Send("oh shit");
  Send("too soon");
  EXPECT_EQ(player.Find("Talk/Send").Need<engine::Image>().look, engine::ELook::Grey) << "it waits in the field";
  // 180 frames outlast the pause of 3 seconds.
  world.Frames(180);
  Tap("ShowStickers");
  Tap("Sticker3");
  EXPECT_EQ(Said(), " other:one+two me:oh ****+3");

  Do("await kept.say('again', 'country-UN')");
  EXPECT_TRUE(player.Shows("Country/Dot/Badge"));
  Tap("Rooms/Country");
  EXPECT_FALSE(player.Shows("Country/Dot/Badge"));
  EXPECT_TRUE(player.Find("Talk/Input").Need<engine::TextInput>().IsEditing());
  world.Frames(180);
  // One letter over the limit: 250 arrive.
  Send(std::string(251, 'a'));
  EXPECT_EQ(Said(), " other:home+again me:" + std::string(250, 'a'));

  Tap("MessageMe/Head/Face");
  // The first press closes only the bubble, the second the panel.
  for (const char* shown : {"Option/Bubble", "Talk/Lines"}) {
    EXPECT_TRUE(player.Shows(shown));
    player.Back();
    world.Frames(40);
    EXPECT_FALSE(player.Shows(shown));
  }
}

TEST_F(Chat, AHiddenPanelMissesNothing) {
  // Opened and closed again, the panel is hidden but still subscribed. "one" lights the dot and
  // ends the subscription, so "two" can only come from the history read at the next opening.
  Tap("Handle");
  Tap("Handle");
  Do("await kept.say('one')");
  Do("await kept.say('two')");
  EXPECT_TRUE(player.Shows("Handle/Dot/Badge"));
  Tap("Handle");
  EXPECT_EQ(Said(), " other:one+two");

  Tap("Handle");
  // The connection is lost behind a hidden panel. "back" appears only if the next opening has
  // subscribed again.
  SetServerDown(true);
  SetServerDown(false);
  world.Frames(40);
  Tap("Handle");
  Send("back");
  EXPECT_EQ(Said(), " other:one+two me:back");
  SetServerDown(true);
  EXPECT_FALSE(player.Shows("Talk/Lines"));
  EXPECT_EQ(player.Text("Toast"), engine::Translate("lb_check_network")) << "it says why it has gone";
}

TEST_F(Chat, ALineThatComesWhileThePanelOpensEndsNoSubscription) {
  // Wraps the route's handler for one call, so that a live line comes before the answer. "early"
  // is not in the history and goes when the queue is replaced; "late" shows that the subscription
  // has survived.
  Do(R"(const route = server.routes.get('chat 7002'), { handle } = route;
    route.handle = (...request) => {
      server.io.to('global-chat').emit('global-chat', JSON.stringify({ id: 'ADA', msg: 'early' }));
      return (route.handle = handle)(...request);
    })");
  Tap("Handle");
  Do("await kept.say('late')");
  EXPECT_EQ(Said(), " other:late");
}

TEST_F(Chat, HostileLinesAreOnlyShownAndOldOnesGo) {
  Tap("Handle");
  for (int i = 0; i < 50; ++i) Messages::EVENT_CHAT_GLOBAL.Send({.id = "ADA", .msg = std::to_string(i)});
  const std::string huge(1'000'000, 'W');
  for (const DataChat& line : {DataChat{"EVE", huge, "http://spy|../x", huge},
                               {"EVE", "", "", "abc", STICKER},
                               {"EVE", "", "", "99", STICKER},
                               {"EVE", "", "", "", 7}})
    Messages::EVENT_CHAT_GLOBAL.Send(line);
  world.Frames(2);
  // 54 lines came and the log holds 50, so 0 to 3 are gone and "4" leads. It gets a head although
  // its sender also wrote the line before, which is no longer there. The huge line was number 50
  // and now stands at 46.
  ASSERT_EQ(Lines().size(), 50);
  EXPECT_EQ(Lines().front()->dataChat.msg, "4");
  EXPECT_FALSE(Lines().front()->continueChat);
  EXPECT_LT(Lines()[46]->height, 700);
  EXPECT_EQ(player.Find("Talk/Lines").Need<engine::Scroll>().Part().y, 1);
}

TEST_F(Chat, ABubbleIsAsWideAsItsText) {
  Tap("Handle");
  Send("Who drives with me to the 13 5");  // 13 goes down to the 5
  const auto& text = player.Find("Bubble/Text").Need<engine::Label>();
  // The bubble is cut by whole units, so less than 1 may be left over.
  EXPECT_NEAR(text.GetRect().Width(), text.Layout().Size().x, 1);
}

TEST_F(Chat, ALineIsTranslatedAndComesBack) {
  // The first answer holds no translation, so the first tap leaves "Hallo". The second tap brings
  // "Hello", and the third turns back without asking, which makes two requests.
  Do("server.page('/translate_a/single', () => (kept.asked = (kept.asked ?? 0) + 1) === 1 ? {} : [[['Hello']]]);"
     "server.settings.remote.TRANSLATE_HOST = server.address; await kept.say('Hallo')");
  PembrinRemoteConfig::FetchData(true);
  ASSERT_TRUE(Wait(60, [] { return !PembrinRemoteConfig::GetStringConfig("TRANSLATE_HOST", "").empty(); }));
  Tap("Handle");
  for (const char* shown : {"Hallo", "Hello", "Hallo"}) {
    player.Tap("Bubble/Translate");
    ASSERT_TRUE(Wait(5, [&] { return !player.Shows("WaitingCanvas"); }));
    world.Frames(2);
    EXPECT_EQ(player.Text("Bubble/Text"), shown);
  }
  EXPECT_EQ(server.Run("return kept.asked").AsInt(), 2);
}

}  // namespace
}  // namespace ZD
