// The bar of a zone's medals on its page of the campaign's map, with three chests. The template is Rewards/Zone/Medals.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "game/rewards/zones/zone_reward_manager.h"

namespace engine {
class Label;
}

namespace ZD {

class ZoneRewardMileStone : public engine::Component {
 public:
  void UpdateData(const DataRewardsZoneReward& newRecord);
  void Refresh();

  void Fields(engine::FieldList& f) override;

 private:
  void ButtonMilestonesClicked();

  DataRewardsZoneReward record;
};

class ZoneRewardContainer : public engine::Component {
 public:
  void UpdateProgress(int zoneId);  // from 0

  void Fields(engine::FieldList& f) override;

 private:
  std::vector<engine::Ref<ZoneRewardMileStone>> milestones;
  engine::Ref<engine::Label> txtMedal;
};

}  // namespace ZD
