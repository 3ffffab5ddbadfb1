// The cab backs off, dashes at its target and spins round, so that its tail fires and its box lets people out.
#pragma once

#include "engine/core/layers.h"
#include "game/bosses/zone_25/wax_works.h"

namespace engine {
class Animator;
class Collider;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class EnemyBullet;
class GroundEnemy;
class NewBossKillZone;

class Skill1_DriffCar : public WaxBossSkill {
 public:
  // The dash.
  std::vector<engine::Ref<engine::Object>> Khoi;  // smoke, until it has spun
  engine::Ref<engine::Object> lane;               // marks its way until it sets off
  float laneWidth = 1;
  float timeRotate = 2, distanceDriff = 7;
  engine::Curve AnimationCurve;
  engine::LayerMask layerMask;                       // what stops it
  std::vector<engine::Ref<engine::Collider>> block;  // not in the way meanwhile
  std::vector<engine::Ref<NewBossKillZone>> killZone;
  std::vector<engine::Ref<engine::Collider>> colliderZone;

  // The volley.
  std::vector<engine::Ref<engine::Object>> PointShoot;
  std::vector<engine::Ref<engine::SpriteRenderer>> sprites;  // the shell in each
  engine::Ref<EnemyBullet> enemyBullet;

  // Who jumps out of the box.
  engine::Ref<engine::Animator> AnimQuanTai;
  std::vector<engine::Ref<engine::Object>> PointSpawn;
  std::vector<engine::Ref<GroundEnemy>> unitSpawn;
  int timeSpawn = 3;  // waves
  float intervalSpawn = 1, powerJump = 3, duration = 1.5f;
  engine::Curve CurveJump;
  engine::LayerMask layerMaskZomebie;     // what stops a jump
  engine::Box PatrolBox{{0, 0}, {1, 1}};  // in the world
  float HoldRegionRadius = 5;

  engine::Vec3 DashEnd() const;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Stop() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  engine::Routine Dash();
  engine::Vec3 Backed(float distance) const;
  void ShowSmoke(bool show);
  void Block(bool on);
  void Volley();
  void Unload(const engine::Vec3& door);
};

}  // namespace ZD
