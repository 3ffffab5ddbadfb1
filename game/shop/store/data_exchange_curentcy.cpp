/*
 * Looks up dollar rates by currency code in a table of the game's data, for adding up what was
 * paid in different currencies.
 */
#include "game/shop/store/data_exchange_curentcy.h"

#include "engine/core/map.h"
#include "game/data/tables/table.h"

namespace ZD {

namespace {

struct ElementExchangeCurentcy {
  std::string CurrencyName;
  float USD_Per_Unit = 0;
  void Fields(engine::FieldList& f) { f("CurrencyName", CurrencyName)("USD_Per_Unit", USD_Per_Unit); }
};

struct DataExchangeCurentcy {
  engine::Map<std::string, ElementExchangeCurentcy> DataExchange;
  void Fields(engine::FieldList& f) { f("DataExchange", DataExchange); }
};

Table<DataExchangeCurentcy> rates("DataExchangeCurrency");

}  // namespace

float ConvertToUSD(const std::string& currencyCode) {
  const ElementExchangeCurentcy* rate = rates->DataExchange.Find(currencyCode);
  // A caller that multiplies by this counts a price in an unlisted currency as 0 dollars.
  return rate ? rate->USD_Per_Unit : 0;
}

}  // namespace ZD
