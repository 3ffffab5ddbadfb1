// Three packs that are sold once in a player's life. They are on offer whenever the Black Friday shop is open.
#pragma once

#include <string>

#include "engine/core/event.h"

namespace engine {
class World;
}

namespace ZD {

class EventBlackFridayContext : public engine::Referable {
 public:
  enum class EPackBlackFriday { Black_Friday_1, Black_Friday_2, Black_Friday_3 };

  engine::Event<> EndEventBlackFridays;

  explicit EventBlackFridayContext(engine::World&);
  static EventBlackFridayContext& Current();

  static std::string ProductOf(EPackBlackFriday pack);
  static bool IsBuyPack(EPackBlackFriday pack);
  void BuyPack(EPackBlackFriday pack);

  static bool IsEndEvent();
  static bool CanShowIcon() { return !IsEndEvent(); }
  bool CanShowFirstPopup();  // once on a new day; a yes counts
  static double TimeCoolDown();
  static std::string ConvertTimeCooldown();

 private:
  bool wasShown = false;
};

}  // namespace ZD
