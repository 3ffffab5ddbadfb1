// A battle against the world boss, which its room starts and ends.
#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/rewards/collect_reward_controller.h"
#include "game/battle_ui/ui_game_play.h"
#include "game/battle_ui/ui_hp_boss.h"
#include "game/core/game_manager.h"
#include "game/modes/campaign/campaign_payout.h"
#include "game/pvp/world_boss/battle/world_boss_ingame_controller.h"
#include "game/pvp/world_boss/boss/world_boss.h"
#include "game/pvp/world_boss/season/world_boss_controller.h"
#include "game/pvp/world_boss/ui/ui_end_battle_world_boss.h"

namespace ZD {

// Fits the common battle flow to a world boss's room. InitMap adds the WorldBossIngameController
// to the map, and the later hooks reach it through its Instance; those that don't test it for null
// may run only once the map is there.
class GameplayMode_WorldBoss : public GameplayMode {
 public:
  void PlayMusic() override {}  // the last one plays on
  void Init() override {
    WorldBossController::Current().InitClient();
    object.Add<CollectRewardController>();
  }
  engine::Routine InitMap() override {
    co_await MapCreator::Instance->GenerateMapWorldBoss(WorldBossController::IndexMapCurrent());
    const engine::Ref<Map> map = MapCreator::Instance->currentMap;
    if (!map) co_return;  // on the way home
    // MapWorldBoss::OnStarted subscribes to nothing without this controller, so it has to be in
    // place before the arena starts.
    map->object.Add<WorldBossIngameController>();
    map->GoActiveAllBosses();
  }
  void ShowPartOfScreen(UIGamePlay& screen) override { screen.AddPart("UI/07 UIWorldBoss/UI Gameplay Mode WorldBoss"); }

  bool AddToBar(Boss& boss) override {
    // Other bosses get no bar here, and the caller is told so by false.
    if (!dynamic_cast<WorldBoss*>(&boss)) return false;
    // The callback looks the controller up on each call instead of keeping it, so a bar that
    // outlives the controller reads 0.
    UIHPBoss::Instance->AddWorldBoss(boss, WorldBossController::Current().MaxHP(), [] {
      const auto& battle = WorldBossIngameController::Instance;
      return battle ? battle->CurrentHP() : 0;
    });
    return true;
  }

  bool IsMatch() const override { return true; }
  void WaitForMatch() override { WorldBossIngameController::Instance->SendStartGame(); }
  // False as well while the map is still being made and there is no controller to ask.
  bool IsStartGame() const override {
    return WorldBossIngameController::Instance && WorldBossIngameController::Instance->IsStartGame();
  }

  bool SettleDeath() override {
    WorldBossIngameController::Instance->CurrenTank_OnUnitDie();
    return true;
  }
  void EndWithoutRevival() override {
    engine::SetTimeScale(1);  // or a room that doesn't answer would be waited for for ever
    WorldBossIngameController::Instance->RequestEndGame();
  }

  std::string_view EndWindow() const override { return engine::ClassName<UIEndBattleWorldBoss>(); }
  ExitQuestion AskToExit() const override { return {"lb_des_quit_pvp"}; }
  void GiveUp() override {
    // The player may give up before InitMap has added the controller; then there is nothing to
    // quit.
    if (WorldBossIngameController::Instance) WorldBossIngameController::Instance->Quit();
    CampaignPayout::Keep({});
    GameManager::Instance->OpenHomeUI();
  }
};

// The class has no header: this static object ties it to WORLD_BOSS as the program starts.
static const RegisteredMode<GameplayMode_WorldBoss> registered{EModeGamePlay::WORLD_BOSS};

}  // namespace ZD
