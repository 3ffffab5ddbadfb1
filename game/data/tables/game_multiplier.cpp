#include "game/data/tables/game_multiplier.h"

#include "engine/time/format.h"

namespace ZD {

std::unique_ptr<GameMultiplier> GameMultiplier::instance;

std::string GameMultiplier::ToString() const {
  return engine::Format("GameMultiplier- HP: {0}, Damage: {1}, MoveSpeed: {2}, SkillBulletSpeed: {3}", HP, Damage,
                        MoveSpeed, SkillBulletSpeed);
}

GameMultiplier& GameMultiplier::GetInstance() {
  if (!instance) instance = std::make_unique<GameMultiplier>();
  return *instance;
}
void GameMultiplier::Setup(const GameMultiplier& multiplier) {
  instance = std::make_unique<GameMultiplier>(multiplier);
}
void GameMultiplier::Dispose() { instance = nullptr; }

}  // namespace ZD
