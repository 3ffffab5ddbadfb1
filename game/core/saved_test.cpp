/*
 * Checks that values the game can't read neither stop it nor vanish with the next save. One test
 * runs a small record through Get and Set and looks at the spare key. The other two play a first
 * day to collect a save, damage its values, start a fresh app on the result and let a minute pass.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "game/app/test_online.h"
#include "game/core/saved_record.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/rewards/package.h"

namespace ZD {
namespace {

using engine::Data;

// The default of 8 differs from the 3 in the cases, so a spins that was not read can't pass for
// one that was.
struct Wheel {
  int spins = 8, prize = 0;
  void Fields(engine::FieldList& f) { f("spins", spins)("prize", prize); }
};

// A null member counts as nothing to lose, so it leaves no spare copy. The cut text fails to parse
// and the lone object is no list: both read as empty, which counts as 0 spins here.
TEST(SavedRecord, WhatItCannotTakeUpOutlivesItsNextSaving) {
  const struct {
    const char* text;
    int spins;
    bool isKept;
  } CASES[] = {
      {R"([{"prize":1, "spins":3}])", 3, false},
      {R"([{"spins":3,"gone":null}])", 3, false},
      {R"([{"spins":3,"later":{"jackpots":2}}])", 3, true},
      {R"([{"spins":3,"prize":"a pony"}])", 3, true},
      {R"([{"spins":3,"pri)", 0, true},
      {R"({"spins":3})", 0, true},
      {"null", 0, false},
  };
  const SavedRecord<std::vector<Wheel>> wheels("WHEELS");
  for (const auto& c : CASES) {
    engine::World world;
    engine::Complaints complaints;
    engine::Store::Current().Set("WHEELS", c.text);
    const std::vector<Wheel> read = wheels.Get();
    wheels.Set(read);
    EXPECT_EQ(read.empty() ? 0 : read[0].spins, c.spins) << c.text;
    EXPECT_EQ(engine::Store::Current().GetText(wheels.SpareKey()), c.isKept ? c.text : "");
  }
}

// All that the store holds after a first day, but for what takes tests straight home.
Data::Members PlayedSave() {
  // The keys that a test app sets up by itself are taken first, so that they can be left out
  // below.
  const std::vector<std::string> preset = TestApp().store.Keys();
  OnlineApp app;
  Package::FromText(
      "{Gold:900}{Cash:250}{Blueprint:9}{Weapon Rare:1}{TANK_575:1}{TANK_575_Skin_1:1}{Reviral:2}{EXP:500}"
      "{Trevane:1}{Medal:3}{ADN_Captain_Pack:2}{lucky_chest_key:1}{X2_30:1}")
      .Receive(PlacementLog::Mail);
  SoundManager::SettingMusic(0.5f);
  app.Skip(engine::TimeSpan(0, 1, 0));
  Data::Members save;
  for (const std::string& key : app.store.Keys())
    if (!std::ranges::count(preset, key)) save.emplace_back(key, *app.store.Find(key));
  return save;
}

// A text that can't be what a feature wrote; none for one that can, such as a name.
Data Spoil(const Data& value, bool isCut) {
  // A value that is no text can't be cut, so the cut pass leaves it as it was.
  if (!value.IsText()) return isCut ? Data() : Data("rubbish");
  const std::string& text = value.AsText();
  if (!text.starts_with('{') && !text.starts_with('[')) return isCut ? Data() : Data(7);
  return isCut ? text.substr(0, text.size() - 1) : "rubbish";
}

TEST(Save, WithEveryValueSpoiledTheGameStartsAndLosesNoneOfThem) {
  const Data::Members played = PlayedSave();
  for (bool isCut : {false, true}) {
    Data::Members spoiled, save;
    for (const auto& [key, value] : played) {
      const Data bad = Spoil(value, isCut);
      if (!bad.IsNull()) spoiled.emplace_back(key, bad);
      save.emplace_back(key, bad.IsNull() ? value : bad);
    }
    engine::Complaints complaints;
    OnlineApp app({.save = save});
    app.Skip(engine::TimeSpan(0, 1, 0));
    EXPECT_TRUE(app.player.Shows("Play"));
    for (const auto& [key, bad] : spoiled) {
      if (key == "PREF_CAP_ALL_INFO_NEW_KEY") continue;        // made anew from the captains, and never read
      if (key == "EQUIPMENT_WEARING_INFO_NEW_2023") continue;  // made anew from the worn pieces, and never read
      // Either the bad value still stands under its key, or a copy went to the spare key before
      // something wrote over it.
      const Data *now = app.store.Find(key), *spare = app.store.Find(SavedKey(key).SpareKey());
      EXPECT_TRUE((now && *now == bad) || (spare && *spare == bad)) << key << " is written over: read it by Saved<T>";
    }
  }
}

TEST(Save, WithEveryValueEmptiedOrHugeTheGameStarts) {
  engine::ExpectComplaint("can't be read: it is kept as");
  const Data::Members played = PlayedSave();
  for (const Data& number : {Data(""), Data(-1), Data(INT32_MAX), Data(INT64_MAX)}) {
    Data::Members save;
    // In all four rounds text becomes empty, while the other values take the round's own: an empty
    // text, -1 or the largest 32-bit or 64-bit integer.
    for (const auto& [key, value] : played) save.emplace_back(key, value.IsText() ? Data("") : number);
    SCOPED_TRACE(ToJson(number));
    OnlineApp app({.save = save});
    app.Skip(engine::TimeSpan(0, 1, 0));
    EXPECT_TRUE(app.player.Shows("Play"));
  }
}

}  // namespace
}  // namespace ZD
