/*
 * Plays the mailbox, the gift codes and the update gift by tapping named widgets, while scripts
 * run on the server change its settings or lose one of its answers. The fixture notes the player's
 * coins and cash at the start, so the tests check what was added rather than fixed sums. Frames
 * run after the taps and logins, because answers and windows need some before the next widget can
 * be looked up.
 */
#include <gtest/gtest.h>

#include "engine/language/language.h"
#include "game/app/test_online.h"
#include "game/core/game_manager.h"
#include "game/home/mail/ui_mail_detail_popup.h"
#include "game/online/mail/mail_controller.h"
#include "game/profile/player.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

using engine::Translate;

// The tests lean on these details: the unknown item yields no gift, the link is not a web page,
// and the words hold placeholders that a plain mail must leave alone. The mail that ends sooner is
// the first in the box and holds the 500 Gold.
constexpr const char* SETTINGS = R"({
  mail: {
    letters: { parcel: { title: 'A <b>parcel', content: '{0} {1}', link: 'file:///etc/passwd' } },
    toAll: {
      late: { letter: 'parcel', gifts: { Cash: 7, 'No such thing': 1 }, until: '2026-04-01' },
      soon: { letter: 'parcel', gifts: { Gold: 500 }, until: '2026-03-04T13:00:00Z' } } },
  giftCodes: { codes: { SPRING: { rewards: { Gold: 300 } } } } })";

struct Mail : testing::Test, OnlineApp {
  Mail() : OnlineApp({.settings = SETTINGS}) {}
  // Read after the OnlineApp base has been built, so the player exists by then.
  const int coins = Player::Instance->Coin(), cash = Player::Instance->Cash();

  static MailController& Box() { return MailController::Current(); }
  void Tap(std::initializer_list<std::string_view> widgets) {
    for (std::string_view widget : widgets) {
      player.Tap(widget);
      world.Frames(30);
    }
  }
  // The rows are copies of one template and share its name, so the first is renamed to make it a
  // target for Tap.
  void OpenFirst(std::initializer_list<std::string_view> way = {"Menu", "Mailbox"}) {
    Tap(way);
    player.Find("Mails/Content").Children().front()->SetName("First");
    Tap({"First"});
  }
  // An empty change simply logs in again, which must not bring any gift a second time.
  void LogInAgain(const std::string& change) {
    server.Run(change);
    SetServerDown(true);
    SetServerDown(false);
    world.Frames(60);
  }
  // The server does what is asked, and the game gets an answer with nothing in it.
  void LoseNextAnswer(const std::string& route) {
    // The wrapper puts the old handler back before it calls it, so just one request loses its
    // answer. The comma then drops the result and answers null.
    server.Run("const route = server.routes.get('" + route + R"('), { handle } = route;
      route.handle = (...request) => ((route.handle = handle)(...request), null))");
  }
  std::string Notice() { return player.Text("DialogBehaviour/Popup/Panel/Text"); }
};

TEST_F(Mail, ComesWithTheLoginAndIsReadClaimedAndDeleted) {
  EXPECT_TRUE(Box().ActiveNoti());
  OpenFirst();
  EXPECT_EQ(player.Text("Words"), "{0} {1}");
  EXPECT_FALSE(player.Shows("Letter/Panel/Link")) << "it leads to no web page";
  EXPECT_FALSE(player.Shows("Buttons/Delete"));
  Tap({"Buttons/Claim"});
  EXPECT_EQ(Player::Instance->Coin(), coins + 500);
  world.Frames(60);
  player.Back();
  world.Frames(30);
  Tap({"Buttons/Delete", "ClaimAll"});
  // The deleted mail is gone, while the one that was claimed stays in the list until it is deleted
  // too.
  EXPECT_EQ(Box().DataMailSystem().size(), 1);
  EXPECT_EQ(Player::Instance->Cash(), cash + 7);
  EXPECT_FALSE(Box().ActiveNoti());
  world.Frames(60);
  player.Back();
  world.Frames(30);
  Tap({"ClaimAll"});
  EXPECT_EQ(Notice(), Translate("lb_already_received_reward"));
  GameManager::Instance->HideDialog();
  world.Frames(30);
  Tap({"DeleteAll"});
  player.Find("DialogBehaviour/Popup/Panel/Buttons").Children().back()->SetName("Yes");
  Tap({"Yes"});
  EXPECT_TRUE(player.Shows("NoMail") && !player.Shows("ClaimAll"));
}

