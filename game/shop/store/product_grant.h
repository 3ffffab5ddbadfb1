// What a bought product gives. Without more ado that is its bundle in the table of products. A feature whose products
// do more, or something else, says so in its own folder:
//   static const ProductGrant grant("starter_pack", [](const BoughtProduct& bought) {
//     PackController::Current().SetPurchasedStarterPack(true);
//     bought.ClaimRewardBase();
//   });
// It may run in any scene, after a restart, and when its offer has ended: what was paid for is always given.
#pragma once

#include <string>
#include <string_view>

namespace ZD {

struct BoughtProduct {
  std::string productId;
  std::string suffix;  // "weekly_shoppack_2"
  std::string note;    // what the window said when it began the purchase; may be empty

  int Number() const;                                          // with which its id ends, else 0
  void ClaimRewardBase(bool isShowPopupReceive = true) const;  // gives its bundle of the table
};

struct ProductGrant {
  using Grant = void (*)(const BoughtProduct& bought);
  // For all products whose suffix begins so: "weekly_shoppack_". Of several that fit, the longest counts.
  ProductGrant(std::string_view suffix, Grant grant);

  static void SetReward(const std::string& productId, const std::string& note = {});  // grants it
};

}  // namespace ZD
