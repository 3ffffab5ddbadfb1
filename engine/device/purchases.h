// The device's shop for real money.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/event.h"

namespace engine {

class World;

enum class EProduct { Consumable, NonConsumable, Subscription };

struct Product {
  std::string id;
  EProduct kind = EProduct::Consumable;
  std::string priceText;  // as the shop writes it: "4,99 €"
  double price = 0;
  std::string currency;  // "EUR"
};

enum class EPurchaseFailure { Cancelled, Refused, UnknownProduct };

class Purchases {
 public:
  static std::unique_ptr<Purchases> MakeLocal(World& world);
  virtual ~Purchases() = default;

  // What the game sells, with its own prices; the shop puts in those of the player's country. Asked once the
  // game can grant what an earlier run left over.
  virtual void Offer(std::vector<Product> products) = 0;                  // raises PricesKnown
  virtual const Product* Find(const std::string& id) const = 0;           // none until prices are known
  virtual void Buy(const std::string& id, const std::string& title) = 0;  // raises Bought or Failed

  Event<> PricesKnown;
  // Once for each purchase, on the disk before. What the handlers write to the store is kept together with
  // the note that they ran, so that a killed game neither loses nor doubles a purchase.
  Event<const Product&> Bought;
  Event<const std::string&, EPurchaseFailure> Failed;
};

}  // namespace engine
