// The sales and events of the shop, as the server's calendar opens them.
#include <set>

#include "engine/store/test_folder.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/garage/vehicles/ui_upgrade_vehicle.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/player_data_manager.h"
#include "game/profile/user_info.h"
#include "game/shop/battle_pass/api_battle_pass.h"
#include "game/shop/offers/test_offers.h"
#include "game/shop/page/shop_packs.h"
#include "game/shop/sales/black_friday/event_shop_blackfriday_controller.h"
#include "game/shop/sales/open_chest/event_open_chest_controller.h"
#include "game/shop/sales/progress/sales_progress_controller.h"
#include "game/shop/sales/spending/event_inapp_controller.h"
#include "game/shop/sales/weekend/event_sale_cash_controller.h"
#include "game/shop/sales/weekend/event_sale_coin_controller.h"
#include "game/shop/sales/weekend/event_sale_ingredient_controller.h"
#include "game/shop/sales/weekend/sale_upgrade_controller.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/store/product_grant.h"
#include "game/shop/vehicle_pack/pack_vehicle_fixed_context.h"
#include "game/ui/home/arrival.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

using engine::Date;
using engine::TimeSpan;
using GameConfigManager::Product;

// Each at noon of the first day.
const Date CASH(2026, 3, 27, 12), INGREDIENTS(2026, 3, 6, 12), UPGRADES(2026, 2, 13, 12), COINS(2026, 3, 20, 12);
// These three are Mondays, the last one in the week of Black Friday, 27 November. The four dates
// above are Fridays, so three days later is Monday noon.
const Date CHESTS(2026, 3, 23, 12), SPENDING(2026, 3, 9, 12), BLACK_FRIDAY(2026, 11, 23, 12);

// Zone and level come first, since the win is saved for the current level. Arrival runs again so
// that the home screen takes in the new progress.
void WinThirdLevel() {
  Player::Instance->CurrentZone = 1;
  Player::Instance->CurrentLevel = 3;
  MapController::Current().SaveSuccessMission(0);
  Arrival::LoadAfterLogin();
}

struct TestSales : TestOffers {
  explicit TestSales(Date now, std::string settings = "{}") : TestOffers({.now = now, .settings = settings}) {}

  // Returns the change and not the balance, so it can be called several times in one test. The
  // purchase is merely started by PurchaseNew; device.Pay completes it.
  int Gain(ECurrency kind, const char* suffix) {
    const int before = Has(kind);
    IAPManager::PurchaseNew(Product(suffix));
    device.Pay();
    return Has(kind) - before;
  }
};

// The result of buy is the gain in tenths of the pack's plain amount: 25 means two and a half
// times, 10 means no bonus.
TEST(Sales, CashCountsOnceEachAndAgainInTheNextSale) {
  TestServer server(CASH);
  engine::TestDataFolder folder;
  // The pack is noted for the sale before the reward is given, as in a real purchase. A cancelled
  // one stops after the note.
  const auto buy = [](bool isCancelled = false) {
    const std::string product = Product("cash_1usd");
    EventSaleCashController::Current().AddTempPackInEvent(product);
    const int before = TestOffers::Cash();
    if (!isCancelled) ProductGrant::SetReward(product);
    // Multiplying before the division keeps the fraction in whole numbers: a gain of 250 on a pack
    // of 100 gives 250 * 10 / 100 = 25.
    return (TestOffers::Cash() - before) * 10 / static_cast<int>(Tables::iapItemConfigs->cashPacks[0].Amount);
  };
  {
    // The inner block closes this app, so the one below starts afresh on the same server and data
    // folder.
    OnlineApp app(server);
    ASSERT_TRUE(TestOffers::IsOffered("Sales"));
    // The sale's bonus goes first, then the doubled first purchase, then the plain amount. The two
    // bonuses don't add up in one purchase.
    EXPECT_EQ(buy(), 25);
    EXPECT_EQ(buy(), 20) << "the first purchase's bonus has waited";
    EXPECT_EQ(buy(), 10);
  }
  // 28 days later the sale is open again, and the pack bought in the last one must be on offer
  // once more.
  server.Pass(TimeSpan(28, 0, 0));
  OnlineApp app(server);
  EXPECT_TRUE(EventSaleCashController::Current().CanBuyPack(Product("cash_1usd")));
  // Leaves a note without a payment. Three days on, the sale is over and the first purchase's
  // bonus was used up earlier, so a leftover note would show as more than 10.
  buy(true);
  app.Skip(TimeSpan(3, 0, 0));
  EXPECT_FALSE(TestOffers::IsOffered("Sales"));
  EXPECT_EQ(buy(), 10) << "a cancelled purchase keeps no bonus";
}

