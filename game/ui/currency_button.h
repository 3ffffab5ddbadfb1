// A counter of the player's coins or cash. It starts with what the player saw on the last one, so that what came in
// meanwhile can be counted in before their eyes.
#pragma once

#include "engine/core/component.h"
#include "engine/time/tween.h"
#include "game/data/ids/item_ids.h"

namespace engine {
class Label;
}

namespace ZD {

class CurrencyButton : public engine::Component {
 public:
  EMoney currency = EMoney::Coin;

  int Missing() const;  // the player has so many more than it shows
  void CatchUp();       // counts to what the player has

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  int Amount() const;
  void Show(int amount);
  void TweenNumber(int newValue);

  engine::Ref<engine::Label> txtAmount;
  engine::Tween counting;
  int shown = 0, target = 0;
};

}  // namespace ZD
