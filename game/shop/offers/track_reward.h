// A step's reward on a track that may have to be bought first. The template is Shop/TrackReward.
#pragma once

#include "game/shop/equipment_pack/element_select_item_op.h"

namespace ZD {

class Package;
enum class EClaimState;

class TrackReward : public ElementSelectItemOP {
 public:
  void Show(const Package& bundle, EClaimState state, bool isLocked);  // its first reward stands for all

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> gNotiClaim;
};

}  // namespace ZD
