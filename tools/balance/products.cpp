// What is sold for real money. A dollar buys 80 cash; packs give two to five times their price in cash's worth.
#include <cstdio>
#include <string>
#include <vector>

#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

constexpr const char* PREFIX = "org.varlok.game_";

// So many products of one name with numbers from 1, or one without a number.
struct Family {
  const char* name;
  std::vector<double> dollars;
  std::vector<const char*> rewards;  // none for those whose rewards their offer chooses
};

const std::vector<Family>& Families() {
  static const std::vector<Family> families{
      {"blueprint_pack_", {1.99, 4.99, 9.99}, {"{Blueprint:60}", "{Blueprint:170}", "{Blueprint:380}"}},
      {"titan_pack_", {1.99, 4.99, 9.99}, {"{Titanium:40}", "{Titanium:115}", "{Titanium:260}"}},
      {"medal_pack_", {1.99, 4.99, 9.99}, {"{Medal:40}", "{Medal:115}", "{Medal:260}"}},
      {"dog_tag_pack_", {1.99, 4.99, 9.99}, {"{Dog_Tag:120}", "{Dog_Tag:340}", "{Dog_Tag:760}"}},
      {"captain_piece_pack_", {1.99, 4.99, 9.99}, {"{Captain Piece:20}", "{Captain Piece:58}", "{Captain Piece:130}"}},
      {"revival_pack_", {1.99, 4.99, 9.99}, {"{Reviral:8}", "{Reviral:24}", "{Reviral:55}"}},
      {"adn_pack_", {1.99, 4.99, 9.99}, {"{ADN_Captain_Pack:25}", "{ADN_Captain_Pack:72}", "{ADN_Captain_Pack:160}"}},
      {"starter_pack", {1.99}, {"{Cash:400}{Gold:20000}{Equipment Epic:1}{GoldenKey:2}"}},
      {"supply_pack", {2.99}, {"{Reviral:5}{HP Booster:5}{Attack Booster:5}{Gold:15000}{Gas:50}"}},
      {"equipment_pack", {4.99}, {}},
      {"grown_pack", {9.99}, {"{Cash:800}"}},
      {"grown_pack_vip", {19.99}, {"{Cash:1600}"}},
      {"optional_pack_", {4.99, 9.99}, {}},
      {"month_pack_normal", {4.99}, {}},
      {"month_pack_vip", {9.99}, {}},
      {"weekly_shoppack_",
       {2.99, 4.99, 4.99, 9.99},
       {"{Gold:30000}{Gas:60}{Reviral:3}", "{Cash:300}{Titanium:60}{Blueprint:80}",
        "{Attack Booster:8}{HP Booster:8}{Evasion Booster:8}{Cash:200}", "{GoldenKey:8}{Equipment Epic:1}{Cash:500}"}},
      {"monthly_shoppack_",
       {9.99, 19.99, 19.99, 49.99},
       {"{Gold:150000}{Gas:200}{Reviral:12}", "{Cash:1600}{Titanium:300}{Blueprint:400}",
        "{Attack Booster:40}{HP Booster:40}{Evasion Booster:40}{Cash:1200}",
        "{GoldenKey:40}{Equipment Perfect Epic:1}{Cash:4000}"}},
      {"daily_pack_2_",
       {0.99, 0.99, 1.99, 2.99},
       {"{Gold:8000}", "{Cash:100}", "{Titanium:30}{Blueprint:40}", "{GoldenKey:3}"}},
      {"daily_pack_3_",
       {0.99, 1.99, 1.99, 2.99},
       {"{Gas:40}{Gold:5000}", "{Dog_Tag:90}", "{Medal:35}", "{Captain Piece:20}"}},
      {"daily_pack_4_",
       {1.99, 2.99, 4.99, 4.99},
       {"{Reviral:6}", "{Equipment Rare:2}", "{Equipment Epic:1}{Cash:150}", "{Piece_of_Soul:15}"}},
      {"battle_pass", {4.99}, {"{Gold:10000}"}},
      {"battle_pass_vip", {9.99}, {"{Gold:25000}{Cash:200}"}},
      {"salesprogress_cash_",
       {0.99, 1.99, 4.99, 9.99, 19.99},
       {"{Cash:160}", "{Cash:340}", "{Cash:900}", "{Cash:1950}", "{Cash:4200}"}},
      {"salesprogress_coin_",
       {0.99, 1.99, 4.99, 9.99, 19.99},
       {"{Gold:25000}", "{Gold:55000}", "{Gold:150000}", "{Gold:330000}", "{Gold:720000}"}},
      {"salesprogress_pack_",
       {2.99, 4.99, 9.99},
       {"{Cash:250}{GoldenKey:2}", "{Cash:450}{GoldenKey:4}{Titanium:40}",
        "{Cash:950}{GoldenKey:8}{Equipment Epic:1}"}},
      {"smuggle_pack_1_3usd", {2.99}, {}},
      {"smuggle_pack_1_4usd", {3.99}, {}},
      {"smuggle_pack_2_5usd", {4.99}, {}},
      {"smuggle_pack_2_7usd", {6.99}, {}},
      {"smuggle_pack_3_7usd", {6.99}, {}},
      {"vehicle_pack_", {4.99, 9.99, 19.99}, {}},
      {"event_sale_coin_", {4.99, 9.99, 19.99}, {}},
      {"event_backfriday_",
       {4.99, 9.99, 19.99},
       {"{Cash:600}{GoldenKey:4}", "{Cash:1300}{GoldenKey:9}{Medal:60}",
        "{Cash:2800}{GoldenKey:20}{Equipment Perfect Epic:1}"}},
      {"event_shop_backfriday_",
       {0.99, 0.99, 1.99, 1.99, 2.99, 2.99, 4.99, 4.99, 4.99, 9.99, 9.99, 9.99, 19.99, 19.99},
       {"{Gold:20000}", "{Gas:100}", "{Titanium:60}", "{Blueprint:90}", "{Dog_Tag:220}", "{Medal:80}",
        "{Captain Piece:80}", "{Reviral:35}", "{GoldenKey:12}", "{Piece_of_Soul:60}", "{Equipment Epic:2}",
        "{Cash:1600}", "{Cash:3500}", "{Equipment Perfect Epic:1}{GoldenKey:20}"}},
      {"chip_pack", {1.99, 4.99}, {"{Gold:2000}", "{Gold:6000}"}},
      {"ticket_wb", {1.99}, {"{Gold:2000}"}},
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
      {"skin_oren_talvik_2", {4.99}, {"{Oren_Talvik_Skin_2:1}"}},
      {"skin_mirela_dostan_2", {4.99}, {"{Mirela_Dostan_Skin_2:1}"}},
      {"skin_dex_vorhan_2", {4.99}, {"{Dex_Vorhan_Skin_2:1}"}},
      {"skin_sariel_vont_2", {4.99}, {"{Sariel_Vont_Skin_2:1}"}},
      {"skin_tamsk_orrel_2", {4.99}, {"{Tamsk_Orrel_Skin_2:1}"}},
      {"skin_armored_car_1", {4.99}, {"{ARMORED_CAR_Skin_1:1}"}},
      {"skin_combat_agrimotor_1", {4.99}, {"{COMBAT_AGRIMOTOR_Skin_1:1}"}},
      {"wooden_box_x10_pack", {2.99}, {}},
  };
  return families;
}

