#include "engine/device/local_purchases.h"

#include "engine/core/log.h"
#include "engine/core/world.h"

namespace engine {

namespace {
// Before the id of a product that was paid for: how often it has still to be granted. The point keeps such
// keys apart from the player's own.
const std::string PAID = "purchases.paid.";
}  // namespace

std::unique_ptr<Purchases> Purchases::MakeLocal(World& world) { return std::make_unique<LocalPurchases>(world); }

LocalPurchases::LocalPurchases(World& world) : answers(world.Part<Answers>()), store(world.Part<Store>()) {}

void LocalPurchases::Offer(std::vector<Product> products) {
  answers.Post([this, products = std::move(products)] {
    known = products;
    PricesKnown.Raise();
    for (const Product& product : products)
      while (store.GetInt(PAID + product.id) > 0) Deliver(product.id);
  });
}

const Product* LocalPurchases::Find(const std::string& id) const {
  for (const Product& product : known)
    if (product.id == id) return &product;
  return nullptr;
}

void LocalPurchases::Buy(const std::string& id) {
  if (!Find(id)) return Fail(id, EPurchaseFailure::UnknownProduct);
  if (!asking.empty()) return Fail(id, EPurchaseFailure::Refused);
  asking = id;
  if (!hasScreen) Confirm(true);
}

void LocalPurchases::Confirm(bool buys) {
  std::string id = std::exchange(asking, {});
  if (id.empty()) return;
  if (!buys) return Fail(id, EPurchaseFailure::Cancelled);
  std::string key = PAID + id;
  store.SetQuietly(key, store.GetInt(key) + 1);
  store.SyncFrame([this, id](bool safe) {
    if (!safe) LogWarning("the purchase of " + id + " may be lost if the game is killed now");
    Deliver(id);
  });
}

void LocalPurchases::Deliver(const std::string& id) {
  std::string key = PAID + id;
  int paid = store.GetInt(key);
  if (paid > 1)
    store.SetQuietly(key, paid - 1);
  else
    store.Delete(key);
  LogInfo("test purchase of " + id);
  if (paid > 0) Bought.Raise(*Find(id));
}

void LocalPurchases::Fail(const std::string& id, EPurchaseFailure why) {
  answers.Post([this, id, why] { Failed.Raise(id, why); });
}

}  // namespace engine
