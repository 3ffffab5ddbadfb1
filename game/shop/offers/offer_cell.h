// A product as an offer shows it: what it gives, its discount, and the button, or that it is sold. Shop/Offer is a row
// for a list of several; Shop/OfferPopup has one that fills it.
//   cell->Show({.productId = Product("supply_pack"), .salePercent = 80, .isSold = pack.GetPurchased()});
#pragma once

#include <optional>
#include <string>

#include "engine/core/component.h"
#include "game/data/rewards/base_package.h"

namespace engine {
class Label;
}

namespace ZD {

class ProductButton;
class RewardRow;

struct Offer {
  std::string productId;
  float salePercent = 0;
  std::string note;  // for the grant: which of its changing packs this is
  bool isSold = false;
  std::optional<PackageList> rewards;  // in place of what the product would give now
};

class OfferCell : public engine::Component {
 public:
  engine::Ref<engine::Label> txtTitle;  // for its owner to fill
  engine::Ref<ProductButton> btnBuy;

  void Show(const Offer& offer);

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Ref<RewardRow> listItems;

 private:
  engine::Ref<engine::Object> btnBuyOff, iconSale;  // these may be left out
  engine::Ref<engine::Label> txtPriceSale;
  bool showsVipPoints = false;  // as one more reward
};

}  // namespace ZD
