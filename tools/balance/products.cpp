// What is sold for real money. A dollar buys 80 cash; packs give two to five times their price in cash's worth. In the
// middle of the game a dollar's worth of titanium or blueprints raises about as far as one of coins. When upgrades ask
// for more (curves.h), so must this page give, and the tables in assets/data's packs, shop, sales and Data/Wooden Box.
#include <cmath>
#include <cstdio>
#include <string>
#include <vector>

#include "engine/time/format.h"
#include "game/data/config/game_config_manager.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

using engine::Format;

// Set while the program starts, before main, so Product must not lean on another source file's
// global object, which may not be built yet.
const std::string PREFIX = ZD::GameConfigManager::Product("");
constexpr const char* SKIN_PREFIX = "com.pembrin.varlok.";  // of the later skins
constexpr int VIP_POINTS_PER_DOLLAR = 5;

// So many products of one name with numbers from 1, or one without a number.
struct Family {
  // Must not be empty, as AddFamily looks at its last character. A trailing underscore asks for
  // numbers even with a single price: unlock_vehicle_ becomes unlock_vehicle_1.
  const char* name;
  // Its length decides how many products the family has.
  std::vector<double> dollars;
  // Either empty or at least as long as dollars, since AddFamily reads it with at(), which throws
  // past the end. An empty text holds the place of a product without a package, as for the first
  // two of event_sale_coin_.
  std::vector<const char*> rewards;  // none for those whose rewards their offer chooses
  std::string prefix = PREFIX;
};

// Counted from the head of Families(), so a family put in before adn_pack_ pushes that one out of
// the ingredient list. Seven families of three prices make 21 rows.
constexpr size_t INGREDIENTS = 7;  // the first families

