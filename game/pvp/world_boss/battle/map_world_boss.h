// The arena of the world boss. It wakes the boss with the battle, turns the damage that it takes into score, and keeps
// its hit points as the room tells them.
#pragma once

#include "engine/time/timer.h"
#include "game/core/sole.h"
#include "game/modes/boss/timed_arena.h"

namespace ZD {

class GameUnit;
class WorldBoss;
enum class GameState;

class MapWorldBoss : public TimedArena {
 public:
  static inline Sole<MapWorldBoss> Instance;

  WorldBoss& GetWorldBoss() const { return *worldBoss; }
  float BossMaxHp() const { return bossMaxHp; }
  float BossCurrentHp() const { return bossCurrentHp; }
  virtual void OnChangeHpServer(float currentHp, float maxHp);

  // For events of an arena that ends its battle by itself.
  void Win();
  void Lose();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnStarted() override;
  void OnDisabled() override;

 private:
  void Wake();
  void OnBossTakeDamage(float value, GameUnit& boss);
  void End(GameState state, float delay);

  engine::Ref<WorldBoss> worldBoss;
  float camSize = 0;  // a wider view than other battles have
  engine::TimerGroup disposables;
  float bossMaxHp = 1e9f, bossCurrentHp = 1e9f;
};

}  // namespace ZD
