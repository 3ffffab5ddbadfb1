// What is sold for real money.
#pragma once

#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

enum class EProductType { Consumable, NonConsumable, Subscription };

struct RewardIAP {
  std::string productId;
  EProductType productType = EProductType::Consumable;
  std::string price;      // shown until the shop says its own
  std::string priceSale;  // before the sale, struck through
  Package package;

  void Fields(engine::FieldList& f);
};

class DataInappProducts {
 public:
  void Fields(engine::FieldList& f);
  const std::vector<RewardIAP>& All() const { return productInfos; }
  const RewardIAP* Find(const std::string& productId) const;  // none for an unknown one

 private:
  std::vector<RewardIAP> productInfos;
};

namespace Tables {
extern Table<DataInappProducts> dataInappProducts;
}

}  // namespace ZD
