#include "game/battle/spawners/campaign_enemy_spawner.h"

namespace ZD {

// A hollow tree: a decoy shows before each enemy, and something else is left when a wave is out. Waves follow each
// other by their delays alone, and may overlap.
class SpawnerCrepFakeAnim : public CampaignEnemySpawner {
 public:
  engine::Ref<engine::Object> animfAKE, EndEnemy;
  float TimeWait = 1;  // seconds of the decoy

  void Fields(engine::FieldList& f) override {
    CampaignEnemySpawner::Fields(f);
    f.Required("animfAKE", animfAKE)("TimeWait", TimeWait).Required("EndEnemy", EndEnemy);
  }

 private:
  engine::Routine SpawnWave(WaveData wave) override {
    co_await engine::Seconds(wave.Delay);
    Run(ComeOut(wave));
    co_await engine::Seconds(wave.EndDelay);
  }
  engine::Routine ComeOut(WaveData wave) {
    for (int i = 0; i < wave.NumEnemies && wave.Prefab; ++i) {
      while (currentEnemyCount >= MaxEnemiesInMap) co_await engine::Seconds(wave.Interval);
      co_await ShowDecoy(TimeWait);
      Release(wave);
    }
    co_await ShowDecoy(TimeWait / 1.5f);
    EndEnemy->SetActive(true);
  }
  engine::Routine ShowDecoy(float seconds) {
    animfAKE->SetActive(true);
    co_await engine::Seconds(seconds);
    animfAKE->SetActive(false);
  }
};

static const engine::Registered<SpawnerCrepFakeAnim> registered;

}  // namespace ZD
