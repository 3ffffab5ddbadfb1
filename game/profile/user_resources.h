// What the player has so many of: a currency, a kind of blueprints, an item. Screens follow it by its events.
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/event.h"

namespace ZD {

class UserResources {
 public:
  explicit UserResources(int quantity = 0) : quantity(quantity) {}
  virtual ~UserResources() = default;

  int64_t Quantity() const { return quantity; }

  virtual std::string ToString() const;
  virtual void AddQuantity(int value);  // never below 0
  virtual void Remove();                // says so, no more
  virtual void SetQuantity(int value);

  engine::Event<int> OnChangeQuantity;  // with what was passed: the change, or the new quantity
  engine::Event<UserResources*> OnRemove;

 private:
  int64_t quantity;
};

struct PlayerResources {
  UserResources GoldenKey, SilverKey, Coin, Cash, TitaniumMaterails, Gas;
  void Init();  // from the stored profile
};

}  // namespace ZD
