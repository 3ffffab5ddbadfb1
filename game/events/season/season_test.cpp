// Lives through the season against the real server.
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/pickups/misc_drop_battle.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/robot/robot_player.h"
#include "game/battle/test_idle.h"
#include "game/battle_ui/end_popup.h"
#include "game/battle_ui/ui_pause_game.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/ui/ui_info_captain_character.h"
#include "game/captains/ui/ui_select_skin.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/game_multiplier.h"
#include "game/events/season/config_drop_resources_event.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/ui/season_windows.h"
#include "game/garage/vehicles/ui_select_vehicle.h"
#include "game/modes/boss/event_boss_fight.h"
#include "game/shop/chests/chests.h"
#include "game/shop/offers/test_offers.h"
#include "game/shop/store/iap_manager.h"
#include "game/ui/dialog/ui_notify.h"
#include "game/ui/home/arrival.h"
#include "game/ui/window.h"
#include "game/vehicle/base_tank.h"

namespace ZD {
namespace {

using engine::Date;
using engine::TimeSpan;
using enum ETimeType;
using enum EItemEventGenerality;

// The event runs for 14 days from START to END, its exchange three days longer to LAST, and the
// next edition begins 28 days after START. RUNNING lies within the event, WINDING_UP in the days
// when only the exchange is open.
const Date START(2026, 3, 9), END(2026, 3, 23), LAST(2026, 3, 26), NEXT_START(2026, 4, 6);
const Date RUNNING(2026, 3, 10, 12), WINDING_UP(2026, 3, 24, 12);
TimeSpan Seconds(double seconds) { return TimeSpan::FromSeconds(seconds); }

int Items(EItemEventGenerality kind = SEASON_ITEM) {
  return Player::Instance->itemEventGeneralityInventory.GetQuantity(kind);
}
void GiveItems(int count, EItemEventGenerality kind = SEASON_ITEM) {
  EventGeneralityPackage(kind, count).Receive(PlacementLog::Mail);
}
const DataEventGenerality& Edition() { return GetDataEventGenerality(); }
// The event's state comes first and the exchange's second, so (CLOSE, OPEN) is what holds between
// END and LAST.
auto States() { return std::pair(Season().GetState(), Season().GetStateExchangeRewards()); }

struct TestSeason : TestOffers {
  explicit TestSeason(Date now = RUNNING, engine::Data::Members save = {}, std::string settings = "{}")
      : TestOffers({.now = now, .settings = settings, .save = save}) {
    CloseAll();
  }
  // Counts 60 frames to a second: 2.5 seconds are 150 frames, and a fraction of a frame is cut
  // off.
  void Pass(double seconds) { world.Frames(static_cast<int>(seconds * 60)); }
  void SkipTo(Date time) {
    // The jump is measured from the server's clock, so the target must lie ahead of it. The frames
    // after it let the game react to the new time.
    Skip(time - server.Now());
    Pass(2.5);
  }
  void OpenTab(const char* tab) {
    CloseAll();
    Tap("SeasonEvent");
    Tap(tab);
  }
  // And leaves the popup of what it gave.
  void Take(std::string_view button) {
    Tap(button);
    Pass(2);
    Back();
  }
  void Land() {
    ASSERT_TRUE(Wait(15, [] { return GameplayManager::IsRunning(); }));
  }
  // Drives to the battle's end, and nothing on the way lasts long.
  void Overrun() {
    BaseTank& tank = *GameplayManager::Instance->CurrenTank();
    RobotPlayer robot;
    ASSERT_TRUE(Wait(240, [&] {
      robot.Play();
      Trial::MendVehicle();
      // The loss is a twentieth of the present health and shrinks with it, as 1000 points lose 51;
      // the added 1 keeps it from fading to nothing, so that the unit dies. The vehicle is mended
      // each round, which keeps the battle from being lost on the way.
      for (GameUnit* unit : world.FindAll<GameUnit>())
        if (unit != &tank && unit->CanBeAttacked && unit->IsAlive())
          unit->TakeDamage(unit->CurrentHp() / 20 + 1, &tank);
      return GameplayManager::Instance->IsEndGame();
    }));
  }
};

TEST(Season, FromItsOpeningToTheNextOne) {
  TestSeason app(START - Seconds(20));
  EXPECT_EQ(States(), std::pair(WAITING, WAITING));
  EXPECT_FALSE(app.player.Shows("SeasonEvent") || app.player.Shows("StandsLeft"));
  ASSERT_TRUE(app.Wait(25, [&] { return app.player.Shows("SeasonEvent"); }));
  EXPECT_TRUE(app.player.Shows("StandsLeft"));
  EXPECT_EQ(app.player.Text("SeasonEvent/Name"), "Egg Hunt") << "in spring";

  app.OpenTab("GiftsTab");
  // The second day hasn't come and the paid track isn't bought, so neither may be claimed yet.
  EXPECT_FALSE(app.player.Shows("Day2/Claim") || app.player.Shows("Day1/Paid/ClaimPaid"));
  app.Take("Day1/Claim");
  app.Tap("QuestsTab");
  app.Take("Quest1/Claim/Claim");
  EXPECT_EQ(Items(), 20);

  // Days away count as one.
  app.SkipTo(START + TimeSpan(4, 1, 0));
  EXPECT_EQ(Season().login.GetDailyLogin(), 2);
  EXPECT_EQ(app.player.Text("Quest2/Progress"), "2/7");
  app.OpenTab("GiftsTab");
  app.Buy("BuyTrack");
  app.Take("Day2/Paid/ClaimPaid");
  // These are 50 more than before the track was bought. Buying it also opens the paid gifts of
  // days that have already come, so day 1 can still be claimed, while day 3 has to wait.
  EXPECT_EQ(Items(), 70);
  EXPECT_TRUE(app.player.Shows("Day1/Paid/ClaimPaid"));
  EXPECT_FALSE(app.player.Shows("Day2/Paid/ClaimPaid") || app.player.Shows("Day3/Paid/ClaimPaid"));

  app.SkipTo(END + Seconds(60));
  EXPECT_EQ(States(), std::pair(CLOSE, OPEN));
  app.OpenTab("ExchangeTab");
  EXPECT_EQ(app.player.Find("Fight").Need<engine::Image>().look, engine::ELook::Grey);
  app.Tap("Fight");
  // The tap on the grey button has cost no ticket: there are still 10, and the 4 given later make
  // 14.
  EXPECT_EQ(Season().boss.QuantityTicketCurrent(), 10);
  app.Back();
  // With these the player has 85; the trade takes 80 and leaves 5.
  GiveItems(15);
  app.player.Drag("Row1", {0, 60}, 0.6f);
  app.Pass(1);
  app.Take("Row4/Trade");
  EXPECT_EQ(Items(), 5);
  EXPECT_TRUE(app.player.Shows("Row4/Done"));

  app.SkipTo(LAST + Seconds(10));
  EXPECT_EQ(States(), std::pair(CLOSE, CLOSE));
  // The exchange was still on screen when the time jumped, so an empty list shows that its end
  // closes the window as well.
  EXPECT_TRUE(UIManager::Current()->OpenPopups().empty());
  EXPECT_FALSE(app.player.Shows("SeasonEvent") || app.player.Shows("StandsLeft"));

  // Given between two seasons to tell what carries over: the season's own item is back at 0 after
  // the next start, while these 3 and the tickets stay.
  GiveItems(3, ItemEvent_1);
  TicketBossEvent(4).Receive(PlacementLog::Mail);
  app.SkipTo(NEXT_START + Seconds(60));
  app.SetServerDown(true);
  app.SetServerDown(false);
  app.Pass(2);
  EXPECT_EQ(app.player.Text("SeasonEvent/Name"), "Egg Hunt");
  EXPECT_EQ(std::pair(Items(), Items(ItemEvent_1)), std::pair(0, 3));
  EXPECT_EQ(Season().boss.QuantityTicketCurrent(), 14);
  EXPECT_EQ(Season().login.GetDailyLogin(), 1);
  // Claims, quests, the bought track and the exchange counts start afresh: day 1 can be claimed
  // again, the track must be bought again, and the fourth row, traded once above, is back at 0.
  EXPECT_TRUE(Season().login.CanClaimRewardsNormal(1) && Season().quests.CanClaimQuest());
  EXPECT_FALSE(Season().login.CanReceiveSuperPack());
  EXPECT_EQ(Season().ledger.GetCounterExchange(*Edition().GetDataExchangeRewards(4)), 0);
}

TEST(Season, OpensAlsoWhenItBeganInTheBackground) {
  TestSeason app(TestServer::NOON);
  // A single jump passes over START, so the game runs no frame at the opening itself and must find
  // the season already begun.
  app.SkipTo(RUNNING);
  EXPECT_EQ(States(), std::pair(OPEN, OPEN));
}

TEST(Season, TheYardIsDecoratedAlsoWhileAnotherPageIsInFront) {
  TestSeason app(START - Seconds(60));
  // The opening falls while the garage is in front. The stands must be there once the battle page
  // returns, though that page wasn't shown at the time.
  app.Tap("Tabs/Garage");
  app.SkipTo(START + Seconds(60));
  app.CloseAll();
  app.Tap("Tabs/Battle");
  app.Pass(1);
  EXPECT_TRUE(app.player.Shows("StandsLeft"));
}

TEST(Season, ABadScheduleKeepsItClosed) {
  const std::string dates = R"("StartDate": 1, "EndDate": 4000000000, "EndDateExchange": 4000000000)";
  // Each schedule stands beside whether it must ask for an update. The dates of the first two span
  // so wide a time that they can't be what keeps the event closed; the third isn't even an object.
  const std::pair<std::string, bool> schedules[] = {
      {"{" + dates + R"(, "EventName": "EVENT_OF_NOBODY" })", false},
      {"{" + dates + R"(, "EventName": "EVENT_SUMMER_2023", "Version": 101518 })", true},
      {"[1]", false}};
  for (const auto& [schedule, asksForUpdate] : schedules) {
    SCOPED_TRACE(schedule);
    if (schedule == "[1]") engine::AllowComplaint("");
    TestShop app({.settings = R"({ "dictionary": { "EVENT_KEY_EVENT_BOSS": )" + schedule + "} }"});
    app.world.Frames(150);
    EXPECT_EQ(States(), std::pair(CLOSE, CLOSE));
    // The bool compares as 0 or 1 with the number of notices, so a second notice would fail as
    // well as a missing one.
    EXPECT_EQ(std::ssize(app.world.FindAll<UINotify>()), asksForUpdate);
  }
}

TEST(Season, GreetsOnceInARunUntilSomethingIsBought) {
  TestSeason app;
  StartOptions::Current().teaches = true;
  Arrival::LoadEvents();
  app.Pass(1);
  EXPECT_TRUE(app.player.Shows("ExchangeTab"));
  IAPManager::PurchaseNew(GameConfigManager::Product("event_noel_goldring_2"));
  app.device.Pay();
  EXPECT_EQ(Items(ItemEvent_1), 180);
  Arrival::LoadEvents();
  app.Pass(1);
  EXPECT_FALSE(app.player.Shows("ExchangeTab"));
}

TEST(Season, QuestsCountWhatIsSpentWhileTheEventRuns) {
  TestSeason app;
  // Finds a quest by its kind, as its place in the edition's list isn't fixed here. The -1 makes a
  // kind that the edition lacks fail instead of passing for a quest without progress.
  const auto progress = [](E_EventQuestType kind) {
    for (const DataQuestEvent& data : Edition().dataQuest)
      if (const auto* quest = Season().quests.Find(data); quest->questType == kind) return quest->GetProgress();
    return -1;
  };
  const auto spend = [&] {
    // Each kind gains 50 and then loses 20. The quests must show 20, which rules out that they
    // count the gain or the 30 that remain.
    for (int amount : {50, -20}) {
      for (ECurrency kind : {ECurrency::Cash, ECurrency::Gas, ECurrency::Titanium}) app.Give(kind, amount);
      for (auto kind : {EResourceCaptain::Dog_Tag, EResourceCaptain::Medal})
        CaptainInventory::Current().AddQuantityResource(kind, amount);
    }
    using enum EShopChest;
    for (auto chest : {Silver_Chest, Golden_Chest_Combo_10, Wooden_Box_War_Hammer, Captain_Chest_X_10})
      Chests::Receive(chest);
  };
  spend();
  // The same spending again, now after END, must change nothing: 20 stays 20. Loading once more
  // afterwards shows that the saved counts agree.
  app.SkipTo(WINDING_UP);
  spend();
  Season().LoadData();
  using enum E_EventQuestType;
  for (auto kind : {Spend_Cash, Spend_Gas, Spend_Titanium, Spend_DogTag, Spend_Medal}) EXPECT_EQ(progress(kind), 20);
  for (auto kind : {Open_Sliver_Chest, Open_Chest_Resource}) EXPECT_EQ(progress(kind), 1);
  // A chest bought as a set of ten counts as ten, not as one purchase.
  for (auto kind : {Open_Golden_Chest, Open_Captain_Chest}) EXPECT_EQ(progress(kind), 10);
}

TEST(Season, TheExchangeTakesItsCostsAndKeepsItsLimits) {
  // The save knows a single row, so loading has to add the edition's others before they can be
  // counted.
  TestSeason app(RUNNING, {{"PREF_EVENT_PROGRESS_EXCHANGE_REWARDS", R"({"777":1})"}});
  app.OpenTab("ExchangeTab");
  EXPECT_EQ(app.player.Text("Row3/Note"), "For promotions only") << "pieces bring no captain";
  app.Tap("Row1/Trade");
  EXPECT_TRUE(app.player.Text("Panel/Text").starts_with("You don't have enough eggs"));
  app.Back();
  GiveItems(100000);
  app.Tap("Row1/Trade");  // a captain, before captains are a part of the game
  // The cell turns the tap away before it reaches the ledger, so not one item is spent on a
  // captain who can't be had yet.
  EXPECT_EQ(Items(), 100000);
  app.CloseAll();

  for (auto kind : CAMPAIGN_ITEMS) GiveItems(100000, kind);
  app.SetCash(1000);
  // Goes straight to the ledger, past the cell and its check for captains, until a trade answers
  // with nothing. The number of trades must equal the row's limit; the bound of 200 ends the loop
  // should a limit fail to hold.
  for (const DatExchangeReward& row : Edition().dataExchangeRewards) {
    int times = 0;
    while (times < 200 && !Season().ledger.ExchangeRewards(row).empty()) ++times;
    EXPECT_EQ(times, row.counterExchage) << row.DebugToString();
  }
  EXPECT_EQ(app.Cash(), 750);
  // If the largest of the three amounts is below 100000, each of the three kinds has been spent
  // somewhere.
  EXPECT_LT(std::max({Items(), Items(ItemEvent_1), Items(ItemEvent_2)}), 100000);
  EXPECT_TRUE(Player::Instance->HasTank(EVehicleId::FROSTBITE));
  EXPECT_TRUE(CaptainInventory::Current().HasCaptain(ECaptain::Leska_Drom));

  // What can be had once isn't offered again in another season.
  Season().ledger.ResetNewSeason();
  // The reset clears only the record, and loading brings the empty counts into memory. From here
  // on a row can be claimed through ownership alone, which must be so for just the rows with a
  // limit of 1.
  Season().LoadData();
  for (const DatExchangeReward& row : Edition().dataExchangeRewards)
    EXPECT_EQ(Season().ledger.GetStateExchangeRewards(row) == EClaimState::Claimed, row.counterExchage == 1)
        << row.DebugToString();
}

TEST(Season, TheShopGivesTwoVideosADayAndWarnsInItsLastHour) {
  TestSeason app(WINDING_UP);
  ShowUIPackIAPEvent();
  for (int video = 1; video <= 2; ++video) {
    app.Tap("pack_1_1/Watch");
    app.device.WatchAd();
    app.Pass(2);
    app.Back();
    EXPECT_EQ(Items(), 5 * video);
    EXPECT_FALSE(Season().shop.CanBuyPack("pack_1_1"));
    // The wait between two videos is over after 181 seconds. That opens the pack again after the
    // first video, but not after the second, which was the day's last.
    app.SkipTo(app.server.Now() + Seconds(181));
    EXPECT_EQ(Season().shop.CanBuyPack("pack_1_1"), video == 1);
  }
  // LAST is a midnight, so this is half an hour before it, on the day after WINDING_UP: the videos
  // are back, and a purchase must first be confirmed with Ok.
  app.SkipTo(LAST - Seconds(1800));
  EXPECT_TRUE(Season().shop.CanBuyPack("pack_1_1"));
  app.Tap("pack_1_2/Buy");
  app.Buy("Buttons/Ok");
  // The videos brought 10 and the pack 60; the bundle then adds 500, which makes 570.
  EXPECT_EQ(Items(), 70);
  EXPECT_EQ(Season().shop.GetCountBuyPackInShop("pack_1_2"), 1);
  app.Pass(2);
  app.Back();

  app.Tap("Bundles");
  app.Tap("Bundle2/Buy");
  app.Buy("Buttons/Ok");
  EXPECT_EQ(Items(), 570);
  app.Pass(2);
  app.Back();
  EXPECT_TRUE(app.player.Shows("Bundle2/Sold"));
}

TEST(Season, WhatIsPaidAfterItsEndComesAsMoney) {
  TestSeason app(LAST - Seconds(600));
  const int coins = app.Has(ECurrency::Coin), cash = app.Cash();
  // Ordered ten minutes before the exchange ends but paid after it. The pack's 60 items turn into
  // 6000 coins at 100 each, and its cash comes as it is.
  IAPManager::PurchaseNew(GameConfigManager::Product("shop_event_pack_1_1"));
  app.SkipTo(LAST + Seconds(10));
  app.device.Pay();
  EXPECT_EQ(Items(), 0);
  EXPECT_EQ(app.Has(ECurrency::Coin) - coins, 6000);
  EXPECT_EQ(app.Cash() - cash, 60);
}

TEST(Season, APurchaseThatAKilledGameLeftBelongsToTheSeasonThatBeginsNow) {
  const auto paid = [](const char* product) { return "purchases.paid." + GameConfigManager::Product(product); };
  // The save has no season yet but two purchases already paid. The season must begin before they
  // are handed out, as its reset would otherwise wipe the track just bought.
  TestSeason app(
      RUNNING, {{"EVENT_CURRENT_SEASON", 0}, {paid("shop_event_pack_1_1"), 1}, {paid("shop_event_super_rewards"), 1}});
  app.Pass(3);
  EXPECT_EQ(Items(), 60);
  // The product's name and the pack's differ: shop_event_pack_1_1 is counted as pack_1_2, while
  // pack_1_1 is the one that videos pay for.
  EXPECT_EQ(Season().shop.GetCountBuyPackInShop("pack_1_2"), 1);
  EXPECT_TRUE(Season().login.CanReceiveSuperPack());
}

TEST(Season, APurchaseWaitsForTheLoginThatTellsTheSeason) {
  const auto paid = [](const char* product) { return "purchases.paid." + GameConfigManager::Product(product); };
  OnlineApp app(
      {.now = RUNNING,
       .save = {{"EVENT_CURRENT_SEASON", 0}, {paid("shop_event_pack_1_1"), 1}, {paid("shop_event_super_rewards"), 1}},
       .starts = false});
  app.server.SetDown(true);
  engine::ExpectComplaint("gave no good answer");
  app.GoHome();
  const int coins = Player::Instance->Amount(ECurrency::Coin);
  app.world.Frames(13 * 60);
  // Without a login the game can't tell whether the season is over, so it must not pay in coins as
  // it does after the end. The purchase stays waiting.
  EXPECT_EQ(Player::Instance->Amount(ECurrency::Coin), coins);
  TestServices device;
  for (int purchase = 0; purchase < 2; ++purchase) {  // here too the button works again and again
    IAPManager::PurchaseNew(GameConfigManager::Product("shop_event_pack_1_1"));
    device.Pay();
    EXPECT_TRUE(app.player.Shows("Toast"));
  }
  app.SetServerDown(false);
  // One purchase from the save and two made offline bring 60 items each, 180 in all, and still no
  // coins.
  EXPECT_TRUE(app.Wait(3, [] { return Items() == 3 * 60 && Season().login.CanReceiveSuperPack(); }));
  EXPECT_EQ(Player::Instance->Amount(ECurrency::Coin), coins);
}

TEST(Season, ASaveFromTheServerIsNotWrittenOver) {
  TestSeason app;
  // Stands for progress that the running game, still on day 1, doesn't know of. NextDays lies so
  // far ahead that no further day can be counted and blur the 7.
  app.store.Set("PREF_EVENT_LOGIN_KEY", R"({"Day":7,"NextDays":4000000000})");
  ServerSession::Current().IsLoadDataSuccess = false;
  GameManager::Instance->ReloadData();
  ASSERT_TRUE(app.Wait(3, TimerSystem::IsLoginServerSuccess));
  TimerSystem::Instance->OnFocus(false);
  app.Pass(2);
  EXPECT_EQ(Season().login.GetDailyLogin(), 7);
}

// As on a computer that has slept: the game has counted no time, and the login tells of the next season.
TEST(Season, ItsWindowsCloseWhenALoginFindsItOver) {
  TestSeason app;
  app.OpenTab("GiftsTab");
  ShowUIPackIAPEvent();
  app.SetServerDown(true);
  // Moves the server's clock alone, unlike SkipTo, so no countdown in the game can have closed the
  // windows before the login does.
  app.server.SetTime(LAST + Seconds(60));
  app.SetServerDown(false);
  app.Pass(2);
  EXPECT_EQ(States(), std::pair(WAITING, WAITING));
  EXPECT_FALSE(app.player.Shows("GiftsTab") || app.player.Shows("pack_1_2"));
}

TEST(Season, TheBossPaysByItsMarksAndComesBackStronger) {
  TestSeason app(RUNNING,
                 {{"EVENT_QUEST_KILL_BOSS", R"({"quantiyBossKill":4,"lstData":[{"idQuest":77,"isDone":true}]})"}});
  EventBoss& boss = Season().boss;
  app.OpenTab("ExchangeTab");
  app.Tap("Boss/Tickets/Plus");
  app.Tap("Tickets1/Watch");
  app.device.WatchAd();
  app.Pass(2);
  app.Back();
  app.Buy("Tickets2/Buy");
  // The 10 tickets from the start and 11 more from the video and the purchase.
  EXPECT_EQ(boss.QuantityTicketCurrent(), 21);

  const float strength = boss.HPMultiplier();
  app.OpenTab("ExchangeTab");
  app.Tap("Fight");
  app.Land();
  EXPECT_EQ(GameMultiplier::GetInstance().HP, strength);
  // The fight takes one ticket, 21 to 20, and one of the day's 15 turns. On the next day the turns
  // are back at 15, while the tickets stay at 20.
  EXPECT_EQ(std::pair(boss.QuantityTicketCurrent(), boss.QuantityTurnToDayCurrent()), std::pair(20, 14));
  app.Overrun();
  app.Pass(0.5);
  // Loading replaces what is in memory with what was saved, so the 10 items must have been stored
  // before the end screen pays the rest.
  Player::Instance->itemEventGeneralityInventory.Load();
  EXPECT_EQ(Items(), 10) << "a game that is killed now keeps them";
  app.Pass(4);
  app.Tap("Buttons/Next");
  app.Pass(3);
  app.Tap("Chest1");
  // Four kills came with the save and this is the fifth. The boss is stronger after it, but only
  // for the day: the next one brings back the strength from before the fight.
  EXPECT_EQ(boss.CurrentKillBoss(), 5);
  EXPECT_GT(boss.HPMultiplier(), strength);
  EXPECT_EQ(Items(), 10 + 40);
  EXPECT_TRUE(boss.ReceiveQuestKillBoss(1).empty() && boss.ReceiveQuestKillBoss(2).empty());

  app.SkipTo(RUNNING + TimeSpan(1, 0, 0));
  Season().LoadData();
  EXPECT_EQ(boss.HPMultiplier(), strength);
  EXPECT_EQ(std::pair(boss.QuantityTicketCurrent(), boss.QuantityTurnToDayCurrent()), std::pair(20, 15));
}

TEST(Season, ANewDayBringsTicketsAlsoToTheirOpenShop) {
  TestSeason app;
  app.OpenTab("ExchangeTab");
  app.Tap("Boss/Tickets/Plus");
  while (!Season().boss.BuyPackAds(Edition().GetPackShop(0)).empty()) continue;
  // The loop has used up the day's videos with the shop open. The window isn't opened again below,
  // so its button must return by itself once the login brings the new day.
  EXPECT_FALSE(app.player.Shows("Tickets1/Watch"));
  app.SetServerDown(true);
  app.Skip(TimeSpan(1, 0, 0, 0));
  app.SetServerDown(false);
  app.Pass(1);
  EXPECT_TRUE(app.player.Shows("Tickets1/Watch"));
}

TEST(Season, EachEditionsBossHurtsWhoStandsStill) {
  std::set<std::pair<int, int>> met;
  // Steps of 28 days over 364 give 13 starts, each at the same point of its edition.
  for (Date now = RUNNING; now < RUNNING + TimeSpan(364, 0, 0, 0); now = now + TimeSpan(28, 0, 0, 0)) {
    TestSeason app(now);
    const EventBossFight& fight = EventBossFight::Current();
    // Editions may share a battlefield, so each pair of zone and level is fought only once.
    if (!met.emplace(fight.ZoneConfig, fight.LevelConfig).second) continue;
    SCOPED_TRACE(Edition().NameEvent);
    app.OpenTab("ExchangeTab");
    app.Tap("Fight");
    app.Land();
    EXPECT_TRUE(HurtsWhoStandsStill(app.world));
  }
}

TEST(Season, TheCampaignDropsLostPostAndCountsItsKillsOnce) {
  for (const Date& now : {RUNNING, WINDING_UP}) {
    TestSeason app(now);
    app.StartLevel();
    app.Land();
    RobotPlayer robot;
    ASSERT_TRUE(app.Wait(240, [&] {
      robot.Play();
      Trial::MendVehicle();
      // The answer doesn't matter here: asking in every round shows that a question in mid-battle
      // doesn't count the same kills again.
      Season().quests.CanClaimQuest();
      return GameplayManager::Instance->IsEndGame();
    }));
    const BattleRewards_Campaign& battle = *BattleRewards_Campaign::Instance;
    app.Wait(10, [] { return Items(ItemEvent_2) > 0; });
    EXPECT_GT(Items(ItemEvent_2), 0);
    EXPECT_LE(Items(ItemEvent_2), now == RUNNING ? 6 : 4);
    for (auto kind : CAMPAIGN_ITEMS) EXPECT_EQ(Items(kind), battle.resourcesEvent->GetTotalItemsReceive(kind));
    // The bool stands for 1 or 0: the battle counts once while the event runs and not at all after
    // END, and the same holds for its kills below. The drops go on in both cases, only fewer.
    EXPECT_EQ(Season().quests.Find(Edition().dataQuest.at(2))->GetProgress(), now == RUNNING);
    EXPECT_EQ(Season().quests.Find(Edition().dataQuest.at(5))->GetProgress(),
              now == RUNNING ? battle.TotalKillEnemy() : 0);
  }
}

TEST(Season, ABossCarriesHalfOfItsLevelsPost) {
  TestSeason app;
  Player::Instance->CurrentLevel = 10;
  GameManager::Instance->CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
  GameManager::Instance->PlayBattle();
  app.Land();
  const int most = DataDropCampaignEventGenerality::OfChosenLevel().element_2.maxQuantity;
  app.Overrun();
  app.Wait(15, [&] {
    // Puts each find under the vehicle so that none is left lying and the count below is complete.
    for (MiscDropBattle* find : app.world.FindAll<MiscDropBattle>())
      find->transform.SetPosition(GameplayManager::Instance->CurrenTank()->transform.Position());
    return app.world.Find<EndPopup>() != nullptr;
  });
  // More than half can't come from the boss's share alone, nor from the rest of the level alone.
  // If the most were 6, then 4 to 6 would pass.
  EXPECT_GT(Items(ItemEvent_2), most / 2);
  EXPECT_LE(Items(ItemEvent_2), most);
}

TEST(Season, AFightThatOutlastsTheEventIsStillPaid) {
  // Ten minutes before the next edition's end, as END - START is the length of an event. The jump
  // of 700 seconds then ends it 100 seconds before the fight goes on.
  TestSeason app(NEXT_START + (END - START) - Seconds(600));
  app.OpenTab("ExchangeTab");
  app.Tap("Fight");
  app.Land();
  app.Skip(Seconds(700));
  app.Pass(1);
  // The jump in time can leave the pause window open, and the battle wouldn't go on behind it.
  if (UIBase* pause = FindOpen<UIPauseGame>()) pause->Hide();
  app.Overrun();
  app.Pass(4);
  app.Tap("Buttons/Next");
  app.Pass(3);
  EXPECT_EQ(States(), std::pair(CLOSE, OPEN));
  EXPECT_EQ(std::pair(Items(), Season().boss.CurrentKillBoss()), std::pair(10, 1));
}

TEST(Season, TheLinksOfCaptainsSkinsAndVehiclesLeadToWhereTheyAreHad) {
  const auto captain = [](TestSeason& app, const char* name) {
    Open<UIInfoCaptainCharacter>();
    app.Tap(name);
  };
  for (const Date& now : {TestServer::NOON, Date(2026, 3, 20)}) {
    TestSeason app(now);
    const auto follow = [&](const char* goal, bool isThere) {
      app.Tap("Actions/Event");
      app.Pass(1);
      EXPECT_EQ(WindowType::Find(goal)->FindOpen() != nullptr, isThere) << goal;
      app.CloseAll();
    };
    // No season runs at NOON, so links into the event must open nothing then. The goals marked
    // true don't depend on it and must open both times.
    const bool runs = now != TestServer::NOON;
    captain(app, "Leska_Drom");
    follow("UIEventExchange", runs);
    captain(app, "Dorin_Kasket");
    follow("UIPopupMiniEventLuckyChest", runs);
    captain(app, "Neva_Strale");
    follow("UIShopPVP", true);
    captain(app, "Tavi_Mald");
    follow("UIPopupMergeCaptain", true);
    Open<UISelectSkinTank>(EVehicleId::BASHER);
    app.player.Find("Body/Skins").Children()[2]->Need<engine::Button>().Click();
    follow("UIEventExchange", runs);
    Open<UISelectVehicle>()->OnItemSelected(EVehicleId::FROSTBITE);
    follow("UIEventExchange", runs);
  }
}

}  // namespace
}  // namespace ZD
