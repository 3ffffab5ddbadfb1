// One enemy at a time sits in a bush, pops out to shoot and ducks again. While he is down nothing can hit him.
#pragma once

#include "game/battle/spawners/campaign_enemy_spawner.h"

namespace ZD {

// What looks out of the bush, and rises and sinks with the enemy.
class HeadObject : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;
  std::string wiggleTrigger;
  float stayHigh = 0, outHigh = 0.5f;

  void Wiggle();
  void Fields(engine::FieldList& f) override;
};

class StaticBushSpawner : public CampaignEnemySpawner {
 public:
  engine::Ref<engine::Animator> currentBushAnim;
  std::string wiggleTrigger;
  engine::Ref<HeadObject> headObj;
  float timeHide = 3, timeOut = 3;

  void Show() { Pop(true); }
  void Hide() { Pop(false); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  Enemy& Spawn(const WaveData& wave) override;
  void OnUnitDieHandler(GameUnit& unit) override;

 private:
  void Pop(bool out);
  void PutEnemy(bool out);

  engine::LifeRef<HeadObject> head;
  engine::LifeRef<Enemy> currentEnemy;
  engine::Vec3 savePos;  // where he stands when he is out
  bool hide = false;
  float sincePop = 0;
};

}  // namespace ZD
