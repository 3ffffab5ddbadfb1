// Every window, by its RegisteredWindow: nobody lists them here.
#include <gtest/gtest.h>

#include <map>
#include <ranges>

#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "game/app/test_app.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

// How well a label's text fits: 1 at its full size within its width, less as it shrinks or sticks out.
float FitOf(const engine::Label& label) {
  const engine::TextLayout& layout = label.Layout();
  // Without letters or width there is nothing to measure, and the lines below would read a missing
  // letter or divide by zero.
  if (layout.Letters().empty() || layout.Size().x <= 0) return 1;
  // The first letter's box against a full line: at size 40 and line height 1.2 a line is 48 high,
  // so a box of 36 gives 0.75. If the text is 250 wide in a label of 200, that gives 0.8, and the
  // smaller 0.75 counts.
  const float shrunk = layout.Letters()[0].box.Size().y / (label.style.size * label.style.lineHeight);
  return std::min(shrunk, label.GetRect().Width() / layout.Size().x);
}

// Measures each label against its own English text, so a place that is tight in English already
// asks less of the others: with an English fit of 0.9 they need 0.558. The world must be in
// English on entry, and is again on return.
void ExpectEveryLanguageToFit(engine::World& world) {
  constexpr float LEAST = 0.62f;  // of the English text's fit
  const std::vector<engine::Label*> labels = world.FindAll<engine::Label>();
  std::vector<std::pair<std::string, float>> english;
  // Filled before the first switch and in the order of labels, as the loop below pairs the two by
  // index.
  for (const engine::Label* label : labels) english.emplace_back(label->Text(), FitOf(*label));
  engine::Language& language = world.Part<engine::Language>();
  for (const engine::LanguageInfo& other : engine::Language::All() | std::views::reverse) {  // English comes last
    language.Set(other);
    for (size_t i = 0; i < labels.size(); ++i)
      EXPECT_FALSE(FitOf(*labels[i]) < LEAST * english[i].second)
          << other.code << ": \"" << labels[i]->Text() << "\" is too long for the place of \"" << english[i].first
          << '"';
  }
}

struct EveryWindow : testing::TestWithParam<std::string>, TestApp {
  void GoToBattle() {
    StartOptions::Current().SetLevel("1-1");
    StartGame();
    // Fatal assertions only leave this method, so the caller wraps it in ASSERT_NO_FATAL_FAILURE
    // to end the test too.
    ASSERT_TRUE(Wait(30, [] { return GameplayManager::IsRunning() && !GameManager::Instance->IsFading(); }));
  }
};

TEST_P(EveryWindow, OpensWithItsTextsAndIsLeftByTheBackKey) {
  // Names() takes the parameters from the same registry, so the name is found.
  const WindowType& type = *WindowType::Find(GetParam());
  ASSERT_TRUE(type.sample) << "its Show takes arguments: give its RegisteredWindow a sample";
  ASSERT_NO_FATAL_FAILURE(type.inBattle ? GoToBattle() : GoHome());
  type.sample();
  ASSERT_TRUE(Wait(2, [&] { return type.FindOpen(); })) << "its sample didn't open " << type.path;
  // Held as a Ref, since the window may be destroyed while the test still asks about it.
  const engine::Ref<UIBase> window = type.FindOpen();
  world.Frames(40);
  // Read before the languages are switched below, so it tells of the texts that opening the window
  // asked for.
  for (const std::string& key : world.Part<engine::Language>().MissingKeys()) ADD_FAILURE() << "no text for " << key;
  ExpectEveryLanguageToFit(world);
  // A screen isn't left by the back key, so the rest doesn't apply to it.
  if (window && window->IsScreen()) return;

  // A window that blocks the key has to go by its button; if that works, the loop below presses
  // nothing.
  if (type.blocksBackKey) player.Tap("Close");
  // Closing may either destroy the window or only switch it off.
  auto isGone = [&] { return !window || !window->object.IsActive(); };
  for (int presses = 0; presses < 10 && !isGone(); ++presses) {  // some hold the key off while they present
    player.Back();
    Wait(1, isGone);
  }
  EXPECT_TRUE(isGone());
}

struct EveryPage : testing::Test, TestApp {};

TEST_F(EveryPage, OfHomeHasRoomForEveryLanguage) {
  GoHome();
  for (const char* page : {"Shop", "Garage", "Talents", "Modes"}) {
    player.Tap(std::string("Tabs/") + page);
    world.Frames(40);
    ExpectEveryLanguageToFit(world);
  }
}

// What was filled before the change says the same as what is filled after it.
TEST_F(EveryPage, OfHomeAndTheMapSpeakAnotherLanguageAtOnce) {
  // Run twice: first to fill the pages in the old language, then to fill them anew in the new one.
  const auto visit = [this] {  // all pages, and the map last, which stays open
    for (const char* page : {"Shop", "Garage", "Talents", "Modes", "Battle"}) {
      player.Tap(std::string("Tabs/") + page);
      world.Frames(40);
    }
    player.Tap("Play");
    world.Frames(60);
  };
  const auto texts = [this] {
    // Several labels can share a path, so a plain map would lose some of them.
    std::multimap<std::string, std::string> all;
    for (const engine::Label* label : world.FindAll<engine::Label>()) all.emplace(label->object.Path(), label->Text());
    return all;
  };
  GoHome();
  visit();
  GameManager::Instance->SetLanguage("de");
  Messages::EVENT_CHANGE_LANGUAGE.Send();
  world.Frames(70);
  // Taken before home is opened again, so these are the labels filled earlier and changed by the
  // message alone.
  const auto kept = texts();
  GameManager::Instance->OpenHomeUI();
  world.Frames(200);
  visit();
  // A path that held several labels before is skipped, since it can't be told which of them to
  // compare; so is one that wasn't there.
  for (const auto& [place, text] : texts())
    if (const auto before = kept.find(place); kept.count(place) == 1) EXPECT_EQ(before->second, text) << place;
}

std::vector<std::string> Names() {
  std::vector<std::string> names;
  for (const WindowType* type : WindowType::All()) names.emplace_back(type->name);
  return names;
}

// The window's name is also the test's name, so it must be unique and made of letters, digits and
// underscores, as GoogleTest demands.
INSTANTIATE_TEST_SUITE_P(Windows, EveryWindow, testing::ValuesIn(Names()), [](const auto& one) { return one.param; });

}  // namespace
}  // namespace ZD
