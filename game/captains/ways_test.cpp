// The button of a captain or skin sends the player somewhere. It must be on offer there.
#include "game/app/test_app.h"
#include "game/captains/captain_ware.h"
#include "game/captains/tables/merge_tables.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/events/lucky_chest/data_event_lucky_chest.h"
#include "game/events/season/data_event_generality.h"
#include "game/pvp/match/lobby/honor_shop.h"
#include "game/shop/store/product_grant.h"

namespace ZD {
namespace {

std::vector<CaptainWare> AllWares() {
  std::vector<CaptainWare> wares;
  for (const engine::EnumName& captain : engine::ENUM_NAMES<ECaptain>) {
    wares.emplace_back(ECaptain{captain.value});
    for (const engine::EnumName& skin : engine::ENUM_NAMES<ESkinCaptain>)
      if (skin.value > 0) wares.emplace_back(ECaptain{captain.value}, ESkinCaptain{skin.value});
  }
  for (const engine::EnumName& vehicle : engine::ENUM_NAMES<EVehicleId>)
    for (const engine::EnumName& skin : engine::ENUM_NAMES<ESkinVehicle>)
      if (skin.value > 0) wares.emplace_back(EVehicleId(vehicle.value), ESkinVehicle{skin.value});
  std::erase_if(wares, [](const CaptainWare& ware) { return ware.Condition().Empty(); });
  return wares;
}

// What each of the places has that a condition's "Value" can name.
std::vector<PackageList> Offers(const std::string& place) {
  if (place == "ALL_EVENT") {
    std::vector<PackageList> editions;
    for (const DataEventGenerality* edition : {&*Tables::dataEvent_1, &*Tables::dataEvent_2}) {
      PackageList& rewards = editions.emplace_back();
      for (const DatExchangeReward& row : edition->dataExchangeRewards) rewards.push_back(row.GetRewardsExchange());
    }
    return editions;
  }
  if (place == "MINI_LUCKY") return {{Tables::dataLuckyChest->GetPackageIndex({DataEventLuckyChest::TOP_TIER, 0})}};
  if (place != "PVP") return {BoughtProduct(place).Rewards()};
  PackageList rewards;
  for (const DataElementShopPVP& offer : Tables::dataShopPVP->ListElement) rewards.push_back(offer.Reward.First());
  return {rewards};
}

TEST(Wares, AreHadWhereTheirButtonLeads) {
  TestApp app;
  app.GoHome();
  for (const CaptainWare& ware : AllWares()) {
    const std::string type = ware.Condition().At("Type"), place = ware.Condition().At("Value");
    SCOPED_TRACE(ware.Name() + " " + place);
    if (place == "MERGE_CAPTAIN") {
      const CaptainMergeElement* recipe = Tables::dataMergeCaptain->GetMergeCapInfo(ware.captain);
      ASSERT_TRUE(recipe);
      for (int slot : {0, 1}) EXPECT_FALSE(Tables::dataMergeCaptain->HasCaptainMerge(recipe->GetEcaptainSlot(slot)));
    } else if (type == "Event" || type == "IAP") {
      for (const PackageList& rewards : Offers(place))
        EXPECT_TRUE(std::ranges::any_of(rewards, [&](const auto& one) { return CaptainWare::Of(*one) == ware; }));
    }
  }
}

}  // namespace
}  // namespace ZD
