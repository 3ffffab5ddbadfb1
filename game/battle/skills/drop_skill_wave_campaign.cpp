/*
 * Marks some units of a wave as carriers of a skill and pays out when one dies. Choose deals out
 * the marks, SetupDropSkill keeps flag and sign in step, and OnUnitDie shows the skill and clears
 * the mark.
 */
#include "game/battle/skills/drop_skill_wave_campaign.h"

#include "game/battle/messages.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/utils/random_picks.h"
#include "game/data/config/game_config_manager.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<DropSkill_WaveCampaign> registered;

void DropSkill_WaveCampaign::Fields(engine::FieldList& f) {
  f("sources", unit)("sign", sign)("canDropSkill", canDropSkill);
}

// The list is taken by value, so shuffling leaves the caller's order alone. With a count of 2 the
// first two living references get the mark and the rest lose it; null entries use up none.
void DropSkill_WaveCampaign::Choose(std::vector<engine::Ref<DropSkill_WaveCampaign>> units, int count) {
  Utils::Shuffle(units);
  for (const auto& unit : units)
    if (unit) unit->SetupDropSkill(count-- > 0);
}

void DropSkill_WaveCampaign::SetupDropSkill(bool canDrop) {
  canDropSkill = canDrop;
  if (sign) sign->SetActive(canDrop);
}

void DropSkill_WaveCampaign::OnEnabled() {
  DeathWatcher::OnEnabled();
  SetupDropSkill(canDropSkill);
}

// The escort has no such rewards: its driver hears of the death and asks CanDropSkill.
void DropSkill_WaveCampaign::OnUnitDie(GameUnit& dead) {
  if (!BattleRewards_Campaign::Instance) return;
  if (canDropSkill) BattleRewards_Campaign::Instance->ShowSkill(dead);
  // Comes after ShowSkill, so that a unit used again doesn't drop a second time.
  SetupDropSkill(false);
  BattleRewards_Campaign::Instance->CountUnsent(dead);
  Messages::MatchPointsEarned.Send(GameConfigManager::PVP_POINT_DESTROY_HOUSE_UNIT);
}

}  // namespace ZD
