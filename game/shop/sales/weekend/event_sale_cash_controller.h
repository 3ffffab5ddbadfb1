// The cash sale: each of its packs is multiplied once. It ends early when all are bought.
#pragma once

#include <vector>

#include "engine/core/bus.h"
#include "engine/core/map.h"
#include "game/shop/sales/weekend/weekend_sale.h"

namespace ZD {

namespace Messages {
inline constexpr engine::Message<std::string> EVENT_BUY_PACK_EVENT_SALE_CASH_SUCCESS{
    "EVENT_BUY_PACK_EVENT_SALE_CASH_SUCCESS"};  // with the product
}

struct EventSaleCashData {
  ETimeType type = ETimeType::WAITING;
  engine::Map<std::string, bool> dictInfoPack;  // the sale's packs, and whether they are bought
  int64_t LastTimeComplete = 0;
  int64_t startDate = 0;  // of the sale that the packs belong to
  void Fields(engine::FieldList& f);
};

// A purchase that began in the sale keeps its bonus, whenever it completes.
struct InfoProductBought {
  std::string productId;
  ECashEvent type = ECashEvent::X2;
  void Fields(engine::FieldList& f);
};

class EventSaleCashController : public WeekendSale {
 public:
  static EventSaleCashController& Current();
  void LoadData() override;
  void MinusTime(float seconds) override;

  ECashEvent CurrentEvent() const { return currentEvent; }
  const char* GetBouns() const { return TextOf(currentEvent); }
  int GetQuantityBonus(int cash) const { return IsOn() ? BonusOf(currentEvent, cash) : 0; }
  bool CanBuyPack(const std::string& productId) const;

  // As a purchase begins. It takes the place of an earlier one that was cancelled, also when it has no bonus itself.
  void AddTempPackInEvent(const std::string& productId);
  static std::optional<InfoProductBought> GetInfoTempPack(const std::string& productId);
  void BuyPack(const std::string& productId);  // also before any load

 private:
  void LoadEvent();
  void EndEvent();
  void Reset(ETimeType state);
  bool IsEndEvent() const;

  EventSaleCashData saleCashData;
  std::vector<std::string> packEvent;
  ECashEvent currentEvent = ECashEvent::X2;
};

}  // namespace ZD
