#include "game/modes/pickups/misc_drop_battle.h"

#include "engine/render/sprite.h"
#include "engine/render/text.h"
#include "game/core/game_manager.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/modes/rewards/battle_rewards_campaign.h"
#include "game/ui/rewards/reward_look.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<MiscDropBattle> registered;

void MiscDropBattle::Fields(engine::FieldList& f) {
  RewardsInGame::Fields(f);
  f("soundGetItem", soundGetItem)("labelNameMisc", labelNameMisc)("spriteRenderer", spriteRenderer);
  f("fxReceive", fxReceive);
}

void MiscDropBattle::InitReward(std::shared_ptr<BasePackage> find) {
  reward = std::move(find);
  const RewardLook look = Utils::LookOf(*reward);
  labelNameMisc->SetText(look.name);
  const auto* equipment = dynamic_cast<EquipmentPacakge*>(reward.get());
  labelNameMisc->style.color = equipment ? GameManager::Instance->GetRarity(equipment->startRarity) : engine::Color();
  spriteRenderer->picture = look.icon;
  JumpAside(0.5f, {-0.5f, 0.5f}, {0.8f, 1.2f});
}

void MiscDropBattle::Excute() {
  if (BattleRewards_Campaign::Instance) BattleRewards_Campaign::Instance->Collect(reward);
  if (fxReceive) Utils::Spawn(*fxReceive, {}, 0, &BattleTargets::Vehicle->object).Play({});
  SoundManager::PlaySoundFx(soundGetItem);
}

}  // namespace ZD
