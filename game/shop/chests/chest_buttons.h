// The ways to pay for a chest, of which those show that the player has: keys, else a video and cash. It passes the
// login gate, takes the payment, and then tells its owner. The template is Shop/Chests/Buttons.
#pragma once

#include <functional>

#include "engine/core/component.h"
#include "game/data/tables/chests.h"

namespace ZD {

class PriceButton;

enum class EOpenType { ByKey, ByVideo, ByCash };

class ChestButtons : public engine::Component {
 public:
  struct Order {
    EShopChest chest = EShopChest::Silver_Chest;
    int price = 0;
    PlacementLog placement = PlacementLog::Open_Chest;
    std::function<void(EOpenType)> paid;  // opens it
    std::function<void()> lacksCash;
    std::function<bool()> refuses;  // asked before cash is taken; may be left out
  };
  void Offer(Order newOrder);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { UpdateButtonState(); }

 private:
  void UpdateButtonState();
  void BuyChestByKey();
  void BuyChestByAds();
  void BuyChestByCash();

  engine::Ref<PriceButton> btnOpenByKey, btnWatchAdFree, btnBuyByCash;
  bool showsOne = false;  // no cash beside a video
  Order order;
};

}  // namespace ZD
