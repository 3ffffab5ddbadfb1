/*
 * Shows a reward and its claimed mark, either at once or after a delay. SetInfo also makes the
 * object visible, while ActiveRewardsCurrent changes just the reward and the mark, so a hidden
 * entry stays hidden.
 */
#include "game/modes/campaign/info_ui_reward_level_campaign.h"

#include "game/data/rewards/base_package.h"
#include "game/modes/boss/boss_stages.h"
#include "game/modes/boss/mode_boss_controller.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<InfoUIRewardLevelCampaign> registered;

void InfoUIRewardLevelCampaign::Fields(engine::FieldList& f) { f("reward", reward)("gClaimed", gClaimed); }

void InfoUIRewardLevelCampaign::SetInfo(const BasePackage& package) {
  reward->Init(package);
  object.SetActive(true);
}

void InfoUIRewardLevelCampaign::SetClaimed(bool claimed) { gClaimed->SetActive(claimed); }

void InfoUIRewardLevelCampaign::ActiveRewardsCurrent(const BasePackage& package) {
  reward->Init(package);
  SetClaimed(true);
}

void InfoUIRewardLevelCampaign::SetCurrentRewards(const BasePackage& package, float seconds) {
  // The routine outlives this call, so it gets its own copy and does not depend on how long the
  // caller's package lives.
  Run(ClaimLater(package.Copy(), seconds));
}

void InfoUIRewardLevelCampaign::InitMissioModeBoss(int level, int mission) {
  SetInfo(*Tables::dataConfigModeBoss->FirstReward(level, mission));
  SetClaimed(ModeBossController::IsPassMission(level, mission));
}

engine::Routine InfoUIRewardLevelCampaign::ClaimLater(std::shared_ptr<BasePackage> package, float seconds) {
  co_await engine::RealSeconds(seconds);
  ActiveRewardsCurrent(*package);
}

}  // namespace ZD
