/*
 * Binds the list of products for sale and finds one by its product id.
 */
#include "game/data/tables/products.h"

#include <algorithm>

namespace ZD {

Table<DataInappProducts> Tables::dataInappProducts("dataInappProducts");

void RewardIAP::Fields(engine::FieldList& f) {
  f("productId", productId)("productType", productType)("price", price)("priceSale", priceSale)("package", package);
}

void DataInappProducts::Fields(engine::FieldList& f) { f("productInfos", productInfos); }

const RewardIAP* DataInappProducts::Find(const std::string& productId) const {
  // Goes through the list from the start, so the first of two equal ids wins. The pointer returned
  // leads into the list itself.
  auto found = std::ranges::find(productInfos, productId, &RewardIAP::productId);
  return found == productInfos.end() ? nullptr : &*found;
}

}  // namespace ZD
