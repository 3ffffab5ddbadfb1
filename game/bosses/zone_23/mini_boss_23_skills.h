// The attacks of the Old Root.
#pragma once

#include "game/bosses/zone_23/plant_skill.h"
#include "game/enemy/bullets/sky_drop.h"

namespace engine {
class Animator;
}

namespace ZD {

// Pod after pod throws a shell into the sky, which falls near the vehicle. It never ends.
class Skill1_Postion : public PlantSkill {
 public:
  std::vector<engine::Ref<engine::Object>> shotPoints;
  std::vector<engine::Ref<engine::Animator>> Anim;  // one for each
  engine::Ref<Bullet> postionboss23;
  engine::Ref<engine::Object> warningObj;
  float timeInterval = 0.5f;
  float radiusRandomDrop = 3;
  SkyDrop way{.AnimationCurveSky = engine::EEase::Linear, .AnimationCurveDrop = engine::EEase::Linear};

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine IEAttack() override;
};

// A line of spikes in several legs, each aimed anew; and rays of them, outward from the boss.
class Skill2_UnderGround : public PlantSkill {
 public:
  float distaceSpawn = 2, intervalSpawn = 2;  // between two spikes
  float timeSpawn = 2;                        // the budget of a leg
  int numbAttack = 3;
  engine::Ref<engine::Animator> Anim;
  engine::Ref<Bullet> GroundAttack;

  bool attackDone = false;
  engine::Vec2 posToGo, posLast;  // where the next leg starts; just beyond the end of the last

  void SendRays(int count) { Run(Rays(count)); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { posToGo = Here(); }

 protected:
  engine::Routine IEAttack() override;

 private:
  engine::Routine Leg();
  engine::Routine Rays(int count);
};

// A sapling lives for a while where the line has ended, and the next line starts where it falls.
class Skill3_SpawnMiniTree : public PlantSkill {
 public:
  engine::Ref<StaticEnemy> miniTree;
  float timeMiniTreeAlive = 6;
  engine::Vec2 offsetSpawn;
  engine::Ref<Skill2_UnderGround> skill2;

  bool attackDone = true;

  void Stop() override;
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine IEAttack() override;

 private:
  engine::Routine FollowTree();

  engine::LifeRef<StaticEnemy> treemini;
};

}  // namespace ZD
