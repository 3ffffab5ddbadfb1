// What a bought product gives. Without more ado that is its bundle in the table of products. A feature whose products
// do more, or give something else, says so in its own folder:
//   static const ProductGrant grant("starter_pack", [](const BoughtProduct& bought) {
//     PackController::Current().SetPurchasedStarterPack(true);
//     bought.ClaimRewardBase();
//   });
// It may run in any scene, after a restart, before any login unless it has to wait for one, and when its offer has
// ended: what was paid for is always given. products_test.cpp buys every product and compares what arrives with its
// Rewards.
#pragma once

#include <string>
#include <string_view>

#include "game/data/rewards/base_package.h"

namespace ZD {

struct BoughtProduct {
  BoughtProduct(std::string productId, std::string note = {});

  std::string productId;
  std::string suffix;      // "weekly_shoppack_2"
  std::string note;        // what the window said when it began the purchase; may be empty
  bool isAwaited = false;  // that window is still there

  int Number() const;               // with which its id ends, else 0
  PackageList TableBundle() const;  // copies
  PackageList Rewards() const;      // what it would give now: what a window shows

  void ClaimRewardBase(bool isShowPopupReceive = true) const;  // gives its Rewards
  bool CanShow() const;                                        // a window wouldn't break into a battle or a guided step
  void Show(const PackageList& given) const;                   // if it can; of nothing it says a word
};

struct ProductGrant {
  using Grant = void (*)(const BoughtProduct& bought);
  using Rewards = PackageList (*)(const BoughtProduct& bought);
  using IsOwned = bool (*)(const BoughtProduct& product);
  using IsReady = bool (*)();
  // For all products whose suffix begins so: "weekly_shoppack_". Of several that fit, the longest counts. `rewards`
  // takes the place of the table's bundle, and changes nothing. `isOwned` is for what is no reward, as a pass. Until
  // `isReady` says so, a purchase waits.
  ProductGrant(std::string_view suffix, Grant grant, Rewards rewards = nullptr, IsOwned isOwned = nullptr,
               IsReady isReady = nullptr);

  static void SetReward(const BoughtProduct& bought);  // grants it
  static bool CanGrant(const std::string& productId);
  static bool IsServed(const std::string& productId);  // who buys it now gets something that they lack

  Grant grant;
  Rewards rewards;
  IsOwned isOwned;
  IsReady isReady;
};

}  // namespace ZD
