/*
 * Turns a level, a mode, a seed and a choice of gear into a running battle, and tells how that
 * battle stands. Options fill the fields, then Start puts the chosen map where the game will look
 * for it, seeds the random numbers, starts the game and dresses the player. The gear is a copied
 * row of ExpectedGear, changed by what wears names. Result and MendVehicle use no field: they look
 * at whichever battle GameplayManager runs.
 */
#include "game/app/trial.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/by_enum.h"
#include "engine/core/load_pace.h"
#include "engine/time/format.h"
#include "engine/time/random.h"
#include "game/app/expected_gear.h"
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

// From 0.
size_t RowOf(const Trial& trial) {
  // Zone and level count from 1, so zone 1, level 8 is row 7, and each further zone adds
  // MAX_LEVEL_ZONE rows.
  const size_t easy = (trial.zone - 1) * GameConfigManager::MAX_LEVEL_ZONE + trial.level - 1;
  // The easy row is looked up for each difficulty, so a level beyond the table throws here even
  // when the index alone would do.
  const ExpectedGear::Row& row = ExpectedGear::Rows().at(easy);
  if (trial.difficulty == EModeCampaign::EASY) return easy;
  // The easy row names its normal and hard counterparts counted from 1, hence the step down.
  return (trial.difficulty == EModeCampaign::NORMAL ? row.normal : row.hard) - 1;
}

// At the level of the one that is expected. False when that is no vehicle or captain.
bool Choose(std::string_view name, ExpectedGear::Row& gear) {
  if (const auto vehicle = Utils::FindEnum<EVehicleId>(name)) {
    // Reads the level through gear.vehicle, so it must come before the next line replaces that.
    gear.vehicles.Set(*vehicle, gear.vehicles.At(gear.vehicle));
    gear.vehicle = *vehicle;
    return true;
  }
  const auto captain = Utils::FindEnum<ECaptain>(name);
  if (captain) gear.captain = *captain;
  return captain.has_value();
}

// In place of the first of its kind, or beside the others, as rare and raised as the gun, when none is expected yet.
void WearInstead(const std::string& name, ExpectedGear::Row& gear) {
  // Thrown before gear is touched.
  if (!DataSystem::GetBaseEquipment(name)) throw std::invalid_argument("nothing to wear is called " + name);
  auto kind = [](const std::string& id) { return EquipmentResource::GetEquipment(id)->Type(); };
  const auto same = std::ranges::find_if(gear.items, [&](const auto& id) { return kind(id) == kind(name); });
  // Only the id is replaced: rarity and level stay at the same index, so the new piece takes over
  // those of the old one.
  if (same != gear.items.end()) {
    *same = name;
    return;
  }
  // Asked before the push, after which the list is never empty. The three lists grow together, as
  // an index means the same piece in each, and the gun is taken to be at index 0.
  const bool hasGun = !gear.items.empty();
  gear.items.push_back(name);
  gear.rarities.push_back(hasGun ? gear.rarities[0] : ERarity::Common);
  gear.levels.push_back(hasGun ? gear.levels[0] : 1);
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

// Accepts a template's name or its file: "data/templates/Maps/Samples/guard.map" becomes
// "Maps/Samples/guard". Without the folder or a dot that part stays as it is.
std::string TemplateOf(std::string map) {
  constexpr std::string_view FOLDER = "templates/";
  if (const size_t at = map.find(FOLDER); at != std::string::npos) map.erase(0, at + FOLDER.size());
  return map.substr(0, map.rfind('.'));
}

// Leaves the field at its former value when nothing could be read, and passes that failure on as
// Set's result.
template <class T, class Read>
bool Take(T& into, const std::optional<Read>& value) {
  if (value) into = static_cast<T>(*value);
  return value.has_value();
}

}  // namespace

bool Trial::Set(std::string_view option, const std::string& value) {
  if (option == "--mode") return Take(mode, Utils::FindEnum<EModeGamePlay>(value));
  if (option == "--difficulty") return Take(difficulty, Utils::FindEnum<EModeCampaign>(value));
  if (option == "--stage") return Take(stage, engine::ParseInt(value));
  if (option == "--seed") return Take(seed, engine::ParseInt(value));
  // A map is taken as any text here; whether it exists shows only in Start.
  if (option != "--map") return false;
  map = value;
  return true;
}

std::string Trial::MapTemplate() const { return map.empty() ? "Maps/" + OwnMap(*this) : TemplateOf(map); }

void Trial::Start() const {
  engine::World& world = engine::World::Current();
  const std::string own = "Maps/" + OwnMap(*this), path = MapTemplate();
  // Checked before any template or option changes, so a wrong name leaves the world as it was.
  if (!world.Template(path)) throw std::invalid_argument("there is no map " + path);
  // The game goes on loading the level's own path, which now leads to the chosen map. When both
  // are the same it is skipped, or the template would extend itself.
  if (path != own) world.DefineTemplate(own, R"({ "extends": ")" + path + R"(" })");

  // Seed, load pace and options must be in place before StartGame, or what it sets up could draw
  // numbers from another seed.
  engine::SeedRandom(seed);
  engine::LoadPace::Current().isAtOnce = true;
  StartOptions::Current().zone = zone;
  StartOptions::Current().level = level;
  StartOptions::Current().mode = mode;
  StartGame();
  // Goes frame by frame and stops as soon as the player is ready, at most 60 frames on; the mode
  // can be selected only on a player that exists.
  for (int frame = 0; frame < 60 && !(Player::Instance && Player::Instance->IsInitialzed()); ++frame) world.Frames(1);
  Player::Instance->SelectMode(difficulty);
  // Only these two modes use the stage, here as in OwnMap.
  if (mode == EModeGamePlay::ESCORT) ModeEscortController::Current().PlayBattle(stage);
  if (mode == EModeGamePlay::MODE_BOSS) ModeBossController::Current().PlayCurrentLevel = stage;
  if (isGeared) WearGear();
}

void Trial::WearGear() const {
  // A copy, so that changing the gear leaves the shared table alone.
  ExpectedGear::Row gear = ExpectedGear::Rows().at(RowOf(*this));
  // A name is tried as a vehicle, then as a captain, and only then as equipment, where an unknown
  // one throws.
  if (wears.empty() || Choose(wears, gear)) return gear.Wear();
  WearInstead(wears, gear);
  gear.Wear();
}

Trial::EResult Trial::Result(const RobotPlayer& robot) {
  const GameplayManager* director = GameplayManager::Instance.Get();
  if (!director || !director->CurrenTank()) return EResult::Open;
  // A win is asked for before the vehicle's life, so dying after it still counts as won. A battle
  // that is still Ready is open even if the robot counts as stuck.
  if (director->State() == GameState::Win) return EResult::Won;
  if (director->State() == GameState::GameOver || !director->CurrenTank()->IsAlive()) return EResult::Lost;
  if (director->State() == GameState::Ready) return EResult::Open;
  return robot.IsStuck() ? EResult::Stuck : EResult::Open;
}

const char* Trial::NameOf(EResult result) {
  // In the order of EResult: a new result needs its name at the same place.
  constexpr engine::ByEnum<EResult, const char*> NAMES({"open", "won", "lost", "stuck"});
  return NAMES[result];
}

void Trial::MendVehicle() {
  if (!GameplayManager::IsRunning()) return;
  BaseTank& tank = *GameplayManager::Instance->CurrenTank();
  // Only fills up: hit points at or above the full value stay.
  if (tank.CurrentHp() < tank.HP()) tank.SetCurrentHp(tank.HP());
}

}  // namespace ZD