TEST(Sales, CashEndsForGoodWithItsLastPack) {
  TestSales app(CASH);
  app.Visit("Sales");
  app.Tap("cash/Go");
  // The button is checked before each of the six purchases, so the sale may not end early. After
  // the sixth, a new arrival must no longer show it.
  for (int pack = 0; pack < 6; ++pack) {
    EXPECT_TRUE(app.IsOffered("Sales"));
    app.Buy("Cash" + std::to_string(pack) + "/Buy");
    app.CloseAll();
  }
  Arrival::LoadAfterLogin();
  EXPECT_FALSE(app.IsOffered("Sales"));
}

TEST(Sales, IngredientsCountOnceEach) {
  TestSales app(INGREDIENTS);
  // Three purchases of the same pack: the first takes the sale's bonus, the second the doubled
  // first purchase, the third is plain and serves as the measure.
  const int sale = app.Gain(ECurrency::Titanium, "titan_pack_1");
  Arrival::LoadAfterLogin();
  const int first = app.Gain(ECurrency::Titanium, "titan_pack_1");
  const int plain = app.Gain(ECurrency::Titanium, "titan_pack_1");
  // Two and a half times the plain amount, with a half rounded up: for 55 this is (275 + 1) / 2 =
  // 138.
  EXPECT_EQ(sale, (plain * 5 + 1) / 2);
  EXPECT_EQ(first, plain * 2);
  // The bonus alone, without the plain amount: 55 * 1.5 = 82.5, rounded up to 83. With the 55 it
  // makes the same 138.
  EXPECT_EQ(BonusOf(ECashEvent::X2_5, 55), 83);
}

TEST(Sales, IngredientsPaidAfterTheEndKeepTheirBonusAndLeaveTheNextSale) {
  TestSales app(INGREDIENTS);
  auto& sale = EventSaleIngredientController::Current();
  const std::string product = Product("blueprint_pack_1");
  const auto blueprints = [](const BoughtProduct& bought) { return IngredientQuantity(*bought.Rewards().at(0)); };
  // Read while the sale is on, so it includes the bonus the player sees when tapping Buy.
  const int promised = blueprints(product);
  app.CloseAll();
  app.GoToShop();
  app.Tap("IngredientsTab");
  app.Tap("blueprint_pack_1/Buy");
  // The note was stored when Buy was tapped. Built with it, the product keeps the terms of that
  // moment; built from the name alone, it follows the present, as the two checks after the end
  // show.
  const BoughtProduct bought(product, app.store.GetText("purchases.note." + product));
  app.Skip(TimeSpan(3, 0, 0));
  ASSERT_FALSE(sale.IsOn());
  EXPECT_EQ(blueprints(bought), promised);
  EXPECT_LT(blueprints(product), promised);

  // Another season number is put in place before the money arrives. The late payment must neither
  // count as a purchase in that season nor use up the first purchase's bonus.
  app.store.Set("EVENT_SALE_INGREDIENT_CURRENT_SEASON", 1000);
  app.device.Pay();
  EXPECT_FALSE(sale.CheckBoughtPack(product));
  EXPECT_TRUE(PlayerDataManager::GetShopIngredientIsInPromo(EIngredientPack::blueprint_pack_1));
}

TEST(Sales, CashOpensAlsoRightAfterTheLastSale) {
  // The sale runs from second 1000 to a time far ahead, so the dates alone leave it open.
  TestOffers app({.settings = R"({ "remote": { "EVENT_SALE_CASH_CONFIG": {
    "isOn": true, "eventCash": "X2", "startDate": 1000, "endDate": 4000000000, "packEvent": ["a"] } } })"});
  // The last sale was completed at second 1000, the very start of this one. The edge case must
  // count as a new sale and not as the one already done.
  app.store.Set("DATA_INFO_EVENT_CASH", R"({ "type": 2, "LastTimeComplete": 1000 })");
  EventSaleCashController::Current().LoadData();
  EXPECT_TRUE(EventSaleCashController::Current().IsOn());
}

