#include "game/battle_ui/info_ui_reward_level_campaign.h"

#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<InfoUIRewardLevelCampaign> registered;

void InfoUIRewardLevelCampaign::Fields(engine::FieldList& f) { f("reward", reward)("gClaimed", gClaimed); }

void InfoUIRewardLevelCampaign::SetInfo(const BasePackage& package) {
  reward->Init(package);
  object.SetActive(true);
}

void InfoUIRewardLevelCampaign::SetClaimed(bool claimed) { gClaimed->SetActive(claimed); }

}  // namespace ZD
