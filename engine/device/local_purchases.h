// Test purchases for a desktop, which has no shop: a question names the price, and no money moves.
#pragma once

#include "engine/core/object.h"
#include "engine/device/purchases.h"
#include "engine/store/store.h"

namespace engine {

class LocalPurchases : public Purchases {
 public:
  explicit LocalPurchases(World& world);

  void Offer(std::vector<Product> products) override;
  const Product* Find(const std::string& id) const override;
  void Buy(const std::string& id, const std::string& title) override;

 private:
  void Ask(const std::string& id, const std::string& title);
  void Pay(const std::string& id);
  void Deliver(const Product& product);

  World& world;
  Answers& answers;
  Store& store;
  std::vector<Product> known;
  Ref<Object> question;  // while the player is asked
};

}  // namespace engine
