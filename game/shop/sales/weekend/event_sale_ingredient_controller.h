// The ingredient sale: the first purchase of each pack in a season is multiplied.
#pragma once

#include "engine/core/bus.h"
#include "engine/core/map.h"
#include "game/shop/sales/weekend/weekend_sale.h"

namespace ZD {

struct BoughtProduct;

namespace Messages {
inline constexpr engine::Message<> EVENT_EMIT_BOUGHT_PACK{"EVENT_EMIT_BOUGHT_PACK"};
}

struct DataInfoSaleIngredientBought {
  engine::Map<std::string, bool> infoPack;
  void Fields(engine::FieldList& f);
};

class EventSaleIngredientController : public WeekendSale {
 public:
  static EventSaleIngredientController& Current();
  void LoadData() override;
  void MinusTime(float seconds) override;

  const char* GetBouns() const { return TextOf(currentEvent); }
  int GetQuantityBonus(int quantity) const { return BonusOf(currentEvent, quantity); }
  bool CheckBoughtPack(const std::string& productId) const;
  bool CanBuyPack(const std::string& productId) const { return IsOn() && !CheckBoughtPack(productId); }

  // A purchase that began in the sale keeps its bonus whenever it completes, and uses up the offer of that season
  // alone.
  struct Deal {
    int season = 0;
    ECashEvent multiplier = ECashEvent::X2;
  };
  std::string Note(const std::string& productId) const;  // for one that begins now
  std::optional<Deal> DealOf(const BoughtProduct& bought) const;
  void BuyPackIngradient(const std::string& productId, const Deal& deal);  // also before any load

 private:
  ETimeType StateNow() const;

  DataInfoSaleIngredientBought dataBoughtUser;
  ECashEvent currentEvent = ECashEvent::X2;
  bool isSwitchedOn = false;
};

}  // namespace ZD
