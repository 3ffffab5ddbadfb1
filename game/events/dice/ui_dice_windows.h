// What the dice event's window leads to.
#pragma once

#include <functional>

#include "game/events/small_games/token_shop.h"

namespace ZD {

struct DiceInAppPack;

class UIBuyDice : public TokenShop {
 public:
  void Show() override;

  void Fields(engine::FieldList& f) override;

 private:
  void UpdateButtons();
  void BuyByCash();
  void BuyByMoney(const DiceInAppPack& pack);
  void WarnOfEnd(std::function<void()> buy);
  void Bought(int amount);
  void OnChange();
};

// The gifts for many throws.
class UIRewardsBonusDice : public UIBase {
 public:
  void Show() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> prefElementRewards, parentContent;
};

}  // namespace ZD
