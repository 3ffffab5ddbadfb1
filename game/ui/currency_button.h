// A counter of the player's coins, cash or gas. It starts with what the player saw on the last one, so that what came
// in meanwhile can be counted in before their eyes.
#pragma once

#include "engine/core/component.h"
#include "engine/time/tween.h"

namespace engine {
class Label;
}

namespace ZD {

enum class ERewardType;

class CurrencyButton : public engine::Component {
 public:
  ERewardType currency{};

  int Missing() const;  // the player has so many more than it shows
  void CatchUp();       // counts to what the player has

  // The ways to more.
  void ShowShopCash();
  void ShowShopCoin();
  void ShowShopGasTicket();
  void ComingSoon();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  int Amount() const;
  void Show(int amount);
  void ShowAgain();
  void TweenNumber(int newValue);

  engine::Ref<engine::Label> txtAmount;
  int shortFrom = 1'000'000;  // the first amount whose digits don't fit
  engine::Tween counting;
  int shown = 0, target = 0;
};

}  // namespace ZD
