// Test purchases for a desktop, which has no shop: the player confirms, and no money moves.
#pragma once

#include "engine/core/answer.h"
#include "engine/device/purchases.h"
#include "engine/store/store.h"

namespace engine {

class LocalPurchases : public Purchases {
 public:
  explicit LocalPurchases(World& world);

  void Offer(std::vector<Product> products) override;
  const Product* Find(const std::string& id) const override;
  void Buy(const std::string& id) override;

  // For the screen that asks the player and sets hasScreen. Without one the answer is yes.
  const Product* Asking() const { return Find(asking); }
  bool hasScreen = false;
  void Confirm(bool buys);

 private:
  void Fail(const std::string& id, EPurchaseFailure why);
  void Deliver(const std::string& id);

  Answers& answers;
  Store& store;
  std::vector<Product> offered, known;
  std::string asking;
};

}  // namespace engine