TEST(Sales, CoinsWaitForTheThirdLevelAndSellOut) {
  TestSales app(COINS);
  EXPECT_FALSE(app.IsOffered("Sales"));
  WinThirdLevel();
  auto& sale = EventSaleCoinController::Current();
  sale.AutoShowPopup();
  // Once the popup has shown itself, the first update still holds it back and the second lets it
  // come again.
  for (const bool comesBack : {false, true}) {
    sale.UpdateConditionShowPopup();
    EXPECT_EQ(sale.CanOpenShowPopup(), comesBack);
  }
  app.Visit("Sales");
  app.Tap("coin/Go");
  app.Tap("Tab2");
  // The gains are listed in the order in which the tab offers its packs, so a changed order fails
  // here too.
  for (const int coins : {750000, 350000, 1600000}) {
    const int before = app.Has(ECurrency::Coin);
    app.Buy("Order/Buy");
    EXPECT_EQ(app.Has(ECurrency::Coin) - before, coins);
    app.Back();
  }
  Arrival::LoadAfterLogin();
  EXPECT_FALSE(app.IsOffered("Sales"));
}

TEST(Sales, UpgradesAreCheaperUntilTheEnd) {
  TestSales app(UPGRADES);
  // A price of 1000 less 30 percent is 700, for tanks and talents alike.
  EXPECT_EQ(UpgradeSale::Price(EUpgrade::Tank, 1000), 700);
  EXPECT_EQ(UpgradeSale::Price(EUpgrade::Talent, 1000), 700);
  app.Visit("Sales");
  EXPECT_TRUE(app.player.Shows("tank/Go"));
  // The window is opened during the sale and stays open past its end, to show that the label goes
  // without reopening. The frames after each step give it time to refresh.
  Open<UIUpgradeVehicle>(*DataSystem::GetBaseTank(EVehicleId::JEEP));
  app.world.Frames(40);
  EXPECT_EQ(app.player.Text("LevelUp/Sale"), "-30%");
  app.Skip(TimeSpan(3, 0, 0));
  app.world.Frames(90);
  EXPECT_FALSE(app.player.Shows("tank/Go"));
  EXPECT_FALSE(app.player.Shows("LevelUp/Sale")) << "the open window asks the full price";
  EXPECT_EQ(UpgradeSale::Price(EUpgrade::Tank, 1000), 1000);
}

// Who sells or fuses a piece gets the full price of its levels back.
TEST(Sales, NeverMakeEquipmentsLevelsCheaper) {
  // A level bought at 700 and paid back at 1000 would earn 300 each time. Both seasons, 28 days
  // apart, are tried, since what is on sale may differ between them.
  for (const int season : {0, 1}) {
    TestSales app(UPGRADES + TimeSpan(28 * season, 0, 0));
    ASSERT_TRUE(SaleUpgradeController::Current().EventSaleOpen());
    EXPECT_EQ(UpgradeSale::Price(EUpgrade::Equipment, 1000), 1000);
  }
}

TEST(Sales, StayClosedWhenSwitchedOffOrUnknown) {
  // The two unknown names must each be reported, and the complaints are announced before the app
  // starts because the settings are read then.
  engine::ExpectComplaint("X9");
  engine::ExpectComplaint("FREE");
  // The end dates lie far ahead, so it is the unknown kind or the switch that keeps a sale shut,
  // not the calendar.
  TestSales app(CASH, R"({ "remote": {
    "EVENT_SALE_CASH_CONFIG": { "isOn": true, "eventCash": "X9", "endDate": 4000000000, "packEvent": ["a"] },
    "EVENT_SALE_INGREDIENT_CONFIG": { "isOn": false, "eventIngredient": "x2", "endDate": 4000000000 },
    "CONFIG_EVENT_SALE_UPGRADE": { "TypeSale": "FREE", "SaleTank": true, "endDate": 4000000000 } } })");
  app.world.Frames(130);
  EXPECT_FALSE(app.IsOffered("Sales"));
}

TEST(BlackFriday, GreetsOnceAndSellsEachPackOnce) {
  TestSales app(BLACK_FRIDAY);
  auto& shop = EventShopBlackfridayController::Current();
  EXPECT_FALSE(shop.CanShowIntro());
  // Nothing was opened before this tap: the greeting is already up on arrival, and ticking the box
  // stops it from coming by itself again.
  app.Tap("NotToday/Check");
  EXPECT_FALSE(shop.GetAutoShowIntroBlackFriday());
  app.Tap("Panel/Go");
  app.Buy("14/Buy");
  app.Back();
  EXPECT_TRUE(app.player.Shows("14/Sold"));
  // The key is spelled out in full, so a change to it, which would forget what players have
  // bought, fails here.
  EXPECT_TRUE(app.store.Has("pru_black_6_event_shop_backfriday_14"));
  // Marks the packs as bought directly instead of paying for each one; with none left to sell, the
  // button must go.
  for (const auto& pack : Tables::dataEventShopBlackFriday->ListElement) shop.SavePurchasePack(pack.PackID, true);
  EXPECT_FALSE(app.IsOffered("BlackFriday"));

  app.Visit("ThreePacks");
  for (const char* pack : {"Pack1/Buy", "Pack2/Buy", "Pack3/Buy"}) {
    app.Buy(pack);
    app.Back();
  }
  EXPECT_FALSE(app.IsOffered("ThreePacks"));
}

