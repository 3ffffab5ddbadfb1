// Weapons that send one shell after another onto free cells around the target.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class CellRain : public Weapon {
 public:
  int NumRockets = 2;
  float radius = 0, CellSize = 1;
  float delayExplose = 3;  // the fuse of each
  float StepDelay = 0.2f;
  bool oneHitTarget = true;       // the first goes to the target's own place
  engine::LayerMask LayersIgnor;  // where none shall land

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 protected:
  virtual engine::Vec3 Center(const engine::Object& target) const { return target.transform.Position(); }
  virtual void Drop(int index, const engine::Vec3& place) = 0;

 private:
  engine::Routine Rain(std::vector<engine::Vec3> places);
};

// Rockets from the sky, which stick in the ground.
class RocketRainCircle : public CellRain {
 public:
  float StartOffsetY = 12;   // how high they begin
  bool StartAtSameY = true;  // above the launcher, else above each place
  engine::Vec3 offsetRoot;   // of the middle, from the target

  void SetOffetRoot(const engine::Vec3& offset) { offsetRoot = offset; }
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Vec3 Center(const engine::Object& target) const override { return CellRain::Center(target) + offsetRoot; }
  void Drop(int index, const engine::Vec3& place) override;
};

// Bombs that appear on the ground.
class BombAroundPlayer : public CellRain {
 protected:
  void Drop(int index, const engine::Vec3& place) override;
};

// Cannon balls, lobbed from where it stands.
class ParabolBoss4Skill : public CellRain {
 public:
  engine::Ref<engine::Object> CannonBallPrefab;
  engine::Asset<engine::Sound> cannonExplosionClip;

  void Fields(engine::FieldList& f) override;

 protected:
  void Drop(int index, const engine::Vec3& place) override;
};

}  // namespace ZD
