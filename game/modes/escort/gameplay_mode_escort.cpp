#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/rewards/battle_rewards.h"
#include "game/battle/skills/drop_skill_wave_campaign.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/data/tables/game_multiplier.h"
#include "game/modes/escort/escort_tables.h"
#include "game/modes/escort/map_escort.h"
#include "game/modes/escort/mode_escort_controller.h"
#include "game/units/game_unit.h"
#include "game/units/messages.h"

namespace ZD {

// A battle of the escort. It costs its ride once the road stands; the truck and the yard decide it.
class GameplayMode_Escort : public GameplayMode {
 public:
  void OnCreated() override {
    GameplayManager::Instance->EventCompleteInitMap.Add(this, [] { ModeEscortController::Current().StartBattle(); });
    Messages::UnitDie.Listen(this, &GameplayMode_Escort::OnUnitDie);
  }

  engine::Routine InitMap() override {
    co_await MapCreator::Instance->GenerateMapModeEscort(ModeEscortController::Current().GetCurrentMap());
    if (MapEscort* mapEscort = MapEscort::Current()) mapEscort->Init();
  }

  void ShowEscortEnd(bool isWin, float payloadHp) override {
    UIGameplayManager::Instance->ShowPopupEscort(isWin, payloadHp, false);
  }

 private:
  void OnUnitDie(GameUnit& unit) {
    const auto* holder = unit.Get<DropSkill_WaveCampaign>();
    if (holder && holder->CanDropSkill()) BattleReward_ModeEscort::Instance->ShowSkill(unit);
  }
};

static const engine::Registered<GameplayMode_Escort> registered;

static const ModeMultiplier multiplier(EModeGamePlay::ESCORT, [] {
  const int map = ModeEscortController::Current().GetCurrentMap();
  const DataRewardsModeEscort& table = *Tables::dataRewardsModeEscort;
  return map < 1 ? GameMultiplier{} : GameMultiplier{table.GetHpMultiplier(map), table.GetDamageMultiplier(map)};
});

}  // namespace ZD
