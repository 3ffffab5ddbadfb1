#include "game/app/trial.h"

#include <stdexcept>

#include "engine/core/load_pace.h"
#include "engine/time/random.h"
#include "game/app/start.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_zone.h"
#include "game/modes/boss/boss_stages.h"
#include "game/modes/boss/mode_boss_controller.h"
#include "game/modes/escort/mode_escort_controller.h"
#include "game/profile/player.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

namespace {

// What somebody who pays nothing has before each level; tools/balance reckons it.
struct ExpectedGear {
  struct Row {
    int vehicle = 1;  // its level
    ERarity rarity = ERarity::Common;
    std::vector<int> levels;   // of the items; 0 for one that hasn't been found yet
    int normal = 1, hard = 1;  // the rows with which the level is played again
    void Fields(engine::FieldList& f) {
      f("vehicle", vehicle)("rarity", rarity)("levels", levels)("normal", normal)("hard", hard);
    }
  };
  std::vector<std::string> items;
  std::vector<Row> rows;
  void Fields(engine::FieldList& f) { f("items", items)("rows", rows); }

  const Row& For(const Trial& trial) const {
    const Row& easy = rows.at((trial.zone - 1) * GameConfigManager::MAX_LEVEL_ZONE + trial.level - 1);
    if (trial.difficulty == EModeCampaign::EASY) return easy;
    return rows.at((trial.difficulty == EModeCampaign::NORMAL ? easy.normal : easy.hard) - 1);
  }
};
Table<ExpectedGear> expectedGear("expectedGear");

void Wear(const ExpectedGear::Row& gear) {
  Player& player = *Player::Instance;
  player.UpdateLevel_Tank(player.GetCurrentTank()->GetVehicleId(), gear.vehicle);
  for (size_t i = 0; i < gear.levels.size(); ++i) {
    if (gear.levels[i] == 0) continue;
    const auto item = EquipmentResource::GetEquipment(expectedGear->items.at(i), gear.rarity, gear.levels[i]);
    player.ReceiveEquipment(item);
    player.EquipEquipment(item);
  }
}

// The one that a battle of its mode loads unless the player has chosen another.
std::string OwnMap(const Trial& trial) {
  if (trial.mode == EModeGamePlay::SURVIVAL) return "MapSurvival/surv_6";
  if (trial.mode == EModeGamePlay::WORLD_BOSS) return "MapWorldBoss/map_wb_1";
  if (trial.mode == EModeGamePlay::ESCORT) return "MapEscort/escort_1_level_" + std::to_string(trial.stage);
  if (trial.mode == EModeGamePlay::MODE_BOSS)
    return DataZone::MapPath(DataConfigModeBoss::ConvertZoneInCampaign(trial.stage),
                             DataConfigModeBoss::ConvertLevelInCampaign(trial.stage));
  return DataZone::MapPath(trial.zone, trial.level);
}

std::string TemplateOf(std::string map) {
  constexpr std::string_view FOLDER = "templates/";
  if (const size_t at = map.find(FOLDER); at != std::string::npos) map.erase(0, at + FOLDER.size());
  return map.substr(0, map.rfind('.'));
}

}  // namespace

void Trial::Start() const {
  engine::World& world = engine::World::Current();
  const std::string own = "Maps/" + OwnMap(*this), path = map.empty() ? own : TemplateOf(map);
  if (!world.Template(path)) throw std::invalid_argument("there is no map " + path);
  if (path != own) world.DefineTemplate(own, R"({ "extends": ")" + path + R"(" })");

  engine::SeedRandom(seed);
  engine::LoadPace::Current().isAtOnce = true;
  StartOptions::Current().zone = zone;
  StartOptions::Current().level = level;
  StartOptions::Current().mode = mode;
  StartGame();
  for (int frame = 0; frame < 60 && !(Player::Instance && Player::Instance->IsInitialzed()); ++frame) world.Frames(1);
  Player::Instance->SelectMode(difficulty);
  if (mode == EModeGamePlay::ESCORT) ModeEscortController::Current().PlayBattle(stage);
  if (mode == EModeGamePlay::MODE_BOSS) ModeBossController::Current().PlayCurrentLevel = stage;
  if (isGeared) WearGear();
}

void Trial::WearGear() const { Wear(expectedGear->For(*this)); }

Trial::EResult Trial::Result(const RobotPlayer& robot) {
  const GameplayManager* director = GameplayManager::Instance.Get();
  if (!director || !director->CurrenTank()) return EResult::Open;
  if (director->State() == GameState::Win) return EResult::Won;
  if (director->State() == GameState::GameOver || !director->CurrenTank()->IsAlive()) return EResult::Lost;
  if (director->State() == GameState::Ready) return EResult::Open;
  return robot.IsStuck() ? EResult::Stuck : EResult::Open;
}

const char* Trial::NameOf(EResult result) {
  constexpr const char* NAMES[] = {"open", "won", "lost", "stuck"};
  return NAMES[static_cast<int>(result)];
}

void Trial::MendVehicle() {
  if (!GameplayManager::IsRunning()) return;
  BaseTank& tank = *GameplayManager::Instance->CurrenTank();
  if (tank.CurrentHp() < tank.HP()) tank.SetCurrentHp(tank.HP());
}

}  // namespace ZD
