// Buys every product of the table, and finds what its window showed, once.
#include <map>

#include "game/app/test_online.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/merge_captain.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/products.h"
#include "game/events/lucky_chest/lucky_chest_controller.h"
#include "game/profile/player.h"
#include "game/pvp/world_boss/season/world_boss_controller.h"
#include "game/services/test_services.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/store/product_grant.h"
#include "game/shop/vip/data_vip.h"
#include "game/ui/ui_manager.h"

namespace ZD {
namespace {

// Things by name. Those that are drawn at random count together.
using Counts = std::map<std::string, int>;

// Adds up `count` over the values listed in ENUM_NAMES<Kind>, so a new kind of item is included as
// soon as it has a name there.
template <class Kind>
int Sum(auto count) {
  int sum = 0;
  for (const engine::EnumName& kind : engine::ENUM_NAMES<Kind>) sum += count(Kind(kind.value));
  return sum;
}

// A snapshot to compare before and after a purchase. Two maps are equal only if their keys are
// too, so each name that AddShown uses has to appear here, even when the player has none of it.
Counts Owned() {
  using enum ECurrency;
  Player& player = *Player::Instance;
  const CaptainInventory& crew = CaptainInventory::Current();
  const auto& eventItems = player.itemEventGeneralityInventory;
  int pieces = 0, resources = 0;
  for (const auto& kind : crew.GetListCaptainPieceResource()) pieces += kind->Quantity();
  for (const auto& kind : crew.GetListCaptainResource()) resources += kind->Quantity();
  return {{"coins", player.Amount(Coin)},
          {"cash", player.Amount(Cash)},
          {"titanium", player.Amount(Titanium)},
          {"keys", player.Amount(GoldenKey) + player.Amount(SilverKey)},
          {"gas", player.Amount(Gas)},
          {"equipment", std::ssize(player.equipmentInventory.GetListEquipments())},
          {"blueprints", Sum<EScroll>([&](EScroll kind) { return player.ScrollQuanity(kind); })},
          {"items", Sum<EItem>([&](EItem kind) { return player.GetQuantityItem(kind); })},
          {"pieces", pieces},
          {"resources", resources},
          {"recipes", MergeCaptainController::QuantityADN()},
          {"Dice", player.Dice()},
          {"ChipJP", player.ChipJP()},
          {"TicketWB", WorldBossController::GetCountTicket()},
          {"lucky keys", LuckyChestController::Inventory().key},
          {"event items", Sum<EItemEventGenerality>([&](auto kind) { return eventItems.GetQuantity(kind); })},
          {"boss tickets", engine::Store::Current().GetInt("EVENT_BOSS_KEPT_TICKETS")},  // for the next event
          {"VIP points", VipBenefits::GetPoint()}};
}

// Leaves the map alone if the reward is of another kind, so no stray entry with 0 spoils a
// comparison.
template <class Kind>
void Count(Counts& counts, const char* name, const BasePackage& reward) {
  if (const auto* some = dynamic_cast<const Kind*>(&reward)) counts[name] += some->quantity;
}

// Adds to a snapshot what the product promises, so that the result can be compared with Owned()
// after the purchase. VIP points come from their own table and not from the rewards.
void AddShown(Counts& counts, const BoughtProduct& product) {
  counts["VIP points"] += Tables::dataVip->GetVipPointByPack(product.productId);
  for (const auto& reward : product.Rewards()) {
    const auto* money = dynamic_cast<const CurrencyPackage*>(reward.get());
    if (money) counts[money->type == EMoney::Cash ? "cash" : "coins"] += money->quantity;
    // Adds 1 or 0: equipment is counted by pieces in the inventory, not by a quantity.
    counts["equipment"] += reward->Kind() == EPackage::Equipment;
    Count<TitaniumPackage>(counts, "titanium", *reward);
    Count<KeyPackage>(counts, "keys", *reward);
    Count<EnegyPackage>(counts, "gas", *reward);
    Count<ScrollPackage>(counts, "blueprints", *reward);
    Count<ItemPackage>(counts, "items", *reward);
    Count<CaptainPiecePackage>(counts, "pieces", *reward);
    Count<ResourceCaptainPackage>(counts, "resources", *reward);
    Count<ADNCaptainPack>(counts, "recipes", *reward);
    Count<LuckyChest_KeyPack>(counts, "lucky keys", *reward);
    Count<EventGeneralityPackage>(counts, "event items", *reward);
    Count<TicketBossEvent>(counts, "boss tickets", *reward);
    // These are counted under the name of their enum value, so the keys in Owned(), such as
    // "Dice", must be spelled the same way.
    if (const auto* tokens = dynamic_cast<const CommonPackage*>(reward.get()))
      counts[std::string(engine::NameOf(tokens->type))] += static_cast<int>(tokens->quantity);
  }
}

// Captains, vehicles and skins are missing from Counts, so they are checked by possession. A skin
// may be there with its captain or without.
void ExpectUniqueOnesOwned(const PackageList& rewards) {
  const CaptainInventory& crew = CaptainInventory::Current();
  for (const auto& reward : rewards) {
    if (const auto* one = dynamic_cast<const CaptainPackage*>(reward.get()))
      EXPECT_TRUE(crew.HasCaptain(one->eCaptain));
    if (const auto* vehicle = dynamic_cast<const TankPackage*>(reward.get()))
      EXPECT_TRUE(Player::Instance->HasTank(vehicle->baseID));
    if (const auto* skin = dynamic_cast<const CaptainSkinPackage*>(reward.get()))
      EXPECT_TRUE(crew.HasOnlySkin(skin->eCaptain, skin->eSkinCaptain) ||
                  crew.HasCaptainAndSkin(skin->eCaptain, skin->eSkinCaptain));
  }
}

std::vector<BoughtProduct> AllProducts() {
  std::vector<BoughtProduct> products;
  for (const RewardIAP& row : Tables::dataInappProducts->All()) products.emplace_back(row.productId);
  return products;
}

TEST(EveryProduct, GivesWhatItShowedOnce) {
  OnlineApp app({.starts = false});
  TestServices device;
  app.LogIn();
  for (const BoughtProduct& product : AllProducts()) {
    SCOPED_TRACE(product.suffix);
    // Read before the purchase, because Rewards tells what the product would give at that moment
    // and may change once it is bought.
    const PackageList shown = product.Rewards();
    // A new snapshot for each product, so what earlier rounds gave is already in it and only this
    // purchase can make a difference.
    Counts expected = Owned();
    AddShown(expected, product);
    IAPManager::PurchaseNew(product.productId);
    device.Pay();
    // With nothing shown there is nothing to foretell but the VIP points, so only those are
    // compared.
    if (shown.empty())  // a pass, or a box that is drawn now
      EXPECT_EQ(Owned()["VIP points"], expected["VIP points"]);
    else
      EXPECT_EQ(Owned(), expected);
    ExpectUniqueOnesOwned(shown);
    UIManager::Current()->CloseAllPopup();
  }
  // By now everything has been bought once. What IsServed still offers must change at least one
  // count when it is granted again; a product with nothing but a vehicle that the player now has
  // is skipped.
  for (const BoughtProduct& product : AllProducts()) {
    if (!ProductGrant::IsServed(product.productId)) continue;
    const Counts before = Owned();
    ProductGrant::SetReward(product);
    EXPECT_NE(Owned(), before) << product.suffix << " is sold again to who has it";
    UIManager::Current()->CloseAllPopup();
  }
}

// Without a server, too: no offer has loaded then. Only what a season sells waits for it.
TEST(EveryProduct, ArrivesAfterARestart) {
  // The first round takes the products that show rewards, the second those that show none. In the
  // second, only the VIP points can be checked.
  for (const bool showsRewards : {true, false}) {
    TestApp app;
    TestServices device;
    app.GoHome();
    Counts expected = Owned();
    for (const BoughtProduct& product : AllProducts()) {
      if (product.Rewards().empty() == showsRewards || !ProductGrant::CanGrant(product.productId)) continue;
      // Writes the mark of a paid purchase straight into the store instead of buying, so the
      // rewards have to arrive from that mark alone.
      app.store.Set("purchases.paid." + product.productId, 1);
      // `expected` grows over the whole loop, since all marked products are awaited together.
      AddShown(expected, product);
    }
    // The sum of VIP points tells when the last product has arrived. Whatever else comes in the
    // ten frames after that is part of the full comparison too.
    EXPECT_TRUE(app.Wait(13, [&] { return Owned()["VIP points"] == expected["VIP points"]; }));
    app.world.Frames(10);
    if (showsRewards) EXPECT_EQ(Owned(), expected);
  }
}

}  // namespace
}  // namespace ZD
