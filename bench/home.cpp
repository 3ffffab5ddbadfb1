// What the home screen costs a frame, up to its triangles, with every place full of buttons, dots and times; and how
// long its windows take to open.
#include <benchmark/benchmark.h>

#include <cmath>
#include <list>

#include "bench/at_home.h"
#include "engine/core/world.h"
#include "engine/render/draw_list.h"
#include "engine/render/drawing.h"
#include "engine/render/window.h"
#include "engine/ui/driver.h"
#include "engine/ui/scroll.h"
#include "game/core/game_manager.h"
#include "game/data/data_system.h"
#include "game/data/tables/equipment.h"
#include "game/home/main_ui.h"
#include "game/online/chat/chat_log.h"
#include "game/online/friends/ui_popup_chat_friend.h"
#include "game/profile/player.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home_pages.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

// Starts the whole game in one world and measures it without sending the picture to the window:
// Frame runs the world and fills the list of triangles. Each benchmark builds a FullHome of its
// own, or a FullGarage, which adds the equipment. The entries are made before the game starts, in
// a list, whose elements never move. Members are destroyed in reverse order, so the world goes
// before the window, and the entries go last.
struct FullHome {
  std::list<HomeEntry> entries;
  engine::Window window{{"bench", 720, 1280, true}};
  engine::World world;
  engine::DrawList triangles;

  FullHome() {
    using enum EHomePlace;
    // Together 33 entries; isWaiting is true for each of them, and the time they show stays the
    // same.
    for (auto [place, count] :
         {std::pair{Offers, 10}, {Activities, 10}, {Header, 3}, {LeftOfPlay, 2}, {RightOfPlay, 2}, {Menu, 6}})
      for (int order = 0; order < count; ++order)
        entries.emplace_back(HomeEntryInfo{.name = "Entry",
                                           .place = place,
                                           .order = order,
                                           .icon = "ads/wheel",
                                           .title = "title_menu",
                                           .isWaiting = [] { return true; },
                                           .timeLeft = [] { return std::string("12:34"); }});
    StartAtHome(world);
    window.Draw(world);  // makes the pictures
  }

  void Frame() {
    world.Frame(1.0 / 60);
    world.Part<engine::Drawing>().Draw(triangles);
  }
};

void HomeFrame(benchmark::State& state) {
  FullHome home;
  int frame = 0;
  for (auto _ : state) {
    // With argument 1 the page changes every 20 frames: frame 20 turns to the equipment, frame 40
    // back to the battle. With 0 the count doesn't even advance.
    if (state.range(0) && ++frame % 20 == 0)
      MainUI::Instance->BottomBarTabChanged(frame % 40 ? HomePage::EQUIPMENT : HomePage::BATTLE);
    home.Frame();
  }
  state.counters["batches"] = static_cast<double>(home.triangles.batches.size());
}
BENCHMARK(HomeFrame)->ArgName("turns pages")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

// From the call to its triangles.
void OpenWindow(benchmark::State& state, const char* name) {
  FullHome home;
  const WindowType& type = *WindowType::Find(name);
  for (auto _ : state) {
    type.sample();
    home.Frame();
    // Closing isn't timed, and the 30 frames give the window time to leave before it is opened
    // again.
    state.PauseTiming();
    type.FindOpen()->Hide();
    home.world.Frames(30);
    state.ResumeTiming();
  }
}
BENCHMARK_CAPTURE(OpenWindow, menu, "UIExpandMenuPopup")->Iterations(50)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenWindow, settings, "UISettingsPopup")->Iterations(50)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenWindow, map, "UIProgressionMap")->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenWindow, level, "UILevelMap")->Iterations(50)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenWindow, languages, "UIChangeLanguagePopup")->Iterations(50)->Unit(benchmark::kMillisecond);

// Up to the first frame in the next language: its texts are read, and all labels that show are laid out anew.
void ChangeLanguage(benchmark::State& state) {
  FullHome home;
  const auto languages = engine::Language::All();
  // next starts at 1 and wraps around the list, so the iterations go through the languages in
  // turn.
  for (size_t next = 1; auto _ : state) {
    home.world.Part<engine::Language>().Set(languages[next++ % languages.size()]);
    home.Frame();
  }
}
BENCHMARK(ChangeLanguage)->Iterations(64)->Unit(benchmark::kMillisecond);

// A chat of 1,000 lines in three scripts, with stickers, at a line's height a frame.
void ScrollChat(benchmark::State& state) {
  const char* TEXTS[] = {"Hello!", "Has anybody found the treasure behind the sheep on the sixth level?",
                         "مرحبا! هل وصلت إلى المنطقة الثالثة بعد؟", "今日は一緒に郵便を届けに行きませんか？"};
  FullHome home;
  ChatLog& log = *Open<UIPopupChatFriend>(FriendUser{})->object.GetInChildren<ChatLog>();
  log.limit = 1000;
  // Two lines in a row share the number i / 2. Every fifth line is a sticker, numbered 0 to 7, so
  // TEXTS is asked only for 0 to 3, which is all it has.
  for (int i = 0; i < log.limit; ++i)
    log.Add({std::to_string(i / 2), "Ada", "ae1|fe1", i % 5 == 4 ? std::to_string(i % 8) : TEXTS[i % 5], i % 5 == 4});
  home.world.Frames(30);
  // Drawn to the window once the lines are in, so that making the pictures for them isn't timed.
  home.window.Draw(home.world);
  engine::Scroll& scroll = log.object.Need<engine::Scroll>();
  for (auto _ : state) {
    // Past the end, fmod takes the offset back to the top: with a range of 1,000, 960 + 60 gives
    // 20. The range must not be zero.
    scroll.SetOffset({0, std::fmod(scroll.Offset().y + 60, scroll.Range().y)});
    home.Frame();
  }
}
BENCHMARK(ScrollChat)->Unit(benchmark::kMillisecond);

struct FullGarage : FullHome {
  FullGarage() {
    Player& player = *Player::Instance;
    player.equipmentInventory.SaveOnceAfter([&] {
      for (int i = 0; i < 2000; ++i)
        player.ReceiveEquipment(EquipmentResource::GetEquipment(DataSystem::RandomEquipment()->id, true));
    });
    TurnTo(HomePage::EQUIPMENT);
  }

  // Runs 40 frames and draws to the window, so that the turn and the pictures it needs don't fall
  // into the timed part.
  void TurnTo(int page) {
    MainUI::Instance->BottomBarTabChanged(page);
    world.Frames(40);
    window.Draw(world);
  }
};

// The frame in which the page with 2,000 pieces comes into sight.
void OpenGarage(benchmark::State& state) {
  FullGarage home;
  for (auto _ : state) {
    state.PauseTiming();
    home.TurnTo(HomePage::BATTLE);
    state.ResumeTiming();
    // Only the call and a single frame are timed; the frames after it belong to the paused part of
    // the next round.
    MainUI::Instance->BottomBarTabChanged(HomePage::EQUIPMENT);
    home.Frame();
  }
}
BENCHMARK(OpenGarage)->Iterations(20)->Unit(benchmark::kMillisecond);

void ScrollGarage(benchmark::State& state) {
  FullGarage home;
  auto& scroll = engine::Driver().Find("Equipment/Pieces").Need<engine::Scroll>();
  for (auto _ : state) {
    scroll.SetOffset({0, std::fmod(scroll.Offset().y + 40, scroll.Range().y)});
    home.Frame();
  }
}
BENCHMARK(ScrollGarage)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ZD

BENCHMARK_MAIN();
