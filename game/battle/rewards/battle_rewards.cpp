/*
 * Picks the reward components for the current mode and starts them on this component's own object.
 * An escort gets only a limit on its skills, while the campaign and versus modes share
 * BattleRewards_Campaign. The map must already stand, because the level's waves are read from it.
 */
#include "game/battle/rewards/battle_rewards.h"

#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/maps/wave_component.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/rewards/new_battle_reward.h"
#include "game/battle/skills/skill_service.h"
#include "game/core/game_mode.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BattleRewards> registered;
static const engine::Registered<BattleReward_ModeEscort> registeredEscort;

bool BattleRewards::CanInit() { return IsMode(EModeGamePlay::CAMPAIGN) || IsMode(EModeGamePlay::PVP); }

void BattleRewards::Init() {
  if (IsMode(EModeGamePlay::ESCORT)) object.GetOrAdd<BattleReward_ModeEscort>().Init();
  if (!CanInit()) return;
  auto& level = MapCreator::Instance->currentMap->object.Need<WaveCampaign>();
  object.GetOrAdd<BattleRewards_Campaign>().Init(level);
  // Versus stops short of this one and gets only the shared component above.
  if (IsMode(EModeGamePlay::CAMPAIGN)) object.GetOrAdd<NewBattleReward>().Init(level);
}

void BattleReward_ModeEscort::Init() {
  // Drawn once and used twice, so that the skill service and the houses work with the same number.
  const int maxSkillInLevel = BattleRewards_Campaign::SkillsInLevel();
  SkillService::Instance->skill_Escort()->SetMaxSkill(maxSkillInLevel);
  const MapCreator* maps = MapCreator::Instance.Get();
  auto* wave = maps && maps->currentMap ? maps->currentMap->Get<WaveComponent>() : nullptr;
  if (wave) wave->InitHouseDropSkill(maxSkillInLevel);
}

void BattleReward_ModeEscort::ShowSkill(GameUnit& unit) {
  SkillService::Instance->DropSkill(unit.transform.Position());
}

}  // namespace ZD
