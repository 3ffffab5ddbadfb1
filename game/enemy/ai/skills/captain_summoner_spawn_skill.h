// The captain's whistle: soldiers rise out of the sand on free spots around him or his target, and he makes for cover.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class Animator;
}

namespace ZD {

class AnimationEffect;
class CaptainSummonerAimingController;
class GameUnit;

class CaptainSummonerSpawnSkill : public BaseSkillAction {
 public:
  struct WaveData {
    engine::Ref<Enemy> Prefab;
    engine::Vec3 Scale{1, 1, 1};
    float StartRotation = 0;
    void Fields(engine::FieldList& f);
  };

  engine::Ref<engine::Animator> anim;
  std::string animTrigger;
  engine::Ref<CaptainSummonerAimingController> aimingController;
  bool spawnAroundPlayer = false;
  int maxEnemyInMap = 20, spawnNumb = 5;             // alive at once, and with one call
  float spawnMinDistance = 3, spawnMaxDistance = 6;  // the most grows while it finds no spot
  float distanceBetweenEnemy = 2, overlapCircleRadius = 1;
  engine::LayerMask obstacleLayer;
  engine::Vec3 bottomLeft, topRight;  // in the world
  std::vector<WaveData> Data;
  engine::Ref<AnimationEffect> sandExploseFx;
  float scaleFx = 1;

  int currentEnemy = 0;
  std::vector<engine::Vec2> posToSpawn{{}};

  void Play() override;
  void GetSpawnPos();
  virtual Enemy& SpawnGround(const WaveData& data, engine::Vec2 startPos);

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { ownSpot = transform.Position(); }

 private:
  engine::Routine Summon();
  engine::Vec2 Centre() const;
  bool IsInsideSpawnZone(engine::Vec2 pos) const { return engine::Box{bottomLeft, topRight}.Contains(pos); }
  bool IsInSummonSphere(engine::Vec2 pos) const { return (pos - Centre()).Length() >= spawnMinDistance; }
  bool IsTouchingOther(engine::Vec2 pos) const;
  bool isImpactCollider(engine::Vec2 pos) const;
  void OnEnemyDie(GameUnit& enemy);

  engine::Vec2 ownSpot;
  std::vector<std::pair<const GameUnit*, engine::Vec2>> posSpawned;  // where those who live have risen
};

}  // namespace ZD
