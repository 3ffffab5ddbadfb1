// A battle against another player: a map of the campaign, which the room chooses, starts and ends.
#include "engine/core/world.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/messages.h"
#include "game/battle/skills/skill_service.h"
#include "game/battle_ui/ui_game_play.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/campaign/gameplay_mode_campaign.h"
#include "game/pvp/match/battle/pvp_mode.h"
#include "game/pvp/match/battle/ui_gameplay_pvp.h"
#include "game/pvp/match/pvp_context.h"
#include "game/pvp/match/ui_matching_pvp.h"
#include "game/units/enemy.h"

namespace ZD {

// Changes the campaign's battle where a match differs. InitMap puts a PVPMode on the finished map,
// and the start is then waited for and asked there.
class GameplayMode_PVP : public GameplayMode_Campaign {
 public:
  engine::Routine InitMap() override {
    co_await BuildMap(PvpContext::Instance().ZoneSelect, PvpContext::Instance().WaveSelect, true);
    // Read after the wait for BuildMap, since the current map is set by then or, if the player
    // left, missing.
    const engine::Ref<Map> map = MapCreator::Instance->currentMap;
    if (!map) co_return;  // on the way home
    map->object.Add<PVPMode>().SetTimeBattle(PvpContext::Instance().TimePlay);
    map->GetLength();
  }
  void ShowPartOfScreen(UIGamePlay& screen) override {
    GameplayMode_Campaign::ShowPartOfScreen(screen);
    UIGameplayPVP::Active(*screen.object.Child("Safe"));
  }

  // The first target opens the gate, whatever else still stands.
  void ConditionalNextWave_MissileStationDie(GameUnit& unit) override {
    // Compares identity with the first conditional: the death of any other changes nothing here.
    // The at throws on a map without conditionals, so a map for matches needs one.
    if (MapCreator::Instance->currentMap->conditionals.at(0).Get() != &unit) return;
    Messages::Gameplay_Complete_Level.Send();
    Messages::MatchPointsEarned.Send(GameConfigManager::PVP_POINT_DESTROY_GATE);
  }
  // Does without the campaign's own handling of a death.
  bool SettleDeath() override { return true; }

  bool IsMatch() const override { return true; }
  // Needs the PVPMode that InitMap adds, so it must not be called before that.
  void WaitForMatch() override { PVPMode::Instance->WaitForStart(); }
  // Without a PVPMode the battle counts as started.
  bool IsStartGame() const override { return !PVPMode::Instance || PVPMode::Instance->IsStartGame(); }
  bool IsSearching() const override { return object.world.Find<UIMatchingPVP>(); }

  std::string_view EndWindow() const override { return {}; }
  ExitQuestion AskToExit() const override { return {"lb_des_quit_pvp"}; }
  void GiveUp() override {
    // GiveUp is static, so it needs no PVPMode here. It comes before the home screen is opened.
    PVPMode::GiveUp();
    GameManager::Instance->OpenHomeUI();
  }
};

// These two objects enter the mode and its skills under EModeGamePlay::PVP when the program
// starts, so no other code has to name this class.
static const RegisteredMode<GameplayMode_PVP> registered{EModeGamePlay::PVP};
static const ModeSkills<SkillController_ModeCampaign> skills{EModeGamePlay::PVP};

}  // namespace ZD
