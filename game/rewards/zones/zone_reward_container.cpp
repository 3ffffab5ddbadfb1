/*
 * Shows a zone's medals as a bar and a label and keeps the chests on it up to date. UpdateProgress
 * is the way in: it sets the bar, then gives each record to a milestone, which places its chest
 * and asks ZoneRewardManager for the state. A tap claims through the same manager and redraws the
 * chest.
 */
#include "game/rewards/zones/zone_reward_container.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/rewards/widgets/milestone_chest.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

static const engine::Registered<ZoneRewardMileStone> registeredMileStone;
static const engine::Registered<ZoneRewardContainer> registered;

static constexpr int MEDALS = 90;  // of a zone

void ZoneRewardMileStone::Fields(engine::FieldList& f) {
  f("ButtonMilestonesClicked", &ZoneRewardMileStone::ButtonMilestonesClicked);
}

void ZoneRewardMileStone::UpdateData(const DataRewardsZoneReward& newRecord) {
  record = newRecord;
  // A chest for 45 medals stands at 45 / 90 = 0.5. Without the cast the division would be of
  // integers and give 0 for all below 90.
  object.Need<MilestoneChest>().StandAt(static_cast<float>(record.point) / MEDALS);
  Refresh();
}

void ZoneRewardMileStone::Refresh() {
  object.Need<MilestoneChest>().Show(record.point, ZoneRewardManager::Current().State(record.zoneid, record.point),
                                     ZoneRewardManager::GetConfigZoneRw(record).GetReward());
}

void ZoneRewardMileStone::ButtonMilestonesClicked() {
  const PackageList given = ZoneRewardManager::Current().UpdateMilestoneProgress(record.zoneid, record.point);
  // Only after the claim, so that the chest shows the state which the claim has left.
  Refresh();
  Utils::ShowRewardBasePackage(given, {.isShowAnim = false});
}

void ZoneRewardContainer::Fields(engine::FieldList& f) { f("milestones", milestones)("txtMedal", txtMedal); }

void ZoneRewardContainer::UpdateProgress(int zoneId) {
  const int medals = ZoneRewardManager::TotalZonePoint(zoneId);
  txtMedal->SetText(engine::Format("{0}/{1}", medals, MEDALS));
  object.Need<engine::Slider>().SetValue(static_cast<float>(medals) / MEDALS);
  // Records keep the order of the configuration, so the zone's first row goes to the first
  // milestone. A zone with more rows than milestones makes at() throw.
  for (size_t i = 0; const DataRewardsZoneReward& record : ZoneRewardManager::Current().GetListReward(zoneId))
    milestones.at(i++)->UpdateData(record);
}

}  // namespace ZD
