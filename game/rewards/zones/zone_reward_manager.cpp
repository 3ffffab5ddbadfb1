/*
 * Joins the configured chests with the saved marks of those already opened, and pays each one out
 * once. LoadData builds the list that the other methods search, so it has to run first. State
 * weighs the zone's medals against a chest's point, and UpdateMilestoneProgress relies on it
 * before it trades, marks and saves. Zone and point together identify a chest throughout.
 */
#include "game/rewards/zones/zone_reward_manager.h"

#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/data/tables/table.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/trade.h"

namespace ZD {

static const Timed<ZoneRewardManager> registered;
static Table<ZoneRewardData> zoneRewardData("zoneRewardData");

// Both numbers go into the key, so each chest is saved apart from the others.
static SavedRecord<DataRewardsZoneReward> KeyOf(int zoneId, int point) {
  return SavedRecord<DataRewardsZoneReward>("PREF_ZONE_REWARD").Of(zoneId).Of(point);
}

void ConfigZoneReward::Fields(engine::FieldList& f) {
  f("title", title)("point", point)("zoneid", zoneid)("package", package);
}
void ZoneRewardData::Fields(engine::FieldList& f) { f("configZoneRewards", configZoneRewards); }
void DataRewardsZoneReward::Fields(engine::FieldList& f) {
  f("isReceiveRewards", isReceiveRewards)("title", title)("point", point)("zoneid", zoneid);
}

ZoneRewardManager& ZoneRewardManager::Current() { return TimedControllers::Get<ZoneRewardManager>(); }

// The save holds only the chests that have been opened: most players never see most of them.
void ZoneRewardManager::LoadData() {
  lstMileStoneZoneReward.clear();
  // Only the mark comes from the save. Title, point and zone are taken from the configuration, so
  // a change there reaches opened chests too at the next load.
  for (const ConfigZoneReward& row : zoneRewardData->configZoneRewards)
    lstMileStoneZoneReward.push_back(
        {KeyOf(row.zoneid, row.point).Get().isReceiveRewards, row.title, row.point, row.zoneid});
}

std::vector<DataRewardsZoneReward> ZoneRewardManager::GetListReward(int zoneId) const {
  std::vector<DataRewardsZoneReward> records;
  for (const DataRewardsZoneReward& record : lstMileStoneZoneReward)
    if (record.zoneid == zoneId) records.push_back(record);
  return records;
}

// The map counts zones from 1, so zone 0 here asks for zone 1 there.
int ZoneRewardManager::TotalZonePoint(int zoneId) { return MapController::Current().GetMedalInZone(zoneId + 1); }

const ConfigZoneReward& ZoneRewardManager::GetConfigZoneRw(const DataRewardsZoneReward& record) {
  // With no match the first row is the answer, so the table needs at least one. If several rows
  // match, the last one wins.
  const ConfigZoneReward* found = &zoneRewardData->configZoneRewards.at(0);
  for (const ConfigZoneReward& row : zoneRewardData->configZoneRewards)
    if (row.zoneid == record.zoneid && row.point == record.point) found = &row;
  return *found;
}

int ZoneRewardManager::IndexOf(int zoneId, int point) const {
  for (int i = 0; i < std::ssize(lstMileStoneZoneReward); ++i)
    if (lstMileStoneZoneReward[i].zoneid == zoneId && lstMileStoneZoneReward[i].point == point) return i;
  return -1;
}

EClaimState ZoneRewardManager::State(int zoneId, int point) const {
  const int index = IndexOf(zoneId, point);
  if (index < 0) return EClaimState::Unavaiable;
  return ClaimState(CanReceiveRewardsZoneReward(zoneId, point), lstMileStoneZoneReward[index].isReceiveRewards);
}

PackageList ZoneRewardManager::UpdateMilestoneProgress(int zoneId, int point) {
  // An unknown chest is Unavaiable too, so past this line IndexOf can't answer -1.
  if (State(zoneId, point) != EClaimState::Avaiable) return {};
  DataRewardsZoneReward& record = lstMileStoneZoneReward[IndexOf(zoneId, point)];
  Trade trade(PlacementLog::Zone_reward);
  // The mark follows the trade: when the trade fails, the chest stays available for another try.
  if (!trade.Give(GetConfigZoneRw(record).GetReward()).Make()) return {};
  record.isReceiveRewards = true;
  // The same key that LoadData reads, so the chest is still open after the next load.
  KeyOf(zoneId, point).Set(record);
  return trade.Given();
}

}  // namespace ZD
