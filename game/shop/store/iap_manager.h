// The game's one door to the device's shop: prices, buying, and what follows on every purchase. A window buys by
//   IAPManager::PurchaseNew(GameConfigManager::Product("starter_pack"), {this, [this] { Refresh(); }});
// and the product's ProductGrant, else its row of the table, gives what was paid for: exactly once, also when the
// window has gone or the game was killed meanwhile.
#pragma once

#include <map>
#include <string>

#include "engine/core/answer.h"
#include "engine/core/bus.h"
#include "engine/time/routine.h"

namespace engine {
struct Product;
}

namespace ZD {

namespace Messages {
inline constexpr engine::Message<> EVENT_INIT_IAP_SUCCESS{"EVENT_INIT_IAP_SUCCESS"};  // the shop's own prices are there
}

class IAPManager : public engine::Referable {
 public:
  explicit IAPManager(engine::World&) {}
  static IAPManager& Current();
  void Start();  // once the profile is there: what an earlier run left unfinished is granted soon after

  // The shop's, else the table's, else "?".
  static std::string GetPrice(const std::string& productId);
  static std::string GetPriceFake(const std::string& productId, float salePercent);  // before a discount of so much

  // `onUpdateUI` runs after the grant. The note is kept on the disk and handed to the grant: which of its changing
  // packs an offer showed when the player chose it.
  static void PurchaseNew(const std::string& productId, engine::Reply<> onUpdateUI = {}, const std::string& note = {});
  // For a window that grants in a way of its own: the reply takes the place of the grant while its asker lives.
  static void Purchase(const std::string& productId, engine::Reply<> grant, const std::string& note = {});

 private:
  struct Waiting {
    engine::Reply<> action;
    bool grants = false;
  };

  engine::Routine OfferAfterLogin();
  engine::Routine GrantLate(engine::Product product);
  void Offer();
  void Buy(const std::string& productId, Waiting waiter, const std::string& note);
  void Forget(const std::string& productId);
  void PurchaseSuccess(const engine::Product& product);

  std::map<std::string, Waiting> waiting;  // by product
  bool isOffered = false;
};

}  // namespace ZD
