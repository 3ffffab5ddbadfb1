// Sells the equipment pack, at home and after a defeat.
#pragma once

#include "game/shop/offers/offer_popup.h"

namespace ZD {

class ChoiceSlot;

class UIEquipmentPack : public OfferPopup {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  void InitSpecialReward();
  void OnClickAdd();
  void Purchase();

  engine::Ref<RewardRow> uiRewards;
  engine::Ref<ChoiceSlot> uiRewardSpecial;
};

}  // namespace ZD
