/*
 * Holds one set of enemy multipliers for the current world. Modes register a function before any
 * battle, and the first GetInstance calls the one for the mode being played and keeps its answer.
 * Setup replaces whatever is there, and Dispose empties it so that the next request asks the mode
 * again.
 */
#include "game/data/tables/game_multiplier.h"

#include <map>
#include <optional>

#include "engine/core/world.h"
#include "engine/time/format.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"

namespace ZD {

namespace {

// Starts out empty, which tells a battle that has not asked yet from one whose multipliers are all
// 1.
struct OfThisBattle : std::optional<GameMultiplier> {
  explicit OfThisBattle(engine::World&) {}
};
std::optional<GameMultiplier>& Instance() { return engine::World::Current().Part<OfThisBattle>(); }

std::map<EModeGamePlay, GameMultiplier (*)()>& Modes() {
  // Being local, the map is built on first use, so registrations from other .cpp files work in
  // whatever order their statics are initialized.
  static std::map<EModeGamePlay, GameMultiplier (*)()> modes;
  return modes;
}

const ModeMultiplier campaign(EModeGamePlay::CAMPAIGN, [] {
  return GameMultiplier{DataSystem::GetHPMultiplier_Campaign(), DataSystem::GetDamageMultiplier_Campaign()};
});
const ModeMultiplier worldBoss(EModeGamePlay::WORLD_BOSS, [] {
  const auto config = GameConfigManager::GET_WORLD_BOSS_CONFIG();
  return GameMultiplier{config.HpMultiplier, config.DamageMultiplier};
});

}  // namespace

// A second registration for the same mode replaces the first.
ModeMultiplier::ModeMultiplier(EModeGamePlay mode, GameMultiplier (*get)()) { Modes()[mode] = get; }

std::string GameMultiplier::ToString() const {
  return engine::Format("GameMultiplier- HP: {0}, Damage: {1}, MoveSpeed: {2}, SkillBulletSpeed: {3}", HP, Damage,
                        MoveSpeed, SkillBulletSpeed);
}

GameMultiplier& GameMultiplier::GetInstance() {
  std::optional<GameMultiplier>& instance = Instance();
  if (instance) return *instance;
  // Without a game manager, or for a mode that registered nothing, the result is the default of 1
  // for everything.
  const auto mode = GameManager::Instance ? Modes().find(GameManager::Instance->CurrentModeGameplay) : Modes().end();
  return instance.emplace(mode == Modes().end() ? GameMultiplier{} : mode->second());
}
void GameMultiplier::Setup(const GameMultiplier& multiplier) { Instance() = multiplier; }
void GameMultiplier::Dispose() { Instance().reset(); }

}  // namespace ZD