// The order here is the order of the rows in the products table and of the VIP points. A product's
// number comes from its place among its family's prices, so a price put in the middle renames
// those after it.
const std::vector<Family>& Families() {
  // Built at the first call, from MakeProducts, when PREFIX is set; entries that leave out the
  // fourth member copy it from there.
  static const std::vector<Family> families{
      {"blueprint_pack_", {1.99, 4.99, 9.99}, {"{Blueprint:120}", "{Blueprint:340}", "{Blueprint:760}"}},
      {"titan_pack_", {1.99, 4.99, 9.99}, {"{Titanium:200}", "{Titanium:575}", "{Titanium:1300}"}},
      {"medal_pack_", {1.99, 4.99, 9.99}, {"{Medal:40}", "{Medal:115}", "{Medal:260}"}},
      {"dog_tag_pack_", {1.99, 4.99, 9.99}, {"{Dog_Tag:120}", "{Dog_Tag:340}", "{Dog_Tag:760}"}},
      {"captain_piece_pack_", {1.99, 4.99, 9.99}, {"{Piece_of_Soul:8}", "{Piece_of_Soul:23}", "{Piece_of_Soul:52}"}},
      {"revival_pack_", {1.99, 4.99, 9.99}, {"{Reviral:8}", "{Reviral:24}", "{Reviral:55}"}},
      {"adn_pack_", {1.99, 4.99, 9.99}, {"{ADN_Captain_Pack:25}", "{ADN_Captain_Pack:72}", "{ADN_Captain_Pack:160}"}},
      {"starter_pack", {1.99}, {"{Cash:400}{Gold:20000}{Equipment Epic:1}{GoldenKey:2}"}},
      {"supply_pack", {2.99}, {"{Reviral:5}{HP Booster:5}{Attack Booster:5}{Gold:15000}{Gas:50}"}},
      {"equipment_pack", {4.99}, {}},
      {"grown_pack", {9.99}, {}},
      {"grown_pack_vip", {19.99}, {}},
      {"optional_pack_", {4.99, 9.99}, {}},
      {"month_pack_normal", {4.99}, {}},
      {"month_pack_vip", {9.99}, {}},
      {"weekly_shoppack_", {2.99, 4.99, 4.99, 9.99}, {}},
      {"monthly_shoppack_", {9.99, 19.99, 19.99, 49.99}, {}},
      {"daily_pack_2_",
       {0.99, 0.99, 1.99, 2.99},
       {"{Gold:8000}", "{Cash:100}", "{Titanium:150}{Blueprint:80}", "{GoldenKey:3}"}},
      {"daily_pack_3_",
       {0.99, 1.99, 1.99, 2.99},
       {"{Gas:40}{Gold:5000}", "{Dog_Tag:90}", "{Medal:35}", "{Captain Piece:20}"}},
      {"daily_pack_4_",
       {1.99, 2.99, 4.99, 4.99},
       {"{Reviral:6}", "{Equipment Rare:2}", "{Equipment Epic:1}{Cash:150}", "{Piece_of_Soul:15}"}},
      {"battle_pass", {4.99}, {}},
      {"battle_pass_vip", {9.99}, {}},
      {"salesprogress_cash_",
       {0.99, 1.99, 4.99, 9.99, 19.99},
       {"{Cash:160}", "{Cash:340}", "{Cash:900}", "{Cash:1950}", "{Cash:4200}"}},
      {"salesprogress_coin_",
       {0.99, 1.99, 4.99, 9.99, 19.99},
       {"{Gold:25000}", "{Gold:55000}", "{Gold:150000}", "{Gold:330000}", "{Gold:720000}"}},
      {"salesprogress_pack_",
       {2.99, 4.99, 9.99},
       {"{Cash:250}{GoldenKey:2}", "{Cash:450}{GoldenKey:4}{Titanium:200}",
        "{Cash:950}{GoldenKey:8}{Equipment Epic:1}"}},
      {"smuggle_pack_1_3usd", {2.99}, {}},
      {"smuggle_pack_1_4usd", {3.99}, {}},
      {"smuggle_pack_2_5usd", {4.99}, {}},
      {"smuggle_pack_2_7usd", {6.99}, {}},
      {"smuggle_pack_3_7usd", {6.99}, {}},
      {"vehicle_pack_", {4.99, 9.99, 19.99}, {}},
      {"unlock_vehicle_", {9.99}, {"{Bat Mobile:1}"}},
      {"event_sale_coin_", {4.99, 9.99, 19.99}, {"", "", "{Gold:1600000}"}},
      {"event_backfriday_",
       {4.99, 9.99, 19.99},
       {"{Cash:600}{GoldenKey:4}", "{Cash:1300}{GoldenKey:9}{Medal:60}",
        "{Cash:2800}{GoldenKey:20}{Equipment Perfect Epic:1}"}},
      {"event_shop_backfriday_",
       {0.99, 0.99, 1.99, 1.99, 2.99, 2.99, 4.99, 4.99, 4.99, 9.99, 9.99, 9.99, 19.99, 19.99},
       {"{Gold:20000}", "{Gas:100}", "{Titanium:300}", "{Blueprint:180}", "{Dog_Tag:220}", "{Medal:80}",
        "{Captain Piece:80}", "{Reviral:35}", "{GoldenKey:12}", "{Piece_of_Soul:60}", "{Equipment Epic:2}",
        "{Cash:1600}", "{Cash:3500}", "{Equipment Perfect Epic:1}{GoldenKey:20}"}},
      {"chip_pack", {1.99, 4.99}, {}},
      {"dice_pack_", {1.99, 4.99}, {}},
      {"ticket_wb", {1.99}, {}},
      {"lucky_chest_pack_", {0.99, 2.99, 4.99, 9.99}, {}},
      {"pack_ticket_event_", {1.99, 4.99}, {"{TicketKillBossEvent:10}", "{TicketKillBossEvent:30}"}},
      {"shop_event_", {4.99, 9.99, 4.99, 19.99, 19.99}, {}},
      {"shop_event_pack_1_", {0.99, 1.99, 4.99, 9.99}, {}},
      {"shop_event_pack_2_", {0.99, 1.99, 4.99, 9.99}, {}},
      {"shop_event_pack_3_", {0.99, 1.99, 4.99, 9.99}, {}},
      {"shop_event_super_rewards", {19.99}, {}},
      {"event_noel_goldring_", {0.99, 2.99, 9.99}, {}},
      {"event_noel_gingerpie_", {0.99, 2.99, 9.99}, {}},
      {"captain_dex_vorhan", {4.99}, {"{Dex_Vorhan:1}"}},
      {"captain_pavo_krendt", {9.99}, {"{Pavo_Krendt:1}"}},
      {"captain_sariel_vont", {9.99}, {"{Sariel_Vont:1}"}},
      {"captain_iskra_penn", {9.99}, {"{Iskra_Penn:1}"}},
      {"skin_ulla_brenk_", {2.99, 4.99}, {"{Ulla_Brenk_Skin_1:1}", "{Ulla_Brenk_Skin_2:1}"}},
      {"skin_gorn_vally_2", {4.99}, {"{Gorn_Vally_Skin_2:1}"}},
      {"skin_leska_drom_2", {4.99}, {"{Leska_Drom_Skin_2:1}"}},
      {"skin_dorin_kasket_2", {4.99}, {"{Dorin_Kasket_Skin_2:1}"}},
      {"skin_neva_strale_2", {4.99}, {"{Neva_Strale_Skin_2:1}"}},
      {"skin_oren_talvik_2", {4.99}, {"{Oren_Talvik_Skin_2:1}"}, SKIN_PREFIX},
      {"skin_mirela_dostan_2", {4.99}, {"{Mirela_Dostan_Skin_2:1}"}, SKIN_PREFIX},
      {"skin_dex_vorhan_2", {4.99}, {"{Dex_Vorhan_Skin_2:1}"}, SKIN_PREFIX},
      {"skin_pavo_krendt_2",
       {4.99},
       {R"({"captainSkinPackages": [{"eCaptain": "Pavo_Krendt", "eSkinCaptain": "Skin_2"}]})"},
       SKIN_PREFIX},
      {"skin_sariel_vont_2", {4.99}, {"{Sariel_Vont_Skin_2:1}"}, SKIN_PREFIX},
      {"skin_tamks_orrel_2", {4.99}, {"{Tamsk_Orrel_Skin_2:1}"}, SKIN_PREFIX},
      {"skin_armored_car_1", {4.99}, {"{ARMORED_CAR_Skin_1:1}"}, SKIN_PREFIX},
      {"skin_combat_agrimotor_1", {4.99}, {"{COMBAT_AGRIMOTOR_Skin_1:1}"}, SKIN_PREFIX},
      {"wooden_box_x10_pack", {2.99}, {}},
  };
  return families;
}

