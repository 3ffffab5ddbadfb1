/*
 * Decides which purchases of ingredient packs are multiplied, working out the state from the
 * switch and the dates instead of saving it. LoadData takes over the configuration and clears the
 * marks for a higher season; MinusTime follows the dates. Note writes the season and multiplier
 * down as a purchase begins, DealOf reads them back, and BuyPackIngradient marks the pack if that
 * season is still the saved one.
 */
#include "game/shop/sales/weekend/event_sale_ingredient_controller.h"

#include <sstream>

#include "engine/time/format.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/data/config/config_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

namespace {

using Controller = EventSaleIngredientController;

struct EventSaleIngredientConfig {
  bool isOn = false;
  int Season = 0;
  std::string titleEvent, eventIngredient;
  int64_t startDate = 0, endDate = 0;
  std::vector<std::string> packEvent;
  void Fields(engine::FieldList& f) {
    f("isOn", isOn)("Season", Season)("titleEvent", titleEvent)("eventIngredient", eventIngredient);
    f("startDate", startDate)("endDate", endDate)("packEvent", packEvent);
  }
};

const Saved<int> SEASON("EVENT_SALE_INGREDIENT_CURRENT_SEASON");
const SavedRecord<DataInfoSaleIngredientBought> BOUGHT("EVENT_SALE_INGREDIENT_DATA_BOUGHT");

const Timed<EventSaleIngredientController> registered;

DataInfoSaleIngredientBought GetDataUserBought(const EventSaleIngredientConfig& config) {
  DataInfoSaleIngredientBought record = BOUGHT.Get();
  // Saved 3 and configured 4 clears the marks below; 4 and 4, or 5 and 4, keeps them.
  if (SEASON.Get() >= config.Season) return record;
  record.infoPack.Clear();
  for (const std::string& productId : config.packEvent) record.infoPack.Set(productId, false);
  // The marks are written before the season. A run that stops between the two repeats the reset at
  // the next load; the other way round, old marks could pass for the new season's.
  BOUGHT.Set(record);
  SEASON.Set(config.Season);
  return record;
}

}  // namespace

void DataInfoSaleIngredientBought::Fields(engine::FieldList& f) { f("infoPack", infoPack); }

Controller& Controller::Current() { return TimedControllers::Get<Controller>(); }

// The saved season never falls: a start without the remote values would else make the running one new again.
void Controller::LoadData() {
  isFirstOpen = false;
  const auto config = ConfigRecord<EventSaleIngredientConfig>(GameConfigManager::EVENT_SALE_INGREDIENT_CONFIG());
  const auto multiplier = config.isOn ? SaleKindNamed<ECashEvent>(config.eventIngredient) : std::nullopt;
  isSwitchedOn = multiplier.has_value();
  if (isSwitchedOn) {
    currentEvent = *multiplier;
    title = config.titleEvent;
    startDate = config.startDate;
    endDate = config.endDate;
    dataBoughtUser = GetDataUserBought(config);
  }
  ChangeState(StateNow());
}

ETimeType Controller::StateNow() const {
  return isSwitchedOn && HasStarted() && !IsOver() ? ETimeType::OPEN : ETimeType::CLOSE;
}

void Controller::MinusTime(float /*seconds*/) {
  // Acts on a difference alone, so ChangeState is not run at every tick.
  if (StateNow() != CurrentType()) ChangeState(StateNow());
}

bool Controller::CheckBoughtPack(const std::string& productId) const {
  const bool* isBought = dataBoughtUser.infoPack.Find(productId);
  return isBought && *isBought;
}

std::string Controller::Note(const std::string& productId) const {
  // Season 4 with an enumerator of value 1 gives "4 1". Renumbering ECashEvent would therefore
  // change the meaning of notes already made.
  return CanBuyPack(productId) ? engine::Format("{0} {1}", SEASON.Get(), static_cast<int>(currentEvent)) : "";
}

std::optional<Controller::Deal> Controller::DealOf(const BoughtProduct& bought) const {
  int season = 0, multiplier = 0;
  // Both numbers must be read; an empty note fails here and falls to the offer of the moment, if
  // the pack still has one.
  if (std::istringstream(bought.note) >> season >> multiplier) return Deal{season, ECashEvent(multiplier)};
  if (CanBuyPack(bought.productId)) return Deal{SEASON.Get(), currentEvent};
  return {};
}

void Controller::BuyPackIngradient(const std::string& productId, const Deal& deal) {
  // A purchase begun in season 3 and completed in season 4 leaves the offer of season 4 unused.
  if (deal.season != SEASON.Get()) return;
  dataBoughtUser = BOUGHT.Get();
  dataBoughtUser.infoPack.Set(productId, true);
  BOUGHT.Set(dataBoughtUser);
  Messages::EVENT_EMIT_BOUGHT_PACK.Send();
}

}  // namespace ZD
