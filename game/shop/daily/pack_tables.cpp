/*
 * Reads the tables of daily, weekly and monthly packs and finds a pack by its kind and variant.
 * The kind's numeric value picks a list, and a variant that is not in it falls back to the first
 * entry, so an outdated saved choice still yields a pack. The weekly and monthly tables share one
 * type.
 */
#include "game/shop/daily/pack_tables.h"

#include "game/shop/store/product_grant.h"

namespace ZD {

Table<DataDailyShop> Tables::dataDailyShop("shop/DataDailyShop");
Table<DataWeeklyShop> Tables::dataWeeklyShop("shop/DataWeeklyShop");
Table<DataWeeklyShop> Tables::dataMonthlyShop("shop/DataMonthlyShop");

void ConfigDailyShop::Fields(engine::FieldList& f) {
  f("Title", Title)("PackType", PackType)("reward", reward)("ProductId", ProductId);
}

PackageList ConfigDailyShop::GetReward() const {
  // With a product the pack's own reward field is ignored.
  return ProductId.empty() ? reward.GetAvaiablePackages() : BoughtProduct(ProductId).TableBundle();
}

void DataDailyShop::Fields(engine::FieldList& f) {
  f("DataShopDailyVideo", DataShopDailyVideo)("DataShopDailyBooster", DataShopDailyBooster);
  f("DataShopDailyAdvance", DataShopDailyAdvance)("DataShopDailyRevolution", DataShopDailyRevolution);
}

const std::vector<ConfigDailyShop>& DataDailyShop::Packs(EDailyPackType kind) const {
  // The order must follow EDailyPackType. Pointers spare copying the lists, and at() throws for a
  // kind outside them.
  const std::array lists{&DataShopDailyVideo, &DataShopDailyBooster, &DataShopDailyAdvance, &DataShopDailyRevolution};
  return *lists.at(static_cast<size_t>(kind));
}

const ConfigDailyShop& DataDailyShop::GetPack(EDailyPackType kind, std::string_view variant) const {
  for (const ConfigDailyShop& pack : Packs(kind))
    if (engine::NameOf(pack.PackType) == variant) return pack;
  // Throws when the kind's list is empty.
  return Packs(kind).at(0);
}

void DataElementWeeklyShop::Fields(engine::FieldList& f) {
  f("productId", productId)("sale", sale)("package", package);
}

void DataWeeklyShop::Fields(engine::FieldList& f) {
  f("DataShopWeeklySupport", DataShopWeeklySupport)("DataShopWeeklyAdvance", DataShopWeeklyAdvance);
  f("DataShopWeeklyBooster", DataShopWeeklyBooster)("DataShopWeeklyRevolution", DataShopWeeklyRevolution);
}

const DataElementWeeklyShop& DataWeeklyShop::GetPack(EDailyPackType kind, int variant) const {
  const std::array lists{&DataShopWeeklySupport, &DataShopWeeklyBooster, &DataShopWeeklyAdvance,
                         &DataShopWeeklyRevolution};
  const auto& list = *lists.at(static_cast<size_t>(kind));
  // In a list of six, both -1 and 6 give entry 0.
  return list.at(variant >= 0 && variant < std::ssize(list) ? variant : 0);
}

}  // namespace ZD