std::string Price(double dollars) {
  // Room for 15 characters and the closing zero; snprintf would cut a longer price, not overrun.
  char text[16];
  std::snprintf(text, sizeof text, "$%.2f", dollars);
  return text;
}

// Rounding up turns a .99 price into whole dollars first: 4.99 counts as 5 and gives 25 points,
// 0.99 gives 5.
int VipPoints(double dollars) { return static_cast<int>(std::ceil(dollars)) * VIP_POINTS_PER_DOLLAR; }

// The products, and the lists that name some of them.
struct Catalogue {
  // Add fills products. The other three refer to it by id, so a row goes into them only beside a
  // call of Add with the same id.
  Data::List products, cashPacks, zonePacks, ingredientPacks;
  // Product id and points, one entry for each call of Add, in the same order as products.
  Data::Members vipPoints;

  // The one way into the catalogue: it writes the product and its VIP points together, so that
  // neither can be there without the other. It does not look for an id that is already in, so ids
  // must differ between families.
  void Add(const std::string& id, double dollars, const std::string& rewards) {
    // Twice the price and a cent keeps the .99 ending: 4.99 gives $9.99 and 19.99 gives $39.99. So
    // priceSale is the higher of the two figures.
    Data row = Data::Members{{"productId", id}, {"price", Price(dollars)}, {"priceSale", Price(dollars * 2 + 0.01)}};
    Data lists;  // for a reward that reward texts have no word for
    // A text that parses as JSON goes in as a structure, as for skin_pavo_krendt_2; others stay
    // text. Reward texts like {Medal:40} have a bare name where JSON wants a quoted one. With an
    // empty text the row gets no package member at all.
    if (!rewards.empty()) row.Set("package", engine::ParseJson(rewards, lists) ? lists : Data(rewards));
    products.push_back(row);
    vipPoints.emplace_back(id, VipPoints(dollars));
  }

