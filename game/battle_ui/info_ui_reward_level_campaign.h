// What a mission pays, with a mark once the player has it.
#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace ZD {

class BasePackage;
class UIResourceItem;

class InfoUIRewardLevelCampaign : public engine::Component {
 public:
  void SetInfo(const BasePackage& package);
  void SetClaimed(bool claimed);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<UIResourceItem> reward;
  engine::Ref<engine::Object> gClaimed;
};

}  // namespace ZD
