// The arena of the world boss. It wakes the boss with the battle, turns the damage that it takes into score, and keeps
// its hit points as the room tells them.
#pragma once

#include "engine/core/component.h"
#include "engine/time/date.h"
#include "engine/time/timer.h"
#include "game/core/sole.h"

namespace ZD {

class GameUnit;
class WorldBoss;
enum class GameState;

class MapWorldBoss : public engine::Component {
 public:
  static inline Sole<MapWorldBoss> Instance;

  WorldBoss& GetWorldBoss() const { return *worldBoss; }
  float BossMaxHp() const { return bossMaxHp; }
  float BossCurrentHp() const { return bossCurrentHp; }
  virtual void OnChangeHpServer(float currentHp, float maxHp);

  // For events of an arena that ends its battle by itself.
  void Win();
  void Lose();

  // Since the boss woke.
  float SecondsPlay() const { return totalSeconds; }
  float MinutesPlay() const { return totalSeconds / 60; }
  engine::TimeSpan TimePlay() const { return engine::TimeSpan::FromSeconds(totalSeconds); }
  int MiliSecondsPlay() const { return static_cast<int>(std::nearbyint(totalMiliseconds * 1000)); }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnStarted() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void Wake();
  void OnBossTakeDamage(float value, GameUnit& boss);
  void CountSecond();
  void End(GameState state, float delay);

  engine::Ref<WorldBoss> worldBoss;
  float camSize = 0;  // a wider view than other battles have
  engine::TimerGroup disposables;
  bool isActived = false;
  float bossMaxHp = 1e9f, bossCurrentHp = 1e9f;
  float totalSeconds = 0, totalMiliseconds = 0;  // by the clock's ticks, and in seconds of the frames
};

}  // namespace ZD
