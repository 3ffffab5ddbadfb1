// What the player has so many of: a currency, a kind of blueprints, an item. Screens follow it by its events.
#pragma once

#include <memory>
#include <string>

#include "engine/core/event.h"

namespace ZD {

class BasePackage;

// Of a count and a change: between nothing and what fits.
int SumOfCounts(int count, int change);

class UserResources {
 public:
  explicit UserResources(int quantity = 0) : quantity(quantity) {}
  virtual ~UserResources() = default;

  int Quantity() const { return quantity; }

  // So much as a reward, by which a cell knows its name, texts and pictures. None for a bare number.
  virtual std::shared_ptr<BasePackage> AsReward() const { return nullptr; }

  virtual std::string ToString() const;
  virtual void AddQuantity(int value);  // never below 0
  virtual void Remove();                // says so, no more
  virtual void SetQuantity(int value);

  engine::Event<int> OnChangeQuantity;  // with what was passed: the change, or the new quantity
  engine::Event<UserResources*> OnRemove;

 private:
  int quantity;
};

struct PlayerResources {
  UserResources GoldenKey, SilverKey, Coin, Cash, TitaniumMaterails, Gas;
};

}  // namespace ZD
