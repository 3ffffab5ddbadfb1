// The parade: squad after squad marches along its path and is dismissed at the end. Who is dismissed fights on by
// himself, until the next squad drafts him. Only new soldiers bring the next phase nearer.
#pragma once

#include <array>
#include <map>

#include "game/enemy/ai/skills/line_up_skill.h"
#include "game/enemy/formations/boss18_line_up.h"

namespace engine {
class Animator;
}

namespace ZD {

class Boss18SpawnSkill : public LineUpSkill {
 public:
  static constexpr int PHASES = 5;
  struct PhaseLineUpConfig {
    engine::Ref<Boss18SpawnLineupConfig> configLineUp;
    std::vector<engine::Vec3> movePath{{1, 1}};  // from the skill
    float HpMulti = 3, dmgMulti = 3;             // for those who are new in it
    void Fields(engine::FieldList& f);
  };

  engine::Ref<Boss18EnemyLineUp> lineUpObj;
  engine::Ref<engine::Animator> anim;
  std::string spawnTrigger, setupTrigger, scareTrigger;  // a new squad, a further leg, a squad wiped out
  std::vector<engine::Vec3> startPos;                    // in the world; without any, at the skill
  float spawnDelay = 3;                                  // between two squads
  std::vector<int> phaseTotalEnemy;
  float maxMoveTime = 10, enemyMoveSpeed = 0;
  std::array<std::vector<PhaseLineUpConfig>, PHASES> listPhaseLineUp;
  engine::Box PatrolBox{{0, 0}, {1, 1}};  // only its size counts
  float HoldRegionRadius = 10;
  engine::Event<> AllSpawnDone;

  int currentPhase = 1;
  int totalEnemy = 0;  // new ones in this phase

  void Play() override;  // once is enough: it is ignored until Stop
  void Stop() override;
  DynamicEnemy& GetEnemy(const Enemy& enemyPrefabs) override;
  void AddFree(DynamicEnemy& enemy) override;

  void Fields(engine::FieldList& f) override;

 private:
  using Roll = std::map<const Enemy*, std::vector<engine::LifeRef<DynamicEnemy>>>;  // by template

  void SpawnWave();
  void March();
  void WaveDone();
  void AllMemberInLineDie();
  engine::Routine LineupMoveDone();
  void Dismiss();
  DynamicEnemy& Raise(const Enemy& kind);
  void OnUnitDieHandler(GameUnit& unit);

  Roll aliveEnemyDic, freeEnemyDic;  // in a squad, and dismissed
  bool hasBegun = false, needChangePhase = false;
  float currentHpMultiplier = 5, currentDamageMultiplier = 1;
  engine::LifeRef<Boss18EnemyLineUp> currentLineUpObj;
  std::vector<engine::Vec3> currentMovePath;
  size_t currentMoveID = 0;
};

}  // namespace ZD