TEST(BlackFriday, APackPaidAfterTheEndLeavesTheNextSeason) {
  // Eight days on the event is over. The late payment still goes through SetReward but must not
  // mark the pack, or it would be missing from the next season.
  TestSales app(BLACK_FRIDAY + TimeSpan(8, 0, 0));
  const std::string product = Product("event_shop_backfriday_1");
  ProductGrant::SetReward(product);
  EXPECT_FALSE(EventShopBlackfridayController::GetPurchasePack(product));
}

TEST(SpendingEvent, CountsWhileItIsOpenAndPaysOnce) {
  // Starts a day early: the first payment falls before the opening and must not count. That is why
  // the total below is $4.99 and not $9.98 after two payments.
  TestSales app(SPENDING - TimeSpan(1, 0, 0));
  auto& event = EventInappController::Current();
  app.Gain(ECurrency::Cash, "salesprogress_cash_3");
  EXPECT_EQ(event.Status(), ETimeType::WAITING);
  app.Skip(TimeSpan(1, 0, 0));
  app.Gain(ECurrency::Cash, "salesprogress_cash_3");
  EXPECT_EQ(event.GetPriceUSD(event.GetInappEvent()), "$4.99");
  EXPECT_EQ(event.NumPackCanClaim(), 2);

  app.Visit("Spending");
  const int before = app.Cash();
  app.Tap("Gift1/Button/Claim");
  // Asks again for the gift just claimed by the tap, then for the next one. Claim pays only what
  // is due, so the gain stays at 120.
  event.Claim(Tables::dataEventInapp->ListElement[1]);
  event.Claim(Tables::dataEventInapp->ListElement[2]);
  EXPECT_EQ(app.Cash() - before, 120);
}

TEST(OpenChestEvent, KeepsItsPromises) {
  TestSales app(CHESTS);
  auto& event = EventOpenChestController::Current();
  // Nine chests without the promised piece make the next one the tenth: it must be Epic, and the
  // count starts over at 0.
  event.SetCountOpenChest10(9);
  EXPECT_EQ(event.GetRandomRewards(EShopChest::Event_Chest).at(0)->Rarity, ERarity::Epic);
  EXPECT_EQ(event.GetCountOpenChest10(), 0);

  for (int slot = 0; slot < event.MaxSlotSelect; ++slot) event.SetIdRewardSelected(slot, 3);
  // From 45, the fifth chest of ten is the fiftieth and brings the promised piece, at index 4. The
  // five after it count toward the next, which leaves 5.
  event.SetCountOpenChest50(45);
  const auto fifth = event.GetRandomRewards(EShopChest::Event_Chest_Combo_10).at(4);
  EXPECT_EQ(fifth->Rarity, ERarity::PerfectEpic);
  EXPECT_EQ(event.GetCountOpenChest50(), 5);

  app.Tap("Tabs/Shop");
  const int before = app.Equipment();
  // With 299 the tap on a single chest must give nothing. Further down, 2600 is the exact price of
  // ten and leaves 0.
  app.SetCash(299);
  app.Tap("Card/One");
  EXPECT_EQ(app.Equipment(), before);
  app.CloseAll();
  app.SetCash(2600);
  app.Tap("Card/Ten");
  EXPECT_EQ(app.Equipment(), before + 10);
  EXPECT_EQ(app.Cash(), 0);

  for (int card = 0; card < 3; ++card) app.Tap("Panel/Next");
  app.Tap("Skip");
  app.SetCash(2600);
  // The event ends while the window is open. Its button can still be tapped, but must no longer
  // take cash.
  app.Skip(TimeSpan(7, 0, 0));
  app.Tap("More/Buttons/Cash");
  EXPECT_EQ(app.Cash(), 2600) << "the event is over";
  app.CloseAll();
  EXPECT_FALSE(app.player.Shows("Card/One"));
}