  void AddCashPacks() {
    // Each larger pack gives 8 cash more for a dollar than the one before: 80, 88, 96, 104, 112,
    // 120. Keep that rising when a pack is changed, or the larger one is no longer the better buy.
    static constexpr struct {
      int dollars, cash;
    } CASH[] = {{1, 80}, {5, 440}, {10, 960}, {20, 2080}, {50, 5600}, {100, 12000}};
    for (const auto& pack : CASH) {
      // The id has whole dollars and the price is a cent less: cash_5usd costs 4.99.
      const std::string id = Format("{0}cash_{1}usd", PREFIX, pack.dollars);
      // Format must leave braces without an argument number alone: 440 has to come out as
      // {Cash:440}.
      Add(id, pack.dollars - 0.01, Format("{Cash:{0}}", pack.cash));
      // The size is read before the row goes in, so types run from Cash_Pack_0 to Cash_Pack_5.
      // Price is a number here, not text as in products: whole cents divided by 100 give the
      // double nearest to 4.99, which 5 - 0.01 need not.
      cashPacks.push_back(Data::Members{{"CashType", Format("Cash_Pack_{0}", cashPacks.size())},
                                        {"PackageId", id},
                                        {"Price", (pack.dollars * 100 - 1) / 100.0},
                                        {"Amount", pack.cash}});
    }
  }

  // Zones that are done offer what the next one asks for.
  void AddZonePacks() {
    // Zones count from 0 here, in the id and in PackType alike.
    for (int zone = 0; zone < 20; ++zone) {
      const std::string id = Format("{0}zone_pack_{1}", PREFIX, zone);
      // The price rises in three steps, at zones 5 and 12, but the contents grow with every zone.
      // Zone 6 costs 4.99 and holds 80000 gold, 560 cash, 270 titanium and 4 golden keys, the last
      // from 2 + 6 / 3 in whole numbers.
      Add(id,
          zone < 5    ? 1.99
          : zone < 12 ? 4.99
                      : 9.99,
          Format("{Gold:{0}}{Cash:{1}}{Titanium:{2}}{GoldenKey:{3}}", 20000 + 10000 * zone, 200 + 60 * zone,
                 30 + 40 * zone, 2 + zone / 3));
      // The 50 agrees with the doubled priceSale that Add writes, $3.99 against $1.99; change both
      // together.
      zonePacks.push_back(Data::Members{{"PackType", Format("Zone_Pack_{0}", zone)},
                                        {"PackageId", id},
                                        {"PackageName", "name_zone_pack"},
                                        {"SalePecent", 50}});
    }
  }

  void AddFamily(const Family& family, bool isIngredient) {
    const std::string name = family.name;
    // Several prices need numbers to keep their ids apart, underscore or not: chip_pack with two
    // prices becomes chip_pack1 and chip_pack2.
    const bool isNumbered = name.back() == '_' || family.dollars.size() > 1;
    for (size_t i = 0; i < family.dollars.size(); ++i) {
      const std::string suffix = isNumbered ? name + std::to_string(i + 1) : name;
      Add(family.prefix + suffix, family.dollars[i], family.rewards.empty() ? "" : family.rewards.at(i));
      // The ingredient type is the id without its prefix, such as titan_pack_2.
      if (isIngredient)
        ingredientPacks.push_back(Data::Members{{"IngredientType", suffix}, {"PackageId", family.prefix + suffix}});
    }
  }
};

