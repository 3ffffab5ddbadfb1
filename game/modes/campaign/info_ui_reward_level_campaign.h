// What a mission pays, with a mark once the player has it.
#pragma once

#include <memory>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

class BasePackage;
class UIResourceItem;

class InfoUIRewardLevelCampaign : public engine::Component {
 public:
  void SetInfo(const BasePackage& package);
  void SetClaimed(bool claimed);
  void Active(bool isActive) { object.SetActive(isActive); }
  void ActiveRewardsCurrent(const BasePackage& package);  // as just won
  void SetCurrentRewards(const BasePackage& package,
                         float seconds);            // the same after a while, unless it is hidden first
  void InitMissioModeBoss(int level, int mission);  // of a stage of boss mode

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine ClaimLater(std::shared_ptr<BasePackage> package, float seconds);

  engine::Ref<UIResourceItem> reward;
  engine::Ref<engine::Object> gClaimed;
};

}  // namespace ZD
