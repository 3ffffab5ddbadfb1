// What units ask of the battle: whether it runs, and whom enemies go for. Its director writes the state, and those who
// bring the targets into the battle set them; both are none outside of one.
#pragma once

#include "engine/core/ref.h"
#include "engine/core/world.h"

namespace engine {
class Collider;
}

namespace ZD {

class GameUnit;

enum class GameState { Ready, Running, GameOver, Win };

struct BattleTargets {
  explicit BattleTargets(engine::World&) {}
  static BattleTargets& Current() { return engine::World::Current().Part<BattleTargets>(); }

  GameState State = GameState::Ready;  // outside of battles, too
  static bool IsRunning() { return Current().State == GameState::Running; }
  bool Truce = false;  // enemies wait for "Go!"
  bool IsEndGame() const { return State == GameState::GameOver || State == GameState::Win; }

  engine::Ref<GameUnit> Vehicle;  // what the player drives now, or the captain on foot
  engine::Ref<GameUnit> Payload;  // the truck to escort
};

bool IsVehicle(const engine::Collider& collider);  // or a part of it

}  // namespace ZD
