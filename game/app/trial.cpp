#include "game/app/trial.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/load_pace.h"
#include "engine/time/random.h"
#include "game/app/start.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/captains/captain_inventory.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/items/enums.h"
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
    std::vector<int> levels;   // of the outfit's items; 0 for one that hasn't been found yet
    int normal = 1, hard = 1;  // the rows with which the level is played again
    void Fields(engine::FieldList& f) {
      f("vehicle", vehicle)("rarity", rarity)("levels", levels)("normal", normal)("hard", hard);
    }
  };
  struct Outfit {
    int from = 1;  // the first row that wears it
    std::vector<std::string> items;
    void Fields(engine::FieldList& f) { f("from", from)("items", items); }
  };
  std::vector<Outfit> outfits;
  std::vector<Row> rows;
  void Fields(engine::FieldList& f) { f("outfits", outfits)("rows", rows); }

  int RowOf(const Trial& trial) const {  // counted from 1
    const int easy = (trial.zone - 1) * GameConfigManager::MAX_LEVEL_ZONE + trial.level;
    if (trial.difficulty == EModeCampaign::EASY) return easy;
    return trial.difficulty == EModeCampaign::NORMAL ? rows.at(easy - 1).normal : rows.at(easy - 1).hard;
  }
  const Outfit& OutfitOf(int row) const {
    return *std::prev(std::ranges::upper_bound(outfits, row, {}, &Outfit::from));
  }
};
Table<ExpectedGear> expectedGear("expectedGear");

// False when that is no vehicle or captain.
bool Choose(std::string_view name) {
  if (const auto vehicle = Utils::FindEnum<EVehicleId>(name)) {
    Player::Instance->AddTank(*vehicle);
    Player::Instance->SelectTank(*vehicle);
    return true;
  }
  const auto captain = Utils::FindEnum<ECaptain>(name);
  if (!captain) return false;
  CaptainInventory::Current().AddCaptain(*captain);
  CaptainInventory::Current().SelectCaptain(*captain);
  return true;
}

// In place of the first of its kind; beside the others when nothing of the kind is expected yet.
void WearInstead(const std::string& name, std::vector<std::string>& items, std::vector<int>& levels) {
  if (!DataSystem::GetBaseEquipment(name)) throw std::invalid_argument("nothing to wear is called " + name);
  auto kind = [](const std::string& id) { return EquipmentResource::GetEquipment(id)->Type(); };
  const auto same = std::ranges::find_if(items, [&](const auto& id) { return !id.empty() && kind(id) == kind(name); });
  if (same != items.end()) {
    *same = name;
  } else {
    levels.at(items.size()) = std::max(1, levels.at(0));
    items.push_back(name);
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

void Trial::WearGear() const {
  Player& player = *Player::Instance;
  const int row = expectedGear->RowOf(*this);
  ExpectedGear::Row gear = expectedGear->rows.at(row - 1);
  std::vector<std::string> items = expectedGear->OutfitOf(row).items;
  if (!wears.empty() && !Choose(wears)) WearInstead(wears, items, gear.levels);
  player.UpdateLevel_Tank(player.GetCurrentTank()->GetVehicleId(), gear.vehicle);
  for (size_t i = 0; i < items.size(); ++i) {
    if (gear.levels.at(i) == 0) continue;
    const auto item = EquipmentResource::GetEquipment(items[i], gear.rarity, gear.levels[i]);
    player.ReceiveEquipment(item);
    player.EquipEquipment(item);
  }
}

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
