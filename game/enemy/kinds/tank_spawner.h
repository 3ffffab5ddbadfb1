// For enemies that bring others: their waves, and what steady fire does to them.
#pragma once

#include <deque>

#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class AnimationEffect;
class Enemy;
class GameUnit;

// Lets a wave out whenever it is told to, as far as its two limits allow.
class RenderEnemyAndSpawner : public engine::Component {
 public:
  engine::Ref<Enemy> Owner, Prefab;
  engine::Ref<Enemy> PrefabSetupEnemy;     // whom DespawnEnemy takes away
  engine::Ref<engine::Object> ParentTran;  // where it hangs between waves
  int NumEnemiesOn1Way = 5;
  float TimeBetween = 1;  // before each
  int TotalAllEnemy = 100, TotalMaxEnemyInMap = 20;
  engine::Vec3 OffsetPosRender;
  bool thisIsStaticAll = false;  // they stand frozen
  int SumEnemy = 0, SumEnemyInMap = 0;

  void Play();  // the wave comes out here, wherever the owner goes and also when he falls
  void SpawnerCrep() { Run(Wave()); }
  void Spawn1Enemy();
  void DespawnEnemy();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override { Attach(); }

 private:
  engine::Routine Wave();
  void Attach();
  void OnEnemyDie();

  float HoldRegionRadius = 0;
  engine::Vec3 seat;  // in its parent
  bool isDetached = false;
};

// Its owner glows with each hit, and cools when they stop. Enough of them in a row strike him once more, all together.
class TankSpawnerTakeDamageEffect : public engine::Component {
 public:
  engine::Ref<GameUnit> Owner;
  engine::Ref<engine::SpriteRenderer> lightnessRenderer;
  int hitCheck = 30;
  float timeBeforeReturn = 2, maxTimeRecord = 3;  // seconds until it cools, and for all hits to be forgotten
  engine::Ref<AnimationEffect> exploseFx;
  engine::Vec3 scaleFx{1, 1, 1};

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override;
  void OnStarted() override;

 private:
  void OnTakeDamage(float damage, GameUnit& unit);
  void Blast();
  engine::Routine CoolDown();
  void ShowHeat();

  std::deque<float> cacheDamage;  // the oldest first
  bool isBlasting = false;
  engine::RoutineHandle removeHitCoroutine;
};

}  // namespace ZD
