#include "game/battle/pickups/drop_resources_mode_campaign.h"

#include "engine/core/object.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/skills/drop_skill_wave_campaign.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<DropResources_ModeCampaign> registered;

void DropResources_ModeCampaign::Fields(engine::FieldList& f) { f("unit", unit); }

void DropResources_ModeCampaign::OnUnitDie(GameUnit& dead) {
  if (!BattleRewards_Campaign::Instance) return;
  BattleRewards_Campaign& rewards = *BattleRewards_Campaign::Instance;
  rewards.UpdateUnit(dead);
  if (!Get<DropSkill_WaveCampaign>()) rewards.CountUnsent(dead);  // which counts them itself
}

}  // namespace ZD