// Offers are due after battles 3, 8 and 13. The expected size adds two comparisons: 0 up to battle
// 2, 1 from battle 3, 2 from battle 8.
TEST(SalesProgress, OffersAfterEveryFifthBattleForAnHour) {
  TestSales app(TestServer::NOON);
  auto& sales = SalesProgressController::Current();
  const auto& offers = sales.InfoPackSaleActive();
  for (int battle = 1; battle <= 13; ++battle) {
    UserInfo::SetCountPlayCampaign(battle);
    sales.SetCanCheck(true);
    sales.CheckShowPopupSale(false);
    // The second check after the same battle must add nothing, because the first has used up the
    // permission given by SetCanCheck.
    sales.CheckShowPopupSale(false);
    ASSERT_EQ(std::ssize(offers), (battle >= 3) + (battle >= 8)) << battle;
  }
  EXPECT_NE(offers[0].GetPack().typeSalesProgress, offers[1].GetPack().typeSalesProgress);
  // Battle 13 would be due as well, but two offers are the limit, so the count of shows stays at
  // 2.
  EXPECT_EQ(UserInfo::GetCountShowSalesProgress(), 2);

  // Copied as a number because offers refers to the live list: the purchase removes the first
  // offer, and the second moves to place 0.
  const int second = offers[1].IndexPack;
  app.Tap("HourOffer1");
  app.Buy("Order/Buy");
  ASSERT_EQ(offers.size(), 1u);
  EXPECT_EQ(offers[0].IndexPack, second);
  // One second more than the hour, so the remaining offer is surely past its end.
  app.Skip(TimeSpan::FromSeconds(3601));
  EXPECT_FALSE(app.IsOffered("HourOffer1"));
}

// A player who starts the game every third day, and buys nothing.
TEST(AllOffers, OpenAndCloseInTwoMonths) {
  TestServer server(Date(2026, 10, 1));
  engine::TestDataFolder folder;
  std::map<std::string, std::string> seen;  // a sign for each visit
  std::set<int> seasons;
  // 21 visits, on days 0 to 60. Each starts a new app on the same folder and server, so progress
  // and purchases carry over as they would for a player.
  for (int day = 0; day < 62; day += 3) {
    OnlineApp app(server);
    // The progress is made on the first day alone; later visits find it in the saved data.
    if (day == 0) {
      WinThirdLevel();
      Player::Instance->CurrentLevel = 6;
      PackVehicleFixedContext::Current().CanUnlockPack(true);
    }
    const APIBattlePass& pass = APIBattlePass::Current();
    // The pass comes from the server, so the test waits for it before reading its season.
    ASSERT_TRUE(app.Wait(3, [&] { return pass.IsActive(); }));
    seasons.insert(pass.data->Season);
    // Adds one sign per visit, + for open and - for closed, so \"--++-\" reads as closed twice,
    // open twice, closed again.
    const auto note = [&](const char* name, bool isOpen) { seen[name] += isOpen ? '+' : '-'; };
    for (const HomeEntry* entry : HomeEntry::At(EHomePlace::Offers)) note(entry->name, entry->IsShown());
    note("cash", EventSaleCashController::Current().IsOn());
    note("coins", EventSaleCoinController::Current().IsOn());
    note("ingredients", EventSaleIngredientController::Current().IsOn());
    note("upgrades", SaleUpgradeController::Current().EventSaleOpen());
    note("chests", EventOpenChestController::Current().IsOpen());
    app.Skip(TimeSpan(3, 0, 0));
  }
  EXPECT_GE(seasons.size(), 3u);
  // A + followed by a - shows that the offer was open on one visit and gone on the next.
  for (const char* once : {"StarterPack", "SupplyPack", "VehiclePack", "BlackFriday", "ThreePacks"})
    EXPECT_NE(seen[once].find("+-"), std::string::npos) << once << ' ' << seen[once];
  // The first closing must come before the last opening: in \"-++--+\" the closing is at 2 and the
  // opening at 4, so the offer came back.
  for (const char* again : {"Sales", "Spending", "cash", "coins", "ingredients", "upgrades", "chests"})
    EXPECT_LT(seen[again].find("+-"), seen[again].rfind("-+")) << again << ' ' << seen[again];
  EXPECT_TRUE(seen["ButtonEquipmentPack"].starts_with('-') && seen["ButtonEquipmentPack"].ends_with('+'));
}

}  // namespace
}  // namespace ZD
