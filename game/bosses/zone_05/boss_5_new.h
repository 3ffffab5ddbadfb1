// The fort on the pass. Each of its seven groups has an attack; the last one can never be hit, and falls with the rest.
#pragma once

#include "game/bosses/timed_boss.h"

namespace engine {
class Animator;
}

namespace ZD {

class RocketRainCircle;
class SensorDetectPlayer;
class SpawnBaseEnemy;

class Boss_5_new : public TimedBoss {
 public:
  enum EGroup { GUNS, RAIN, DOORS, HORNS, SNIPERS, KEEP, BEACON };

  float volleyWarningTime = 0.5f;  // of all guns but the snipers

  std::vector<engine::Ref<RocketRainCircle>> listRocket;  // one for each part of the rain
  engine::Ref<SensorDetectPlayer> sensorDetectPlayer;     // who is in it has the rain behind him, else all around
  float radiusAroundPlayer = 3;
  engine::Asset<engine::Sound> soundAttackRocket;

  std::vector<engine::Ref<engine::Animator>> AnimDoor;
  engine::Ref<SpawnBaseEnemy> spawner1, spawner2, spawner3, spawner4;  // from left to right
  float Attack3AMaxEnemiesAtOnce = 6, Attack3BMaxEnemiesAtOnce = 6;    // of the outer two, and of the inner
  std::vector<engine::Ref<Enemy>> EnemyPrefab;                         // what the inner ones may let out

  engine::Ref<engine::Object> glow1, glow2;  // of the snipers
  float warningTime = 2, delaySniperAttack = 1;

  bool CanAttack3ASpawn() const;
  bool CanAttack3BSpawn() const;
  RocketRainCircle* GetListRocket(size_t idx) const;
  // So many places on a circle, beginning on its right; and in a row.
  static std::vector<engine::Vec2> ABC(int num, engine::Vec2 center, float radius);
  static std::vector<engine::Vec2> BCA(int num, engine::Vec2 center, float distance);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform(int attack) override;
  void OnGroupFell(int count) override;

  engine::Routine FirePlainly(int group, int extraVolleys = 0);
  engine::Routine FireActivated(int group);
  void AimRain();
  engine::Routine OpenDoors();
  void TellDoors(const char* trigger);
  void LetOut(int door);
  engine::Routine Snipe();
  engine::Routine EachAttack5(engine::Ref<BossPart> bossPart, engine::Ref<engine::Object> glow);

  int wait2SniperAttack = 0;  // snipers who are done with this volley
};

}  // namespace ZD
