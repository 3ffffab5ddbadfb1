/*
 * Draws what is inside chests. A captain chest makes a fixed number of draws and gathers them into
 * one package, while a wooden box picks a single entry by weight and hands out copies of its
 * package.
 */
#include "game/data/tables/chests.h"

#include "engine/core/log.h"
#include "game/core/utils/weighted_random.h"
#include "game/data/rewards/random_captain.h"
#include "game/data/rewards/reward_kinds.h"

namespace ZD {

Table<DataCaptainChest> Tables::dataCaptainChest("dataCaptainChest");

void DataCaptainChest::Fields(engine::FieldList& f) { f("poSRate", poSRate); }

void DataChestWoodenBox::WoodenBoxInfo::Fields(engine::FieldList& f) { f("percent", percent)("package", package); }

Package DataCaptainChest::GetReward(int chestNumb) const {
  int souls = 0, pieces[engine::ENUM_NAMES<ECaptain>.size()] = {};
  // The conditional yields the counter itself, so each draw raises either souls or the count of
  // one random captain. Two chests make 10 draws, and three pieces of the same captain end up as
  // one package of 3.
  for (int i = 0; i < 5 * chestNumb; ++i)
    ++(poSRate >= static_cast<float>(engine::RandomInt(0, 100)) ? souls : pieces[static_cast<int>(RandomCaptain())]);
  Package package;
  if (souls) package.Add(ResourceCaptainPackage(EResourceCaptain::Piece_of_Soul, souls));
  for (size_t captain = 0; captain < std::size(pieces); ++captain)
    if (pieces[captain]) package.Add(CaptainPiecePackage(static_cast<ECaptain>(captain), pieces[captain]));
  return package;
}

void DataChestWoodenBox::Fields(engine::FieldList& f) { f("chestType", chestType)("rewards", rewards); }

PackageList DataChestWoodenBox::GetRandomChest() const {
  Utils::WeightedRandomBag<const WoodenBoxInfo*> bag;
  for (const WoodenBoxInfo& info : rewards) bag.AddEntry(&info, info.percent);
  const WoodenBoxInfo* drawn = bag.GetRandom();
  // If the bag draws nothing although there are entries, the first one stands in, so only an empty
  // list gets to the error below.
  if (!drawn && !rewards.empty()) drawn = &rewards.front();
  if (!drawn) {
    engine::LogError("a wooden box holds nothing");
    return {};
  }
  return drawn->package.Copies();
}

}  // namespace ZD