std::string Price(double dollars) {
  char text[16];
  std::snprintf(text, sizeof text, "$%.2f", dollars);
  return text;
}

Data Product(const std::string& suffix, double dollars, const std::string& rewards) {
  Data row = Data::Members{
      {"productId", PREFIX + suffix}, {"price", Price(dollars)}, {"priceSale", Price(dollars * 2 + 0.01)}};
  if (!rewards.empty()) row.Set("package", rewards);
  return row;
}

}  // namespace

void MakeProducts() {
  Data::List products;
  static constexpr struct {
    int dollars, cash;
  } CASH[] = {{1, 80}, {5, 440}, {10, 960}, {20, 2080}, {50, 5600}, {100, 12000}};
  for (const auto& pack : CASH)
    products.push_back(Product("cash_" + std::to_string(pack.dollars) + "usd", pack.dollars - 0.01,
                               "{Cash:" + std::to_string(pack.cash) + "}"));
  // Zones that are done offer what the next one asks for.
  for (int zone = 0; zone < 20; ++zone)
    products.push_back(Product(
        "zone_pack_" + std::to_string(zone),
        zone < 5    ? 1.99
        : zone < 12 ? 4.99
                    : 9.99,
        "{Gold:" + std::to_string(20000 + 10000 * zone) + "}{Cash:" + std::to_string(200 + 60 * zone) +
            "}{Titanium:" + std::to_string(30 + 10 * zone) + "}{GoldenKey:" + std::to_string(2 + zone / 3) + "}"));
  for (const Family& family : Families()) {
    const std::string name = family.name;
    const bool isNumbered = name.back() == '_' || name == "chip_pack";
    for (size_t i = 0; i < family.dollars.size(); ++i)
      products.push_back(Product(isNumbered ? name + std::to_string(i + 1) : name, family.dollars[i],
                                 family.rewards.empty() ? "" : family.rewards.at(i)));
  }
  WriteTable("dataInappProducts", Data::Members{{"productInfos", products}});
}

}  // namespace balance
