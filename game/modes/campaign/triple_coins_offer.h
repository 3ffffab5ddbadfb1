// The button that triples a battle's coins for a video, and the coins that then fly from it into their cell.
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
class Button;
class Label;
}  // namespace engine

namespace ZD {

class UIResourceItem;

class TripleCoinsOffer : public engine::Component {
 public:
  void Offer(int battleCoins, UIResourceItem& cell);  // which have been given once; the button shows a moment later
  void OpenAds();

  void Fields(engine::FieldList& f) override;

 private:
  void ActiveButtonAds();
  void ShowEffectEarnCurrency(int toQuantityCoin);
  engine::Routine FlyCoin(int number);
  void ActiveAnimationScaleCoin();

  engine::Ref<engine::Button> button;
  engine::Ref<engine::Label> lbValueX3Coin;
  engine::Ref<engine::Object> iconCoin, prefFxCoinFly;  // where the coins start, and their template
  engine::Ref<engine::Animator> animationScaleCoin;     // lends the coins' cell its states
  engine::Ref<UIResourceItem> currentCoin;
  int coins = 0;
};

}  // namespace ZD
