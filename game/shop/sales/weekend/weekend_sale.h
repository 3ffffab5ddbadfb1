// What the sales of cash, ingredients and coins share: remote configuration gives them a title and two dates, and they
// announce themselves in the popup of all sales.
#pragma once

#include <optional>
#include <string>

#include "engine/core/event.h"
#include "engine/core/fields.h"
#include "engine/core/log.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/items/enums.h"
#include "game/data/offer_states.h"

namespace ZD {

// By how much a pack is multiplied.
enum class ECashEvent { X2, X3, X2_5, X3_5 };
const char* TextOf(ECashEvent multiplier);         // "X2.5"
int BonusOf(ECashEvent multiplier, int quantity);  // what comes on top

// Whatever its case. An unknown name is logged.
template <class E>
std::optional<E> SaleKindNamed(const std::string& name) {
  const std::optional<E> kind = Utils::FindEnum<E>(name);
  if (!kind) engine::LogOnce(engine::ELog::Warning, "a sale of the unknown kind '" + name + "' stays closed");
  return kind;
}

class WeekendSale : public TimedController {
 public:
  engine::Event<ETimeType> OnChangeStateEvent;  // also after each load

  ETimeType CurrentType() const { return status; }
  bool IsOn() const { return status == ETimeType::OPEN; }
  const std::string& TitleEvent() const { return title; }
  double SecondsLeft() const;

  virtual bool CanOpenShowPopup() const;
  virtual void AutoShowPopup();

 protected:
  void ChangeState(ETimeType state);
  bool HasStarted() const;
  bool IsOver() const { return SecondsLeft() < 0; }

  std::string title;
  int64_t startDate = 0, endDate = 0;  // unix seconds
  bool isFirstOpen = false;            // its popup has been offered

 private:
  ETimeType status = ETimeType::CLOSE;
};

}  // namespace ZD
