#include "engine/device/local_purchases.h"

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"

namespace engine {

namespace {
// Before the id of a product that was paid for: how often it has still to be granted. The point keeps such
// keys apart from the player's own.
const std::string PAID = "purchases.paid.";
}  // namespace

std::unique_ptr<Purchases> Purchases::MakeLocal(World& world) { return std::make_unique<LocalPurchases>(world); }

LocalPurchases::LocalPurchases(World& world)
    : world(world), answers(world.Part<Answers>()), store(world.Part<Store>()) {}

void LocalPurchases::Offer(std::vector<Product> products) {
  answers.Post([this, products = std::move(products)] {
    known = products;
    PricesKnown.Raise();
    for (const Product& product : products)
      while (store.GetInt(PAID + product.id) > 0) Deliver(product);
  });
}

const Product* LocalPurchases::Find(const std::string& id) const {
  for (const Product& product : known)
    if (product.id == id) return &product;
  return nullptr;
}

void LocalPurchases::Buy(const std::string& id, const std::string& title) {
  answers.Post([this, id, title] { Ask(id, title); });
}

void LocalPurchases::Ask(const std::string& id, const std::string& title) {
  const Product* product = Find(id);
  if (!product) return Failed.Raise(id, EPurchaseFailure::UnknownProduct);
  if (question) return Failed.Raise(id, EPurchaseFailure::Refused);
  question = world.Copy(*world.Template("Device/Purchase"));
  world.Keep(*question);
  const Object& panel = *question->Child("Popup/Panel");
  panel.Child("Text")->Need<Label>().SetKey("purchase_question", title, product->priceText);
  panel.Child("Buy")->Need<Button>().OnClick.Add(this, [this, id] { Pay(id); });
  panel.Child("Close")->Need<Button>().OnClick.Add(this, [this, id] {
    question->Destroy();
    Failed.Raise(id, EPurchaseFailure::Cancelled);
  });
}

// Granted once it is on the disk that it was paid for.
void LocalPurchases::Pay(const std::string& id) {
  question->Destroy();
  std::string key = PAID + id;
  store.SetQuietly(key, store.GetInt(key) + 1);
  store.SyncFrame([this, id](bool safe) {
    if (!safe) LogWarning("the purchase of " + id + " may be lost if the game is killed now");
    if (const Product* product = Find(id)) Deliver(*product);
  });
}

void LocalPurchases::Deliver(const Product& product) {
  std::string key = PAID + product.id;
  int paid = store.GetInt(key);
  if (paid <= 0) return;  // granted by an offer in the meantime
  if (paid > 1)
    store.SetQuietly(key, paid - 1);
  else
    store.Delete(key);
  LogInfo("test purchase of " + product.id);
  Bought.Raise(product);
  store.SyncFrame({});  // before a server has the grant, or a game killed now would grant it again
}

}  // namespace engine
