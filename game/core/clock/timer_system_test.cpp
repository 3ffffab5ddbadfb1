/*
 * Runs the game's clock through invented frames, logins, pauses and saved times, and checks what
 * it counts and which controllers it calls. The fixture first empties each controller's place,
 * then a test puts in spies that write to one shared list, so order can be compared as plain text.
 * Device time stands at ten seconds before midnight, and moves as the world is given frames. Most
 * tests go through Init, then Login, and only then let frames pass.
 */
#include "game/core/clock/timer_system.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/core/test_complaints.h"
#include "engine/core/world.h"
#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "game/core/clock/time_type.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/server_session.h"

namespace ZD {
namespace {

using engine::Date;
using engine::TimeSpan;

// Shared by the spies of a test, in the order they are called. It outlives the fixture, so the
// fixture's constructor has to empty it.
std::vector<std::string> calls;

// Loads and saves are logged with a prefix, a tick with the bare name. The server's time is noted
// at the moment of the call, which shows whether the clock had already moved on when this
// controller's turn came.
struct Spy : TimedController {
  explicit Spy(std::string name) : name(std::move(name)) {}
  void LoadData() override { calls.push_back("load " + name); }
  void SaveData() override { calls.push_back("save " + name); }
  void MinusTime(float seconds) override {
    calls.push_back(name);
    away += seconds;
    sawServer = TimerSystem::Instance->UTCNowServer();
  }
  void MinusTimeOnline(float seconds) override { played += seconds; }
  std::string name;
  float away = 0, played = 0;
  Date sawServer;
};

// Fails in both calls that the clock makes in a row over its controllers, to show that the others
// still get their turn.
struct Broken : TimedController {
  void SaveData() override { throw std::runtime_error("the disk is full"); }
  void MinusTime(float) override { throw std::runtime_error("no time"); }
};

// Twenty frames of one second from here reach 00:00:10 on 1 April, and so cross exactly one
// midnight.
const Date EVENING(2026, 3, 31, 23, 59, 50);

class TimerSystemTest : public testing::Test {
 protected:
  // Without the real features, which need a player.
  TimerSystemTest() {
    calls.clear();
    for (std::string_view name : TimedType::Names()) TimedControllers::Current().Put(name, nullptr);
  }
  // The reference stays good after the move, since only the pointer changes hands. The controllers
  // own the spy from then on.
  Spy& Add(const char* name) {
    auto spy = std::make_unique<Spy>(name);
    Spy& added = *spy;
    TimedControllers::Current().Put(name, std::move(spy));
    return added;
  }
  void Login(Date server) {
    ServerSession::Current().IsLogined = ServerSession::Current().IsLoadDataSuccess = true;
    clock.LoadUTCTimeServer(server);
  }
  engine::World world;
  // Declared before the clock, so that the device's time is already set when the component is
  // created.
  engine::ClockSetTo device{EVENING};
  TimerSystem& clock = world.Create("clock").Add<TimerSystem>();
  engine::Store& store = engine::Store::Current();
};

// One long frame of 2.5 seconds gives one tick, not two: each controller that works is logged
// once. The rest is carried into later frames, one tick in each. The broken controller between the
// two first spies must cost only a complaint.
TEST_F(TimerSystemTest, CountsOnceASecondInItsOrderWhoeverFails) {
  engine::ExpectComplaint("no time");
  engine::ExpectComplaint("the disk is full");
  Spy& daily = Add("DailyLoginController");
  TimedControllers::Current().Put("WeeklyPackController", std::make_unique<Broken>());
  Spy& offline = Add("TimeRewardsOnlineControllerServer");
  Add("Quest7DaysController");
  TimedControllers::Current().Put("LuckyWheelController", std::make_unique<Broken>());
  clock.Init();
  Login(EVENING);
  calls.clear();
  engine::SetTimeScale(0);  // a paused battle
  world.Frame(2.5);
  EXPECT_EQ(calls, (std::vector<std::string>{"DailyLoginController", "TimeRewardsOnlineControllerServer",
                                             "Quest7DaysController"}));
  // The first spy still sees the old second and the next one the new, so the server's time moves
  // on between their turns. A change to the order of the controllers has to keep each on its side
  // of that step.
  EXPECT_EQ(daily.sawServer, EVENING);
  EXPECT_EQ(offline.sawServer, EVENING + TimeSpan::FromSeconds(1));
  // 2.5 and twice 0.01 make 2.52 seconds: two whole ones are counted, and the third still lacks
  // 0.48.
  world.Frames(2, 0.01);  // the second second of the long frame, and none yet of the third
  EXPECT_EQ(clock.TotalTimeSecond(), 2);

  calls.clear();
  clock.SaveData();
  EXPECT_EQ(calls.front(), "save TimeRewardsOnlineControllerServer");
}

// Losing the focus before Init must not write the present time over the saved one. If it did, the
// time since the last login would come out as nothing instead of two hours. Quitting without a
// login must not call the controllers either, or they would save a state they never loaded.
TEST_F(TimerSystemTest, NothingIsSavedThatHasNotLoaded) {
  Add("LuckyWheelController");
  store.Set("PREF_NEW_LAST_TIME_UTC", (EVENING - TimeSpan(0, 2, 0)).UnixSeconds());
  clock.OnFocus(false);  // while the game starts
  clock.Init();
  EXPECT_EQ(clock.totalTimeFromLastLogin.Hours(), 2);
  clock.OnQuit();  // without a login
  EXPECT_TRUE(calls.empty());
}

TEST_F(TimerSystemTest, TheSeasonalEventIsSavedWhileItsExchangeIsOpen) {
  struct Season : ExchangeEvent {
    ETimeType GetState() const override { return ETimeType::WAITING; }
    ETimeType GetStateExchangeRewards() const override { return exchange; }
    void SaveData() override { ++saves; }
    ETimeType exchange = ETimeType::CLOSE;
    int saves = 0;
  };
  // Only an empty place is there so far, and it reads as CLOSE.
  EXPECT_EQ(TimerSystem::GetStateEventGenerality(), ETimeType::CLOSE);
  TimedControllers::Current().Put("EventGeneraityContext", std::make_unique<Season>());
  Season& season = TimedControllers::Get<Season>("EventGeneraityContext");
  clock.Init();
  Login(EVENING);
  EXPECT_EQ(TimerSystem::GetStateEventGenerality(), ETimeType::WAITING);
  // The event itself is WAITING both times, so only the exchange decides: closed, this call saves
  // nothing; open, the next one makes the single save.
  clock.SaveData();
  season.exchange = ETimeType::OPEN;
  clock.SaveData();
  EXPECT_EQ(season.saves, 1);
}

// Before the pause one frame of a second is played. The 90.4 seconds away are then told at once on
// return: the controller's sum becomes 1 + 90.4 = 91.4, the clock's whole seconds grow by 91, and
// the time played online stays at 1.
TEST_F(TimerSystemTest, TimeInTheBackgroundCountsAtOnce) {
  Spy& rewards = Add("OnlineTimeRewardController");
  clock.Init();
  Login(EVENING);
  world.Frame(1);
  float told = 0;
  clock.OnChangeTimeFocusGame.Add(&world, std::function<void(float)>([&](float seconds) { told = seconds; }));
  const int64_t before = clock.TotalTimeSecond();
  world.Pause(true);
  world.Frame(90.4);
  EXPECT_EQ(clock.TotalTimeSecond(), before);
  world.Pause(false);
  EXPECT_NEAR(told, 90.4, 0.001);
  EXPECT_EQ(clock.TotalTimeSecond(), before + 91);
  EXPECT_NEAR(rewards.away, 91.4, 0.001);
  EXPECT_EQ(rewards.played, 1);
  // These 3 seconds aren't counted, because the game still holds as being in the background until
  // this frame ends.
  world.Frame(3);  // the frame that comes back
  EXPECT_EQ(clock.TotalTimeSecond(), before + 91);
  world.Frame(1);
  EXPECT_EQ(clock.TotalTimeSecond(), before + 92);
  // No pause was reported here, yet the hour must count in full within the one frame and not
  // second by second.
  world.Frame(3600);  // the device sleeps with the game in front
  EXPECT_EQ(clock.TotalTimeSecond(), before + 92 + 3600);
}

// With nothing saved, the device's day counts as new but no time as passed, while a first login
// doesn't make a new day for the server.
TEST_F(TimerSystemTest, ANewDayBeginsWhileTheGameRuns) {
  clock.Init();
  EXPECT_TRUE(clock.IsNewDays);
  EXPECT_EQ(clock.totalTimeFromLastLogin.Ticks(), 0);
  Login(EVENING);
  EXPECT_FALSE(clock.IsNewDayServer);
  int days = 0, serverDays = 0;
  clock.OnChangeDays.Add(&world, std::function<void()>([&] { ++days; }));
  clock.OnChangeDays_Server.Add(&world, std::function<void()>([&] { ++serverDays; }));
  world.Frames(20, 1);
  EXPECT_EQ(days, 1);
  EXPECT_EQ(serverDays, 1);
  EXPECT_EQ(clock.NextDayServer, Date(2026, 4, 2));

  clock.SaveData();
  // The save was made at 00:00:10 on 1 April, so exactly 86400 seconds lie between it and this
  // login.
  Login(Date(2026, 4, 2, 0, 0, 10));  // a day later
  EXPECT_TRUE(clock.IsNewDayServer);
  EXPECT_NEAR(clock.TotalTimeOffline_Server, 86400, 1);
}

TEST_F(TimerSystemTest, ASavedTimeThatCannotBeCountsAsNone) {
  engine::ExpectComplaint("_UTC can't be read");
  struct {
    engine::Data last, next;
    double away;
    bool isNewDay;
  } const CASES[] = {
      {int64_t{1774915190}, int64_t{1775001600}, 3600 * 22.0 + 59 * 60, false},
      {"yesterday", "never", 0, true},
      {int64_t{9'000'000'000'000'000'000}, int64_t{-5}, 0, true},  // ahead of now
  };
  for (const auto& c : CASES) {
    store.Set("PREF_NEW_LAST_TIME_UTC", c.last);
    store.Set("PREF_NEW_NEXT_DAY_UTC", c.next);
    clock.ReloadData();
    EXPECT_EQ(clock.IsNewDays, c.isNewDay) << ToJson(c.last);
    EXPECT_GE(clock.totalTimeFromLastLogin.TotalSeconds(), 0) << ToJson(c.last);
    EXPECT_EQ(clock.NextDayUTC, Date(2026, 4, 1));
  }
}

}  // namespace
}  // namespace ZD
