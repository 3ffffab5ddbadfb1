// Three toys, one within the other: a gun carriage, then the tower that stood in it, then the bunker under that, whose
// crew must fall to the last man. One bar spans them all. `whichBoss` says how its two attacks go.
#pragma once

#include "engine/audio/sound.h"
#include "game/bosses/main_gun_boss.h"

namespace ZD {

class Boss7;

class Boss_7_new : public MainGunBoss {
 public:
  static constexpr int ATTACK_1 = 0, ATTACK_2 = 1;  // main gun and second weapon, and their groups

  int whichBoss = 1;                 // 1 fires steadily, 2 glows between its volleys, 3 fires in bursts
  engine::Ref<engine::Object> Body;  // all that is gone when the tower stands
  engine::Ref<engine::Object> glow;
  engine::Ref<engine::Animator> Anim;  // "Open" and "Close" of the second weapon
  engine::Asset<engine::Sound> soundAttackRocket;
  float timeFollow = 3;  // seconds that a charge lasts at most

  engine::Ref<Enemy> TowerPrefab;
  engine::Ref<Boss7> BunkerPrefabs;
  engine::Vec3 Position;  // of both, in its own frame
  engine::LifeRef<Enemy> tower;
  engine::Ref<Boss7> bunker;

  Boss_7_new();

  void Rotate2Erect();
  void Init() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  bool TakeRequest() override;
  engine::Routine Perform(int attack) override { return attack == ATTACK_1 ? Attack1() : Attack2(); }
  float GoreTime() const override { return timeFollow; }
  bool IsLastForm() const override { return false; }
  engine::Routine Dying() override;

 private:
  engine::Routine Attack1();
  engine::Routine FireFollowing();
  engine::Routine Attack2();
  void ShowGlow(bool show) const;

  void OnTowerHpChanged(float curHp, GameUnit& unit);
  void SpawnBunker();
  void OnCrewFell();
  void LowerBar(float to);
  void ReallyDead();

  float towerPreviousHp = 0;
};

}  // namespace ZD