// So many hours of idle coins.
Data CoinItem(const char* type, int hours, int cash) {
  // Amount is in minutes: 24 hours become 1440.
  return Data::Members{{"CoinType", type}, {"Price", cash}, {"Amount", hours * 60}};
}

// The key makes both text names, so silver_chest needs name_silver_chest and desc_silver_chest.
// Members that only some chests have come in through more.
Data Chest(const char* type, const std::string& key, int cash, const Data::Members& more = {}) {
  Data row = Data::Members{
      {"ChestType", type}, {"PackageName", "name_" + key}, {"Description", "desc_" + key}, {"Price", cash}};
  for (const auto& [member, value] : more) row.Set(member, value);
  return row;
}

Data::List Chests() {
  // TimeFreeOpen is in seconds: 86400 for the silver chest, 259200 for the golden one.
  constexpr int HOUR = 3600;
  // A ten shows its discount in one of two ways. The golden one keeps Price at 3000 and puts 2700
  // into PromotionPrices; the others have the lower price in Price and the full one in OldPrice,
  // as 360 against 400. The pack of wooden boxes costs no cash but names a product, whose id must
  // match the last entry of Families().
  return {Chest("Silver_Chest", "silver_chest", 60, {{"KeyFreeOpen", 1}, {"TimeFreeOpen", 24 * HOUR}}),
          Chest("Golden_Chest", "golden_chest", 300, {{"KeyFreeOpen", 1}, {"TimeFreeOpen", 72 * HOUR}}),
          Chest("Golden_Chest_Combo_10", "golden_chest_x10", 3000,
                {{"PromotionPrices", Data::List{2700}}, {"OldPrice", 3000}}),
          Chest("Wooden_Box_Material", "wooden_box", 40),
          Chest("Wooden_Box_War_Hammer", "wooden_box_hammer", 40),
          Chest("Wooden_Box_Material_X_10", "wooden_box_x10", 360, {{"OldPrice", 400}}),
          Chest("Wooden_Box_Material_X_10_Pack", "wooden_box_pack", 0,
                {{"PackageId", Format("{0}wooden_box_x10_pack", PREFIX)}}),
          Chest("Event_Chest", "event_chest", 300),
          Chest("Event_Chest_Combo_10", "event_chest_x10", 2600, {{"OldPrice", 3000}}),
          Chest("Captain_Chest", "captain_chest", 200),
          Chest("Captain_Chest_X_10", "captain_chest_x10", 1800, {{"OldPrice", 2000}})};
}

}  // namespace

// Fills the whole catalogue first and writes the tables after, because each list is copied out
// complete. Products stand in the order cash, zones, families.
void MakeProducts() {
  Catalogue all;
  all.AddCashPacks();
  all.AddZonePacks();
  // Goes by index because the place in the list tells whether a family is an ingredient.
  for (size_t i = 0; i < Families().size(); ++i) all.AddFamily(Families()[i], i < INGREDIENTS);
  WriteTable("dataInappProducts", Data::Members{{"productInfos", all.products}});
  const Data::List coinItems{CoinItem("Reward_5h_Free", 5, 0), CoinItem("Reward_24h", 24, 60),
                             CoinItem("Reward_72h", 72, 160)};
  WriteTable("iapItemConfigs", Data::Members{{"cashPacks", all.cashPacks},
                                             {"coinItems", coinItems},
                                             {"chests", Chests()},
                                             {"zonePacks", all.zonePacks},
                                             {"ingredientPacks", all.ingredientPacks}});
  // Has to follow the last Add, so that it gets the points of every product.
  MakeVip(all.vipPoints);
}

}  // namespace balance
