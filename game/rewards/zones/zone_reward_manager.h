// The chests that a zone's medals open, once each. Zones count from 0 here.
#pragma once

#include <string>
#include <vector>

#include "game/core/clock/timed_controller.h"
#include "game/data/offer_states.h"
#include "game/data/rewards/package.h"

namespace ZD {

struct ConfigZoneReward {
  std::string title;
  int point = 0, zoneid = 0;
  Package package;

  const Package& GetReward() const { return package; }
  void Fields(engine::FieldList& f);
};

struct ZoneRewardData {
  std::vector<ConfigZoneReward> configZoneRewards;
  void Fields(engine::FieldList& f);
};

struct DataRewardsZoneReward {
  bool isReceiveRewards = false;
  std::string title;
  int point = 0, zoneid = 0;
  void Fields(engine::FieldList& f);
};

class ZoneRewardManager : public TimedController {
 public:
  static ZoneRewardManager& Current();
  void LoadData() override;

  std::vector<DataRewardsZoneReward> GetListReward(int zoneId) const;
  static int TotalZonePoint(int zoneId);
  static bool CanReceiveRewardsZoneReward(int zoneId, int point) { return TotalZonePoint(zoneId) >= point; }
  static const ConfigZoneReward& GetConfigZoneRw(const DataRewardsZoneReward& record);
  EClaimState State(int zoneId, int point) const;

  // Checks, marks and gives in one step. It answers what to show: nothing when the chest wasn't available.
  PackageList UpdateMilestoneProgress(int zoneId, int point);

 private:
  int IndexOf(int zoneId, int point) const;  // -1 when there is no such chest

  std::vector<DataRewardsZoneReward> lstMileStoneZoneReward;
};

}  // namespace ZD