TEST_F(Mail, AClaimWhoseAnswerWasLostIsPaidAtTheNextTry) {
  OpenFirst();
  LoseNextAnswer("POST /api/mailUser/markAsCollected");
  Tap({"Buttons/Claim"});
  EXPECT_EQ(Notice(), Translate("lb_check_network"));
  GameManager::Instance->HideDialog();
  world.Frames(30);
  // This callback counts the gifts and pays nothing out: the 500 Gold of the lost claim and the 7
  // Cash of the other mail make two.
  Box().ClaimAllRewardMail([](const PackageList& gifts) { EXPECT_EQ(gifts.size(), 2); }, {});
  world.Frames(30);
  // The letter still offers its claim after the failure, but the server has no more gifts for it.
  Tap({"Buttons/Claim"});
  EXPECT_EQ(Notice(), Translate("lb_already_received_reward"));
  EXPECT_EQ(Player::Instance->Coin(), coins) << "the letter pays nothing by itself";
}

TEST_F(Mail, GiftsWhoseAnswersWereLostComeOnceWithTheNextLogin) {
  LoseNextAnswer("POST /api/mailUser/markAllAsCollected");
  Box().ClaimAllRewardMail({}, {});
  world.Frames(30);
  LoseNextAnswer("msg CLAIM_GIFTCODE_REQUEST");
  Tap({"Menu", "GiftCode"});
  player.Type("Input", "SPRING");
  Tap({"Submit"});
  LoseNextAnswer("POST /api/mailUser/checkUpdateVersion");
  LogInAgain("server.settings.versions.newest = 101517; server.db.run('UPDATE versions SET settled = 101516')");
  EXPECT_EQ(Player::Instance->Coin(), coins);
  // The first login brings everything that was lost, 800 coins and 57 cash, and the next two must
  // leave both sums as they are.
  for (int login = 0; login < 3; ++login) {
    LogInAgain("");
    EXPECT_EQ(Player::Instance->Coin(), coins + 500 + 300);
    EXPECT_EQ(Player::Instance->Cash(), cash + 7 + 50);
    world.Frames(60 * 12);  // until it is uploaded
  }
  EXPECT_EQ(server.Run("return server.db.all('SELECT * FROM gifts').length").AsInt(), 0);
}

TEST_F(Mail, OneThatEndsWhileItIsOpenCloses) {
  OpenFirst({"LetterBox/Picture"});
  // The skip takes the open mail past its end, so the mailbox behind it fetches the list again and
  // closes the letter that is no longer in it.
  Skip(engine::TimeSpan(0, 1, 1));
  world.Frames(30);
  EXPECT_EQ(Notice(), Translate("lb_mail_expire"));
  EXPECT_FALSE(FindOpen<UIMailDetailPopup>());
  EXPECT_EQ(Box().DataMailSystem().size(), 1);
}

TEST_F(Mail, AGiftCodeGivesOnce) {
  const auto redeem = [&](const char* code) {
    player.Type("Input", code);
    Tap({"Submit"});
  };
  Tap({"Menu", "GiftCode"});
  redeem("   ");
  EXPECT_EQ(player.Text("Alert"), Translate("txt_error_gc_invalid"));
  // Case and outer spaces don't matter, so this is the same code as the SPRING that is refused
  // below.
  redeem(" spring ");
  world.Frames(60);
  player.Back();
  world.Frames(30);
  Tap({"GiftCode"});
  redeem("SPRING");
  EXPECT_EQ(player.Text("Alert"), Translate("txt_error_gc_already_claimed"));
  EXPECT_EQ(Player::Instance->Coin(), coins + 300);
}

TEST_F(Mail, AnUpdateGivesItsGiftOnceAndANewerOneShowsItsButton) {
  // The button needs a newest version above the game's own: 101517 shows none and 101518 does. The
  // gift is for having moved on from the settled version, and comes once over both logins.
  LogInAgain("server.settings.versions.newest = 101517; server.db.run('UPDATE versions SET settled = 101516')");
  EXPECT_FALSE(player.Shows("Update"));
  LogInAgain("server.settings.versions.newest = 101518");
  EXPECT_EQ(Player::Instance->Cash(), cash + 50);
  player.Back();
  world.Frames(30);
  Tap({"Update"});
  EXPECT_EQ(Notice(), Translate("lb_recommend_update"));
}

}  // namespace
}  // namespace ZD
