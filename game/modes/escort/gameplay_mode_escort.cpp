#include "engine/core/object.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/rewards/battle_rewards.h"
#include "game/battle/skills/drop_skill_wave_campaign.h"
#include "game/battle/skills/skill_service.h"
#include "game/battle_ui/ui_game_play.h"
#include "game/data/tables/game_multiplier.h"
#include "game/modes/escort/escort_tables.h"
#include "game/modes/escort/map_escort.h"
#include "game/modes/escort/mode_escort_controller.h"
#include "game/modes/escort/payload.h"
#include "game/modes/escort/ui_popup_escort_end.h"
#include "game/units/battle_targets.h"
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

  void ShowPartOfScreen(UIGamePlay& screen) override { screen.uiEscort->SetActive(true); }

  bool SettleDeath() override {
    const auto& payload = BattleTargets::Current().Payload;
    GameplayManager::Instance->EscortEnd(false, payload ? payload->CurrentHp() : 0, 1);
    return true;
  }
  std::string_view EndWindow() const override { return engine::ClassName<UIPopupEscortEnd>(); }
  void ShowEscortEnd(bool isWin, float payloadHp) override { ShowPopupEscort(isWin, payloadHp, false); }
  void GiveUp() override { ShowPopupEscort(false, Payload::Instance->CurrentHp(), true); }

 private:
  void OnUnitDie(GameUnit& unit) {
    const auto* holder = unit.Get<DropSkill_WaveCampaign>();
    if (holder && holder->CanDropSkill()) BattleReward_ModeEscort::Instance->ShowSkill(unit);
  }
};

static const RegisteredMode<GameplayMode_Escort> registered{EModeGamePlay::ESCORT};
static const ModeSkills<SkillController_ModeEscort> skills{EModeGamePlay::ESCORT};

static const ModeMultiplier multiplier(EModeGamePlay::ESCORT, [] {
  const int map = ModeEscortController::Current().GetCurrentMap();
  const DataRewardsModeEscort& table = *Tables::dataRewardsModeEscort;
  return map < 1 ? GameMultiplier{} : GameMultiplier{table.GetHpMultiplier(map), table.GetDamageMultiplier(map)};
});

}  // namespace ZD
