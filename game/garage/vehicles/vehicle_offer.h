// How the player can come by a vehicle today.
#pragma once

#include "game/data/ids/item_ids.h"

namespace ZD {

namespace Data {
class BaseTank;
}
enum class EVehicleId;

struct VehicleOffer {
  enum class EWay {
    Owned,
    Event,  // in the seasonal event's exchange
    Videos,
    Ahead,    // at the end of a zone that the player has yet to clear
    Reached,  // that zone is cleared: it only has to be fetched
    Price,
    Product
  };

  static VehicleOffer Of(const Data::BaseTank& vehicle);

  bool Take() const;  // what is Reached or has a Price; false, with nothing changed, when it can't be paid

  EVehicleId id;
  EWay way = EWay::Owned;
  EMoney money = EMoney::Coin;
  int price = 0;
};

}  // namespace ZD
