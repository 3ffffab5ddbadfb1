/*
 * Runs the game in a test app and taps widgets by name. One test follows the help popup from a
 * question to its links and the support mail, the other checks what declining the policy stores.
 */
#include <gtest/gtest.h>

#include "engine/language/language.h"
#include "game/app/test_app.h"
#include "game/services/help/contact.h"
#include "game/services/help/ui_faq_popup.h"
#include "game/services/test_services.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct HelpTest : testing::Test, TestApp {
  TestServices device;
  // Frames pass before the tap so that the widget is there, and after it so that its effect can be
  // checked.
  void Tap(const std::string& widget) {
    world.Frames(30);
    player.Tap(widget);
    world.Frames(2);
  }
};

TEST_F(HelpTest, ShowsAsMuchOfAnAnswerAsThereIs) {
  GoHome();
  UIFAQPopup& help = *Open<UIFAQPopup>();
  const DataFAQ first = Tables::faq->Data.at(0);
  Tap(first.KeyQuestion);
  EXPECT_EQ(player.Text("Answer1"), engine::Translate(first.KeyAnswer1));
  // Showing every entry makes the labels look up all their keys, so a missing translation shows up
  // in the next check.
  for (const DataFAQ& entry : Tables::faq->Data) help.ShowDataKey(entry);
  EXPECT_TRUE(world.Part<engine::Language>().MissingKeys().empty());

  // Only the second link is filled, to check that a gap doesn't shift the others: the button Link2
  // must open this address.
  help.ShowDataKey({.KeyQuestion = first.KeyQuestion, .KeyAnswer1 = first.KeyAnswer1, .Link2 = "https://a.example"});
  EXPECT_FALSE(player.Shows("Answer2") || player.Shows("Answer3") || player.Shows("Link1"));
  Tap("Link2");
  EXPECT_EQ(device.links, TestServices::Lines{"https://a.example"});
  Tap("ToQuestions");
  EXPECT_FALSE(player.Shows("Ways/Mail")) << "nobody reads it";
  Contact::ContactToEmail();
  EXPECT_TRUE(device.links.back().starts_with("mailto:"));
  // This is "ID: D: " as encoded in a link, the prefix of a player who isn't logged in.
  EXPECT_NE(device.links.back().find("ID%3A%20D%3A%20"), std::string::npos) << device.links.back();
}

TEST_F(HelpTest, ThePolicyIsAskedOnce) {
  // Without this mark the question is asked again. SAVE_POLICY reads true until "No" is tapped.
  store.Delete("POLICY_SHOW_CHECK");
  GoHome();
  EXPECT_TRUE(store.GetBool("SAVE_POLICY"));
  Tap("No");
  EXPECT_FALSE(store.GetBool("SAVE_POLICY"));
  EXPECT_TRUE(store.GetBool("POLICY_SHOW_CHECK"));
}

}  // namespace
}  // namespace ZD
